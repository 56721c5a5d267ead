import { lordTables } from './lordFall'
import { codeTables } from './luckyCode'

export const luckTables = [...lordTables, ...codeTables]
