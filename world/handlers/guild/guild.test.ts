/*
 * Plays whole guild stories through requests, as clients would send them, and checks both the
 * messages heard and the state left behind. `ready` makes a player who can take part, and
 * `founder` goes one step further and founds a guild with `PLAN`. Tests with several players pass
 * the first one's world to the others, since otherwise they couldn't meet. Time moves on by
 * `wait`, so delayed answers, cool-downs and midnight can be reached within a test.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { JADE } from '../../../src/app/items/things'
import { HOUR } from '../../../src/app/spans'
import { GuildFreepk2Val } from '../../../src/guild/freepk/GuildFreepkVal'
import { GuildPostEnum } from '../../../src/guild/GuildVal'
import { cfg } from '../../config'
import { midnightOf } from '../../days'
import { achieve } from '../../measures'
import { ModuleId } from '../../modules'
import { GuildTip } from '../../tables/guild'
import { MAILS } from '../../tables/social/mails'
import { type Visitor, visit } from '../../testing'
import { guildsOf } from './castGuilds'
import { guildOf } from './records'

const GUILD = ModuleId.GuildModel
/** the player's VIP level */
const VIP = 101
const MATCH = ModuleId.GuildFreepk2Model
const { member, sur_leader, leader } = GuildPostEnum
/**
 * A valid plan that tests spread and then change in single fields. With `check` 0 and `need_power`
 * '0', others can join the guild directly, whatever their power.
 */
const PLAN = { guild_name: '万剑宗', guild_bulletin: '同心', check: 0, need_power: '0', flag: 101, flag_sign: 201 }

type Heard = ReturnType<Visitor['take']>
/**
 * Keeps the order in which the messages were heard, which the tests rely on when they compare
 * lists.
 */
const bodies = (heard: Heard, id: number) => heard.filter((one) => one.id === id).map(({ body }) => body)

/**
 * The given options come last in the spread, so a test can override `gm` or share a world. The
 * stage and the jade are needed before a player can found a guild.
 */
function ready(options: Parameters<typeof visit>[0] = {}): Visitor {
  const visitor = visit({ gm: true, ...options })
  visitor.ask(Ask.gmCommand, { command: 'stage 15' })
  visitor.ask(Ask.gmThings, { items: [{ key: JADE, value: 1000 }] })
  return visitor
}
const guilds = ({ player }: Visitor) => guildsOf(player.world, player.state.nid)

function founder(): Visitor {
  const visitor = ready()
  visitor.ask(Ask.foundGuild, PLAN)
  return visitor
}

test("a new player finds four guilds with ten members; on joining, the guild and its members come before the player's own row", () => {
  const visitor = ready()
  const [{ list }] = bodies(visitor.ask(Ask.guilds, { msg: 1 }), Tell.guilds) as [
    { list: { id: number; count: number; check: number }[] },
  ]
  expect(list.map(({ count }) => count)).toEqual([10, 10, 10, 10])
  // A guild without `check` takes players at once; `joinGuild` refuses the others.
  const open = list.find(({ check }) => !check)
  const heard = visitor.ask(Ask.joinGuild, { guild_id: open?.id })
  const told = heard.filter(({ id }) => id === Tell.guild || id === Tell.guildMember)
  // The 12 messages are one for the guild, ten for its old members and one for the new member,
  // whose row has to be the last.
  expect([told[0]?.id, told.length, (told.at(-1)?.body as { role_id: number } | undefined)?.role_id]).toEqual([
    Tell.guild,
    12,
    visitor.state.role_id,
  ])
})

test('a leader of the cast answers an application after some seconds', () => {
  const visitor = ready()
  // The guild must ask for applications but no power, or the request would be refused before the
  // cast could answer.
  const guild = guilds(visitor).find(({ check, need_power }) => check && need_power === '0')
  visitor.ask(Ask.applyToGuild, { guild_id: guild?.id })
  // Three seconds are too few for an answer; the next wait brings the total to seven. The
  // acceptance also empties `asked`.
  expect([visitor.wait(3).some(({ id }) => id === Tell.guild), visitor.state.guild]).toEqual([false, undefined])
  const heard = visitor.wait(4)
  expect([visitor.state.guild, visitor.state.asked]).toEqual([guild?.id, {}])
  // also if the player is on another page
  expect(heard.filter(({ id }) => id === Tell.tip).map(({ body }) => body)).toMatchObject([
    { tip_id: GuildTip.accepted, params: [guild?.name] },
  ])
})

