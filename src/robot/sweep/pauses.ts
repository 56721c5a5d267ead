// Compares a world that was shut for some days with the same world that went on: an absent player must find the same in
// both.

import { Ask } from '../../../proto'
import { cfg } from '../../../world/config'
import { friendsOf } from '../../../world/handlers/friends/records'
import { bondsOf, free } from '../../../world/handlers/servants/records'
import type { Player } from '../../../world/Player'
import { collector, dice, type Visitor } from '../../../world/testing'
import { DAY, HOUR } from '../../app/spans'

/** steps of this length let all minutes of the world happen one by one */
const STEP = HOUR / 2
/** chance differs from world to world: only the sums over several worlds are compared */
const LUCK = [3, 7, 11]
/** worlds for each luck: a running one takes its time, and several shut ones give a better average */
const WORLDS = { on: 1, shut: 5 } as const
/** smallest factor and number of a real difference: chance or one place in a ranking makes less */
const [OFTEN, MANY] = [1.5, 50]
const FIRST = 1e6

type Finds = Map<string, number>

/** days of absence */
export const pauseJobs = ['1', '3', '8']

function* lettersOf({ state, world }: Player, since: number): Generator<readonly [what: string, count: number]> {
  for (const { code, send_time, title_placeholder: [title] = [], attachments = [] } of state.mailbox?.mails ?? []) {
    const letter = title ?? cfg.get('Mail').get('MailConfig').get(code)?.name
    for (const { key = 0, value = 0 } of send_time > since ? attachments : []) {
      yield [`${letter}: ${world.nameOf(key)}`, value]
    }
  }
  for (const [what, things] of Object.entries(state.dues ?? {})) {
    for (const [code, count] of things) {
      yield [`${what}: ${world.nameOf(code)}`, count]
    }
  }
}

/** Returns everything that waits for the player. His servants leave, so that their earnings come by mail, too. */
function findsOf(player: Player, since: number): Finds {
  const { players, attempts } = player.world
  attempts.run(() =>
    bondsOf(player)
      .own.flatMap(({ id }) => players.get(id) ?? [])
      .forEach((servant) => void free(servant)),
  )
  const finds: Finds = new Map([['gifts of friends', friendsOf(player).gifts.length]])
  for (const [what, count] of lettersOf(player, since)) {
    finds.set(what, (finds.get(what) ?? 0) + count)
  }
  return finds
}

/** Returns a player with friends, a guild and the first place of his arena, who goes offline in the evening. */
function leaving(): Visitor {
  const { visitor } = collector({ age: 20 })
  const { world, state } = visitor
  visitor.wait(12 * HOUR)
  visitor.ask(Ask.giveAndTakeAll, { msg: 1 })
  world.attempts.run(() => {
    world.common('arena', state.nid).scores[state.role_id] = FIRST
  })
  visitor.close()
  return visitor
}

function livesOn(own: Visitor, luck: number, days: number, step: number): Finds {
  const twin = own.twin(false)
  Object.assign(twin.world, { random: dice(luck) })
  const since = twin.world.now()
  for (let passed = 0; passed < days * DAY; passed += step) {
    twin.wait(step)
  }
  return findsOf(twin.player, since)
}

/** Compares the finds of a running and a shut world after some days. */
export function comparePause(job: string): Promise<string[]> {
  const days = Number(job)
  const own = leaving()
  const total = new Map<string, [on: number, shut: number]>()
  const live = (way: number, step: number, worlds: number): void => {
    for (const luck of LUCK.flatMap((one) => Array.from({ length: worlds }, (_, at) => one + 100 * at))) {
      for (const [what, count] of livesOn(own, luck, days, step)) {
        const both = total.get(what) ?? [0, 0]
        both[way] = (both[way] ?? 0) + count / worlds
        total.set(what, both)
      }
    }
  }
  live(0, STEP, WORLDS.on)
  live(1, days * DAY, WORLDS.shut)
  const isOdd = ([on, shut]: readonly [number, number]): boolean => {
    const [less, more] = [Math.min(on, shut), Math.max(on, shut)]
    return more - less >= MANY && more > OFTEN * less
  }
  const odd = [...total].filter(([, both]) => isOdd(both))
  return Promise.resolve(
    odd.map(
      ([what, [on, shut]]) =>
        `${days} days away: ${what}: ${on} while the world was on, ${Math.round(shut)} while it was shut`,
    ),
  )
}
