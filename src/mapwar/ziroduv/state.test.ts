/*
 * Checks how the war's model follows the server's messages. Each message is written as a frame and
 * read back before the client receives it, so the model sees fields as they arrive in play. Before
 * each test a small war is set up in a fixed order: buildings, the guilds' homes, then the
 * player's team at home. `told` collects the news that the model sends out afterwards. Tests of
 * announcements leave the war's scene first.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import type { MessageId } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import { readFrames, type Sent, serverFrame } from '../../../proto/frames'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import '../../features'
import { dot, type Playing, pass, play, sent } from '../../playing'
import { TdhwBuildIdColor, TdhwColor } from './land'
import { TdhwBuildTeamType, TdhwInfoUpdataType, TdhwMathStage, TdhwTeamState, type WarNews } from './state'
import { ZiroDuvMeetModel, ZiroDuvVal } from './ZiroDuvMeetModel'

const { Own, Build, TeamToDoRemove } = TdhwInfoUpdataType
const { Revive, XingJun, Defend } = TdhwTeamState
const { BaoMing, EndBaoMing, SafeBattle, HunBattle } = TdhwMathStage
const { BaoMing: SIGN, CanBattle: FIGHT, MainId: ALL } = ZiroDuvVal.Red
const [HOME, SPRING, ABROAD] = [11, 12, 13]
const [GUILD, OTHERS] = ['501', '502']
/** enough for the guild to sign up */
const SIGN_INS = 5

let playing: Playing
let told: WarNews[] = []
const war = () => ZiroDuvMeetModel.ins
const own = () => war().ownPlayerId

/** sends a message like the server: fields without a value are missing, or 0 */
function hear<Id extends MessageId>(id: Id, body: Sent<Id>): void {
  for (const message of readFrames(serverFrame(id, body))) {
    playing.net.receive(message.id, message.body)
  }
}
const season = (stage: number, apply_time = 0) =>
  hear(Tell.ziroDuvSeason, { stage, season: 4, time: 60, apply_time, sign_num: SIGN_INS })
/**
 * Unlike `season`, this message has no sign-in count, so the model goes on using the one from its
 * match state.
 */
const stage = (now: number, apply_time = 0) => hear(Tell.ziroDuvClock, { stage: now, time: 60, apply_time, map_id: 1 })
/**
 * `id` is where the team stands, while `build_id` stays the guild's home.
 */
const stand = (id: number, state: number = Defend) =>
  hear(Tell.ownZiroDuv, { vit: 90, lives: 3, build_id: HOME, id, state })
/**
 * Marches start from HOME whoever marches; only the target differs.
 */
const march = (role_id: string, guild_id: string, id: number, time = 20) =>
  hear(Tell.ziroDuvMarch, { role_id, guild_id, state: XingJun, id, src_id: HOME, time, pos: 30 })
const fight = (attacker: string, defender: string) =>
  hear(Tell.ziroDuvFight, {
    id: SPRING,
    attacker_info: { role_id: attacker },
    defender_info: { role_id: defender },
    time: 9,
  })
const reds = () => [SIGN, FIGHT, ALL].map((id) => Number(dot(id)))

beforeAll(async () => {
  playing = await play()
  playing.isUnanswered = true
  const { memberList, guild_id } = models.GuildModel
  // The tests use a guild id of their own, so the player's member list is stored under it too, or
  // the player would have no member record there.
  memberList.set(GUILD, memberList.get(String(guild_id)) as NonNullable<ReturnType<typeof memberList.get>>)
  // The callback reads the variable `told` at each call, so news goes to the new array after a
  // test has emptied it.
  zq.gms.on('ZiroDuvInfoUpate', (_, news) => told.push(news))
})

beforeEach(() => {
  // Some tests take the guild away, so it is set again each time.
  models.GuildModel.guild_id = GUILD
  war().matchState = { sign_num: SIGN_INS }
  war().paiFace = 0
  TdhwBuildIdColor[HOME] = TdhwColor.B1
  TdhwBuildIdColor[ABROAD] = TdhwColor.B2
  war().enterSenen({
    [HOME]: { id: HOME, cellStr: '1_1', typeId: 1 },
    [SPRING]: { id: SPRING, cellStr: '1_5', typeId: 2 },
    [ABROAD]: { id: ABROAD, cellStr: '1_9', typeId: 1 },
  })
  // Comes after the buildings are known, since it assigns guilds to them by id.
  hear(Tell.ziroDuvHomes, {
    guild_home: [
      { key: GUILD, value: HOME },
      { key: OTHERS, value: ABROAD },
    ],
  })
  stand(HOME)
  // Drops the news caused by the set-up itself, so a test sees only its own.
  told = []
  return () => war().exitSence()
})

