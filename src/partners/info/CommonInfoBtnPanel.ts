/*
 * Shows the race, class and power of a unit and opens a small fading box of text when an icon is
 * tapped. Data may come before the panel is on the screen: `setData` keeps it, and either that
 * call or `initShow` draws it. Drawing also fixes the unit that the taps refer to, and it answers
 * a tip that was asked for too early.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { Layout, register } from '../../engine'
import { BaseViewComp } from '../../ui'
import type { CardVO } from '../CardVO'
import { FadingTip } from '../widgets/FadingTip'
import type { PartnerViewData } from './HideShowTypeEnum'

/** half a wide letter */
const LETTER = 12
/**
 * The same 270 that `InfoHead` gives the label; longer text has to run over several lines.
 */
const WIDEST = 270

/**
 * Letters beyond U+00FF count as 24, others as 12, so two Latin letters and one Chinese one make
 * 48. Spreading the text walks by code point, so a surrogate pair counts once.
 */
const widthOf = (text: string): number =>
  [...text].reduce((width, letter) => width + (letter > 'ÿ' ? 2 * LETTER : LETTER), 0)

/** Race, class and power of a partner; a tap on an icon explains it. */
export class CommonInfoBtnPanel extends BaseViewComp<PartnerViewData> {
  /**
   * The unit drawn last; it stays null until `drawUnit` has met one.
   */
  private vo: CardVO | null = null
  /** asked for before there was a partner */
  private isShowTip = false
  private readonly tip = new FadingTip()

  override initEvents(): void {
    this.makeButton('imgJob', this.showJobTip)
    this.makeButton('imgRace', this.showRaceTip)
    // Reads `vo` at the time of the tap, so the ranking gets the unit that is drawn then.
    this.setOnClickButton('bthRank', () => zq.module.open(UIID.PartnerRankWin, this.vo))
  }

  override initShow(): void {
    this.drawUnit()
  }

  setData(data: PartnerViewData): void {
    this.setViewData(data)
    // Before it is shown the data is only kept; `initShow` draws it later.
    if (this.isShow) {
      this.drawUnit()
    }
  }

  private drawUnit(): void {
    const { vo } = this._vdata ?? {}
    if (!vo) {
      return
    }
    this.vo = vo
    const { camp, orienta } = vo.cfg ?? {}
    this.setShown('imgRace', !!camp)
    // A camp of 3 gives `common1#zhongzu3`; without a camp the picture is emptied as well as
    // hidden.
    this.updateImg('imgRace', camp ? `common1#zhongzu${camp}` : '')
    this.setShown('imgJob', !!orienta)
    this.updateImg('imgJob', orienta ? `common1#zhiye${orienta}` : '')
    this.updateLabel('labPower', this.localized('cards.zhan', MathUtls.toOneSimple(vo.power)))
    if (this.isShowTip) {
      // Cleared so that later redraws do not open the box again.
      this.isShowTip = false
      this.showJobTip()
    }
  }

  /**
   * Without a unit it only notes the wish, and the next successful `drawUnit` calls it again. A
   * class without a name falls back to the name of the unit.
   */
  showJobTip(): void {
    const { vo } = this
    this.isShowTip = !vo
    if (vo) {
      this.showTip(CfgUtils.getJobName(vo.cfg?.orienta ?? 0) || vo.name, vo.cfg?.dec)
    }
  }

  private showRaceTip(): void {
    this.showTip(CfgUtils.getRaceName(this.vo?.cfg?.camp ?? 0) || (this.vo?.name ?? ''), '', 'imgTipCamp')
  }

  showTip(title: string, text = '', box = 'imgTip'): void {
    this.updateLabel(`${box}.labTitle`, title)
    // `labTitle` exists in both boxes and is reached by its path, but only `imgTip` has a text
    // below it. Its width follows the text up to the limit: 10 Latin letters give 120, 30 Chinese
    // ones would give 720 and are held at 270.
    if (box === 'imgTip') {
      this.updateLabel('labTipText', text)
      this.get('labTipText', Layout, { width: Math.min(widthOf(text), WIDEST) })
    }
    this.tip.show(this.get(box))
  }
}

register('CommonInfoBtnPanel', CommonInfoBtnPanel)
