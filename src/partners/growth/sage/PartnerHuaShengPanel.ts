/*
 * Draws the panel in which a partner climbs the sage stages and, once these are done and the god
 * chain is open for him, the god stages. The draw methods read the partner through offsets from
 * his present stage: 0 is where he stands, 1 the next row, and a missing next row means the top of
 * that chain. A click on either button checks the conditions and goes through climb, which covers
 * the panel until the success window closes, the request fails or a timer runs out. The rows of
 * the ladder and their scroll offsets come from ladder.ts.
 */
import { AttrEnum } from '../../../app/attributes/AttrEnum'
import { AttributesVO } from '../../../app/attributes/AttributesVO'
import { getAttr } from '../../../app/attributes/attrLine'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { GameEvent, models, UIID } from '../../../app/registry'
import { Tip } from '../../../app/tips'
import { big } from '../../../app/utils/big'
import { zq } from '../../../app/zq'
import { ProgressBar, register } from '../../../engine'
import { BaseItem, BasePanelComp, ComBuyButton, ComStars, XList, XToggle } from '../../../ui'
import { CardModel } from '../../CardModel'
import type { CardVO } from '../../CardVO'
import type { PartnerViewData } from '../../info/HideShowTypeEnum'
import type { PartnerGodRow, PartnerSageRow } from '../../tables'
import { godCost, ladderOf, offsetOf, placeOf } from './ladder'
import './PartnerHSLstItem'

/**
 * Has to match the number of boxAttr nodes in the prefab, which are named from 1 to 4.
 */
const BOXES = 4
const BEGIN = 'cards.noSage'
const COLOUR = { words: '503231', good: '00B31D', bad: 'c84942' } as const

/** seconds */
const LONGEST = 5

/** Steps of the tutorial that lead through the ladder. */
const Guide = { begin: 99012001, fifth: 99012002, choice: 99012003 } as const
const NEXT_GUIDE: { readonly [partner: number]: number | undefined } = {
  12055100: 99012004,
  12055200: 99012005,
  12055300: 99012006,
}
const FIFTH = 5

/** The long way up: sage stages, and god stages after them. */
export class PartnerHuaShengPanel extends BasePanelComp<Pick<PartnerViewData, 'vo'>> {
  /** false from a request until the partner has changed */
  isCanClick = true
  /** the partner and his stage when the ladder was scrolled last */
  private seen = ''

  override onActive(): void {
    this.onUpdateInfo()
  }

  private get vo(): CardVO {
    return this._vdata.vo
  }

  // ---------------------------------------------------------------- events

  override initEvents(): void {
    this.setOnClickButton('btnUp', this.onClickUp)
    this.setOnClickButton('btnGodUp', this.onClicGod)
    this.setOnClickButton('btnAdd', this.showWays)
    this.setOnClickButton('btnDetails', () => zq.module.open(UIID.PartnerHSAttrWin, this.vo))
    this.setOnClickButton('btnReset', this.onClickReset)
    this.setOnClickButton('btnRank', () => zq.module.open(UIID.PartnerRankWin, this.vo))
    this.get('checkClick', XToggle)?.setOnClickToggle(() => this.onClickCheck())
    this.addEvent(GameEvent.PartnerHSUpClose, this.uncover)
    this.addEvent(GameEvent.GuideEvent, this.oGuideEvent)
    this.addEvent(GameEvent.GuideEventOneEnd, this.leadToBegin)
    this.addEvent(GameEvent.TujianScrollVal, (_, y) => this.ladder?.scrollView.scrollTo({ y }))
    // The tutorial points at nodes inside the rows of the list, which have to exist by then; a row
    // that isn't found is registered as null.
    this.scheduleOnce(this.registerSteps, 0.5)
  }

  override initShow(): void {
    // A cover left over from an earlier request would block the panel when it is shown again.
    this.uncover()
    this.onUpdateInfo()
  }

  private get ladder(): XList | null {
    return this.get('lst', XList)
  }

  private registerSteps(): void {
    const rows = this.ladder?.data.length ?? 0
    const cellAt = (row: number) => this.ladder?.getItemByListId(row)
    // The list runs from the highest row to the lowest, so the last row holds the first stages.
    // The child numbers follow the prefab's row: child 5 is boxNode1, the lowest stage of a row,
    // and child 1 is boxNode5, the highest. A node put in front of them there would shift both.
    this.registerGuide('PartnerHuaShengPanel.smallNode', cellAt(rows - 1)?.children[5] ?? null)
    this.registerGuide('PartnerHuaShengPanel.lastNode', cellAt(0)?.children[1] ?? null)
    zq.guide?.logic.trigger920000071(Guide.begin)
  }

