/*
 * Checks the guild's models, windows and messages by playing them: begin starts a client against a
 * simulated world, and the tests open views, press buttons by node name and compare what was sent,
 * toasted and listed. Some change the world's records directly, or hand the client a message, to
 * act as the server or another player. The player and the noted toasts are shared by the whole
 * module and renewed by begin before each test of the two groups. The groups differ in who plays:
 * a loner, or the default player, who leads a guild.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { guildsOf } from '../../world/handlers/guild/castGuilds'
import { type Guild, guildOf, leave, powerOf, rolesOf, tellAll } from '../../world/handlers/guild/records'
import { newcomer } from '../../world/testing'
import { ModuleId, models, UIID, type ViewName } from '../app/registry'
import { requests } from '../app/requests'
import { workOutBadges } from '../app/testing'
import { zq } from '../app/zq'
import { EditBox, game, Label, type Node, RichText } from '../engine'
import { tap } from '../engine/testing'
import { dot, inFront, open, type Playing, pass, play, press, sent } from '../playing'
import { ChatSerTypeEnum } from '../social/chat/channels'
import { XButton, XList, XToggle } from '../ui'
import { faultOf } from './finder/GuildCreateWin'
import { GuildEnterPage } from './finder/GuildEnterPage'
import { GuildModel } from './GuildModel'
import { GuildPostEnum, GuildVal, MemberAction } from './GuildVal'
import { type GuildMember, inOrder } from './members'
import { lineOf } from './office/GuildRecordWin'

/** badge of the guild's tab */
const TAB = 7006

/**
 * Unset until begin has run; the sorting test, which works on plain records, does without it.
 */
let player: Playing
/**
 * One array for the whole module: begin empties it in place, so the recorder and the tests keep
 * the same reference.
 */
const toasts: string[] = []
const model = () => GuildModel.ins
/** the rows of the page have the same buttons */
const joinFirst = async (): Promise<void> => {
  const page = game.root.getComponentsInChildren(GuildEnterPage)[0]
  await press(page?.get('btnJoin'))
}
/**
 * Reads the data behind the front list, not the drawn rows. A missing list gives an empty array,
 * so a count of 0 does not prove that a list is there.
 */
const rows = () => inFront('listView')?.getComponent(XList)?.data ?? []

/** A player who can join a guild, and has none. */
function loner() {
  const { visitor, told } = newcomer({ gm: true })
  const things = [{ key: 20001002, value: 1000 }]
  return {
    visitor,
    told: [
      ...told,
      ...visitor.ask(Ask.gmCommand, { command: 'stage 15' }),
      ...visitor.ask(Ask.gmThings, { items: things }),
    ],
  }
}

async function begin(who?: typeof loner): Promise<void> {
  player = await play(who)
  // Emptied after play, so toasts from the start of the game do not count.
  toasts.length = 0
  const { toast } = zq.module
  // Notes the first argument, then calls the real toast with zq.module as its receiver, so the
  // game still behaves as usual.
  zq.module.toast = ((...given: Parameters<typeof toast>) => {
    toasts.push(String(given[0]))
    return toast.apply(zq.module, given)
  }) as typeof toast
}

test('members are sorted by post, then those who are online first', () => {
  const one = (role_id: number, post: number, last_offline_time: number, power = 0) =>
    ({ role_id, post, last_offline_time, power: String(power) }) as GuildMember
  const members = [
    one(1, 1, 1000),
    one(2, 1, 0, 5),
    one(3, 2, 100),
    one(4, 1, 2000),
    one(5, 1, 0, 9),
    one(6, 3, 50),
    one(7, 2, 0),
    one(8, 1, 0, 7),
  ]
  // By post, 6 comes first, then 7 and 3. Among those of post 1, a time of 0 means online: 5, 8
  // and 2 follow by falling power 9, 7, 5; then 4 and 1, the later departure (2000) before the
  // earlier (1000).
  expect(inOrder(members).map(({ role_id }) => role_id)).toEqual([6, 7, 3, 5, 8, 2, 4, 1])
})

