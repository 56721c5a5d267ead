import { Ask, Tell } from '../../proto'
import { kindOf } from '../../src/app/cfg/kinds'
import type { ItemPair } from '../../src/app/cfg/rows'
import { SystemType } from '../../src/app/items/GameEnum'
import { DAY } from '../../src/app/spans'
import { cfg } from '../config'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { headOfSkin, lastingLooks } from '../tables/role/looks'
import { SILK } from '../tables/welfare/things'
import { pushHero } from './role'
import { LISTS, lookRow, lookRows, lose, owns, plainLooks, takeOff, wear } from './wearing'

declare module '../Player' {
  interface State {
    /** look -> time at which it ends */
    looks: { [code: number]: number }
    /** look that has ended -> its stars */
    lookStars?: { [code: number]: number }
  }
}

const FOREVER = 4_000_000_000
const KINDS = [
  SystemType.Head,
  SystemType.Image,
  SystemType.HeadFrame,
  SystemType.Title,
  SystemType.Rider,
  SystemType.BackDecoration,
  SystemType.ExploreBg,
  SystemType.FarmBg,
  SystemType.CallingCard,
] as const

function tell(player: Player, code: number): void {
  const time = player.state.looks[code] ?? 0
  player.push(Tell.look, { uid: code, expiration_time: time > player.world.now() ? time : 0 })
}

function give(player: Player, code: number): void {
  const list = LISTS[kindOf(code) as keyof typeof LISTS]
  const { hero, looks } = player.state
  const { day = 0, condition } = lookRow(player, code)
  if (!day && looks[code] && condition) {
    player.giveForDouble(condition, 1)
    return
  }
  looks[code] = day ? Math.max(looks[code] ?? 0, player.world.now()) + day * DAY : FOREVER
  if (list && !hero[list]?.some(({ key }) => key === code)) {
    // a look that has ended before gets its stars back
    hero[list] = [...(hero[list] ?? []), { key: code, value: player.state.lookStars?.[code] ?? 0 }]
    pushHero(player)
  }
  // sent after the hero's record, from which the window of a new look reads
  tell(player, code)
  const head = headOfSkin.get(code)
  if (head && !looks[head]) {
    give(player, head)
  }
}

/** Gives several copies one after the other: each of them adds days or the item for a star. */
function giveAll(player: Player, code: number, count: number): void {
  for (let copy = 0; copy < count; copy++) {
    give(player, code)
  }
}

/** Gives the looks that all players have. */
function givePlain({ state: { hero, looks } }: Player): void {
  for (const code of plainLooks) {
    const list = LISTS[kindOf(code) as keyof typeof LISTS]
    looks[code] = FOREVER
    if (list && !hero[list]?.some(({ key }) => key === code)) {
      hero[list] = [...(hero[list] ?? []), { key: code, value: 0 }]
    }
  }
}

/**
 * Turns the item of a look into the look if the player doesn't have it, or if its time is over. Further items raise its stars.
 */
function openItems(player: Player): void {
  const { looks, items } = player.facts
  const now = player.world.now()
  const opened = lookRows.filter(
    ({ id, condition }) => condition && (items[condition] ?? 0) > 0 && !((looks[id] ?? 0) > now),
  )
  for (const { id, condition = 0 } of opened) {
    player.pay([[condition, 1]])
    give(player, id)
  }
}

/** The next star of a look that the player owns, with its price in chips of the look. */
function nextStar(player: Player, code: number): { readonly id: number; readonly cost: ItemPair } | undefined {
  const own = player.facts.hero[LISTS[kindOf(code) as keyof typeof LISTS]]?.find(({ key }) => key === code)
  if (!own) {
    return undefined
  }
  const { condition, quality = 0, system } = lookRow(player, code)
  const next = cfg
    .get('Image')
    .get('ImageUpStar')
    .get(own.value ?? 0, 1)
  const chips = next?.[`fragment_cost${quality}`]
  return next && condition && !system && chips !== undefined ? { id: next.id, cost: [condition, chips] } : undefined
}

/** Trades items of looks that can't rise any more for silk. */
function tradeSpares(player: Player): void {
  for (const [item, { id, silk }] of lastingLooks) {
    const spare = player.count(item)
    if (spare > 0 && owns(player, id) && !nextStar(player, id)) {
      player.give([[item, -spare]])
      player.award(0, [[SILK, silk * spare]])
    }
  }
}

function endOld(player: Player): void {
  const { looks } = player.facts
  const now = player.world.now()
  const ended = Object.keys(looks)
    .map(Number)
    .filter((code) => (looks[code] ?? 0) <= now)
  for (const code of ended) {
    delete player.state.looks[code]
    lose(player, code)
    tell(player, code)
  }
  if (ended.length > 0) {
    pushHero(player)
  }
}

function goOn(player: Player): void {
  openItems(player)
  tradeSpares(player)
  endOld(player)
}

function addStar(player: Player, code: number): void {
  const list = LISTS[kindOf(code) as keyof typeof LISTS]
  const { hero } = player.state
  const { id, cost } = nextStar(player, code) ?? player.refuse(Tip.unknownRequest)
  player.pay([cost])
  hero[list] = hero[list]?.map((one) => (one.key === code ? { key: code, value: id } : one))
  pushHero(player)
}

/** Looks of heroes. */
export const looks = part({
  name: 'looks',
  begin(player) {
    player.state.looks = {}
    givePlain(player)
  },
  login(player) {
    goOn(player)
    for (const code of Object.keys(player.state.looks)) {
      tell(player, Number(code))
    }
  },
  second: goOn,
  gives: Object.fromEntries(KINDS.map((kind) => [kind, giveAll])),
  requests: {
    [Ask.unlockLook](player, { uid }) {
      const { condition = 0 } = lookRow(player, uid)
      if (player.state.looks[uid] || !condition) {
        player.refuse(Tip.unknownRequest)
      }
      player.pay([[condition, 1]])
      give(player, uid)
    },
    [Ask.wearLook](player, { uid }) {
      wear(player, uid)
      pushHero(player)
    },
    [Ask.look](player, { uid }) {
      tell(player, uid ?? player.refuse(Tip.unknownRequest))
    },
    [Ask.ride](player, { code }) {
      if (code) {
        wear(player, code)
      } else {
        takeOff(player, SystemType.Rider)
      }
      pushHero(player)
    },
    [Ask.starRobe]: (player, { code }) => addStar(player, code),
    [Ask.starMount]: (player, { code }) => addStar(player, code),
    [Ask.starBackDecoration]: (player, { code }) => addStar(player, code),
  },
})
