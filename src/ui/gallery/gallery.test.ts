/*
 * Opens the real gallery window on test screens and drives it by taps and simulated time. The
 * helper open waits until the wanted panel has been set up, and the tests start from there. They
 * cover what stays behind after closing, the toggles and the counter of the first panel, and the
 * spacing of rows with uneven heights.
 */
import { beforeEach, expect, test } from 'vitest'
import { useTables } from '../../app/cfg/testing'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import '../../features'
import { EditBox, JsonAsset, type Node } from '../../engine'
import { advance, census, leaks, settled, tap } from '../../engine/testing'
import { language, languagePath } from '../../framework/language'
import { resources } from '../../framework/resources'
import { XList } from '../lists/XList'
import { RdComp } from '../red/RdComp'
import { testScreens } from '../testing'
import { BasePanelComp } from '../views/BasePanelComp'
import { XButton } from '../widgets/XButton'

const TABS = 6

/** the window with its panel, whose prefab is read from the disk */
async function open(tab: number): Promise<Node> {
  const node = (await zq.module.openAsync(UIID.GalleryWin, { tab })) as Node
  // Takes the panel by its position among the panels found, so the holders must stand in the order
  // of the tabs.
  const isThere = () => node.getComponentsInChildren(BasePanelComp)[tab]?.isPanelInited
  // Waits for at most 100 frames, about 1.7 simulated seconds. Each round both moves time on and
  // lets pending promises finish, since loading needs the two in turn.
  for (let i = 0; i < 100 && !isThere(); i++) {
    advance(1 / 60)
    await settled()
  }
  expect(isThere()).toBe(true)
  advance(0.5)
  return node
}

beforeEach(async () => {
  await testScreens()
  await resources.load(languagePath('zh'), JsonAsset)
  language.init()
  // Almost empty tables are enough, because the sample things bring their own names and qualities.
  useTables({
    Basics: { Basics: {} },
    Prop: { Prop: [] },
    Resources: { ResourcesAudio: [], ResourcesEffect: [], ResourcesAction: [] },
    Systemopen: { SystemOpen: [] },
  })
})

test('every panel opens and closes without leaving anything behind', async () => {
  // A first round through all tabs, so that whatever stays loaded after a first opening is already
  // part of the census below. Only what the second round adds then counts as a leak.
  for (let tab = 0; tab < TABS; tab++) {
    ;(await open(tab)).destroy()
    advance(0.5)
  }
  await settled()
  const before = census()
  for (let tab = 0; tab < TABS; tab++) {
    await open(tab)
    zq.module.remove(UIID.GalleryWin, true)
    await settled()
    advance(0.5)
  }
  expect(leaks(before)).toEqual([])
})

test('its controls work', async () => {
  const node = await open(0)
  const buttons = () =>
    (node.getComponentsInChildren(XList)[0]?.content.children ?? []).map(
      (cell) => cell.getComponent(XButton) as XButton,
    )
  expect(buttons()).toHaveLength(8)
  tap('isOff')
  expect(buttons().every(({ interactable }) => !interactable)).toBe(true)
  tap('isOff')
  expect(buttons().every(({ interactable }) => interactable)).toBe(true)
  tap('hasDot')
  expect(buttons().every((button) => button.node.getComponent(RdComp)?.times === 1)).toBe(true)
  const count = node.getComponentsInChildren(EditBox)[0]
  tap('btnAdd')
  expect(count?.text).toBe('2')
  // btnMax adds 99 to the present 2, and the sum of 101 is clamped to 99.
  tap('btnMax')
  expect(count?.text).toBe('99')
})

test('rows as long as their texts lie close together, at the end of a list as well', async () => {
  const node = await open(2)
  const list = node.getComponentsInChildren(XList).find((one) => one.uneven) as XList
  // Sorted by index, as the gaps are measured between neighbours.
  const rows = () => [...list.live.used].sort((a, b) => a.index - b.index).map((cell) => cell.node)
  // The slice drops the first row, so index i points to the row before the one at hand. With the
  // lower edge of that row at -100 and the next row at y -138 with a height of 60, its upper edge
  // is at -108 and the gap is 8.
  const gaps = () =>
    rows()
      .slice(1)
      .map((row, i) => Math.round((rows()[i] as Node).boundingBox().y - row.y - row.height / 2))
  // Without rows of different heights, equal gaps would prove nothing.
  expect(new Set(rows().map(({ height }) => height)).size).toBeGreaterThan(1)
  expect(new Set(gaps())).toEqual(new Set([8]))
  // A jump to the end, a jump to a row and an animated move; the half second that follows is
  // longer than the animation.
  for (const move of [() => list.scrollToBottom(), () => list.scrollTo(100), () => list.scrollToBottom(0.3)]) {
    move()
    advance(0.5)
    expect(new Set(gaps())).toEqual(new Set([8]))
  }
  expect(list.live.last).toBe(199)
  expect(list.getScrollNowVal().y).toBeCloseTo(list.getScrollMaxVal().y)
})