describe('without a guild', () => {
  beforeEach(() => begin(loner))

  test('the player joins a guild with one tap and sees its page; after leaving, the list of guilds opens', async () => {
    // Without a guild the main page refuses to open, and a list of four guilds comes up with a
    // hint instead.
    expect(zq.module.open(UIID.GuildMainPage)).toBe(false)
    await pass(1)
    expect([rows().length, toasts]).toEqual([4, ['guild.qjrzm']])
    await joinFirst()
    expect([zq.module.has(UIID.GuildMainPage), zq.module.has(UIID.GuildEnterPage)]).toEqual([true, false])
    expect([toasts.at(-1), model().getMemberList(model().guild_id).length]).toEqual(['guild.welcome', 11])
    await open('GuildHallWin')
    await press('btnOut')
    await press('btnSure')
    expect([model().guild_id, zq.module.has(UIID.GuildMainPage), zq.module.has(UIID.GuildEnterPage)]).toEqual([
      '',
      false,
      true,
    ])
    // Joining again straight after leaving has no effect and must raise no fault. The reconnection
    // test resets lastOutTime for this reason.
    await joinFirst()
    expect([model().guild_id, player.faults]).toEqual(['', []])
  })

  // Seven digits without a leading zero are sent as an id; six digits, or seven that begin with 0,
  // are sent as a name.
  test.each([
    ['1234567', { guild_id: '1234567', guild_name: '' }],
    ['123456', { guild_id: '', guild_name: '123456' }],
    ['0123456', { guild_id: '', guild_name: '0123456' }],
  ])('he looks for %s', async (text, body) => {
    await open('GuildEnterPage')
    inFront('editSearch')?.getComponent(EditBox)?.typed(text)
    await press('btnSearch')
    expect([sent(Ask.searchGuilds), rows().length, toasts]).toEqual([[body], 0, ['guild.weipipei']])
    await press('btnClear')
    expect(rows().length).toBe(4)
  })

  test('a player who has changed the guild keeps its chat and windows after a reconnection', async () => {
    const { visitor } = player
    const [first, second] = guildsOf(visitor.world, visitor.state.nid).filter(({ check }) => !check) as [Guild, Guild]
    // The first guild comes twice, so that a return to an earlier guild is covered, too.
    for (const { id } of [first, second, first]) {
      // Done in the server's record before each joining, since the leave at the end of a round
      // would otherwise stop the player from joining the next guild.
      visitor.player.set(ModuleId.GuildModel, { [GuildVal.Keys.lastOutTime]: 0 })
      zq.proxy.guild.reqJoinGuild(id)
      expect(model().guild_id).toBe(id)
      zq.proxy.chat.sendChatByType(ChatSerTypeEnum.guild, '诸位安好')
      await open('GuildHallWin')
      const said = () => models.ChatModel.chatMap.get(ChatSerTypeEnum.guild)?.map(({ content }) => content)
      player.leaveFor(5)
      await pass(1)
      expect([said(), zq.module.has(UIID.GuildHallWin)]).toEqual([expect.arrayContaining(['诸位安好']), true])
      zq.proxy.guild.reqGuildLeave()
    }
  })

  test('the list of members leaves out those who have left since the player last saw it', async () => {
    const { world } = player.visitor
    const guild = guildsOf(world, player.visitor.state.nid).find(({ check }) => !check)
    // Ids come as numbers or strings, so both sides are converted first. The sort is by text,
    // which is enough here because both lists go through it.
    const who = (ids: readonly (number | string)[]) => ids.map(Number).sort()
    await open('GuildInfoWin', { id: guild?.id })
    expect(model().getMemberList(guild?.id ?? 0)).toHaveLength(10)
    // This member leaves in the world's records after the client has loaded ten members, so the
    // client's copy is out of date when the player joins.
    const [gone] = rolesOf(world, guild as Guild).slice(-1)
    player.visitor.player.attempt(() => gone && leave(gone, guild as Guild))
    zq.proxy.guild.reqJoinGuild(guild?.id ?? 0)
    expect(who(model().ownMembers.map(({ role_id }) => role_id))).toEqual(
      who((guild as Guild).members.map(({ role_id }) => role_id)),
    )
  })

  test('the player founds a guild with a name and a flag', async () => {
    await open('GuildEnterPage')
    await open('GuildCreateWin')
    // Nothing is typed or chosen before this, so the values that the window opens with have to
    // pass the checks.
    await press('XButton')
    expect([zq.module.has(UIID.GuildMainPage), model().isLeader, toasts]).toEqual([true, true, ['guild.success']])
    expect([zq.module.has(UIID.GuildCreateWin), zq.module.has(UIID.GuildEnterPage)]).toEqual([false, false])
  })

  // Seven characters are too many and one is too few; a Latin letter in the name or a bulletin of
  // a single space is refused as well. Two Chinese characters with a real bulletin pass.
  test.each([
    ['一二三四五六七', '公告', 'guild.name1'],
    ['', '公告', 'guild.name2'],
    ['一', '公告', 'guild.name3'],
    ['一A', '公告', 'common.onlyuse_chinese'],
    ['一二', ' ', 'guild.bulltin'],
    ['一二', '公告', ''],
  ])('the name "%s" with the bulletin "%s": %s', (name, bulletin, fault) => {
    expect(faultOf(name, bulletin)).toBe(fault)
  })
})

