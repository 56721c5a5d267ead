/*
 * Lets the player gather souls of one kind, previews the result and sends the forge request. The
 * chosen souls are an ordered list in the shared choice: the first is the main soul, the others
 * are used up for it. Taps pass through checks and questions before they change that list, and a
 * worn soul that is to be used up is first taken off. Replies from the server swap in the bag's
 * objects or start the effect, during which drawing is held back.
 */
import { Ask } from '../../../../proto'
import type { AttrLine } from '../../../app/attributes/attrLine'
import { alertRemembers } from '../../../app/items/alerts'
import { QualityType } from '../../../app/items/GameEnum'
import { GameUtils } from '../../../app/items/GameUtils'
import { GameEvent, models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { type ClickRecord, playEffect, XButton, XList } from '../../../ui'
import { SoulVO } from '../../SoulVO'
import { drawSoul, drawSoulName, type SoulEntry } from '../cells'
import { goodSkills, qualityWord, type SoulSkill, skillColour, skillRow } from '../skills'
import { resultOf, still } from './choice'
import type { AttributeStep } from './ForgeAttrItem'
import './ForgeAttrItem'
import './KindItem'
import { SoulTab } from './SoulTab'

const TAKE_OFF = Ask.takeOffSoul
const FORGE = Ask.forgeSoul
const FORGE_ALL = Ask.forgeSouls
const FIRST_EFFECT = 51040200
const LONGEST_EFFECT = 2
/** height for the souls of one forge */
const MOST = 320

/** Questions that the player has agreed to. A higher value includes all lower ones. */
const Agreed = { nothing: 0, skills: 3, wearer: 5 } as const

/**
 * Repeats a text on separate lines: a count of 3 gives three lines, 0 gives an empty string.
 */
const words = (count: number, text: string): string => Array(count).fill(text).join('\n')

/** Forges several souls of a kind into a better one. */
export class SoulForgeTab extends SoulTab {
  /** souls that were taken off their wearers: object of the worn soul -> id of the soul in the bag */
  private readonly takenOff = new WeakMap<SoulVO, number>()
  /** while the effect plays, the page isn't redrawn */
  private isForging = false
  /** soul whose gains have been shown */
  private compared: SoulVO | null = null

  override initEvents(): void {
    super.initEvents()
    this.get('listMaterials', XList)?.setClickListener(({ itemData }: ClickRecord<SoulEntry>) => {
      if (itemData.soul) {
        this.choose(itemData.soul)
      }
    })
    this.setOnClickButton('btnForge', this.onForge)
    this.setOnClickButton('btnOneKey', this.onFill)
    this.setOnClickButton('btnOneKeyUp', this.onForgeAll)
    this.setOnClickButton('btnOneKeyUpSelect', () => this.showKinds(!this.get('kindsNode')?.active))
    this.makeButton('ground', () => this.showKinds(false))
    this.onResActionSuc(TAKE_OFF, this.exchange)
    this.onResActionSuc(FORGE, this.celebrate)
    // SoulForgeAlertWin sends this once the player has agreed to lose the skills of a main soul.
    // The agreed level keeps choose from asking the same again.
    this.addEvent(GameEvent.SoulUpdateMaterial, (_, [soul]) => this.choose(soul, Agreed.skills))
  }

  protected override takeOver(isFirst: boolean): void {
    const { choice } = this
    const { remembered } = choice
    // Tests the main soul that the page was opened with, so it must run before a remembered soul
    // replaces it.
    if (isFirst && this.main && !(this.main.cfg?.compose_num ?? 0)) {
      zq.module.toast('equip.soul_forge_prompt4', true)
    }
    // Another main soul makes the old materials useless, so the whole list is replaced. If the
    // main soul is the same, the materials gathered so far stay.
    if (remembered && remembered !== this.main && resultOf(remembered)) {
      choice.materials = [remembered]
    }
  }

  /**
   * There is no separate field for the main soul. Whatever stands first in the list sets the kind,
   * the number of places and the result.
   */
  private get main(): SoulVO | null {
    return this.choice.materials[0] ?? null
  }

  /** number of souls for one forge, with the main soul */
  private get need(): number {
    return this.main?.cfg?.compose_num ?? 0
  }

  // ---------------------------------------------------------------- choosing

  protected override tapSoul(soul: SoulVO): void {
    this.showKinds(false)
    this.choose(soul)
  }

  /**
   * Adds a soul, or removes one that is already chosen. A question ends the call without a change,
   * and agreeing calls this method again with a higher level, so the soul is tested by fits once
   * more. The order matters: a soul that doesn't fit is refused before the player is asked
   * anything.
   */
  private choose(soul: SoulVO, agreed: number = Agreed.nothing): void {
    const { materials } = this.choice
    const place = materials.indexOf(soul)
    if (place >= 0) {
      // Removing the main soul empties the list, since the others were chosen to match it.
      this.select(place === 0 ? [] : materials.filter((one) => one !== soul))
    } else if (this.fits(soul) && !this.asksAboutSkills(soul, agreed) && !this.asksWearer(soul, agreed)) {
      // The selection comes first because takeFromWearer compares with the main soul. The first
      // soul chosen has become the main one by then, and so stays on its wearer.
      this.select([...materials, soul])
      this.takeFromWearer(soul)
    }
  }

  private select(materials: SoulVO[]): void {
    this.choice.materials = materials
    // Read after the list is replaced, so the other tabs get the new main soul, or null if the
    // list is empty.
    this.choice.remembered = this.main
    this.keepDrawn(this.drawAll)
  }

  private fits(soul: SoulVO): boolean {
    const { main } = this
    // The first soul is measured by its own compose_num: with 0 it is refused at once, since 0
    // chosen already reaches 0. With 3, the main soul and two more fit. A soul with stars can be
    // the main one but can't be used up.
    const most = (main ?? soul).cfg?.compose_num ?? 0
    const refusal =
      main && main.code !== soul.code
        ? 'equip.soul_forge_prompt6'
        : main && soul.star > 0
          ? 'equip.soul_forge_prompt14'
          : this.choice.materials.length >= most
            ? 'equip.soul_forge_prompt15'
            : ''
    if (refusal) {
      zq.module.toast(refusal, true)
    }
    return refusal === ''
  }

  /** Asks before a soul loses its skills: when it is used up, and when the forge makes a new kind of soul. */
  private asksAboutSkills(soul: SoulVO, agreed: number): boolean {
    const isUsedUp = this.main !== null
    // A main soul is asked about only if the result has cid 0, where the forge makes a new soul
    // instead of raising this one. Without a result there is nothing to ask.
    if (agreed >= Agreed.skills || (!isUsedUp && resultOf(soul)?.cid !== 0)) {
      return false
    }
    const own = goodSkills(soul, soul.getSkills())
    const [first] = [...own, ...goodSkills(soul, soul.getWashSkills())]
    // Type 4 is left for a main soul whose good skills are all washed ones. SoulForgeAlertWin
    // lists washed skills for even types and its own skills for odd ones, so the numbers must
    // agree with it.
    const type = isUsedUp || own.length > 0 ? 3 : 4
    const rememberKey = `${StorageKey.SoulForgePrompt}${type}`
    // A stored answer counts whatever its value is. The key has the same form as the one that
    // SoulForgeAlertWin writes.
    if (!first || alertRemembers[rememberKey] !== undefined) {
      return false
    }
    if (isUsedUp) {
      const content = this.localized('equip.soul_forge_prompt8', [qualityWord(first[0])])
      GameUtils.openAlertWin({ content, rememberKey, sureObj: { func: () => this.choose(soul, Agreed.skills) } })
    } else {
      zq.module.open(UIID.SoulForgeAlertWin, { vo: soul, other: { type, souls: [soul], list: [] } })
    }
    return true
  }

  private asksWearer(soul: SoulVO, agreed: number): boolean {
    const { owner } = soul
    // A main soul may stay on its wearer, so this concerns souls to be used up. The question has
    // no key to remember it by and returns for each worn soul.
    const isAsked = this.main !== null && owner !== null && agreed < Agreed.wearer
    if (isAsked) {
      const content = this.localized('equip.soul_forge_prompt5', [owner.name])
      GameUtils.openAlertWin({ content, sureObj: { func: () => this.choose(soul, Agreed.wearer) } })
    }
    return isAsked
  }

  /** Takes a soul off its wearer, since only souls in the bag can be used up. */
  private takeFromWearer(soul: SoulVO): void {
    const { owner } = soul
    if (soul !== this.main && owner) {
      // Notes the id before the request, because exchange needs it to find the soul in the bag
      // when the reply comes.
      this.takenOff.set(soul, soul.soul_id)
      zq.proxy.partner.reqSoulTakeOff(owner, soul.index)
    }
  }

  /** Replaces worn souls in the choice by their objects in the bag. */
  private exchange(): void {
    // A soul that wasn't taken off has no entry and is looked up with id 0. If the bag gives
    // nothing, the old object stays in its place.
    const inBag = (soul: SoulVO) => models.BagModel.getSoulInBag(this.takenOff.get(soul) ?? 0)
    this.choice.materials = this.choice.materials.map((soul) => inBag(soul) ?? soul)
    this.keepDrawn(this.drawAll)
  }

  /** Fills the places with souls of the bag. Without a main soul it also chooses that one. */
  private onFill(): void {
    const { BagModel, CardModel } = models
    const main = this.main ?? CardModel.getSoulWichLowAndCanUp()
    if (main && !(main.cfg?.compose_num ?? 0)) {
      zq.module.toast('equip.soul_forge_prompt4', true)
      return
    }
    // With a main soul, the other places are filled afresh, so materials picked by hand may be
    // replaced.
    const materials = main ? [main, ...fuelFor(main)] : BagModel.getSoulsWichLowAndCanUp()
    // Must come before the toasts: need belongs to the main soul, which may have been chosen just
    // now.
    this.select(materials)
    if (materials.length === 0) {
      zq.module.toast('equip.soul_forge_prompt2', true)
    } else if (materials.length < this.need) {
      zq.module.toast('equip.soul_forge_prompt1', true)
    }
  }

  // ---------------------------------------------------------------- forging

  private onForge(): void {
    if (this.main?.getValid()) {
      zq.proxy.partner.reqSoulUpgrade(this.choice.materials)
    } else {
      zq.module.toast(Tip.chooseMainSoul)
    }
  }

  private celebrate(): void {
    const { main } = this
    if (!main) {
      // the forge was started by another view
      return
    }
    // Holds back drawAll until showMade, so the chosen souls stay in view while the effect plays.
    this.isForging = true
    this.setShown('blockNode', true)
    // Without an effect of its own, a soul gets one by quality: quality 1 gives 51040200, quality
    // 3 gives 51040202.
    const effect = main.cfg?.effect ?? FIRST_EFFECT + main.quality - 1
    const options = { longest: LONGEST_EFFECT, isAutoRemove: true }
    playEffect(this, [effect, this.get('effectNode')], () => this.showMade(main), options)
  }

  private showMade({ code, star }: SoulVO): void {
    // Cleared before select, whose redraw would otherwise be skipped by drawAll.
    this.isForging = false
    this.setShown('blockNode', false)
    // The key is the sum of code and star: code 7000 with star 1 gives 7001.
    zq.module.open(UIID.CommonGainWin, { data: [{ key: code + star, value: '1' }] })
    this.select([])
  }

  private onForgeAll(): void {
    // Without a ticked kind there is nothing to forge, so the list of kinds is opened for the
    // player to tick some.
    if (models.BagModel.getSoulsUpTypes().length === 0) {
      zq.module.toast('equip.soul_forge_prompt11', true)
      this.showKinds(true)
    } else if (models.BagModel.checkSoulsUp()) {
      const content = this.localized('equip.soul_forge_prompt13')
      GameUtils.openAlertWin({ content, sureObj: { func: () => this.reqModuleAction(FORGE_ALL, {}) } })
    } else {
      zq.module.toast('equip.soul_forge_prompt12', true)
    }
  }

  private showKinds(isShown: boolean): void {
    this.setShown('kindsNode', isShown)
    this.keepDrawn(this.drawKinds)
  }

  private drawKinds(): void {
    // Called without an argument, the model gives the ticked kinds; called with 1, it gives the
    // kinds to list.
    const ticked = models.BagModel.getSoulsUpTypes()
    const kinds = models.BagModel.getSoulsUpTypes(1)
    this.updateXList(
      'listKinds',
      kinds.map((kind) => ({ kind, isTicked: ticked.includes(kind) })),
    )
  }

  private drawBadges(): void {
    // Same test as in onForgeAll, so the buttons light up when a forge of all would find
    // something.
    const isLit = models.BagModel.checkSoulsUp()
    for (const name of ['btnOneKeyUp', 'btnOneKeyUpSelect']) {
      this.get(name, XButton)?.showGrowth(isLit)
    }
  }

  // ---------------------------------------------------------------- the result

  protected override drawAll(): void {
    if (this.isForging) {
      return
    }
    // Only the main soul is tested. The others stay as chosen, among them worn souls whose
    // exchange is still to come.
    this.choice.materials = this.choice.materials.filter((soul, place) => place > 0 || still(soul))
    const { materials } = this.choice
    this.showSouls(models.BagModel.getAllSouls(1), (soul) => materials.includes(soul), true)
    this.drawForge()
  }

  private get result(): SoulVO | null {
    const { main } = this
    const row = resultOf(main)
    if (!main || !row) {
      return null
    }
    const made = { code: row.id, star: row.cid }
    // A row with a cid above 0 raises the main soul, so the copy keeps what else it has. Otherwise
    // a fresh soul is made from code and star alone.
    return row.cid > 0 ? main.clone(null).update(made, true) : new SoulVO(made)
  }

  private drawForge(): void {
    const { main, result } = this
    drawSoul(this, result, 'itemResult', 'imgAddResult')
    drawSoulName(this, result, QualityType.TipsName)
    // Shows at least one place, so that an empty one is there before a main soul is chosen. With
    // compose_num 3 and two souls chosen, the third place holds null.
    const places = Array.from({ length: Math.max(this.need, 1) }, (_, at) => ({
      soul: this.choice.materials[at] ?? null,
    }))
    this.updateXList('listMaterials', places).setScrollMaxSize(MOST)
    for (const name of ['imgArrow', 'arrowNode', 'nextNode']) {
      this.setShown(name, result !== null)
    }
    this.get('btnForge', XButton)?.setGrayScale(result === null)
    this.setShown('descNode', main !== null)
    this.drawAttributes(main, result)
    this.drawSkills(main, result)
    this.drawBadges()
  }

  /** Draws the attributes of the soul, with the gains of the forge beside them. */
  private drawAttributes(main: SoulVO | null, result: SoulVO | null): void {
    // A text for the gain starts the animation in ForgeAttrItem. Comparing with the soul drawn
    // last gives that text once per main soul, so that later redraws don't play it again.
    const isNew = main !== this.compared
    this.compared = main
    const now = main?.getAttributes().toDescriptions() ?? []
    const then = result?.getAttributes().toDescriptions() ?? []
    // An attribute that the soul lacks now counts as 0. From 100 to 130 the text is "+30", and a
    // new attribute of 20 gives "+20"; no change or a loss gives no text.
    const gain = ({ key, value }: AttrLine) => Number(value) - Number(now.find((line) => line.key === key)?.value ?? 0)
    const steps = (lines: readonly AttrLine[], isNext: boolean): AttributeStep[] =>
      lines.map((line) => [line, null, isNext && isNew && gain(line) > 0 ? `+${gain(line)}` : ''])
    this.updateXList('listNow', steps(now, false))
    this.updateXList('listNext', steps(then, true))
  }

  private drawSkills(main: SoulVO | null, result: SoulVO | null): void {
    const own = main?.getSkills(false, true) ?? []
    // Agrees with the result getter, where a star above 0 means a copy of the main soul. A new
    // soul has unknown skills, so as many placeholder lines are drawn as its cfg counts.
    const isKept = (result?.star ?? 0) > 0
    this.updateRichText('labSkillsNow', own.map(nameOf).join('\n'))
    this.updateRichText(
      'labSkillsNext',
      isKept ? own.map(nameOf).join('\n') : words(result?.cfg?.skills ?? 0, this.localized('equip.sjjn')),
    )
  }
}

/** Lists souls of the bag that can be used up for the main soul. Souls without good skills come first. */
function fuelFor(main: SoulVO): SoulVO[] {
  // Turned into 0 or 1 so that the sort can subtract: souls without good skills get 0 and are used
  // up first.
  const isMissed = (soul: SoulVO) => Number(goodSkills(soul, [...soul.getSkills(), ...soul.getWashSkills()]).length > 0)
  // Searches with star 0, in keeping with fits, which refuses souls with stars as material.
  const fuel = models.BagModel.getSimilarSoulsInBag(main.getTemp().update({ star: 0 }, true), true)
  // The main soul takes one of the places: a compose_num of 4 leaves room for 3.
  return fuel.sort((a, b) => isMissed(a) - isMissed(b)).slice(0, (main.cfg?.compose_num ?? 1) - 1)
}

const nameOf = (skill: SoulSkill): string =>
  `<color=${skillColour(skill[0], QualityType.TipsName)}>${skillRow(skill)?.name ?? ''}</color>`

register('SoulForgeTab', SoulForgeTab)
