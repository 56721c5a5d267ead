/*
 * Draws the essence tab of a treasure and runs its actions: unlocking, switching, choosing skills,
 * raising and breaking through. `drawTreasure` redraws everything from the treasure and its
 * essence, which is null until unlocked. Rules, texts, requests and window names come from the
 * essence twin, so the tab itself does not tell the sorts of treasure apart. The window of kinds
 * sends its request back as an event, and `askForKind` plays the effect before asking the server.
 */
import type { AttrLine } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { attributeWords } from '../../equipment/tips/gearTips'
import { SkillIcon } from '../../items/widgets/SkillIcon'
import { ComBuyButton, playFirst, playOnce } from '../../ui'
import { shine } from '../../ui/display/shine'
import { priceOf } from '../costs'
import { drawHead } from '../drawHead'
import type { EssenceVO } from '../EssenceVO'
import { TreasureTab } from '../growth/TreasureTab'
import { SLOTS } from '../rules'
import { asItIsNow } from '../twins'
import { EquipEssenceIcon } from '../widgets/EquipEssenceIcon'
import { copiesFor, type EssenceTwin, essenceTwinOf, slotsOf, starOfSlot } from './essenceTwins'
import type { KindRequest } from './feature'

const WAITS = 51003009
const UNLOCKED = 51000919

/** The essence of a treasure: its kind, its skills and its breaks. */
export class EquipArtifactEssenceView extends TreasureTab {
  private get essenceTwin(): EssenceTwin {
    return essenceTwinOf(this.treasure)
  }

  /** none until it is unlocked */
  private get essence(): EssenceVO | null {
    return this.treasure.getEssence()
  }

  override initEvents(): void {
    super.initEvents()
    const { requests, unlocking } = this.essenceTwin
    // `openKinds` serves both the first choice and a later switch; the window it opens tells them
    // apart.
    this.setOnClickButton('btnEssence', this.openKinds)
    for (const slot of SLOTS) {
      this.setOnClickButton(`skill${slot}`, () => this.openSlot(slot))
    }
    this.setOnClickButton('btnUp', this.onUp)
    // The request was prepared in the window of kinds, which closes itself; this tab stays to play
    // the effect and send it.
    this.addEvent(unlocking, (_, request) => this.askForKind(request))
    this.onResActionSuc(requests.unlock, () => zq.module.toast('equip.jiesuochenggong', true))
    this.onResActionSuc(requests.replace, () => zq.module.toast('equip.qiehuanchenggong', true))
    this.onResActionSuc(requests.break, this.celebrateBreak)
  }

  // ---------------------------------------------------------------- drawing

  protected override drawTreasure(): void {
    const { treasure, essence } = this
    drawHead(this, treasure)
    this.drawKind()
    for (const slot of SLOTS) {
      this.drawSlot(slot)
    }
    // Without an essence both the button and the "full" mark are hidden; with one, exactly one of
    // them shows.
    this.setShown('btnUp', essence !== null && !essence.isFull)
    this.setShown('imgFull', essence?.isFull === true)
    this.setShown('layoutNode', essence !== null)
    // Costs, levels and attributes need an essence. Without one their labels keep what they had,
    // as `layoutNode` is hidden.
    if (essence) {
      this.drawButton(essence)
      this.drawLevels(essence)
      this.drawAttributes(essence)
    }
    this.updateRichText('richCond', this.condition())
  }

  private get isReached(): boolean {
    // Slot 0 stands for the essence itself: its star is the one from which a kind can be unlocked.
    return this.treasure.star >= starOfSlot(this.treasure, 0)
  }

  private condition(): string {
    // Three cases: empty once unlocked, a call to choose a kind when the star is reached, else the
    // star that is needed.
    if (this.essence) {
      return ''
    }
    return this.isReached
      ? this.localized('equip.xuanzezhuanjing')
      : this.localized(this.essenceTwin.words.locked, starOfSlot(this.treasure, 0))
  }

  private drawKind(): void {
    const { essence, treasure, isReached } = this
    this.get('EquipEssenceIcon', EquipEssenceIcon)?.setViewData(essence)
    this.updateLabel('labelKind', essence?.name ?? '')
    this.setShown('btn_genhuan', essence !== null)
    // Reached but not chosen shows the empty node; not yet reached shows the lock.
    this.setShown('essenceNullNode', essence === null && isReached)
    this.setShown('icon_essence_lock', !isReached)
    this.invite('btnEssence', this.essenceTwin.canUnlock(treasure), 15)
  }

