/*
 * Plays the forge in a running game: tests open windows, press buttons by node name and then
 * compare the requests sent, the state of the bag and the faults recorded. One game serves all
 * tests, so a star gained or a piece worn in one is still there in the next. For that reason
 * artifacts are picked by their properties and not by fixed ids. The tests of `planRises` call it
 * directly, one of them with pieces that never enter the bag.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { named } from '../../engine/testing'
import { CardModel } from '../../partners/CardModel'
import type { CardVO } from '../../partners/CardVO'
import { inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { XList } from '../../ui'
import { TreasuredVO } from '../TreasuredVO'
import { EquipArtifactUpStarPropItem } from './EquipArtifactUpStarPropWin'
import { planRises, type Rise } from './plan'

/**
 * Names are bound by position, so both lists must keep the same order.
 */
const [RISE, RISE_MANY, RESET_LEVEL, TAKE_OFF] = [
  Ask.starArtifact,
  Ask.starArtifacts,
  Ask.resetArtifactLevel,
  Ask.takeOffArtifact,
]
let player: Playing

beforeAll(async () => {
  player = await play()
})
// Windows go first, and time passes before the records are emptied, so that whatever closing them
// sets off isn't counted in the next test. The bag isn't reset.
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  player.net.sent.length = 0
  player.faults.length = 0
})

const all = (): TreasuredVO[] => models.BagModel.getAllTreasure(true)
/**
 * Takes the first match in the order of the bag. The check fails with a readable message when
 * nothing fits, which is what makes the cast below sound.
 */
const some = (isRight: (one: TreasuredVO) => unknown): TreasuredVO => {
  const found = all().find(isRight)
  expect(found, 'an artifact that fits').toBeDefined()
  return found as TreasuredVO
}
const isLoose = ({ owner, isCost }: TreasuredVO): boolean => !owner && !isCost
/**
 * Needs the window for choosing pieces in front. Call it anew after each press, as cells may have
 * been redrawn or given other data.
 */
const cells = () => (inFront('listPieces') as Node).getComponentsInChildren(EquipArtifactUpStarPropItem)

test('an artifact rises with the pieces in its slots, and only when all slots are full', async () => {
  const artifact = some((one) => isLoose(one) && one.quality === 4 && one.star === 1)
  const page = await open('EquipArtifactWin', artifact)
  await press(named('btnRefine', page), 1)
  // With an empty slot the press must not even reach the server.
  expect(sent(RISE)).toEqual([])
  await press(named('btnSlot0', page), 1)
  // An artifact is never offered as material for itself.
  expect(cells().some(({ data }) => data?.artifact.uid === artifact.uid)).toBe(false)
  await press(inFront('btnOne'), 1)
  await press(inFront('btnSure'), 1)
  await press(named('btnRefine', page), 5)
  const [{ cost_first, cost_second }] = sent(RISE) as [{ cost_first: unknown[]; cost_second: unknown[] }]
  // One piece in the first slot and none in the second lift the artifact from star 1 to 2.
  expect([cost_first.length, cost_second.length, models.BagModel.getTreasure(artifact.uid)?.star]).toEqual([1, 0, 2])
  expect([zq.module.has(UIID.EquipArtifactRefineSuccWin), player.faults]).toEqual([true, []])
})

test('the window for taking back stars lists plain pieces and copies apart, and the award is the same', async () => {
  const plain = some((one) => one.isCost && !one.owner)
  // The quality has to equal that of the plain piece, because a plain piece replaces a copy only
  // within its own quality.
  const { uid, code } = some((one) => isLoose(one) && one.quality === plain.quality && one.star === 1)
  // Star 2 was made from the artifact itself and one plain piece, so both come back as separate
  // entries with a count of 1 each.
  const promised = [
    [code, 1],
    [plain.code, 1],
  ]
  const costs = { cost_first: [{ key: 0, value: plain.uid }], cost_second: [], cost_third: [] }
  zq.proxy.partner.reqTreasuredUpStar({ uid, ...costs })
  await pass(0.5)
  // The two windows name their lists differently; whichever is in front answers.
  const listed = () => {
    const list = (inFront('listItem') ?? inFront('listView'))?.getComponent(XList)?.data ?? []
    return (list as TreasuredVO[]).map(({ cfg, count }) => [cfg?.id, count])
  }
  await open('EquipArtifactResetWin', { data: models.BagModel.getTreasure(uid), index: 1 })
  expect(listed()).toEqual(promised)
  await press(inFront('btnSure'), 3)
  expect([zq.module.has(UIID.CommonGainWin), listed(), player.faults]).toEqual([true, promised, []])
})

