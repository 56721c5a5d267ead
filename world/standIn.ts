// Runs the client's rules in the world to learn strengths and the results of fights: it fills the client's models with the
// messages of a login, so that client and world get the same numbers.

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

/** the client that was started last, and its player */
interface StandIn {
  readonly net: TestNet
  /** null when the client has no player's values, or has changed them */
  of: Player | null
  minute: number
  /** the messages that the client was told last, by part */
  accounts: readonly Account[]
  /** the player's line-ups of copies that the client was told, as text */
  copies: string
}
let standIn: StandIn | null = null
let isBeingTold = false

/** Whether this process has a player's own client, as in tests. */
export const holdsClient = (): boolean => Boolean(zq.net) && zq.net !== standIn?.net

/** Whether the client's rules can be run for this player: not while this process has another player's own client. */
export const canStandIn = ({ state }: Player): boolean =>
  !isBeingTold && (!holdsClient() || Number(models.RoleModel.role_id) === state.role_id)

/** The state on which a player's strength depends, and the minute, because some effects end with time. */
export interface Stamp {
  readonly minute: number
  readonly facts: Texts
}

export const stampOf = (player: Player): Stamp => ({
  minute: Math.floor(player.world.now() / MINUTE),
  facts: player.texts,
})

/** Whether players with these stamps have the same strength. */
export const isSameStamp = (one: Stamp, other: Stamp): boolean =>
  one.minute === other.minute && (one.facts === other.facts || isToldAlike(one.facts, other.facts))

/** Keeps the values of modules, on which strengths depend, too. Changes aren't announced, because nothing is shown. */
class ModuleValues extends GameCache {
  protected override show(): void {}

  override setDatas(id: number, record: ModuleRecord, _notify?: boolean, mode?: number): void {
    this.getModule(id)?.setDatas(record, false, mode)
  }
}

function openClient(): StandIn {
  testGame()
  // the client has no windows, so none needs closing when an event ends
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

/**
 * Returns the messages that the client hasn't heard yet, as after a lost connection; undefined when the client must be started
 * anew because other messages belong to a login now.
 */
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
  // line-ups of copies are long, and only their own fights need them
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
    // after an error in the middle, the client has no player's complete values
    client.of = null
    hear(client, accounts)
    Object.assign(client, { of: player, minute, copies })
  } finally {
    isBeingTold = false
  }
}

/** Runs rules of the client without its log messages and measurements. */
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
  /** the line-up that the rules use */
  readonly lineUp?: number
  /** whether the rules change the client's models */
  readonly spoils?: boolean
  /** whether the rules also need values that are only for screens */
  readonly isWhole?: boolean
}

/** Runs the client's rules with this player's values. */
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
    // the client must still notice changes of power in its own battles
    models.CombatModel.markPowerChanged()
    if (standIn && spoils) {
      standIn.of = null
    }
  }
}

/** Runs the client's rules with the values of these messages alone. */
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

/** Runs rules of the client that are the same for all players. */
export function asAnybody<T>(use: () => T): T {
  if (!zq.net) {
    openClient()
  }
  return quietly(use)
}
