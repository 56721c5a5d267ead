import { GlobalVar } from '../../../app/GlobalVar'
import { GameUtils } from '../../../app/items/GameUtils'
import { DrawModel } from '../DrawModel'
import { type DrawConfig, PrizeClass, type PrizeRow } from '../tables'

export const Yunying56Val = {
  Keys: { drawNum: 1001, drawRound: 1002 },
  _default: { 1001: 0, 1002: 0 },
  Red: { drawSingle: 1, drawMult: 2 },
} as const
const { Keys, Red } = Yunying56Val

export interface PoolConfig extends DrawConfig {
  /** price of each draw of a pool */
  readonly consume?: readonly number[]
  /** quality -> size of its bubbles, in percent */
  readonly bubble?: { readonly [quality: number]: number }
  /** prize -> height and seconds of its floating, as "[height,seconds]" */
  readonly speed?: { readonly [id: number]: string }
}

/** Holds a pool of prizes. Each draw takes one out, and costs more than the previous draw. */
export class Yunying56Model extends DrawModel<PoolConfig> {
  protected override readonly defaults = Yunying56Val._default

  /** The pool of today's phase. */
  // biome-ignore lint/suspicious/noExplicitAny: each table has rows of its own
  getCfgByTag(name: string): any {
    return name === 'Befall' ? this.tableOfDay(`${name}${this.getKeyByDay}`) : this.getCfg()?.get(name)
  }

  get prizes(): readonly PrizeRow[] {
    return this.getCfgByTag('Befall')?.values ?? []
  }

  isDrawn({ id }: PrizeRow): boolean {
    return !!this.get(id)
  }

  get drawNum(): number {
    return this.get(Keys.drawNum) ?? 0
  }

  get drawSingle(): number {
    return this.config.consume?.[this.drawNum] ?? 0
  }

  /** Price of all remaining draws. */
  get drawMult(): number {
    return (this.config.consume ?? []).slice(this.drawNum).reduce((sum, price) => sum + price, 0)
  }

  /** Tells whether all prizes are drawn, until the pool is refilled. */
  get isEmpty(): boolean {
    return this.drawMult === 0
  }

  /** Tells whether only the big prize is left. */
  checkWillBigAward(): boolean {
    const left = this.prizes.filter((row) => !this.isDrawn(row))
    return left.length > 0 && left.every(({ radio }) => radio === PrizeClass.biggest)
  }

  get isShowResetBtn(): boolean {
    const big = this.prizes.find(({ radio }) => radio === PrizeClass.biggest)
    return !!big && this.isDrawn(big)
  }

  protected override checkRed(): void {
    if (GlobalVar.isEnterGame) {
      const isCovered = (price: number) => price > 0 && GameUtils.isEnoughItem(this.token, price)
      this.showRed(Red.drawSingle, isCovered(this.drawSingle))
      this.showRed(Red.drawMult, isCovered(this.drawMult))
    }
  }
}
