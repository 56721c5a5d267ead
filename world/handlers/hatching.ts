import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { hasBoughtFirst } from '../../src/commerce/charge/firstCharge'
import { HatchVal, SCORE_ROUNDS } from '../../src/life/hatch/HatchVal'
import { WelfareVal } from '../../src/welfare/WelfareVal'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { stageOf } from '../openings'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { allCharms } from '../tables/items/charms'
import { ALL, materials, partnerResult, QUALITIES } from '../tables/life/hatching'
import { byTime } from './items'

declare module '../Player' {
  interface State {
    /** things that automatic hatching has found and the player hasn't taken yet, and the time of the next find */
    hatchBag?: { found: [code: number, count: number][]; next: number }
  }
}

const HATCH = ModuleId.HatchModel
const { Keys } = HatchVal
const AWARD = 9
const SCORE = 5
/** seconds between two finds of automatic hatching at normal speed */
const PACE = 3
/** strength of the effect that shows a result */
const EFFECT = 2

const config = () => cfg.get('Hatch').get('Config')
const value = (player: Player, key: keyof typeof Keys): number => player.get(HATCH, Keys[key])
const bagOf = ({ state }: Player) => state.hatchBag ?? { found: [], next: 0 }

interface Found {
  readonly id: number
  readonly item: Reward
  readonly minutes?: number
}

function oneOf<T>(player: Player, list: readonly T[]): T | undefined {
  return list[Math.floor(player.world.random() * list.length)]
}

/** Draws a partner by the chances of the level, the best quality first, or else a material. */
function roll(player: Player): Found {
  const row = cfg.get('Hatch').get('Level').get(value(player, 'level'))
  const charged = hasBoughtFirst({ get: (key) => player.get(ModuleId.ChargeModel, key) })
  const known = (charged ? row?.partner2 : row?.partner) ?? []
  let chance = player.world.random() * ALL
  for (let place = QUALITIES.length; place > 0; place--) {
    chance -= row?.[`${charged ? 'items_' : 'item_'}${place}`] ?? 0
    const quality = QUALITIES[place - 1]
    const code =
      chance < 0 &&
      oneOf(
        player,
        known.filter((one) => cfg.get('Partner').get('Partner').get(one)?.quality === quality),
      )
    if (code) {
      return { id: partnerResult(code), item: [code, 1] }
    }
    if (chance < 0) {
      break
    }
  }
  const all = materials.reduce((sum, { weight }) => sum + weight, 0)
  const ends = materials.map((_, at) => materials.slice(0, at + 1).reduce((sum, { weight }) => sum + weight, 0))
  const place = player.world.random() * all
  return withIncome(player, materials[ends.findIndex((end) => place < end)] ?? (materials[0] as Found))
}

/** Materials that are worth a time of income: their number grows with the player's income. */
function withIncome(player: Player, { id, item, minutes = 0 }: Found): Found {
  const [code, count] = item
  return { id, item: minutes > 0 ? [code, Math.max(count, byTime(player, [code, minutes])[1])] : item }
}

function tell(player: Player, { id, item: [key, count] }: Found, trans: Message<'Res_Hatch'>['trans'] = []): void {
  const data = [{ key, value: String(count) }]
  player.pushLast(Tell.hatching, { data, trans, show: [], others: [], effect_lv: [EFFECT], id: [id] })
}

/** Counts hatched eggs towards the hatchery's level and score. */
function learn(player: Player, eggs: number): void {
  player.set(HATCH, {
    [Keys.exp]: value(player, 'exp') + eggs,
    [Keys.score]: value(player, 'score') + SCORE * eggs,
    [Keys.total_times]: value(player, 'total_times') + eggs,
    [Keys.day_times]: value(player, 'day_times') + eggs,
  })
}

/** The fastest speed at the hatchery's level; the card allows the first speed at any level. */
function speedOf(player: Player): number {
  const known = cfg
    .get('Hatch')
    .get('Level')
    .values.filter(({ id }) => id <= value(player, 'level'))
    .map(({ speed_show = 0 }) => speed_show)
  const fastest = Math.max(0, ...known)
  const steps = Object.entries(config().hatch_speed ?? {}).filter(([, speed]) => (speed ?? 0) <= fastest)
  return Math.max(1, ...steps.map(([step]) => Number(step)))
}

const hasCard = ({ state }: Player): boolean => state.cards?.[WelfareVal.ActId.yuecard] !== undefined

/** How many times faster eggs hatch; 1 without the card. */
export const hatchSpeed = (player: Player): number =>
  (hasCard(player) && config().hatch_speed?.[value(player, 'speed_up')]) || 1

/** Whether a charm begins to work at once, which it does while the player is online. */
const strikesAtOnce = ({ isOnline }: Player, { item: [code] }: Found): boolean =>
  isOnline && allCharms.some(({ id }) => id === code)

/** Hatches the eggs that are due since the last call, also for the time of the player's absence. */
function findDue(player: Player, isSeen = true, until = player.world.now()): Found[] {
  const { found, next } = bagOf(player)
  const [egg, price] = config().cost ?? [0, 1]
  const times = value(player, 'auto_times')
  if (value(player, 'auto_flag') !== 1) {
    return []
  }
  const room = Math.min(config().auto_max ?? 0, Math.floor(player.count(egg) / price)) - times
  if (room <= 0) {
    player.set(HATCH, { [Keys.auto_flag]: 0 })
    return []
  }
  const pace = PACE / hatchSpeed(player)
  const count = Math.min(room, 1 + Math.floor((until - next) / pace))
  if (count <= 0) {
    return []
  }
  const all = Array.from({ length: count }, () => roll(player))
  const [struck, kept] = [true, false].map((strikes) =>
    all.filter((one) => (isSeen && strikesAtOnce(player, one)) === strikes).map(({ item }) => item),
  )
  player.give(struck ?? [])
  player.state.hatchBag = {
    found: [...found, ...(kept ?? []).map((item) => [...item] as [number, number])],
    next: next + count * pace,
  }
  player.set(HATCH, { [Keys.auto_times]: times + count })
  learn(player, count)
  return all
}

