/*
 * Runs whole battles through BattleCtr and checks what reaches the screen and what reaches the
 * server. The setup builds a player with a full line-up, and replaces the receivers of FightCtr by
 * collectors, so that reports land in shown, batches and steps instead of being played. Messages
 * end up in net.sent and problems in faults. Time moves by advance, except in the replay test,
 * which waits for real promises.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { sentFight } from '../../../world/tables/explore/stages'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { FightRow } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import { requests } from '../../app/requests'
import { zq } from '../../app/zq'
import { advance } from '../../engine/testing'
import { CODE, own, partnerGame } from '../../partners/testing'
import type { FightRow as MonsterFight } from '../BattleCfg'
import { BattleCtr } from '../BattleCtr'
import { FightCtr } from '../FightCtr'
import type { CommandTable } from '../fightCommands'
import type { FightBatches, FightReport, IdleStep } from '../fightRecords'
import type { StoredFight } from './Replays'

/** ms; a busy machine may take its time */
const PATIENCE = 30_000
const TOWER = 10200101
const IDLE = 10100101
const { qilin, turtle, fox } = CODE

/**
 * Renewed before each test. The collectors read these variables when they are called, so they fill
 * the new arrays.
 */
let net: ReturnType<typeof partnerGame>['net']
let faults: string[]
let shown: FightReport[]
let batches: FightBatches[]
let steps: IdleStep[]
/**
 * Holds message ids and 'shown' in one list, as net.sent and shown alone can't tell which came
 * first.
 */
const order: string[] = []

const strong = { level: 80, break_level: 3, star: 10 }
/**
 * Slots count from 1: places(7, 8) gives [{ key: 1, value: 7 }, { key: 2, value: 8 }].
 */
const places = (...codes: number[]) => codes.map((value, at) => ({ key: at + 1, value }))
/**
 * Command 1 goes out at the start of a fight, 2 at its end, and 97 brings the seed. An entry in
 * more replaces the one with the same number, and undefined takes it away.
 */
const orders = (more: CommandTable = {}): CommandTable => ({
  1: { pbId: Ask.refreshShop, res: { msg: 1 } },
  2: { pbId: 10803, res: { id: 5 } },
  97: { res: { begin_seed: 4242 } },
  ...more,
})
/** fights that the tables lack: as the tower's */
const asTower = (...ids: number[]) => {
  // Has to be read before the spy is in place: afterwards getFightCfg gives null for ids that
  // aren't listed, TOWER included.
  const row = CfgUtils.getFightCfg(TOWER) as FightRow
  vi.spyOn(CfgUtils, 'getFightCfg').mockImplementation((id) =>
    ids.includes(Number(id)) ? { ...row, id: Number(id) } : null,
  )
}

beforeEach(() => {
  ;({ net, faults } = partnerGame())
  zq.battleMgr = new BattleCtr()
  const send = net.sendMsg.bind(net)
  order.length = 0
  // Passes on a deep copy, so that a body which is changed after sending still shows up in the
  // tests as it was sent.
  net.sendMsg = (id, body) => {
    order.push(String(id))
    send(id, structuredClone(body))
  }
  for (const code of [qilin, turtle, fox]) {
    own(code, strong)
  }
  models.RoleModel.updateInfo({ info: { code: 12910001, name: '乙', level: 80, break_level: 9 } })
  models.BeautyModel.setBeautyData({ couple: { code: 12100100, level_id: 9, star: 3, rule_level: 2 } })
  const skills = [{ key: 1, value: 42200100 }]
  models.FairyModel.setOneFairy({
    fairy: { code: 12200100, level: 9, break_level: 1, star: 3, talents: [], skills },
  })
  models.MatrixModel.setOneMatrix({ matrix: { code: 12300100, star: 3 } })
  // Only formation 1 is filled here. A test that names another one either sets it itself or wants
  // it to be empty.
  models.FormModel.setOneNative({
    formation_id: 1,
    formation_data: places(qilin, turtle, fox),
    beauties_data: places(12100100),
    fairies_data: places(12200100),
    matrixs_data: places(12300100),
  })
  models.CombatModel.markPowerChanged()
  shown = []
  batches = []
  steps = []
  // The spies keep the reports away from the real receivers, so no fight is played on screen.
  vi.spyOn(FightCtr.ins, 'onReceiveData').mockImplementation((report) => {
    order.push('shown')
    shown.push(report)
  })
  vi.spyOn(FightCtr.ins, 'onReceiveAllData').mockImplementation((all) => void batches.push(all))
  vi.spyOn(FightCtr.ins, 'onStepData').mockImplementation((step) => void steps.push(step))
})
// Takes back the spies, but not stubbed globals: the test that stubs fetch has to undo that
// itself.
afterEach(() => vi.restoreAllMocks())

