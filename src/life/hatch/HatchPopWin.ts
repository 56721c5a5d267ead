/*
 * Shows one hatched find at a time, either a partner or a thing, and collects the player's answer
 * to it. present asks offerFor what can be done with the find, stores the result in the fields and
 * then calls the draw methods, which read those fields. An answer goes out as CloseHatchPopWin,
 * after which moveOn takes the next find from the queue of HatchDropMgr or closes the window. The
 * offer therefore has to be stored before anything is drawn, and the choice reported before the
 * next find replaces it.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import type { ItemObject } from '../../app/items/itemKinds'
import { models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { ProgressBar } from '../../engine'
import type { PresentedPartner } from '../../items/feature'
import type { CardVO } from '../../partners/CardVO'
import { BaseItem, BaseWinComp, BtnColorType, XButton } from '../../ui'
import { shine } from '../../ui/display/shine'
import { HatchCard, poseOf, valuesOf } from './HatchCard'
import { HatchDropMgr } from './HatchDropMgr'
import { HatchModel, type HatchPop } from './HatchModel'
import { type Offer, offerFor, PopType, partnerOfChips } from './offer'

const ORANGE = 4
const HINT = 51000016
const FLOATING = 80
const [NEXT_SECONDS, CLOSED_SECONDS, GUIDE_SECONDS] = [0.6, 0.5, 0.2]
const [BETTER, WORSE] = ['#8aff92', '#ff4e4e']

/** Presents a new partner, whom the player can place in the line-up at once. */
export class HatchPopWin extends BaseWinComp<HatchPop> {
  override _darkAlpha = 0.84
  protected override readonly blankHint = 'btnClose1'
  private vo: ItemObject | null = null
  /** a find from the queue has no drop that could carry the choice */
  private fromQueue = false
  private offer: Offer | null = null
  /**
   * The partner that tellChoice reports. It starts as the choice of the offer and becomes null
   * when the player keeps the present line-up.
   */
  private choice: PresentedPartner | null = null
  /**
   * True from a press on an answering button until tellChoice has reported it, so closing by the
   * dark area or btnClose1 reports nothing.
   */
  private isAnswered = false
  /**
   * False once the player goes on to choose by hand; onDispose then does not raise HatchPopNext.
   */
  private goesOn = true

  override initEvents(): void {
    // moveOn raises this event with the next find. The old one stays on view for 0.6 seconds
    // before present replaces it.
    this.addEvent('UpdatePopNext', (_, vo) => {
      this.isAnswered = false
      this.scheduleOnce(() => this.present(vo, true), NEXT_SECONDS)
    })
    this.setOnClickButton('btnSure', () => {
      // Beside a replacement this button declines the swap, so the choice is dropped, while btnTH
      // answers with the choice intact. Without a replacement this button accepts whatever the
      // offer chose.
      if (this.offer?.replacement) {
        this.choice = null
      }
      this.answer()
    })
    this.setOnClickButton('btnTH', this.answer)
    this.setOnClickButton('btnClose1', this.moveOn)
    this.setOnClickButton('btnChange', this.chooseByHand)
    this.registerGuide('HatchPopWin.btnSure', 'btnSure')
    this.registerGuide('HatchPopWin.btnTH', 'btnTH')
  }

  override initView(): void {
    this.present(this._vdata.vo, false)
  }

  /**
   * Switches the window to one find. It serves the first find and the queued ones alike, so it
   * sets the visibility of each node anew instead of relying on what the previous find left. A
   * queued find is passed to offerFor as if it came from composing.
   */
  private present(vo: ItemObject, fromQueue: boolean): void {
    const { fromCompose = false } = this._vdata
    const data = { vo, fromCompose: fromQueue || fromCompose }
    const offer = offerFor(data)
    const { type, replacement } = offer
    const isPartner = type === PopType.newPartner || type === PopType.ownPartner
    // The draw methods below cast these fields to non-null types, so the assignment must come
    // before them.
    Object.assign(this, { vo, offer, fromQueue, choice: offer.choice })
    this.setShown('viewNode', isPartner)
    this.setShown('viewNode2', replacement !== null)
    this.setShown('thingNode', !isPartner)
    this.setShown('pgNode', type === PopType.ownPartner || type === PopType.thing)
    this.setShown('btnChange', type === PopType.newPartner && offer.choice !== null)
    if (isPartner) {
      this.drawPartners(vo as unknown as CardVO)
    } else {
      this.drawThing(vo)
    }
    const rays = this.get('imgRays')
    if (rays) {
      zq.display.setColorFilter(rays, CfgUtils.getQualityColor(vo.cfg?.quality ?? 0, QualityType.Drak))
    }
    this.keepDrawn(this.drawProgress)
    this.drawPower()
    this.drawButtons()
    this.scheduleOnce(() => zq.guide.logic.openUICancleGuide())
    // Only finds of quality 4 that are not of the type thing trigger this guide, 0.2 seconds
    // later, with a flag for whether a replacement is offered.
    if (vo.cfg?.quality === ORANGE && type !== PopType.thing) {
      this.scheduleOnce(() => zq.guide.logic.trigger99001001(replacement !== null), GUIDE_SECONDS)
    }
  }

