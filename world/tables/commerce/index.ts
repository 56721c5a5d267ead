import { firstChargeTables } from './firstCharge'
import { iconTables } from './icons'
import { materialTables } from './materials'
import { packTables } from './packs'
import { pushedTables } from './pushed'
import { rechargeTables } from './recharge'

export const commerceTables = [
  ...firstChargeTables,
  ...iconTables,
  ...materialTables,
  ...packTables,
  ...pushedTables,
  ...rechargeTables,
]
