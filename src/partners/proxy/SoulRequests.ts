/*
 * Sends the requests for souls and flames, and puts checks and questions before those that use
 * something up. Forging and washing run through their refusals in order, each with its own toast
 * or window, and reach sendMsg only when none applies. A question opens a window and ends the
 * call, so the request has to be made again with the argument that skips the question. The answers
 * remembered in alertRemembers are shared state: an entry there silences a question for later
 * calls too.
 */
import { Ask } from '../../../proto'
import { alertRemembers } from '../../app/items/alerts'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import type { SoulVO } from '../../equipment/SoulVO'
import { goodSkills } from '../../equipment/souls/skills'
import type { CardVO } from '../CardVO'
import { EquipRequests } from './EquipRequests'

/** The subjects of questions: souls with good or washed skills that would be used up; washing; replacing. */
const Question = { forge: 1, forgeWashed: 2, wash: 1, replace: 2 } as const

/**
 * A function and not a constant, so the table is read when a request is made and not while the
 * module loads.
 */
const config = () => zq.cfg.get('Equip').get('Config')
/**
 * Any stored value silences the question, even false or 0, since just undefined counts as not yet
 * answered. The type is part of the key, so types 1 and 2 are remembered apart.
 */
const isAsked = (key: 'SoulForgePrompt' | 'SoulWashPrompt', type: number): boolean =>
  alertRemembers[`${StorageKey[key]}${type}`] === undefined

const hasGood = (soul: SoulVO, skills: Parameters<typeof goodSkills>[1]): boolean => goodSkills(soul, skills).length > 0

/** Where a soul is: on a partner, or in the bag. */
const placeOf = (soul: SoulVO): { uid: number; index?: number } =>
  soul.owner ? { uid: soul.owner.code, index: soul.index } : { uid: soul.soul_id }

/** Souls and their flames. */
export class SoulRequests extends EquipRequests {
  /** Puts a soul on a partner. If another partner wears it, the player is asked first. */
  reqSoulWear(partner: CardVO, index: number, soul: SoulVO, confirm = false): void {
    // Without confirm the soul is requested at once, even off another partner. A soul already on
    // this same partner moves to the new index without a question.
    if (confirm && soul.owner && soul.owner.code !== partner.code) {
      zq.module.open(UIID.SoulReplaceWin, { vo: partner, other: { index, soul } })
      return
    }
    this.sendMsg(Ask.wearSoul, { code: partner.code, cid: soul.soul_id, pos: index })
  }

  reqSoulTakeOff(partner: { code: number }, index: number): void {
    this.sendMsg(Ask.takeOffSoul, { code: partner.code, pos: index })
  }

  /** The first soul grows, the others are used up. */
  reqSoulUpgrade(souls: readonly SoulVO[], confirmed = 0): void {
    // The grown soul counts towards compose_num: with a value of 3 it takes the target and two
    // more, and souls beyond the third are left alone.
    const [target] = souls
    const need = target?.cfg?.compose_num ?? 0
    const used = souls.slice(0, need)
    if (!target || souls.length < need) {
      zq.module.toast('equip.soul_forge_prompt3', true, [need])
    } else if (target.quality >= config().soul_compose_max && !target.getStarCfg(1)) {
      // The quality ceiling holds just for souls without a further star entry. One at
      // soul_compose_max that still has getStarCfg(1) may go on.
      zq.module.toast('equip.soul_forge_prompt4', true)
    } else if (used.some(({ quality }) => quality !== target.quality)) {
      zq.module.toast('equip.soul_forge_prompt6', true)
    } else if (confirmed > 0 || !this.warnsOfForge(target, used, souls)) {
      // The target leads the used souls, so it is cut off here. Otherwise it would be listed as
      // its own material.
      this.forge(target, used.slice(1))
    }
  }

