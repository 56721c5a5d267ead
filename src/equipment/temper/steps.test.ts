/*
 * Plays the tempering windows from tap to result and checks both the requests sent and the state
 * of the piece afterwards. One player is started for all tests. Before each test the windows are
 * closed and the logs emptied, but the partners keep what earlier tests did to them, which is why
 * many tests first give the command 'gear_show'. Most pieces are found by a condition, such as
 * their number of lines, rather than by name.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { named, textOf } from '../../engine/testing'
import type { CardVO } from '../../partners/CardVO'
import { inFront, open, type Playing, pass, play, press } from '../../playing'
import type { EquipVO } from '../EquipVO'
import { bonusOf, linesOf, mostBonus } from '../gear/lines'
import { ownerOf, partOf } from '../gear/plan'
import { AutoWish } from './AutoWish'
import { countOf, temperConfig, temperCost } from './tempering'

const [LOCK, FAST, AUTO, UNLOCK, TEMPER, DEFINE] = [
  Ask.lockTemper,
  Ask.temperQuickly,
  Ask.temperByItself,
  Ask.unlockTemper,
  Ask.temper,
  Ask.defineTemper,
]
let player: Playing

beforeAll(async () => {
  player = await play()
})
beforeEach(async () => {
  // The windows close and half a second passes before the logs are emptied, so that what closing
  // sends or breaks isn't counted in the next test.
  zq.module.clear(true)
  await pass(0.5)
  player.isUnanswered = false
  player.net.sent.length = 0
  player.faults.length = 0
})

/**
 * Gives the bodies of the requests with this id in the order they were sent; an empty list means
 * that none went out.
 */
const sent = (id: number): { [field: string]: unknown }[] =>
  player.net.sent.filter(([one]) => one === id).map(([, body]) => body as { [field: string]: unknown })
const command = async (text: string): Promise<void> => {
  // The visitor is asked directly, so its answers have to be fed to the client by hand.
  for (const { id, body } of player.visitor.ask(Ask.gmCommand, { command: text })) {
    player.net.receive(id, body)
  }
  await pass(0.5)
}
const piece = (isRight: (piece: EquipVO) => boolean): EquipVO => {
  const team = models.FormModel.getMain().getMembers(true) as CardVO[]
  const found = team.flatMap((card) => card.getEquips()).find(isRight)
  // Without this check a search that finds nothing would fail later, at a less telling place.
  expect(found, 'a piece that fits').toBeDefined()
  return found as EquipVO
}
const lines = (count: number) => (one: EquipVO) => linesOf(one).length === count
const windowOf = (one: EquipVO) => open('EquipCuiLianWin', { vo: ownerOf(one), part: partOf(one) })
const locks = (one: EquipVO): number[] => linesOf(one).map(({ is_lock }) => is_lock)

test('a temper rolls unlocked lines, adds to the bonus, and costs more with every lock', async () => {
  const sword = piece(lines(3))
  // With the check off, btnCl sends without a question even if a good line would be lost.
  models.CardModel.cuiLianCheck = false
  const window = await windowOf(sword)
  const [before, bonus] = [linesOf(sword), bonusOf(sword)]
  // The one extra entry is the price of locks, which temperPrice adds as a single pair however
  // many lines are locked.
  expect(temperCost(sword)).toHaveLength((temperConfig().quench_cost?.length ?? 0) + 1)
  await press(named('btnCl', window), 0.2)
  // the effects of the first one are still playing
  await press(named('btnCl', window), 0.2)
  // Two taps but one request: the second tap came while the stage wasn't 'rests'.
  expect(sent(TEMPER)).toEqual([{ uid: ownerOf(sword).code, index: partOf(sword), count: 1 }])
  const after = linesOf(sword)
  // At least one line, the locked one, must be unchanged, while the whole list must differ. Three
  // different keys show that no attribute came up twice.
  expect(after.map((line, at) => line === before[at] || JSON.stringify(line) === JSON.stringify(before[at]))).toContain(
    true,
  )
  expect(JSON.stringify(after)).not.toBe(JSON.stringify(before))
  expect(new Set(after.map(({ key }) => key)).size).toBe(3)
  expect(bonusOf(sword)).toBe(bonus + (temperConfig().quench_extra_att?.[partOf(sword)] ?? 0))
  await pass(1)
  await press(named('btnCl', window), 1)
  expect([sent(TEMPER).length, player.faults]).toEqual([2, []])
})