test('a fight is announced, fought, shown and told, once each', () => {
  zq.battleMgr.battlePve(TOWER, 1, false, orders())
  // The start is announced before the report is shown, and the end is told after it.
  expect(order).toEqual(['10802', 'shown', '10803'])
  const { playerinfos, wave_infos } = shown[0] as FightReport
  // The end carries the body of command 2 with verify_data added: the result, the seed from
  // command 97 and the seed that the fight ended with.
  expect(net.sent).toEqual([
    [Ask.refreshShop, { msg: 1 }],
    [10803, { id: 5, verify_data: { result: playerinfos.result, begin_seed: 4242, last_seed: playerinfos.end_seed } }],
  ])
  expect([playerinfos.id, playerinfos.round_max, wave_infos.length > 3]).toEqual([TOWER, 15, true])
  expect(Object.keys(playerinfos.challenge_team.stance)).toEqual(['1', '2', '3'])
  const { couple_stance, beauty_stance, matrix_stance, playinfos } = playerinfos.challenge_team
  expect(playinfos).toMatchObject({ teamId: 1, name: '乙', level: 80 })
  expect([couple_stance, beauty_stance, matrix_stance].map((list) => list?.map(({ pos }) => pos))).toEqual([
    [1],
    [1],
    [1],
  ])
  // Once the end is told, command 2 yields undefined. A fight that was never started yields null,
  // as a later test shows.
  expect([FightCtr.ins.getPbCmdItem(TOWER, '2'), faults]).toEqual([undefined, []])
  // A repeat in the same moment adds no report; a moment later the fight starts again. Same seed
  // and same teams lead to the same end_seed.
  zq.battleMgr.battlePve(TOWER, 1, false, orders())
  expect(shown).toHaveLength(1)
  advance(0.1)
  zq.battleMgr.battlePve(TOWER, 1, false, orders())
  expect(shown[1]?.playerinfos.end_seed).toBe(playerinfos.end_seed)
})

test('a fight waits for growth that is under way, and counts all that has come', () => {
  // A function, since it has to look at the latest report each time: attribute 1001 of the unit in
  // slot 1.
  const hp = () => Number(shown.at(-1)?.playerinfos.challenge_team.stance[1]?.base_attribute[1001])
  zq.battleMgr.battlePve(TOWER, 1, false, orders())
  const before = hp()
  advance(0.1)
  requests.sent(Ask.levelPartner)
  // Both taps fall into the time of the open request. Together they must lead to one fight, not to
  // two.
  for (let taps = 1; taps <= 2; taps++) {
    zq.battleMgr.battlePve(TOWER, 1, false, orders())
    advance(0.2)
  }
  expect(shown).toHaveLength(1)
  // The new level is stored before the request counts as done, so the waiting fight finds the
  // grown partner and its value exceeds the one from before.
  own(qilin, { ...strong, level: 90 })
  requests.done(Ask.levelPartner)
  advance(0.1)
  expect([shown.length, hp() > before]).toEqual([2, true])
})

