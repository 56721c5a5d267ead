/*
 * Tests the mine through requests and the passing of time: digging by hand, the gathering of
 * picks, and the automatic miner. Each test starts with a fresh miner, whose state the helper own
 * reads directly, and some tests also change that state to reach a limit quickly.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { DAY, HOUR } from '../../src/app/spans'
import { BOMB, DRILL, depthOf, PICK } from '../../src/life/mining/shaft'
import { TREASURE_CARD } from '../../src/welfare/WelfareVal'
import { cfg } from '../config'
import { collector, stranger, tipOf, type Visitor } from '../testing'

let miner: Visitor
const own = () => miner.state.mining as NonNullable<typeof miner.state.mining>
const idsOf = (messages: readonly { id: number }[]) => messages.map(({ id }) => id)
const bodyOf = (messages: readonly { id: number; body: unknown }[], wanted: number) =>
  messages.find(({ id }) => id === wanted)?.body

beforeEach(() => {
  miner = collector().visitor
  // A second has to pass, because the part creates a missing mine in its handler for seconds, and
  // own() relies on it.
  miner.wait(1)
})

describe('digging', () => {
  test('costs a tool, and gives score and depth', () => {
    const picks = miner.player.count(PICK)
    miner.ask(Ask.dig, { depth: 0, x: 7, y: 2, item: PICK })
    expect([depthOf(own().shaft), own().score, miner.player.count(PICK)]).toEqual([7, 10, picks - 1])
  })

  test.each([
    ['in the fog', { depth: 3, x: 7, y: 2, item: PICK }],
    ['beside the shaft', { depth: 0, x: 7, y: 7, item: PICK }],
    ['far below', { depth: 1e9, x: 7, y: 2, item: DRILL }],
    ['with a thing that is no tool', { depth: 0, x: 7, y: 2, item: 20001002 }],
    ['for a thing in a cell without one', { depth: 0, x: 7, y: 2, item: 0 }],
    ['with a bomb that reaches nothing firm', { depth: 0, x: 2, y: 2, item: BOMB }],
  ])('a request %s changes nothing', (_, dig) => {
    // The whole state is compared as text, along with the numbers of things, so that a wrong
    // request can't alter a hit or a score unnoticed.
    const all = () => [JSON.stringify(own()), ...[20001002, DRILL, BOMB].map((code) => miner.player.count(code))]
    const before = all()
    expect(idsOf(miner.ask(Ask.dig, dig))).toContain(Tell.mineFault)
    expect(all()).toEqual(before)
  })

  test('is refused without the tool, and sends the next player ahead', () => {
    miner.player.give([[BOMB, -1000]])
    expect(tipOf(miner.ask(Ask.dig, { depth: 0, x: 7, y: 2, item: BOMB }))).toBe(900001)
    // The tool is paid before the cell is struck, so a refused payment leaves the depth as it was.
    expect(depthOf(own().shaft)).toBe(6)
    const ahead = bodyOf(miner.ask(Ask.mine, {}), Tell.minerAhead) as { depth: number }
    expect(ahead.depth).toBeGreaterThanOrEqual(6)
  })
})

test('picks gather up to their limit, also during an absence', () => {
  miner.player.give([[PICK, 3 - miner.player.count(PICK)]])
  miner.wait(600)
  // Ten minutes are enough for one pick, from 3 to 4.
  expect(miner.player.count(PICK)).toBe(4)
  miner.close()
  miner.wait(86_400)
  miner.reconnect()
  miner.wait(1)
  // A day would yield more than 30 picks, but the limit without a card cuts them off.
  expect(miner.player.count(PICK)).toBe(30)
})

test('picks that gather under the treasure card come, though the card ends during the absence', () => {
  miner.player.attempt(() => {
    miner.player.give([[PICK, -miner.player.count(PICK)]])
    // The card lasts ten hours of the two days. Picks fill up to the higher limit until then, and
    // the lower limit afterwards takes none away.
    miner.state.cards[TREASURE_CARD] = miner.world.now() + 10 * HOUR
  })
  miner.close()
  miner.wait(2 * DAY)
  miner.reconnect()
  miner.wait(1)
  const { mine = 0 } = cfg.get('Privilege').get('Mine').get(TREASURE_CARD) ?? {}
  // The first value guards the second: if the card added nothing, the sum would prove nothing.
  expect([mine > 0, miner.player.count(PICK)]).toEqual([true, 30 + mine])
})

describe('the automatic miner', () => {
  test('goes on after a reconnection, and stops with the client; its finds come at the next start', () => {
    expect(bodyOf(miner.ask(Ask.digByItself, { status: 1 }), Tell.mine)).toMatchObject({ free_time: miner.world.now() })
    // Three seconds are the pause between two digs, so each wait must bring exactly such a
    // message.
    for (let dig = 0; dig < 5; dig++) {
      expect(idsOf(miner.wait(3))).toContain(Tell.dugByItself)
    }
    expect(idsOf(miner.reconnect())).not.toContain(Tell.award)
    expect(idsOf(miner.wait(3))).toContain(Tell.dugByItself)
    // This login starts the client anew, which ends the run and pays it; the three params are
    // metres, picks and ores.
    const award = bodyOf(stranger({ world: miner.world }).login(), Tell.award) as { type: number; params: string[] }
    expect([award.type, award.params.length, own().run]).toEqual([20, 3, undefined])
    miner.reconnect()
    expect(idsOf(miner.wait(3))).not.toContain(Tell.dugByItself)
  })

  test('stops after the last pick, and at the end of the free day', () => {
    miner.ask(Ask.digByItself, { status: 1 })
    // The count stops at zero, or the ten picks given below would not be enough for a new start.
    miner.player.give([[PICK, -1000]])
    expect(tipOf(miner.wait(3))).toBe(901142)
    expect(tipOf(miner.ask(Ask.digByItself, { status: 1 }))).toBe(901142)
    miner.player.give([[PICK, 10]])
    miner.ask(Ask.digByItself, { status: 1 })
    // Moves the start of the free day back by a whole day, so that it has just run out.
    own().free_time -= 86_400
    // this tip also stops the miner of the client
    expect(bodyOf(miner.wait(3), Tell.tip)).toMatchObject({ tip_id: 900209, req_id: Ask.digByItself })
    expect(own().run).toBeUndefined()
    expect(tipOf(miner.ask(Ask.digByItself, { status: 1 }))).toBe(900209)
  })
})
