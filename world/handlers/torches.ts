import { Ask } from '../../proto'
import { ExploreVal } from '../../src/home/ExploreVal'
import { FIRST_TORCH, MOST_SHARES, TORCH_SHARE } from '../../src/home/rules'
import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { achieve } from '../measures'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { SPARE_LAMP } from '../tables/home/torches'
import { secondsAway } from './awayBattle'
import { Period, tally } from './counts'
import { EXPLORE } from './idleIncome'

const { torch_id, torch_start_time, torch_add_time, torch_share_times, forevent_zhufu, guanka } = ExploreVal.Keys
const MISSING_SHOP = 902

const rowOf = (player: Player, torch: number) =>
  cfg.get('Explore').get('Torch').get(torch) ?? player.refuse(Tip.unknownRequest)

const times = ([code, count]: Reward, num: number): Reward => [code, count * num]

function checkCount(player: Player, num: number): void {
  if (!(Number.isInteger(num) && num > 0)) {
    player.refuse(Tip.unknownRequest)
  }
}

const endOf = (player: Player): number => player.get(EXPLORE, torch_start_time) + player.get(EXPLORE, torch_add_time)
const isBlessed = (player: Player): boolean => player.get(EXPLORE, forevent_zhufu) === 1

/** The permanent torch burns from now on. Like any other one, it counts as lit once for each of its times. */
function burnOn(player: Player): void {
  const { time = 0 } = rowOf(player, FIRST_TORCH)
  player.set(EXPLORE, { [torch_id]: FIRST_TORCH, [torch_start_time]: player.world.now(), [torch_add_time]: time })
}

/** Makes the first torch permanent. A better torch that is lit burns down first; fuel that isn't needed any more comes back. */
function bless(player: Player, price: Reward): void {
  player.pay([price])
  const left = Math.max(0, endOf(player) - player.world.now())
  const torch = player.get(EXPLORE, torch_id)
  player.set(EXPLORE, { [forevent_zhufu]: 1 })
  if (torch > FIRST_TORCH && left > 0) {
    return
  }
  const { cost = [0, 1], time = 1 } = rowOf(player, FIRST_TORCH)
  const unburnt = torch === FIRST_TORCH ? Math.floor(left / time) : 0
  burnOn(player)
  if (unburnt > 0) {
    player.award(ResAwardType.CommonWin, [times(cost, unburnt)])
  }
}

/** A torch ends only once the player has been there at its end: otherwise it waits for him. */
function burnDown(player: Player): void {
  const torch = player.get(EXPLORE, torch_id)
  if (torch === 0 || endOf(player) > player.presentAt) {
    return
  }
  if (!isBlessed(player)) {
    player.set(EXPLORE, { [torch_id]: 0 })
    return
  }
  burnOn(player)
  if (torch === FIRST_TORCH) {
    achieve(player, 'torches')
  }
}

/** A torch that was burning when the player left burns on when he is back. */
function waitFor(player: Player): void {
  if (player.get(EXPLORE, torch_id) > 0 && endOf(player) > player.state.seen) {
    player.set(EXPLORE, { [torch_start_time]: player.get(EXPLORE, torch_start_time) + secondsAway(player) })
  }
}

/** Trades further lamps for another thing, once the first torch is permanent. */
function changeSpareLamps(player: Player): void {
  const [lamp, price] = rowOf(player, FIRST_TORCH).privilege_cost ?? [0, 1]
  const spare = isBlessed(player) ? Math.floor(player.count(lamp) / price) : 0
  if (spare > 0) {
    player.pay([[lamp, spare * price]])
    player.award(ResAwardType.CommonWin, [times(SPARE_LAMP, spare)])
  }
}

/** Lights a torch. The same torch burns longer; another one is replaced. */
function light(player: Player, torch: number, num: number): void {
  const { cost = [0, 1], time = 0 } = rowOf(player, torch)
  player.pay([times(cost, num)])
  const now = player.world.now()
  const end = endOf(player)
  const isSame = player.get(EXPLORE, torch_id) === torch && end > now
  player.set(EXPLORE, {
    [torch_id]: torch,
    [torch_start_time]: isSame ? end : now,
    [torch_add_time]: time * num,
  })
}

function use(player: Player, torch: number, num: number): void {
  checkCount(player, num)
  const { open = 0, privilege_cost } = rowOf(player, torch)
  if (player.get(EXPLORE, guanka) < open) {
    player.refuse(Tip.notOpen)
  }
  if (torch === FIRST_TORCH && isBlessed(player)) {
    player.refuse(Tip.unknownRequest)
  }
  if (privilege_cost && player.count(privilege_cost[0]) >= privilege_cost[1]) {
    bless(player, privilege_cost)
    achieve(player, 'torches')
  } else {
    light(player, torch, num)
    achieve(player, 'torches', num)
  }
}

/** The price for composing torches. For a single one, missing stones can be paid for. */
function composePrice(player: Player, cnt: number): Reward[] {
  const { compose_cost = [0, 1] } = cfg.get('Explore').get('Config')
  const [stone, needed] = times(compose_cost, cnt)
  const missing = needed - player.count(stone)
  const goods = cfg
    .get('Shop')
    .get('Goods')
    .get(MISSING_SHOP)
    ?.values.find(({ item }) => item === stone)
  if (missing <= 0 || cnt > 1 || !goods?.cost) {
    return [[stone, needed]]
  }
  return [[stone, needed - missing], times(goods.cost, missing)].filter(([, count]) => (count ?? 0) > 0) as Reward[]
}

/** Gives the material for the first torch, for a watched ad or a share. */
export function oneTorch(player: Player): void {
  player.award(ResAwardType.CommonWin, [rowOf(player, FIRST_TORCH).cost ?? [0, 1]])
}

/** Torches, which make the idle battle faster. They burn only while the player is there. */
export const torches = part({
  name: 'torches',
  isOnlyShown: true,
  login: waitFor,
  second: burnDown,
  changed: changeSpareLamps,
  requests: {
    [Ask.lightTorch]: (player, { id, num }) => use(player, id, num),
    [Ask.buyTorches](player, { id, num }) {
      checkCount(player, num)
      const { cost = [0, 1], buy, open = 0 } = rowOf(player, id)
      if (player.get(EXPLORE, guanka) < open) {
        player.refuse(Tip.notOpen)
      }
      player.pay([times(buy ?? player.refuse(Tip.notOpen), num)])
      player.award(ResAwardType.CommonWin, [[cost[0], num]])
    },
    [Ask.composeTorch](player, { cnt }) {
      checkCount(player, cnt)
      player.pay(composePrice(player, cnt))
      const { compose_get } = cfg.get('Explore').get('Config')
      player.award(ResAwardType.CommonWin, [times(compose_get ?? player.refuse(Tip.notOpen), cnt)])
    },
  },
  did(player, { id, body }) {
    if (id === Ask.noteShare && body.type === TORCH_SHARE && player.get(EXPLORE, torch_share_times) < MOST_SHARES) {
      tally(player, [EXPLORE, torch_share_times], 1, Period.day)
      oneTorch(player)
    }
  },
})
