/*
 * Builds tables in which the routines of SkillSort have skills of their own, then deals these
 * skills to two teams of five. The constructor's seed settles the tables and the seed of input
 * settles one battle on them, so the same numbers and arguments give the same battle again. An
 * input belongs to the cfg of its own instance, because the generated skill ids are defined there.
 */
import { SkillSort, sortOf } from '../../skills/SkillSort'
import type { BattleInput, TeamRecord, UnitRecord } from '../BattleInput'
import { EVENT_MASK_SORT } from '../FightEvent'
import { type BattleRows, TableCfg } from '../TableCfg'
import { ATTACK_ALL, COMMON_PASSIVE, Dice, HEAL, NORMAL_ATTACKS, RandomTables } from './randomTables'

/**
 * Used for the table rows and for the stances alike, so that the code of a support unit finds its
 * row.
 */
const SUPPORT = { couple: 12100100, beauty: 12200100, matrix: 12300100 }

/** Seeded battles of full teams whose units carry random passive skills and one or two active ones. */
export class RandomBattles {
  readonly cfg: TableCfg
  readonly sorts: readonly number[]
  private readonly skills: ReadonlyMap<number, readonly number[]>

  constructor(seed: number, variants = 3) {
    const tables = new RandomTables(seed, variants)
    const rows: BattleRows = {
      ...tables.rows(),
      Beauty: { Beauty: [{ id: SUPPORT.couple }] },
      Fairy: { Fairy: [{ id: SUPPORT.beauty }] },
      Matrix: { Matrix: [{ id: SUPPORT.matrix }] },
    }
    this.cfg = new TableCfg(rows)
    this.skills = tables.skills
    this.sorts = [...tables.skills.keys()]
  }

  /** A battle in which some unit has each of the wanted routines. */
  input(seed: number, wanted: readonly number[] = [], passives = 6): BattleInput {
    // The added 1 keeps seed 0 from giving state 0, which Dice could never leave. Seeds 0, 1 and 2
    // start at 1, 7920 and 15839.
    const dice = new Dice(seed * 7919 + 1)
    // Copied because the units pop from it, last entry first and the challenge team before the
    // rival. Ten units with 6 passives have 60 places; what is wanted beyond that isn't dealt.
    const waiting = [...wanted]
    const team = (): TeamRecord => ({
      stance: Object.fromEntries([1, 2, 3, 4, 5].map((pos) => [pos, this.unit(dice, pos, waiting, passives)])),
      couple_stance: [{ pos: 1, code: SUPPORT.couple, base_attribute: {}, skills: { 1003: 1 } }],
      beauty_stance: [
        { pos: 1, code: SUPPORT.beauty, base_attribute: {}, skills: { 1003: 1 }, slot_skills: [[1003, 1]] },
      ],
      matrix_stance: [{ pos: 1, code: SUPPORT.matrix, base_attribute: {}, skills: { 1003: 1 } }],
      playinfos: { level: 10 },
    })
    // All fields draw from one dice in the order written, so moving one changes the battle that a
    // seed stands for.
    return {
      id: 49900001,
      seed: 1 + dice.below(199998),
      round_max: 8,
      pvp: dice.chance(30),
      challenge_team: team(),
      rival_team: team(),
    }
  }

  private unit(dice: Dice, pos: number, waiting: number[], passives: number): UnitRecord {
    const skills: { [skill: string]: number } = {
      [NORMAL_ATTACKS[0] as number]: 1,
      [ATTACK_ALL]: 1,
      [HEAL]: 1,
      [COMMON_PASSIVE]: 1,
    }
    for (let n = 0; n < passives; n++) {
      const sort = waiting.pop() ?? dice.pick(this.sorts)
      skills[dice.pick(this.skills.get(sort) ?? [])] = 1
      // A routine of an event that names a feeder brings a skill of that feeder along. Skills are
      // keyed by id, so one drawn twice takes up a single entry.
      const feeder = this.skills.get(sortOf(SkillSort.get(sort)?.p?.fed_by ?? '') ?? 0)
      if (feeder && sort >= EVENT_MASK_SORT) {
        skills[dice.pick(feeder)] = 1
      }
    }
    const base_attribute = {
      1001: dice.pick([600, 1500, 4000]),
      1002: dice.pick([80, 120, 200]),
      1003: dice.pick([0, 200]),
      1004: 100 + dice.below(50),
      1101: dice.pick([0, 0, 300]),
      2305: dice.pick([0.1, 0.1, 1.5]),
      2315: 0.1,
    }
    return { pos, code: 12000000 + pos * 100, base_attribute, skills, name: `p${pos}` }
  }
}
