/*
 * Answers the requests that raise artifacts and relics by stars or reset them. A star is paid with
 * copies (`rise`) or with pieces that the client lays into slots (`riseByHand`). Both read the
 * treasure through `treasureOf`, get its next form from `risen`, use up the material, and only
 * then store the result with `put`. Refunds are collected on the way and awarded last. The resets
 * store the plain form first and work out the refund from the treasure as it was before.
 */
import type { Message } from '../../proto'
import { Ask } from '../../proto'
import { SystemType } from '../../src/app/items/GameEnum'
import { ResAwardType } from '../../src/items/gain/award'
import { COPY_STAR } from '../../src/items/gear/copies'
import { fitsSlot } from '../../src/treasures/rules'
import { cfg } from '../config'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import {
  awakenedForm,
  burn,
  burnCopies,
  copiesOfStar,
  essencePrice,
  familyOf,
  freeSpirits,
  insteadOf,
  isFullStar,
  rowOf,
  starPrice,
  starRow,
  type Treasure,
  type TreasureKind,
  type TreasurePlace,
  treasureOf,
  uidOf,
} from '../treasures'

/**
 * Which half holds a piece's uid depends on the request: the value for a single artifact or relic,
 * the key in `riseMany`.
 */
type Pairs = readonly { readonly key: number; readonly value: number }[]

const config = () => cfg.get('Equip').get('Config')
/**
 * Typed as `never`, so that `x ?? never(player)` keeps the type of `x` alone, as the lookup in
 * `chosen` needs.
 */
const never = (player: Player): never => player.refuse(Tip.unknownRequest)
const valuesOf = (list: Pairs): number[] => list.map(({ value }) => value)

/** Gives the refunds for the essences of treasures that were used up. */
function giveBack(player: Player, refunds: readonly Reward[]): void {
  if (refunds.length > 0) {
    player.award(ResAwardType.TreasureUpStar, together(refunds))
  }
}

/** The treasure with one more star. */
function risen(player: Player, kind: TreasureKind, treasure: Treasure): Treasure {
  // Checked before the star is raised, so no price or form is looked up for a star past the last
  // one.
  if (isFullStar(kind, treasure)) {
    never(player)
  }
  // A missing star counts as 0, so the first rise gives star 1. The result is a new object;
  // callers still read the old star from `treasure`.
  const star = (treasure.star ?? 0) + 1
  return { ...treasure, star, code: awakenedForm(kind, treasure, star) }
}

// stars from copies

/** Raises a treasure by a star with copies that the server chooses. */
function rise(player: Player, kind: TreasureKind, uid: number): void {
  const place = treasureOf(player, kind, uid)
  const next = risen(player, kind, place.treasure)
  const star = next.star as number
  // Prices belong to the star that is reached: going from 2 to 3 pays the row of 3. A star without
  // a row costs nothing extra.
  player.pay(starRow(kind, star)?.extra_cost ?? [])
  const refunds = burnCopies(player, place, copiesOfStar(kind, place.treasure, star))
  place.put(next)
  giveBack(player, refunds)
}

/** Raises a relic by a star. The client names the copies, and their number must be right. */
function riseRelic(player: Player, { uid, cost_list }: Message<'Req_Worn_Cost'>): void {
  const { treasure } = treasureOf(player, SystemType.Relic, uid)
  const count = copiesOfStar(SystemType.Relic, treasure, (treasure.star ?? 0) + 1)
  // Distinct values are counted: for a count of 2, the list 7, 7 has size 1 and is refused. The
  // list serves only for this check, since `rise` picks the copies itself.
  if (new Set(valuesOf(cost_list)).size !== count) {
    never(player)
  }
  rise(player, SystemType.Relic, uid)
}

// stars from chosen pieces

const asPiece = (treasure: Treasure) => ({
  code: treasure.code,
  quality: rowOf(SystemType.Treasured, treasure)?.quality ?? 0,
  star: treasure.star ?? 0,
})

/** The pieces for a slot; refuses one that is listed twice or locked. */
function chosen(player: Player, { treasure }: TreasurePlace, uids: readonly number[]): Treasure[] {
  // The set drops repeated uids, so 5, 5 gives one piece for two uids and fails the length check
  // below. A uid that isn't among the player's artifacts is refused at once.
  const pieces = [...new Set(uids)].map(
    (uid) => (player.state.gear[SystemType.Treasured][uid] as Treasure | undefined) ?? never(player),
  )
  // The artifact being raised can't be its own material either.
  if (pieces.length < uids.length || pieces.some((piece) => piece.is_lock || uidOf(piece) === uidOf(treasure))) {
    never(player)
  }
  return pieces
}

