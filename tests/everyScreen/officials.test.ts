import { openEveryScreen } from './walk'

openEveryScreen('officials')
