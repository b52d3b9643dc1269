import { answer, drawn, fileAt } from '../core'

// A drawing stands in place of the code with which a server is passed on.
answer({ 'GET /file/qrcode.png': asked => fileAt({ ...asked, path: drawn('二维码') }) })