test("the player's guild has its colour from the start, and no other guild has it", () => {
  expect([war().getOwnPlayerInfo()?.guild_id, war().getOwnHomeBuildInfo()?.id]).toEqual([GUILD, HOME])
  // The own guild gets B13 although its home was given B1; the other guild takes the colour of its
  // home, B2.
  expect([GUILD, OTHERS].map((id) => war().getGuildInfoById(id)?.color)).toEqual([TdhwColor.B13, TdhwColor.B2])
})

test('a fallen player sees the elapsed part of the waiting time', () => {
  // The march lasts 20 seconds, which must not remain as the total once the player has fallen.
  march(war().ownPlayerId, GUILD, SPRING)
  const fall = (time: number) =>
    hear(Tell.ownZiroDuv, { vit: 90, lives: 3, build_id: HOME, id: HOME, state: Revive, time })
  fall(60)
  fall(20)
  // The first message sets the total to 60 and the second lowers only the rest, so 40 of 60
  // seconds have passed.
  expect(war().getOwnPlayerInfo()?.teamState).toMatchObject({ time: 20, allTime: 60 })
})

test("marches against the player are listed, and end with the server's message", () => {
  march('7', OTHERS, HOME)
  march('8', OTHERS, SPRING)
  march(own(), GUILD, SPRING)
  // Player 7 marches to HOME, where the player's team stands, and is listed. Player 8 marches to
  // SPRING and is not.
  expect(Object.keys(war().ownConntInfoMap).sort()).toEqual(['7', own()].sort())
  expect(war().getBuildInfoById(SPRING)?.actList).toEqual(['8', own()])
  // 25 seconds are more than the 20 of the marches: the time stops at 0 instead of -5, and the
  // march stays until the server ends it.
  war().update(25)
  expect([war().teamXingJunMap['7']?.time, war().getOwnPlayerInfo()?.teamState?.time]).toEqual([0, 0])
  told = []
  hear(Tell.ziroDuvMarchOver, { role_id: '7' })
  expect([war().ownConntInfoMap['7'], war().getPlayerInfoById('7')?.teamState?.state]).toEqual([undefined, Defend])
  // The 2 says that the entry was removed. The second item is for those who show the building's
  // teams.
  expect(told).toEqual([
    [Own, XingJun, '7', 2],
    [TeamToDoRemove, HOME, XingJun, '7'],
  ])
})

test('an own fight ends although the building was looked at meanwhile', () => {
  war().isAutoBattleSwei = true
  fight(own(), '0')
  expect(war().getConntOwnInfo(war().getOwnConntInfoByKey(`${own()}_0`))).toMatchObject({ time: 9 })
  // Looking at a building can replace its list of fights, so the end must be handled without this
  // record.
  delete war().teamBattleMap[SPRING]
  hear(Tell.ziroDuvLeaving, { queue_type: TdhwBuildTeamType.Battle, id: SPRING, role_id: '0' })
  expect([war().ownConntInfoMap, war().isAutoBattleSwei]).toEqual([{}, false])
})

test('a fallen team has no more fights, and attacks no guards', () => {
  fight(own(), '9')
  // The entry of the fight is gone, and what is left is the own team waiting at home.
  war().isSetAutoBattle = true
  stand(HOME, Revive)
  expect([Object.values(war().ownConntInfoMap), war().isSetAutoBattle]).toEqual([
    [{ tagKey: own(), state: Revive, buildId: HOME }],
    false,
  ])
})

test('fields that a message leaves out keep their values', () => {
  const { Attack } = TdhwBuildTeamType
  hear(Tell.ziroDuvArrival, {
    queue_type: Attack,
    id: SPRING,
    role_info: { role_id: '9', guild_id: OTHERS, vit: 40, power: '7' },
  })
  // Leaves out guild and vitality, which must stay as they were. The repeated arrival must not
  // list the player twice either.
  hear(Tell.ziroDuvArrival, { queue_type: Attack, id: SPRING, role_info: { role_id: '9', power: '8' } })
  expect(war().getPlayerInfoById('9')).toMatchObject({ guild_id: OTHERS, vit: 40, power: '8' })
  expect([war().getBuildInfoById(SPRING)?.actList, war().getGuildInfoById(OTHERS)?.players]).toEqual([['9'], ['9']])
  hear(Tell.ziroDuvBuilding, { id: HOME, guild_id: '0', state: 1 })
  // Guild `0` becomes null, for no owner. HOME is still the own home by its origin, and state 1
  // means that it is attacked.
  expect([war().getBuildInfoById(HOME)?.hp, told.at(-1)]).toEqual([undefined, [Build, HOME, null, true, true]])
})

