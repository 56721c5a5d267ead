/*
 * Checks which requests PartnerProxy sends, when it asks or refuses first, and how server messages
 * reach the store and the screen. Each test gets a new game and proxy, sets up partners or souls,
 * makes calls and compares what the game recorded: `net.sent` for requests, `opened` for what was
 * shown and `toasts` for short messages. Messages from the server are played in through
 * `net.receive`. Only the Equip config is altered; other tables are read as they are.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../proto'
import { newPartner } from '../../world/handlers/partnerRecords'
import type { EquipPlaidRow } from '../app/cfg/rows'
import { alertRemembers } from '../app/items/alerts'
import { GameUtils } from '../app/items/GameUtils'
import { StorageKey } from '../app/StorageKey'
import { zq } from '../app/zq'
import { PlaidVO } from '../equipment/PlaidVO'
import { SoulVO } from '../equipment/SoulVO'
import { BagModel } from '../items/BagModel'
import { RoleProxy } from '../role/RoleProxy'
import { CardModel } from './CardModel'
import type { CardVO } from './CardVO'
import { PartnerProxy } from './PartnerProxy'
import { CODE, hold, own, partnerGame } from './testing'

let game: ReturnType<typeof partnerGame>
let proxy: PartnerProxy
let config: { [field: string]: unknown }

beforeEach(() => {
  game = partnerGame()
  proxy = new PartnerProxy()
  const equip = zq.cfg.get('Equip')
  // A copy with fixed values for these fields, so that the expectations do not hang on the table's
  // own numbers and the original object stays unchanged.
  config = {
    ...equip.get('Config'),
    soul_compose_tips: 1,
    soul_wash_skill_tips: 3,
    soul_skill_view: ['下', '中', '上', '极'],
  }
  const get = (name: string) => (name === 'Config' ? config : equip.get(name as 'Config'))
  // Kept before `zq.cfg` is replaced: the new `get` would call itself without end if it read
  // `zq.cfg` for the other tables.
  const tables = zq.cfg
  Object.assign(zq, { cfg: { get: (name: 'Equip') => (name === 'Equip' ? { get } : tables.get(name)) } })
  // The remembered answers live in one object shared by the modules that import it. It is emptied
  // key by key, or an answer set in one test would silence a question in the next.
  for (const key of Object.keys(alertRemembers)) {
    delete alertRemembers[key]
  }
})

/** The fourth digit of a skill is its quality. */
const skill = (digit: number) => ({ key: 70000100 + digit * 10000, value: 1 })
/**
 * A loose soul, made without an owner. `more` replaces the defaults, so `{ skills: [skill(3)] }`
 * gives it the key 70030100, whose fourth digit is 3.
 */
const soul = (soul_id: number, more: object = {}) =>
  new SoulVO({ soul_id, code: 35000400, star: 0, skills: [], ...more })
/**
 * An entry for a partner's `souls` list. Its one skill has quality 0, so the forging of worn souls
 * below meets no question about good skills.
 */
const worn = (soul_id: number, index: number) => ({
  index,
  soul: { soul_id, code: 35000400, star: 0, skills: [skill(0)] },
})

test('a push changes the store, then everybody hears of it', () => {
  const heard: unknown[] = []
  for (const name of ['PartnerLvUpdate', 'PartnerStarUpdate'] as const) {
    // The level is read from the store inside the listener. Had the event gone out before the
    // store changed, the list would show an older level or undefined.
    zq.gms.on(name, (...what: unknown[]) => heard.push([...what, CardModel.ins.getCard(CODE.fox)?.level]), heard)
  }
  game.net.receive(Tell.partner, { action: 1, partner: { ...newPartner(CODE.fox), level: 3 } })
  game.net.receive(Tell.partner, { action: 2, partner: { ...newPartner(CODE.fox), level: 4 } })
  const body = { code: CODE.fox }
  // Both entries with level 3 come from action 1; action 2 adds just the level event, with 4.
  expect(heard).toEqual([
    ['PartnerLvUpdate', body, 3],
    ['PartnerStarUpdate', body, 3],
    ['PartnerLvUpdate', body, 4],
  ])
})

test('results are shown when the server confirms what the proxy asked for', () => {
  own(CODE.fox, { fetter_cids: [{ key: 1, value: 1 }] })
  const fox = CardModel.ins.getCard(CODE.fox)
  const confirm = (req_id: number) => game.net.receive(Tell.done, { req_id })
  // Nothing has been asked for yet, so this confirmation must open nothing.
  confirm(Ask.starPartner)
  expect(game.opened).toEqual([])
  proxy.reqUpStar(CODE.fox)
  confirm(Ask.starPartner)
  proxy.reqFetterUpgrade(CODE.fox, 1)
  confirm(Ask.raisePartnerFetter)
  expect(game.opened).toEqual([fox, { cfg: fox?.getFetterCfg(1) }])
  own(CODE.fox, { fetter_cids: [{ key: 1, value: 2 }] })
  // The request for the fetter was used up by its first confirmation. This one follows no new
  // request, so nothing more opens although the value has risen to 2.
  confirm(Ask.raisePartnerFetter)
  expect(game.opened).toHaveLength(2)
})

