import { countTasks } from '../eventKinds/orderPass'
import { part } from '../part'

/** Counts progress for the tasks of the order pass. */
export const orderPass = part({ name: 'orderPass', did: countTasks, login: countTasks })
