/*
 * Shows a partner with its figure, its stars and what the next star adds, and buys that star with
 * chips. StarPanel calls drawCard whenever the partner has to be drawn; a click goes through
 * clickUp, which checks everything itself before askForStar. After the celebration window has
 * closed, PartnerXMClose leads to onAngleReset, which unlocks the button and passes the partner to
 * celebrateStar.
 */
import { AttrEnum } from '../../../app/attributes/AttrEnum'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameEvent, models, UIID } from '../../../app/registry'
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { ComBuyButton } from '../../../ui'
import type { CardVO } from '../../CardVO'
import { askForStar, celebrateStar, drawStarRows } from '../../detail/starPage'
import { CommonInfoBtnPanel } from '../../info/CommonInfoBtnPanel'
import { StarPanel, starShares } from './StarPanel'
import { drawStarSkill } from './starSkill'

const BELOW = -60

/** The stars of a partner: the gains of the next one, and the way to it. */
export class PartnerStarUpPanel extends StarPanel {
  private modelId = 0

  override initEvents(): void {
    this.setOnClickButton('btnUp', this.clickUp)
    this.setOnClickButton('btnPreview', () => zq.module.open(UIID.PartnerTSPriviewWin, this._vdata.vo))
    this.addEvent(GameEvent.PartnerXMClose, this.onAngleReset)
    this.registerGuide('PartnerStarUpPanel.btnUp', 'btnUp')
  }

  protected override drawCard(card: CardVO, isSame: boolean): void {
    const next = card.getStarCfg(1)
    // For the same partner the star rows wait for onAngleReset, so a new star is not given away
    // before its celebration.
    if (!isSame) {
      drawStarRows(this, card)
    }
    this.setShown('ComStarsNextRow', next !== null)
    this.setShown('btnUp', next !== null && !this._vdata.hideBtn)
    this.setShown('boxFull', next === null)
    if (next) {
      const lines = card.getAttributes().toDescriptions(AttrEnum.DescType.BasicValue)
      // starShares takes the first two lines and reverses them, so the second attribute comes
      // first in the list.
      this.updateXList('attrList', starShares(card, lines))
      // The button's own check is off, and the grey is set here instead: a cost of 50 with 49
      // chips is grey, with 50 it is not.
      this.get('btnUp', ComBuyButton)
        ?.setAutoCheck(false)
        .setCost([[card.chip, next.fragment_cost ?? 0]])
        .setActionText(this.localized('cards.sx'))
        .setGray(models.BagModel.getItemCount(card.chip) < (next.fragment_cost ?? 0))
    }
    this.setShown('attrList', next !== null)
    drawStarSkill(this, card)
    this.drawFigure(card)
    const label = this.updateLabel('lbName', card.name)
    if (label) {
      label.colour = CfgUtils.getQualityColor(card.quality, 2)
    }
    this.get('CommonInfoBtnPanel', CommonInfoBtnPanel)?.setData(this._vdata)
  }

  private drawFigure(card: CardVO): void {
    // Remembering the skeleton keeps a redraw from starting the looping figure afresh.
    if (card.skeletonId !== this.modelId) {
      this.modelId = card.skeletonId
      zq.display.addSkeleton(card.skeletonId, this.get('nodeModel'), {
        loop: true,
        isAutoPlay: true,
        y: BELOW,
        tag: UIID.PartnerInfoWin,
        suffix: card.getSkinSuffix(),
      })
    }
  }

  private clickUp(): void {
    const { vo } = this._vdata
    const next = vo.getStarCfg(1)
    // Stops at the last star, and while an earlier star is still on its way or being celebrated.
    if (!next || !this.isCanClickUp) {
      return
    }
    if (models.BagModel.getItemCount(vo.chip) < (next.fragment_cost ?? 0)) {
      zq.module.toast(Tip.fewChips)
      return
    }
    askForStar(this, vo)
  }

  /** The window that celebrated a new star has closed. */
  private onAngleReset(): void {
    this.isCanClickUp = true
    const { vo } = this._vdata ?? {}
    // The event reaches hidden panels too; they only unlock the button.
    if (vo && this.node.activeInHierarchy) {
      celebrateStar(this, vo)
    }
  }
}

register('PartnerStarUpPanel', PartnerStarUpPanel)
