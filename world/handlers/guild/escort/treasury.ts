// The treasure house of a guild: its treasures come from escorts, and members turn cards to get them.
import { Ask, Tell } from '../../../../proto'
import { combineItems } from '../../../../src/app/items/props'
import { sum } from '../../../../src/guild/escort/rules'
import { cfg } from '../../../config'
import { type Player, type Reward, wholeCount } from '../../../Player'
import { part } from '../../../part'
import { GuildTip } from '../../../tables/guild'
import { EscortTip } from '../../../tables/guild/escort'
import type { World } from '../../../World'
import { guildOf } from '../records'
import { lookAt } from './people'
import { cardsOf, config, matesHere, type Territory, tellHouse } from './territories'

/**
 * The number of rows that `open` keeps in `house.finds`; older rows drop off the front.
 */
const FINDS = 50

/** Draws an index by the weights. */
function draw(world: World, shares: readonly number[]): number {
  // With weights [2, 3, 5] and a random value of 0.4, `left` starts at 4, falls to 2 and then to
  // -1, so index 1 is drawn.
  let left = world.random() * sum(shares)
  const at = shares.findIndex((share) => {
    left -= share
    return left < 0
  })
  // An empty list or weights of zero give -1 from `findIndex`; callers get 0 instead and must cope
  // with a missing entry there.
  return Math.max(0, at)
}

/**
 * The stock of boxes serves as the weights, so a kind with more boxes comes up more often. The box
 * leaves the given array at once, and the next call draws from the rest.
 */
function openBox(world: World, treasure: number[]): { kind: number; find: Reward[] } {
  const at = draw(world, treasure)
  treasure[at] = (treasure[at] ?? 0) - 1
  const {
    drop_list_c = [],
    drop_num = [],
    drop_rate = [],
  } = cfg
    .get('Prop')
    .get('Drop')
    .get(config().treasury_use_id[at] ?? 0) ?? {}
  const thing = draw(world, drop_rate)
  const code = drop_list_c[thing]
  // Kinds count from 1 because `turn` reads 0 as a card that is still free.
  return { kind: at + 1, find: code === undefined ? [] : [[code, drop_num[thing] ?? 1]] }
}

function turn(player: Player, kinds: readonly number[], asked: number): void {
  const cards = cardsOf(player)
  for (const [at, kind] of kinds.entries()) {
    // The first box goes to the card the player chose if that is free, the others to the first
    // free card. Without a free card the kind isn't shown, but its find is still awarded.
    const free = at === 0 && cards[asked] === 0 ? asked : cards.indexOf(0)
    if (free >= 0) {
      cards[free] = kind
    }
  }
  player.state.escort = { ...player.state.escort, cards, laid: player.world.today() }
}

const houseOf = (player: Player): Territory => {
  const guild = guildOf(player) ?? player.refuse(GuildTip.gone)
  return lookAt(player.world, guild)
}

function open(player: Player, asked: number, isQuick: boolean): void {
  const { world, state } = player
  const house = houseOf(player)
  const stored = sum(house.treasure)
  const [key, price] = config().treasury_cost
  if (stored === 0) {
    player.refuse(EscortTip.noTreasure)
  }
  // With 7 boxes stored, 13 keys and a price of 2, a quick opening takes 6. Too few keys still
  // give 1, so the payment is never for nothing.
  const count = isQuick ? Math.max(1, Math.min(stored, Math.floor(player.count(key) / price))) : 1
  player.pay([[key, wholeCount(player, count * price)]])
  const boxes = Array.from({ length: count }, () => openBox(world, house.treasure))
  const finds = combineItems(boxes.flatMap(({ find }) => find))
  turn(
    player,
    boxes.map(({ kind }) => kind),
    asked,
  )
  const told = finds.map(([code, number]) => [state.name, String(code), String(number)])
  house.finds = [...house.finds, ...told].slice(-FINDS)
  const guild = guildOf(player)
  for (const mate of guild ? matesHere(world, guild) : []) {
    tellHouse(mate, house)
    // `act` 1 carries just the new rows, while the answer to `Ask.treasury` sends the whole kept
    // list with 0.
    mate.push(Tell.treasuryLog, { act: 1, list: told.map((params) => ({ params })) })
  }
  player.award(0, finds)
}

export const guildTreasury = part({
  name: 'guildTreasury',
  requests: {
    [Ask.treasury](player) {
      const house = houseOf(player)
      tellHouse(player, house)
      player.push(Tell.treasuryLog, { act: 0, list: house.finds.map((params) => ({ params })) })
    },
    [Ask.openTreasure]: (player, { idx, quick }) => open(player, idx, quick === 1),
  },
})
