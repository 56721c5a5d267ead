import { bossTables } from './bosses'
import { lordTables } from './lordFall'
import { codeTables } from './luckyCode'
import { reelTables } from './reels'

export const luckTables = [...lordTables, ...codeTables, ...reelTables, ...bossTables]
