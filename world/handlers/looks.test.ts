/*
 * Plays looks, their items, stars and player names through a test visitor, and checks what the
 * player holds and wears afterwards. Gifts go straight to the player, while wearing, renaming and
 * raising stars are requests. Items become looks or silk in a step that the `looks` part runs
 * every second, so most gifts are followed by a wait before anything is counted.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { JADE } from '../../src/app/items/things'
import { DAY } from '../../src/app/spans'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import type { Reward } from '../Player'
import { skinOf } from '../tables/partners/roster'
import { isRefused, visit } from '../testing'
import { claimPass } from './passAwards'

const [ROBE, ROBE_ITEM] = [60110030, 20701003]
const [FAIR, FAIR_ITEM] = [60110090, 20701009]

test('the first item of a look turns into the look, with its portrait; further ones raise its stars', () => {
  const visitor = visit()
  visitor.player.attempt(() => visitor.player.give([[ROBE_ITEM, 3]]))
  const told = visitor.wait(1).flatMap(({ id, body }) => (id === Tell.look ? [(body as { uid: number }).uid] : []))
  // One of the three items pays for the look and two stay, since stars are raised only on request.
  // The portrait is told second because `give` calls itself for the portrait at its end.
  expect([visitor.player.count(ROBE_ITEM), told]).toEqual([2, [ROBE, 60010003]])
  expect(visitor.state.hero.dresses).toContainEqual({ key: ROBE, value: 0 })
})

test('a second look raises the stars, or turns into silk if the look has none', () => {
  const visitor = visit()
  const { player } = visitor
  const [TITLE, TITLE_ITEM, SILK] = [60310003, 20702004, 20110025]
  const get = (rewards: readonly Reward[]) => {
    player.attempt(() => player.award(0, rewards))
    visitor.wait(1)
    return [ROBE_ITEM, TITLE_ITEM, SILK].map((code) => player.count(code))
  }
  // two of them can come in one award
  expect(get([[ROBE, 2]])).toEqual([1, 0, 0])
  expect(get([[ROBE, 1]])).toEqual([2, 0, 0])
  expect(get([[TITLE_ITEM, 1]])).toEqual([2, 0, 0])
  // The title has no next star, so both items are traded for 8 silk each: 2 * 8 = 16.
  expect(get([[TITLE_ITEM, 2]])).toEqual([2, 0, 16])
  // A copy of the title itself first becomes its item and then silk: 16 + 8 = 24.
  expect(get([[TITLE, 1]])).toEqual([2, 0, 24])
})

test('items beyond the last star turn into silk, also those of skins', () => {
  const visitor = visit()
  const { player } = visitor
  const [SILK, BEAST] = [20110025, 12025100]
  const skin = skinOf(BEAST, 1)
  const left = () => [ROBE_ITEM, skin - 40_000_000, SILK].map((code) => player.count(code))
  const star = (times: number, ask: () => unknown) => Array.from({ length: times }, ask)
  player.attempt(() =>
    player.give([
      [BEAST, 1],
      [ROBE_ITEM, 58],
      [skin - 40_000_000, 18],
    ] as Reward[]),
  )
  visitor.wait(1)
  star(9, () => visitor.ask(Ask.starRobe, { code: ROBE }))
  star(4, () => visitor.ask(Ask.starPartnerSkin, { code: BEAST, skin_id: skin }))
  visitor.wait(1)
  // Of 58 robe items one opened the robe and 45 paid for nine stars, which leaves 12. While a next
  // star exists nothing is traded, so there is no silk yet.
  expect(left()).toEqual([12, 7, 0])
  // The tenth star of the robe takes 10 of the 12 items, and the skin's star 5 of the 7.
  visitor.ask(Ask.starRobe, { code: ROBE })
  visitor.ask(Ask.starPartnerSkin, { code: BEAST, skin_id: skin })
  visitor.wait(1)
  // two items of each were too many
  expect(left()).toEqual([0, 0, 2 * 8 + 2 * 18])
})

test('a look is taken off at its end, and a spare item renews it', () => {
  const visitor = visit()
  const { player } = visitor
  player.attempt(() => player.give([[FAIR_ITEM, 2]]))
  visitor.wait(1)
  visitor.ask(Ask.wearLook, { uid: FAIR })
  visitor.wait(7 * DAY)
  visitor.wait(1)
  // Each step opens spare items before it removes old looks. So the second item renews the robe
  // just as it ends, and the robe stays on.
  expect([visitor.state.hero.dresses?.[0]?.key, player.count(FAIR_ITEM)]).toEqual([FAIR, 0])
  visitor.wait(7 * DAY)
  expect(visitor.state.hero.dresses).toEqual([{ key: 60110010, value: 0 }])
  expect(isRefused(visitor.ask(Ask.wearLook, { uid: FAIR }))).toBe(true)
})

test('titles and decorations are taken off by wearing the empty ones; only owned frames can be used in the chat', () => {
  const visitor = visit()
  const { player } = visitor
  player.attempt(() =>
    player.give([
      [60310001, 1],
      [60710001, 1],
    ]),
  )
  const wear = (code: number) => isRefused(visitor.ask(Ask.changeAppearance, { type: 2, param: String(code) }))
  const worn = () => [visitor.state.hero.title, visitor.state.hero.wings?.[0]?.key]
  // The requests stand before `worn()` in the array, so they are done when the title and the
  // decoration are read.
  expect([wear(60310001), wear(60710001), ...worn()]).toEqual([false, false, 60310001, 60710001])
  expect([wear(60300100), wear(60700100), ...worn()]).toEqual([false, false, 60300100, 60700100])
  expect(isRefused(visitor.ask(Ask.wearChatBubble, { code: 60610002 }))).toBe(true)
  player.attempt(() => player.give([[60610002, 1]]))
  expect([
    isRefused(visitor.ask(Ask.wearChatBubble, { code: 60610002 })),
    player.get(ModuleId.ChatBubbleModel, 1),
  ]).toEqual([false, 60610002])
})

test('the first new name is free, the next ones are not', () => {
  const visitor = visit()
  const rename = (param: string) => {
    const refused = isRefused(visitor.ask(Ask.changeAppearance, { type: 1, param }))
    return [refused, visitor.state.name, visitor.player.count(JADE)]
  }
  expect(rename('松间客')).toEqual([false, '松间客', 500])
  // This name costs 200 jade. The third one leaves 100, too few for a fourth, and that refusal
  // changes neither name nor jade.
  expect(rename('云间客')).toEqual([false, '云间客', 300])
  rename('山间客')
  expect(rename('水间客')).toEqual([true, '山间客', 100])
  // names that look like a taken one, and impossible names
  visitor.player.give([[JADE, 900]])
  // With 1000 jade the price could be paid, so it is the names that are refused, and a refusal
  // costs nothing.
  for (const name of ['云游客\u200b', '\u2060', '【系统】', 'e\u0301a', '云 游', '']) {
    expect(rename(name)).toEqual([true, '山间客', 1000])
  }
})

test('a title of the road has no end', () => {
  const [SKY, FRAME] = [60310005, 60210005]
  const visitor = visit({ gm: true })
  const { player } = visitor
  visitor.ask(Ask.gmCommand, { command: 'stage 101' })
  // all looks, with chat frames and scenes
  const rows = cfg.get('Explore').get('Reward').values
  for (const { id } of rows.filter(({ explore }) => explore <= 100)) {
    player.attempt(() => claimPass(player, id))
  }
  visitor.wait(1)
  const own = () => [SKY, FRAME].map((look) => (player.state.looks[look] ?? 0) > player.world.now())
  // `own` compares the end of each look with the clock, so a look given for less than 40 days
  // would come out as false.
  visitor.wait(40 * DAY)
  expect(own()).toEqual([true, true])
  expect(player.count(20110025)).toBe(0)
})
