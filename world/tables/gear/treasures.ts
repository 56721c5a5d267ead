import type { ItemPair } from '../../../src/app/cfg/rows'
import { SystemType } from '../../../src/app/items/GameEnum'
import { IRON, JADE, SAND } from '../../../src/app/items/things'
import type { StarSlot } from '../../../src/treasures/tables'
import { table, tablesOf } from '../../table'
import { artifactSkill, artifactSkillTables } from './artifactSkills'
import { ATTACK, DEFENCE, fromTo, HP, sumsFrom } from './growth'
import { commonRate, gearSkill } from './skills'

/** Place among its kind, name, quality; the form before it; the only partner for whom its skills work. */
type Design = readonly [place: number, name: string, quality: number, before?: number, partner?: number]

const FOX = 12000500
const DRAGON = 12055100

const ARTIFACTS: readonly Design[] = [
  [1, '离火珠', 3],
  [2, '玄水镜', 3],
  [3, '乾坤尺', 4],
  [4, '惊雷鼓', 4],
  [5, '昆仑钟', 5],
  [6, '混元幡', 5],
  [7, '九霄琴', 5, undefined, FOX],
  [8, '九霄天琴', 6, 7, FOX],
  [9, '昆仑神钟', 6, 5],
  [10, '太初神钟', 7, 9],
  [11, '混元天幡', 6, 6],
]
const RELICS: readonly Design[] = [
  [1, '残月珏', 3],
  [2, '青莲灯', 4],
  [3, '山河鼎', 5],
  [4, '太初印', 5, undefined, DRAGON],
  [5, '山河神鼎', 6, 3],
  [6, '太初神印', 6, 4, DRAGON],
]
/** Treasures that only serve as material for others, by quality. */
const MATERIALS = { 3: '青铜器胚', 4: '玄铁器胚', 5: '星陨器胚' } as const

const LAST_STAR = 20
/** star of the second form, and of the third */
const AWAKENINGS = [6, 11] as const
export const [AWAKENED] = AWAKENINGS
const LEVELS = 60
const LEVELS_PER_BREAK = 10
const MATERIAL_PLACE = 90

const codeOf = (kind: number, place: number): number => kind * 100000 + place * 100

/** The first form of a family. */
const firstOf = (designs: readonly Design[], [place, , , before]: Design): number => {
  const earlier = designs.find(([own]) => own === before)
  return earlier ? firstOf(designs, earlier) : place
}

/**
 * The skills of relics' first forms, by their place. Artifacts of the same quality have others, because equal skills count
 * only once.
 */
const RELIC_SKILLS: readonly (readonly number[])[] = [[], [2], [0], [2, 3], [3, 2]]
/** All forms of a family teach the same: artifacts a way to fight, and a rate besides. */
function skillsOf(kind: number, family: number, quality: number): readonly number[] {
  const rates = (kind === SystemType.Relic ? (RELIC_SKILLS[family] ?? []) : [family + 2]).map((skill) =>
    gearSkill('treasures', skill, quality),
  )
  return kind === SystemType.Relic ? rates : [artifactSkill(family, quality), ...rates]
}
/** By quality: the quality digit in a skill's code. */
const skillQuality = (quality: number): number => Math.min(quality, 6) - 1

const treasureRows = (kind: number, designs: readonly Design[], dec: string) =>
  designs.map((design) => {
    const [place, name, quality, , partner_id] = design
    const family = firstOf(designs, design)
    const skills = skillsOf(kind, family, skillQuality(quality))
    return {
      id: codeOf(kind, place),
      public: codeOf(kind, family),
      name,
      quality,
      dec,
      attribute_1: {
        [ATTACK]: 80 * quality,
        [HP]: 700 * quality,
        ...(kind === SystemType.Treasured && commonRate(family - 1, skillQuality(quality))),
      },
      attribute_2: { [DEFENCE]: 20 * quality },
      // the second one wakes with the treasure
      skill_id: quality < 5 ? skills.slice(0, 1) : skills,
      uncommon: quality >= 6 ? 1 : 0,
      ...(partner_id && { partner_id }),
    }
  })

const materialRows = Object.entries(MATERIALS).map(([quality, name]) => {
  const id = codeOf(SystemType.Treasured, MATERIAL_PLACE + Number(quality))
  return { id, public: id, name, quality: Number(quality), dec: '未成之器，可助同品神器升星。', skill_id: [] }
})

