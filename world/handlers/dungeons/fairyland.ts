import { Ask, Tell } from '../../../proto'
import { ShopEnum } from '../../../src/app/items/ShopEnum'
import { FormConst } from '../../../src/app/items/teams/FormConst'
import { goodsKey, goodsOfKey, HARD, Keys, shopKey } from '../../../src/dungeons/fairyland/keys'
import { type NodeRow, NodeType } from '../../../src/dungeons/fairyland/tables'
import { FULL_HP } from '../../../src/items/rules'
import { cfg } from '../../config'
import { luck } from '../../luck'
import { ModuleId } from '../../modules'
import { stageOf } from '../../openings'
import { type Player, Tip, wholeCount } from '../../Player'
import { part } from '../../part'
import { guardsOf } from '../../tables/dungeons/guards'
import { easierStage } from '../../tables/plan'
import type { NetTeam } from '../../teams'
import { endFight, floorWithin, mustBeOpen, payFight } from './ground'
import { monsterTeam, woundsOf } from './wounds'

declare module '../../Player' {
  interface State {
    /** the player's stage at the beginning of today's run, and the strength of its last guards in relation to that stage */
    fairyland?: { stage: number; last?: number }
  }
}

const FAIRYLAND = ModuleId.FairylandModel
/** strength of the first guards in relation to the player's stage */
const EASY = 0.12
/** Range of the same strength for the last guards. It changes each day, so that some days are harder for a line-up. */
const LAST = { from: 0.12, to: 0.75, usual: 0.42 } as const
/** number of goods in a shop */
const OFFERED = 6
const { Fairyland: SHOP } = ShopEnum.ID

type Values = { readonly [key: number]: number }

const path = (): readonly NodeRow[] => cfg.get('Fairyland').get('Fairyland').get(HARD)?.values ?? []
const nodeAt = (player: Player, node: number): NodeRow =>
  path().find(({ cid }) => cid === node) ?? player.refuse(Tip.unknownRequest)
const passedBy = (player: Player): number => player.get(FAIRYLAND, Keys.passed)

/** Sends all values of the module, since the client keeps only those of the last message. */
function tell(player: Player): void {
  player.pushModule(FAIRYLAND, player.state.modules[FAIRYLAND] ?? {}, 1)
}

function change(player: Player, values: Values): void {
  player.state.modules[FAIRYLAND] = { ...player.state.modules[FAIRYLAND], ...values }
  tell(player)
}

function renew(player: Player): void {
  player.state.fairyland = undefined
  player.state.modules[FAIRYLAND] = { [Keys.hard]: HARD }
  tell(player)
}

// ---------------------------------------------------------------- fights

/**
 * The guards of a node. Their strength rises along the path in such a way that a line-up of the player's stage, with its
 * wounds, just beats the last ones.
 */
function guardsAt(player: Player, { cid, fight = 0 }: NodeRow): NetTeam {
  const { stage, last = LAST.usual } = player.state.fairyland ?? player.refuse(Tip.unknownRequest)
  const share = EASY + ((last - EASY) * cid) / path().length
  return monsterTeam(guardsOf({ fightId: fight, floor: cid, stage: easierStage(stage, share) }))
}

function tellGuards(player: Player): void {
  for (const row of path().filter(({ cid, type }) => type !== NodeType.shop && cid > passedBy(player))) {
    player.push(Tell.fairylandGuards, { level: row.cid, team: guardsAt(player, row) })
  }
}

/** The last passed node after a victory. Shops beside the path count as passed. */
function lastPassed(won: number): number {
  const next = path().find(({ cid }) => cid === won + 1)
  return next?.type === NodeType.shop ? lastPassed(won + 1) : won
}

const hpsOf = (player: Player): Values =>
  Object.fromEntries(
    Object.entries(player.facts.modules[FAIRYLAND] ?? {}).filter(([key]) => player.facts.partners[Number(key)]),
  ) as Values

/** Swaps the wounds of two partners that have exchanged their growth. */
function swapWounds(player: Player, partner: number, other: number): void {
  const { [partner]: own = FULL_HP, [other]: others = FULL_HP } = hpsOf(player)
  if (own !== others) {
    change(player, { [partner]: others, [other]: own })
  }
}

// ---------------------------------------------------------------- shops

/** Opens the shop of a node with a random choice of goods. */
function openShop(player: Player, node: number): void {
  const { type } = nodeAt(player, node)
  if (type !== NodeType.shop || node > passedBy(player) + 1) {
    player.refuse(Tip.unknownRequest)
  }
  if (player.get(FAIRYLAND, shopKey(node)) !== 1) {
    const all = [...(cfg.get('Shop').get('Goods').get(SHOP)?.values ?? [])]
    const count = Math.min(OFFERED, all.length)
    const drawn = Array.from({ length: count }, () => all.splice(Math.floor(player.world.random() * all.length), 1)[0])
    const goods = drawn.map((one) => [goodsKey(node, one?.cid ?? 0), 0])
    change(player, { [shopKey(node)]: 1, ...Object.fromEntries(goods) })
  }
}

function buy(player: Player, key: number, sent: number): void {
  const num = wholeCount(player, sent)
  const { goods = 0 } = goodsOfKey(key) ?? {}
  const bought = player.state.modules[FAIRYLAND]?.[key]
  const row = cfg.get('Shop').get('Goods').get(SHOP)?.get(goods)
  if (!row || bought === undefined) {
    player.refuse(Tip.unknownRequest)
  }
  const total = Number(bought) + num
  if ((row.limit && total > row.limit) || num > (row.once_limit ?? num)) {
    player.refuse(Tip.soldOut)
  }
  const [code, price] = row.cost ?? [0, 0]
  player.pay(price > 0 ? [[code, price * num]] : [])
  change(player, { [key]: total })
  player.award(0, [[row.item, (row.number ?? 1) * num]])
}

/** A path that the player walks once a day. Fallen partners recover on the next day. */
export const fairyland = part({
  name: 'fairyland',
  isOnlyShown: true,
  day: renew,
  login: tell,
  swapped: swapWounds,
  requests: {
    [Ask.endFairylandFight](player, { verify_data }) {
      mustBeOpen(player, 'FairylandMainView')
      const row = nodeAt(player, passedBy(player) + 1)
      const { normal } = cfg.get('Fairyland').get('Config')
      const order = { fightId: normal, lineUp: FormConst.FairyLand, rival: guardsAt(player, row) }
      let hps: Values = {}
      const shares = { left_hps: hpsOf(player) }
      const fight = endFight(player, { ...order, shares }, verify_data, (one) => {
        hps = woundsOf(one)
      })
      const passed = fight ? lastPassed(row.cid) : passedBy(player)
      change(player, { ...hps, [Keys.passed]: passed, [Keys.finished]: Number(passed >= path().length) })
      if (fight) {
        payFight(player, normal, row.award)
      }
    },
    [Ask.openFairylandShop]: (player, { level }) => openShop(player, level),
    [Ask.buyInFairyland]: (player, { goods_id_key, num }) => buy(player, goods_id_key, num),
    [Ask.fairyland](player) {
      mustBeOpen(player, 'FairylandMainView')
      const last = LAST.from + (LAST.to - LAST.from) * luck(player.world.today())
      player.state.fairyland ??= { stage: stageOf(player), last }
      tell(player)
      tellGuards(player)
    },
  },
  texts: {
    /** "fairyland 4": sets the number of nodes that are passed */
    fairyland: (player, [node]) => change(player, { [Keys.passed]: floorWithin(node, path().length) }),
  },
})