test('growth whose answer was lost with the connection is known after the next login: a fight waits for it', () => {
  requests.sent(Ask.levelPartner)
  requests.cut()
  zq.battleMgr.battlePve(TOWER, 1, false, orders())
  advance(1)
  expect(shown).toHaveLength(0)
  // Ends the wait: until now the fight was held back although a whole second had passed.
  requests.renewed()
  advance(0.1)
  expect(shown).toHaveLength(1)
  advance(1)
  // The same loss again, but this time no renewal follows, so only the passing of time can start
  // the fight.
  requests.sent(Ask.levelPartner)
  requests.cut()
  zq.battleMgr.battlePve(TOWER, 1, false, orders())
  // the fight does not wait for ever
  advance(10)
  expect(shown).toHaveLength(2)
})

test('the end of a fight without connection is told after the next login', () => {
  net.state = 0
  // Without command 1 the end is the only message that this fight can send.
  zq.battleMgr.battlePve(TOWER, 1, false, orders({ 1: undefined }))
  expect(net.sent).toEqual([])
  net.state = 3
  // Fired twice on purpose: sendHeld listens once and empties its list, so the second login must
  // not tell the end again.
  zq.gms.dispatchEvent('LoginSuccess')
  zq.gms.dispatchEvent('LoginSuccess')
  expect(net.sent.map(([id]) => id)).toEqual([10803])
})

test('a fight without the data that it needs is not started', () => {
  // Formation 2 has no members. This attempt leaves no message in faults, unlike the two after it.
  zq.battleMgr.battlePve(TOWER, 2)
  zq.battleMgr.battlePve(99999999)
  zq.battleMgr.battlePvp(43300101)
  expect([shown, net.sent, FightCtr.ins.getPbCmdItem(TOWER, '1')]).toEqual([[], [], null])
  expect(faults).toEqual(['no has fightConfig:  99999999', 'pvp必须要传敌方战场队伍信息和开始的随机种子'])
})

test('units fight with their own attributes after a move, and with the HP that they have', () => {
  // Owned anew without the strong values, so that the units in slots 1 and 2 differ and a mix-up
  // of their attributes would show.
  own(turtle)
  const before = zq.battleMgr.MakeUserTeam()
  const main = models.FormModel.getMain()
  main.switchMembersOrRole(1, 2)
  const after = zq.battleMgr.MakeUserTeam()
  expect(after.stance[1]?.base_attribute).toEqual(before.stance[2]?.base_attribute)
  expect(after.stance[2]?.base_attribute).not.toEqual(before.stance[2]?.base_attribute)
  const most = Number(after.stance[1]?.base_attribute[1001])
  // The numbers are shares of the full HP by slot. Slot 2 with 0 stays out, slot 3 isn't named and
  // comes along, and slot 1 is rounded up: 0.4 of 1234 would be 494.
  const left = zq.battleMgr.MakeUserTeam(1, true, false, 0, { 1: 0.4, 2: 0 }, true)
  expect([Object.keys(left.stance), left.stance[1]?.hp]).toEqual([['1', '3'], Math.ceil(most * 0.4)])
  expect([left.stance[1]?.base_attribute[1000], after.stance[1]?.base_attribute[1000]]).toEqual([
    Math.ceil(most * 0.4),
    most,
  ])
})

test('another player fights with the team that the server has sent', () => {
  const attribute = [
    { key: 1001, value: '9000' },
    { key: 1002, value: '10' },
    { key: 1004, value: '5' },
  ]
  // Holds the cases that makeNetTeam has to sort out: HP as a string, a skill that begins with 7,
  // and one with level 0.
  const unit = (pos: number, code: number, hp: string) => ({
    pos,
    code,
    level: 3,
    attribute: [...attribute, { key: 1000, value: hp }],
    skills: [
      { key: 70001, value: 2 },
      { key: 42000100, value: 0 },
    ],
  })
  // Has neither head nor riders, so the report must show the defaults '0' and FIRST_MOUNT.
  const lead = { name: '甲', level: 9, role_id: 8388609, pass_level: 10 }
  const enemy = { lead, stance: [unit(1, qilin, '4000'), unit(2, fox, '0')], begin_seed: 777 }
  zq.battleMgr.battlePvp(43300101, 1, false, enemy)
  const { playerinfos } = shown[0] as FightReport
  // The seed comes from the enemy's data, as no commands are given.
  expect([playerinfos.seed, playerinfos.pvp, playerinfos.round_max]).toEqual([777, true, 30])
  const { stance, playinfos } = playerinfos.rival_team
  expect([Object.keys(stance), stance[1]?.skills, stance[1]?.hp]).toEqual([['1'], { 42000100: 1 }, 4000])
  expect(playinfos).toMatchObject({ name: '甲', level: 9, head: '0', rideId: 60400201 })
})