  private oGuideEvent(_event: string, step: number): void {
    const { guide } = zq
    if (step === Guide.fifth) {
      this.setListPosH(FIFTH)
    } else if (step === Guide.choice) {
      guide?.clearGuide()
      const next = NEXT_GUIDE[this.vo.code]
      if (!next) {
        // With no follow-up for this partner the same step is triggered again below, so its done
        // id is removed first.
        guide?.delDoneId(step)
      }
      guide?.triggerGuide(next ?? step)
      this.ladder?.scrollView.scrollTo({ y: 1 })
    }
  }

  /**
   * The last resort of climb, for when neither a failed answer nor the closing window has lifted
   * the cover.
   */
  private unblock(): void {
    this.isCanClick = true
    this.uncover()
  }

  private uncover(): void {
    this.setShown('nodePB', false)
  }

  private leadToBegin(): void {
    this.setListPosH(0)
  }

  // ---------------------------------------------------------------- drawing

  onUpdateInfo(): void {
    this.isCanClick = true
    // Forgetting the place makes drawLadder scroll to the partner's stage even if he hasn't moved.
    this.seen = ''
    for (const draw of [
      this.drawLadder,
      this.drawPartner,
      this.drawMaterial,
      this.drawStep,
      this.updateAttr,
      this.drawWish,
    ]) {
      this.keepDrawn(draw)
    }
  }

  /**
   * Scrolls just when the partner or his stage differs from the last drawing, so a redraw for
   * another reason leaves the list where the player put it. The code is part of the key because
   * two partners can stand at the same stage. The list is filled before scrolling, as setListPosH
   * needs the new number of rows.
   */
  private drawLadder(): void {
    const { vo } = this
    const place = `${vo.code} ${placeOf(vo)}`
    this.updateXList('lst', ladderOf(vo))
    if (place !== this.seen) {
      this.setListPosH()
    }
    this.seen = place
  }

  /** Shows whether the player wants to see the gains. */
  private drawWish(): void {
    this.get('checkClick', XToggle, { isChecked: CardModel.ins.checkRefineHasSign(this.vo.code) })
  }

  /** Brings a stage into view; without one the stage that was reached. */
  private setListPosH(stage?: number): void {
    const place = stage === undefined ? placeOf(this.vo) : stage + this.vo.god_level
    // The offset grows towards the lower stages, since the highest row comes first. At place 7 of
    // a ladder with 6 rows, the stage is the second of row 1: (6 - 1 - 1) * 598 + 165 = 2557. God
    // stages begin on a fresh row, so sage level 28 with god level 2 is place 30 + 2 = 32.
    this.ladder?.setContentPosition({ y: offsetOf(place, this.ladder.data.length) })
  }

  private drawPartner(): void {
    const { vo } = this
    const { camp, orienta } = vo.cfg ?? {}
    this.updateImg('imgZhongZu3', `common1#zhongzu${camp}`)
    this.updateImg('imgZhiYe3', `common1#zhiye${orienta}`)
    this.updateLabel('labDrop', vo.name)
    this.updateLabel('lbStar', this.localized('cards.starLevel', vo.star))
    this.get('nowStar', ComStars)?.setStars(vo.star)
    this.get('BaseItem', BaseItem, { data: vo })
    this.updateImg('imgHsLv', vo.getHsPath, false)
  }

  /** The cost of the next stage, or at the top that of the last one. */
  private getMaterial(vo: CardVO): ItemPair {
    // The pair [0, 0] stands for no cost at all; drawMaterial then shows a full bar, and showWays
    // opens nothing.
    return vo.getRefiningCfg(1)?.cost?.[0] ?? vo.getRefiningCfg()?.cost?.[0] ?? [0, 0]
  }

  private drawMaterial(): void {
    const { vo } = this
    const [material, need] = this.getMaterial(vo)
    const held = models.BagModel.getItemCount(material)
    // God stages are paid through the cost on their own button, so the bar goes away with the last
    // sage stage.
    this.setShown('boxStarBar', vo.getRefiningCfg(1) !== null)
    this.updateImg('imgCost', CfgUtils.getIconByCode(material))
    // Holding 5 of 20 gives 0.25, and 30 of 20 is capped at 1. A need of 0 would divide by zero
    // and counts as full.
    this.get('imgBar', ProgressBar, { progress: need > 0 ? Math.min(1, held / need) : 1 })
    this.updateLabel('lbBarTxt', `${held}/${need}`)
    const label = this.updateLabel('lbItemName', CfgUtils.getCfgByCode(material)?.name ?? '')
    if (label) {
      label.colour = CfgUtils.getQualityColor(vo.quality)
    }
  }