  /**
   * Draws the new partner and, if there is a replacement, the present member beside it. Each card
   * gets its own values and those of the other, so both can show the comparison from their side.
   */
  private drawPartners(card: CardVO): void {
    const { type, replacement } = this.offer as Offer
    this.get('viewNode', HatchCard)
      ?.setAlone(replacement === null)
      .show(card, type, replacement?.values)
    if (replacement) {
      const { member, values } = replacement
      this.get('viewNode2', HatchCard)?.setAlone(false).show(member, PopType.newPartner, valuesOf(member), values)
    }
  }

  private drawThing(vo: ItemObject): void {
    const { type } = this.offer as Offer
    const colour = CfgUtils.getQualityColor(vo.cfg?.quality ?? 0, QualityType.Drak)
    const count = vo.count > 1 ? `x${vo.count}` : ''
    this.drawFigure(vo)
    this.updateLabel('labThing', { text: `${vo.name}${count}`, colour })
    this.updateLabel('labInfo5', this.wordsAbout(vo, type))
  }

  /** Some materials are drawn as a beast, spells as their effect, and all other items as an icon. */
  private drawFigure(vo: ItemObject): void {
    const isSpell = this.offer?.type === PopType.spell
    // Yields false for anything but a spell and undefined for a spell without an effect. In both
    // cases the next line falls back to the first beast listed for the item, and without one the
    // icon is shown.
    const spell = isSpell && zq.cfg.get('Fight').get('FightSpellConfig').get(vo.code)?.spell_use_effect
    const figure = spell || HatchModel.ins.getMaterialPartnerList(vo.code)?.[0]
    this.setShown('figureNode', !!figure)
    this.setShown('iconNode', !figure)
    if (figure) {
      // partners stand, spells float
      const { y, ...size } = poseOf(this.offer?.type ?? PopType.material)
      // Both kinds share the size from poseOf, but a spell is raised by 80: a y of -50 becomes 30.
      const pose = isSpell ? { ...size, actName: 'idle', y: y + FLOATING } : { ...size, actName: 'stand', y }
      zq.display.addSkeleton(figure, this.get('thingFigure'), { isAutoPlay: true, loop: true, ...pose })
    } else {
      this.get('biDrop', BaseItem, { data: vo })
    }
  }

  /**
   * Prefers a text from the configuration, keyed by type and item code, and falls back to a
   * general one. Only spells and materials use the configured text; other types get a sentence
   * with the name of the item.
   */
  private wordsAbout({ code, name }: ItemObject, type: number): string {
    const config = zq.cfg.get('Hatch').get('Config')
    const about = config[`popbtn${type}_${code}`]
    if (type === PopType.spell) {
      // The damage grows with the role's level: with 5 per level, a base of 100 and level 20, the
      // text shows 5 * 20 + 100 = 200. Missing figures count as 0.
      const [perLevel = 0, base = 0] = zq.cfg.get('Fight').get('FightSpellConfig').get(code)?.damge ?? []
      return GameUtils.replaceText(about ?? this.localized('hatch.spell'), [
        perLevel * models.RoleModel.vo.level + base,
      ])
    }
    if (type === PopType.material) {
      return GameUtils.replaceText(about ?? this.localized('hatch.material'), [1])
    }
    return this.localized(this.offer?.words.endsWith('_1') ? 'hatch.jiqihecheng' : 'hatch.huodejingpo', name)
  }

