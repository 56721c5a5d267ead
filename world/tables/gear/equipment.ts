import type { ItemPair } from '../../../src/app/cfg/rows'
import { IRON, LING_QI } from '../../../src/app/items/things'
import { table } from '../../table'
import { BREAKS, breakFor, LEVELS, levelStep, priceOf } from '../plan'
import { ATTACK, DEFENCE, fromTo, HP, rising, SPEED, sumOf, sumsFrom } from './growth'

const PARTS = ['剑', '冠', '甲', '履'] as const
const SERIES = [
  ['青竹', '新竹所制，还带着一点清香。'],
  ['流云', '裹着一缕流云，轻得没有分量。'],
  ['玄铁', '百炼而成，越用越亮。'],
  ['金乌', '入夜之后，仍有日头的余温。'],
  ['赤霄', '出炉那晚，半边天都是红的。'],
  ['太虚', '来处无人知晓。'],
] as const

/** Early levels all give the same, later ones more and more, and levels that cost weeks far more. */
const [LATER, LATE] = [25, 130] as const
const growing = (levels: number): number => rising(levels, LATER) * Math.max(1, levels / LATE) ** 2
const steady = (levels: number): number => levels
/** the attribute of each part, its value, and its growth */
const GIVES = [
  [ATTACK, 12, growing],
  [HP, 140, growing],
  [DEFENCE, 8, growing],
  [SPEED, 1, steady],
] as const

const qualityAt = (step: number): number => Math.min(1 + Math.floor(step / 2), SERIES.length)
const forParts = (times: number) =>
  Object.fromEntries(
    GIVES.map(([id, worth, grow], at) => [`attribute_${at + 1}`, { [id]: Math.round(worth * grow(times)) }]),
  )

/** the share of the income for one of the twenty pieces of five partners */
const [QI_EACH, IRON_EACH] = [0.1 / 20, 0.95 / 20]
/** iron is still earned when little else needs it: late levels take more */
const ample = [0.7, 1] as const

const levelCost = (level: number): ItemPair[] => {
  const step = levelStep(level)
  return [
    [LING_QI, priceOf(LING_QI, { ...step, part: QI_EACH, early: 40 + level * 12 })],
    // the first levels take none
    ...(level < 10 ? [] : [[IRON, priceOf(IRON, { ...step, part: IRON_EACH, ample, early: level / 10 })] as const]),
  ]
}
const levelsUpTo = sumsFrom(2, levelCost)
const breakCost = (step: number): ItemPair[] => [
  [LING_QI, 1500 * step * step],
  [IRON, 10 * step],
]

/** The four pieces that every partner wears from the beginning, and their growth. */
export const equipmentTables = [
  table(
    'Equip',
    'Equip',
    PARTS.flatMap((part, at) =>
      SERIES.map(([series, dec], step) => ({
        id: 31000000 + (at + 1) * 10000 + (step + 1) * 1000,
        part: at + 1,
        name: `${series}${part}`,
        quality: step + 1,
        dec,
      })),
    ),
  ),
  table(
    'Equip',
    'EquipUpgrade',
    fromTo(1, LEVELS.last).map((level) => ({
      id: level,
      break_limit: breakFor(level),
      quality: qualityAt(breakFor(level)),
      upgrade_cost: level === 1 ? [] : levelCost(level),
      reborn_upgrade_cost: levelsUpTo(level),
      ...forParts(level),
    })),
  ),
  table(
    'Equip',
    'EquipBreak',
    fromTo(0, BREAKS).map((step) => ({
      id: step,
      break_cost: step === 0 ? [] : breakCost(step),
      reborn_break_cost: sumOf(fromTo(1, step).map(breakCost)),
      ...forParts(step * 12),
    })),
  ),
  table(
    'Equip',
    'EquipSuit',
    fromTo(1, BREAKS).flatMap((step) =>
      [2, 4].map((pieces) => ({
        id: step,
        cid: pieces,
        name: `${SERIES[qualityAt(step) - 1]?.[0]}套装`,
        suit_attribute: { [pieces === 2 ? HP : ATTACK]: (pieces === 2 ? 900 : 120) * step },
      })),
    ),
  ),
]