test('refused ways to found a guild', () => {
  const visitor = ready()
  const [taken] = guilds(visitor)
  // Each entry spoils one field of a valid plan. 201 is good as a `flag_sign` but not as a `flag`,
  // because the two have different types in the table.
  const faults = [
    { guild_name: taken?.name },
    { guild_name: '<b>' },
    { guild_bulletin: ' ' },
    { need_power: '7' },
    { flag: 201 },
  ]
  for (const fault of faults) {
    visitor.ask(Ask.foundGuild, { ...PLAN, ...fault })
    // The guild must stay undefined after each try, as a player with a guild would be refused for
    // that reason and the next fault would go untested.
    expect(visitor.state.guild, JSON.stringify(fault)).toBeUndefined()
  }
  // Counted after the refused tries, so the 300 below is the price of the one founding that
  // succeeds.
  const jade = visitor.player.count(JADE)
  visitor.ask(Ask.foundGuild, PLAN)
  expect([guildOf(visitor.player)?.name, jade - visitor.player.count(JADE)]).toEqual(['万剑宗', 300])
})

test('a change that is sent twice is paid once', () => {
  const head = founder()
  // New words for a guild need a VIP level, which is set directly here.
  head.player.set(ModuleId.RoleModel, { [VIP]: 1 })
  const jade = head.player.count(JADE)
  // Both costs are measured from the same starting amount, so equal values mean that the second
  // request took nothing. The empty name leaves the guild's name as it is.
  const costs = ['同心同德', '同心同德'].map((guild_bulletin) => {
    head.ask(Ask.changeGuild, { ...PLAN, guild_name: '', guild_bulletin })
    return jade - head.player.count(JADE)
  })
  expect([guildOf(head.player)?.bulletin, costs[0] === costs[1], (costs[0] ?? 0) > 0]).toEqual(['同心同德', true, true])
})

test('only officers act for the guild, and not against members of the same rank', () => {
  const head = founder()
  const { world, state } = head
  const guild = () => guildOf(head.player)
  const others = ['甲', '乙', '丙'].map((uid) => ready({ uid, world }))
  for (const other of others) {
    other.ask(Ask.joinGuild, { guild_id: state.guild })
  }
  const [first, second, third] = others as [Visitor, Visitor, Visitor]
  const post = (who: Visitor) => guild()?.members.find(({ role_id }) => role_id === who.state.role_id)?.post
  // At this point `first` is a plain member, so neither request has an effect: `second` keeps the
  // post, and the guild still has the head and three others.
  first.ask(Ask.givePost, { role_id: second.state.role_id, post: sur_leader })
  first.ask(Ask.dismissMember, { role_id: second.state.role_id })
  expect([post(second), guild()?.members.length]).toEqual([member, 4])
  for (const other of others) {
    head.ask(Ask.givePost, { role_id: other.state.role_id, post: sur_leader })
  }
  // The third appointment fails, as two members already hold that post.
  expect(others.map(post)).toEqual([sur_leader, sur_leader, member])
  // Both have the same post now, so `second` stays; the dismissal of `third`, who ranks lower,
  // works.
  first.ask(Ask.dismissMember, { role_id: second.state.role_id })
  // Empties what `third` has heard so far, which leaves the tip about the dismissal as the only
  // one to find later.
  third.take()
  first.ask(Ask.dismissMember, { role_id: third.state.role_id })
  expect(others.map(post)).toEqual([sur_leader, sur_leader, undefined])
  expect(bodies(third.take(), Tell.tip)).toMatchObject([{ tip_id: GuildTip.dismissed, params: [first.state.name] }])
  // The new flag counts as a change of look, which takes a leader. The next request repeats the
  // present flag and changes just `check`, which a `sur_leader` may do.
  first.ask(Ask.changeGuild, { ...PLAN, guild_name: '', guild_bulletin: '', flag: 102 })
  first.ask(Ask.changeGuild, { ...PLAN, guild_name: '', guild_bulletin: '', check: 1 })
  expect([guild()?.flag, guild()?.check]).toEqual([101, 1])
  // Giving away the leader's post also makes the old leader a plain member, so the guild keeps a
  // single leader.
  head.ask(Ask.givePost, { role_id: first.state.role_id, post: leader })
  expect([post(head), post(first)]).toEqual([member, leader])
})

