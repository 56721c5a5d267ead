/*
 * Moves spirits between the bag and the holes of artifacts and relics, and raises them by using up
 * equal ones. The handlers are built once per kind of treasure, and both kinds share the same
 * steps. Treasures are replaced rather than changed: a step computes a new treasure and hands it
 * to the put function of its place, which knows where the treasure is kept. Any broken condition
 * ends in a refusal, sometimes after spirits have been fetched, so the code relies on a refused
 * request leaving the state as it was.
 */
import type { Message } from '../../proto'
import { Ask } from '../../proto'
import { SystemType } from '../../src/app/items/GameEnum'
import { cfg } from '../config'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import {
  freeSpirits,
  rowOf,
  type Treasure,
  type TreasureKind,
  type TreasurePlace,
  treasureHolding,
  treasureWithId,
} from '../treasures'
import { type Gear, putGear, takeGear } from './gear'

type Spirit = Gear<SystemType.Spirit>

/**
 * Its return type lets it stand in an expression where a value is needed, as after ?? or in a
 * conditional.
 */
const never = (player: Player): never => player.refuse(Tip.unknownRequest)
const equip = () => cfg.get('Equip')
/**
 * Gives undefined past the highest level, which raise uses to find out that a spirit can't rise
 * further. A spirit without a level counts as level 1.
 */
const levelOf = ({ code, level = 1 }: Spirit, offset = 0) =>
  equip()
    .get('EquipSpirit')
    .get(code)
    ?.get(level + offset)

/** Conditions for the holes of artifacts and of relics. */
const OPENINGS = {
  [SystemType.Treasured]: {
    quality: () => equip().get('Config').open_essence,
    stars: () => equip().get('Config').unlock_spirit,
  },
  [SystemType.Relic]: {
    quality: () => equip().get('Config').relic_open_essence,
    stars: () => equip().get('Config').relic_unlock_spirit,
  },
} as const

function isOpen(kind: TreasureKind, treasure: Treasure, hole: number): boolean {
  const { quality, stars } = OPENINGS[kind]
  // A hole that the table doesn't list needs infinitely many stars and so stays closed. If the
  // entry is 6, a treasure with 5 stars is refused and one with 6 passes, given enough quality.
  const least = stars()[hole] ?? Number.POSITIVE_INFINITY
  return (rowOf(kind, treasure)?.quality ?? 0) >= quality() && (treasure.star ?? 0) >= least
}

/** Finds a spirit in a treasure, with the treasure's place and the hole. */
function mounted(player: Player, uid: number) {
  // Gives undefined when no treasure holds the spirit, which callers take to mean that it may be
  // in the bag.
  const place = treasureHolding(player, uid)
  const { pos = 0, spirit } = place?.treasure.spirits?.find((hole) => hole.spirit?.spirit_id === uid) ?? {}
  return place && { place, pos, spirit: spirit as Spirit }
}

/** The treasure with another spirit in the hole, or with none. The old spirit goes into the bag. */
function filled(player: Player, treasure: Treasure, pos: number, spirit?: Spirit): Treasure {
  const { spirits = [] } = treasure
  const others = spirits.filter((one) => one.pos !== pos)
  // Hands over a copy of the treasure that has just this hole, so that spirits in other holes
  // don't go to the bag. The result isn't stored here; the caller must put it.
  freeSpirits(player, { ...treasure, spirits: spirits.filter((one) => one.pos === pos) })
  return { ...treasure, spirits: spirit ? [...others, { pos, spirit }] : others }
}

/** Takes a spirit out of a treasure or out of the bag. */
function fetch(player: Player, uid: number): Spirit {
  const own = mounted(player, uid)
  if (!own) {
    return takeGear(player, SystemType.Spirit, uid)
  }
  const { place, pos, spirit } = own
  // Stored at once, before the spirit goes elsewhere, so that it can't be in two treasures.
  place.put({ ...place.treasure, spirits: place.treasure.spirits?.filter((one) => one.pos !== pos) })
  return spirit
}

