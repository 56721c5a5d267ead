/*
 * Feeds the common wish window with the artifacts of the season that may be wished for, and sends
 * the choice to the server. The wishes come from the pool Pool_h, the limit from Config_h and the
 * number already used from TreasureModel. ZhenBaoView opens it with the present wish as code.
 */
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { type Wish, WishWin } from '../../draws/wishes/WishWin'
import { TreasureModel } from '../TreasureModel'

const [WORDS, NONE_LEFT, SOME_LEFT] = ['441B0A', 'ff8c8c', '36921F']

/** Lets the player choose the artifact that the guaranteed draws of 珍宝阁 bring first. */
export class XunBaoWishWin extends WishWin<{ readonly code: number; readonly title?: string } | undefined> {
  override initView(): void {
    super.initView()
    const { wish_limit } = zq.cfg.get('Treasure').get('Config_h')
    const left = wish_limit - TreasureModel.ins.value('xinyuan_count')
    this.updateLabel('labHint', this.localized('xunbao.dec1'))
    this.updateRichText('labCount', [
      { text: this.localized('xunbao.dec2'), textColor: WORDS },
      { text: String(Math.max(0, left)), textColor: left === 0 ? NONE_LEFT : SOME_LEFT },
      { text: `/${wish_limit}`, textColor: SOME_LEFT },
    ])
    if (this._vdata?.title) {
      this.updateLabel('labTitle', this._vdata.title)
    }
  }

  protected get wishes(): readonly Wish[] {
    const rows =
      zq.cfg
        .get('Treasure')
        .get('Pool_h')
        .get(TreasureModel.ins.season ?? 0)?.values ?? []
    // The drop is both the key of the wish and the code of the thing shown, and this key is what
    // choose sends. A row without a number counts as 1.
    return rows
      .filter(({ is_wish }) => is_wish === 1)
      .map(({ drop, number = 1 }) => ({ key: drop, thing: [drop, number] }))
  }

  protected get current(): number | undefined {
    return this._vdata?.code
  }

  /** Selects the present wish. Without one nothing is selected. */
  protected override firstChoice(at: number): number {
    // A present wish that isn't in the list comes as a negative index and becomes 0, the first
    // entry. A code of 0 or undefined counts as no wish, and the index passes through as it is.
    return this.current ? Math.max(0, at) : at
  }

  protected override staysUnchanged(): boolean {
    zq.module.toast(Tip.huntWishFirst)
    return true
  }

  protected choose(code: number): void {
    zq.proxy.activity.reqTreasureSet(code)
  }
}