  /** Something waits to be chosen there. */
  private invite(place: string, isWaiting: boolean, corner: number): void {
    this.showGrowth(isWaiting, [corner, corner], place)
    // 0 is passed when nothing waits, so that a redraw after the choice also ends the shine.
    shine(this.get(`${place}.effNode`), isWaiting ? WAITS : 0)
  }

  private isOpen(slot: number): boolean {
    // The star alone is not enough: a star 5 treasure without an essence has its slots shut, even
    // one that needs star 3.
    return this.essence !== null && starOfSlot(this.treasure, slot) <= this.treasure.star
  }

  private drawSlot(slot: number): void {
    const { essence, treasure } = this
    const isOpen = this.isOpen(slot)
    // Slots count from 1, the skills from 0. Without an essence both values are 0 and the slot is
    // drawn empty.
    const [skill = 0, level = 0] = essence?.getSkills()[slot - 1] ?? []
    const place = `skill${slot}`
    // The level 1 row is enough to see that there is a skill and to draw it; the slot's real level
    // goes to the icon separately.
    const cfg = skill ? CfgUtils.getSkillEffByCode(skill, 1) : null
    // Whether this treasure can ever have the slot, as opposed to `isOpen`, which is whether it
    // has it now. A slot it cannot have is hidden altogether.
    const canOpen = slotsOf(treasure).includes(slot)
    this.setShown(place, canOpen)
    this.setShown(`${place}.SkillIcon`, cfg !== null)
    this.get(`${place}.SkillIcon`, SkillIcon)?.setData(cfg && { cfg, owner: essence, index: slot, level })
    this.setShown(`${place}.nullNode`, cfg === null)
    // The plus needs an open slot without a skill; a shut one gets the lock instead.
    this.setShown(`${place}.imgAdd`, cfg === null && isOpen)
    this.setShown(`${place}.lockNode`, !isOpen)
    this.setShown(`img_di${slot}`, canOpen && !isOpen)
    this.updateLabel(`labelCond${slot}`, this.localized(this.essenceTwin.words.shut, starOfSlot(treasure, slot)))
    this.setShown(`line${slot}`, canOpen && essence !== null)
    this.invite(place, this.essenceTwin.canChoose(treasure, slot), 10)
  }

  private drawButton(essence: EssenceVO): void {
    // The row of the next break level. Past the last one the defaults stand, so the price is
    // empty.
    const { break_cost_1 = 0, break_cost_2 = [] } = essence.getBreakLevelCfg(1) ?? {}
    // A due break costs copies and items, a plain level the items of the next level's row. `onUp`
    // makes the same distinction, so price and action agree.
    const cost = essence.canBreak
      ? priceOf(this.treasure, break_cost_1, break_cost_2)
      : (essence.getLevelCfg(1)?.upgrade_cost ?? [])
    const canRaise = this.essenceTwin.canRaise(essence)
    this.get('btnUp', ComBuyButton)
      ?.setCost(cost)
      .setActionText(this.localized(essence.canBreak ? 'cards.break' : 'cards.up'))
      .setBgImg(essence.canBreak ? ComBuyButton.BgTypes.Big_Green : ComBuyButton.BgTypes.Big_Yellow)
      .showGrowth(canRaise)
      .setGray(!canRaise)
  }

  private drawLevels(essence: EssenceVO): void {
    // A break keeps the level: at level 20 and break 1 the next text has 20 and 2. A plain step
    // from 20 has 21, if the rows' ids run on by one.
    const next = essence.canBreak
      ? this.localized('equip.jijie', [essence.level, essence.getBreakLevelCfg(1)?.id ?? 0])
      : this.localized('role.levelshow', essence.getLevelCfg(1)?.id ?? '')
    this.updateLabel('labelCurLv', this.localized('role.levelshow', essence.level))
    this.updateLabel('labelNextLv', essence.isFull ? '' : next)
    this.setShown('icon_jt3', !essence.isFull)
  }

