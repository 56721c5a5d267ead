/*
 * Answers the text command `gear_show`, which dresses the main line-up for a look at gear in
 * several stages of growth. The first three places get the three entries of `STAGES`, each partner
 * is sent to the client after the change, and the bag gets `THINGS` at the end. Ids come from the
 * counter of the `gear` part, so that part must have begun before.
 */
import { FormConst } from '../../src/app/items/teams/FormConst'
import { LING_QI, WASH_DEW } from '../../src/app/items/things'
import type { Player, Reward } from '../Player'
import { part } from '../part'
import { FLAMES, flameCode, LAST_KIND, soulCode } from '../tables/souls/kinds'
import { showEquipment } from './equipShow'
import { type PartnerState, pushPartner } from './partnerRecords'

type Pairs = { key: number; value: number }[]

/**
 * Gives every code the value 1.
 */
const skills = (...codes: readonly number[]): Pairs => codes.map((key) => ({ key, value: 1 }))

/** Gear for the bag, enough of each kind to forge, and materials. */
const THINGS: readonly Reward[] = [
  [LING_QI, 500_000],
  [WASH_DEW, 120],
  [20110052, 20],
  [20110053, 60],
  [20201011, 1],
  [20201012, 1],
  ...[4, 3, 3, 2, 2, 2].map((count, place): Reward => [soulCode(place), count]),
  [soulCode(LAST_KIND) + 3, 1],
  ...FLAMES.map((_, place): Reward => [flameCode(place), 1]),
  ...[1, 2, 3, 4].flatMap((slot): Reward[] => [
    [34000000 + slot * 100 + 1, 2],
    [34000000 + slot * 100 + 3 + slot, 2],
  ]),
]

/** Souls with new skills to accept, with a recast flame, and with stars. */
const souls = (newId: () => number) => [
  {
    index: 1,
    soul: {
      soul_id: newId(),
      code: soulCode(4),
      star: 0,
      skills: skills(70040300, 40048000),
      skills_wash: skills(70030100, 70040600),
      soul_fire: { uid: newId(), code: flameCode(8), new_code: flameCode(7) },
    },
  },
  {
    index: 2,
    soul: {
      soul_id: newId(),
      code: soulCode(LAST_KIND),
      star: 2,
      skills: skills(70050400, 40058010),
      skills_wash: [],
    },
  },
]

/**
 * One stone for each slot, with code and level derived from it: slot 3 gets code 34000300 and
 * level 6.
 */
const stones = (newId: () => number, slots: readonly number[]) =>
  slots.map((pos) => ({ pos, plaid: { plaid_id: newId(), code: 34000000 + pos * 100, level: 3 + pos } }))

/** Gear by the place in the main line-up: all of it, half of it, the first steps. */
const STAGES: readonly ((newId: () => number) => Partial<PartnerState>)[] = [
  (newId) => ({
    souls: souls(newId),
    plaid: stones(newId, [1, 2, 3, 4]),
    life_case: { code: 33000300, level: 5, attribute: 5, islock: 1 },
  }),
  (newId) => ({
    souls: souls(newId).slice(1),
    plaid: stones(newId, [1, 3]),
    life_case: { code: 33000100, level: 9, attribute: 2, islock: 0 },
  }),
  () => ({ souls: [], plaid: [], life_case: undefined }),
]

/**
 * Writes straight into the partner records, so running it again replaces souls, stones and life
 * case with new ones. A place without a partner is skipped. The last stage names `life_case` as
 * undefined on purpose of the assignment: a missing key would leave the old one in place.
 */
function showGear(player: Player): void {
  const { state } = player
  showEquipment(player)
  // Raises the counter first, as `makeGear` does, so worn pieces and pieces in the bag don't share
  // an id. The second stage uses up five ids, although two of them belong to the soul that it
  // drops.
  const newId = (): number => ++state.lastGear
  const members = state.formations[FormConst.PASS]?.formation_data ?? []
  for (const [at, stage] of STAGES.entries()) {
    const partner = state.partners[members[at]?.value ?? 0]
    if (partner) {
      Object.assign(partner, stage(newId))
      pushPartner(player, partner)
    }
  }
  player.give(THINGS)
}

/** Gives the line-up gear of all stages of growth. */
export const gearShow = part({
  name: 'gearShow',
  texts: { gear_show: showGear },
})
