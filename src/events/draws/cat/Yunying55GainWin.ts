import { CommonGainWin } from '../../../items/gain/CommonGainWin'

const [WORDS, NUMBER] = ['fffcc9', 'ffd45e'] as const
const LINE = 60

/** Shows the awards of a step, with their factor. */
export class Yunying55GainWin extends CommonGainWin {
  /** leaves room for a line of text above the awards */
  protected override getListHeight(): number {
    return super.getListHeight() + LINE
  }

  protected override playEffects(isAsked = false): Promise<void> {
    const [times = ''] = this._vdata.params ?? []
    this.setShown('labContent', true)
    this.updateRichText('labContent', [
      { text: this.localized('yunying.gongxichouzhong'), textColor: WORDS },
      { text: ` ${times} `, textColor: NUMBER, props: { size: 36 } },
      { text: this.localized('yunying.beidaijinquan'), textColor: WORDS },
    ])
    return super.playEffects(isAsked)
  }
}
