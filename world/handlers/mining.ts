/*
 * Runs a shaft for each player: picks gather with time, cells are broken by hand or by the
 * automatic miner, and depth feeds a ranking. The state is created once the window is open, by the
 * handler for seconds or by the first request. Both ways of digging choose a cell, pay for the
 * tool and go through the same function, which changes the shaft and returns finds and score for
 * the caller to book. Finds by hand are awarded at once, those of the automatic miner only when it
 * stops.
 */
import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { DAY } from '../../src/app/spans'
import { ResAwardType } from '../../src/items/gain/award'
import {
  BOMB,
  begin,
  COLUMNS,
  cellAt,
  cellNow,
  columnOf,
  DRILL,
  depthOf,
  fogOver,
  isAnyFirm,
  isThing,
  MORE_PICKS,
  newShaft,
  openCell,
  PICK,
  ROWS,
  rangeOf,
  rebase,
  rowOf,
  rowsOf,
  type Shaft,
  START,
  STOP,
  strike,
} from '../../src/life/mining/shaft'
import type { MineCellRow } from '../../src/life/mining/tables'
import { RankEnum } from '../../src/ranks/RankEnum'
import { TREASURE_CARD } from '../../src/welfare/WelfareVal'
import { cfg } from '../config'
import { faceOf } from '../faces'
import { isOpen, privilegeOf } from '../openings'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { rankingOf } from '../ranks'
import { CELLS, Kind } from '../tables/life/mining'
import { uiidOf } from '../views'

/** The results of the automatic miner since its start. */
interface Run {
  /** time of the last dig */
  at: number
  metres: number
  picks: number
  ores: number
  /**
   * Sums by code of the thing; they are not yet in the player's possession until the run is
   * stopped.
   */
  finds: { [code: number]: number }
}
interface Mining {
  shaft: Shaft
  score: number
  /** time at which the free day of the automatic miner began */
  free_time: number
  /**
   * Types of cells that the automatic miner prefers, not single cells.
   */
  targets: number[]
  /** time since which the next pick is gathered */
  picks_since: number
  /**
   * Present only while the automatic miner works.
   */
  run?: Run
  /** the player that this one will pass next */
  ahead?: Message<'Res_Mine_Role'>
  /**
   * Kept beside the message so that the player's current name can be looked up at each sending.
   */
  aheadId?: number
}
declare module '../Player' {
  interface State {
    mining?: Mining
  }
}

const RANKING = RankEnum.Type.ArenaCrossTop
const SECONDS_A_DIG = 3
const GIFT: readonly Reward[] = [
  [DRILL, 2],
  [BOMB, 2],
]
/** depth that a role of the cast with average pace reaches */
const CAST_DEPTH = 120

const mine = () => cfg.get('Mining')
const config = () => mine().get('Config')

// ---------------------------------------------------------------- picks

function mostPicks(player: Player): number {
  // The mere entry of the card counts here, not the time that it holds.
  const hasCard = player.state.cards[TREASURE_CARD] !== undefined
  const ofCard = hasCard ? (cfg.get('Privilege').get('Mine').get(TREASURE_CARD)?.mine ?? 0) : 0
  return config().max_pick + ofCard + privilegeOf(player, MORE_PICKS)
}

/** Gives the picks that have gathered since the last call, up to the player's limit. */
function gatherPicks(player: Player, own: Mining, until = player.world.now()): void {
  const { pick_time } = config()
  // If a pick took 600 seconds, 1500 seconds would give two picks, and the other 300 would count
  // towards the next.
  const gathered = Math.floor((until - own.picks_since) / pick_time)
  if (gathered > 0) {
    // The time advances even when there is no room, so that waiting at the limit doesn't save up
    // picks for later.
    own.picks_since += gathered * pick_time
    // Room is negative when the limit has sunk, for instance after the card's end; surplus picks
    // then stay.
    const room = mostPicks(player) - player.count(PICK)
    if (room > 0) {
      player.give([[PICK, Math.min(gathered, room)]])
    }
  }
}

function mineOf(player: Player): Mining {
  if (!isOpen(player, uiidOf('MiningWin'))) {
    player.refuse(Tip.notOpen)
  }
  // The first request may come before the handler for seconds has created the mine.
  player.state.mining ??= newMine(player)
  return player.state.mining
}

function newMine(player: Player): Mining {
  const shaft = newShaft()
  begin(mine(), shaft)
  player.give([[PICK, config().max_pick], ...GIFT])
  // A free_time of 0 means that the free day hasn't been used yet.
  return { shaft, score: 0, free_time: 0, targets: [], picks_since: player.world.now() }
}

// ---------------------------------------------------------------- messages

