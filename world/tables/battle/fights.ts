/*
 * Defines the fights as rows made from a level and a line of partner numbers. The helper fight
 * looks up the units by code, puts them in places from 1 and derives power and attributes from the
 * level.
 */
import type { FightRow } from '../../../src/battle/BattleCfg'
import { partners } from './units'

/**
 * Numbers count from 1 in the order of partners, so a new order there changes who fights here. A
 * number without a partner gives 0.
 */
const code = (number: number): number => partners[number - 1]?.id ?? 0

const strength = (level: number) => ({
  1001: 6000 + 450 * level,
  1002: 900 + 60 * level,
  1003: 200 + 12 * level,
  1004: 100 + level,
  2305: 0.1,
  2307: 0.2,
  2315: 0.05,
})

/**
 * Fields in more come last and replace whole values: an own attribute drops all of strength, even
 * the entries it doesn't name. Power grows with the line: 3 units at level 1 give 3 × 360 = 1080.
 */
const fight = (
  id: number,
  name: string,
  level: number,
  line: readonly number[],
  more: Partial<FightRow> = {},
): FightRow => ({
  id,
  name,
  /** the unit in front gives the fight its picture */
  head_id: code(line[0] ?? 1),
  power: line.length * (300 + 60 * level),
  level,
  star: 1,
  break_level: 2,
  round: 15,
  condition: 0,
  formation: line.map((number, at) => [code(number), at + 1] as const),
  attribute: strength(level),
  ...more,
})

/** Fights to try the rules with; the first two digits tell nothing, the first three the battle type. */
export const fights: readonly FightRow[] = [
  fight(10100101, '荒野', 1, [1, 3, 7]),
  fight(10100102, '荒野深处', 5, [2, 4, 6, 8]),
  fight(10100103, '兽王', 10, [4, 10, 5, 7], { special: { 2: [1.5, 4, 1.4] } }),
  fight(10200100, '试炼塔前', 1, [7, 3], { attribute: { 1001: 2400, 1002: 200, 1003: 40, 1004: 80 } }),
  fight(10200101, '试炼塔', 10, [3, 2, 9, 5, 8]),
  fight(10200102, '试炼塔二层', 12, [4, 10, 6, 7, 1]),
  fight(10300101, '古神', 20, [4], { special: { 1: [2, 30, 1.2] }, condition: 2, round: 10 }),
  fight(49900001, '甲方', 10, [1, 3, 9, 7, 5]),
  fight(49900002, '乙方', 10, [2, 4, 10, 8, 6]),
]
