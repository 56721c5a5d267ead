import type { ItemObject } from '../../../app/items/itemKinds'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { lastDraw } from '../../../items/gain/lastDraw'
import { FEW } from '../DrawModel'
import { GLOW, GRAND, PrayTreeGainWin } from './PrayTreeGainWin'

/** largest width of a row of big prizes, and width of a prize */
const [MOST_WIDTH, WIDTH] = [520, 150]

/** Shows the prizes of a draw whose two kinds of big prizes have rows of their own. */
export class WeekPrayTreeGainWin extends PrayTreeGainWin {
  protected override readonly canHurry = false

  protected override showBig(big: readonly ItemObject[], biggest: readonly ItemObject[]): boolean {
    this.showRow(1, big, 'effect')
    this.showRow(2, biggest, GRAND)
    return big.length + biggest.length > 0
  }

  private showRow(row: 1 | 2, prizes: readonly ItemObject[], actName: string): void {
    this.setShown(`nodeBig${row}`, prizes.length > 0)
    if (prizes.length > 0) {
      this.updateXList(`listAward${row}`, prizes)?.setScrollMaxSize(MOST_WIDTH)
      this.shineBelow(row, prizes.length, actName)
    }
  }

  /** Shows a light below each visible prize. */
  private shineBelow(row: 1 | 2, count: number, actName: string): void {
    const first = (WIDTH - Math.min(MOST_WIDTH, count * WIDTH)) / 2
    for (let at = 0; at < Math.min(count, Math.floor(MOST_WIDTH / WIDTH)); at++) {
      const x = first + at * WIDTH
      zq.display.addSkeletonNode(`${GLOW}#${at}`, this.get(`nodeMark${row}`), {
        isAutoPlay: true,
        loop: true,
        actName,
        x,
      })
    }
  }

  protected override againCount(): number {
    const { againItemId, againNum } = lastDraw()
    return againNum > FEW && models.BagModel.getItemCount(againItemId) < againNum ? FEW : againNum
  }
}