test('several tempers at once open the next line', async () => {
  const sword = piece(lines(1))
  const window = await windowOf(sword)
  // Index 1 is the second place. With a limit of 30 and a count of 12, the window has to send 18
  // tempers in one request.
  const missing = (temperConfig().quench_limit?.[1] ?? 0) - countOf(sword)
  await press(named('imgOneKey', window), 1)
  expect(sent(TEMPER)).toEqual([])
  await press(inFront('btnSure'), 1)
  expect([sent(TEMPER)[0]?.count, linesOf(sword).length]).toEqual([missing, 2])
})

test('the player is asked before a good line is rolled anew, unless it is locked', async () => {
  await command('gear_show')
  const isGood = (one: EquipVO) => linesOf(one).some(({ quality, is_lock }) => quality === 5 && !is_lock)
  const sword = piece(isGood)
  models.CardModel.cuiLianCheck = true
  const window = await windowOf(sword)
  await press(named('btnCl', window), 1)
  // The question is open and nothing has been sent yet.
  expect([sent(TEMPER), inFront('btnSure') !== null]).toEqual([[], true])
  await press(inFront('btnCancel'), 1)
  const place = linesOf(sword).findIndex(({ quality, is_lock }) => quality === 5 && !is_lock)
  // The cells stand in the order of the lines, so the index of the line also finds its cell.
  const slot = named('lstAttr', window)?.getChild('view')?.children[0]?.children[place]
  await press(slot && named('btnLock', slot), 1)
  expect([sent(LOCK)[0]?.is_lock, locks(sword)[place]]).toEqual([1, 1])
})

test('the automatic run ends when the wanted line appears', async () => {
  await command('gear_show')
  const sword = piece(lines(3))
  // chance gives the same lines every time here, so the next line can be known beforehand
  const known = new Set(linesOf(sword).map(({ key }) => key))
  // This trial temper goes out without a window, only to learn which new key comes next. The
  // command below is then given again, so that the run starts from the same gear and meets the
  // same line.
  zq.proxy.partner.Req_Sub_Equipment_Quench(ownerOf(sword).code, partOf(sword), 1)
  const coming = linesOf(sword).find(({ key }) => !known.has(key))?.key ?? 0
  await command('gear_show')
  const window = await open('CuiLianAutoMadeWin', sword)
  await press(named('btnSure', window), 1)
  // Without a chosen attribute btnSure starts no run.
  expect(sent(AUTO)).toEqual([])
  const rows = zq.cfg.get('Equip').get('EquipQuench').values
  const cells = named('lst', window)?.getChild('view')?.children[0]?.children ?? []
  // The cells follow the rows of EquipQuench, so the index of the row finds the cell.
  await press(cells[rows.findIndex(({ id }) => id === coming)], 0.1)
  await press(named('btnXiaLa', window), 0.2)
  await press(named('lstCheck', window)?.getChild('view')?.children[0]?.children[0], 0.2)
  await press(named('btnSure', window), 0.1)
  const wanted = [{ key: coming, value: coming }]
  // The first entry of the opened list stands for quality 0, so a line of any quality should do.
  expect(sent(AUTO)).toEqual([expect.objectContaining({ attributes: wanted, mode: 2, quality: 0 })])
  expect(named('nodeAutoIng', window)).not.toBeNull()
  await pass(3)
  // One request is enough, because the first temper already brings the wanted line; the node of
  // the running state is gone again.
  expect([sent(AUTO).length, named('nodeAutoIng', window)]).toEqual([1, null])
  expect(linesOf(sword).some(({ key, is_lock }) => key === coming && !is_lock)).toBe(true)
  expect(player.faults).toEqual([])
})

test('a run ends with a wanted line, locks it, or goes on', () => {
  const sword = piece(lines(3))
  const [locked, free] = linesOf(sword)
  const wish = new AutoWish()
  wish.quality = 5
  // With no attribute marked, check gives a reason to stop. A result of null, as below, means that
  // the run goes on.
  expect(wish.check(sword)).toMatchObject({ idle: 900441 })
  wish.attributes.set(free?.key ?? 0, true)
  expect(wish.check(sword)).toBeNull()
  // The free line now meets the wish exactly, so the same attribute that was passed over at
  // quality 5 counts as a hit.
  wish.quality = free?.quality ?? 0
  expect(wish.check(sword)).toMatchObject({ idle: 900440, isHit: true })
  wish.attributes.set(locked?.key ?? 0, true)
  // Both keys are marked at this point; the key of the locked line is dropped and the free one
  // stays.
  wish.forgetLocked(sword)
  expect(wish.wanted).toEqual([free?.key])
})

