// The server knows strengths and fights by the client's own rules: it fills the client's models with what it would
// tell at a login, so that both sides come to the same attributes.
import type { MessageId } from '../proto'
import { passed, type Received } from '../proto/frames'
import type { ModuleRecord } from '../src/app/BaseModuleData'
import { GameCache } from '../src/app/GameCache'
import { GlobalVar } from '../src/app/GlobalVar'
import { FormConst } from '../src/app/items/teams/FormConst'
import { ProxyManager } from '../src/app/ProxyManager'
import { models } from '../src/app/registry'
import { idleService, type TestNet, testFacade } from '../src/app/testing'
import { zq } from '../src/app/zq'
import { game } from '../src/engine'
import { testGame } from '../src/engine/testing'
import { log } from '../src/framework/log'
import '../src/features'
import { cfg } from './config'
import { type Body, Player, readState, type State } from './Player'
import { untimed } from './untimed'

/** What he is told stays here. */
class Twin extends Player {
  /** by what stands for it in the line of what waits to be sent */
  private readonly told = new Map<Uint8Array, Received>()

  protected override written<Id extends MessageId>(id: Id, body: Body<Id>): Uint8Array {
    const place = new Uint8Array()
    this.told.set(place, passed(id, body))
    return place
  }

  takeTold(): Received[] {
    return this.takeFrames().flatMap((place) => this.told.get(place) ?? [])
  }
}

/** His state as it was written. Line-ups of copies hold all that he had, and only their own fights need them. */
function stateFor(player: Player, { facts }: Stamp, lineUp: number): State {
  const copy = player.facts.copies[lineUp]
  const copies: State['copies'] = copy ? { [lineUp]: JSON.parse(JSON.stringify(copy)) } : {}
  // he has not been away: else the burst would tell how far his partners came without him
  return { ...readState([...facts].filter(([name]) => name !== 'copies')), copies, seen: player.world.now() }
}

/**
 * What this player's client would be told now, and reckons with when this line-up fights; nothing is sent, and nothing
 * changes.
 */
function loginBurst(player: Player, stamp: Stamp, lineUp: number, isWhole: boolean): Received[] {
  const twin = new Twin(player.world, stateFor(player, stamp, lineUp))
  twin.isOnline = true
  // nor does he come anew: who has just started is no longer where he was
  twin.hasJustStarted = false
  for (const part of player.world.parts) {
    if (isWhole || !part.isOnlyShown) {
      part.login?.(twin)
    }
  }
  return twin.takeTold()
}

/** the client that was set up last, and whose it is: null when it knows nobody, or more than it was told */
interface StandIn {
  readonly net: TestNet
  of: Stamp | null
  /** the line-up that it was set up for */
  lineUp: number
}
let standIn: StandIn | null = null
let isBeingTold = false

/** a test may hold a player's client in this very process */
export const holdsClient = (): boolean => Boolean(zq.net) && zq.net !== standIn?.net

/** Whether the client's rules can be run for this player: not while the client of another one is here. */
export const canStandIn = ({ state }: Player): boolean =>
  !isBeingTold && (!holdsClient() || Number(models.RoleModel.role_id) === state.role_id)

const MINUTE = 60
const PASSING: ReadonlySet<keyof State> = new Set<keyof State>(['seen', 'login_count', 'power', 'battles'])

/** What his strength comes from: some of it runs out with time. */
export interface Stamp {
  readonly minute: number
  readonly facts: Player['texts']
}

export const stampOf = (player: Player): Stamp => ({
  minute: Math.floor(player.world.now() / MINUTE),
  facts: player.texts,
})

const isIn = (facts: Stamp['facts'], others: Stamp['facts']): boolean =>
  [...facts].every(([name, text]) => PASSING.has(name as keyof State) || others.get(name) === text)

/** Two players with such stamps have the same strength. */
export const isSameStamp = (one: Stamp, other: Stamp): boolean =>
  one.minute === other.minute &&
  (one.facts === other.facts || (isIn(one.facts, other.facts) && isIn(other.facts, one.facts)))

/** What modules hold counts for strengths, too. What a client does when it changes is for one with a screen. */
class ModuleValues extends GameCache {
  protected override show(): void {}

  override setDatas(id: number, record: ModuleRecord, _notify?: boolean, mode?: number): void {
    this.getModule(id)?.setDatas(record, false, mode)
  }
}

function openClient(): StandIn {
  testGame()
  // it has no windows: none is closed when an event ends
  const layerMgr = idleService({ getLayer: () => game.root })
  const net = testFacade({ cfg, layerMgr, rd: idleService({ checkRedTimes: () => 0 }) })
  zq.proxy = new ProxyManager()
  zq.cache = new ModuleValues()
  zq.cache.initAllModule()
  standIn = { net, of: null, lineUp: 0 }
  return standIn
}

/** Whether the client that is there can speak for this player. */
function suits(player: Player, stamp: Stamp, lineUp: number): boolean {
  const isHis = !!standIn?.of && isSameStamp(standIn.of, stamp) && zq.net === standIn.net
  return isHis && (standIn?.lineUp === lineUp || !player.facts.copies[lineUp])
}

function standInFor(player: Player, lineUp: number, isWhole: boolean): void {
  const stamp = stampOf(player)
  if (!isWhole && suits(player, stamp, lineUp)) {
    return
  }
  isBeingTold = true
  try {
    const burst = loginBurst(player, stamp, lineUp, isWhole)
    const client = openClient()
    for (const { id, body } of burst) {
      client.net.receive(id, body)
    }
    GlobalVar.isEnterGame = true
    Object.assign(client, { of: stamp, lineUp })
  } finally {
    isBeingTold = false
  }
}

/** What the client notes for its developers, and how long it works on line-ups, is nothing to the server. */
function quietly<T>(use: () => T): T {
  const { enabled } = log
  log.enabled = enabled && holdsClient()
  try {
    return untimed(use)
  } finally {
    log.enabled = enabled
  }
}

interface Wishes {
  /** the line-up that they are about */
  readonly lineUp?: number
  /** they change the client's models */
  readonly spoils?: boolean
  /** they ask for what its screens show, too */
  readonly isWhole?: boolean
}

/** Runs the client's rules as this player's client would. */
export function asClient<T>(
  player: Player,
  use: () => T,
  { lineUp = FormConst.PASS, spoils = false, isWhole = false }: Wishes = {},
): T {
  if (!holdsClient() || !canStandIn(player)) {
    quietly(() => standInFor(player, lineUp, isWhole))
  }
  try {
    return quietly(use)
  } finally {
    // the client's own battles must still notice what has changed for them
    models.CombatModel.markPowerChanged()
    if (standIn && spoils) {
      standIn.of = null
    }
  }
}

/** Runs rules of the client for which it doesn't matter whose it is. */
export function asAnybody<T>(use: () => T): T {
  if (!zq.net) {
    openClient()
  }
  return quietly(use)
}
