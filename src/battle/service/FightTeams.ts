/*
 * Builds the team records from which a battle is set up and holds fights back while growth is
 * unanswered. An own line-up goes through `MakeUserTeam`: it finds the units, gets their final
 * attributes, and makes records of the fighters first and the support units after them. The
 * attributes of the main line-up are kept between calls and worked out anew only on a change of
 * power or units. Sides from the server or the tables are left to `makeNetTeam` and
 * `makeMonsterTeam`.
 */
import type { FightRow } from '../../app/cfg/rows'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { models, UIID } from '../../app/registry'
import { big } from '../../app/utils/big'
import { zq } from '../../app/zq'
import type { CompanionVO } from '../../companions/CompanionVO'
import { partnerLimits } from '../../formations/FormationSlots'
import type { FormationVO } from '../../formations/FormationVO'
import { log } from '../../framework/log'
import type { CardVO } from '../../partners/CardVO'
import type { RoleVO } from '../../role/RoleVO'
import type { FightRow as MonsterFight } from '../BattleCfg'
import type { AttributeRecord, PlayInfos, TeamRecord, UnitRecord } from '../BattleInput'
import { ATTRIBUTE_ID, BattleType, battleTypeOf } from '../FightConst'
import { FightCtr } from '../FightCtr'
import { BattleCmdType } from '../fightCommands'
import { makeMonsterTeam } from '../monsterTeam'
import { fightTables } from './fightTables'
import { asSkills, getShenTongIsOpen, getXianLvIsOpen, isHero, makeNetTeam, type NetTeam } from './netTeam'

const { Skill } = SystemType
const BOSS_WAVE = 1
/** seconds between two checks for open answers */
const LOOK_AGAIN = 0.05

/** HP to start with, by slot */
export type LeftHps = { readonly [slot: string]: number | undefined }

type AttributesBySlot = ReadonlyMap<number, AttributeRecord>
interface MainAttributes {
  readonly members: AttributesBySlot
  readonly beauties: AttributesBySlot
  readonly fairies: AttributesBySlot
  readonly matrixes: AttributesBySlot
}
type Unit = { getAttributes(options: { all: true }): { toFinally(): AttributeRecord } }

const finalOf = (unit: Unit): AttributeRecord => unit.getAttributes({ all: true }).toFinally()
const finalBySlot = (units: ReadonlyMap<number, Unit>): AttributesBySlot =>
  new Map([...units].map(([slot, unit]) => [slot, finalOf(unit)]))
/**
 * Gives text such as `1:500,2:501`, which changes when a unit is replaced or moves to another
 * slot.
 */
const codesOf = (units: ReadonlyMap<number, { readonly code: number }>): string =>
  [...units].map(([slot, { code }]) => `${slot}:${code}`).join()

/** Makes the sides of fights: from the player's line-ups, from records of the server, and from the tables. */
export abstract class FightTeams {
  /** of the main line-up, which fights without end */
  private gjAttrs: MainAttributes | null = null
  private gjCodes = ''
  /** fights that are to begin, in turn, by their id */
  private readonly toBegin = new Map<number, () => void>()

  /**
   * Begins a fight, if need be after a short wait for the answers to requests for growth. Otherwise the server would fight
   * with a stronger team than the client, and get another result. Further taps during the wait don't begin a second fight.
   */
  protected afterGrowth(fightId: number, begin: () => void): void {
    // The first callback for an id is the one that stays; a later one is dropped.
    if (this.toBegin.has(fightId)) {
      return
    }
    this.toBegin.set(fightId, begin)
    // Only the first fight starts the loop. Others that come during the wait join the map and
    // begin with it, without timers of their own. If no growth is open, `begin` runs before this
    // method returns.
    if (this.toBegin.size === 1) {
      this.beginAll()
    }
  }

  /** A fight waits for growth to be answered. */
  protected get isAboutToBegin(): boolean {
    return this.toBegin.size > 0
  }

  private beginAll(): void {
    if (models.CombatModel.isGrowing) {
      zq.timer.scheduleOnce(() => this.beginAll(), LOOK_AGAIN)
      return
    }
    const fights = [...this.toBegin.values()]
    // Emptied before the callbacks run: one that calls `afterGrowth` again with its own id would
    // otherwise be ignored, and `isAboutToBegin` would still be true.
    this.toBegin.clear()
    for (const begin of fights) {
      begin()
    }
  }

  makeNetTeam(team: NetTeam, fightId: number): TeamRecord {
    return makeNetTeam(team, fightId)
  }

  getShenTongIsOpen(passedStage?: number): boolean {
    return getShenTongIsOpen(passedStage)
  }

  getXianLvIsOpen(passedStage?: number): boolean {
    return getXianLvIsOpen(passedStage)
  }