/** Raises an artifact by several stars. Each star takes its pieces from the slots. */
function riseByHand(player: Player, uid: number, slots: readonly (readonly number[])[], steps: number): Reward[] {
  const place = treasureOf(player, SystemType.Treasured, uid)
  const left = slots.map((uids) => chosen(player, place, uids))
  let { treasure } = place
  // Each round reads the slots of the next star and takes the first fitting pieces in the client's
  // order. With two steps that need one piece each, a slot with a, b gives a to the first star and
  // b to the second.
  for (let step = 0; step < steps; step++) {
    const next = risen(player, SystemType.Treasured, treasure)
    const laid: Treasure[] = []
    for (const [at, slot] of (starRow(SystemType.Treasured, next.star as number)?.star_cost ?? []).entries()) {
      const [, , , count] = slot
      // The fit is judged against the artifact as it stands before this step, not as it was when
      // the request began.
      const used = (left[at] ?? [])
        .filter((piece) => fitsSlot(config(), asPiece(treasure), slot, asPiece(piece)))
        .slice(0, count)
      if (used.length < count) {
        player.refuse(Tip.lacksItem, '神器')
      }
      // Used pieces leave the slot, so a later step can't count them again.
      left[at] = (left[at] ?? []).filter((piece) => !used.includes(piece))
      laid.push(...used)
    }
    treasure = { ...next, instead: insteadOf(treasure, next.star as number, laid) }
  }
  // Refuses leftovers, including pieces in a slot that no step asks for. Thus `slots.flat()` below
  // holds just the pieces that were used. Zero steps come from `riseMany` when an artifact has no
  // entry in `target_star`.
  if (steps < 1 || left.some((pieces) => pieces.length > 0)) {
    never(player)
  }
  // Burning waits until all steps have passed their checks.
  const refunds = slots.flat().flatMap((one) => burn(player, SystemType.Treasured, one))
  place.put(treasure)
  return refunds
}

function riseArtifact(player: Player, { uid, ...costs }: Message<'Req_Artifact_Star'>): void {
  const slots = [costs.cost_first, costs.cost_second, costs.cost_third].map(valuesOf)
  // Three empty lists mean that the star is paid with copies instead.
  if (slots.every((slot) => slot.length === 0)) {
    rise(player, SystemType.Treasured, uid)
  } else {
    giveBack(player, riseByHand(player, uid, slots, 1))
  }
}

/** Raises several artifacts. `uids` numbers them, and each piece has the number of the artifact that uses it. */
function riseMany(player: Player, { uids, target_star, ...costs }: Message<'Req_Artifacts_Star'>): void {
  const lists = [costs.cost_first, costs.cost_second, costs.cost_third]
  const refunds = uids.flatMap(({ key: row, value: uid }) => {
    // Here the key is the piece and the value the row: with row 1 for artifact 501, the entry 77
    // -> 1 lays piece 77 for artifact 501.
    const slots = lists.map((list) => list.filter(({ value }) => value === row).map(({ key }) => key))
    // The value is used as the number of stars to add.
    return riseByHand(player, uid, slots, target_star.find(({ key }) => key === uid)?.value ?? 0)
  })
  if (uids.length === 0) {
    never(player)
  }
  giveBack(player, refunds)
}

// resets

const levelPrice = ({ level = 1 }: Treasure): readonly Reward[] =>
  cfg.get('Equip').get('EquipTreasureUpgrade').get(level)?.reborn_upgrade_cost ?? []

/** Resets a treasure to its first form, star and level, and refunds the growth. */
function rollBack(player: Player, kind: TreasureKind, uid: number): void {
  const { treasure, put } = treasureOf(player, kind, uid)
  if ((treasure.star ?? 0) <= COPY_STAR) {
    never(player)
  }
  const { rebirth_cost = [], relic_rebirth_cost = [] } = config()
  player.pay(kind === SystemType.Relic ? relic_rebirth_cost : rebirth_cost)
  // Must come before `put`, which empties the list of spirits.
  freeSpirits(player, treasure)
  put({
    ...treasure,
    code: familyOf(kind, treasure),
    star: COPY_STAR,
    ...(kind === SystemType.Treasured && { level: 1, instead: [] }),
    spirits: [],
    essence: undefined,
  })
  const levels = kind === SystemType.Treasured ? levelPrice(treasure) : []
  // Star, essence and level are read from the treasure before the reset; the stored one no longer
  // has that growth.
  const refunds = together([...starPrice(kind, treasure), ...essencePrice(kind, treasure), ...levels])
  player.award(kind === SystemType.Relic ? ResAwardType.RelicReset : ResAwardType.TreasureReset, refunds)
}

function resetLevel(player: Player, uid: number): void {
  const { treasure, put } = treasureOf(player, SystemType.Treasured, uid)
  if ((treasure.level ?? 1) <= 1) {
    never(player)
  }
  // Only the level changes; star and essence stay.
  put({ ...treasure, level: 1 })
  player.award(ResAwardType.CommonWin, levelPrice(treasure))
}

/** Stars of artifacts and relics, and their resets. */
export const treasures = part({
  name: 'treasures',
  requests: {
    [Ask.starArtifact]: riseArtifact,
    [Ask.resetArtifact]: (player, { uid }) => rollBack(player, SystemType.Treasured, uid),
    [Ask.resetArtifactLevel]: (player, { uid }) => resetLevel(player, uid),
    [Ask.starArtifacts]: riseMany,
    [Ask.starRelic]: riseRelic,
    [Ask.resetRelic]: (player, { uid }) => rollBack(player, SystemType.Relic, uid),
  },
})