test('one button asks for levels, or for the break that is due', () => {
  own(CODE.fox, { level: 20 })
  own(CODE.luan)
  proxy.reqUpgrade(CODE.fox)
  proxy.reqUpgrade(CODE.luan)
  // The same call leads to different requests because of the partner's state: at level 20 a break
  // is due, while the other partner gets one level.
  expect(game.net.sent).toEqual([
    [Ask.breakPartner, { code: CODE.fox }],
    [Ask.levelPartner, { code: CODE.luan, count: 1 }],
  ])
})

test.each([1, 2])('a worn plaid that takes %i others is forged as soon as the bag has them, with no more', (need) => {
  own(CODE.fox, { plaid: [{ pos: 1, plaid: { plaid_id: 1, code: 34000100, level: 2 } }] })
  // Must be read before the spy takes over the getter, because the mocked row is built from the
  // real one.
  const row = CardModel.ins.getCard(CODE.fox)?.getPlaid(1)?.cfg as EquipPlaidRow
  const rows = vi.spyOn(PlaidVO.prototype, 'cfg', 'get').mockReturnValue({ ...row, nextnum: need })
  // Adds one plaid to the bag, asks again and gives the size of the cost list of each request sent
  // so far.
  const forge = (plaid_id: number) => {
    BagModel.ins.updatePlaid({ plaid_id, code: 34000100, level: 2 })
    proxy.reqPlaidOnPartnerUpgrade(CODE.fox, 1)
    return game.net.sent.map(([, body]) => (body as { cost_list: unknown[] }).cost_list.length)
  }
  proxy.reqPlaidOnPartnerUpgrade(CODE.fox, 1)
  // With an empty bag the player gets a message and nothing is sent.
  expect([game.net.sent, game.toasts]).toEqual([[], [['equip.plaid_up_tips', true]]])
  // With a need of 1, each call sends one plaid: the second still lists one, though the bag then
  // holds two. With a need of 2, the first call sends nothing and the second sends both.
  expect([forge(8), forge(9)]).toEqual(need === 1 ? [[1], [1, 1]] : [[], [2]])
  // The spy sits on the prototype and would otherwise give the mocked row to plaids in later
  // tests.
  rows.mockRestore()
})

test('each kind of gear has its own requests for the hero and for partners', () => {
  // GameUtils is given no proxy as an argument, so both are placed on `zq` for its calls to end in
  // this game's `net.sent`.
  Object.assign(zq, { proxy: { partner: proxy, role: new RoleProxy() } })
  const hero = { code: 12910001, getTreasured: () => ({ equipment_id: 8, owner: null }) }
  const partner = { code: CODE.fox }
  // The owner decides the request for a partner: null means the artifact is put on, another
  // partner means it is moved over from that one.
  const artifact = (owner: object | null) => ({ equipment_id: 9, owner }) as never
  const material = [{ key: 2, value: 5 }]
  GameUtils.reqTreasuredUp(partner, artifact(null))
  GameUtils.reqTreasuredUp(partner, artifact({ code: CODE.luan }))
  GameUtils.reqTreasuredUp(hero, artifact(null))
  GameUtils.reqTreasuredTrick(partner)
  GameUtils.reqTreasuredTrick(hero)
  // The tag picks the kind of gear: 320 leads to the artifact requests and 360 to the relic
  // requests, both here and when a spirit is taken out.
  GameUtils.reqSpiritUp({ spirit_id: 4 }, 3, { tag: 320, uid: 9 })
  GameUtils.reqSpiritUp({ spirit_id: 4 }, 3, { tag: 360, uid: 7 })
  GameUtils.reqSpiritTrick(3, { tag: 320, uid: 9 })
  GameUtils.reqSpiritTrick(3, { tag: 360, uid: 7 })
  GameUtils.reqPlaidUpgrade({ plaid_id: 6 }, material)
  expect(game.net.sent).toEqual([
    [Ask.wearArtifact, { code: CODE.fox, cid: 9, pos: 0 }],
    [Ask.moveArtifact, { old_code: CODE.luan, code: CODE.fox }],
    [Ask.wearHeroArtifact, { cid: 9 }],
    [Ask.takeOffArtifact, { code: CODE.fox, pos: 0 }],
    [Ask.takeOffHeroArtifact, { cid: 8 }],
    [Ask.setArtifactSpirit, { uid: 9, pos: 3, spirit_id: 4 }],
    [Ask.setRelicSpirit, { uid: 7, pos: 3, spirit_id: 4 }],
    [Ask.takeOutArtifactSpirit, { uid: 9, pos: 3 }],
    [Ask.takeOutRelicSpirit, { uid: 7, pos: 3 }],
    [Ask.raisePlaid, { uid: 6, cost_list: material }],
  ])
})

