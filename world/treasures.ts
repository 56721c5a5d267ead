// Artifacts and relics of a player: in the bag, on a partner, or on the hero.
import { SystemType } from '../src/app/items/GameEnum'
import { COPY_STAR } from '../src/items/gear/copies'
import { formAt } from '../src/treasures/forms'
import { copiesIn, lastStarOf, priceOfStar, refundOfEssence } from '../src/treasures/rules'
import type { TreasureStarRow } from '../src/treasures/tables'
import { cfg } from './config'
import { type Gear, putGear, takeGear } from './handlers/gear'
import { type Player, type Reward, Tip } from './Player'
import { balance, together } from './rewards'
import { pushWearer, wearersOf } from './wearers'

export type TreasureKind = SystemType.Treasured | SystemType.Relic
/** Relics have no level and no lock. */
export type Treasure = Gear<SystemType.Treasured> & Gear<SystemType.Relic>

export interface TreasurePlace {
  readonly kind: TreasureKind
  readonly treasure: Treasure
  readonly isWorn: boolean
  /** stores the changed treasure in its place and tells the client */
  put(treasure: Treasure): void
}

const equip = () => cfg.get('Equip')
const FIELD = { [SystemType.Treasured]: 'artifact', [SystemType.Relic]: 'relic' } as const

/** The tables of the two kinds of treasures. */
const TABLES = {
  [SystemType.Treasured]: {
    rows: () => equip().get('EquipTreasure'),
    stars: () => equip().get('EquipTreasureStar'),
    awakenings: () => equip().get('Config').awake_limit,
  },
  [SystemType.Relic]: {
    rows: () => equip().get('EquipRelic'),
    stars: () => equip().get('EquipRelicStar'),
    awakenings: () => equip().get('Config').relic_awake_limit,
  },
} as const

export const uidOf = ({ equipment_id, relic_id }: Treasure): number => equipment_id ?? relic_id ?? 0
export const rowOf = (kind: TreasureKind, { code }: Treasure) => TABLES[kind].rows().get(code)
export const starRow = (kind: TreasureKind, star: number): TreasureStarRow | null => TABLES[kind].stars().get(star)
/** The code of the first form, which all forms of a treasure share. */
export const familyOf = (kind: TreasureKind, treasure: Treasure): number =>
  rowOf(kind, treasure)?.public ?? treasure.code

/** Whether the treasure has its last star: the one before an awakening that its quality doesn't allow. */
export function isFullStar(kind: TreasureKind, treasure: Treasure): boolean {
  const { star = 0 } = treasure
  const quality = rowOf(kind, treasure)?.quality ?? 0
  return star >= lastStarOf(quality, TABLES[kind].awakenings()) || starRow(kind, star + 1) === null
}

/** The code of the treasure with this star. */
export const awakenedForm = (kind: TreasureKind, { code, star = 0 }: Treasure, goal: number): number =>
  formAt(TABLES[kind].rows(), TABLES[kind].awakenings(), { code, star }, goal)

const inBag = (player: Player, kind: TreasureKind): Treasure[] => Object.values(player.state.gear[kind]) as Treasure[]

function worn(player: Player, kind: TreasureKind, isIt: (treasure: Treasure, wearer: number) => boolean) {
  const field = FIELD[kind]
  for (const wearer of wearersOf(player)) {
    const treasure = wearer[field] as Treasure | undefined
    if (treasure?.code && isIt(treasure, wearer.code ?? 0)) {
      const put = (next: Treasure) => {
        wearer[field] = next
        pushWearer(player, wearer)
      }
      return { kind, treasure, isWorn: true, put }
    }
  }
  return undefined
}

function loose(player: Player, kind: TreasureKind, uid: number): TreasurePlace | undefined {
  const treasure = player.state.gear[kind][uid] as Treasure | undefined
  return treasure && { kind, treasure, isWorn: false, put: (next) => putGear(player, kind, next) }
}

/** Finds a treasure by its own id, worn or not. */
export const treasureWithId = (player: Player, kind: TreasureKind, uid: number): TreasurePlace =>
  loose(player, kind, uid) ??
  worn(player, kind, (treasure) => uidOf(treasure) === uid) ??
  player.refuse(Tip.unknownRequest)

/** Finds a treasure as most requests name it: by its wearer, or by its own id if it isn't worn. */
export const treasureOf = (player: Player, kind: TreasureKind, uid: number): TreasurePlace =>
  worn(player, kind, (_, wearer) => wearer === uid) ?? loose(player, kind, uid) ?? player.refuse(Tip.unknownRequest)

