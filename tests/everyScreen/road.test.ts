import { openEveryScreen } from './walk'

openEveryScreen('road')
