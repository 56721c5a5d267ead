/*
 * Checks who gets the prizes of the guild contests, by letting a simulated world run past the end
 * of its days and reading the mailboxes. Each test sets up visitors in one world, moves time with
 * `wait`, and tells the prizes apart by the first title placeholder of a mail. Closing a visitor
 * makes the player absent while the world's time can still go on.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { JADE } from '../../../src/app/items/things'
import { DAY, HOUR } from '../../../src/app/spans'
import { midnightOf } from '../../days'
import { hostOf } from '../../neighbours'
import { CONTESTS } from '../../tables/social/mails'
import { collector, dice, visit } from '../../testing'
import { guildsOf } from './castGuilds'
import { bringIn, setOff } from './escort/carrying'
import { lookAt } from './escort/people'
import type { Box } from './escort/territories'
import { addScore } from './melee/records'
import { type Guild, join, leave } from './records'

test("inactive members get the guild's prizes, but not players for whom the page isn't open", () => {
  const member = visit({ gm: true })
  const { world } = member
  const beginner = visit({ world, uid: 'beginner' })
  // Only `member` is raised to this stage; the beginner joins the same guild, but the contest
  // pages stay closed.
  member.ask(Ask.gmCommand, { command: 'stage 30' })
  const [guild] = guildsOf(world, member.state.nid)
  for (const { player } of [member, beginner]) {
    world.attempts.run(() => guild && join(player, guild))
  }
  while (world.now() < midnightOf(world.today()) + 23 * HOUR) {
    member.wait(HOUR)
  }
  const host = hostOf(world, member.state.nid)
  // Without scores and a running season there would be nothing to pay, and the empty result for
  // the beginner would prove nothing.
  expect(Object.keys(world.common('melee', host).scores).length).toBeGreaterThan(0)
  expect(world.common('guildWar', host).season).toBeGreaterThan(0)
  member.wait(HOUR)
  const titles = ({ state }: typeof member) =>
    (state.mailbox?.mails ?? []).map(({ title_placeholder: [title] = [] }) => title)
  expect(titles(member)).toContain(CONTESTS.escortGuild)
  expect(titles(beginner).filter(Boolean)).toEqual([])
})

test("guild contests go on while the world doesn't run, and each day has its prizes for absent players", () => {
  const { visitor } = collector({ age: 2 })
  // Fixed dice keep the averages below the same in each run.
  Object.assign(visitor.world, { random: dice(7) })
  visitor.wait(DAY)
  visitor.close()
  const paidFor = (contest: string): number =>
    (visitor.state.mailbox?.mails ?? [])
      .filter(({ title_placeholder: [title] = [] }) => title === contest)
      .reduce((sum, { attachments = [] }) => sum + (attachments.find(({ key }) => key === JADE)?.value ?? 0), 0)
  const contests = [CONTESTS.escortGuild, CONTESTS.freePkGuild]
  // What the first day paid is taken off, so only the 20 days count: 380 more jade would be 19 a
  // day.
  const before = contests.map(paidFor)
  const days = 20
  visitor.wait(days * DAY)
  const jade = contests.map((contest, at) => (paidFor(contest) - (before[at] ?? 0)) / days)
  // a place in the middle of either contest gives more than this each day
  expect(Math.min(...jade), `${jade}`).toBeGreaterThan(18)
  // four seasons of the war; the first place of one gives 600
  visitor.wait(122 * DAY)
  // One season gives 600 at most, so a larger sum needs prizes from at least two.
  expect(paidFor(CONTESTS.guildWar)).toBeGreaterThan(600)
})

test('a dismissed member still gets the awards for tasks and boxes, and the prizes of the old guild', () => {
  const gone = visit({ gm: true })
  const { world } = gone
  const [mate, stranger] = [visit({ world, uid: 'mate', gm: true }), visit({ world, uid: 'stranger', gm: true })]
  for (const one of [gone, mate, stranger]) {
    one.ask(Ask.gmCommand, { command: 'stage 30' })
  }
  const [guild] = guildsOf(world, gone.state.nid) as [Guild]
  world.attempts.run(() => [gone, mate].map(({ player }) => join(player, guild)))
  gone.wait(10 * HOUR)
  gone.ask(Ask.signInAtGuild, { msg: 1 })
  world.attempts.run(() => {
    // A `carrier` of 0 marks a box that nobody is carrying.
    const box = lookAt(world, guild).boxes.find(({ carrier }) => carrier === 0) as Box
    setOff(gone.player, guild, box)
    bringIn(gone.player, guild, box)
    addScore(gone.player, 1e6)
    // Leaves only after winning points, which is what still ties the player to the old guild in
    // `payGuilds`.
    leave(gone.player, guild)
  })
  const paid = ({ state }: typeof gone) =>
    (state.mailbox?.mails ?? []).flatMap(({ title_placeholder: [title] = [], attachments = [] }) =>
      attachments.length > 0 && title ? [{ title, attachments }] : [],
    )
  expect(paid(gone).map(({ title }) => title)).toEqual(['「护宝」未领奖励', '「宗门任务」未领奖励'])
  for (const one of [gone, mate, stranger]) {
    one.close()
  }
  gone.wait(DAY)
  for (const contest of [CONTESTS.freePkGuild, CONTESTS.escortGuild]) {
    const [his, mates, others] = [gone, mate, stranger].map((one) => paid(one).find(({ title }) => title === contest))
    // The former member gets the same as the mate, who has stayed without fighting, and the
    // stranger gets nothing.
    expect([his?.attachments, others]).toEqual([mates?.attachments, undefined])
    // Needed because two missing prizes would also count as equal above.
    expect(mates).toBeDefined()
  }
})
