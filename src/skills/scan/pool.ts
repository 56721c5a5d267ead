import type { BattleTeam } from '../../battle/BattleTeam'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { SkillEffect } from '../effects/SkillEffect'

/** Only these places can be aimed at; the hero stands outside them. */
const LAST_POSITION = 5

export const FRONT_ROW = 1
export const BACK_ROW = 2

/** Row and column of each position. */
export const POS_TO_ROW_COLUMN: { readonly [position: number]: readonly [row: number, column: number] } = {
  1: [FRONT_ROW, 1],
  2: [FRONT_ROW, 2],
  3: [BACK_ROW, 3],
  4: [BACK_ROW, 1],
  5: [BACK_ROW, 2],
}

export const adjacent_pos: { readonly [position: number]: readonly number[] } = {
  1: [2, 3, 4],
  2: [1, 4, 5],
  3: [1, 4],
  4: [1, 2, 3, 5],
  5: [2, 4],
}

export const isInRow = (unit: BattleUnit, row: number): boolean => POS_TO_ROW_COLUMN[unit.position]?.[0] === row

/** Alive, or dead where the effect may aim at the dead; never one that is held in the black room. */
export const isInReach = (unit: BattleUnit | undefined, fx: SkillEffect): unit is BattleUnit =>
  unit !== undefined && (fx.scan_include_dead || unit.is_alive()) && !unit.is_in_black_room()

/** Whom an effect may aim at, by its team flags: its owner, the owner's team, the rivals. */
export function ScanTargets(fx: SkillEffect): BattleUnit[] {
  const { owner } = fx
  const pool: BattleUnit[] = []
  if (fx.scan_my_team) {
    if (!fx.exclude_self && (fx.scan_include_dead || owner.is_alive())) {
      pool.push(owner)
    }
    addTeam(pool, owner.team, fx)
  }
  if (fx.scan_rival_team && owner.team.rival_team) {
    addTeam(pool, owner.team.rival_team, fx)
  }
  return pool
}

function addTeam(pool: BattleUnit[], team: BattleTeam, fx: SkillEffect): void {
  for (const unit of team.stance) {
    if (unit !== fx.owner && unit.position <= LAST_POSITION && isInReach(unit, fx)) {
      pool.push(unit)
    }
  }
}

const isFree = (unit: BattleUnit): boolean => unit.is_alive() && !unit.is_in_black_room()

/** The free, living units at the adjacent places of the unit's own team. */
export function ScanAdjacent(unit: BattleUnit): BattleUnit[] {
  const neighbours: BattleUnit[] = []
  for (const position of adjacent_pos[unit.position] ?? []) {
    const neighbour = unit.team.get_unit_by_pos(position)
    if (neighbour && isFree(neighbour)) {
      neighbours.push(neighbour)
    }
  }
  return neighbours
}

/** A team's free, living units in the order of their places. */
export const ScanTeamUnit = (team: BattleTeam): BattleUnit[] => team.stance.filter(isFree)

/** Whether a unit is on a side that the effect aims at. */
export const CheckTarget = (owner: BattleUnit, unit: BattleUnit, fx: SkillEffect): boolean =>
  (!fx.exclude_self || unit !== owner) && (unit.team === owner.team ? fx.scan_my_team : fx.scan_rival_team)