  makeMonsterTeam(fight: FightRow, hps?: LeftHps): TeamRecord {
    // Told by the fight's id, not by the caller: only fights of this type have their monsters' HP
    // weakened.
    const isIdle = battleTypeOf(fight.id) === BattleType.PASS
    const hpFactor = isIdle ? models.ExploreModel.getBloodWeaken() : 1
    if (hpFactor !== 1) {
      log.business.warn(`挂机祝福->血量削弱倍率:${hpFactor}`)
    }
    const given = hps as { readonly [slot: string]: number } | undefined
    return makeMonsterTeam(fight as MonsterFight, fightTables(), { hps: given, hpFactor })
  }

  /** An own line-up. `left` is absolute HP, or shares of the maximum. */
  MakeUserTeam(
    lineUpId: number = FormConst.PASS,
    withUnits = true,
    isIdle = false,
    fightId = 0,
    left: LeftHps = {},
    areRatios = false,
  ): TeamRecord {
    const team = lineUpId === FormConst.PASS ? models.FormModel.getMain() : models.FormModel.getOne(lineUpId)
    const playinfos = infosOf(team, lineUpId)
    // Without units or without a line-up the stance is empty, but the player's details are still
    // given. This returns before the attribute cache is switched on, so nothing has to be switched
    // off.
    if (!withUnits || !team) {
      return { stance: {}, playinfos }
    }
    const torch = isIdle ? models.ExploreModel.getTorchSkill() : undefined
    // The torch skill is taught at level 1 to all fighters and support units of an idle fight.
    const taught = torch ? { [torch]: 1 } : {}
    // On only while this team is made; it has to come before the first attributes are read.
    team.cacheAttributes(true)
    if (!isIdle) {
      // power also changes unasked: an idle wave that missed it is fought again, but a challenge would be lost
      models.CombatModel.markPowerChanged()
    }
    // Comes after the mark above, so that a challenge gets fresh attributes. Other line-ups have
    // no kept set, and theirs are worked out unit by unit below.
    const known = lineUpId === FormConst.PASS ? this.refreshMainTeamAttrs() : null
    const stance: { [slot: string]: UnitRecord } = {}
    for (const [slot, member] of fightersOf(team)) {
      if (!(isIdle && isLeftOut(fightId, slot))) {
        const attributes = known?.members.get(slot) ?? finalOf(member)
        const unit = fighter(slot, member, attributes, left[slot], areRatios)
        // A unit without HP leaves its slot out of the stance.
        if (unit) {
          // A new `skills` object, in which the torch skill replaces an entry of the same id.
          stance[slot] = { ...unit, skills: { ...unit.skills, ...taught } }
        }
      }
    }
    // `left` is not passed on: support units start with the HP of their own attributes.
    const support = supportOf(team, known, taught)
    team.cacheAttributes(false)
    return { stance, ...support, playinfos }
  }

  /** Works the main line-up's attributes out anew when power may have changed, or when others stand there. */
  refreshMainTeamAttrs(): MainAttributes {
    const team = models.FormModel.getMain()
    const units = [team.getMembers(), team.getBeauties(), team.getFairies(), team.getMatrixes()] as const
    // The bar keeps the four groups apart, so a unit that moves from one group to another is
    // noticed, too.
    const codes = units.map(codesOf).join('|')
    // Asked outside the condition: inside it, the call would be skipped whenever there is no kept
    // set yet.
    const isChanged = models.CombatModel.checkPowerChanged(true)
    if (!this.gjAttrs || isChanged || codes !== this.gjCodes) {
      // The names must stand in the same order as in `units`, since the cast would hide a mix-up.
      const [members, beauties, fairies, matrixes] = units.map(finalBySlot) as [
        AttributesBySlot,
        AttributesBySlot,
        AttributesBySlot,
        AttributesBySlot,
      ]
      this.gjAttrs = { members, beauties, fairies, matrixes }
      // Set together with the attributes; the two must describe the same line-up.
      this.gjCodes = codes
    }
    return this.gjAttrs
  }
}

/** The units within the partners' positions: the hero stands beside them and only watches. */
export function fightersOf(team: FormationVO): [slot: number, unit: CardVO | RoleVO][] {
  const [first, last] = partnerLimits()
  // Both limits belong to the range.
  return [...team.getMembersAndRole()].filter(([slot]) => slot >= first && slot <= last)
}

function infosOf(team: FormationVO | null, teamId: number): PlayInfos {
  // The player's own role stands in when the line-up has no hero or doesn't exist.
  const hero = team?.getRole() ?? models.RoleModel.vo
  const { level, refining_level, name, break_level, riderId: rideId, curWings: backDecId, curDresses: skin } = hero
  return {
    level,
    refining_level,
    name,
    break_level,
    skin,
    rideId,
    backDecId,
    teamId,
    role_id: hero.getMeta('role_id'),
    power: teamId === FormConst.PASS ? models.RoleModel.power : (team?.power ?? '0'),
    sex: hero.getMeta('sex'),
    head: String(hero.getMeta('head')),
    head_frame: String(hero.getMeta('head_frame')),
    isOpenShenTong: 'GodtonInfoPage' in UIID && GameUtils.checkOpenLimit(UIID.GodtonInfoPage, false),
  }
}

