import type { Message } from '../../../proto'
import { zq } from '../../app/zq'
import { GoalState } from '../../welfare/goals/GoalModel'
import { DailyDrawModel, DailyDrawVal } from './DailyDrawModel'
import type { DrawPrice, SpiritTargetRow } from './tables'

export const XianLingVal = DailyDrawVal

/** from here on the values tell which targets were claimed */
const CLAIMED = 100

/** The call for spirits, with its packs and its targets. */
export class XianLingModel extends DailyDrawModel {
  declare static readonly ins: XianLingModel
  protected override readonly view = 'XianLingWin'
  /** charge -> how often it was bought */
  private shopData: Message<'Res_Spirit_Shop'>['goods'] = []

  protected get config(): DrawPrice | undefined {
    return zq.cfg.get('HatchXian')?.get('Config')
  }

  setShop({ goods }: Message<'Res_Spirit_Shop'>): void {
    this.shopData = goods
    zq.gms.dispatchEvent('XianlingShopUpdate')
  }

  getBought(charge: number): number {
    return this.shopData.find(({ key }) => key === charge)?.value ?? 0
  }

  getTargetState({ id, target }: SpiritTargetRow): number {
    if (this.get(CLAIMED + id)) {
      return GoalState.claimed
    }
    return this.count >= target ? GoalState.ready : GoalState.running
  }
}