/** The cells that have changed: with the number of hits, or 0 for an empty one. */
function changedCells(shaft: Shaft): Message<'Mine_Cell'>[] {
  // A cell can be both opened and hit, so a set keeps it from being sent twice.
  const cells = new Set([...shaft._comVisKPoints, ...Object.keys(shaft._comVisStatePoints).map(Number)])
  return [...cells].flatMap((cell) => {
    const status = cellNow(mine(), shaft, cell).id === 0 ? 0 : (shaft._comVisStatePoints[cell] ?? 0)
    // A listed cell that still has contents but no hits is left out, since a status of 0 would
    // show it as empty.
    const isAsItWas = status === 0 && cellNow(mine(), shaft, cell).id !== 0
    return isAsItWas ? [] : [{ x: rowOf(cell), y: columnOf(cell), status }]
  })
}

function tell(player: Player, { shaft, score, free_time }: Mining): void {
  const { _mapStartDepth: depth } = shaft
  player.push(Tell.mine, { free_time, score, depth, max_pick: config().max_pick, map_data: changedCells(shaft) })
}

/** Sends the next player ahead. The name stays until the player has passed the depth that was sent. */
function tellAhead(player: Player, own: Mining, always = false): void {
  const depth = depthOf(own.shaft)
  // Reaching the same depth isn't passing yet: at 50 metres a player ahead at 50 stays.
  const isPassed = !own.ahead || own.ahead.depth < depth
  if (isPassed) {
    // The last entry that is at least as deep is the nearest one, which relies on a ranking
    // ordered from the deepest down. The deepest player finds nobody, and nothing is sent.
    const next = rankingOf(player.world, player.state.nid, RANKING)
      .filter(({ role, value }) => role !== player && value >= depth)
      .at(-1)
    const face = next && faceOf(next.role)
    own.ahead = next && face && { role_name: face.name, head: face.head, depth: next.value }
    own.aheadId = next?.role.facts.role_id
  }
  if (own.ahead && (isPassed || always)) {
    // The saved name serves when no player of the world has this id.
    const role_name = player.world.players.get(own.aheadId ?? 0)?.facts.name ?? own.ahead.role_name
    player.push(Tell.minerAhead, { ...own.ahead, role_name })
  }
}

// ---------------------------------------------------------------- digging

/** Draws the thing in a broken cell. */
function findIn(player: Player, { id }: MineCellRow): Reward | undefined {
  // The first number is the chance of any find, the rest are equally likely things: a chance of
  // 0.3 with three things gives each 0.1.
  const [often = 0, ...things] = CELLS.find((one) => one.id === id)?.holds ?? []
  const { random } = player.world
  return random() < often ? things[Math.floor(random() * things.length)] : undefined
}

interface Find {
  readonly depth: number
  readonly thing: Reward
}

function dig(player: Player, { shaft }: Mining, cells: readonly number[], tool: number) {
  const before = depthOf(shaft)
  const broken = strike(mine(), shaft, cells, tool)
  // With a tool, cells that hold a thing yield no find and no ore; such a thing is taken with tool
  // 0. The score below still counts every broken cell.
  const emptied = broken.filter(([, row]) => row.id !== 0 && (tool === 0 || !isThing(row)))
  const finds = emptied.flatMap(([cell, row]): Find[] => {
    const thing = findIn(player, row)
    // Must be worked out before the rebase, which shifts the rows: row 7 of a map that starts at
    // depth 20 lies at 27.
    return thing ? [{ depth: rowOf(cell) + shaft._mapStartDepth, thing }] : []
  })
  for (const [cell] of broken) {
    openCell(mine(), shaft, cell)
  }
  // saves the visible cells of the top row before the rows above it are removed
  fogOver(shaft)
  rebase(shaft)
  return {
    finds,
    score: broken.reduce((sum, [, { integral = 0 }]) => sum + integral, 0),
    metres: depthOf(shaft) - before,
    ores: emptied.filter(([, { type }]) => type !== Kind.ground).length,
  }
}

const digs = (tool: number, { type = 0 }: MineCellRow): boolean =>
  mine().get('Explore').get(tool)?.explore.includes(type) ?? false

/** The reason why a cell can't be dug; the client's map may differ from the server's. */
function fault(shaft: Shaft, cell: number, column: number, tool: number): string | undefined {
  // The column is checked by itself, because a column beyond the edge could give the number of a
  // cell in another row. The fog is asked only about cells that are inside.
  const isInside = column >= 1 && column <= COLUMNS && cell >= 1 && rowOf(cell) <= rowsOf(shaft)
  if (!isInside || fogOver(shaft)(cell)) {
    return 'out of reach'
  }
  const row = cellNow(mine(), shaft, cell)
  // Tool 0 only takes things. Any other tool must suit the chosen cell and have something firm in
  // its range, so that none is spent for nothing.
  const isRight = tool === 0 ? isThing(row) : digs(tool, row) && isAnyFirm(mine(), shaft, rangeOf(mine(), tool, cell))
  return isRight ? undefined : `cell ${row.id} is not for ${tool}`
}

