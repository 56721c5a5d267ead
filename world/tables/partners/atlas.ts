import { JADE } from '../../../src/app/items/things'
import type { AtlasRow } from '../../../src/partners/tables'
import { type TablePart, table } from '../../table'
import { companionTables } from '../companions'
import { ATTACK, DEFENCE, fromTo, HP } from '../gear/growth'
import { gearSkill } from '../gear/skills'
import { earlierForms, isMaterial, treasureTables } from '../gear/treasures'
import { roster } from './roster'

const LEVELS = 30
const SKILLS = 6
/** the content stage with which the game begins */
const FIRST_STAGE = 10_000

interface Thing {
  readonly id: number
  readonly name: string
  readonly quality: number
}

const thingsOf = (parts: readonly TablePart[], table: string, subTable: string): readonly Thing[] =>
  parts
    .filter((part) => part.table === table && part.subTable === subTable)
    .flatMap((part) => part.rows as unknown as readonly Thing[])

const entry = ({ id, name, quality }: Thing, type: number): AtlasRow => ({
  id,
  type,
  name,
  quality,
  dlc: FIRST_STAGE,
  dot: Math.max(quality - 2, 1),
})

const LISTED = { EquipTreasure: 7, EquipRelic: 13 } as const
const PASSED = { EquipTreasure: 9, EquipRelic: 12 } as const
const passed = new Set(earlierForms.values())

/** The last form stands for the whole family: earlier forms aren't listed. */
const treasures = (table: keyof typeof LISTED): AtlasRow[] =>
  thingsOf(treasureTables, 'Equip', table)
    .filter(({ id }) => !isMaterial(id))
    .map((thing) => {
      const original = earlierForms.get(thing.id)
      return {
        ...entry(thing, (passed.has(thing.id) ? PASSED : LISTED)[table]),
        ...(original && { original }),
      }
    })

/** points that a handbook level takes */
const pointsOf = (level: number): number => 3 * level * (level + 1)

/** The handbook: all collections, and the gains of its levels. */
export const atlasTables = [
  table('Atlas', 'Atlas', [
    // partners stand under their race
    ...roster.map((partner) => entry(partner, partner.camp)),
    ...treasures('EquipTreasure'),
    ...treasures('EquipRelic'),
    ...thingsOf(companionTables, 'Beauty', 'Beauty').map((thing) => entry(thing, 8)),
    ...thingsOf(companionTables, 'Fairy', 'Fairy').map((thing) => entry(thing, 11)),
    ...thingsOf(companionTables, 'Matrix', 'Matrix').map((thing) => entry(thing, 14)),
  ]),
  table(
    'Atlas',
    'AtlasAward',
    fromTo(1, LEVELS).map((level) => ({ id: level, dot: pointsOf(level), award: [[JADE, 20 * level]] as const })),
  ),
  table(
    'Atlas',
    'Stats',
    fromTo(1, LEVELS).map((level) => ({
      id: level,
      dot: pointsOf(level),
      stats: { [HP]: 300 * level, [ATTACK]: 30 * level, [DEFENCE]: 10 * level },
      // one skill after the other: the first at level 1, then every second level
      skill_level: fromTo(0, SKILLS - 1).map((place) => Math.max(0, Math.floor((level - 1 - place * 2) / 12) + 1)),
    })),
  ),
  table(
    'Atlas',
    'Skill',
    fromTo(1, SKILLS).map((id) => ({ id, skill: gearSkill('atlas', id, 2) })),
  ),
]