/** Starts automatic hatching. A repeated start doesn't make the next find come earlier. */
function startFinding(player: Player): void {
  const { found, next } = bagOf(player)
  player.state.hatchBag = { found, next: Math.max(next, player.world.now()) }
}

/** Adds up equal things, but lists each new partner separately. */
function summed({ state }: Player, found: readonly Reward[]): Reward[] {
  const isNew = ([code]: Reward) => cfg.get('Partner').get('Partner').has(code) && !state.partners[code]
  return [...found.filter(isNew), ...together(found.filter((one) => !isNew(one)))]
}

function tellBag(player: Player): void {
  const data = bagOf(player).found.map(([key, count]) => ({ key, value: String(count) }))
  player.push(Tell.hatched, { data })
}

function takeBag(player: Player): void {
  const { found } = bagOf(player)
  const [egg, price] = config().cost ?? [0, 1]
  const times = value(player, 'auto_times')
  if (times > 0) {
    player.pay([[egg, price * times]])
  }
  player.state.hatchBag = { found: [], next: 0 }
  player.set(HATCH, { [Keys.auto_times]: 0, [Keys.auto_flag]: 0 })
  // sent also without finds, since the client may still show old ones
  player.push(Tell.hatched, { data: [] })
  if (found.length > 0) {
    player.award(AWARD, summed(player, found))
  }
}

/** Claims score awards: one, or all with `wanted` 0. The state is a text with the digits of the claimed rounds. */
function takeScore(player: Player, wanted: number): void {
  const { point_reward } = config()
  const taken = player.text(HATCH, Keys.score_state)
  const due = SCORE_ROUNDS.filter((round) => {
    const [points = Number.POSITIVE_INFINITY] = point_reward?.[round] ?? []
    const isMeant = wanted === 0 || wanted === round
    return isMeant && !taken.includes(String(round)) && value(player, 'score') >= points
  })
  if (due.length === 0) {
    player.refuse(Tip.unknownRequest)
  }
  const state = taken + due.join('')
  const isOver = state.length >= SCORE_ROUNDS.length
  const [pointsOfAll = 0] = point_reward?.[SCORE_ROUNDS.length] ?? []
  player.set(HATCH, {
    [Keys.score_state]: isOver ? '' : state,
    [Keys.score_round]: isOver ? 1 : Math.min(5, value(player, 'score_round') + due.length),
    [Keys.score]: value(player, 'score') - (isOver ? pointsOfAll : 0),
  })
  player.award(
    0,
    due.map((round) => {
      const [, code = 0, count = 0] = point_reward?.[round] ?? []
      return byTime(player, [code, count])
    }),
  )
}

/** Spirit eggs: hatched one by one, or automatically into a bag. */
export const hatching = part({
  name: 'hatching',
  isOnlyShown: true,
  begin(player) {
    player.set(HATCH, { [Keys.level]: 1, [Keys.score_round]: 1 })
  },
  login(player) {
    findDue(player, false)
    tellBag(player)
  },
  day(player) {
    player.set(HATCH, { [Keys.day_times]: 0 })
  },
  cardEnds(player, until) {
    if (findDue(player, false, until).length > 0) {
      tellBag(player)
    }
  },
  second(player) {
    for (const one of findDue(player)) {
      tell(player, one)
    }
  },
  changed(player) {
    // the speed belongs to the card
    if (value(player, 'speed_up') > 0 && !hasCard(player)) {
      player.set(HATCH, { [Keys.speed_up]: 0 })
    }
  },
  requests: {
    [Ask.hatch](player) {
      const [egg, price] = config().cost ?? player.refuse(Tip.unknownRequest)
      // eggs that automatic hatching has used are paid only later
      if (player.count(egg) < price * (value(player, 'auto_times') + 1)) {
        player.refuse(Tip.lacksItem, player.world.nameOf(egg))
      }
      player.pay([[egg, price]])
      const one = roll(player)
      learn(player, 1)
      tell(player, one, player.gain([one.item]).trans)
    },
    [Ask.upgradeHatchery](player) {
      const level = value(player, 'level')
      const next = cfg
        .get('Hatch')
        .get('Level')
        .get(level + 1)
      const { level_open_explore = 0, level_open_num = 0 } = config()
      const isReady = stageOf(player) > level_open_explore && value(player, 'total_times') >= level_open_num
      if (!next || !isReady || value(player, 'exp') < (next.exp ?? 0)) {
        player.refuse(Tip.unknownRequest)
      }
      player.set(HATCH, { [Keys.level]: level + 1 })
    },
    [Ask.takeHatched]: takeBag,
    [Ask.hatchByItself](player, { quick, auto }) {
      const row = cfg.get('Hatch').get('Level').get(value(player, 'level'))
      if ((quick === 1 && !hasCard(player)) || (auto === 1 && !row?.auto_open)) {
        player.refuse(Tip.notOpen)
      }
      startFinding(player)
      player.set(HATCH, { [Keys.speed_up]: quick === 1 ? speedOf(player) : 0, [Keys.auto_flag]: auto === 1 ? 1 : 0 })
    },
    [Ask.claimHatchScore](player, { msg }) {
      takeScore(player, msg)
    },
  },
})