function digByHand(player: Player, { depth, x, y, item: tool }: Message<'Req_Mine_Unit'>): void {
  const own = mineOf(player)
  const { shaft } = own
  // The client counts x from its own starting depth. If that is 10 while the server's is 12, its
  // row 7 is row 5 here.
  const cell = cellAt(depth + x - shaft._mapStartDepth, y)
  const wrong = fault(shaft, cell, y, tool)
  if (wrong) {
    player.push(Tell.mineFault, { depth: shaft._mapStartDepth, msg: wrong, map: changedCells(shaft) })
    // sends the number of tools again, since the client has already subtracted one
    player.give(tool === PICK || tool === DRILL || tool === BOMB ? [[tool, 0]] : [])
    return
  }
  if (tool) {
    // Paid after the check and before the strike, so a refusal leaves the shaft untouched.
    player.pay([[tool, 1]])
  }
  const { finds, score } = dig(player, own, tool ? rangeOf(mine(), tool, cell) : [cell], tool)
  own.score += score
  if (finds.length > 0) {
    // One text for each find, with depth, code and count: two things of code 20001002 at depth 57
    // give "57,20001002,2".
    const params = finds.map(({ depth: at, thing }) => [at, ...thing].join())
    player.award(
      ResAwardType.Mining,
      finds.map(({ thing }) => thing),
      { params },
    )
  }
  tellAhead(player, own)
}

// ---------------------------------------------------------------- the automatic miner

const mayRun = (player: Player, { free_time }: Mining): boolean =>
  player.state.cards[TREASURE_CARD] !== undefined || (free_time > 0 && player.world.now() - free_time < DAY)

function start(player: Player): void {
  const own = mineOf(player)
  if (own.run) {
    return
  }
  // Checked before the free day, so that a start without picks doesn't use it up.
  if (player.count(PICK) < 1) {
    player.refuse(Tip.noPicks)
  }
  if (!mayRun(player, own)) {
    // The free day begins with the first start that has no card. Once begun it is never reset
    // here, so later starts need the card.
    if (own.free_time > 0) {
      player.refuse(Tip.noMiningCard)
    }
    own.free_time = player.world.now()
    tell(player, own)
  }
  own.run = { at: player.world.now(), metres: 0, picks: 0, ores: 0, finds: {} }
}

/** Stops the automatic miner and gives its finds. */
function stop(player: Player): void {
  const { mining } = player.state
  if (mining?.run) {
    const { metres, picks, ores, finds } = mining.run
    // The run is removed before its award, so a second stop finds nothing to pay.
    delete mining.run
    if (picks > 0 || ores > 0) {
      const things = Object.entries(finds).map(([code, count]): Reward => [Number(code), count])
      player.award(ResAwardType.AutoMining, things, { params: [metres, picks, ores].map(String) })
    }
  }
}

/** Chooses the next cell: a visible target of the player, or else a way down. */
function aim({ shaft, targets }: Mining): number | undefined {
  const isFogged = fogOver(shaft)
  const worth = (cell: number): number => {
    const row = cellNow(mine(), shaft, cell)
    const hits = (row.durability ?? 0) - (shaft._comVisStatePoints[cell] ?? 0)
    const aside = Math.abs(columnOf(cell) - (COLUMNS + 1) / 2)
    // A target in row 3 scores about 1030 and beats any other cell. Otherwise a row deeper is
    // worth ten remaining hits, and the distance from the middle column decides between near
    // equals.
    return (targets.includes(row.type ?? 0) ? 1000 : 0) + 10 * rowOf(cell) - hits - aside / 10
  }
  const cells = Array.from({ length: ROWS * COLUMNS }, (_, at) => at + 1).filter((cell) => {
    const row = cellNow(mine(), shaft, cell)
    return row.id !== 0 && !isFogged(cell) && (isThing(row) || digs(PICK, row))
  })
  // Undefined if no visible cell can be dug, which ends the run.
  return cells.sort((a, b) => worth(b) - worth(a))[0]
}

