// The server knows strengths and fights by the client's own rules: it fills the client's models with what it would
// tell at a login, so that both sides come to the same attributes.
import type { MessageId } from '../proto'
import { passed, type Received } from '../proto/frames'
import type { ModuleRecord } from '../src/app/BaseModuleData'
import { GameCache } from '../src/app/GameCache'
import { GlobalVar } from '../src/app/GlobalVar'
import { ProxyManager } from '../src/app/ProxyManager'
import { models } from '../src/app/registry'
import { idleService, type TestNet, testFacade } from '../src/app/testing'
import { zq } from '../src/app/zq'
import { game } from '../src/engine'
import { testGame } from '../src/engine/testing'
import { log } from '../src/framework/log'
import '../src/features'
import { cfg } from './config'
import { type Body, Player, type State } from './Player'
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

/** What this player's client would be told now, and reckons with; nothing is sent, and nothing changes. */
function loginBurst(player: Player): Received[] {
  // he has not been away: else the burst would tell how far his partners came without him
  const twin = new Twin(player.world, { ...player.copyState(), seen: player.world.now() })
  twin.isOnline = true
  // nor does he come anew: who has just started is no longer where he was
  twin.hasJustStarted = false
  for (const part of player.world.parts) {
    if (!part.isOnlyShown) {
      part.login?.(twin)
    }
  }
  return twin.takeTold()
}

/** the client that was set up last, and whose it is: null when it knows nobody, or more than it was told */
interface StandIn {
  readonly net: TestNet
  of: Stamp | null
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
  standIn = { net, of: null }
  return standIn
}

function standInFor(player: Player): void {
  const stamp = stampOf(player)
  if (standIn?.of && isSameStamp(standIn.of, stamp) && zq.net === standIn.net) {
    return
  }
  isBeingTold = true
  try {
    const burst = loginBurst(player)
    const client = openClient()
    for (const { id, body } of burst) {
      client.net.receive(id, body)
    }
    GlobalVar.isEnterGame = true
    client.of = stamp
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

/** Runs the client's rules as this player's client would. Whoever changes its models says so: `spoils`. */
export function asClient<T>(player: Player, use: () => T, spoils = false): T {
  if (!holdsClient() || !canStandIn(player)) {
    quietly(() => standInFor(player))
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