describe('a leader', () => {
  beforeEach(() => begin())

  test("the panel with a member's posts opens beside the button, also the first time", async () => {
    await open('GuildHallWin')
    const button = inFront('listView')
      ?.getComponent(XList)
      ?.getItemByListId(1)
      ?.getComponentsInChildren(XButton)
      .find(({ node }) => node.name === 'btnPost')?.node
    const { x: left = 0 } = button?.worldBox() ?? {}
    for (const _ of ['first', 'second']) {
      await press(button)
      const panel = inFront('ScrollBtns')?.worldBox()
      // The panel must have a real width and end left of the button. Both positions go into the
      // message, so a failure shows the numbers.
      expect(panel && panel.width > 200 && panel.x + panel.width <= left, JSON.stringify([panel, left])).toBe(true)
      await press('labTitle')
    }
  })

  test("a changed post is reported only after the server's answer", async () => {
    await open('GuildHallWin')
    const { role_id } = model().getMemberList(model().guild_id).at(-1) as GuildMember
    const member = model().getMemberList(model().guild_id).at(-1) as GuildMember
    zq.gms.dispatchEvent('GuildHallPanelSetPos', { member, x: 300, y: 600 })
    await pass(0.5)
    // Answers are held back from here on, so the request goes out and no toast may appear yet; the
    // hand-made Tell.done then brings it.
    player.isUnanswered = true
    await press('btnSurLeader')
    expect([sent(Ask.givePost), toasts]).toEqual([[{ role_id, post: 2 }], []])
    player.net.receive(Tell.done, { req_id: Ask.givePost })
    expect(toasts).toEqual(['guild.xiugaicheng'])
  })

  test('a guild that is requested again shows only its present members', () => {
    const { guild_id } = model()
    const [first] = model().getMemberList(guild_id)
    // Role 77 exists in the client's list alone. The requested list has to replace the old one,
    // not merge with it, which brings the count down by one.
    model().setMemberList({ ...(first as GuildMember), role_id: 77, post: 1 })
    const before = model().getMemberList(guild_id).length
    zq.proxy.guild.reqGuildMembers(guild_id)
    expect(model().getMemberList(guild_id).length).toBe(before - 1)
  })

  test("open views show new names, and the guild's power without members who have left", async () => {
    const { world, player: own } = player.visitor
    const guild = guildOf(own) as Guild
    const [mate] = rolesOf(world, guild).filter((role) => role !== own)
    await open('GuildHallWin')
    own.attempt(() => mate && Object.assign(mate.state, { name: '松间客' }))
    player.wait(60)
    await pass(1)
    expect((rows() as GuildMember[]).some(({ role_name }) => role_name === '松间客')).toBe(true)
    // the remaining members have grown meanwhile
    const before = powerOf(world, guild)
    zq.proxy.guild.reqGuildKickout(Number(mate?.state.role_id))
    expect(Number(model().myGuildDt.guild_power)).toBeLessThan(Number(before))
    await open('MyInfoWin')
    own.attempt(() => {
      Object.assign(guildOf(own) as Guild, { name: '归元宗' })
      tellAll(world, guildOf(own) as Guild)
    })
    player.wait(1)
    await pass(1)
    expect(inFront('labGuild')?.getComponent(Label)?.text).toContain('归元宗')
  })

  test("the list of the player's guild shows the player's present power", async () => {
    await open('GuildInfoWin', { id: model().guild_id })
    const own = () =>
      (rows() as GuildMember[]).find(({ role_id }) => Number(role_id) === Number(models.RoleModel.role_id))
    const before = models.RoleModel.refreshPower()
    expect(own()?.power).toBe(before)
    player.net.sendMsg(Ask.gmCommand, { command: 'userlead level 200' })
    const grown = models.RoleModel.refreshPower()
    await pass(1)
    // The first comparison proves that the power has changed at all; without it, a stale row could
    // pass the second.
    expect([grown === before, own()?.power]).toEqual([false, grown])
  })

  test("a dismissed player loses the guild's windows, and keeps the others", async () => {
    await open('GuildMainPage')
    const ends = ['GuildCreateWin', 'GuildTransRecordWin', 'GuildTargetTaskWin', 'GuildWarLogWin'] as const
    for (const view of ends) {
      await open(view, { mark: 1 })
    }
    await open('GuildInfoWin', { id: model().guild_id })
    await open('RealmsPage')
    await open('QuestionPage')
    const line = { id: '9', role_id: '77', name: '甲', content: '同门', send_time: 1 }
    player.net.receive(Tell.chat, { type: ChatSerTypeEnum.guild, class_type: 0, chat_info: line } as never)
    const heard = () => models.ChatModel.getLastTwoGuildChats().length
    expect(heard()).toBe(1)
    const [own] = model().getMemberList(model().guild_id)
    // A dismissal reaches the client as the player's own member record with the action left. The
    // player, as leader, comes first in the sorted list.
    model().setMemberList({ ...own, action: MemberAction.left } as GuildMember)
    await pass(1)
    const all = [...ends, 'RealmsPage', 'QuestionPage', 'GuildMainPage', 'GuildInfoWin', 'GuildEnterPage'] as const
    // GuildInfoWin was opened for a guild by its id and stays. GuildEnterPage was not opened by
    // the test, but comes up once the player has no guild.
    expect(all.filter((view) => zq.module.has(UIID[view]))).toEqual(['GuildInfoWin', 'GuildEnterPage'])
    // the guild's chat lines are gone, too
    expect(heard()).toBe(0)
    expect(player.faults).toEqual([])
  })

  test('unchanged rules are not sent, and a power that is no longer offered stays', async () => {
    // The window does not offer 777 as a choice, so the value has to be passed on unchanged when
    // only the toggle is edited.
    model().setMyGuildDt({ ...model().myGuildDt, need_power: '777' } as never)
    await open('GuildApplyWin')
    await press('btnClose')
    expect(sent(Ask.changeGuild)).toEqual([])
    await open('GuildApplyWin')
    inFront('toggleSign')?.getComponent(XToggle)?.node && tap(inFront('toggleSign') as Node)
    await press('btnClose')
    expect(sent(Ask.changeGuild)).toMatchObject([{ guild_name: '', check: 0, need_power: '777' }])
    // meanwhile the leader has changed both rules: an officer who has only looked leaves them alone
    const change = (rules: object) => model().setMyGuildDt({ ...model().myGuildDt, ...rules } as never)
    await open('GuildApplyWin')
    change({ check: 1, need_power: '888' })
    await press('btnClose')
    expect(sent(Ask.changeGuild).length).toBe(1)
    await open('GuildApplyWin')
    // The window opened with 888. As only the toggle is touched, the message must carry the newer
    // 999.
    change({ need_power: '999' })
    tap(inFront('toggleSign') as Node)
    await press('btnClose')
    expect(sent(Ask.changeGuild).at(-1)).toMatchObject({ check: 0, need_power: '999' })
  })

  test('the guild has badges for things to do, and none after the player has left', async () => {
    const { applicants, recruit, sign, hall } = GuildVal.Red
    const lit = () => [applicants, recruit, sign, hall, TAB].map((red) => dot(red))
    workOutBadges(model())
    expect(lit()).toEqual([1, 1, 1, 1, 1])
    zq.proxy.guild.reqGuildSign()
    await pass(1)
    // Signing puts out sign and hall; the tab stays lit, as do applicants and recruit.
    expect(lit()).toEqual([1, 1, 0, 0, 1])
    zq.proxy.guild.reqGuildLeave()
    await pass(2)
    expect(lit()).toEqual([0, 0, 0, 0, 0])
  })

  test('all applicants can be answered at once', async () => {
    await open('GuildApplyWin')
    expect(rows().length).toBe(3)
    await press('btnYesAll')
    expect([rows().length, model().getMemberList(model().guild_id).length]).toEqual([0, 10])
    // With no applicants left a press sends nothing, so one message remains, whose role_id of 0
    // covers all of them.
    await press('btnYesAll')
    expect(sent(Ask.answerApplicant)).toEqual([{ role_id: 0, agree: 1 }])
  })

  test('a text stays in the window until the server has accepted it', async () => {
    const isOpen = (view: ViewName) => zq.module.has(UIID[view])
    for (const view of ['GuildMailWin', 'GuildZhaomuWin'] as const) {
      const page = await open(view)
      const box = page.getComponentsInChildren(EditBox)[0] as EditBox
      box.text = '今晚同去秘境'
      player.isUnanswered = true
      await press('btnEnter')
      // Gives up the unanswered request, after which the button can send the text that is still in
      // the box. Each window thus sends twice, which the counts after the loop confirm.
      requests.lost()
      await pass(0.5)
      expect([isOpen(view), box.text]).toEqual([true, '今晚同去秘境'])
      player.isUnanswered = false
      await press('btnEnter')
      expect(isOpen(view)).toBe(false)
    }
    expect([sent(Ask.mailGuild).length, sent(Ask.recruit).length]).toEqual([2, 2])
    // the server has accepted this text, but the connection broke before the answer
    await open('GuildMailWin')
    Object.assign(inFront('edit')?.getComponent(EditBox) ?? {}, { text: '明晚再去' })
    player.isUnanswered = true
    await press('btnEnter')
    // Asked past the client, so the world has the message while the client still waits for its
    // answer. The reconnection then has to settle the request and close the window.
    player.visitor.ask(Ask.mailGuild, { content: '明晚再去' })
    player.isUnanswered = false
    player.leaveFor(2)
    await pass(0.5)
    expect(isOpen('GuildMailWin')).toBe(false)
  })

  test('the windows of officers close when the player is no officer any more', async () => {
    await open('GuildMainPage')
    await open('GuildApplyWin')
    const own = model().ownMembers.find(({ role_id }) => String(role_id) === String(models.RoleModel.role_id))
    // The post changes but the membership does not: the main page stays, and the window for
    // applicants goes.
    model().setMemberList({ ...own, post: GuildPostEnum.member, action: MemberAction.changed } as GuildMember)
    await pass(1)
    expect([UIID.GuildMainPage, UIID.GuildApplyWin].map((view) => zq.module.has(view))).toEqual([true, false])
  })

  test('the log shows names without reading tags in them', async () => {
    const line = lineOf({ time: 1_750_734_000, string_id: 4, params: ['<b>甲', '乙'] })
    // A word joiner behind the opening bracket keeps rich text from reading a tag. The time is
    // matched by its shape alone, so the machine's time zone does not matter.
    expect(line).toMatch(/^\d\d:\d\d:\d\d {4}<\u2060b>甲被乙请出宗门$/)
    expect(lineOf({ time: 1_750_734_000, string_id: 999, params: [] })).toMatch(/^\d\d:\d\d:\d\d\s+$/)
    await open('GuildRecordWin')
    expect(inFront('labContent')?.getComponent(RichText)?.text).toContain('创立宗门')
    expect(inFront('labTime')?.getComponent(Label)?.text).toMatch(/^\d\d-\d\d-\d\d$/)
  })
})
