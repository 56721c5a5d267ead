/*
 * Plays the handbook against a simulated server, from taps on the windows to the requests sent and
 * the state that follows. One player is shared by all tests, so levels and claimed entries carry
 * over in the order of the tests. Tests that need a known state set it with tell, which delivers a
 * handbook message as the server would.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { models, UIID, type ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { Label, type Node, ProgressBar } from '../../engine'
import { named } from '../../engine/testing'
import { CardModel } from '../../partners/CardModel'
import { type Playing, pass, play, press, sent } from '../../playing'
import { TabBarCom, XList } from '../../ui'
import { State, stateOf } from './entries'
import { PartnerTJAwardItem } from './levelAwards'
import { PartnerTuJianItem } from './PartnerTuJianItem'

/**
 * Attribute id, used both for a member's total and for the stats of a level.
 */
const HP = 1001

let player: Playing

beforeAll(async () => {
  player = await play()
  // the world adds the entries of the player's partners
  hear(player.visitor.wait(1))
})

// Closes what the last test left open and waits before emptying the logs, so that requests or
// faults from the closing don't count for the next test. Setting the length to 0 empties the
// arrays in place.
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  player.net.sent.length = 0
  player.faults.length = 0
})

const open = async (view: ViewName): Promise<Node> => {
  const node = await zq.module.openAsync(UIID[view])
  await pass(1)
  return node as Node
}
const isOpen = (view: ViewName): boolean => zq.module.has(UIID[view])
const words = (name: string) => named(name)?.getComponent(Label)?.text
/**
 * Cells without data are skipped, since reading their entry would fail.
 */
const cells = (page: Node) => page.getComponentsInChildren(PartnerTuJianItem).filter(({ data }) => data)
const entryOf = (code: number) => CardModel.ins.getOneTjData(code)

function hear(answer: readonly { id: number; body: unknown }[]) {
  for (const { id, body } of answer) {
    player.net.receive(id, body)
  }
}

/** The handbook as the server tells it. */
function tell(lv: number, count: number, list: { code: number; lv: number; max_lv: number }[]) {
  player.net.receive(Tell.atlas, { lv, count, list })
}

// Follows one entry from claimable to level 0, then claims the rest at once. Afterwards no cell
// may be claimable or able to rise; an entry waiting for its awakened form is allowed, as the
// common claim doesn't have to settle it.
test('claimable entries come first; taps activate and raise an entry, and its stars become points', async () => {
  const page = await open('PartnerTuJianPage')
  const [first] = cells(page)
  const { id } = first?.data.vo ?? { id: 0 }
  expect(stateOf(first?.data.vo as never)).toBe(State.activate)
  const before = words('lbStarCnt')
  await press(first?.node, 1)
  expect([sent(Ask.claimAtlasEntry), entryOf(id)?.lv]).toEqual([[{ code: id }], 0])
  expect(words('lbStarCnt')).not.toBe(before)
  await press(named('btnOneKey'), 1)
  await press('btnSure', 1)
  expect(sent(Ask.claimAtlas).length).toBe(1)
  expect(cells(page).some(({ data }) => stateOf(data.vo) !== State.none && stateOf(data.vo) !== State.awaken)).toBe(
    false,
  )
  await press(cells(page)[0]?.node, 1)
  expect(isOpen('PartnerTuJianWin')).toBe(true)
  expect(named('btnLeft', named('panelInfo')?.parent ?? undefined)).toBeNull()
  expect(player.faults).toEqual([])
})

// Starts from the level and points that the player has by now, so it compares before and after
// instead of fixed values. If the listed value goes from 100 to 150, the first member must gain at
// least 50; more is accepted.
test('levels are claimed one by one, pay awards, and strengthen the line-up', async () => {
  const { lv } = CardModel.ins.getTjData()
  const hp = () => Number(models.FormModel.getMain()?.getMembers(true)[0]?.getAttributes({ all: true }).getValue(HP))
  const before = hp()
  await open('PartnerTuJianPage')
  await press('btnReaward', 1)
  expect([sent(Ask.levelAtlas).length, CardModel.ins.getTjData().lv]).toEqual([1, lv + 1])
  const listed = (level: number) => Number(zq.cfg.get('Atlas').get('Stats').get(level)?.stats?.[HP] ?? 0)
  expect(listed(lv + 1)).toBeGreaterThan(0)
  expect(hp() - before).toBeGreaterThanOrEqual(listed(lv + 1) - listed(lv))
})

