import { firstChargeTables } from './firstCharge'
import { firstDayTables } from './firstDays'
import { iconTables } from './icons'
import { materialTables } from './materials'
import { packTables } from './packs'
import { pushedTables } from './pushed'
import { rechargeTables } from './recharge'
import { shopTables } from './shops'
import { vipShopTables } from './vipShop'
import { wardrobeTables } from './wardrobe'

export const commerceTables = [
  ...firstChargeTables,
  ...firstDayTables,
  ...iconTables,
  ...materialTables,
  ...packTables,
  ...pushedTables,
  ...rechargeTables,
  ...shopTables,
  ...vipShopTables,
  ...wardrobeTables,
]