test('the bonus can be raised alone, by as many steps as it needs', async () => {
  await command('gear_show')
  const sword = piece(lines(5))
  // the second step has only one left to give
  const missing = 1 + (temperConfig().quench_extra_att?.[partOf(sword)] ?? 0)
  const permanent_attribute = [{ key: 1002, value: String(mostBonus(sword) - missing) }]
  sword.update({ permanent_attribute } as never, true)
  // Parts count from 1 and this list from 0. The record of the visitor is changed along with the
  // piece of the client, so that both start from the same bonus.
  const record = player.visitor.state.partners[ownerOf(sword).code]?.sub_equipments?.[partOf(sword) - 1]
  Object.assign(record as object, { permanent_attribute })
  const window = await open('CuiLianFastUpWin', { vo: sword })
  await press(named('btnMax', window), 1)
  expect(textOf('lbAttrAdd')).toBe(`+${missing}攻击`)
  await press(named('btnBuy', window), 1)
  expect([sent(FAST)[0]?.count, bonusOf(sword)]).toEqual([2, mostBonus(sword)])
})

test('a chosen attribute replaces a line with its highest value; attributes of other lines are locked', async () => {
  await command('gear_show')
  const sword = piece(lines(5))
  const window = await open('CuiLianMadeAttrWin', sword)
  const cells = named('lst', window)?.getChild('view')?.children[0]?.children ?? []
  // The first line is the one to be replaced, so its attribute isn't barred; those of the other
  // four are.
  const others = linesOf(sword).slice(1)
  const rows = zq.cfg.get('Equip').get('EquipQuench').values
  const barred = rows.flatMap(({ id }, at) => (cells[at] && named('nodeBan', cells[at]) ? id : []))
  expect(new Set(barred)).toEqual(new Set(others.map(({ key }) => key)))
  // The choice must not be on any line, the first one included, so that the change can be seen.
  const choice = rows.findIndex(({ id }) => !linesOf(sword).some(({ key }) => key === id))
  await press(cells[choice], 1)
  // all partners are told anew
  player.leaveFor(5)
  await press(named('btnSure', window), 1)
  await press(inFront('btnSure'), 1)
  const id = rows[choice]?.id
  // The key is the place counted from 1, so it belongs to linesOf(sword)[0]; the value is the id
  // of the chosen attribute.
  expect(sent(DEFINE)[0]?.attributes).toEqual([{ key: 1, value: id }])
  expect(linesOf(sword)[0]).toMatchObject({ key: id, quality: temperConfig().quench_max_limit })
})

test('the first temper unlocks the piece; a partner without lines shows none', async () => {
  await command('gear_show')
  const sword = piece((one) => lines(1)(one))
  const record = player.visitor.state.partners[ownerOf(sword).code]?.sub_equipments?.[partOf(sword) - 1]
  const untouched = { quench_count: 0, attribute_list: [], permanent_attribute: [] }
  // The visitor's record and the client's piece are both emptied, so the piece counts as not yet
  // unlocked on both sides.
  Object.assign(record as object, untouched)
  sword.update(untouched as never, true)
  const window = await windowOf(sword)
  await press(named('btnAotu', window), 1)
  // Without lines there is nothing to run automatically, so the guide appears instead of a window.
  // The tap on btnCl then ends it and sends the unlock rather than a temper.
  expect(named('nodeNoClick', window)).not.toBeNull()
  await press(named('btnCl', window), 1)
  expect([sent(UNLOCK).length, linesOf(sword).length, countOf(sword)]).toEqual([1, 1, 1])
  const plain = piece(lines(0))
  // The window looks at all pieces of the partner, so imgNothing appears only if none of them has
  // a line, not just this one.
  await open('EquipCuiLianInfoWin', ownerOf(plain))
  expect([inFront('imgNothing') !== null, textOf('labTitle')]).toEqual([true, expect.any(String)])
})