test('the idle battle goes on step by step, and hits from outside count', () => {
  const row = CfgUtils.getFightCfg(TOWER) as MonsterFight
  // So much that the monsters outlast the first steps and the battle is still undecided when the
  // hits from outside come.
  const attribute = { ...row.attribute, 1001: 1e9 }
  models.ExpFightCfgModel.onResFightCfgs({ cfg: [sentFight({ ...row, id: IDLE, attribute })] })
  const commands = orders({ 98: { res: { wave: 2 } } })
  // What an earlier battle left: slot 1 goes on with 500, slot 2 is out, and slot 3 isn't listed
  // and takes part.
  FightCtr.ins.gjLeftUnitHps = { 1: 500, 2: 0 }
  zq.battleMgr.battlePve(IDLE, 1, false, commands)
  const [first] = steps
  expect([first?.sign, first?.playerinfos?.start_hp, first?.result]).toEqual([0, { 1: 500 }, undefined])
  expect(Object.keys(first?.playerinfos?.challenge_team.stance ?? {})).toEqual(['1', '3'])
  // The battle is still running, so only the start has been sent and the end command is still in
  // the table.
  expect([net.sent.map(([id]) => id), Object.keys(commands)]).toEqual([[Ask.refreshShop], ['1', '2', '97', '98']])
  // Later steps bring only their waves: playerinfos comes with the first one.
  zq.battleMgr.dispatchStepGj()
  expect([steps[1]?.sign, steps[1]?.playerinfos, (steps[1]?.wave_info.length ?? 0) > 0]).toEqual([1, undefined, true])
  for (const slot of [101, 102, 103, 104, 105]) {
    // 2e9 is more than the 1e9 that the monsters have, so one hit is enough for each slot.
    zq.battleMgr.fire_change_hp(slot, 2e9)
  }
  zq.battleMgr.dispatchStepGj()
  // Comes after the end and must add nothing: the two calls together leave a single step with sign
  // 2.
  zq.battleMgr.dispatchStepGj()
  expect(steps.slice(2)).toMatchObject([{ sign: 2, result: 1, preUnitVo: { 101: { hp: 0 } } }])
})

test('one line-up goes from fight to fight until it loses', () => {
  const ids = [10900101, 10900102, 10900103]
  asTower(...ids)
  // Results for two fights, though there are three ids: the 2 stops the run, so the third is not
  // fought.
  const ends = [1, 2]
  const fight = vi.spyOn(zq.battleMgr, 'computexecuteBattle')
  // The state after each fight. Slot 1 has no HP left, so the next fight must start with slots 2
  // and 3; 101 is on the other side.
  const preUnitVo = { 1: { hp: 0, maxHp: 9 }, 2: { hp: 7, maxHp: 9 }, 3: { hp: 9, maxHp: 9 }, 101: { hp: 1, maxHp: 9 } }
  fight.mockImplementation((playerinfos) => {
    // shift runs before length is read, so the fights end with result 1 and seed 51, then with
    // result 2 and seed 50.
    Object.assign(playerinfos, { result: ends.shift(), end_seed: 50 + ends.length })
    return { playerinfos, preUnitVo } as never
  })
  zq.battleMgr.battleOneMuiTeam(ids, [1], false, orders({ 98: { res: { isNeedCloud: false } } }))
  const [all] = batches
  expect(all?.res.map(({ playerinfos }) => Object.keys(playerinfos.challenge_team.stance))).toEqual([
    ['1', '2', '3'],
    ['2', '3'],
  ])
  // The whole run has one start and one end, and the end tells the result and seed of the last
  // fight.
  expect(net.sent).toEqual([
    [Ask.refreshShop, { msg: 1 }],
    [10803, { id: 5, verify_data: { result: 2, begin_seed: 4242, last_seed: 50 } }],
  ])
})