  /** Shows the number of chips, with the new ones. */
  private drawProgress(): void {
    const vo = this.vo as ItemObject
    const { type } = this.offer as Offer
    // An owned partner is counted as the chips it turns into, while any other find is taken as the
    // chips themselves.
    const chip = type === PopType.ownPartner ? GameUtils.cardTranToItem(vo.code) : vo
    const partner = type === PopType.ownPartner ? vo.code : partnerOfChips(vo)
    this.setShown('double', type === PopType.ownPartner)
    this.get('chips', BaseItem, { data: GameUtils.createOneProp([chip.code, chip.count]) })
    const need = chipsNeeded(partner)
    const held = models.BagModel.getItemCount(chip.code)
    // The bag's count is taken to include the new chips. With 12 held, 10 of them new, and 30
    // needed, the label reads 2+10/30 and the bars stand at 2/30 and 12/30. The lower bound keeps
    // the count from going negative if the bag holds fewer than the find brought.
    const before = Math.max(0, held - chip.count)
    this.updateLabel(
      'labPgTitle',
      this.localized(models.CardModel.getCard(partner) ? 'hatch.xuemaind' : 'hatch.shoujijd'),
    )
    this.get('pgMask', ProgressBar, { progress: need ? Math.min(1, before / need) : 0 })
    this.get('pgMaskG', ProgressBar, { progress: need ? Math.min(1, held / need) : 0 })
    this.updateRichText('labPg', [
      { text: before, textColor: 'ffffff' },
      { text: `+${chip.count}`, textColor: '08ff92' },
      { text: `/${need}`, textColor: 'ffffff' },
    ])
  }

  private drawPower(): void {
    const { type, choice, replacement } = this.offer as Offer
    // With a replacement the gain is the difference it brings; for a partner chosen without one it
    // is that partner's whole power. A gain of 0 hides the label, so the colour for worse is seen
    // only on losses.
    const gain = replacement?.gain ?? (choice ? Number((this.vo as unknown as CardVO).power) : 0)
    this.setShown('labPower3', type === PopType.newPartner && gain !== 0)
    this.updateLabel('labPower3', {
      text: `${this.localized('rank.zl')} ${gain > 0 ? '+' : ''}${MathUtls.toOneSimple(gain)}`,
      colour: gain > 0 ? BETTER : WORSE,
    })
  }

  private drawButtons(): void {
    const { words, choice, replacement } = this.offer as Offer
    this.setShown('btnTH', replacement !== null)
    this.get('btnTH', XButton)?.setBtnLabel(this.localized('hatch.popbtn1_3'))
    this.get('btnSure', XButton)
      ?.setBtnLabel(this.localized(words))
      .setDefaultBgByType(replacement ? BtnColorType.Big_Green : BtnColorType.Big_Yellow)
    // The button is highlighted only when pressing it accepts a choice, not when it would decline
    // a replacement.
    shine(this.get('skeNodeS'), choice && !replacement ? HINT : 0)
  }

  // ---------------------------------------------------------------- next partner

  private answer(): void {
    this.isAnswered = true
    this.moveOn()
  }

  /**
   * Reports the answer at most once. Clearing isAnswered matters because both moveOn and onDispose
   * call this, and the second call must stay silent. A null choice is sent as undefined.
   */
  private tellChoice(): void {
    HatchModel.ins.lastVOUUID = null
    if (this.isAnswered) {
      this.isAnswered = false
      this.dispatchEvent('CloseHatchPopWin', this.choice ?? undefined)
    }
  }

  override onDarkClose(): void {
    this.moveOn()
  }

  /** Shows the next find of the queue, or closes the window. */
  private moveOn(): void {
    // shift takes the find out of the shared queue, so it is not presented again.
    const next = HatchDropMgr.ins._hatchPopVoList.shift()
    if (next) {
      // Must precede the event below, whose handler clears isAnswered and would lose the answer.
      this.tellChoice()
      this.dispatchEvent('UpdatePopNext', next)
    } else {
      this.close()
    }
  }

  private chooseByHand(): void {
    const { fromQueue } = this
    const card = this.vo as unknown as CardVO
    // Both flags are set before close, because onDispose reads them: no answer is reported, and
    // the window opened below takes over.
    this.isAnswered = false
    this.goesOn = false
    this.close()
    const fromCompose = fromQueue || this._vdata.fromCompose
    // a copy loses the options, which mark the partner as new
    zq.module.open(UIID.QuickRelpaceWin, { vo: card.clone().carry(card.options), fromCompose })
  }

  override onDispose(): void {
    this.tellChoice()
    if (this.goesOn) {
      // Runs on the global timer, as the window itself is going away.
      zq.timer.scheduleOnce(() => zq.gms.dispatchEvent('HatchPopNext'), CLOSED_SECONDS)
    }
  }
}

/** Returns the chips for a new partner, or for the next star of an owned one. */
function chipsNeeded(code: number): number {
  const card = models.CardModel.getCard(code)
  const quality = zq.cfg.get('Partner').get('Partner').get(code)?.quality ?? 3
  const star = card && (card.getStarCfg(1) ?? card.getStarCfg())
  const { combine_debris } = zq.cfg.get('Partner').get('Config')
  return star ? (star.fragment_cost ?? 0) : (combine_debris[quality - 3] ?? 0)
}
