import { firstChargeTables } from './firstCharge'
import { packTables } from './packs'
import { rechargeTables } from './recharge'

export const commerceTables = [...firstChargeTables, ...packTables, ...rechargeTables]
