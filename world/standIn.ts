// The server knows strengths and fights by the client's own rules: it fills the client's models with what it would
// tell at a login, so that both sides come to the same attributes.

import type { Received } from '../proto/frames'
import type { ModuleRecord } from '../src/app/BaseModuleData'
import { GameCache } from '../src/app/GameCache'
import { GlobalVar } from '../src/app/GlobalVar'
import { FormConst } from '../src/app/items/teams/FormConst'
import { ProxyManager } from '../src/app/ProxyManager'
import { models } from '../src/app/registry'
import { MINUTE } from '../src/app/spans'
import { idleService, type TestNet, testFacade } from '../src/app/testing'
import { zq } from '../src/app/zq'
import { game } from '../src/engine'
import { testGame } from '../src/engine/testing'
import { log } from '../src/framework/log'
import '../src/features'
import { type Account, accountsOf, isToldAlike, stands, type Texts } from './burst'
import { cfg } from './config'
import type { Player } from './Player'
import type { WorldPart } from './part'
import { untimed } from './untimed'

/** the client that was set up last, and whose it is */
interface StandIn {
  readonly net: TestNet
  /** null when it knows nobody, or more than it was told */
  of: Player | null
  minute: number
  /** what it was told last, each part's own */
  accounts: readonly Account[]
  /** of his line-ups of copies, as text */
  copies: string
}
let standIn: StandIn | null = null
let isBeingTold = false

/** a test may hold a player's client in this very process */
export const holdsClient = (): boolean => Boolean(zq.net) && zq.net !== standIn?.net

/** Whether the client's rules can be run for this player: not while the client of another one is here. */
export const canStandIn = ({ state }: Player): boolean =>
  !isBeingTold && (!holdsClient() || Number(models.RoleModel.role_id) === state.role_id)

/** What his strength comes from: some of it runs out with time. */
export interface Stamp {
  readonly minute: number
  readonly facts: Texts
}

export const stampOf = (player: Player): Stamp => ({
  minute: Math.floor(player.world.now() / MINUTE),
  facts: player.texts,
})

/** Two players with such stamps have the same strength. */
export const isSameStamp = (one: Stamp, other: Stamp): boolean =>
  one.minute === other.minute && (one.facts === other.facts || isToldAlike(one.facts, other.facts))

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
  standIn = { net, of: null, minute: 0, accounts: [], copies: '' }
  return standIn
}

const isTellingStrength = ({ isOnlyShown }: WorldPart): boolean => !isOnlyShown
const idsOf = (accounts: readonly Account[]): string =>
  JSON.stringify(accounts.map(({ told }) => told.map(({ id }) => id)))

/** What it hears that it hasn't heard yet, as after a lost connection; nothing when it is told of less than before. */
function news({ accounts }: StandIn, player: Player, texts: Texts): Account[] | undefined {
  const old = accounts.filter((account) => isTellingStrength(account.part) && !stands(account, texts))
  const renewed = accountsOf(
    player,
    texts,
    old.map(({ part }) => part),
  )
  return idsOf(old) === idsOf(renewed) ? renewed : undefined
}

function hear(client: StandIn, accounts: readonly Account[]): void {
  const before = new Map(client.accounts.map((account) => [account.part, account]))
  for (const { part, told, written } of accounts) {
    const known = before.get(part)?.written
    for (const [at, { id, body }] of told.entries()) {
      if (written[at] !== known?.[at]) {
        client.net.receive(id, body)
      }
    }
  }
  client.accounts = [...new Map([...before, ...accounts.map((account) => [account.part, account] as const)]).values()]
  GlobalVar.isEnterGame = true
}

function standInFor(player: Player, lineUp: number, isWhole: boolean): void {
  const { minute, facts } = stampOf(player)
  const isHis = standIn?.of === player && standIn.minute === minute && zq.net === standIn.net
  const known = isHis && !isWhole ? standIn : null
  // line-ups of copies hold all that he had, and only their own fights need them
  const copy = player.facts.copies[lineUp]
  const copies = copy ? JSON.stringify({ [lineUp]: copy }) : (known?.copies ?? '{}')
  const texts = new Map(facts).set('copies', copies)
  isBeingTold = true
  try {
    const told = known && news(known, player, texts)
    const accounts =
      told ??
      accountsOf(
        player,
        texts,
        player.world.parts.filter((part) => isWhole || isTellingStrength(part)),
      )
    const client = known && told ? known : openClient()
    // whoever has heard half of it knows nobody
    client.of = null
    hear(client, accounts)
    Object.assign(client, { of: player, minute, copies })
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

/** Runs the client's rules as a client would that has been told nothing but this. */
export function asTold<T>(told: readonly Received[], use: () => T): T {
  return quietly(() => {
    const { net } = openClient()
    for (const { id, body } of told) {
      net.receive(id, body)
    }
    GlobalVar.isEnterGame = true
    return use()
  })
}

/** Runs rules of the client for which it doesn't matter whose it is. */
export function asAnybody<T>(use: () => T): T {
  if (!zq.net) {
    openClient()
  }
  return quietly(use)
}
