/*
 * Plays passes and privilege cards through a test visitor, who sends requests, gets charges by
 * command and lets time pass. A claim or purchase counts as successful when `Tell.done` is among
 * the answers, and the awards are checked by counting things before and after. Requests change the
 * visitor's state, so the order within a test matters, also inside the arrays given to `expect`,
 * whose elements run from left to right.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { FRUIT, JADE, PILL } from '../../../src/app/items/things'
import { DAY } from '../../../src/app/spans'
import { PassKeys, TIMED_LADDERS } from '../../../src/commerce/privileges/ladders'
import { ModuleId } from '../../modules'
import { hours } from '../../tables/items/hours'
import { BADGE, MERIT_OF_FIGHTS } from '../../tables/privileges'
import { GOLDEN } from '../../tables/welfare/things'
import { type Visitor, visit } from '../../testing'

const { battle, boss } = TIMED_LADDERS
const [MAIN_PASS, BATTLE_PASS, BOSS_PASS] = [210_711, 210_740, 210_770]
const [BASKET] = hours(FRUIT, 1)
const LIFE_CARD = 210_104
const BETTER_CARD = 210_110
const LEVELS = { shop_id: 902, goods_id: 902_015, num: 1 }

/**
 * A refused request shows up here as false, so the tests can expect refusals without catching
 * anything.
 */
const isDone = (told: ReturnType<Visitor['ask']>): boolean => told.some(({ id }) => id === Tell.done)
const count = ({ player }: Visitor, code: number): number => player.count(code)
const give = (visitor: Visitor, key: number, value: number) => visitor.ask(Ask.gmThings, { items: [{ key, value }] })

test('reached levels pay once, and those of the pass only its owner', () => {
  const visitor = visit({ gm: true })
  const claim = () => isDone(visitor.ask(Ask.claimStageTrack, { cid: 1, stage: 1, one_keys: 1 }))
  const buy = () => isDone(visitor.ask(Ask.gmCharge, { id: MAIN_PASS }))
  const things = () => [count(visitor, PILL), count(visitor, BASKET)]
  visitor.ask(Ask.gmCommand, { command: 'stage 2' })
  expect(claim()).toBe(false)
  visitor.ask(Ask.gmCommand, { command: 'stage 5' })
  const [pills = 0, baskets = 0] = things()
  expect([claim(), claim()]).toEqual([true, false])
  const [more = 0, ...others] = things()
  expect([more > pills, others]).toEqual([true, [baskets]])
  // The second purchase is refused because the first has set the bought mark of this stage. The
  // pass then opens the paid awards of levels whose free awards are already taken: two baskets
  // come, and the pills stay as they were.
  expect([buy(), buy(), claim(), claim()]).toEqual([true, false, true, false])
  expect(things()).toEqual([more, baskets + 2])
})

test('a pass has its own progress, and its next run begins without progress and claims', () => {
  const visitor = visit({ gm: true })
  const claim = () => isDone(visitor.ask(Ask.claimBattleTrack, { cid: 1, one_keys: 1 }))
  expect(claim()).toBe(false)
  visitor.ask(Ask.gmCharge, { id: BATTLE_PASS })
  expect([count(visitor, BADGE), claim(), claim()]).toEqual([40, true, false])
  visitor.wait(14 * DAY)
  // Keys that were set back to 0 count as absent, so the check holds whether a new run deletes old
  // entries or clears them.
  const left = Object.entries(visitor.state.modules[battle.module] ?? {}).filter(([, value]) => value !== 0)
  expect(left.map(([key]) => Number(key))).toEqual([PassKeys.startTime])
  expect([count(visitor, BADGE), visitor.player.get(battle.module, PassKeys.isBuy)]).toEqual([0, 0])
  expect(isDone(visitor.ask(Ask.gmCharge, { id: BATTLE_PASS }))).toBe(true)
})

test('the owner of a pass can buy levels on its last day', () => {
  const visitor = visit({ gm: true })
  // This jade also pays for the purchase that succeeds at the end, so the refusals before it don't
  // come from a lack of money.
  give(visitor, JADE, 1000)
  const buy = () => isDone(visitor.ask(Ask.buyInShop, LEVELS))
  const before = count(visitor, JADE)
  expect([buy(), count(visitor, JADE)]).toEqual([false, before])
  visitor.ask(Ask.gmCharge, { id: BOSS_PASS })
  // The pass is owned now, but more than one day of its run is left, which `checkLevels` refuses
  // as well.
  expect(buy()).toBe(false)
  visitor.wait(6 * DAY)
  // The bought mark is still 1, which shows that the purchase fell into the same run and not into
  // a renewed one.
  expect([buy(), count(visitor, MERIT_OF_FIGHTS), visitor.player.get(boss.module, PassKeys.isBuy)]).toEqual([
    true,
    20,
    1,
  ])
})

