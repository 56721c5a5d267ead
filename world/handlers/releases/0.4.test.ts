/*
 * Takes release 0.4 out of the begun parts, reconnects so that it runs on prepared souls and
 * stages, and compares the state afterwards. Missing attributes are filled at random, so the tests
 * check how many there are, and exact values just for those that the souls had before.
 */
import { expect, test } from 'vitest'
import { SystemType } from '../../../src/app/items/GameEnum'
import { beastSoulCode } from '../../tables/gear/beasts'
import { MAILS } from '../../tables/social/mails'
import { soulCode } from '../../tables/souls/kinds'
import { visit } from '../../testing'
import { goTo } from '../explore'
import { release } from './0.4'

const [HP, ATTACK] = [1001, 1002]

test('beast souls of an older version get the attributes that new ones have, and none of theirs falls', () => {
  const visitor = visit()
  const { state } = visitor.player
  const soul = (uid: number, quality: number, level: number, ...values: readonly [key: number, value: string][]) => ({
    uid,
    level,
    code: beastSoulCode(quality, 1, 1),
    attributes: values.map(([key, value]) => ({ key, value })),
  })
  const [partner] = Object.values(state.partners)
  // each level that counts brought or raised an attribute by the same amount: 20 attack and 200 HP at the lowest quality
  state.gear[SystemType.beast] = {
    1: soul(1, 6, 0),
    2: soul(2, 3, 8, [ATTACK, '40']),
    3: soul(3, 6, 12, [HP, '700'], [ATTACK, '35']),
    4: soul(4, 3, 20, [ATTACK, '100']),
  }
  Object.assign(partner ?? {}, { monster_souls: [{ pos: 1, monster_soul: soul(5, 4, 4, [HP, '250']) }] })
  state.begun = state.begun.filter((name) => name !== release.name)
  visitor.reconnect()
  const own = visitor.state.gear[SystemType.beast]
  const values = (uid: number) => own[uid]?.attributes?.map(({ value }) => value)
  // Soul 2 had two raises of 20. With a first roll of 25 and raises of 0.6 of it, that makes 25 *
  // (1 + 0.6 * 40 / 20) = 55. Soul 4 is past the levels that count and stays as it was.
  expect([own[1]?.attributes?.length, values(2), values(4)]).toEqual([4, ['55'], ['100']])
  // The 700 HP would come to 550 by today's rule, so the old value is kept, while 35 attack rises
  // to 40.
  expect([values(3)?.length, values(3)?.slice(0, 2)]).toEqual([4, ['700', '40']])
  expect(visitor.state.partners[partner?.code ?? 0]?.monster_souls?.[0]?.monster_soul?.attributes).toMatchObject([
    { key: HP, value: '400' },
    {},
  ])
})

// Both bounds are tested from outside: 22 isn't past the opening stage yet, and 50 is just beyond
// the last stage that gets the gift.
test.each([
  [22, []],
  [23, [{ key: soulCode(3), value: 1 }]],
  [50, []],
])('a player at stage %s who has flames and no soul for them gets one', (stage, sent) => {
  const visitor = visit()
  const { player, state } = visitor
  goTo(player, stage)
  state.begun = state.begun.filter((name) => name !== release.name)
  visitor.reconnect()
  const dues = state.mailbox?.mails.filter(({ code }) => code === MAILS.due)
  expect(dues?.flatMap(({ attachments }) => attachments)).toEqual(sent)
})
