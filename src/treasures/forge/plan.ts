import { Quality } from '../../app/items/GameEnum'
import { zq } from '../../app/zq'
import { COPY_STAR } from '../../items/gear/copies'
import { fitsSlot, takesAny } from '../rules'
import type { TreasuredVO } from '../TreasuredVO'
import type { StarSlot, TreasureStarRow } from '../tables'

/** An artifact, the pieces that raise it by slot of the forge, and whether the player wants it. */
export interface Rise {
  readonly artifact: TreasuredVO
  readonly target: number
  readonly materials: readonly [number[], number[], number[]]
  isTicked: boolean
}

const byCode = (code: number, star: number): string => `code ${code} ${star}`
const byQuality = (quality: number, star: number): string => `quality ${quality} ${star}`
const plain = (quality: number, star: number): string => `plain ${quality} ${star}`

/** the code of the first form, which all forms of an artifact share */
const familyOf = ({ code, cfg }: TreasuredVO): number => cfg?.public ?? code

/**
 * Finds the artifact of each family that gets its copies: a worn one, or else the best one, until it has its last star. `all`
 * begins with worn artifacts and with the best ones.
 */
function heirsOf(all: readonly TreasuredVO[]): ReadonlyMap<number, TreasuredVO> {
  const growing = all.filter(({ isFullStar }) => !isFullStar)
  return new Map(growing.reverse().map((artifact) => [familyOf(artifact), artifact]))
}

/**
 * Finds out which pieces wait to become stars of an artifact other than the risen one. Slots for any pieces leave them to the
 * player. An artifact without stars that nobody wears is such a piece itself.
 */
export function awaitedCopies(all: readonly TreasuredVO[], risen?: TreasuredVO): (piece: TreasuredVO) => boolean {
  const heirs = heirsOf(all.filter(({ uid }) => uid !== risen?.uid))
  return (piece) => {
    const heir = heirs.get(familyOf(piece))
    return !piece.isCost && !!heir && (!!heir.owner || heir.star > COPY_STAR)
  }
}

/** Pieces that aren't worn, found by the demands of a slot, in their order. */
class Stock {
  private readonly shelves = new Map<string, number[]>()
  /** raised or used up already */
  readonly taken = new Set<number>()

  constructor(all: readonly TreasuredVO[], risen?: TreasuredVO) {
    const isAwaited = awaitedCopies(all, risen)
    for (const piece of all) {
      if (!piece.owner && piece.getMeta('is_lock') !== 1) {
        const star = piece.getMeta('star')
        this.put(byCode(piece.code, star), piece.uid)
        if (!isAwaited(piece)) {
          this.put(byQuality(piece.quality, star), piece.uid)
        }
        if (piece.isCost) {
          this.put(plain(piece.quality, star), piece.uid)
        }
      }
    }
  }

  private put(key: string, uid: number): void {
    const shelf = this.shelves.get(key)
    if (shelf) {
      shelf.push(uid)
    } else {
      this.shelves.set(key, [uid])
    }
  }

  /** Returns the number of free copies of the artifact. */
  copiesOf({ code }: TreasuredVO): number {
    return (this.shelves.get(byCode(code, COPY_STAR)) ?? []).filter((uid) => !this.taken.has(uid)).length
  }

  /** Pieces for a slot, none of those in `but`; null when there are too few. */
  find(artifact: TreasuredVO, slot: StarSlot, but: ReadonlySet<number>): number[] | null {
    const [, quality, star, count] = slot
    const found: number[] = []
    // copies are worth more than their substitutes
    const places = takesAny(slot)
      ? [byQuality(quality, star)]
      : [plain(artifact.quality, star), byCode(artifact.code, star)]
    const shelf = places.flatMap((place) => this.shelves.get(place) ?? [])
    for (let at = 0; at < shelf.length && found.length < count; at++) {
      const uid = shelf[at] as number
      if (!this.taken.has(uid) && !but.has(uid)) {
        found.push(uid)
      }
    }
    return found.length === count ? found : null
  }
}

/** All that the stars on the way take together; null when something is missing. */
function materialsFor(
  artifact: TreasuredVO,
  steps: readonly TreasureStarRow[],
  stock: Stock,
): Rise['materials'] | null {
  const materials: Rise['materials'] = [[], [], []]
  const own = new Set([artifact.uid])
  for (const { star_cost = [] } of steps) {
    for (const [at, slot] of star_cost.entries()) {
      const found = stock.find(artifact, slot, own)
      if (!found) {
        return null
      }
      for (const uid of found) {
        own.add(uid)
        materials[at]?.push(uid)
      }
    }
  }
  return steps.length > 0 ? materials : null
}

/** Whether all slots of its next star can be filled. */
export function canForge(all: readonly TreasuredVO[], artifact: TreasuredVO): boolean {
  const next = artifact.isFullStar ? null : artifact.getStarCfg(1)
  return !!next?.star_cost?.length && materialsFor(artifact, [next], new Stock(all, artifact)) !== null
}

const asPiece = (piece: TreasuredVO) => ({ code: piece.code, quality: piece.quality, star: piece.getMeta('star') })

/** Tells whether a slot of the forge takes the piece. */
export const fits = (artifact: TreasuredVO, slot: StarSlot, piece: TreasuredVO): boolean =>
  fitsSlot(zq.cfg.get('Equip').get('Config'), asPiece(artifact), slot, asPiece(piece))

/** Awakenings lie on the way of red treasures and of better ones. */
const canRise = ({ star, quality, canUpStar, isFullStar, isCost }: TreasuredVO, target: number): boolean =>
  star < target && quality < Quality.Red && canUpStar && !isFullStar && !isCost

/** Returns the number of copies that an artifact takes from this star to its last one. */
const copiesAfter = (star: number, { lastStar }: TreasuredVO, rows: readonly TreasureStarRow[]): number =>
  rows
    .flatMap(({ id, star_cost = [] }) => (id > star && id <= lastStar ? star_cost : []))
    .reduce((sum, slot) => sum + (takesAny(slot) ? 0 : slot[3]), 0)

/**
 * Which artifacts can reach the star with pieces that are still free: the first ones are served first. Possible copies rise
 * last. They are ticked if the other artifacts still have enough copies for all their stars.
 */
export function planRises(all: readonly TreasuredVO[], target: number, rows: readonly TreasureStarRow[]): Rise[] {
  const stock = new Stock(all)
  const heirs = heirsOf(all)
  const isSpare = (artifact: TreasuredVO) => !artifact.owner && heirs.get(familyOf(artifact)) !== artifact
  const awaited = new Map<number, number>()
  const ordered = [...all].sort((a, b) => Number(isSpare(a)) - Number(isSpare(b)))
  return ordered.flatMap((artifact): Rise[] => {
    const isFree = !stock.taken.has(artifact.uid) && canRise(artifact, target)
    const steps = isFree ? rows.filter(({ id, star_cost }) => id > artifact.star && id <= target && star_cost) : []
    const materials = materialsFor(artifact, steps, stock)
    for (const uid of materials ? [artifact.uid, ...materials.flat()] : []) {
      stock.taken.add(uid)
    }
    const family = familyOf(artifact)
    const others = awaited.get(family) ?? 0
    if (!isSpare(artifact)) {
      awaited.set(family, others + copiesAfter(materials ? target : artifact.star, artifact, rows))
    }
    const isTicked = !isSpare(artifact) || stock.copiesOf(artifact) >= others
    return materials ? [{ artifact, target, materials, isTicked }] : []
  })
}
