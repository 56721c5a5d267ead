import { CfgUtils } from '../../app/cfg/CfgUtils'
import { alertRemembers } from '../../app/items/alerts'
import { GameUtils } from '../../app/items/GameUtils'
import { GameEvent, models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import type { SoulVO } from '../../equipment/SoulVO'
import { EquipRequests } from './EquipRequests'

type Skills = readonly (readonly [skill: number, level: number])[]

const FORGE_KEY = `${StorageKey.SoulForgePrompt}1`
const WASH_KEY = `${StorageKey.SoulWashPrompt}1`
const REPLACE_KEY = `${StorageKey.SoulWashPrompt}2`

const config = () => zq.cfg.get('Equip').get('Config')
const isAsked = (key: string): boolean => alertRemembers[key] === undefined
/** A skill's fourth digit tells its quality. */
const qualityDigit = (skill: number): number => Number(String(skill).charAt(3))

/** A skill that nobody would want to lose from this soul. */
function goodSkill(soul: SoulVO, skills: Skills): number | undefined {
  const least = Math.max(soul.quality, config().soul_wash_skill_tips ?? 0)
  return skills.find(([skill]) => qualityDigit(skill) + 1 >= least)?.[0]
}

/** How the question calls a skill: the name of its quality, in its colour. */
const namesOf = (skill: number): string[] => [
  config().soul_skill_view?.[qualityDigit(skill)] ?? '',
  CfgUtils.getQualityColor(qualityDigit(skill) + 1),
]

/** Where a soul is: on a partner, or in the bag. */
const placeOf = (soul: SoulVO): { uid: number; index?: number } =>
  soul.owner ? { uid: soul.owner.code, index: soul.index } : { uid: soul.soul_id }

/** Souls and their flames. */
export class SoulRequests extends EquipRequests {
  reqSoulWear(partner: { code: number }, index: number, soul: SoulVO, _confirm?: unknown): void {
    this.sendMsg(10227, { code: partner.code, cid: soul.soul_id, pos: index })
  }

  reqSoulTakeOff(partner: { code: number }, index: number): void {
    this.sendMsg(10228, { code: partner.code, pos: index })
  }

  /** The first soul grows, the others are used up. */
  reqSoulUpgrade(souls: readonly SoulVO[], confirmed = 0): void {
    const [target] = souls
    const need = target?.cfg?.compose_num ?? 0
    const used = souls.slice(0, need)
    if (!target || souls.length < need) {
      zq.module.toast('equip.soul_forge_prompt3', true, [need])
    } else if (target.quality >= config().soul_compose_max && !target.getStarCfg(1)) {
      zq.module.toast('equip.soul_forge_prompt4', true)
    } else if (used.some(({ quality }) => quality !== target.quality)) {
      zq.module.toast('equip.soul_forge_prompt6', true)
    } else if (!this.warnsOfForge(target, used, confirmed, () => this.reqSoulUpgrade(souls, 1))) {
      this.forge(target, used.slice(1))
    }
  }

  private warnsOfForge(target: SoulVO, used: readonly SoulVO[], confirmed: number, goOn: () => void): boolean {
    const isArmed = !!config().soul_compose_tips && (target.cfg?.compose ?? 0) % 100 <= 0
    const good =
      isArmed && confirmed < 1 && isAsked(FORGE_KEY)
        ? used.find((soul) => goodSkill(soul, [...soul.getSkills(), ...soul.getWashSkills()]) !== undefined)
        : undefined
    if (good) {
      const name = config().soul_skill_view?.[good.quality - 1] ?? ''
      GameUtils.openAlertWin({
        content: GameUtils.localized('equip.soul_forge_prompt7', [name]),
        rememberKey: FORGE_KEY,
        sureObj: { func: goOn },
      })
    }
    return !!good
  }

  private forge(target: SoulVO, consumed: readonly SoulVO[]): void {
    const cost_list = consumed.map(({ soul_id }, at) => ({ key: at + 1, value: soul_id }))
    const place = placeOf(target)
    for (const soul of [...consumed].reverse()) {
      if (soul.owner) {
        this.reqSoulTakeOff(soul.owner, soul.index)
      }
    }
    this.sendMsg(11625, { ...place, cost_list })
  }

  /** 1 it was sent, 0 it was not, -1 the player is being asked. */
  reqSoulWash(soul: SoulVO, confirm = false, wish?: number): number {
    const times = models.CardModel.getSoulWashTimes(soul.code)
    const { wash_max = 0, wash_cost = [] } = soul.cfg ?? {}
    if (soul.quality < config().soul_wash_min) {
      zq.module.toast('equip.soul_wash_prompt3', true)
      return 0
    }
    if (wish === undefined && times > 0 && times % wash_max === wash_max - 1) {
      zq.module.open(UIID.SoulWishWin, soul)
      return 0
    }
    const good = confirm && isAsked(WASH_KEY) ? goodSkill(soul, soul.getWashSkills()) : undefined
    if (good !== undefined) {
      this.askToWash(soul, good, wish)
      return -1
    }
    if (!GameUtils.isEnoughItem(wash_cost, false, undefined, true)) {
      return 0
    }
    this.sendMsg(11626, { ...placeOf(soul), wish: wish ?? 0 })
    return 1
  }

  private askToWash(soul: SoulVO, skill: number, wish: number | undefined): void {
    GameUtils.openAlertWin({
      content: GameUtils.localized('equip.soul_wash_prompt4', namesOf(skill)),
      rememberKey: WASH_KEY,
      sureObj: {
        func: () => {
          this.reqSoulWash(soul, false, wish)
          zq.gms.dispatchEvent(GameEvent.SoulAutoWash, 1)
        },
      },
      cancelObj: { func: () => zq.gms.dispatchEvent(GameEvent.SoulAutoWash, 0) },
    })
  }

  /** Takes the washed skills in place of the current ones. */
  reqSoulReplace(soul: SoulVO, confirm = false): void {
    if (soul.getWashSkills().length === 0) {
      zq.module.toast('equip.soul_wash_prompt5', true)
      return
    }
    const good = confirm && isAsked(REPLACE_KEY) ? goodSkill(soul, soul.getSkills()) : undefined
    if (good === undefined) {
      this.sendMsg(11627, placeOf(soul))
      return
    }
    GameUtils.openAlertWin({
      content: GameUtils.localized('equip.soul_wash_prompt6', namesOf(good)),
      rememberKey: REPLACE_KEY,
      sureObj: { func: () => this.reqSoulReplace(soul) },
    })
  }

  // flames

  reqWearSoulFire(uid: number, soul_id: number): void {
    this.sendMsg(11667, { uid, soul_id })
  }

  reqTakeOffSoulFire(soul_id: number): void {
    this.sendMsg(11668, { soul_id })
  }

  reqSoulFireReborn(uid: number): void {
    this.sendMsg(11665, { uid })
  }

  reqSoulFireSaveReborn(uid: number): void {
    this.sendMsg(11666, { uid })
  }
}
