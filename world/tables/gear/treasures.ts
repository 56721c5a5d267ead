import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP, IRON, LING_QI, SAND, sumOf } from './growth'
import { gearSkill } from './skills'

const ARTIFACTS = [
  ['离火珠', 3],
  ['玄水镜', 3],
  ['乾坤尺', 4],
  ['惊雷鼓', 4],
  ['昆仑钟', 5],
  ['混元幡', 5],
  ['九霄琴', 6],
  // the form in which the one before awakens
  ['九霄天琴', 6],
] as const
const RELICS = [
  ['残月珏', 3],
  ['青莲灯', 4],
  ['山河鼎', 5],
  ['太初印', 6],
] as const
const SPIRITS = ['风灵', '火灵', '水灵', '土灵'] as const

const LAST_STAR = 15
const LEVELS = 60
const LEVELS_PER_BREAK = 10
const SPIRIT_LEVELS = 8
const ESSENCE_LEVELS = 30

type Designs = readonly (readonly [name: string, quality: number])[]

const codeOf = (kind: number, place: number): number => kind * 100000 + (place + 1) * 100
const treasureRows = (kind: number, designs: Designs, dec: string) =>
  designs.map(([name, quality], place) => ({
    id: codeOf(kind, place),
    public: codeOf(kind, place),
    name,
    quality,
    dec,
    attribute_1: { [ATTACK]: 80 * quality, [HP]: 700 * quality },
    attribute_2: { [DEFENCE]: 20 * quality },
    skill_id: [gearSkill(place, quality - 1), gearSkill(place + 3, quality - 1)],
    uncommon: quality === 6 ? 1 : 0,
  }))

const starRows = fromTo(0, LAST_STAR).map((star) => ({
  id: star,
  attribute_1: star * 0.2,
  attribute_2: star * 0.1,
  skill_level: [Math.min(5, Math.ceil(star / 3)), Math.min(5, Math.floor(star / 4))],
  ...Object.fromEntries(fromTo(1, 5).map((column) => [`star_cost_${column}`, star <= 1 ? 1 : Math.ceil(star / 3)])),
  ...(star > 5 && { extra_cost: [[SAND, star - 4]] as const }),
}))

const levelCost = (level: number) => [[IRON, 1 + Math.floor(level / 4)]] as const
const essenceCost = (level: number) => [[LING_QI, 500 * level]] as const

const essenceKinds = ['主攻', '主御', '主疗'].map((name, at) => ({
  id: at + 1,
  name: `${name}之道`,
  dec: '择一而精。',
  skill_id_1: [gearSkill(at, 2), gearSkill(at + 1, 2)],
  skill_id_2: [gearSkill(at + 2, 3), gearSkill(at + 3, 3)],
  skill_id_3: [gearSkill(at + 4, 4), gearSkill(at + 5, 4)],
}))
const essenceLevels = fromTo(0, ESSENCE_LEVELS).map((level) => ({
  id: level,
  upgrade_cost: level === 0 ? [] : essenceCost(level),
  attribute: { [ATTACK]: 15 * level, [HP]: 140 * level },
  reborn_upgrade_cost: sumOf(fromTo(1, level).map(essenceCost)),
}))
const essenceBreaks = fromTo(0, 2).map((step) => ({
  id: step,
  lv: step * 10,
  star_limit: step * 2,
  break_cost_1: step,
  break_cost_2: step === 0 ? [] : ([[SAND, 3 * step]] as const),
  skill_lv: [1 + step, step, Math.max(0, step - 1)],
  attribute: { [ATTACK]: 120 * step },
  reborn_cost_1: (step * (step + 1)) / 2,
  reborn_cost_2: step === 0 ? [] : ([[SAND, (3 * step * (step + 1)) / 2]] as const),
}))

/** Artifacts, relics, what they are filled with and what they specialise in. */
export const treasureTables = [
  table('Equip', 'EquipTreasure', treasureRows(320, ARTIFACTS, '有灵之器，择主而鸣。')),
  table('Equip', 'EquipRelic', treasureRows(360, RELICS, '上古遗珍，光华内敛。')),
  table('Equip', 'EquipTreasureStar', starRows),
  table('Equip', 'EquipRelicStar', starRows),
  table(
    'Equip',
    'EquipTreasureUpgrade',
    fromTo(1, LEVELS).map((level) => ({
      id: level,
      level,
      break_limit: Math.floor((level - 1) / LEVELS_PER_BREAK),
      reborn_upgrade_cost: sumOf(fromTo(2, level).map(levelCost)),
    })),
  ),
  table(
    'Equip',
    'EquipSpirit',
    SPIRITS.flatMap((name, at) =>
      fromTo(1, SPIRIT_LEVELS).map((level) => ({
        id: 37000100 + at * 100,
        cid: level,
        name: `${name}·${'一二三四五六七八'.charAt(level - 1)}转`,
        quality: Math.min(2 + Math.floor(level / 2), 6),
        hole_type: at + 1,
        attribute: { [[ATTACK, HP, DEFENCE, ATTACK][at] as number]: ([30, 260, 16, 24][at] as number) * level },
        upgrade_cost: 1,
      })),
    ),
  ),
  table('Equip', 'EquipEssence', essenceKinds),
  table('Equip', 'EquipRelicEssence', essenceKinds),
  table('Equip', 'EquipEssenceUp', essenceLevels),
  table('Equip', 'EquipRelicEssenceUp', essenceLevels),
  table('Equip', 'EquipEssenceBreak', essenceBreaks),
  table('Equip', 'EquipRelicEssenceBreak', essenceBreaks),
]

/** By quality: the code of its plain material, 0 for none. */
export const materials: readonly number[] = fromTo(0, 6).map((quality) => {
  const place = ARTIFACTS.findIndex(([, own]) => own === quality)
  return place < 0 ? 0 : codeOf(320, place)
})
