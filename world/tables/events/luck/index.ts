import { lordTables } from './lordFall'

export const luckTables = [...lordTables]
