/*
 * Runs two permanent draws, one for spirits and one for lots, and reports the packs sold beside
 * them. Both draws share one function, and a settings record tells it which module, view and price
 * table to use; the module also keeps their counters apart. The day hook clears the mark of the
 * free draw but leaves the number of draws, on which claims of targets rest.
 */
import { Ask, Tell } from '../../proto'
import type { ViewName } from '../../src/app/registry'
import { targetKey } from '../../src/events/spirits/rules'
import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { achieve } from '../measures'
import { ModuleId } from '../modules'
import { isOpen } from '../openings'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { CALL, LOT } from '../tables/spirits'
import { uiidOf } from '../views'
import { purchasesOf } from './counts'
import { awardHunt, drawHunt } from './hunt/drawing'

/** keys of both draws: the number of draws, and whether today's free draw was used */
const [COUNT, FREE] = [1, 2]

/** tickets of a new player */
const WELCOME: readonly Reward[] = [
  [CALL, 10],
  [LOT, 10],
]

interface Draw {
  readonly module: number
  readonly view: ViewName
  readonly table: 'HatchXian' | 'PrayGod'
  readonly award: number
  readonly counts: readonly number[]
}
const SPIRITS: Draw = {
  module: ModuleId.XianLingModel,
  view: 'XianLingWin',
  table: 'HatchXian',
  award: ResAwardType.Xianling,
  counts: [1, 10, 100],
}
const LOTS: Draw = {
  module: ModuleId.PrayGodModel,
  view: 'PrayGodWin',
  table: 'PrayGod',
  award: ResAwardType.PrayGod,
  counts: [1, 10],
}

/** Draws once or several times; the first single draw of a day is free. */
function draw(player: Player, { module, view, table, award, counts }: Draw, cnt: number): void {
  // Checked first, so that zero, negative or odd numbers reach neither the price nor the counter.
  if (!counts.includes(cnt)) {
    player.refuse(Tip.unknownRequest)
  }
  if (!isOpen(player, uiidOf(view))) {
    player.refuse(Tip.notOpen)
  }
  // Only a single draw can be free: a first draw of 10 is paid in full and leaves the free one for
  // later.
  const isFree = cnt === 1 && player.get(module, FREE) === 0
  const [token, price] = cfg.get(table).get('Config').com_cost
  if (!isFree) {
    // A single draw costs the price from the table, while 10 draws cost 10 tokens whatever that
    // price is.
    player.pay([[token, cnt === 1 ? price : cnt]])
  }
  achieve(player, 'spirits', cnt)
  // Free draws count too. For a paid draw the spread of false adds nothing, so FREE keeps its
  // value.
  player.set(module, { [COUNT]: player.get(module, COUNT) + cnt, ...(isFree && { [FREE]: 1 }) })
  awardHunt(player, award, drawHunt(player, cfg.get('HatchXian').get('Pool').values, cnt))
}

const packs = () => cfg.get('HatchXian').get('Shop')

function tellShop(player: Player): void {
  const goods = packs().values.map(({ id }) => ({ key: id, value: player.get(...purchasesOf(id)) }))
  player.push(Tell.spiritShop, { goods })
}

/** Permanent draws of spirits and of lots. */
export const spiritDraws = part({
  name: 'spiritDraws',
  isOnlyShown: true,
  begin: (player) => player.give(WELCOME),
  day(player) {
    for (const { module } of [SPIRITS, LOTS]) {
      player.set(module, { [FREE]: 0 })
    }
    tellShop(player)
  },
  login: tellShop,
  sells: (_, { id }) => (packs().has(id) ? {} : undefined),
  sold(player, { row }) {
    if (packs().has(row.id)) {
      tellShop(player)
    }
  },
  requests: {
    [Ask.drawSpirit]: (player, { cnt }) => draw(player, SPIRITS, cnt),
    [Ask.drawLots]: (player, { cnt }) => draw(player, LOTS, cnt),
    [Ask.claimSpiritTarget](player, { id }) {
      const { target, award } = cfg.get('HatchXian').get('TargetAct').get(id) ?? player.refuse(Tip.unknownRequest)
      if (player.get(SPIRITS.module, targetKey(id))) {
        player.refuse(Tip.alreadyTaken)
      }
      // Reads the counter of the spirit module, so draws of lots don't bring a target nearer.
      if (player.get(SPIRITS.module, COUNT) < target) {
        player.refuse(Tip.notReached)
      }
      // The mark has its own key for each target and is what the first check reads, so a second
      // claim is refused.
      player.set(SPIRITS.module, { [targetKey(id)]: 1 })
      player.award(0, award)
    },
  },
})