test('worn souls are taken off before a forge uses them up', () => {
  own(CODE.fox, { souls: [worn(5, 1), worn(6, 2)] })
  const fox = CardModel.ins.getCard(CODE.fox)
  // A single soul has nothing to use up, so a message appears and no request goes out.
  proxy.reqSoulUpgrade([soul(1)])
  expect(game.toasts).toEqual([['equip.soul_forge_prompt3', true, [2]]])
  proxy.reqSoulUpgrade([fox?.getSoul(1) as SoulVO, fox?.getSoul(2) as SoulVO])
  // The order matters: soul 6 leaves index 2 before the forge names it as cost. Soul 5 stays on,
  // so the forge addresses it by partner code and index instead of by its own id.
  expect(game.net.sent).toEqual([
    [Ask.takeOffSoul, { code: CODE.fox, pos: 2 }],
    [Ask.forgeSoul, { uid: CODE.fox, index: 1, cost_list: [{ key: 1, value: 6 }] }],
  ])
})

test('a forge asks once before it uses up a good skill', () => {
  // The two souls differ in where the good skill sits: among the current skills it raises question
  // 1, among the washed ones question 2.
  const good = soul(2, { skills: [skill(3)] })
  const washed = soul(3, { skills_wash: [skill(3)] })
  proxy.reqSoulUpgrade([soul(1), good])
  proxy.reqSoulUpgrade([soul(1), washed])
  expect([game.net.sent, game.opened.map(({ vo, other: { type } }) => [vo, type])]).toEqual([
    [],
    [
      [good, 1],
      [washed, 2],
    ],
  ])
  // Passing 1 counts as the answer to question 1, so the forge goes ahead. Question 2 is silenced
  // below through the remembered answer instead, and that call needs no extra argument.
  proxy.reqSoulUpgrade([soul(1), good], 1)
  alertRemembers[`${StorageKey.SoulForgePrompt}2`] = false
  proxy.reqSoulUpgrade([soul(1), washed])
  expect(game.net.sent.map(([, body]) => body)).toEqual([
    { uid: 1, cost_list: [{ key: 1, value: 2 }] },
    { uid: 1, cost_list: [{ key: 1, value: 3 }] },
  ])
})

test('the soul of another partner moves only when the player agrees', () => {
  own(CODE.fox, { souls: [worn(5, 1)] })
  own(CODE.luan)
  const [fox, luan] = [CODE.fox, CODE.luan].map((code) => CardModel.ins.getCard(code) as CardVO) as [CardVO, CardVO]
  const theirs = fox.getSoul(1) as SoulVO
  // The last argument asks for a question first: the soul belongs to another partner, so a window
  // opens and nothing is sent. The same call without it sends the request.
  proxy.reqSoulWear(luan, 2, theirs, true)
  expect([game.net.sent, game.opened]).toEqual([[], [{ vo: luan, other: { index: 2, soul: theirs } }]])
  proxy.reqSoulWear(luan, 2, theirs)
  // This soul has no owner, so it is sent at once even though a question was allowed.
  proxy.reqSoulWear(luan, 1, soul(8), true)
  expect(game.net.sent.map(([, body]) => body)).toEqual([
    { code: CODE.luan, cid: 5, pos: 2 },
    { code: CODE.luan, cid: 8, pos: 1 },
  ])
})

test('washing: too poor, time for a wish, a good skill at stake, sent', () => {
  const good = soul(1, { skills_wash: [skill(3)] })
  hold(20110051, 100)
  // The result tells how far the call came: 0 when it stopped at the cost or at the wish, -1 when
  // it asked about a good skill, 1 when the request was sent.
  expect(proxy.reqSoulWash(soul(1, { code: 35000100 }))).toBe(0)
  // With 9 washes counted for this code, a call without a wish opens the soul itself so that a
  // wish can be made.
  CardModel.ins.setSoulWashes([{ key: 35000400, value: 9 }])
  expect(proxy.reqSoulWash(good)).toBe(0)
  expect(game.opened).toEqual([good])
  expect([proxy.reqSoulWash(good, true, 7), game.net.sent]).toEqual([-1, []])
  // The question carries wish 7 along, so the choice is still known when the player answers.
  expect(game.opened.at(-1)).toEqual({ vo: good, other: { type: 1, wish: 7 } })
  expect([proxy.reqSoulWash(good, false, 8), game.net.sent]).toEqual([1, [[Ask.washSoul, { uid: 1, wish: 8 }]]])
})

test('washed skills replace the current ones, after a question when those are good', () => {
  // This soul has no washed skills to take over, so there is only a message.
  proxy.reqSoulReplace(soul(1))
  expect(game.toasts).toEqual([['equip.soul_wash_prompt5', true]])
  // The current skill has quality 4 and the washed one 0, so replacing would lose a good skill.
  // With `true` that raises question 2; the later call without it sends the request.
  const good = soul(1, { skills: [skill(4)], skills_wash: [skill(0)] })
  proxy.reqSoulReplace(good, true)
  expect([game.net.sent, game.opened]).toEqual([[], [{ vo: good, other: { type: 2 } }]])
  proxy.reqSoulReplace(good)
  expect(game.net.sent).toEqual([[Ask.keepWashedSoul, { uid: 1 }]])
})
