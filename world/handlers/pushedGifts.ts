import { Ask } from '../../proto'
import { DAY } from '../../src/app/spans'
import { begunKey, boughtKey } from '../../src/commerce/gifts/rules'
import type { PushedRow } from '../../src/commerce/tables'
import { cfg } from '../config'
import { isInFirstHour } from '../firstHour'
import { ModuleId } from '../modules'
import { isOpen, openDaysOf, vipOf } from '../openings'
import { type Player, Tip } from '../Player'
import type { Deed } from '../part'
import { part } from '../part'
import { heldIn } from '../tables/items/hours'
import { forget, purchasesOf } from './counts'

interface Family {
  readonly module: number
  readonly sheet: 'ServerPush' | 'VIPPush' | 'MaterialsPush' | 'LimitedPack' | 'GamePlay'
  /** condition of a gift that is offered once */
  readonly isReached?: (player: Player, open: number) => boolean
  /** condition of a gift that answers a request of the player, at most once a day */
  readonly helps?: (deed: Deed, row: PushedRow, player: Player) => boolean
}

const chargeOf = (id: number) => cfg.get('Charge').get('ChargeConfig').get(id)
const holds = ({ recharge_id }: PushedRow, item: number): boolean =>
  recharge_id.some((id) => chargeOf(id)?.props?.some(([code]) => (heldIn(code) ?? code) === item))

/** a player with this number of a thing isn't offered more of it */
const PLENTY = 50

/** days for which gifts for an opening are offered */
const FEAST = 3
const isFeast = (player: Player, open: number): boolean =>
  openDaysOf(player) >= open && openDaysOf(player) < open + FEAST

/** Families of gifts by the word with which developers offer them. */
const FAMILIES: { readonly [word: string]: Family } = {
  server: { module: ModuleId.KaiFuGiftModel, sheet: 'ServerPush', isReached: isFeast },
  vip: { module: ModuleId.VipGiftModel, sheet: 'VIPPush', isReached: (player, open) => vipOf(player) >= open },
  system: { module: ModuleId.JuebanGiftModel, sheet: 'LimitedPack', isReached: isOpen },
  /** contains a thing that the player lacks */
  material: {
    module: ModuleId.CailiaoGiftModel,
    sheet: 'MaterialsPush',
    helps: ({ id, body }, row, player) =>
      id === Ask.noteMissingThing && holds(row, body.item_id) && player.count(body.item_id) < PLENTY,
  },
  /** offered after a lost wave of the idle battle */
  revive: {
    module: ModuleId.ReviveGiftModel,
    sheet: 'GamePlay',
    helps: ({ id, body }) => id === Ask.endWave && body.verify_data.result !== 1,
  },
}

const PAUSE = 1800

const rowsOf = ({ sheet }: Family): readonly PushedRow[] => cfg.get('ActiPush').get(sheet).values
const begunAt = (player: Player, { module }: Family, { id }: PushedRow): number => player.get(module, begunKey(id))

/** Offers a gift, without its former purchases. */
function begin(player: Player, { module }: Family, { id, recharge_id }: PushedRow): void {
  const places = recharge_id.flatMap((charge) => [[module, boughtKey(charge)] as const, purchasesOf(charge)])
  forget(
    player,
    places.filter(([place, key]) => player.get(place, key) > 0),
  )
  player.set(module, { [begunKey(id)]: player.world.now() })
}

const all = () =>
  Object.values(FAMILIES).flatMap((family) => rowsOf(family).map((row): [Family, PushedRow] => [family, row]))

/** Offers the first gift whose condition is met, at most one within the pause. */
function beginReached(player: Player): void {
  const known = all().map(([family, row]) => begunAt(player, family, row))
  if (player.world.now() < Math.max(...known) + PAUSE) {
    return
  }
  const next = all().find(([family, row], at) => !known[at] && family.isReached?.(player, row.open ?? 0))
  if (next) {
    begin(player, ...next)
  }
}

/** Offers gifts that answer a request of the player, one of each family. */
function help(player: Player, deed: Deed): void {
  for (const family of Object.values(FAMILIES)) {
    const row = rowsOf(family).find((one) => family.helps?.(deed, one, player))
    if (row && begunAt(player, family, row) + DAY <= player.world.now()) {
      begin(player, family, row)
    }
  }
}

/** Gifts that are offered to a single player for a while. */
export const pushedGifts = part({
  name: 'pushedGifts',
  did(player, deed) {
    if (!isInFirstHour(player)) {
      beginReached(player)
      help(player, deed)
    }
  },
  sells(player, { id }) {
    for (const family of Object.values(FAMILIES)) {
      const row = rowsOf(family).find(({ recharge_id }) => recharge_id.includes(id))
      const isOffered = row && begunAt(player, family, row) + (row.time ?? 0) > player.world.now()
      if (isOffered) {
        return { counts: [[family.module, boughtKey(id)]] }
      }
    }
    return undefined
  },
  texts: {
    /** "gift vip 2": offers that gift again */
    gift(player, [word = '', id]) {
      const family = FAMILIES[word] ?? player.refuse(Tip.unknownRequest)
      const row = rowsOf(family).find((one) => one.id === Number(id)) ?? player.refuse(Tip.unknownRequest)
      begin(player, family, row)
    },
  },
})