test('a worn piece is taken off before it is chosen, and a locked piece cannot be chosen', async () => {
  const worn = some(({ owner, quality, awake }) => owner && quality === 5 && awake)
  const wearer = worn.owner as unknown as CardVO
  // another artifact takes the place of the worn one
  const { uid } = worn
  // Wearing this copy frees the artifact worn before. Now the copy is the worn piece, and the
  // freed artifact is the one to be raised.
  const [copy] = all().filter((one) => isLoose(one) && one.code === worn.code && one.star === 1) as [TreasuredVO]
  zq.proxy.partner.reqTreasuredWear({ code: wearer.code, cid: copy.uid })
  await pass(0.5)
  const raised = models.BagModel.getTreasure(uid) as TreasuredVO
  // Wearing sent a request as well, so the record is emptied before the part that counts.
  player.net.sent.length = 0
  await open('EquipArtifactUpStarPropWin', { index: 0, selectList: new Map(), vo: raised })
  const cellOf = (uid: number) => cells().find(({ data }) => data?.artifact.uid === uid)
  await press(cellOf(copy.uid)?.node, 1)
  // The first press only asks; the piece is taken off and chosen after the player agrees.
  expect(sent(TAKE_OFF)).toEqual([])
  await press(inFront('btnSure'), 1)
  expect([sent(TAKE_OFF).length, cellOf(copy.uid)?.data?.isSelect]).toEqual([1, true])
  const locked = cells().find(({ data }) => data && !data.isSelect)
  locked?.data?.artifact.update({ is_lock: 1 }, true)
  await press(locked?.node, 1)
  // Without a second cell this would be undefined and fail, so the test can't pass for lack of a
  // piece to lock.
  expect(locked?.data?.isSelect).toBe(false)
})

test('one button fills a slot for any pieces without the copies that another artifact waits for', async () => {
  const raised = some(({ owner, isFullStar, star, quality }) => owner && !isFullStar && star > 6 && quality > 5)
  await open('EquipArtifactUpStarPropWin', { index: 0, selectList: new Map(), vo: raised })
  await press(inFront('btnOne'), 1)
  const chosen = cells().flatMap(({ data }) => (data?.isSelect ? data.artifact : []))
  const familyOf = ({ cfg }: TreasuredVO) => cfg?.public
  // Mirrors the rule of `awaitedCopies`: an artifact waits for copies if it can still grow and is
  // worn or already above its first star.
  const waiting = all().filter((one) => one !== raised && !one.isFullStar && (one.owner || one.star > 1))
  // Guards the check below, which would hold trivially if nothing were chosen or nobody waited.
  expect([chosen.length > 0, waiting.length > 0]).toEqual([true, true])
  const families = new Set(waiting.map(familyOf))
  expect(chosen.filter((piece) => !piece.isCost && families.has(familyOf(piece)))).toEqual([])
  // the button says so if no others are left
  const others = all().filter((one) => one.getMeta('is_lock') === 0 && (one.isCost || !families.has(familyOf(one))))
  const lock = (is_lock: number) => others.map((one) => one.update({ is_lock }, true))
  lock(1)
  const toast = vi.spyOn(zq.module, 'toast')
  await press(inFront('btnOne'), 1)
  // Unlocked before the checks, so that a failure there doesn't leave the bag locked for later
  // tests.
  lock(0)
  expect([cells().some(({ data }) => data?.isSelect), toast.mock.calls]).toEqual([false, [['equip.noneToSpare', true]]])
  toast.mockRestore()
})

