// Lets time pass for a running client and compares its views with those of a newly started client.

import { Ask, Tell } from '../../../proto'
import { castOf } from '../../../world/cast/cast'
import { cfg } from '../../../world/config'
import { dayOf, midnightOf } from '../../../world/days'
import { occupy, win } from '../../../world/handlers/mapwar/deeds'
import { allPositions, placeOf, warOf } from '../../../world/handlers/mapwar/war'
import { bind, bondsOf } from '../../../world/handlers/servants/records'
import type { Player } from '../../../world/Player'
import { collector, stranger, type Visitor } from '../../../world/testing'
import { models, UIID, type ViewName } from '../../app/registry'
import { HOUR, MINUTE } from '../../app/spans'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { named } from '../../engine/testing'
import { storage } from '../../framework/storage'
import { DivinityEnum } from '../../mapwar/divinity/DivinityVar'
import { atHome } from '../home'
import { type Asking, claim, openBags } from '../month/gathering'
import { takeFree } from '../month/lookIn'
import type { Robot } from '../Robot'
import { textsOf } from './keepingUp'
import { Device, litBadges, restFromBattle, SETTLED, startAnew, twinOf } from './twins'

/** time of the next visit */
const MORNING = 8 * HOUR
const DRAWN = 24
const DAYS = { night: 1, week: 7, month: 32 } as const

const askerOf =
  (visitor: Visitor): Asking =>
  (id, body) =>
    !visitor.ask(id as typeof Ask.ping, body).some((one) => one.id === Tell.tip)

/** Buys all offers, including cards, and takes the day's awards. */
function live(player: Player, ask: Asking): void {
  for (const { id } of cfg.get('Charge').get('ChargeConfig').values) {
    ask(Ask.gmCharge, { id })
  }
  takeFree(player, ask)
  claim(player, ask)
  openBags(player, ask)
}

// ---------------------------------------------------------------- ways to pass the time

type Pause = (robot: Robot, seconds: number) => Promise<void> | void

/** Takes the player offline and lets something happen to him in the middle of that time. */
const away =
  (happens: (visitor: Visitor) => void): Pause =>
  ({ own: { visitor, leaveFor } }, seconds) => {
    zq.gms.dispatchEvent('GameServerDisConnect', undefined)
    visitor.close()
    visitor.wait(seconds / 2)
    happens(visitor)
    leaveFor(seconds / 2)
  }

/** Plays the same player on another device. */
function playElsewhere({ world }: Visitor): void {
  const other = stranger({ world })
  other.login()
  const ask = askerOf(other)
  live(other.player, ask)
  // a leader who leaves dissolves the guild
  ask(Ask.leaveGuild, { msg: 1 })
  other.close()
}

/** Lets other players take the player, his servants and his place in the ranking. */
function attack({ player }: Visitor): void {
  const { world, state } = player
  const [lord, thief, rival] = castOf(world, state.nid) as [Player, Player, Player]
  for (const { id } of [...bondsOf(player).own]) {
    bind(thief, world.players.get(id) as Player)
  }
  bind(lord, player)
  const position = placeOf(warOf(player), state.role_id)
  win(world, { type: DivinityEnum.FightType.Occupy, striker: rival, position, uuid: '' })
}

const PAUSES = {
  /** the client draws for some seconds now and then */
  async kept(robot, seconds) {
    for (let times = DRAWN; times > 0; times--) {
      robot.own.wait(Math.ceil(seconds / DRAWN))
      await robot.rest(2)
    }
  },
  lost: away(() => {}),
  /** the world goes on sending to a client that has lost the connection */
  unnoticed({ own }, seconds) {
    zq.gms.dispatchEvent('GameServerDisConnect', undefined)
    own.visitor.wait(seconds)
    own.leaveFor(0)
  },
  elsewhere: away(playElsewhere),
  attacked: away(attack),
} satisfies { readonly [how: string]: Pause }

export const nightJobs = Object.keys(DAYS).flatMap((span) => Object.keys(PAUSES).map((how) => `${span} ${how}`))

// ---------------------------------------------------------------- visible texts and badges

/** parts of the home page without the idle battle, which changes by itself */
const HOME = ['leftNode', 'rightNode', 'ChatAllItem1', 'ChatAllItem2', 'MainTabBar']
/** views of things that end and of other players' actions */
const VIEWS: readonly ViewName[] = [
  'PrivilegePage',
  'YunyingPage',
  'ActLoopPage',
  'ShopWin',
  'HatchSettingWin',
  'MiningWin',
  'FriendMainWin',
  'GuildInfoWin',
  'MailPage',
  'TaskWin',
  'DivinityPage',
  'RealmsPage',
  'TierMatchPage',
  'PeakDuelPage',
  'AuctionPage',
]

async function clear(robot: Robot): Promise<void> {
  do {
    zq.module.clear(true)
    // the offer of hunts comes back until the player leaves it by its button
    models.ExploreModel.setOfflineGk2(null)
    await robot.rest(2)
  } while (zq.module.hasPopUp())
}

/** Returns all lit badges, and the texts of the home page and of some views. */
async function look(robot: Robot): Promise<Set<string>> {
  await clear(robot)
  await robot.rest(SETTLED)
  const found = [...litBadges()].map((id) => `dot ${id}`)
  const note = (where: string, root: Node | null) =>
    found.push(...[...(root ? textsOf(root) : ['nothing'])].map((text) => `${where}: ${text}`))
  for (const name of HOME) {
    note(name, named(name))
  }
  for (const view of VIEWS) {
    zq.module.open(UIID[view])
    await robot.rest(3)
    note(view, robot.view(UIID[view]))
    await clear(robot)
  }
  return new Set(found)
}

/** Returns the differences between the two clients. */
export async function sleepThrough(job: string): Promise<string[]> {
  const [span, how] = job.split(' ') as [keyof typeof DAYS, keyof typeof PAUSES]
  const device = new Device()
  storage.keepIn(device)
  const { visitor } = collector()
  const { player, world } = visitor
  live(player, askerOf(visitor))
  occupy(world, warOf(player), player, allPositions()[0] as number)
  const told = visitor.reconnect()
  const robot = await atHome(() => ({ visitor, told }))
  await robot.rest(SETTLED)
  await PAUSES[how](robot, midnightOf(dayOf(world.now()) + DAYS[span]) + MORNING - world.now())
  await clear(robot)
  // from now on new things have the same age for both clients
  robot.own.wait(MINUTE)
  const [twin, copy] = [twinOf(visitor), device.copy()]
  restFromBattle(visitor)
  const faults = robot.look().thrown
  const old = await look(robot)
  const fresh = await look(await startAnew(twin, copy))
  const only = (one: ReadonlySet<string>, other: ReadonlySet<string>) => [...one].filter((what) => !other.has(what))
  return [
    ...faults.map((fault) => `${job}: the old client says ${fault}`),
    ...only(old, fresh).map((what) => `${job}: only the old client shows ${what}`),
    ...only(fresh, old).map((what) => `${job}: only a new client shows ${what}`),
  ]
}
