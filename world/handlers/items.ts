import { Ask, Tell } from '../../proto'
import { kindOf } from '../../src/app/cfg/kinds'
import type { PropRow } from '../../src/app/cfg/rows'
import { SystemType } from '../../src/app/items/GameEnum'
import { broughtIn, byTime as inThings } from '../../src/app/items/hours'
import { CHIP, JADE, LING_QI } from '../../src/app/items/things'
import { cfg } from '../config'
import { achieve } from '../measures'
import { ModuleId } from '../modules'
import type { Player, Reward } from '../Player'
import { Tip, wholeCount } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { DropRule } from '../tables/items'
import { isFullStar } from './partnerRecords'

/** module of the idle battle, with its income level */
const EXPLORE = ModuleId.ExploreModel
const GAIN_LEVEL = 4
const Award = { common: 0, compose: 8 } as const

function itemRow(player: Player, code: number): PropRow {
  return cfg.get('Prop').get('Prop').get(code) ?? player.refuse(Tip.unknownRequest)
}

/** The contents of `count` boxes with this drop record. */
export function opened(player: Player, id: number, count: number, choice: number | undefined): Reward[] {
  const {
    drop_rule,
    drop_list_c = [],
    drop_num = [],
    by_time,
  } = cfg.get('Prop').get('Drop').get(id) ?? player.refuse(Tip.unknownRequest)
  const all = drop_list_c.map((code, at): Reward => [code, drop_num[at] ?? 1])
  if (by_time) {
    return all.map(([resource, minutes]) => incomeOf(player, resource, minutes * count))
  }
  if (drop_rule === DropRule.choice) {
    const [code, number] = all[choice ?? -1] ?? player.refuse(Tip.unknownRequest)
    return [[code, number * count]]
  }
  if (drop_rule === DropRule.oneOf) {
    const draw = () => all[Math.floor(player.world.random() * all.length)] as Reward
    return together(Array.from({ length: count }, draw))
  }
  return all.map(([code, number]) => [code, number * count])
}

const isChip = (code: number): boolean => kindOf(code) === SystemType.PartnerChip

/** Whether chips of a partner can be traded for others, which needs a partner with all stars. */
function isSurplus(player: Player, code: number): boolean {
  const partner = player.facts.partners[code - CHIP]
  return isChip(code) && !!partner && isFullStar(partner)
}

/** Whether things can be turned back after their use; such uses don't count for tasks. */
function isTurnedOnly(player: Player, code: number, contents: readonly Reward[]): boolean {
  const leadsBack = ([one]: Reward) => isSurplus(player, one) && itemRow(player, one).use_id?.includes(code)
  return isChip(code) || contents.every(leadsBack)
}

function use(player: Player, code: number, count: number, choice?: number): Reward[] {
  const { use_id, use_number = 1 } = itemRow(player, code)
  if (!use_id || (isChip(code) && !isSurplus(player, code))) {
    player.refuse(Tip.unknownRequest)
  }
  player.pay([[code, count * use_number]])
  const contents = use_id.flatMap((id) => opened(player, id, count, choice))
  achieve(player, 'things', isTurnedOnly(player, code, contents) ? 0 : count)
  return contents
}

const incomesOf = (player: Player) => cfg.get('Explore').get('Idle').get(player.get(EXPLORE, GAIN_LEVEL)) ?? {}

/** The income of a resource in this many minutes. */
const incomeOf = (player: Player, resource: number, minutes: number): Reward => [
  resource,
  Math.trunc(broughtIn(resource, minutes, incomesOf(player))),
]

/** Turns an award that is given in minutes of income into a number of things. */
export const byTime = (player: Player, award: Reward): Reward => inThings(award, incomesOf(player))

/** Plain items: currencies, materials, boxes, chips. */
export const items = part({
  name: 'items',
  isOnlyShown: true,
  begin(player) {
    player.give([
      [JADE, 500],
      [LING_QI, 300],
      [20401001, 1],
    ])
  },
  login(player) {
    for (const code of player.lost('item').filter((one) => !player.count(Number(one)))) {
      player.push(Tell.thing, { code: Number(code), count: '0' })
    }
    for (const [code, count] of Object.entries(player.state.items)) {
      player.push(Tell.thing, { code: Number(code), count: String(count) })
    }
  },
  gives: {
    [SystemType.Item](player, code, count) {
      const left = Math.max(0, player.count(code) + count)
      if (left > 0) {
        player.state.items[code] = left
      } else {
        delete player.state.items[code]
        player.lose('item', code)
      }
      player.push(Tell.thing, { code, count: String(left) })
    },
  },
  requests: {
    [Ask.useThing](player, { code, count, index }) {
      player.award(Award.common, use(player, code, wholeCount(player, count), index))
    },
    [Ask.composeThing](player, { code }) {
      const target = code - CHIP
      const kind = kindOf(target)
      const chips =
        player.world.parts.map((one) => one.chips?.[kind]).find(Boolean) ?? player.refuse(Tip.unknownRequest)
      player.pay([[code, chips(target)]])
      // only partners have an award window; other companions have a window of their own
      if (kind === SystemType.DevelopmentPartner) {
        player.award(Award.compose, [[target, 1]])
      } else {
        player.give([[target, 1]])
      }
    },
    [Ask.sellThing](player, { code, count }) {
      const [coin, worth] = itemRow(player, code).return_prop ?? player.refuse(Tip.unknownRequest)
      const sold = wholeCount(player, count)
      player.pay([[code, sold]])
      player.award(Award.common, [[coin, worth * sold]])
    },
    // the client reports a missing thing, which a server could answer with an offer
    [Ask.noteMissingThing]() {},
    [Ask.useThings](player, { use_list }) {
      const gained = use_list.flatMap(({ key, value }) => use(player, key, wholeCount(player, value)))
      player.award(Award.common, together(gained))
    },
  },
})
