import { Ask } from '../../proto'
import type { ItemPair } from '../../src/app/cfg/rows'
import { SystemType } from '../../src/app/items/GameEnum'
import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { burn, copiesOfStar, familyOf } from '../treasures'
import { wornArtifacts } from '../wearers'
import { type Gear, type GearKind, putGear, takeGear } from './gear'

const equip = () => cfg.get('Equip')
const piecesOf = <Kind extends GearKind>(player: Player, kind: Kind): Gear<Kind>[] =>
  Object.values(player.state.gear[kind]) as Gear<Kind>[]

/** The price of one step: copies of the gear, and items. */
interface Price {
  readonly pieces: number
  readonly items?: readonly ItemPair[]
}

/** Rules for raising a kind of gear with copies of it. */
interface Forge<Kind extends GearKind> {
  readonly kind: Kind
  uid(gear: Gear<Kind>): number
  /** the gear after one more step; null at the highest step */
  next(player: Player, gear: Gear<Kind>): { readonly gear: Gear<Kind>; readonly price: Price } | null
  isMaterial(other: Gear<Kind>, gear: Gear<Kind>): boolean
  /** uses up one copy, and gives its refund */
  use(player: Player, uid: number): Reward[]
}

const usedUp = (kind: GearKind) => (player: Player, uid: number) => {
  takeGear(player, kind, uid)
  return []
}

const isAlike = (one: { code: number; level?: number }, other: { code: number; level?: number }): boolean =>
  one.code === other.code && one.level === other.level

const PLAIDS: Forge<SystemType.Plaid> = {
  kind: SystemType.Plaid,
  uid: ({ plaid_id = 0 }) => plaid_id,
  next(_, gear) {
    const level = gear.level ?? 1
    const rows = equip().get('EquipPlaid').get(gear.code)
    const price = { pieces: rows?.get(level)?.nextnum || 1 }
    return rows?.has(level + 1) ? { gear: { ...gear, level: level + 1 }, price } : null
  },
  isMaterial: isAlike,
  use: usedUp(SystemType.Plaid),
}

const SPIRITS: Forge<SystemType.Spirit> = {
  kind: SystemType.Spirit,
  uid: ({ spirit_id = 0 }) => spirit_id,
  next(_, gear) {
    const level = (gear.level ?? 1) + 1
    const row = equip().get('EquipSpirit').get(gear.code)?.get(level)
    return row ? { gear: { ...gear, level }, price: { pieces: row.upgrade_cost || 1 } } : null
  },
  isMaterial: isAlike,
  use: usedUp(SystemType.Spirit),
}

const ARTIFACTS: Forge<SystemType.Treasured> = {
  kind: SystemType.Treasured,
  uid: ({ equipment_id = 0 }) => equipment_id,
  /**
   * Raises only the best one of all forms of an artifact. It leaves out artifacts before their awakening, which the player
   * decides on, artifacts that the hero or a partner wears a form of, and pure material.
   */
  next(player, gear) {
    const star = (gear.star ?? 1) + 1
    const row = equip().get('EquipTreasureStar').get(star)
    const { awake_limit, dog_food } = equip().get('Config')
    const family = familyOf(SystemType.Treasured, gear)
    const isForm = (other: object) => familyOf(SystemType.Treasured, other as Gear<SystemType.Treasured>) === family
    const isWorn = () => wornArtifacts(player).some(isForm)
    const isOutdone = () =>
      piecesOf(player, SystemType.Treasured).some((other) => (other.star ?? 1) >= star && isForm(other))
    if (!row || star >= awake_limit[0] || dog_food.includes(gear.code) || isWorn() || isOutdone()) {
      return null
    }
    const price = { pieces: copiesOfStar(SystemType.Treasured, gear, star), items: row.extra_cost }
    return { gear: { ...gear, star }, price }
  },
  isMaterial: (other, { code }) => other.code === code && (other.star ?? 1) === 1 && !other.is_lock,
  use: (player, uid) => burn(player, SystemType.Treasured, uid),
}

/** Raises one piece of gear by a step and gives the refund; null if no piece can rise. */
function forgeOne<Kind extends GearKind>(player: Player, forge: Forge<Kind>): Reward[] | null {
  const grown = (gear: Gear<Kind>) => (gear as { star?: number }).star ?? 0
  const pieces = piecesOf(player, forge.kind).sort((a, b) => grown(b) - grown(a))
  for (const gear of pieces) {
    const step = forge.next(player, gear)
    if (!step) {
      continue
    }
    const likes = pieces.filter((other) => forge.uid(other) !== forge.uid(gear) && forge.isMaterial(other, gear))
    const { pieces: count, items = [] } = step.price
    if (likes.length >= count && items.every(([code, number]) => player.count(code) >= number)) {
      player.pay(items)
      const refunds = likes.slice(0, count).flatMap((like) => forge.use(player, forge.uid(like)))
      putGear(player, forge.kind, step.gear)
      return refunds
    }
  }
  return null
}

const forgingAll =
  <Kind extends GearKind>(forge: Forge<Kind>) =>
  (player: Player) => {
    let refunds = forgeOne(player, forge) ?? player.refuse(Tip.lacksItem, '')
    for (let more = forgeOne(player, forge); more; more = forgeOne(player, forge)) {
      refunds = [...refunds, ...more]
    }
    if (refunds.length > 0) {
      player.award(ResAwardType.TreasureUpStar, together(refunds))
    }
  }

/** Raises all gear in the bag of a kind, as far as there are copies for it. */
export const forges = part({
  name: 'forges',
  requests: {
    [Ask.composePlaids]: forgingAll(PLAIDS),
    [Ask.starAllArtifacts]: forgingAll(ARTIFACTS),
    [Ask.composeSpirits]: forgingAll(SPIRITS),
  },
})
