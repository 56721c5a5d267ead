/*
 * Checks the daily mail with places around midnight. One prepared world is stopped a second before
 * midnight, and the tests run on twins of it, so that an undisturbed night can be compared with
 * one in which players act, come and leave. The mails are read straight from the mailboxes in the
 * players' facts.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../proto'
import { JADE } from '../../src/app/items/things'
import { nextTime } from '../days'
import { MAILS } from '../tables/social/mails'
import { stranger, type Visitor, visit } from '../testing'
import type { World } from '../World'

const NAMES = ['first', 'second', 'third', 'away']

/** The texts and attachments of the mails with places, by player. */
const lettersIn = (world: World) =>
  [...world.players.values()].flatMap(({ facts: { name, mailbox } }) =>
    (mailbox?.mails ?? [])
      .filter(({ code }) => code === MAILS.places)
      .map(({ content_placeholder, attachments, send_time, rank_data }) => {
        const rows = rank_data?.map(({ name: role, index, value }) => [role, index, value])
        return { name, content_placeholder, attachments, send_time, rows }
      }),
  )

/** A second before midnight, in worlds that were the same until now; the last player is away. */
function evenings(): () => Visitor[] {
  const first = visit({ gm: true, uid: 'first' })
  const { world } = first
  // The stages run from 2 for the first player to 5 for the one who is away.
  for (const [at, uid] of NAMES.entries()) {
    const visitor = at === 0 ? first : visit({ world, uid })
    visitor.ask(Ask.gmCommand, { command: `stage ${2 + at}` })
    visitor.close()
  }
  first.wait(nextTime(world.now(), 0, 0) - world.now() - 1)
  let worlds = 0
  return () => {
    const { world: own } = first.twin(false)
    // Everyone holds 1 jade in the first twin and 2 in the second.
    worlds++
    for (const { state } of own.players.values()) {
      // otherwise the power would be known from the last mail
      state.items[JADE] = worlds
    }
    const visitors = NAMES.map((uid) => stranger({ world: own, uid }))
    visitors.slice(0, -1).forEach((visitor) => void visitor.login())
    return visitors
  }
}

test('each player gets one mail with the places of midnight, also if players act, come or leave in the meantime', () => {
  const evening = evenings()
  // Nobody acts in this world, so its mails are the measure for the disturbed one.
  const [calm] = evening() as [Visitor]
  calm.wait(1)
  const expected = lettersIn(calm.world)
  // Without this, two worlds without mails would also count as equal.
  expect(expected).toHaveLength(NAMES.length)

  const [first, second, third, away] = evening() as [Visitor, Visitor, Visitor, Visitor]
  const { world } = first
  first.follow(() => 1)
  const pieces = world.piecesOfSecond()
  // Stops at the first piece of work that leaves a mail, so that what follows falls between the
  // mails.
  while (lettersIn(world).length === 0) {
    pieces.next()
  }
  // This twin keeps the half-finished state, with mails still waiting.
  const stopped = first.twin(false)
  third.ask(Ask.gmCommand, { command: 'partner_show' })
  second.close()
  away.login()
  // Runs the remaining pieces to their end.
  for (const _ of pieces) {
  }
  expect(lettersIn(world)).toEqual(expected)

  // a world that was ended in the meantime goes on after its next start
  expect(lettersIn(stopped.world)).toEqual(expected)
})

test('requests right after midnight count for the new day', () => {
  const [first] = evenings()() as [Visitor]
  first.follow(() => 1)
  // The world's date has already moved on, but the player's day changes only with the request
  // below.
  expect(first.state.day).toBe(first.world.today() - 1)
  first.ask(Ask.gmCommand, { command: 'stage 9' })
  expect(first.state.day).toBe(first.world.today())
})

test('the mails of the first places have more jade than those of the last ones', () => {
  const [first] = evenings()() as [Visitor]
  const { world } = first
  for (const { state } of world.players.values()) {
    // Assigning false changes nothing, so only the absent player is altered. A seen time of -1
    // lies before any stored midnight, so the mail uses this power as it is instead of calculating
    // it anew.
    Object.assign(state, state.name === 'away' && { seen: -1, power: '99999999' })
  }
  first.wait(1)
  const [best, last] = ['away', 'first'].map((name) => {
    const letter = lettersIn(world).find((one) => one.name === name)
    return Number(letter?.attachments?.find(({ key }) => key === JADE)?.value)
  })
  // Places up to 3 get 200 jade and later ones 60, so this also needs the first player to be below
  // third place.
  expect(best).toBeGreaterThan(last as number)
})
