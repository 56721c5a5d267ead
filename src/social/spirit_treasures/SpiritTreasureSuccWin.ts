import type { Award } from '../../battle_view/result/awards'
import { ComSucWin } from '../../battle_view/result/ComSucWin'
import { coloured } from '../../ui'
import { treasureRow } from './SpiritTreasureStore'

/** on glass the green of names would be too dark */
const NAME = 'a8f0a0'

/** A treasure changes hands. */
export class SpiritTreasureSuccWin extends ComSucWin {
  override initView(): void {
    super.initView()
    const { name = '' } = treasureRow(this._vdata.viewData?.id) ?? {}
    const words = this.localized('friend.qiangduolingbaochenggongtishi', coloured(name, NAME))
    this.updateRichText('labTreasure', `<color=#d3b16e>${words}</color>`)
  }

  /** A won fight has no awards besides the treasure. */
  override showAward(given: readonly Award[]): void {
    super.showAward(given)
    this.setShown('aList', false)
    this.setShown('awardName', false)
  }
}