  /** A new kind of soul loses the skills of the old ones; a soul that gains a star keeps its own. */
  private warnsOfForge(target: SoulVO, used: readonly SoulVO[], list: readonly SoulVO[]): boolean {
    if (!config().soul_compose_tips) {
      return false
    }
    // A compose of 301 leaves 1, so the target keeps its skills and just the others are checked. A
    // compose of 300, or none, leaves 0, and the target's skills count as lost too.
    const lost = (target.cfg?.compose ?? 0) % 100 > 0 ? used.slice(1) : used
    const skilled = lost.filter((soul) => hasGood(soul, soul.getSkills()))
    const washed = lost.filter((soul) => hasGood(soul, soul.getWashSkills()))
    // Good current skills go before washed ones, so one forge opens at most one window.
    const type = skilled.length > 0 ? Question.forge : Question.forgeWashed
    const [vo] = type === Question.forge ? skilled : washed
    if (!vo || !isAsked('SoulForgePrompt', type)) {
      return false
    }
    const souls = type === Question.forge ? skilled : washed
    // The whole selection travels along as list. Calling reqSoulUpgrade with it and a confirmed
    // above 0 passes this question.
    zq.module.open(UIID.SoulForgeAlertWin, { vo, other: { type, souls, list } })
    return true
  }

  private forge(target: SoulVO, consumed: readonly SoulVO[]): void {
    const cost_list = consumed.map(({ soul_id }, at) => ({ key: at + 1, value: soul_id }))
    const place = placeOf(target)
    // Worn materials are taken off before the forge request goes out. The list is copied because
    // reverse works in place and would turn the caller's array round.
    for (const soul of [...consumed].reverse()) {
      if (soul.owner) {
        this.reqSoulTakeOff(soul.owner, soul.index)
      }
    }
    this.sendMsg(Ask.forgeSoul, { ...place, cost_list })
  }

  /** 1 it was sent, 0 it was not, -1 the player is being asked. */
  reqSoulWash(soul: SoulVO, confirm = false, wish?: number): number {
    const times = models.CardModel.getSoulWashTimes(soul.code)
    const { wash_max = 0, wash_cost = [] } = soul.cfg ?? {}
    if (soul.quality < config().soul_wash_min) {
      zq.module.toast('equip.soul_wash_prompt3', true)
      return 0
    }
    // With a wash_max of 10 the wish window comes at 9, 19 and 29 washes. Without a soul cfg
    // wash_max is 0, the remainder is NaN and no wish is due. Passing a wish, even 0, skips this
    // step.
    if (wish === undefined && times > 0 && times % wash_max === wash_max - 1) {
      zq.module.open(UIID.SoulWishWin, soul)
      return 0
    }
    if (confirm && isAsked('SoulWashPrompt', Question.wash) && hasGood(soul, soul.getWashSkills())) {
      zq.module.open(UIID.SoulWashAlertWin, { vo: soul, other: { type: Question.wash, wish } })
      // The wish goes into the window's data, so that it isn't lost while the player is being
      // asked.
      return -1
    }
    if (!GameUtils.isEnoughItem(wash_cost, false, undefined, true)) {
      return 0
    }
    this.sendMsg(Ask.washSoul, { ...placeOf(soul), wish: wish ?? 0 })
    return 1
  }

  /** Takes the washed skills in place of the current ones. */
  reqSoulReplace(soul: SoulVO, confirm = false): void {
    if (soul.getWashSkills().length === 0) {
      zq.module.toast('equip.soul_wash_prompt5', true)
      return
    }
    if (confirm && isAsked('SoulWashPrompt', Question.replace) && hasGood(soul, soul.getSkills())) {
      zq.module.open(UIID.SoulWashAlertWin, { vo: soul, other: { type: Question.replace } })
    } else {
      // For a worn soul this sends the partner's code and the index, for one in the bag its
      // soul_id alone.
      this.sendMsg(Ask.keepWashedSoul, placeOf(soul))
    }
  }

  // flames

  reqWearSoulFire(uid: number, soul_id: number): void {
    this.sendMsg(Ask.wearFlame, { uid, soul_id })
  }

  reqTakeOffSoulFire(soul_id: number): void {
    this.sendMsg(Ask.takeOffFlame, { soul_id })
  }

  reqSoulFireReborn(uid: number): void {
    this.sendMsg(Ask.recastFlame, { uid })
  }

  reqSoulFireSaveReborn(uid: number): void {
    this.sendMsg(Ask.keepRecastFlame, { uid })
  }
}
