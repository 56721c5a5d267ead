import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { RichText } from '../../engine'
import { named, tap } from '../../engine/testing'
import type { CardVO } from '../../partners/CardVO'
import { inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { XList } from '../../ui'
import { BeastSoulVO } from '../BeastSoulVO'
import { type Food, nextLevel, previewOf, usefulPart, worthOf } from './feeding'
import { samples } from './samples'

const [WEAR, TAKE_OFF, FEED, LOCK] = [Ask.wearBeastSoul, Ask.takeOffBeastSoul, Ask.raiseBeastSoul, Ask.lockBeastSoul]
let player: Playing

beforeAll(async () => {
  player = await play()
})
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  player.net.sent.length = 0
})

test('experience is counted level by level, and the chosen food is enough for one more level', () => {
  // quality 4: 160, 320, 480, 640 … experience a level; the fourth level brings an attribute, the next one raises it
  const soul = new BeastSoulVO({ code: 38041100, level: 2, exp: 100, attributes: [{ key: 1001, value: '1' }] })
  expect(previewOf(soul, 380)).toEqual({ levels: 1, carried: 0, added: 0, raised: 0 })
  expect(previewOf(soul, 380 + 640 + 800 * 10)).toMatchObject({ added: 1, raised: 1 })
  const food = (id: number, worth: number, most = 1): Food => ({
    kind: most > 1 ? 'item' : 'soul',
    id,
    worth,
    most,
    vo: soul,
  })
  const foods = [food(1, 100, 3), food(2, 200), food(3, 1000)]
  const once = nextLevel(soul, foods, new Map())
  expect([once && [...once], once && previewOf(soul, worthOf(foods, once)).levels]).toEqual([
    [
      ['item1', 3],
      ['soul2', 1],
    ],
    1,
  ])
  expect(previewOf(soul, worthOf(foods, nextLevel(soul, foods, once ?? new Map()) ?? new Map())).levels).toBe(2)
  const last = zq.cfg.get('MonsterSoul').get('MonsterSoulLv').getLast()?.id
  const full = new BeastSoulVO({ code: 38041100, level: last })
  expect(nextLevel(full, foods, new Map())).toBeNull()
  // food that was chosen for one soul is chosen for the next one as far as that soul needs it
  const almost = new BeastSoulVO({ code: 38041100, level: (last ?? 0) - 1 })
  const dews = [food(1, 100, 9999)]
  const kept = usefulPart(almost, dews, new Map([['item1', 9999]])).get('item1')
  expect(kept).toBe(Math.ceil((160 * (last ?? 0)) / 100))
  expect([...usefulPart(full, dews, new Map([['item1', 9999]]))]).toEqual([])
})

test('of two souls the one that makes a partner stronger has the higher score', () => {
  const scoreWith = (key: number, value: string) =>
    new BeastSoulVO({ code: 38041100, level: 0, attributes: [{ key, value }] }).score
  const [hp, attack, crit] = [scoreWith(1001, '250'), scoreWith(1002, '25'), scoreWith(2305, '0.0125')]
  expect([hp > attack, crit > 2 * hp]).toEqual([true, true])
})

test('a soul is put into its hole, taken from another partner after a question, and taken off', async () => {
  const [wearer, bare] = (samples.BeastSoulBagWin?.() ?? []).map(({ vo }) => vo) as [CardVO, CardVO]
  const soulOf = (card: CardVO) => card.getBeastSoul(1)?.realId
  await open('BeastSoulBagWin', { vo: bare, part: 1 })
  const list = inFront('listPieces')?.getComponent(XList) as XList
  const pressEntry = async (at: number) => {
    tap(named('btnWear', list.getItemByListId(at) ?? undefined) ?? '')
    await pass(1)
  }
  await pressEntry(0)
  expect([sent(WEAR).length, (soulOf(bare) ?? 0) > 0]).toEqual([1, true])
  await pressEntry(0)
  expect([sent(TAKE_OFF).length, soulOf(bare) ?? 0]).toEqual([1, 0])
  const wanted = soulOf(wearer)
  await open('BeastSoulReplaceWin', { vo: bare, other: { itemBeastSoul: wearer.getBeastSoul(1) } })
  await press('btnSure', 1)
  expect([soulOf(bare), soulOf(wearer) ?? 0]).toEqual([wanted, 0])
  expect(player.faults).toEqual([])
})

test('one button chooses food, which is then used up; locked souls are not offered', async () => {
  const soul = models.BagModel.getAllBeastSoulsInBag().find(
    ({ quality, level, lock }) => quality === 5 && level < 5 && !lock,
  ) as BeastSoulVO
  const { level } = soul
  const window = await open('BeastSoulUpWin', soul)
  const list = named('listFood', window)?.getComponent(XList) as XList<{ food: Food }>
  const foods = () => list.data.map(({ food }) => food.id)
  const other = models.BagModel.getAllBeastSoulsInBag().find(({ lock, realId }) => !lock && realId !== soul.realId)
  expect(foods()).toContain(other?.realId)
  zq.proxy.partner.reqBeastLock(other?.realId ?? 0, 0)
  await pass(1)
  expect([foods().includes(other?.realId ?? 0), foods().includes(soul.realId)]).toEqual([false, false])
  await press('btnOneKey', 1)
  await press('btnOneKey', 1)
  await press('btnUp', 1)
  expect([sent(FEED).length, soul.level]).toEqual([1, level + 2])
  // nothing is chosen any more: the server refuses, and the window goes on
  await press('btnUp', 1)
  await press('btnLock', 1)
  expect([soul.level, soul.lock, sent(LOCK).length]).toEqual([level + 2, true, 2])
})

test('a soul at its highest level says so, and sends no request', async () => {
  const last = zq.cfg.get('MonsterSoul').get('MonsterSoulLv').getLast()?.id ?? 0
  const window = await open('BeastSoulUpWin', new BeastSoulVO({ code: 38051103, level: last, exp: 0, attributes: [] }))
  expect(named('richExp', window)?.getComponent(RichText)?.text).toContain('最高等级')
  await press('btnUp', 1)
  expect(sent(FEED)).toEqual([])
})