  /** The next step of either chain, or that there is none. */
  private drawStep(): void {
    const { vo } = this
    const isOpen = CardModel.ins.checkOpenGodByCode(vo.code)
    const [sage, nextSage] = [vo.getRefiningCfg(), vo.getRefiningCfg(1)]
    const god = vo.god_level > 0 ? vo.getGodCfg() : null
    // A god stage is looked up just when no sage stage is left and the god chain is open, so at
    // most one of nextSage and nextGod is set. Of boxHs, btnGodUp and boxFull exactly one is
    // therefore shown.
    const nextGod = !nextSage && isOpen ? vo.getGodCfg(1) : null
    const isOver = !nextSage && !nextGod
    // The name of the god stage wins once the sage chain is finished; without any stage name the
    // words for not having begun are shown.
    const now = (nextSage ? null : god?.state_name) || sage?.state_name || this.localized(BEGIN)
    const next = nextSage ?? nextGod
    this.setShown('boxHs', nextSage !== null)
    this.setShown('btnGodUp', nextGod !== null)
    this.setShown('boxFull', isOver)
    this.setShown('lbFull', isOver && !isOpen)
    this.setShown('lbFullGod', isOver && isOpen)
    this.setShown('checkClick', !isOver)
    this.setShown('imgArrow', next !== null)
    this.updateLabel('lbNow', now)
    this.updateLabel('lbNext', next?.state_name ?? '')
    this.updateImg('imgNow', vo.getHsPath, false)
    this.setShown('imgNow', vo.getHsPath !== '')
    this.setShown('imgNext', next !== null)
    this.updateImg('imgNext', next ? `picture@sage/${next.icon_id}` : '', false)
    this.updateRichText('lbStarNeed', nextSage ? this.starWords(vo, nextSage) : '')
    if (nextSage) {
      this.drawSageButton(vo, nextSage)
    } else if (nextGod) {
      this.drawGodButton(vo, nextGod)
    }
  }

  private starWords(vo: CardVO, { state_name = '', star_limit = 0 }: PartnerSageRow) {
    return [
      { text: this.localized('huasheng.upJingJie', [state_name, star_limit]), textColor: COLOUR.words },
      { text: `(${vo.star}/${star_limit})`, textColor: vo.star >= star_limit ? COLOUR.good : COLOUR.bad },
    ]
  }

  /**
   * The grey look depends on the stars alone. Missing material is told by a toast in onClickUp, so
   * the button's own check is turned off.
   */
  private drawSageButton(vo: CardVO, { star_limit = 0 }: PartnerSageRow): void {
    this.get('btnUp', ComBuyButton)
      ?.setAutoCheck(false)
      .setActionText(this.localized('huasheng.hs'))
      .setGray(vo.star < star_limit)
  }

  private drawGodButton(vo: CardVO, next: PartnerGodRow): void {
    this.get('btnGodUp', ComBuyButton)
      ?.setAutoCheck(true)
      .setCost(godCost(vo, next))
      .setActionText(this.localized('huasheng.god'))
  }

  /** The gains of the next stage, or at the top those of the last one. */
  private updateAttr(): void {
    const { vo } = this
    const isGod = !vo.getRefiningCfg(1) && CardModel.ins.checkOpenGodByCode(vo.code)
    // Both chains are read through the same offsets, so the rest of the method needn't know which
    // one it shows.
    const rowAt = (offset: number) => (isGod ? vo.getGodCfg(offset) : vo.getRefiningCfg(offset))
    // With a next row the gains run from offset 0 to 1. At the top they run from -1 to 0, which
    // shows what the last stage gave.
    const from = rowAt(1) ? 0 : -1
    const field = `attribute_${vo.cfg?.orienta ?? 0}` as const
    const linesOf = (offset: number) => AttributesVO.create(rowAt(offset)?.[field]).toDescriptions()
    const before = new Map(linesOf(from).map(({ key, value }) => [key, value]))
    // An attribute that rises from 100 to 130 is shown as 30, and one that the earlier row lacks
    // counts from 0, so its whole value is the gain. Lines found just in the earlier row are
    // dropped.
    const gains = linesOf(from + 1).map(({ key, value }) => getAttr(key, big(value).minus(before.get(key) ?? 0)))
    for (let box = 1; box <= BOXES; box++) {
      const gain = gains[box - 1]
      // The parts of a box have no names in the prefab and are taken by position: icon, name,
      // value.
      const [icon, name, value] = this.get(`boxAttr${box}`, gain !== undefined)?.children ?? []
      if (gain && icon && name && value) {
        this.updateImg(icon, AttrEnum.getAttrIcon(gain.key))
        this.updateLabel(name, `${gain.name}+`)
        this.updateLabel(value, gain.showValue)
      }
    }
  }

