/*
 * Tests the guild skills from both sides: the rules in the client's model, the page with its
 * buttons, and the world that answers requests. Each test starts with a new player; the tests of
 * the page press nodes by name and then compare levels, texts and sent requests. The last two talk
 * to the world directly through a visitor, so they check what it refuses and charges without the
 * page in between. The expected numbers depend on the skill tables and on the levels that a test
 * player starts with.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { visit } from '../../../world/testing'
import { JADE, LING_QI } from '../../app/items/things'
import { ModuleId, models, UIID } from '../../app/registry'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { Label } from '../../engine'
import { dot, inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { GuildSkillModel } from './GuildSkillModel'
import { GuildSkillVal } from './GuildSkillVal'
import { type GuildSkill, SkillType } from './skillRules'

const GUARDS = 2

let player: Playing
const model = () => GuildSkillModel.ins
const words = (name: string) => inFront(name)?.getComponent(Label)?.text
/**
 * Goes through a request to the world, so the client's bag changes by the answer and not directly.
 */
const give = (code: number, value: number) => {
  player.net.sendMsg(Ask.gmThings, { items: [{ key: code, value }] })
}
/**
 * Searches the low and high skills of all classes. The cast hides a miss: an unknown id gives
 * undefined.
 */
const skill = (id: number): GuildSkill =>
  model()
    .jobs.flatMap((job) =>
      [SkillType.low, SkillType.high].flatMap((type) => [...model().getSkillsByJob(job, type).values()]),
    )
    .find((one) => one.id === id) as GuildSkill

beforeEach(async () => {
  player = await play()
})

test('low skills open one after the other, and high skills when all low ones are complete', () => {
  const levels = (of: { [id: number]: number }) => model().setDatas(of, true, 2)
  // With the starting levels the chain is open up to 104. Skill 105 waits for the level of 104,
  // and 1001 for all low skills of class 1.
  expect([101, 102, 103, 104, 105, 1001].map((id) => model().isCanActive(skill(id)))).toEqual([
    true,
    true,
    true,
    true,
    false,
    false,
  ])
  const lows = [...model().getSkillsByJob(1, SkillType.low).values()]
  levels(Object.fromEntries(lows.map(({ id, maxLv }) => [id, maxLv])))
  expect([model().isCanActive(skill(1001)), model().isFullLv(skill(105)), model().getCost(skill(105))]).toEqual([
    true,
    true,
    undefined,
  ])
  // One low skill below its highest level is enough to lock the high skills again. The quick price
  // equals the price of one level here, the least that a quick raise covers.
  levels({ 109: 19 })
  expect([model().isCanActive(skill(1001)), model().getQuickLvCost(skill(109))]).toEqual([
    false,
    model().getCost(skill(109)),
  ])
  // A class without skills gives empty lists. The key 9 is the attribute index in the id: 109 = 1
  // * 100 + 9.
  expect([model().getMagicArts(9), model().getMagicArts(1).low.at(-1)]).toEqual([
    { low: [], high: [] },
    { key: 9, value: 19 },
  ])
})

test('levels are bought one by one or as many as the bag pays, and come back with a reset', async () => {
  give(LING_QI, 100_000)
  workOutBadges(model())
  expect(dot(GuildSkillVal.Red.learn)).toBe(1)
  await open('GuildSkillPage')
  // Opening the page puts out the badge for skills to learn, although the bag still pays for
  // levels.
  expect(dot(GuildSkillVal.Red.learn)).toBe(0)
  await press('SkillIcon3')
  await press('btnLv')
  expect([model().get(103), words('labTip')]).toEqual([7, ''])
  // the player gets more while the question is open: the price has changed, so a new question follows
  const { player: role } = player.visitor
  // Sets the bag to exactly 1700. A level costs 200 times its number, so level 8 for 1600 fits,
  // but not level 9 for another 1800: the first question is about one level.
  role.give([[LING_QI, 1700 - role.count(LING_QI)]])
  await pass(1)
  await press('btnQuickLv')
  give(LING_QI, 100_000)
  await press('btnSure')
  // Still level 7 and one request, the one from btnLv: the first confirmation sent nothing.
  expect([model().get(103), sent(Ask.raiseGuildSkill).length]).toEqual([7, 1])
  await press('btnSure')
  expect([model().get(103), !!inFront('btnFull'), !!inFront('btnLv')]).toEqual([10, true, false])
  expect(words('labAttrF')).toBe('已满级')
  await press('SkillIcon8')
  expect([words('labTip'), !!inFront('btnLv')]).toEqual(['需要上一个仙术达到10级', false])
  expect(inFront('imgSelect')?.parent?.name).toBe('SkillIcon8')
  // Taken before the reset, so that the difference below is the refund alone: 55 is 1 + 2 + ... +
  // 10, which makes 11000 for each skill and 33000 for three.
  const held = player.visitor.player.count(LING_QI)
  const { power } = models.RoleModel
  await press('btnReset')
  await press('btnRe')
  // ten levels of three skills, the dearer the higher
  expect(player.visitor.player.count(LING_QI) - held).toBe(3 * 55 * 200)
  await pass(2)
  expect(Number(models.RoleModel.power)).toBeLessThan(Number(power))
  // Skill 201 keeps its level 8, because the reset covers class 1 alone; the count of resets goes
  // up to 1.
  expect([model().get(101), model().get(201), model().get(GuildSkillVal.Keys.reset_count)]).toEqual([0, 8, 1])
  expect(player.faults).toEqual([])
})

