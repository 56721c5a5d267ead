/*
 * Lists what five kinds of eggs contain and what hatching them earns in points. The words about
 * chances are computed from `contents`, so a change to the contents changes the odds that players
 * read. Awards for points come from two lists that are joined into one rising ladder.
 */
import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, CHIP, FRUIT, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { nameOf } from '../../table'
import { fromTo } from '../gear/growth'
import { colourOf } from '../names'
import { roster } from '../partners/roster'
import { percents } from '../percents'
import { BEST_EGG, CRIMSON, DIVINE_BOX, GLASS, GOAT_EGG, GOLDEN, HORN_EGG, SOUL_BOX } from '../welfare/things'

const [PILL_POUCH, FORTUNE_BAG] = [20601201, 20601001]
/**
 * The order matters: place plus one is the kind, which keys `expend` here, and the road takes
 * better eggs from further back.
 */
export const EGGS = fromTo(1, 5).map((type) => 20115000 + type)

/**
 * Takes the first four in the order of the roster, or fewer if the quality has fewer; `count` is
 * the size of each stack.
 */
const chipsOf = (quality: number, count: number): ItemPair[] =>
  roster
    .filter((one) => one.quality === quality)
    .slice(0, 4)
    .map(({ id }) => [id + CHIP, count])

/** The contents of each kind, all equally likely. Materials of growth are counted in minutes of income. */
export const contents: { readonly [type: number]: readonly ItemPair[] } = {
  1: [[LING_QI, 1], [PILL, 1], [LING_QI, 2], ...chipsOf(3, 1).slice(0, 1)],
  2: [[PILL, 10], [BREAK_PILL, 8], ...chipsOf(3, 4)],
  3: [[BREAK_PILL, 12], [PILL, 15], ...chipsOf(4, 5)],
  4: [[FRUIT, 20], [BREAK_PILL, 20], ...chipsOf(4, 12)],
  5: [[SAND, 75], [JADE, 50], ...chipsOf(5, 15)],
}

/**
 * Chips are named by colour and not by partner, so `oddsOf` merges all chips of a quality into one
 * entry.
 */
const chips = new Map(roster.map(({ id, quality }) => [id + CHIP, `${colourOf(quality)}品碎片`]))
const wordsFor = (code: number): string => chips.get(code) ?? nameOf(code)

function oddsOf(list: readonly ItemPair[]): string {
  const found = list.map(([code]) => wordsFor(code))
  // A set keeps the order of first appearance, so `chances[at]` belongs to `kinds[at]`.
  const kinds = [...new Set(found)]
  const chances = percents(kinds.map((words) => found.filter((one) => one === words).length))
  return kinds.map((words, at) => `${words}${chances[at]}`).join('、')
}

/** The player gets one of each; the best of ten comes last. */
const FIRST = [PILL_POUCH, HORN_EGG, GLASS, GOLDEN, GOAT_EGG, FORTUNE_BAG, CRIMSON, BEST_EGG, SOUL_BOX, DIVINE_BOX]
/** the first ten are for a player's first week, these for the half year */
const LATER = [GOAT_EGG, FORTUNE_BAG, CRIMSON, BEST_EGG, SOUL_BOX, FORTUNE_BAG, CRIMSON, BEST_EGG, SOUL_BOX, DIVINE_BOX]
/**
 * The gaps widen: with step 10 the points are 20, 60, 120 and so on, up to 1100 for the tenth
 * award.
 */
const rising = (awards: readonly number[], from: number, step: number) =>
  awards.map((reward, at) => ({ reward, points: from + step * (at + 1) * (at + 2) }))
/**
 * The second ladder starts from 1100, the last step of the first, so its first award needs 1800.
 * If `FIRST` or its step changes, this number has to follow.
 */
const AWARDS = [...rising(FIRST, 0, 10), ...rising(LATER, 1100, 350)]

export const eggTables = {
  Config: {
    expend: Object.fromEntries(EGGS.map((code, at) => [at + 1, [code, 1]])),
    unpack: [1, 10],
    skip_hatch: [3, 50],
    prob_reveal: Object.fromEntries(Object.entries(contents).map(([type, list]) => [type, oddsOf(list)])),
    hatch_points: { 1: 1, 2: 2, 3: 4, 4: 8, 5: 16 },
  },
  Points: AWARDS.map((award, at) => ({ id: at + 1, ...award })),
}
