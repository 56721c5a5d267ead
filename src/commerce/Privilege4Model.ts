import { BaseModel } from '../app/BaseModel'
import { CfgUtils } from '../app/cfg/CfgUtils'
import type { ItemPair } from '../app/cfg/rows'
import { zq } from '../app/zq'

export class Privilege4Model extends BaseModel {
  declare static readonly ins: Privilege4Model

  /** What the pass of the battle track grants at once; the first item counts as its progress. */
  getExpCost(): readonly ItemPair[] {
    const charge = zq.cfg.get('Privilege')?.get('Config')?.battle_unlock
    return (charge && CfgUtils.getRechageCfg(charge)?.props) || []
  }
}