function digByItself(player: Player, own: Mining, run: Run): void {
  const cell = aim(own)
  if (!cell || !mayRun(player, own)) {
    // without a message the client would still show the miner at work
    player.push(Tell.tip, { tip_id: Tip.noMiningCard, req_id: Ask.digByItself })
    stop(player)
    return
  }
  // Things are picked up without a tool, so they cost no pick and can be taken even when none is
  // left.
  const tool = isThing(cellNow(mine(), own.shaft, cell)) ? 0 : PICK
  if (tool && player.count(PICK) < 1) {
    player.push(Tell.tip, { tip_id: Tip.noPicks })
    stop(player)
    return
  }
  // Sent before the dig, because the dig may move the map and x would then no longer fit the
  // depth.
  player.push(Tell.dugByItself, { depth: own.shaft._mapStartDepth, x: rowOf(cell), y: columnOf(cell) })
  if (tool) {
    player.pay([[PICK, 1]])
  }
  const { finds, score, metres, ores } = dig(player, own, [cell], tool)
  own.score += score
  run.at = player.world.now()
  run.metres += metres
  // Only digs with a pick count; taking a thing adds 0.
  run.picks += Number(tool !== 0)
  run.ores += ores
  for (const { thing } of finds) {
    run.finds[thing[0]] = (run.finds[thing[0]] ?? 0) + thing[1]
  }
  tellAhead(player, own)
}

function exchange(player: Player): void {
  const own = mineOf(player)
  const { aura_schedule = 1500, aura_award = [] } = config()
  // With 1500 points for each award, a score of 3200 gives the award twice and leaves 200.
  const times = Math.floor(own.score / aura_schedule)
  if (times < 1) {
    player.refuse(Tip.noMineScore)
  }
  own.score %= aura_schedule
  player.award(
    ResAwardType.CommonWin,
    aura_award.map(([code, count]): Reward => [code, count * times]),
  )
}

/** For developers: damages all firm cells without breaking them. */
function mark({ _comVisStatePoints: hits, ...shaft }: Shaft): void {
  const seen = new Map<number, number>()
  for (let cell = 1; cell <= ROWS * COLUMNS; cell++) {
    const { id, durability = 0 } = cellNow(mine(), { ...shaft, _comVisStatePoints: {} }, cell)
    if (durability > 1 && !shaft._comVisKPoints.includes(cell)) {
      // Counts the cells of each kind, so that neighbours show different damage: with durability 3
      // the hits run 0, 1, 2, 0.
      const at = seen.get(id) ?? 0
      seen.set(id, at + 1)
      // The remainder stays below the durability, so no cell breaks. The object of hits is the
      // shaft's own, so the change lasts.
      hits[cell] = at % durability
    }
  }
}

/** An endless shaft in which players dig for treasure. */
export const mining = part({
  name: 'mining',
  isOnlyShown: true,
  login(player) {
    // the miner stops when the client is started anew, but not at a reconnection
    if (player.hasJustStarted) {
      stop(player)
    }
    const { mining: own } = player.state
    if (own) {
      player.push(Tell.mineTargets, { ids: own.targets })
    }
  },
  second(player) {
    const { mining: own } = player.state
    if (own) {
      // Picks come first, so that one gathered in this very second can already be used by the dig
      // below.
      gatherPicks(player, own)
      if (own.run && player.world.now() - own.run.at >= SECONDS_A_DIG) {
        digByItself(player, own, own.run)
      }
    } else if (isOpen(player, uiidOf('MiningWin'))) {
      player.state.mining = newMine(player)
    }
  },
  cardEnds(player, until) {
    const { mining: own } = player.state
    if (own) {
      // Counts only up to the end of the card, so that the time under it is settled before the
      // lower limit applies.
      gatherPicks(player, own, until)
    }
  },
  texts: {
    // digs a number of metres; a second word also damages the visible cells
    dig(player, [metres, isMarked]) {
      const own = mineOf(player)
      const goal = depthOf(own.shaft) + Number(metres ?? 10)
      // The cell is chosen anew after each strike, since the map may have moved. No picks are paid
      // and the finds are dropped; only the score is kept.
      for (let cell = aim(own); cell && depthOf(own.shaft) < goal; cell = aim(own)) {
        own.score += dig(player, own, [cell], isThing(cellNow(mine(), own.shaft, cell)) ? 0 : PICK).score
      }
      if (isMarked) {
        mark(own.shaft)
      }
    },
  },
  ranks: {
    [RANKING]: { value: ({ state }) => (state.mining ? depthOf(state.mining.shaft) : 0), cast: CAST_DEPTH },
  },
  requests: {
    [Ask.dig]: digByHand,
    [Ask.digByItself](player, { status }) {
      if (status === START) {
        start(player)
      } else if (status === STOP) {
        stop(player)
      }
    },
    [Ask.exchangeMineScore]: exchange,
    [Ask.mine](player) {
      const own = mineOf(player)
      tell(player, own)
      // Sends the player ahead even if he hasn't changed, because the client has just asked for
      // the whole mine.
      tellAhead(player, own, true)
    },
    [Ask.saveMineTargets](player, { ids }) {
      const own = mineOf(player)
      // Unknown types are dropped without a refusal, and the answer shows the client which ones
      // were kept.
      own.targets = ids.map(({ value }) => value).filter((id) => mine().get('Ai').has(id))
      player.push(Tell.mineTargets, { ids: own.targets })
    },
  },
})
