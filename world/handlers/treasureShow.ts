import { SystemType } from '../../src/app/items/GameEnum'
import { FormConst } from '../../src/app/items/teams/FormConst'
import { JADE, LING_QI, SAND } from '../../src/app/items/things'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import type { Treasure, TreasureKind } from '../treasures'
import { putGear } from './gear'
import { pushPartner } from './partnerRecords'
import { pushHero } from './role'

/** The growth of a treasure in the show. */
interface Stage {
  readonly place: number
  readonly star: number
  readonly level?: number
  readonly isLocked?: boolean
  /** level of its essence */
  readonly essence?: number
  /** levels of its spirits by hole; 0 for an empty hole */
  readonly spirits?: readonly number[]
}

/** spirits above this level are of the better kind for their hole */
const RARE = 5

const artifact = (place: number): number => 32000000 + place * 100
const relic = (place: number): number => 36000000 + place * 100
const spirit = (hole: number, level: number): number => 37000000 + hole * 100 + level

/** Copies and materials for each next step. */
const THINGS: readonly Reward[] = [
  [JADE, 2000],
  [LING_QI, 500_000],
  [SAND, 300],
  ...[1, 2, 3, 4, 5, 6, 7].map((place): Reward => [artifact(place), 6]),
  ...[1, 2, 3, 4].map((place): Reward => [relic(place), 5]),
  ...[93, 94, 95].map((place): Reward => [artifact(place), 6]),
  ...[1, 2, 3, 4].flatMap((hole): Reward[] => [
    [spirit(hole, 1), 3],
    [spirit(hole, 4), 4],
    [spirit(hole, 7), 1],
  ]),
]

/**
 * Treasures by the place in the main line-up: half grown, before the awakening, at the limit of the quality, none, fully
 * grown.
 */
const WORN: readonly (readonly [artifact?: Stage, relic?: Stage])[] = [
  [
    { place: 8, star: 8, essence: 12, spirits: [2, 3, 1, 5] },
    { place: 5, star: 7, essence: 10, spirits: [1, 0, 3, 0] },
  ],
  [
    { place: 5, star: 5, essence: 9, spirits: [1, 2] },
    { place: 4, star: 5 },
  ],
  [
    { place: 4, star: 5 },
    { place: 2, star: 1 },
  ],
  [],
  [
    { place: 10, star: 15, level: 40, essence: 30, spirits: [8, 8, 8, 8] },
    { place: 6, star: 15, essence: 30, spirits: [8, 8, 8, 8] },
  ],
]

const LOOSE: readonly (readonly [kind: TreasureKind, stage: Stage])[] = [
  [SystemType.Treasured, { place: 3, star: 3, level: 21 }],
  [SystemType.Treasured, { place: 6, star: 5, essence: 10, spirits: [3, 3, 3] }],
  [SystemType.Treasured, { place: 6, star: 1, isLocked: true }],
  [SystemType.Treasured, { place: 7, star: 4, level: 12 }],
  [SystemType.Relic, { place: 3, star: 4, essence: 0 }],
  [SystemType.Relic, { place: 1, star: 2 }],
]

const breaksAt = (level: number): number => Math.min(2, Math.floor((level - 1) / 10))

function treasureAt(player: Player, kind: TreasureKind, stage: Stage): Treasure {
  const { place, star, level = 1, isLocked, essence, spirits = [] } = stage
  const newId = (): number => ++player.state.lastGear
  return {
    ...(kind === SystemType.Treasured
      ? { equipment_id: newId(), code: artifact(place), level, is_lock: isLocked ? 1 : 0 }
      : { relic_id: newId(), code: relic(place) }),
    star,
    spirits: spirits.flatMap((own, at) =>
      own > 0
        ? { pos: at + 1, spirit: { spirit_id: newId(), code: spirit(at + 1 + (own > RARE ? 4 : 0), 0), level: own } }
        : [],
    ),
    ...(essence !== undefined && {
      essence: {
        essence_id: 1 + (place % 3),
        level: essence,
        break_level: Math.max(0, breaksAt(essence)),
        skills: [1, 2, 3].map((key) => ({ key, value: star > 7 ? 1 : 0 })),
      },
    }),
  }
}

function showTreasures(player: Player): void {
  const team = player.state.formations[FormConst.PASS]?.formation_data ?? player.refuse(Tip.unknownRequest)
  for (const [at, { value }] of [...team].sort((a, b) => a.key - b.key).entries()) {
    const partner = player.state.partners[value]
    const [own, second] = WORN[at] ?? []
    if (partner) {
      partner.artifact = own && treasureAt(player, SystemType.Treasured, own)
      partner.relic = second && treasureAt(player, SystemType.Relic, second)
      pushPartner(player, partner)
    }
  }
  player.state.hero.artifact = treasureAt(player, SystemType.Treasured, { place: 4, star: 5, essence: 12 })
  pushHero(player)
  player.give(THINGS)
  for (const [kind, stage] of LOOSE) {
    putGear(player, kind, treasureAt(player, kind, stage))
  }
}

/** Gives artifacts and relics of all kinds and stages of growth. */
export const treasureShow = part({
  name: 'treasureShow',
  texts: { treasure_show: showTreasures },
})
