import type { ItemPair } from '../../app/cfg/rows'
import type { EntryInfo } from '../../app/homeEntries'
import { ZhekouQuan } from '../../app/items/GlobalConst'
import { CENTS } from '../../app/items/things'
import { models } from '../../app/registry'
import { YunActModel } from '../YunActModel'

export const CashFundVal = { Keys: { money: 1, stage: 101 }, _default: { 1: 0 }, Red: { canGain: 1 } } as const
export enum CashFundState {
  claimed = 1,
  locked = 2,
  ready = 3,
}
const { Keys, Red, _default } = CashFundVal

export interface FundRow {
  /** day of the event from which the award can be claimed */
  readonly id: number
  readonly name: string
  readonly award: readonly ItemPair[]
  readonly link?: string
}

/** Holds a fund. A player who has paid enough during the event gets an award on each of its days. */
export class CashFundModel extends YunActModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(_default, notify)
  }

  get rows(): readonly FundRow[] {
    return this.getCfg()?.get('Fund')?.values ?? []
  }

  /** amount that the player has to pay, in yuan */
  get total(): number {
    return this.getCfg()?.get('Config')?.total ?? 0
  }

  get money(): number {
    return (this.get(Keys.money) ?? 0) / CENTS
  }

  /** Number of coupons in all awards of the fund. */
  get totalCash(): number {
    return this.rows
      .flatMap(({ award }) => award)
      .reduce((sum, [code, count]) => sum + (code === ZhekouQuan ? count : 0), 0)
  }

  getState(stage: number): CashFundState {
    if ((this.get(Keys.stage) ?? 0) >= stage) {
      return CashFundState.claimed
    }
    const days = models.YunModel.getActOpenData(this.type)?.act_open_days ?? 0
    return days >= stage ? CashFundState.ready : CashFundState.locked
  }

  checkGainByTotal(): boolean {
    return this.money >= this.total
  }

  /** Gives the data of the icon. The countdown is hidden once the player has the fund. */
  override get portIcon(): Partial<EntryInfo> {
    return this.checkGainByTotal() ? { timeHandler: null } : {}
  }

  checkGainRed(): void {
    const isDue = this.rows.some(({ id }) => this.getState(id) === CashFundState.ready)
    this.showRed(Red.canGain, isDue && this.checkGainByTotal())
  }

  protected override checkRed(): void {
    this.checkGainRed()
  }
}