test('a dismissed player without a connection gets a mail with the reason, and one who got the tip gets none', () => {
  const head = founder()
  const others = ['甲', '乙'].map((uid) => ready({ uid, world: head.world }))
  for (const other of others) {
    other.ask(Ask.joinGuild, { guild_id: head.state.guild })
  }
  // The second player's connection ends before the dismissal, so that one can't hear the tip; the
  // first still can.
  others[1]?.die()
  for (const { state } of others) {
    head.ask(Ask.dismissMember, { role_id: state.role_id })
  }
  head.wait(3)
  // The mails are counted after both have come back, because `login` is where unheard messages are
  // written as mails.
  const letters = others.map((other) => {
    other.reconnect()
    return other.state.mailbox?.mails.filter(({ code }) => code === MAILS.guild).length
  })
  expect(letters).toEqual([0, 1])
})

test('a player who has left a guild must wait, and gets the message again after a reconnection', () => {
  const head = founder()
  const other = ready({ uid: '甲', world: head.world })
  head.ask(Ask.gmCommand, { command: 'stage 20' })
  head.ask(Ask.sayToGuild, { content: '同门好' })
  // lines from before the player's entry are sent, too
  const heard = bodies(other.ask(Ask.joinGuild, { guild_id: head.state.guild }), Tell.chat) as {
    chat_info: { content: string }
  }[]
  expect(heard.map(({ chat_info }) => chat_info.content)).toContain('同门好')
  // The player is away during the dismissal, so the row with action 3 can only come from the
  // reconnection.
  other.close()
  head.ask(Ask.dismissMember, { role_id: other.state.role_id })
  const told = bodies(other.reconnect(), Tell.guildMember) as { role_id: number; action: number }[]
  expect(told).toMatchObject([{ role_id: other.state.role_id, action: 3 }])
  other.ask(Ask.joinGuild, { guild_id: head.state.guild })
  // A player who has left holds guild 0, while one who never had a guild has undefined. The join
  // is refused here because the cool-down still runs.
  expect(other.state.guild).toBe(0)
  other.wait(12 * HOUR)
  other.ask(Ask.joinGuild, { guild_id: head.state.guild })
  expect(other.state.guild).toBe(head.state.guild)
})

test('a new guild gets applicants of the cast, who return to their old guild after a refusal or the end of the new one', () => {
  // A fixed random value makes the cast's choices the same in each run.
  const head = ready({ random: () => 0.1 })
  // With `check` 1, applicants stay in the list until the head answers.
  head.ask(Ask.foundGuild, { ...PLAN, check: 1 })
  head.ask(Ask.guilds, { msg: 1 })
  head.wait(180)
  const guild = () => guildOf(head.player)
  // The default of 0 makes the next expectation fail clearly if nobody has applied.
  const [first = 0] = guild()?.applicants ?? []
  expect(first).toBeGreaterThan(0)
  head.ask(Ask.answerApplicant, { role_id: first, agree: 1 })
  expect(guild()?.members.map(({ role_id }) => role_id)).toContain(first)
  // A `role_id` of 0 answers all remaining applicants at once, which leaves the list empty.
  head.ask(Ask.answerApplicant, { role_id: 0, agree: 0 })
  expect(guild()?.applicants).toEqual([])
  head.ask(Ask.leaveGuild, { msg: 1 })
  // 40 is the four guilds of the cast with ten members each, so the accepted applicant must be
  // back in the old one.
  expect([head.state.guild, guilds(head).flatMap(({ members }) => members).length]).toEqual([0, 40])
})

