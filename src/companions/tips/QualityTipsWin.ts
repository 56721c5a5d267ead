/*
 * Titles the window by the kind in its data, tints the quality names and swaps the prompt where
 * the kind has its own.
 */
import { SystemType } from '../../app/items/GameEnum'
import { BaseWinComp } from '../../ui'
import { qualityOf } from '../../ui/theme'
import { BY_STARS, QUALITIES } from './qualities'

/** kind -> title and text; without a text the one of the layout stays */
const WORDS: { readonly [kind: number]: readonly [title: string, prompt?: string] | undefined } = {
  [SystemType.Beauty]: ['beauty.shentongpinzhi'],
  [SystemType.Fairy]: ['fairy.xianlvpinzhi', 'fairy.quality_prompt'],
  [SystemType.Matrix]: ['matrix.quality_text', 'matrix.quality_prompt'],
}

/** Explains the qualities of a kind of companions. */
export class QualityTipsWin extends BaseWinComp<{ readonly type: number }> {
  override _darkAlpha = 0.1

  override initView(): void {
    // A kind that `WORDS` lacks gets an empty title and keeps the prompt of the layout.
    const [title, prompt] = WORDS[this._vdata.type] ?? []
    this.updateLabel('labTitle', title ? this.localized(title) : '')
    for (const level of QUALITIES) {
      // The palette is asked for one step more than the level: the label of quality 3 takes the
      // colour of `qualityOf(4)`.
      this.updateLabel(`labQua${level}`, { colour: qualityOf(level + 1).onPaper })
    }
    this.setShown(`labQua${BY_STARS}`, this._vdata.type !== SystemType.Matrix)
    if (prompt) {
      this.updateLabel('labPrompt', this.localized(prompt))
    }
  }
}