// Columns are the case, the star of a worn artifact or null, the number of loose copies at star 1,
// and the expected ticks. Reaching star 3 uses up two copies besides the artifact, so 6 loose ones
// give two rises and 12 give four. With 12, six copies are free after the second rise, enough for
// the first artifact's remaining stars; after the third only three are, so its tick is off.
test.each([
  ['the best one takes all copies that it still needs', null, 6, [true, false]],
  ['others rise, too, if copies are left', null, 12, [true, true, false, false]],
  ['a worn one comes first', 1, 6, [true, false]],
  ['a worn one at its last star waits for none', 5, 12, [true, true, false, false]],
])('a plan ticks no copies that another artifact waits for: %s', (_, worn, loose, ticks) => {
  const { code } = some(({ quality, isCost }) => quality === 4 && !isCost)
  const pieceAt = (star: number, at: number, owner?: CardVO) =>
    new TreasuredVO({ code, star, equipment_id: at + 1 }, owner as never)
  const [wearer] = CardModel.ins.getAllCards()
  const pieces = Array.from({ length: loose }, (_, at) => pieceAt(1, at))
  const rows = zq.cfg.get('Equip').get('EquipTreasureStar').values
  // The worn one comes first because the plan relies on that order, and its id, `loose + 1`,
  // follows those of the loose ones.
  const rises = planRises([...(worn ? [pieceAt(worn, loose, wearer)] : []), ...pieces], 3, rows)
  expect(rises.map(({ isTicked }) => isTicked)).toEqual(ticks)
})

test('the bag marks no copy as the best one while its awakened form is there', () => {
  const { star, cfg } = some((one) => one.cfg?.public && one.cfg.public !== one.code)
  expect(models.BagModel.checkTreasureMaxStar({ code: cfg?.public ?? 0, star: star - 1 })).toBe(false)
})

test('a plan uses no piece twice, and is carried out as it is shown', async () => {
  const rows = zq.cfg.get('Equip').get('EquipTreasureStar').values
  const rises = planRises(all(), 3, rows)
  expect(rises.length).toBeGreaterThan(1)
  // Artifacts count as used along with their materials: one that rises must not feed another.
  const used = rises.flatMap(({ artifact, materials }) => [artifact.uid, ...materials.flat()])
  expect(new Set(used).size).toBe(used.length)
  const pieces = rises.flatMap(({ materials }) => materials.flat()).map((uid) => models.BagModel.getTreasure(uid))
  expect(pieces.every((piece) => piece?.owner === null && piece.getMeta('is_lock') === 0)).toBe(true)
  expect(rises.every(({ artifact }) => artifact.star < 3 && artifact.quality < 5 && !artifact.isCost)).toBe(true)

  const window = await open('EquipArtifactsUpStarWin')
  const list = (inFront('listRises') as Node).getComponent(XList) as XList<{ rise: Rise }>
  // The toggle found first belongs to the first row, so pressing it removes that artifact from the
  // request and leaves it at star 1.
  const [unticked, ...others] = list.data.map(({ rise }) => rise)
  await press(named('toggle', window))
  const ticked = others.filter(({ isTicked }) => isTicked).map(({ artifact }) => artifact.uid)
  await press(named('btnSure', window), 1)
  const [{ uids }] = sent(RISE_MANY) as [{ uids: { value: number }[] }]
  expect(uids.map(({ value }) => value)).toEqual(ticked)
  expect(models.BagModel.getTreasure(unticked?.artifact.uid ?? 0)?.star).toBe(1)
  const stars = uids.map(({ value }) => models.BagModel.getTreasure(value)?.star)
  expect([uids.length > 0, stars.every((star) => star === 2)]).toEqual([true, true])
  // A second press must send nothing more, so the count stays at one.
  await press(named('btnSure', window), 1)
  expect([sent(RISE_MANY).length, player.faults]).toEqual([1, []])
})

test('levels can be taken back alone, and their material returns; an artifact without levels shows no number', async () => {
  const grown = some((one) => one.canReset && isLoose(one))
  await open('EquipArtifactResetWin', { data: grown, index: 0 })
  await press(inFront('btnSure'), 1)
  // The object found before the reset is read again here, so it has to be updated in place. Level
  // 1 is the lowest and is shown as 0, meaning no number.
  expect([sent(RESET_LEVEL), grown.level, grown.showLevel]).toEqual([[{ uid: grown.uid }], 1, 0])
  expect(zq.module.has(UIID.CommonGainWin)).toBe(true)
})