function putIn(player: Player, { kind, treasure }: TreasurePlace, pos: number, uid: number): Treasure {
  // A spirit can't move within one treasure. Fetching would store the treasure without it, but the
  // object at hand still has it, and putting that back would double the spirit.
  const isThere = treasure.spirits?.some(({ spirit }) => spirit?.spirit_id === uid)
  const spirit = isThere || !isOpen(kind, treasure, pos) ? never(player) : fetch(player, uid)
  // The hole type depends on the spirit's code and level, which are known once it has been
  // fetched. A mismatch is therefore refused late and counts on the fetch being undone.
  return levelOf(spirit)?.hole_type === pos ? filled(player, treasure, pos, spirit) : never(player)
}

const putting =
  (kind: TreasureKind) =>
  (player: Player, { uid, pos, spirit_id }: Message<'Req_Spirit_Up'>) => {
    const place = treasureWithId(player, kind, uid)
    place.put(putIn(player, place, pos, spirit_id))
  }

const puttingAll =
  (kind: TreasureKind) =>
  (player: Player, { uid, list }: Message<'Req_Worn_List'>) => {
    for (const { key, value } of list) {
      // Looked up again for each entry, because the previous turn stored a new treasure; working
      // on the old one would lose the spirit just put in.
      const place = treasureWithId(player, kind, uid)
      place.put(putIn(player, place, key, value))
    }
  }

const takingOut =
  (kind: TreasureKind) =>
  (player: Player, { uid, pos }: Message<'Req_Spirit_Take_Off'>) => {
    const { treasure, put } = treasureWithId(player, kind, uid)
    if (!treasure.spirits?.some((one) => one.pos === pos)) {
      never(player)
    }
    put(filled(player, treasure, pos))
  }

const takingAllOut =
  (kind: TreasureKind) =>
  (player: Player, { uid }: Message<'Req_Worn'>) => {
    const { treasure, put } = treasureWithId(player, kind, uid)
    if (!treasure.spirits?.length) {
      never(player)
    }
    // Uses the treasure as it was, with its spirits, before the emptied one is stored.
    freeSpirits(player, treasure)
    put({ ...treasure, spirits: [] })
  }

/** Raises a spirit by one level, for a number of equal spirits from the bag. */
function raise(player: Player, { uid, cost_list }: Message<'Req_Worn_Cost'>): void {
  const own = mounted(player, uid)
  // The spirit may rise in its hole or in the bag; a uid found in neither place is refused.
  const spirit = own?.spirit ?? player.state.gear[SystemType.Spirit][uid] ?? never(player)
  const next = levelOf(spirit, 1) ?? never(player)
  // A set, so naming the same spirit twice counts once. With a cost of 2, the list 7, 7 has size 1
  // and is refused.
  const used = new Set(cost_list.map(({ value }) => value))
  // A missing or zero cost means one spirit. The raised spirit can't pay for itself.
  if (used.size !== (next.upgrade_cost || 1) || used.has(uid)) {
    never(player)
  }
  for (const one of used) {
    // Payment comes from the bag alone, and each spirit must match in both code and level. It is
    // removed before the comparison, so a refusal here must undo the removals of earlier turns.
    const { code, level } = takeGear(player, SystemType.Spirit, one)
    if (code !== spirit.code || level !== spirit.level) {
      never(player)
    }
  }
  const raised: Spirit = { ...spirit, level: next.cid }
  if (own) {
    const { place, pos } = own
    // Exchanges the spirit within its hole and keeps the order of the holes.
    const swap = (one: { pos?: number }) => (one.pos === pos ? { pos, spirit: raised } : one)
    place.put({ ...place.treasure, spirits: place.treasure.spirits?.map(swap) })
  } else {
    putGear(player, SystemType.Spirit, raised)
  }
}

/** Spirits in the holes of artifacts and relics. */
export const spirits = part({
  name: 'spirits',
  requests: {
    [Ask.setArtifactSpirit]: putting(SystemType.Treasured),
    [Ask.takeOutArtifactSpirit]: takingOut(SystemType.Treasured),
    [Ask.setArtifactSpirits]: puttingAll(SystemType.Treasured),
    [Ask.takeOutArtifactSpirits]: takingAllOut(SystemType.Treasured),
    [Ask.setRelicSpirit]: putting(SystemType.Relic),
    [Ask.takeOutRelicSpirit]: takingOut(SystemType.Relic),
    [Ask.setRelicSpirits]: puttingAll(SystemType.Relic),
    [Ask.takeOutRelicSpirits]: takingAllOut(SystemType.Relic),
    [Ask.raiseSpirit]: raise,
  },
})