/** Units that fell in an earlier wave of the stage stay out, except before a boss. */
function isLeftOut(fightId: number, slot: number): boolean {
  const wave = FightCtr.ins.getPbCmdItem(fightId, BattleCmdType.ExtData)?.res?.wave
  // With no wave told, or in wave 1, nobody is left out.
  const isLater = wave !== undefined && Number(wave) !== 1
  const isBoss = models.ExploreModel.getCurFightGkCfg()?.type === BOSS_WAVE
  // A slot without stored HP counts as 1, thus as alive.
  return isLater && !isBoss && (FightCtr.ins.gjLeftUnitHps[slot] ?? 1) <= 0
}

/**
 * Picks the HP to start with: `left` if it is 0 or more, else the unit's current HP, else its
 * maximum. As a ratio, 0.5 of 1001 is 500.5 and becomes 501. Rounding up keeps a unit with a tiny
 * rest of HP in the fight, while a `left` of 0 keeps it out.
 */
function startHp(attributes: AttributeRecord, left: number | undefined, areRatios: boolean): number {
  const most = attributes[ATTRIBUTE_ID.SHENGMING] ?? 0
  const own = Number(attributes[ATTRIBUTE_ID.CURRENT_HP] ?? most)
  const hp = left !== undefined && left >= 0 ? (areRatios ? big(most).times(left).toNumber() : left) : own
  return Math.ceil(hp)
}

/** null for a unit that can't fight */
function fighter(
  pos: number,
  member: CardVO | RoleVO,
  attributes: AttributeRecord,
  left: number | undefined,
  areRatios: boolean,
): UnitRecord | null {
  const { code, level, name, cfg, skeletonId: skin } = member
  const hp = startHp(attributes, left, areRatios)
  if (hp <= 0) {
    return null
  }
  // Copied, not written to, because the attributes may be the kept ones of the main line-up.
  // Absolute HP are told by `hp` alone.
  const base_attribute = areRatios ? { ...attributes, [ATTRIBUTE_ID.CURRENT_HP]: hp } : attributes
  const skills = Object.fromEntries(member.getSkills(true, Skill))
  const unit = { pos, code, base_attribute, skin, level, hp, name, orienta: cfg?.orienta, skills }
  // A hero among the partners is logged as an error but still fights, with a refining level where
  // partners have a star.
  if (isHero(code)) {
    log.business.error(`主角意外上阵，在阵位${pos}上`)
    return { ...unit, refining_level: (member as RoleVO).refining_level }
  }
  return { ...unit, star: (member as CardVO).star }
}

type Taught = UnitRecord['skills']

/**
 * Makes the three lists of support units. `make` does what they share, and each `own` callback
 * adds the skills and levels of its kind. Where no attributes are kept for a position, they are
 * worked out on the spot.
 */
function supportOf(team: FormationVO, known: MainAttributes | null, taught: Taught) {
  const make = <Helper extends CompanionVO>(
    units: ReadonlyMap<number, Helper>,
    attributes: AttributesBySlot | undefined,
    own: (
      unit: Helper,
      pos: number,
    ) => Pick<UnitRecord, 'skills' | 'slot_skills' | 'level' | 'break_level' | 'rule_level'>,
  ): UnitRecord[] => {
    const records: UnitRecord[] = []
    for (const [pos, unit] of units) {
      const base_attribute = attributes?.get(pos) ?? finalOf(unit)
      const { code, name, star } = unit
      // May stay undefined: a support unit whose attributes hold no current HP is still taken in.
      const hp =
        base_attribute[ATTRIBUTE_ID.CURRENT_HP] === undefined
          ? undefined
          : Number(base_attribute[ATTRIBUTE_ID.CURRENT_HP])
      if (hp !== undefined && hp <= 0) {
        break
      }
      // Taken apart so that the torch skill can join `skills` while the other fields pass
      // unchanged.
      const { skills, ...more } = own(unit, pos)
      records.push({ pos, code, base_attribute, hp, name, orienta: 0, star, skills: { ...skills, ...taught }, ...more })
    }
    return records
  }
  // The names cross over: beauties fill `couple_stance` and fairies fill `beauty_stance`.
  return {
    couple_stance: make(team.getBeauties(), known?.beauties, (unit) => ({
      skills: Object.fromEntries(unit.getSkills(true, Skill)),
      level: unit.level,
      rule_level: unit.rule_level,
    })),
    beauty_stance: make(team.getFairies(), known?.fairies, (unit, pos) => {
      // The skills depend on the position. They are handed on twice, as they are and in the form
      // that `asSkills` makes of them.
      const slot_skills = unit.getUseSkills(pos)
      return { skills: asSkills(slot_skills), slot_skills, level: unit.level, break_level: unit.break_level }
    }),
    matrix_stance: make(team.getMatrixes(), known?.matrixes, (unit, pos) => {
      const slot_skills = unit.getUseSkills(pos)
      return { skills: asSkills(slot_skills), slot_skills, level: 1 }
    }),
  }
}