test('several line-ups fight one after the other from one seed', () => {
  const ids = [12800101, 12800102]
  asTower(...ids)
  models.FormModel.setOneWonder({ formation_id: 101, formation_data: places(qilin) })
  // Command 97 is missing and the start holds 0, so the run has to find a seed, add it to the
  // table and write it into the start message.
  const commands = orders({
    1: { pbId: Ask.eventAction, res: { begin_seed: 0 } },
    97: undefined,
    98: { res: { isNeedCloud: false } },
  })
  // One line-up for two fights is refused with a fault; the call after it names as many line-ups
  // as fights.
  zq.battleMgr.battleOneMuiTeam(ids, [101], false, commands)
  expect(faults).toEqual(['多对多战斗传的队伍长度和配置战斗id长度不一致'])
  zq.battleMgr.battleOneMuiTeam(ids, [101, 1], false, commands)
  const seed = commands[97]?.res.begin_seed
  expect(net.sent[0]).toEqual([Ask.eventAction, { begin_seed: seed }])
  // batch counts from 0, and both fights begin with the same seed.
  expect(batches[0]?.res.map(({ playerinfos: { batch, maxBatch, seed: own } }) => [batch, maxBatch, own])).toEqual([
    [0, 2, seed],
    [1, 2, seed],
  ])
})

test('stored battles are fought again; other ids get into no address', async () => {
  zq.battleMgr.MakeUserTeam()
  const asked: string[] = []
  const unit = {
    pos: 1,
    code: qilin,
    attribute: [
      { key: 1001, value: '50' },
      { key: 1004, value: '5' },
    ],
  }
  const team = { stance: [unit] }
  const stored: StoredFight = { fight_id: TOWER, challenge_team: team, rival_team: team, result: 2, begin_seed: 9 }
  // Notes each address and answers with the same stored fight, except for ids with 'lost', which
  // get a 404.
  vi.stubGlobal('fetch', async (url: string) => {
    asked.push(url)
    return url.includes('lost') ? new Response('', { status: 404 }) : Response.json(stored)
  })
  zq.battleMgr.battleHttp = 'https://logs/'
  zq.battleMgr.playVideo('a-1')
  await vi.waitFor(() => expect(shown).toHaveLength(1), PATIENCE)
  // The stored result 2 is not taken over: the report holds what the new fight gave.
  expect(shown[0]?.playerinfos).toMatchObject({ is_video: 1, result: 0, round_max: 15, seed: 9 })
  zq.battleMgr.playVideoList(['lost', 'b_2', '../x?y', 'c3'])
  await vi.waitFor(() => expect(batches).toHaveLength(1), PATIENCE)
  // Two of the four ids yield fights. These are numbered without gaps, while maxBatch still counts
  // all four.
  expect(batches[0]?.res.map(({ playerinfos: { batch, maxBatch } }) => [batch, maxBatch])).toEqual([
    [0, 4],
    [1, 4],
  ])
  // Broken JSON must lead to no request.
  zq.battleMgr.checkVideo('["a-1",')
  // The query is cut off before comparing. '../x?y' is missing from the list because it was never
  // asked for.
  expect(asked.map((url) => url.replace(/\?.*/, ''))).toEqual(
    ['a-1', 'lost', 'b_2', 'c3'].map((id) => `https://logs/log/${id}`),
  )
  // Replays tell the server nothing.
  expect([net.sent, faults.length]).toEqual([[], 2])
  vi.unstubAllGlobals()
})
