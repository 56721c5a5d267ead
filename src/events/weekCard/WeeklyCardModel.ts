import type { ItemPair } from '../../app/cfg/rows'
import type { EntryInfo } from '../../app/homeEntries'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { nativeBridge } from '../../net/host/nativeBridge'
import { YunActModel } from '../YunActModel'

export const WeeklyCardVar = {
  Keys: { Start_Time: 1, End_Time: 2, Last_Get_Time: 3 },
  _default: { 1: 0, 2: 0, 3: 0 },
  Red: { get: 1 },
} as const
const { Keys, Red, _default } = WeeklyCardVar

/** Daily awards of the card, and its three charges. Their numbers of purchases are stored under their ids. */
export interface WeekConfig {
  /** charges of the card, of its upgrade, and of its extension */
  readonly recharge_id_1: number
  readonly recharge_id_2: number
  readonly recharge_id_3: number
  readonly award_1: readonly ItemPair[]
  /** additional award after the upgrade */
  readonly award_2: readonly ItemPair[]
}

/** Holds a card that is bought once and has an award for each day of the week. */
export class WeeklyCardModel extends YunActModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(_default, notify)
  }

  get week(): WeekConfig {
    return this.getCfg()?.get('Week')
  }

  boughtOf(chargeId: number): number {
    return this.get(chargeId) ?? 0
  }

  get isBought(): boolean {
    return this.boughtOf(this.week.recharge_id_1) > 0
  }

  get isUpgraded(): boolean {
    return this.boughtOf(this.week.recharge_id_2) > 0
  }

  /** Charge that is for sale next; 0 once all are bought. */
  get getRechargeId(): number {
    const { recharge_id_1, recharge_id_2, recharge_id_3 } = this.week
    const isLeft = (id: number) => this.boughtOf(id) < (models.ChargeModel.getChargeCfg(id)?.buy_time ?? 0)
    return [recharge_id_1, recharge_id_2, recharge_id_3].find(isLeft) ?? 0
  }

  get getRewards(): readonly ItemPair[] {
    const { award_1, award_2 } = this.week
    return this.isUpgraded ? GameUtils.combineItems(award_1, award_2) : award_1
  }

  /** Remaining seconds of the card. */
  get left(): number {
    return (this.get(Keys.End_Time) ?? 0) - zq.timer.getServerTime()
  }

  get canGet(): boolean {
    const last = this.get(Keys.Last_Get_Time) ?? 0
    return this.isBought && (last === 0 || DateUtils.getDayZeroTime() > DateUtils.getDayZeroTime(last))
  }

  /** Gives the icon with the remaining time of the card. A player without a card is offered one. */
  override get portIcon(): Partial<EntryInfo> | null {
    const isOver = !!this.get(Keys.End_Time) && this.left < 0
    if (isOver || nativeBridge()?.isOversea) {
      return null
    }
    return { timeHandler: this.isBought ? () => this.left : null }
  }

  protected override checkRed(): void {
    this.showRed(Red.get, !!this.week && this.canGet)
  }
}
