import { openEveryScreen } from './walk'

openEveryScreen('plant')
