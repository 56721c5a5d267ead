/*
 * Counts the ads that a player watches in a day, gives a gift for each, and opens chests once the
 * count reaches their thresholds. The counters live in `state.adGifts`, and the client gets all of
 * them anew after each change. At the change of day, earned chests are handed to `keepOwed` before
 * the counters start again.
 */
import { Ask, Tell } from '../../proto'
import { AdGift } from '../../src/welfare/WelfareVal'
import { cfg } from '../config'
import { achieve } from '../measures'
import { type Player, type State, Tip } from '../Player'
import { part } from '../part'
import { keepOwed } from './dues'

declare module '../Player' {
  interface State {
    /** number of ads that were watched today, and the awards taken for them */
    adGifts?: { watched: number; last: number; gifts: { [id: number]: number }; chests: { [count: number]: number } }
  }
}

/**
 * Shared by all players as their empty state, so `take` and `openChest` build new objects. Writing
 * into it would change the counters of everyone who still has it.
 */
const NONE: NonNullable<State['adGifts']> = { watched: 0, last: 0, gifts: {}, chests: {} }
const pairs = (counts: { readonly [key: number]: number }) =>
  Object.entries(counts).map(([key, value]) => ({ key: Number(key), value }))

function tell(player: Player): void {
  const { watched, last, gifts, chests } = player.state.adGifts ?? NONE
  player.push(Tell.adGifts, {
    watch_count: watched,
    last_watch_time: last,
    award_state: pairs(chests),
    gift_state: pairs(gifts),
  })
}

function take(player: Player, id: number, way: number): void {
  const video = cfg.get('Video')
  // An id without a row is refused here; a row without a limit counts as 0 and is refused below as
  // sold out.
  const { limit = 0, award = [] } = video.get('Gift').get(id) ?? player.refuse(Tip.unknownRequest)
  const own = player.state.adGifts ?? NONE
  const taken = own.gifts[id] ?? 0
  if (taken >= limit) {
    player.refuse(Tip.soldOut)
  }
  if (way === AdGift.ticket) {
    player.pay([[video.get('Config').award ?? player.refuse(Tip.unknownRequest), 1]])
  }
  // With a limit of 3, the third gift raises its count from 2 to 3, and the next request stops at
  // the check above. `watched` rises with every gift, whichever it is, and that opens the chests.
  player.state.adGifts = {
    ...own,
    watched: own.watched + 1,
    last: player.world.now(),
    gifts: { ...own.gifts, [id]: taken + 1 },
  }
  achieve(player, 'ads')
  player.award(0, award)
  tell(player)
}

function openChest(player: Player, count: number): void {
  // `count` is both the chest's key and the number of ads it needs: chest 5 opens from `watched` 5
  // on.
  const award = cfg.get('Video').get('Config').target_award?.[count] ?? player.refuse(Tip.unknownRequest)
  const own = player.state.adGifts ?? NONE
  // Also sorts out the chests for `sendChests`, which offers all of them, including those not
  // earned or already opened.
  if (own.watched < count || own.chests[count]) {
    player.refuse(Tip.unknownRequest)
  }
  player.state.adGifts = { ...own, chests: { ...own.chests, [count]: 1 } }
  player.award(0, award)
}

/** Sends by mail, at the end of the day, the chests that the player has earned with ads and not opened. */
function sendChests(player: Player): void {
  const chests = Object.keys(cfg.get('Video').get('Config').target_award ?? {}).map(Number)
  keepOwed(player, { name: '观影有礼', claims: chests.map((count) => () => openChest(player, count)) })
}

/** Gifts of the day for watched ads, and chests for several of them. */
export const adGifts = part({
  name: 'adGifts',
  isOnlyShown: true,
  // The order matters: `openChest` reads the counters of the ending day, and after the reset it
  // would refuse every chest.
  day(player) {
    sendChests(player)
    player.state.adGifts = NONE
    tell(player)
  },
  login: tell,
  requests: {
    [Ask.takeAdGift]: (player, { id, type }) => take(player, id, type),
    [Ask.openAdChest](player, { key }) {
      openChest(player, key)
      tell(player)
    },
  },
})
