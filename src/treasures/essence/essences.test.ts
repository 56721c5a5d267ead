/*
 * Plays through the essence screens in a running game: the complete state, beginning and changing
 * an essence, breaking through, and choosing a skill. One player is started for the whole run, and
 * its bag carries changes from one test to the next. Each test therefore searches the bag for a
 * treasure in the state it needs, presses buttons by node name, and then compares the requests
 * sent with the new state of the bag.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { named } from '../../engine/testing'
import { inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import type { EssenceVO } from '../EssenceVO'
import type { TreasureVO } from '../TreasureVO'
import { EssenceCandidateItem } from './EquipArtifactEssenceDetailWin'
import { EssenceKindItem } from './EquipArtifactEssenceSkillWin'

const [UNLOCK, REPLACE, RAISE, BREAK, CHOOSE, RELIC_BREAK] = [
  Ask.unlockArtifactEssence,
  Ask.replaceArtifactEssence,
  Ask.raiseArtifactEssence,
  Ask.breakArtifactEssence,
  Ask.chooseArtifactSkill,
  Ask.breakRelicEssence,
]
const ESSENCE = 1
let player: Playing

beforeAll(async () => {
  player = await play()
})
// Windows are closed first and given half a second; only then are the records emptied, so that
// nothing from the closing counts for the next test.
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  player.net.sent.length = 0
  player.faults.length = 0
})

const bag = () => models.BagModel
/**
 * Fails with a readable message when the bag has nothing suitable, rather than later on an
 * undefined value.
 */
const find = <T>(list: readonly T[], isRight: (one: T) => unknown): T => {
  const found = list.find(isRight)
  expect(found, 'one that fits').toBeDefined()
  return found as T
}
const choose = async (kind: number): Promise<void> => {
  const cells = inFront('listEssence')?.getComponentsInChildren(EssenceKindItem) ?? []
  await press(find(cells, ({ data }) => data?.kind.id === kind).node, 1)
}

test('an essence is complete where its treasure gets no further star, and promises no slot beyond', async () => {
  // Works on a clone, so the bag's own treasure keeps its star and essence for the later tests.
  const vo = find(bag().getAllTreasure(), ({ quality, isCost }) => quality === 4 && !isCost)
    .clone()
    .update({ star: 5, essence: { essence_id: 1, level: 30, break_level: 2, skills: [] } }, true)
  const page = await open('EquipArtifactMainWin', { vo, tabIdx: ESSENCE })
  expect(['btnUp', 'skill3', 'skill2', 'imgFull'].map((name) => named(name, page) !== null)).toEqual([
    false,
    false,
    true,
    true,
  ])
})

test('an essence begins after its effect, grows, and goes another way after a question', async () => {
  const vo = find(bag().getAllTreasure(), (one) => bag().checkEssenceCanAct(one))
  // Read afresh on each call, as the bag's essence changes with every answer.
  const essence = () => (bag().getTreasure(vo.uid) as TreasureVO).getEssence() as EssenceVO
  const page = await open('EquipArtifactMainWin', { vo, tabIdx: ESSENCE })
  const isBlocked = () => named('unClickNode', page) !== null
  await press(named('btnEssence', page), 1)
  await choose(2)
  // Only 0.2 seconds, to look while the effect is still running; the request follows it.
  await press(inFront('btnUp'), 0.2)
  // the effect plays, and taps have to wait
  expect([sent(UNLOCK), isBlocked()]).toEqual([[], true])
  await pass(3)
  expect(sent(UNLOCK)).toEqual([{ uid: vo.uid, essence_id: 2 }])
  expect([essence().code, isBlocked()]).toEqual([2, false])

  await press(named('btnUp', page), 1)
  expect([sent(RAISE), essence().level]).toEqual([[{ uid: vo.uid, count: 1 }], 1])

  await press(named('btnEssence', page), 1)
  // The current kind is still selected here, so no question may appear.
  await press(inFront('btnSwitch'), 1)
  expect(zq.module.has(UIID.AlertWin)).toBe(false)
  await choose(3)
  await press(inFront('btnSwitch'), 1)
  // Another kind costs something, so nothing is sent before btnSure confirms it.
  expect(sent(REPLACE)).toEqual([])
  await press(inFront('btnSure'), 4)
  // The level survives the change: still 1 after going from kind 2 to kind 3.
  expect([sent(REPLACE).length, essence().code, essence().level]).toEqual([1, 3, 1])
  expect(player.faults).toEqual([])
})

test('where a break is due the button breaks through, and a window tells what that brought', async () => {
  // A break must be due and the star high enough for it; a missing config counts as limit 0.
  const isRipe = (one: TreasureVO) => {
    const essence = one.getEssence()
    return essence?.canBreak && (essence.getBreakLevelCfg(1)?.star_limit ?? 0) <= one.star
  }
  for (const [all, page, request, news] of [
    [bag().getAllTreasure(), 'EquipArtifactMainWin', BREAK, UIID.EquipArtifactEssenceBreakWin],
    [bag().getAllRelics(), 'EquipRelicMainWin', RELIC_BREAK, UIID.EquipRelicEssenceBreakWin],
  ] as const) {
    const vo = find(all as readonly TreasureVO[], isRipe)
    // Has to be read before the press, since the break may change this same object.
    const before = vo.getEssence()?.break_level ?? 0
    await press(named('btnUp', await open(page, { vo, tabIdx: ESSENCE })), 1)
    expect(sent(request)).toHaveLength(1)
    expect(zq.module.has(news)).toBe(true)
    const now = find(
      (page === 'EquipArtifactMainWin' ? bag().getAllTreasure() : bag().getAllRelics()) as readonly TreasureVO[],
      ({ uid }) => uid === vo.uid,
    )
    expect(now.getEssence()?.break_level).toBe(before + 1)
    zq.module.clear(true)
    await pass(0.5)
  }
  expect(player.faults).toEqual([])
})

test('each slot has one of the skills of its way', async () => {
  const vo = find(bag().getAllTreasure(), (one) => one.getEssence() && one.star >= 3)
  const page = await open('EquipArtifactMainWin', { vo, tabIdx: ESSENCE })
  await press(named('skill1', page), 1)
  const candidates = inFront('listNode')?.getComponentsInChildren(EssenceCandidateItem) ?? []
  // Picks a skill other than the chosen one, so that wearing it must send a request.
  const other = find(candidates, ({ data }) => data && data.place !== data.view.chosen)
  const { place, skill } = other.data
  await press(named('btnWear', other.node), 1)
  expect(sent(CHOOSE)).toEqual([{ uid: vo.uid, pos: 1, index: place }])
  // Positions in the request count from 1, entries of getSkills from 0: pos 1 is entry 0, whose
  // first element is the skill code.
  expect((bag().getTreasure(vo.uid) as TreasureVO).getEssence()?.getSkills()[0]?.[0]).toBe(skill)
  expect(zq.module.has(UIID.EquipArtifactEssenceDetailWin)).toBe(false)
  expect(player.faults).toEqual([])
})
