// Has files with the names of modules that tests replace: see wholeGame.test.ts.
import { answer } from './answer'
import { config } from './config'
import { sets } from './sets'

export const namesakes = [answer, config, sets]