/** Finds the treasure that holds this spirit. */
export function treasureHolding(player: Player, spirit: number): TreasurePlace | undefined {
  const holds = ({ spirits = [] }: Treasure) => spirits.some((hole) => hole.spirit?.spirit_id === spirit)
  const places = ([SystemType.Treasured, SystemType.Relic] as const).map((kind) => {
    const own = inBag(player, kind).find(holds)
    return own ? loose(player, kind, uidOf(own)) : worn(player, kind, holds)
  })
  return places.find((place) => place !== undefined)
}

const isPlain = ({ spirits, essence }: Treasure): boolean => !spirits?.length && !essence?.essence_id

/** Returns the copies in the bag that can be used up for this treasure, plain ones first. */
export function copiesFor(player: Player, { kind, treasure }: TreasurePlace): Treasure[] {
  const family = familyOf(kind, treasure)
  const copies = inBag(player, kind).filter(
    (one) => one.code === family && one.star === COPY_STAR && !one.is_lock && uidOf(one) !== uidOf(treasure),
  )
  return [...copies.filter(isPlain), ...copies.filter((one) => !isPlain(one))]
}

/** Uses up so many copies; refuses when there are too few. Returns the price of their essences, which comes back. */
export function burnCopies(player: Player, place: TreasurePlace, count: number): Reward[] {
  const copies = copiesFor(player, place).slice(0, count)
  if (copies.length < count) {
    player.refuse(Tip.lacksItem, TABLES[place.kind].rows().get(familyOf(place.kind, place.treasure))?.name ?? '')
  }
  return copies.flatMap((copy) => burn(player, place.kind, uidOf(copy)))
}

/** Uses up a treasure of the bag. Its spirits go back to the bag; gives the price of its essence. */
export function burn(player: Player, kind: TreasureKind, uid: number): Reward[] {
  const treasure = takeGear(player, kind, uid) as Treasure
  freeSpirits(player, treasure)
  return essencePrice(kind, treasure)
}

export function freeSpirits(player: Player, { spirits = [] }: Treasure): void {
  for (const { spirit } of spirits) {
    if (spirit?.code) {
      putGear(player, SystemType.Spirit, spirit as Gear<SystemType.Spirit>)
    }
  }
}

/** The price of unlocking the essence, and of its levels and breaks. */
export function essencePrice(kind: TreasureKind, treasure: Treasure): Reward[] {
  const { essence_id = 0, level = 0, break_level = 0 } = treasure.essence ?? {}
  if (essence_id === 0) {
    return []
  }
  const isRelic = kind === SystemType.Relic
  const broken = equip()
    .get(isRelic ? 'EquipRelicEssenceBreak' : 'EquipEssenceBreak')
    .get(break_level)
  const grown = equip()
    .get(isRelic ? 'EquipRelicEssenceUp' : 'EquipEssenceUp')
    .get(level)
  return refundOfEssence(equip().get('Config'), isRelic, familyOf(kind, treasure), { broken, grown })
}

/** The number of copies that a star costs. */
export const copiesOfStar = (kind: TreasureKind, treasure: Treasure, star: number): number =>
  copiesIn(starRow(kind, star), rowOf(kind, treasure)?.quality ?? 0)

/** The price of a star without pieces that the player has chosen himself. */
const usualPrice = (kind: TreasureKind, treasure: Treasure, star: number): readonly Reward[] =>
  priceOfStar(starRow(kind, star), rowOf(kind, treasure)?.quality ?? 0, familyOf(kind, treasure))

/**
 * The difference between the pieces that the player has chosen for a star and its usual price: a reset gives back the chosen
 * pieces.
 */
export function insteadOf(treasure: Treasure, star: number, pieces: readonly Treasure[]): Treasure['instead'] {
  const laid = pieces.map(({ code }): Reward => [code, 1])
  const spared = usualPrice(SystemType.Treasured, treasure, star).map(([code, count]): Reward => [code, -count])
  return balance([...earlier(treasure), ...laid, ...spared]).map(([key, value]) => ({ key, value }))
}

const earlier = ({ instead = [] }: Treasure): Reward[] => instead.map(({ key = 0, value = 0 }) => [key, value])

/** The price of all stars of the treasure, without the treasure itself. */
export function starPrice(kind: TreasureKind, treasure: Treasure): Reward[] {
  const stars = Array.from({ length: treasure.star ?? 0 }, (_, at) => at + 1)
  const prices = stars.flatMap((star) => usualPrice(kind, treasure, star))
  return together([...prices, [familyOf(kind, treasure), -1], ...earlier(treasure)])
}
