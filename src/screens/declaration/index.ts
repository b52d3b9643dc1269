import type { Routes } from '../../platform'

export default {
  'pages/jy_shenbao_form': () => import('./DeclarationForm'),
} satisfies Routes
