/*
 * Plays a day of the snowball event with test visitors and a clock that they move forward. It
 * checks which amounts are accepted, when counting stops, and that the prize mail arrives once,
 * only for those who handed something in, even if they were away at the end.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../proto'
import { DAY } from '../../src/app/spans'
import { midnightOf } from '../days'
import { SNOWBALL, SNOWBALLS } from '../tables/events/snowballs'
import { type Visitor, visit } from '../testing'

/**
 * Seconds after midnight: 23.5 hours times 3600.
 */
const HALF_PAST_ELEVEN = 84_600
const prizes = ({ player }: Visitor) =>
  (player.state.mailbox?.mails ?? []).filter(({ title_placeholder }) => title_placeholder?.[0] === '玉雪争锋')
const handIn = (visitor: Visitor, count: number | string) =>
  visitor.ask(Ask.eventAction, { id: SNOWBALLS, value: String(count) })

test('snowballs count until half past eleven; then all players who took part get the prize of their camp, once', () => {
  const visitor = visit({ event: SNOWBALLS })
  const { player, world } = visitor
  const begun = player.count(SNOWBALL)
  const total = () => player.get(SNOWBALLS, 3)
  const before = total()
  // None of these may change the player's stock or the total; 51 is just above the 50 that are
  // accepted below.
  for (const wrong of [0, -5, 51, 1.5, 'x']) {
    handIn(visitor, wrong)
  }
  expect([player.count(SNOWBALL), total()]).toEqual([begun, before])
  handIn(visitor, 50)
  expect([player.count(SNOWBALL), total()]).toEqual([begun - 50, before + 50])
  const idler = visit({ world, uid: 'idler' })
  visitor.wait(midnightOf(world.today()) + HALF_PAST_ELEVEN - world.now())
  expect([prizes(visitor).length, prizes(idler).length]).toEqual([1, 0])
  const decided = total()
  handIn(visitor, 5)
  visitor.wait(600)
  expect([total(), prizes(visitor).length]).toEqual([decided, 1])
  // Together with the 600 seconds before, this is 2100 seconds after half past eleven, thus five
  // past midnight, when a new total has begun.
  visitor.wait(1500)
  expect(total()).toBeLessThan(decided / 10)
  expect(prizes(visitor)).toHaveLength(1)
})

test('the only player of a world gets the prize, also after leaving before the end', () => {
  const visitor = visit({ event: SNOWBALLS })
  const decided = midnightOf(visitor.world.today()) + HALF_PAST_ELEVEN
  handIn(visitor, 30)
  visitor.close()
  visitor.wait(DAY)
  visitor.reconnect()
  expect(prizes(visitor)).toMatchObject([{ send_time: decided }])
})
