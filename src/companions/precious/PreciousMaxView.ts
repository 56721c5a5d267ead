import { register } from '../../engine'
import { BaseWinComp, type RichSegment, rich, XListItem } from '../../ui'
import type { PreciousVO } from '../PreciousVO'
import { deedWords } from './effects'

const [REACHED, DIM, MISSING] = ['188d1c', '8d7b66', 'cc332f']

/** Shows the effect of a treasure at every star. */
export class PreciousMaxView extends BaseWinComp<PreciousVO> {
  override _darkAlpha = 0

  override initView(): void {
    const { _vdata: vo } = this
    const list = this.updateXList(
      'listView',
      (vo.cfg?.add_limit ?? []).map((limit, at) => this.wordsOf(limit, at)),
    )
    list.scrollTo(vo.star - 1)
  }

  private wordsOf(limit: number, at: number): RichSegment[] {
    const { _vdata: vo } = this
    const isReached = vo.star > at
    const about = [
      `[${this.localized('precious.star', at + 1)}]`,
      deedWords(vo, vo.cfg?.add_attribute?.[at] ?? 0),
      this.localized(isReached ? 'precious.limitCount' : 'precious.limitCount2', limit),
    ]
    const waiting = { text: `\n（${this.localized('precious.activateStart', at + 1)}）`, textColor: MISSING }
    return [{ text: rich(about.join('')), textColor: isReached ? REACHED : DIM }, ...(isReached ? [] : [waiting])]
  }
}

export class PreciousMaxItem extends XListItem<RichSegment[]> {
  override dataChanged(): void {
    this.updateRichText('richStar', this.data)
  }
}

register('PreciousMaxItem', PreciousMaxItem)