test('reached levels are ticked, and the bar shows the progress to the next one', async () => {
  const [, second] = zq.cfg.get('Atlas').get('AtlasAward').values
  // The count lies 12 below the second level's threshold, which the expected bar of 0.5 takes as
  // halfway from the first.
  tell(1, (second?.dot ?? 0) - 6 - 6, [])
  const page = await open('PartnerTJAwardPage')
  const list = page.getComponentInChildren(XList)
  const bars = list?.data.slice(0, 3) as PartnerTJAwardItem['data'][]
  // The first level has no bar, the second is under way, and the third has an empty bar because
  // the second isn't passed yet.
  expect(bars.map(({ showBar, showBarVal }) => [showBar, showBarVal])).toEqual([
    [false, false],
    [true, true],
    [true, false],
  ])
  const shown = page.getComponentsInChildren(PartnerTJAwardItem).find(({ data }) => data === bars[1])
  expect([shown?.get('barBox', ProgressBar)?.progress, list?.selectedId]).toEqual([0.5, 1])
})

test('the road of levels shows the gains of the next one, which needs enough points', async () => {
  tell(1, 0, [])
  await open('TujianTrainWin')
  await press('btnDetailt', 1)
  expect(isOpen('TujianDetailtWin')).toBe(true)
  zq.module.remove(UIID.TujianDetailtWin, true)
  await pass(0.5)
  await press('btnAct', 1)
  // Without points the tap sends nothing. A hidden node is looked up as null, which is how the
  // test tells the skill box from the list.
  expect([sent(Ask.levelAtlas), named('skillBox') === null, named('listAttr') !== null]).toEqual([[], true, true])
  const taught = zq.cfg
    .get('Atlas')
    .get('Stats')
    .values.find(({ id }) => id > 1 && CardModel.ins.getIsSKillById(id))
  // Sets the level just below one that teaches a skill, while the window is open, so this also
  // checks that it redraws by itself.
  tell((taught?.id ?? 0) - 1, 500, [])
  await pass(0.5)
  expect([named('skillBox') !== null, named('listAttr')]).toEqual([true, null])
  await press('btnAct', 1)
  expect(sent(Ask.levelAtlas).length).toBe(1)
  tell(zq.cfg.get('Atlas').get('Stats').getLast()?.id ?? 0, 0, [])
  await pass(0.5)
  expect([named('btnAct'), named('imgFullLevel') !== null]).toEqual([null, true])
  expect(player.faults).toEqual([])
})

test('an artifact at its highest level continues with the awakened form', async () => {
  const [zither, awakened] = [32000700, 32000800]
  hear(player.visitor.ask(Ask.gmThings, { items: [{ key: awakened, value: 1 }] }))
  await pass(1)
  // a window celebrates the new artifact
  zq.module.clear(true)
  await pass(0.5)
  // The base form is at level 5 of 5 and the awakened one is owned. The state is asked for the
  // awakened row, but the request must carry the code of the base form.
  tell(1, 0, [{ code: zither, lv: 5, max_lv: 5 }])
  const row = zq.cfg.get('Atlas').get('Atlas').get(awakened)
  expect(row && stateOf(row)).toBe(State.awaken)
  const page = await open('PartnerTuJianPage')
  page.getComponentInChildren(TabBarCom)?.tab.setClickIndex(1)
  await pass(1)
  await press(cells(page).find(({ data }) => data.vo.id === awakened)?.node, 1)
  expect(sent(Ask.raiseAtlasQuality)).toEqual([{ code: zither }])
})
