import { firstChargeTables } from './firstCharge'
import { iconTables } from './icons'
import { packTables } from './packs'
import { pushedTables } from './pushed'
import { rechargeTables } from './recharge'

export const commerceTables = [...firstChargeTables, ...iconTables, ...packTables, ...pushedTables, ...rechargeTables]