  /** The first two attributes now and one step on. */
  private drawAttributes(essence: EssenceVO): void {
    // At level 0 the lines are made with the attributes named in the level row, instead of from
    // the essence's own description.
    const now =
      essence.level > 0
        ? essence.getAttributes().toDescriptions()
        : CfgUtils.toCustomAttrs(essence.getAttributes(), essence.getLevelCfg()?.attribute ?? {})
    const next = nextStep(essence)?.getAttributes().toDescriptions() ?? []
    const words = (lines: readonly AttrLine[], at: number) => (lines[at] ? attributeWords(lines[at]) : '')
    // Labels 1 and 2 hold the present values, 3 and 4 the next ones. A missing line clears its
    // label, so no old text stays.
    for (const at of [0, 1]) {
      this.updateLabel(`labelAttr${at + 1}`, words(now, at))
      this.updateLabel(`labelAttr${at + 3}`, words(next, at))
    }
    // The next values appear when there are two of them; a full essence has none, so the node is
    // hidden.
    this.setShown('nextNode', next.length > 1)
  }

  // ---------------------------------------------------------------- actions

  private openKinds(): void {
    if (this.isReached) {
      zq.module.open(UIID[this.essenceTwin.views.kinds], this.treasure)
    } else {
      this.tellStar(0)
    }
  }

  private tellStar(slot: number): void {
    zq.module.toast(Tip.opensAtStar, false, [starOfSlot(this.treasure, slot)])
  }

  private openSlot(slot: number): void {
    const { treasure } = this
    if (this.isOpen(slot)) {
      // The window gets the treasure and the slot from 1, in the shape of `EssenceSlot`.
      zq.module.open(UIID[this.essenceTwin.views.slot], { vo: treasure, index: slot })
    } else if (treasure.star < starOfSlot(treasure, slot)) {
      this.tellStar(slot)
    } else {
      zq.module.toast('equip.xuanzezhuanjing', true)
    }
  }

  private onUp(): void {
    const { essence, essenceTwin, treasure } = this
    // A break comes before a level. When one is due, `canRaise` is not asked, and `breakThrough`
    // tells what is lacking.
    if (essence?.canBreak) {
      this.breakThrough(essence)
    } else if (essence && essenceTwin.canRaise(essence, true)) {
      essenceTwin.raise(treasure.uid)
    }
  }

  private breakThrough(essence: EssenceVO): void {
    const { treasure, essenceTwin } = this
    const { star_limit = 0, break_cost_1 = 0, break_cost_2 = [] } = essence.getBreakLevelCfg(1) ?? {}
    const copies = copiesFor(treasure, break_cost_1)
    // The first lack decides the answer: star, then items, then copies. The request goes out when
    // none of them is missing, with the copies to be spent.
    if (star_limit > treasure.star) {
      zq.module.toast(essenceTwin.words.lowStar, true, [star_limit])
    } else if (!GameUtils.isEnoughItem(break_cost_2, false, undefined, true)) {
      // the ways to the missing copies are open
    } else if (copies.length < break_cost_1) {
      zq.module.open(UIID.AllItemGetWayWin, treasure)
    } else {
      essenceTwin.breakThrough(treasure.uid, copies)
    }
  }

  private celebrateBreak(): void {
    // The treasure is looked up anew so that the window gets the essence after the break; it works
    // out the earlier state itself by going one break level back.
    zq.module.open(UIID[this.essenceTwin.views.broken], asItIsNow(this.treasure).getEssence(true) as EssenceVO)
  }

  /** The effect comes first; taps wait for it. */
  private askForKind([body, id]: KindRequest): void {
    const block = (isOn: boolean) => zq.gms.dispatchEvent(this.twin.events.block, isOn)
    // Blocking starts before the effect, so no tap can slip in between; `free` lifts it again.
    block(true)
    playFirst(this, {
      play: (over) => playOnce(UNLOCKED, this.get('unlockNode'), over, { actName: 'effect2' }),
      // The event carries the body first, whereas `reqModuleAction` takes the id first.
      ask: () => this.reqModuleAction(id, body),
      free: () => block(false),
    })
  }
}

/** The essence one step on, as a trial. */
function nextStep(essence: EssenceVO): EssenceVO | null {
  // A full essence has no next step. Otherwise the trial goes up by a break or by a level, on the
  // same test as the button and its price.
  if (essence.isFull) {
    return null
  }
  return essence.canBreak ? essence.getTempByBreakLevel(1) : essence.getTempByLevel(1)
}

register('EquipArtifactEssenceView', EquipArtifactEssenceView)