test('a sign-up is celebrated after its success, and a march after it was sped up', async () => {
  const hasCheered = () => zq.module.has(3701)
  war().baoMingRoleIdTag = true
  // The tip answers the sign-up request and clears the flag, so the signed-up season after it is
  // no success of this player.
  hear(Tell.tip, { tip_id: 900001, req_id: Ask.signUpForZiroDuv })
  season(BaoMing, 99)
  expect([war().baoMingRoleIdTag, hasCheered()]).toEqual([false, false])
  war().baoMingRoleIdTag = true
  // `apply_time` is still 0 here, so the request remains open and the flag stays.
  season(BaoMing)
  expect(war().baoMingRoleIdTag).toBe(true)
  season(EndBaoMing, 99)
  expect(war().baoMingRoleIdTag).toBe(false)
  zq.proxy.ziroDuv.reqTdhwSpeedUp()
  expect(war().speedTag).toBe(true)
  hear(Tell.tip, { tip_id: 900001, req_id: Ask.hurryInZiroDuv })
  expect(war().speedTag).toBe(false)
  const asked = sent(Ask.ziroDuvSeason).length
  hear(Tell.tip, { tip_id: 900690, req_id: Ask.signUpByItself })
  // the toggle may be wrong now, so the client requests the season again
  expect(sent(Ask.ziroDuvSeason)).toHaveLength(asked + 1)
  await pass(0.1)
})

test("members have badges for the guild's possible actions", () => {
  stage(BaoMing)
  // `ALL` is lit as soon as one of the other two is.
  expect(reds()).toEqual([1, 0, 1])
  stage(SafeBattle, 99)
  expect(reds()).toEqual([0, 1, 1])
  // A team that is out of the war can't fight, although its guild still takes part.
  stand(HOME, TdhwTeamState.View)
  expect(reds()).toEqual([0, 0, 0])
  models.GuildModel.guild_id = ''
  stage(BaoMing)
  expect(reds()).toEqual([0, 0, 0])
})

test('each stage is announced once, and never as an answer', () => {
  war().exitSence()
  stage(BaoMing)
  expect(war().paiFace).toBe(BaoMing)
  zq.module.clear(true)
  expect(war().checkZiroDuvTipBattleView()).toBe(false)
  zq.proxy.ziroDuv.reqSeason(0)
  expect(sent(Ask.ziroDuvSeason).at(-1)).toEqual({ season: 0 })
  // Counts as the answer to the request above and is not announced. The same message again,
  // unasked, is.
  season(HunBattle, 99)
  expect(war().paiFace).toBe(BaoMing)
  season(HunBattle, 99)
  expect(war().paiFace).toBe(HunBattle)
  zq.module.clear(true)
  // An earlier stage than the one announced last is not announced, and `paiFace` doesn't go back.
  stage(SafeBattle, 99)
  expect(war().paiFace).toBe(HunBattle)
})

// After the stage comes `apply_time`, where 99 means signed up. The last column is the sign-in
// count, given only where it is too low.
test.each([
  ['without a guild', '', BaoMing, 0, false],
  ['whose guild can sign up', GUILD, BaoMing, 0, true],
  ['whose guild is too weak', GUILD, BaoMing, 0, false, 0],
  ['whose guild has signed up', GUILD, BaoMing, 99, false],
  ["whose guild hasn't signed up", GUILD, SafeBattle, 0, false],
  ['whose guild fights', GUILD, SafeBattle, 99, true],
])('a player %s is called only to what is possible', (_, guild, now, apply_time, isCalled, sign_num = SIGN_INS) => {
  war().matchState = { sign_num }
  war().exitSence()
  models.GuildModel.guild_id = guild
  stage(now, apply_time)
  expect(zq.module.has(UIID.ZiroDuvTipBattleView)).toBe(isCalled)
  zq.module.clear(true)
})

test('a call waits for the end of a fight', async () => {
  war().exitSence()
  const isCalled = () => zq.module.has(UIID.ZiroDuvTipBattleView)
  // Pretends that the fight's page is on top until `mockRestore` brings back the real getter.
  const page = vi.spyOn(zq.layerMgr, 'topPage', 'get').mockReturnValue(UIID.FightSence)
  stage(SafeBattle, 99)
  await pass(3)
  expect(isCalled()).toBe(false)
  page.mockRestore()
  // No new message is sent, so the client must have tried again by itself.
  await pass(2)
  expect(isCalled()).toBe(true)
  zq.module.clear(true)
})

// The message says that 60 seconds of the stage are left. During the sign-up the later spans are
// added, 60 + 1800 + 39300 = 41160; in `HunBattle` nothing follows and 60 remain.
test.each([
  [BaoMing, 60 + 1800 + 39_300],
  [TdhwMathStage.BattleBef, 1800 + 39_300 - 240],
  [SafeBattle, 39_360],
  [HunBattle, 60],
  [TdhwMathStage.EndMath, 0],
])('in stage %d it is known how long the war goes on', (now, left) => {
  stage(now)
  expect([war().tdhwActTime, war().tdhwIsVisAct]).toEqual([left, left > 0])
})
