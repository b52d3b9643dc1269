import { openEveryScreen } from './walk'

openEveryScreen('farmers')