test('cards pay once a day, and a lifelong one pays more every seven days', () => {
  const visitor = visit({ gm: true })
  const claim = (id: number) => isDone(visitor.ask(Ask.claimPrivilegeCard, { id }))
  expect([claim(210_101), claim(210_101), claim(210_102), claim(LIFE_CARD)]).toEqual([true, false, false, false])
  visitor.player.set(ModuleId.RoleModel, { 101: 1 })
  const card = (told: ReturnType<Visitor['ask']>, which = LIFE_CARD) =>
    told.find(({ id, body }) => id === Tell.privilegeCard && body.id === which)?.body
  // The day of purchase is day 0 of the cycle, and no extra award has been taken yet, so it is
  // open at once: `days` 0 and `param` 0.
  expect(card(visitor.ask(Ask.gmCharge, { id: LIFE_CARD }))).toMatchObject({ state: 1, days: 0, param: 0 })
  const extra = 20110022
  const before = count(visitor, extra)
  // After the claim `days` is still 0, since the cycle day is 0. `param` tells the two cases
  // apart: 0 while the extra award is open, 1 once it is taken.
  expect(card(visitor.ask(Ask.claimPrivilegeCard, { id: LIFE_CARD }))).toMatchObject({ state: 0, days: 0, param: 1 })
  expect(count(visitor, extra)).toBe(before + 3)
  // On cycle day 1 there are 7 - 1 = 6 days left. The daily award waits again, but claiming it
  // must not add to the extra things.
  expect(card(visitor.wait(DAY))).toMatchObject({ state: 1, days: 6, param: 1 })
  expect([claim(LIFE_CARD), count(visitor, extra)]).toEqual([true, before + 3])
  expect(card(visitor.wait(6 * DAY))).toMatchObject({ state: 1, days: 0, param: 0 })
  // the better card gives its own extra award on such a day, too, and the client hears of it
  expect(claim(LIFE_CARD)).toBe(true)
  const better = card(visitor.ask(Ask.gmCharge, { id: BETTER_CARD }), BETTER_CARD)
  expect(better).toMatchObject({ state: 1, days: 0, param: 0 })
  const held = count(visitor, extra)
  expect([claim(BETTER_CARD), count(visitor, extra)]).toEqual([true, held + 5])
  // an extra award that was missed is open on the next day
  expect(card(visitor.wait(8 * DAY), BETTER_CARD)).toMatchObject({ state: 1, days: 0, param: 0 })
  expect([claim(BETTER_CARD), count(visitor, extra)]).toEqual([true, held + 10])
  // A late claim doesn't shift the cycle, which still counts from the first lifelong card. The
  // claim came on day 15, and now it is day 16: 16 % 7 = 2, so 7 - 2 = 5 days are left.
  expect(card(visitor.wait(DAY), BETTER_CARD)).toMatchObject({ state: 1, days: 5, param: 1 })
})

test('the daily award of a card that its owner has not claimed comes by mail; days of absence give none', () => {
  const visitor = visit()
  const WEEK_CARD = 210_102
  const letters = () =>
    visitor.state.mailbox?.mails.filter(({ title_placeholder: [title] = [] }) => title === '「周卡」未领奖励').length ??
    0
  visitor.ask(Ask.gmCharge, { id: WEEK_CARD })
  visitor.ask(Ask.claimPrivilegeCard, { id: WEEK_CARD })
  // Taken after the purchase and the first claim, so that this player, too, has nothing unclaimed
  // from the first day.
  const latecomer = visitor.twin()
  const sent = [
    () => visitor.wait(DAY),
    () => visitor.wait(DAY),
    () => {
      visitor.close()
      visitor.wait(3 * DAY)
      visitor.reconnect()
    },
    () => visitor.wait(DAY),
    () => visitor.wait(DAY - 60),
    // the card ends at the hour at which it was bought
    () => visitor.wait(60),
    () => visitor.wait(DAY),
  ].map((pass) => {
    const before = letters()
    pass()
    return letters() - before
  })
  // By steps: the first day was claimed, so its end sends nothing; the second was not and sends
  // one letter. The three days away give one, for the day on which the player left. Two more days
  // end unclaimed with a letter each. Then the card itself ends, seven days after its purchase,
  // and sends the award of that day. After that no card is left to owe anything.
  expect(sent).toEqual([0, 1, 1, 1, 1, 1, 0])
  // on its last day the card had ended before this player came
  latecomer.close()
  // The return falls on the day on which the card ended, but 60 after its end. `day` calls
  // `endOld` with `wasHere` false, so the award of that day isn't mailed.
  latecomer.wait(7 * DAY + 60)
  latecomer.reconnect()
  expect(
    latecomer.state.mailbox?.mails.filter(({ title_placeholder: [title] = [] }) => title?.includes('周卡')),
  ).toEqual([])
})

test('the better lifelong card takes no award of the one below it, also if that was not claimed before', () => {
  const eve = visit({ gm: true })
  eve.player.set(ModuleId.RoleModel, { 101: 1 })
  eve.ask(Ask.gmCharge, { id: LIFE_CARD })
  eve.ask(Ask.claimPrivilegeCard, { id: LIFE_CARD })
  // the extra award of the eighth day is still open
  eve.close()
  eve.wait(9 * DAY)
  eve.reconnect()
  // Gives the gain in jade and golden things from buying the better card, with or without claiming
  // the lower one first. Each run uses its own twin, so both start from the same open awards.
  const buys = (claimsFirst: boolean) => {
    const visitor = eve.twin()
    const mailed = (code: number) =>
      (visitor.state.mailbox?.mails ?? [])
        .flatMap(({ attachments = [] }) => attachments)
        .reduce((sum, { key, value = 0 }) => sum + (key === code ? Number(value) : 0), 0)
    // Mail has to count as well: an unclaimed award of the lower card is sent as a letter during
    // the purchase, while a claimed one goes straight to the player.
    const held = () => [JADE, GOLDEN].map((code) => count(visitor, code) + mailed(code))
    const before = held()
    if (claimsFirst) {
      visitor.ask(Ask.claimPrivilegeCard, { id: LIFE_CARD })
    }
    visitor.ask(Ask.gmCharge, { id: BETTER_CARD })
    visitor.ask(Ask.claimPrivilegeCard, { id: BETTER_CARD })
    return held().map((now, at) => now - (before[at] ?? 0))
  }
  // Equal sums show that the purchase neither loses the open award of the lower card nor pays it
  // twice, and that the extra award of the better card comes in both cases.
  expect(buys(false)).toEqual(buys(true))
})
