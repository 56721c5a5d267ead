import type { AttributeMap, ItemPair } from '../../../src/app/cfg/rows'
import { SAND } from '../../../src/app/items/things'
import type { FairyTalentRow } from '../../../src/companions/tables'
import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP, rising, SPEED, sumOf, times } from '../gear/growth'
import { voicesOf } from '../voices'
import { chipRows } from './chips'
import { fairyDesigns, supportSkillOf } from './designs/fairies'
import { giftOf } from './gifts'
import { columns, LAST_STAR, levelColumns, QUALITIES, STAR_CAPS, starColumns, UNLOCK } from './growth'

const LAST_STAGE = 11
const LEVELS_PER_STAGE = 10
/** the last level of the planned ladder; some more levels follow */
export const plannedLevel = (quality: number): number => (quality === 6 ? 100 : 20 + quality * 10)
const lastLevel = (quality: number): number => plannedLevel(quality) + 20
const levelColumnsAt = levelColumns(plannedLevel)
/** by main slot: the break stage that opens it; the last is for helping */
const OPENS = [0, 1, 2, 4] as const
const HELPS = 1
const MAIN_SLOTS = OPENS.length

const fairies = fairyDesigns.map(({ id, name, quality, dec }) => ({
  id,
  name,
  quality,
  skills: fromTo(1, MAIN_SLOTS).map((slot) => supportSkillOf(id, slot)),
  skill_help: supportSkillOf(id, MAIN_SLOTS + 1),
  attribute: { [HP]: 700 * quality, [ATTACK]: 48 * quality },
  attribute_rare: { [DEFENCE]: 12 * quality, ...giftOf(name, 0.0022 * quality) },
  voice: `fairy_${id}`,
  dec,
}))

const breakCost = (stage: number): ItemPair[] => [[SAND, 2 * stage]]

// ---------------------------------------------------------------- talents

const Point = { plain: 1, great: 2, attribute: 3, skill: 4 } as const
const TALENT_LEVELS = 5
const [HP_RATE, ATTACK_RATE] = [2001, 2002]

/** kind, place, points that must be learnt before, star, and the gain of a level */
type Talent = readonly [
  type: number,
  place: readonly [x: number, y: number],
  after: readonly number[],
  star: number,
  gain: AttributeMap,
]

/** Two ways lead around the great talent and meet where the helping skill is understood. */
const TREE: readonly Talent[] = [
  [Point.attribute, [-264, 0], [], 0, { [HP]: 400 }],
  [Point.plain, [-132, 62], [0], 0, { [ATTACK]: 30 }],
  [Point.plain, [-132, -62], [0], 0, { [DEFENCE]: 15 }],
  [Point.great, [0, 0], [1, 2], 2, { [HP_RATE]: 0.01, [ATTACK_RATE]: 0.01 }],
  [Point.attribute, [0, 78], [1], 1, { [ATTACK]: 40 }],
  [Point.attribute, [0, -78], [2], 1, { [SPEED]: 1 }],
  [Point.plain, [132, 62], [3, 4], 3, { [ATTACK]: 50, [HP]: 300 }],
  [Point.plain, [132, -62], [3, 5], 3, { [DEFENCE]: 25, [HP]: 300 }],
  [Point.skill, [264, 0], [6, 7], 5, {}],
]

const talentCost = (place: number, level: number): ItemPair[] => [[SAND, level + Math.floor(place / 3)]]
const levels = <Worth>(worth: (level: number) => Worth): { [level: number]: Worth } =>
  Object.fromEntries(fromTo(1, TALENT_LEVELS).map((level) => [level, worth(level)]))

function pointOf(fairy: number, [type, position, after, star, gain]: Talent, place: number): FairyTalentRow {
  const idOf = (at: number) => (fairy % 100_000) * 10 + at + 1
  const grows = type !== Point.skill
  return {
    id: idOf(place),
    same_id: fairy,
    type,
    position,
    ...(after.length > 0 && { father_id: after.map(idOf), talent_node: type === Point.great ? 3 : 1 }),
    talent_skill_star: star,
    ...(grows && {
      attribute: levels((level) => times(gain, level)),
      talent_cost: levels((level) => talentCost(place, level)),
      talent_reset: levels((level) => sumOf(fromTo(1, level).map((one) => talentCost(place, one)))),
    }),
  }
}

/** Only the best fairies have talents. */
const talents = fairies
  .filter(({ quality }) => quality > 4)
  .flatMap(({ id }) => TREE.map((talent, place) => pointOf(id, talent, place)))

// ---------------------------------------------------------------- fetters

const BOUND: readonly (readonly string[])[] = [
  ['素衣', '疏影'],
  ['青梧', '折柳', '云栖'],
  ['流萤', '晚照'],
  ['霜见', '听雪'],
  ['璇玑', '瑶光', '太微'],
  ['沧溟', '扶光'],
]
const idOf = (name: string): number => fairies.find((one) => one.name === name)?.id ?? 0

/** stars at which the skills gain a level: those of the main slots one after the other */
const skillLevel = (star: number, slot: number): number =>
  1 + fromTo(1, 3).filter((step) => star >= Math.min(STAR_CAPS[0], 4 * step - 4 + slot)).length

export const fairyTables = [
  table('Fairy', 'Fairy', fairies),
  voicesOf(fairies),
  table('Prop', 'Prop', chipRows(2003, fairies, UNLOCK)),
  table(
    'Fairy',
    'Lv',
    fromTo(0, (LAST_STAGE + 1) * LEVELS_PER_STAGE).map((level) => ({
      id: level,
      lv_id: Math.max(0, Math.floor((level - 1) / LEVELS_PER_STAGE)),
      attribute_plus: 0.07 * rising(level, 25),
      ...levelColumnsAt(level),
    })),
  ),
  table(
    'Fairy',
    'BreakLv',
    fromTo(0, LAST_STAGE).map((stage) => ({
      id: stage,
      lv: stage * LEVELS_PER_STAGE,
      break_cost: stage === 0 ? [] : breakCost(stage),
      reborn_break_cost: sumOf(fromTo(1, stage).map(breakCost)),
      upgrade_attribute: stage * 0.2,
      skill_level: OPENS.map((opens) => (stage >= opens ? 1 : 0)),
      skill_help_level: stage >= HELPS ? 1 : 0,
    })),
  ),
  table(
    'Fairy',
    'Star',
    fromTo(0, LAST_STAR).map((star) => ({
      id: star,
      star_attribute: star * 0.15,
      ...starColumns(star),
      ...columns('skill_up', () => fromTo(1, MAIN_SLOTS).map((slot) => skillLevel(star, slot))),
      ...columns('skill_help_up', () => skillLevel(star, 2)),
    })),
  ),
  table('Fairy', 'Talent', talents),
  table(
    'Fairy',
    'Fetter',
    BOUND.map((names, at) => ({
      id: at + 1,
      fetter_id: names.map(idOf),
      fetter_att: Object.fromEntries(
        fromTo(0, LAST_STAR).map((star) => [star, { [HP]: 250 * names.length * (star + 1) }]),
      ),
    })),
  ),
  table('Fairy', 'Config', {
    skill_slots: [1, MAIN_SLOTS],
    unlock: UNLOCK,
    max_lv: Object.fromEntries(QUALITIES.map((quality) => [quality, lastLevel(quality)])),
    upgrade_number: [1, 5, 10],
    restrict: STAR_CAPS,
    ...columns('star_limit_', () => ({ 5: 1 })),
    embattle_unlock: [0, 2, 4],
    embattle_limit: [1, 3],
  }),
]
