/*
 * Turns a team as the server or a stored log gives it into the TeamRecord that a battle works
 * with. makeNetTeam first settles who leads the side through infosOf, then puts the fighters into
 * their slots, and supportOf adds couples, fairies and matrices. Missing fields get their defaults
 * on the way. Names, skins and opening stages come from the loaded tables, so the config has to be
 * there before a team is made.
 */
import type { Draft, Message } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ReportTeam } from '../../app/cfg/fights'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { FairyVO } from '../../companions/FairyVO'
import { MatrixVO } from '../../companions/MatrixVO'
import { byId } from '../../framework/sparse'
import type { AttributeRecord, PlayInfos, TeamRecord, UnitRecord } from '../BattleInput'
import { BattleLog } from '../battleLog'
import { ATTRIBUTE_ID } from '../FightConst'

/** A team as servers send it, and as stored logs hold it. */
export type NetTeam = Draft<Message<'Battle_Report_Team'>>
/**
 * Fields can be missing, so the readers below put a default in their place. Attribute values may
 * come as strings, which attributesOf turns into numbers.
 */
type Entry = {
  code?: number
  pos?: number
  star?: number
  level?: number
  level_id?: number
  attribute?: readonly { key?: number; value?: string | number }[]
  skills?: readonly { key?: number; value?: number }[]
}
type SkillSlots = readonly (readonly [skill: number, level: number])[]

/** Skill ids that begin with this digit work outside battles. */
const OUTSIDE_BATTLE = '7'
/** for teams without a mount; no player owns it */
export const FIRST_MOUNT = 60400201

/**
 * A missing row or a stage of 0 means closed for everybody, and the stage has to lie behind the
 * player: with open_explore 10, a passed stage of 10 gives false and 11 gives true.
 */
function isOpenAt(uiid: number, passedStage: number): boolean {
  const stage = zq.cfg.get('Systemopen').get('SystemOpen').get(uiid)?.open_explore ?? 0
  return stage > 0 && passedStage > stage
}
/** Whether a player who has passed this stage has divine powers. */
export const getShenTongIsOpen = (passedStage = 0): boolean => isOpenAt(UIID.GodtonInfoPage, passedStage)
/** Whether a player who has passed this stage has fairies. */
export const getXianLvIsOpen = (passedStage = 0): boolean => isOpenAt(UIID.FairyInfoPage, passedStage)

export const isHero = (code: number): boolean => CfgUtils.getCodeType(code) === SystemType.Role

/** The row of a partner, or of the hero's class. */
export const fighterRow = (code: number) =>
  isHero(code) ? zq.cfg.get('Role').get('Occupation').get(code) : zq.cfg.get('Partner').get('Partner').get(code)

const attributesOf = ({ attribute = [] }: Entry): AttributeRecord =>
  byId(attribute.map(({ key = 0, value = 0 }) => [key, Number(value)]))

/**
 * A skill listed with level 0 still counts at level 1, and an entry without a key is dropped:
 * 70001 at 2 and 42000100 at 0 leave { 42000100: 1 }.
 */
const skillsOf = ({ skills = [] }: Entry): UnitRecord['skills'] =>
  Object.fromEntries(
    skills
      .filter(({ key = 0 }) => key && !String(key).startsWith(OUTSIDE_BATTLE))
      .map(({ key = 0, value }) => [key, value || 1]),
  )

/** Slots without a skill, or with one that isn't learnt yet, are empty. */
export const asSkills = (slots: SkillSlots): { [skill: string]: number } =>
  Object.fromEntries(slots.filter(([skill, level]) => skill > 0 && level > 0))

