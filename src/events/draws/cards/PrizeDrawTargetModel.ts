import { Claim } from '../../../app/claims'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { DrawModel, FEW } from '../DrawModel'
import type { DrawConfig, PrizeRow, TargetRow } from '../tables'

export const PrizeDrawTargetVal = {
  Keys: { history: 1, prizeNum: 2, reachSchedule: 3, wish: 4 },
  _default: { 1: 0, 2: 0, 3: 0 },
  Red: { item1: 1, item10: 2, target: 3 },
} as const
const { Keys, Red } = PrizeDrawTargetVal

const MANY = 100

export interface CardsConfig extends DrawConfig {
  /** codes of the big prizes; the player wishes for one if there are several */
  readonly wish?: readonly number[]
  readonly explain_1?: string
}

/** Holds a draw of cards with a big prize that the player wishes for, and with awards for numbers of draws. */
export class PrizeDrawTargetModel extends DrawModel<CardsConfig> {
  protected override readonly defaults: { readonly [key: number]: number } = PrizeDrawTargetVal._default

  get getExplain(): 'explain' | 'explain_1' {
    return this.getCycle === 1 ? 'explain' : 'explain_1'
  }

  /** Gives a table of today's phase. */
  // biome-ignore lint/suspicious/noExplicitAny: each table has rows of its own
  getCfgByTag(name: string): any {
    return this.getCfg()?.get(`${name}${this.getKeyByDay}`)
  }

  get cards(): readonly PrizeRow[] {
    return this.getCfgByTag('Befall')?.values ?? []
  }

  get targets(): readonly TargetRow[] {
    return this.getCfgByTag('Achieve')?.values ?? []
  }

  get history(): number {
    return this.get(Keys.history) ?? 0
  }

  /** Draws until the next guaranteed big prize. */
  get left(): number {
    const { baodi = 1 } = this.config
    return baodi - ((this.get(Keys.prizeNum) ?? 0) % baodi)
  }

  getTargetState({ id, schedule }: TargetRow): Claim {
    return (this.get(Keys.reachSchedule) ?? 0) >= id
      ? Claim.claimed
      : schedule <= this.history
        ? Claim.ready
        : Claim.pending
  }

  /** The chosen big prize; undefined until the player has chosen one. */
  get bigAward(): number | undefined {
    const { wish = [] } = this.config
    return wish.length > 1 ? this.get(Keys.wish) || undefined : wish[0]
  }

  get multMark(): number {
    return GameUtils.isEnoughItem(this.token, MANY) ? MANY : FEW
  }

  protected override checkRed(): void {
    this.showDrawReds(Red.item1, Red.item10)
    this.checkTargetRed()
  }

  checkTargetRed(): boolean {
    const isDue =
      models.YunModel.checkOpen(this.type) && this.targets.some((row) => this.getTargetState(row) === Claim.ready)
    if (models.YunModel.checkOpen(this.type)) {
      this.showRed(Red.target, isDue)
    }
    return isDue
  }
}