  // ---------------------------------------------------------------- steps

  private onClickUp(): void {
    const { vo } = this
    const next = vo.getRefiningCfg(1)
    // The flag keeps a second click from sending another request while the first is under way.
    if (!this.isCanClick || !next) {
      return
    }
    const { star_limit = 0, cost = [] } = next
    // Stars are checked before material, so a partner who lacks both is told about the stars
    // first.
    if (vo.star < star_limit) {
      zq.module.toast(Tip.starIsLow, false, [star_limit])
    } else if (GameUtils.isEnoughItem(cost, false, false, true)) {
      this.climb(() => zq.proxy.partner.reqPartnerRefiningUpgrade(vo.code))
    } else {
      zq.module.toast(Tip.lacksThis, false, [CfgUtils.getCfgByCode(cost[0]?.[0])?.name ?? ''])
    }
  }

  private onClicGod(): void {
    const { vo } = this
    const { open_god_limit = 0 } = zq.cfg.get('Partner').get('Config')
    if (!this.isCanClick) {
      return
    }
    // The level limit holds the player back just as long as the god chain isn't open for this
    // partner; once it is open, the cost alone decides.
    if (vo.refining_level < open_god_limit && !CardModel.ins.checkOpenGodByCode(vo.code)) {
      zq.module.toast(Tip.starIsLow, false, [open_god_limit])
    } else if (GameUtils.isEnoughItem(godCost(vo, vo.getGodCfg(1)), false, false, true, Tip.lacksThis)) {
      this.climb(() => zq.proxy.partner.reqGpdUp(vo.code))
    }
  }

  /** Nothing else can be touched until the partner stands one stage higher; the window that tells it may never come. */
  private climb(request: () => void): void {
    // Kept from before the request: the event is sent 0.2 seconds later, when the partner may
    // already stand higher.
    const { refining_level } = this.vo
    this.isCanClick = false
    this.setShown('nodePB', true)
    this.setListPosH()
    this.scheduleOnce(() => zq.gms.dispatchEvent(GameEvent.HuaShengUpEff, refining_level), 0.2)
    // A timer left from an earlier climb would lift the cover of this one too soon.
    this.unschedule(this.unblock)
    this.scheduleOnce(this.unblock, LONGEST)
    // A good answer gives the clicks back but leaves the cover on, since the success window is
    // expected and its closing lifts it. After any other answer no such window is to be waited
    // for, so the cover goes at once.
    this.whenAnswered(request, (state) => {
      this.isCanClick = true
      if (state !== 'done') {
        this.uncover()
      }
    })
  }

  private showWays(): void {
    const [material] = this.getMaterial(this.vo)
    if (material) {
      zq.module.open(UIID.ItemGetWayWin, GameUtils.createOneProp([material, 0]))
    }
  }

  /**
   * Turns the stored wish around and sends it as 1 or 0. The toggle is set at once, without
   * waiting for the answer.
   */
  private onClickCheck(): void {
    const { code } = this.vo
    const isWanted = !CardModel.ins.checkRefineHasSign(code)
    zq.proxy.partner.req_Partner_Refining_Sign(Number(isWanted), code)
    this.get('checkClick', XToggle, { isChecked: isWanted })
  }

  /**
   * At sage level 0 there is nothing to give back. Otherwise the awakening decides which of the
   * two reset windows opens.
   */
  private onClickReset(): void {
    const { vo } = this
    const title = 'cards.rebornhs_prompt'
    if (vo.refining_level === 0) {
      zq.module.toast(Tip.notGrown)
    } else if (this.isJueXing(vo)) {
      zq.module.open(UIID.PartnerResetHSWin, { vo, addAll: false, title })
    } else {
      zq.module.open(UIID.PartnerResetWin, { vo, addHS: true, title })
    }
  }

  /** Its first skill has awakened. */
  private isJueXing(vo: CardVO): boolean {
    // The first entry of sage_quality is the lowest quality that counts. All three conditions have
    // to hold, and a partner without refining skills fails the second because the missing number
    // is read as 0.
    const [quality] = zq.cfg.get('Partner').get('Config').sage_quality
    const [first] = vo.getRefiningSkills()
    return vo.getCommonSkills(null, true).length > 0 && (first?.[1] ?? 0) > 0 && vo.quality >= quality
  }
}

register('PartnerHuaShengPanel', PartnerHuaShengPanel)
