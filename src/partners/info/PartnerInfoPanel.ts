/*
 * Adds to the common panel what belongs to partners: quality, stars, the next level, and buttons
 * for reset, exchange, ladder and bonds. The base class drives it: its `updateInfo` calls the
 * hooks overridden here, and its `initEvents` binds the level button to `clickUpLevel`. Units
 * without a race take another path, with their own background and a fixed value for power. The
 * page around it sets `nowIndex` before it passes data.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { openOther } from '../../items/otherViews'
import { ComBuyButton, ComStars, uiidOf } from '../../ui'
import '../../items/widgets/SkillIcon'
import { CardModel } from '../CardModel'
import { drawLevelButton } from '../detail/levelButton'
import { offerReset } from '../growth/resets/offerReset'
import { CommonInfoPanel } from './CommonInfoPanel'

/** the key of units without a race */
const BEYOND = 666

/** A partner's strength, skills and gear, and its next level. */
export class PartnerInfoPanel extends CommonInfoPanel {
  /** tab of the page around it: 0 this panel, 1 its stars */
  nowIndex = 0

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnReset', this.onReset)
    this.setOnClickButton('btnChange', this.onChange)
    this.setOnClickButton('btnLadder', () => this.vo && openOther('PartnerJJPreviewWin', { vo: this.vo }))
    this.setOnClickButton('btnFetter', () => openOther('PartnerFetterWin', { vo: this.vo }))
  }

  protected override updateInfo(): void {
    super.updateInfo()
    const hasFetters = !!this.vo?.getFetterCfgs()
    // The ladder needs a race and is kept from previews. The bonds below depend on having some and
    // on the opening limit, so they may appear in a preview.
    this.setShown('btnLadder', !!this.vo?.cfg?.camp && !this.isPreview)
    this.setShown('btnFetter', hasFetters && GameUtils.checkOpenLimit(uiidOf('PartnerFetterPage'), false))
  }

  protected override updateBg(): void {
    // First the base hides the buttons for changes in a preview; the lines below then settle the
    // rest.
    super.updateBg()
    const { vo } = this
    if (!vo) {
      return
    }
    const { qualification, quality, star, cfg } = vo
    this.updateImg('imgZz', qualification > 0 ? `common1_zh#zz${qualification}` : '')
    this.setShown('imgZz', qualification > 0)
    // Needs a race and the first tab; on the tab for stars the box gives way.
    this.setShown('boxUpLevel', !!cfg?.camp && this.nowIndex === 0)
    this.setBg(!cfg?.camp)
    if (!cfg?.camp) {
      this.drawRaceless()
    }
    // A member's index may be 0, so the test is against -1, which also stands in when there is no
    // owner.
    this.setShown('btnChange', (vo.owner?.getMemberIndex(vo.code) ?? -1) !== -1 && !this.isPreview)
    const label = this.updateLabel('labName', vo.name)
    if (label) {
      label.colour = CfgUtils.getQualityColor(quality, QualityType.Drak)
    }
    this.get('ComStars', ComStars)?.setStars(star)
  }

  /**
   * Writes into the inner panel by path. It must run after the base has handed that panel its
   * data, since drawing there would put the unit's real power back.
   */
  private drawRaceless(): void {
    this.updateImg('CommonInfoBtnPanel.imgRace', 'common1#btn_')
    this.updateImg('CommonInfoBtnPanel.imgJob', '')
    this.updateLabel('CommonInfoBtnPanel.labPower', this.localized('cards.zhan', BEYOND))
  }

  setBg(isShown: boolean): void {
    this.setShown('imgBg2', isShown)
  }

  protected override updateUpLevelInfo(): void {
    // A plan without costs means there is no further level: the mark for the maximum appears and
    // the button goes. In a preview neither is shown.
    const plan = CardModel.ins.onGetCardCanUpLvByCode(this.vo?.code ?? 0)
    const hasCost = plan.cost.length > 0
    this.setShown('imgMax', !hasCost && !this.isPreview)
    this.setShown('btnUpLevel', hasCost && !this.isPreview)
    if (hasCost && !this.isPreview) {
      drawLevelButton(this, 'btnUpLevel', plan)
      this.get('btnUpLevel', ComBuyButton)
        ?.setCostColor('7A5334')
        .setCostColor1('CA2626')
        .setGray(!plan.canUp)
        .showRed(false)
    }
  }

  protected override clickUpLevel(): void {
    if (this.vo) {
      zq.proxy.partner.reqUpgrade(this.vo.code)
    }
  }

  private onReset(): void {
    offerReset(this.vo)
  }

  private onChange(): void {
    const { vo } = this
    // The formation and the unit's place in it tell the exchange window whom to replace.
    openOther('PartnerExchangeWin', { formation: vo?.owner, index: vo?.owner?.getMemberIndex(vo.code) })
  }
}

register('PartnerInfoPanel', PartnerInfoPanel)
