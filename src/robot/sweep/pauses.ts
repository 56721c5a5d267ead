// A world that was shut for some days, held against the same one that went on: what its player finds who was away.

import { Ask } from '../../../proto'
import { cfg } from '../../../world/config'
import { friendsOf } from '../../../world/handlers/friends/records'
import { bondsOf, free } from '../../../world/handlers/servants/records'
import type { Player } from '../../../world/Player'
import { collector, dice, type Visitor } from '../../../world/testing'
import { DAY, HOUR } from '../../app/spans'

/** so long that all minutes in it happen one by one */
const STEP = HOUR / 2
/** chance has its say in each of them: only what they bring together is compared */
const LUCK = [3, 7, 11]
/** worlds for each luck: one that goes on takes its time, and of those that were shut the average tells more */
const WORLDS = { on: 1, shut: 5 } as const
/** times as much, and so many things more: neither chance nor one place in a ranking does that */
const [OFTEN, MANY] = [1.5, 50]
const FIRST = 1e6

type Finds = Map<string, number>

/** days for which he is away */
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

/** Whatever waits for him; his servants go, so that what they have earned comes by letter, too. */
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

/** He has friends and a guild, is the first of his arena, and goes in the evening. */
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

/** Days of it, by how much comes of them in a world that is on and in one that is shut. */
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
