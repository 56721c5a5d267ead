import type { Message } from '../../proto'
import { Tell } from '../../proto'
import { chargesOf, type PushGiftRow, PushGiftType } from '../../src/app/items/pushGifts'
import { DAY } from '../../src/app/spans'
import { FusangTreeVal } from '../../src/dungeons/tree/FusangTreeVal'
import { ExploreVal } from '../../src/home/ExploreVal'
import { HatchVal } from '../../src/life/hatch/HatchVal'
import { cfg } from '../config'
import { isInFirstHour } from '../firstHour'
import { ModuleId } from '../modules'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { forget, purchasesOf } from './counts'

type Gift = Message<'Res_Push_Gift'>

declare module '../Player' {
  interface State {
    /** gifts that are offered now, and the highest progress of each kind that was checked */
    progressGifts?: { gifts: Gift[]; reached: { [type: number]: number } }
  }
}

const [EXPLORE, HATCH, TOWER] = [ModuleId.ExploreModel, ModuleId.HatchModel, ModuleId.TrialTowerModel]

interface Road {
  readonly type: number
  /** the player's progress */
  readonly far: (player: Player) => number
  /** the id of a gift is the progress that it needs */
  readonly gifts: () => readonly PushGiftRow[]
}
const sheets = () => cfg.get('ActiPush')
const ROADS: readonly Road[] = [
  {
    type: PushGiftType.level,
    far: (player) => player.get(EXPLORE, ExploreVal.Keys.passExplore),
    gifts: () =>
      sheets()
        .get('MainlevelPush')
        .values.flatMap(({ values }) => values),
  },
  {
    type: PushGiftType.tower,
    far: (player) => player.get(TOWER, FusangTreeVal.Keys.level),
    gifts: () => sheets().get('TowerPush').values,
  },
  {
    type: PushGiftType.jinjie,
    far: ({ state }) => state.hero.refining_level ?? 0,
    gifts: () => sheets().get('BodyPush').values,
  },
  {
    type: PushGiftType.egg,
    far: (player) => player.get(HATCH, HatchVal.Keys.level),
    gifts: () =>
      sheets()
        .get('HatchPush')
        .values.flatMap(({ values }) => values),
  },
]

const keptOf = ({ state }: Player) => {
  state.progressGifts ??= { gifts: [], reached: {} }
  return state.progressGifts
}

/** The rows of a gift. A gift for hatching has several tiers, which are bought one after the other. */
function rowsOf({ type, id, cid }: Pick<Gift, 'type' | 'id' | 'cid'>): readonly PushGiftRow[] {
  const rows = ROADS.find((road) => road.type === type)?.gifts() ?? []
  return rows.filter((row) => row.id === id && (type === PushGiftType.egg || (row.cid ?? 0) === cid))
}
const tiersOf = (gift: Gift): readonly number[] => rowsOf(gift).flatMap(chargesOf)

function offer(player: Player, type: number, row: PushGiftRow): void {
  const kept = keptOf(player)
  const gift: Gift = {
    id: row.id,
    type,
    cid: type === PushGiftType.egg ? 0 : (row.cid ?? 0),
    left_time: player.world.now(),
    buy_state: [],
    handle_type: 0,
  }
  kept.gifts = [...kept.gifts.filter((one) => one.type !== type || one.id !== row.id), gift]
  forget(
    player,
    tiersOf(gift).map((id) => purchasesOf(id)),
  )
  player.push(Tell.pushedGift, gift)
}

const endOf = (gift: Gift): number => gift.left_time + (rowsOf(gift)[0]?.time ?? 0)
const isLeft = (player: Player, gift: Gift): boolean => endOf(gift) > player.world.now()

/** Offers the last gift whose progress the player has reached since the last call. */
function follow(player: Player): void {
  if (isInFirstHour(player)) {
    return
  }
  const kept = keptOf(player)
  for (const { type, far, gifts } of ROADS) {
    const now = far(player)
    const before = kept.reached[type] ?? 0
    const row =
      now > before &&
      gifts()
        .filter(({ id }) => id > before && id <= now)
        .at(-1)
    kept.reached[type] = now
    if (row) {
      offer(player, type, row)
    }
  }
}

/** Marks a tier as bought; after the last tier the gift ends. */
function deliver(player: Player, gift: Gift, tier: number, tiers: number): void {
  const bought = [...gift.buy_state, { key: tier, value: 1 }]
  const kept = keptOf(player)
  const isDone = bought.length >= tiers
  const next = { ...gift, buy_state: bought, handle_type: Number(isDone) }
  kept.gifts = kept.gifts.flatMap((one) => (one !== gift ? one : isDone ? [] : next))
  player.push(Tell.pushedGift, next)
}

/** Gifts for stages, floors, realms and levels of the hatchery, each offered for a while. */
export const progressGifts = part({
  name: 'progressGifts',
  login(player) {
    const kept = keptOf(player)
    // a gift that was ordered in time is delivered after its end, too
    const isAwaited = (gift: Gift) => player.facts.ordered || endOf(gift) + DAY > player.world.now()
    kept.gifts = kept.gifts.filter(isAwaited)
    for (const gift of kept.gifts.filter((one) => isLeft(player, one))) {
      player.push(Tell.pushedGift, gift)
    }
  },
  did: follow,
  sells(player, { id }) {
    for (const gift of keptOf(player).gifts) {
      const tiers = tiersOf(gift)
      const tier = tiers.indexOf(id) + 1
      const isNext = gift.type !== PushGiftType.egg || tier === gift.buy_state.length + 1
      if (tier > 0 && isNext && isLeft(player, gift) && !gift.buy_state.some(({ key }) => key === tier)) {
        return { deliver: () => deliver(player, gift, tier, tiers.length) }
      }
    }
    return undefined
  },
  texts: {
    /** "progress 1 10": offers the gift for stage 10 */
    progress(player, [type, id]) {
      const road = ROADS.find((one) => one.type === Number(type)) ?? player.refuse(Tip.unknownRequest)
      offer(player, road.type, road.gifts().find((row) => row.id === Number(id)) ?? player.refuse(Tip.unknownRequest))
    },
  },
})