test('an absent member gets a mail when the guild is dissolved, and matches against the guild end', () => {
  const head = founder()
  const member = ready({ world: head.world, uid: 'member' })
  const rival = ready({ world: head.world, uid: 'rival' })
  // The id is kept now, since `state.guild` turns to 0 when the head leaves.
  const { guild = 0 } = head.state
  member.ask(Ask.joinGuild, { guild_id: guild })
  expect(member.state.guild).toBe(guild)
  member.close()
  // Puts the rival into a match against the guild directly, without going through the requests
  // that would start one.
  rival.player.attempt(() => {
    rival.player.set(MATCH, { [GuildFreepk2Val.Keys.searGuildId]: guild })
    rival.state.melee = { way: 1, rivals: [], beaten: [] }
  })
  rival.take()
  head.ask(Ask.leaveGuild, { msg: 1 })
  expect([member.state.guild, rival.state.melee]).toEqual([0, null])
  // the client leaves the match's page after its end
  expect(bodies(rival.take(), Tell.meleeEnd)).toMatchObject([{ name: PLAN.guild_name, guild_id: guild }])
  expect(member.state.mailbox?.mails.at(-1)?.content_placeholder?.[0]).toContain(PLAN.guild_name)
})

test.each([
  ['at midnight', (head: Visitor) => head.wait(60)],
  ['when the guild is dissolved', (head: Visitor) => head.ask(Ask.leaveGuild, { msg: 1 })],
])('tasks that nobody has claimed open the milestones for all members %s', (_, end) => {
  const head = founder()
  const { world } = head
  const member = ready({ world, uid: 'member' })
  member.ask(Ask.joinGuild, { guild_id: head.state.guild })
  // Stops 30 seconds before midnight, so the case that waits 60 seconds ends 30 seconds into the
  // new day, while the other case ends the guild on the same day.
  head.wait(midnightOf(world.today() + 1) - world.now() - 30)
  // without the points of the cast, the first milestone needs the tasks of both
  head.player.attempt(() => void delete head.player.common('guildActive')[head.state.guild ?? 0])
  head.player.attempt(() => void achieve(head.player, 'guildAds'))
  member.player.attempt(() => void achieve(member.player, 'guildBosses'))
  end(head)
  const milestone = cfg.get('GuildTask').get('AchiveReward').get(1)?.award ?? []
  for (const { state } of [head, member]) {
    const mails =
      state.mailbox?.mails.filter(({ title_placeholder: [title] = [] }) => title?.includes('宗门任务')) ?? []
    const things = mails.flatMap(({ attachments = [] }) => attachments.map(({ key, value }) => [key, value]))
    // Other attachments may be there too; the test asks only that both players got the whole award
    // of the first milestone.
    expect(things).toEqual(expect.arrayContaining([...milestone]))
  }
})

test('a member can sign in once a day, and mails to the guild are limited and without tags', () => {
  const head = founder()
  head.ask(Ask.signInAtGuild, { msg: 1 })
  head.ask(Ask.signInAtGuild, { msg: 1 })
  // One sign-in gives 10, so the second on the same day added nothing.
  expect(guildOf(head.player)?.exp).toBe(10)
  // Four mails are sent but three arrive, and the counter stops at 3 as well.
  for (let at = 0; at < 4; at++) {
    head.ask(Ask.mailGuild, { content: '<size=90>来</size>' })
  }
  const mails = head.state.mailbox?.mails.filter(({ code }) => code === 6) ?? []
  expect([mails.length, mails[0]?.content_placeholder?.[0]?.includes('<'), head.player.get(GUILD, 7)]).toEqual([
    3,
    false,
    3,
  ])
  head.wait(24 * HOUR)
  // The total of 30 is the earlier 10, another 10 for this sign-in and 10 from the task. The new
  // day has also set the mail counter back to 0.
  head.ask(Ask.signInAtGuild, { msg: 1 })
  // and a finished task of the day before
  expect([head.player.get(GUILD, 7), guildOf(head.player)?.exp]).toEqual([0, 30])
})