/** the number of copies that a star takes; the first one is the treasure itself */
const copiesFor = (star: number): number => Math.ceil(star / 3)

/** The pieces for the slots of a forge: copies or plain pieces, and beyond the first awakening any good ones. */
function slotsFor(star: number): StarSlot[] {
  if (star < 2) {
    return []
  }
  if (star > AWAKENINGS[0]) {
    return [
      [-1, 5, 1, copiesFor(star)],
      [-1, 4, 1, star - AWAKENINGS[0]],
    ]
  }
  return [[0, 0, 1, copiesFor(star)]]
}

/** up to this star the skills rise */
const LEARNT = 15
const skillsAt = (star: number): number[] => [
  Math.ceil(star / 3),
  Math.max(0, Math.ceil((star - AWAKENINGS[0] + 1) / 2)),
]

const starRows = fromTo(0, LAST_STAR).map((star) => ({
  id: star,
  attribute_1: star * 0.2,
  attribute_2: star * 0.1,
  skill_level: skillsAt(Math.min(star, LEARNT)),
  ...Object.fromEntries(fromTo(1, 5).map((column) => [`star_cost_${column}`, copiesFor(star)])),
  star_cost: slotsFor(star),
  // all copies but the treasure itself
  star_return: [[0, 0, 1, sumOfCopies(star) - 1]] as const,
  ...(star >= AWAKENINGS[0] && { extra_cost: [[SAND, star - 4]] as const }),
}))

function sumOfCopies(star: number): number {
  return fromTo(1, star).reduce((sum, one) => sum + copiesFor(one), 0)
}

const levelCost = (level: number): ItemPair[] => [[IRON, 1 + Math.floor(level / 4)]]
const levelsUpTo = sumsFrom(2, levelCost)

const isAwakened = ([, , , before]: Design): boolean => before !== undefined
const forms = (kind: number, designs: readonly Design[]) =>
  designs
    .filter(isAwakened)
    .map(([place, , , before = 0]): readonly [code: number, before: number] => [
      codeOf(kind, place),
      codeOf(kind, before),
    ])

/** awakened form -> the previous one */
export const earlierForms: ReadonlyMap<number, number> = new Map([
  ...forms(SystemType.Treasured, ARTIFACTS),
  ...forms(SystemType.Relic, RELICS),
])

/** By quality: the code of the plain material, 0 if there is none. */
const materials: readonly number[] = fromTo(0, 7).map(
  (quality) => materialRows.find((row) => row.quality === quality)?.id ?? 0,
)
export const isMaterial = (code: number): boolean => materials.includes(code)

/** By family and quality, without repetitions: the last two forms of one family share a skill. */
const taught = new Map(
  ARTIFACTS.map((design) => {
    const family = firstOf(ARTIFACTS, design)
    const quality = skillQuality(design[2])
    const [, , first] = ARTIFACTS.find(([place]) => place === family) as Design
    return [`${family} ${quality}`, [family, quality, quality - skillQuality(first)] as const]
  }),
)

/** Artifacts and relics. */
export const treasureTables = [
  ...tablesOf(artifactSkillTables([...taught.values()])),
  table('Equip', 'EquipTreasure', [
    ...treasureRows(SystemType.Treasured, ARTIFACTS, '有灵之器，择主而鸣。'),
    ...materialRows,
  ]),
  table('Equip', 'EquipRelic', treasureRows(SystemType.Relic, RELICS, '上古遗珍，光华内敛。')),
  table('Equip', 'EquipTreasureStar', starRows),
  table('Equip', 'EquipRelicStar', starRows),
  table(
    'Equip',
    'EquipTreasureUpgrade',
    fromTo(1, LEVELS).map((level) => ({
      id: level,
      // steps gained: pieces that were never raised show none
      level: level - 1,
      break_limit: Math.floor((level - 1) / LEVELS_PER_BREAK),
      reborn_upgrade_cost: levelsUpTo(level),
    })),
  ),
]

/** Rules for all treasures. */
export const treasureRules = {
  awake_limit: AWAKENINGS,
  relic_awake_limit: AWAKENINGS,
  lv_limit: Array.from({ length: LAST_STAR + 1 }, (_, star) => 10 + star * 5),
  dog_food: materials,
  // one request raises a treasure at most to the star before an awakening
  one_key_star: fromTo(2, AWAKENINGS[0] - 1),
  rebirth_cost: [],
  relic_rebirth_cost: [[JADE, 50]],
} as const
