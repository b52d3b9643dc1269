import { openEveryScreen } from './walk'

openEveryScreen('suppliers')