test("a player who can't pay is told so, and no request is sent", async () => {
  const { state } = player.visitor
  player.net.sendMsg(Ask.gmThings, { items: [{ key: JADE, value: 1 }] })
  // This writes to the world's state directly; the messages of the reconnect below then bring the
  // empty stock to the client.
  state.items[LING_QI] = 0
  for (const { id, body } of player.visitor.reconnect()) {
    player.net.receive(id, body)
  }
  zq.module.clear(true)
  // Tab indexes count from 0, so class 2 is tab 1.
  model().selectObj.tabIdx = GUARDS - 1
  await open('GuildSkillPage')
  await press('btnLv')
  await press('btnQuickLv')
  // Neither button sends a request, and the quick one doesn't open its question either.
  expect([sent(Ask.raiseGuildSkill), zq.module.has(UIID.AlertWin)]).toEqual([[], false])
})

test('the world teaches only members, in the right order, and each level for its price', () => {
  const stranger = visit({ gm: true })
  stranger.ask(Ask.raiseGuildSkill, { skill: 101, quick: 0 })
  expect(stranger.player.get(ModuleId.GuildSkillModel, 101)).toBe(0)
  stranger.ask(Ask.gmCommand, { command: 'guild_show' })
  const { power } = stranger.state
  stranger.ask(Ask.gmThings, { items: [{ key: LING_QI, value: 3000 }] })
  // A locked high skill, a low skill whose predecessor isn't far enough, and an unknown id: each
  // stays at 0 although the stranger now has items to pay with.
  for (const id of [1001, 109, 999]) {
    stranger.ask(Ask.raiseGuildSkill, { skill: id, quick: 1 })
    expect(stranger.player.get(ModuleId.GuildSkillModel, id)).toBe(0)
  }
  const before = stranger.player.count(LING_QI)
  // From level 6 to 7, for 7 * 200 = 1400.
  stranger.ask(Ask.raiseGuildSkill, { skill: 103, quick: 0 })
  expect([stranger.player.get(ModuleId.GuildSkillModel, 103), before - stranger.player.count(LING_QI), power]).toEqual([
    7,
    1400,
    power,
  ])
})

test("the returned cost of a reset doesn't count as spent, but the price of the reset does", () => {
  const member = visit({ gm: true })
  member.ask(Ask.gmCommand, { command: 'guild_show' })
  member.player.give([
    [JADE, 10_000],
    [LING_QI, 10_000_000],
  ])
  // Low skills come before high ones and ids rise within each, which is the order in which they
  // unlock.
  const skills = [SkillType.low, SkillType.high].flatMap((type) => [...model().getSkillsByJob(1, type).keys()])
  const now = () => [member.player.count(JADE), member.state.deeds?.jade ?? 0] as const
  const [held, spent] = now()
  const learnAndForget = () => {
    // Goes through the skills twice, so that one refused or raised just partly in the first round
    // is asked for again.
    for (const id of [...skills, ...skills]) {
      member.ask(Ask.raiseGuildSkill, { skill: id, quick: 1 })
    }
    const learnt = held - now()[0]
    member.ask(Ask.resetGuildSkills, { occupation: 1 })
    return learnt
  }
  expect(learnAndForget()).toBeGreaterThan(5000)
  // The first reset is free: the jade is back in full, and the count of spent jade is as before
  // the learning.
  expect(now()).toEqual([held, spent])
  learnAndForget()
  // The second reset costs 50. That amount alone is missing from the bag and counted as spent.
  expect(now()).toEqual([held - 50, spent + 50])
})