/** Makes a side of a fight of a server's team. Units without HP stay out. */
export function makeNetTeam(team: NetTeam, fightId: number): TeamRecord {
  // Has to exist before the loop, which reads the hero's name from it and writes the hero's level
  // into it.
  const playinfos = infosOf(team, fightId)
  const stance: { [slot: string]: UnitRecord } = {}
  for (const entry of team.stance ?? []) {
    const { code = 0, pos = 0, star, dresses } = entry
    const row = fighterRow(code)
    const base_attribute = attributesOf(entry)
    if (!row) {
      BattleLog(2, `code: ${code}异兽没有配置`)
      continue
    }
    // An entry that doesn't state its current HP stays in. A stated '0' ends the turn here, before
    // the entry can touch playinfos or a slot.
    if (base_attribute[ATTRIBUTE_ID.CURRENT_HP] !== undefined && Number(base_attribute[ATTRIBUTE_ID.CURRENT_HP]) <= 0) {
      continue
    }
    const level = entry.level || 1
    // The hero's own level replaces the one from infosOf. A hero without HP doesn't get this far,
    // so the level of the lead stays then.
    playinfos.level = isHero(code) ? level : playinfos.level
    // Keyed by slot: of two entries with the same pos the later one stays, and one without pos
    // lands in slot 0.
    stance[pos] = {
      pos,
      code,
      base_attribute,
      skills: skillsOf(entry),
      level,
      star,
      scale: 1,
      name: isHero(code) ? String(playinfos.name) : row.name,
      orienta: row.orienta,
      skin: dresses?.[0]?.key ?? ('skin_group' in row ? row.skin_group?.[0] : undefined),
    }
  }
  return { stance, ...supportOf(team), playinfos }
}

/**
 * The level of a support unit is read from level_id, unlike that of the fighters in stance, and
 * stays undefined if it is missing.
 */
function supportUnit(entry: Entry, name: string | undefined): UnitRecord {
  const { pos = 0, code = 0, star, level_id: level } = entry
  const skills = skillsOf(entry)
  return { pos, code, base_attribute: attributesOf(entry), skills, level, star, scale: 1, name, orienta: 0 }
}

function supportOf(team: NetTeam): Pick<TeamRecord, 'couple_stance' | 'beauty_stance' | 'matrix_stance'> {
  // skills stands after the spread so that it replaces what supportUnit read from the entry.
  // slot_skills keeps the empty slots, which asSkills drops: [[5, 2], [0, 0]] gives { 5: 2 }.
  const withSlots = (unit: UnitRecord, slot_skills: SkillSlots) => ({
    ...unit,
    slot_skills,
    skills: asSkills(slot_skills),
  })
  return {
    couple_stance: (team.couple_stance ?? []).map((entry) =>
      supportUnit(
        entry,
        zq.cfg
          .get('Beauty')
          .get('Beauty')
          .get(entry.code ?? 0)?.name,
      ),
    ),
    beauty_stance: (team.beauty_stance ?? []).map((entry) => {
      const fairy = FairyVO.getTemp<FairyVO>().update(GameUtils.transferBattleFairy(entry as object).fairy)
      // a replay of this fight needs them to find her skills
      const { level, break_level } = entry
      // The entry's level overrides the one that supportUnit took from level_id, even where it is
      // undefined.
      return withSlots({ ...supportUnit(entry, fairy.name), level, break_level }, fairy.getUseSkills(entry.pos))
    }),
    matrix_stance: (team.matrix_stance ?? []).map((entry) => {
      const matrix = MatrixVO.getTemp<MatrixVO>().update(GameUtils.transferBattleMaxtrix(entry as object).matrix)
      return withSlots(supportUnit(entry, matrix.name), matrix.getUseSkills(entry.pos))
    }),
  }
}

/**
 * With a lead the side is a player's; without one it takes name, level and head from the row of
 * the fight.
 */
function infosOf(team: NetTeam, fightId: number): PlayInfos {
  // the power that was shown in the fight; older reports lack it
  const power = Number(team.power) > 0 ? String(team.power) : GameUtils.getTeamPower(team as ReportTeam)
  const { lead } = team
  if (lead) {
    const { level, refining_level, name, role_id, sex, role_skin: skin, break_level, pass_level } = lead
    return {
      level,
      refining_level,
      name,
      role_id,
      power,
      sex,
      skin,
      break_level,
      head: String(lead.head ?? 0),
      head_frame: String(lead.head_frame ?? 0),
      isOpenShenTong: getShenTongIsOpen(pass_level),
      isOpenXianLv: getXianLvIsOpen(pass_level),
      rideId: lead.riders?.[0] ?? FIRST_MOUNT,
      backDecId: lead.wings?.[0]?.key ?? 0,
    }
  }
  // If the fight has no row either, level and name stay undefined and the head becomes '0'.
  const fight = CfgUtils.getFightCfg(fightId)
  return {
    level: fight?.level,
    refining_level: 1,
    name: fight?.name,
    role_id: String(fightId),
    power,
    sex: 1,
    skin: 1,
    head: String(fight?.head_id ?? 0),
    head_frame: '0',
    break_level: 0,
    isOpenShenTong: false,
    isOpenXianLv: false,
  }
}
