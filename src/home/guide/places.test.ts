/*
 * Checks where the guide places its texts, hints and skip buttons on a screen of 720 by 1280, and
 * when they give way or disappear. Each test installs its own steps and words with guided,
 * triggers a step and lets time pass, because views appear with a delay. Then it finds nodes by
 * name and compares their world boxes with those of the controls, or looks at whether a node still
 * exists or is active.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { Handler } from '../../app/Handler'
import { GuideType } from '../../app/items/GameEnum'
import { LayerType } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import { intersects, Mask, Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { open, pass } from '../../playing'
import { BaseButton } from '../../ui'
import { GuaJiLoseWin } from '../awards/GuaJiLoseWin'
import { MainTabLayer } from '../frame/MainTabLayer'
import { MainTopBar } from '../frame/MainTopBar'
import { control, guided } from './testing'

const { chat1, event, finger, lock, weak } = GuideType
const STEP = 1500
/**
 * The id ties the words to their step: 1500 gives plot_1500. A test with another step has to
 * replace it, as the conversation below does with plot_100.
 */
const words = {
  id: `plot_${STEP}`,
  guide_dialogue: ['一二三'],
  guide_name: ['?'],
  guide_image: [[999, -1, 0]] as const,
}

// The spies sit on objects that all tests share, so a mock left behind would change the following
// tests.
afterEach(() => vi.restoreAllMocks())

const boxOf = (name: string) => (named(name) as Node).worldBox()
/** larger nodes are the background of a screen */
const isSmall = ({ width, height }: Node): boolean => width * height < 0.3 * 720 * 1280
/**
 * Compares heights only. For a control from y 100 to 150, the text must start at 150 or above, or
 * end at 100 or below; touching edges are fine, but a text beside the control counts as covering
 * it.
 */
const isClear = (name: string, button: Node): boolean => {
  const [one, other] = [boxOf(name), button.worldBox()]
  return one.y >= other.y + other.height || one.y + one.height <= other.y
}

test("a text about a control doesn't cover the control, wherever it has moved", async () => {
  // after the control has moved, the text's own place would cover it
  await guided({
    steps: [{ id: STEP, type: finger, control: 'Some.button' }],
    words: [{ ...words, position: [0, 352] }],
  })
  const button = await control('Some.button', 0, -600)
  zq.guide.triggerGuide(STEP)
  await pass(0.5)
  const places: number[] = []
  for (const y of [-600, -230, 0, 600]) {
    button.setPosition(0, y)
    await pass(0.1)
    // The y in both arrays makes a failure show at which position the text covered the control.
    expect([y, isClear('box', button)]).toEqual([y, true])
    places.push(boxOf('box').y)
  }
  // The first place must be the text's own, 352, so it isn't moved without need. More than one
  // distinct place proves that it did move for a later position.
  expect([places[0], new Set(places).size > 1]).toEqual([352, true])
})

/** height of the tabs at the lower edge */
const TABS = 116

test.each([
  [-330, -600],
  [330, -600],
  [185, -463],
  [185, -360],
])('a hint near the edge keeps its words within the screen and above the tabs', async (x, y) => {
  await guided({ steps: [{ id: STEP, type: weak, control: 'Some.button' }], words: [words] })
  const button = await control('Some.button', x, y)
  zq.guide.triggerGuide(STEP)
  await pass(0.5)
  // The hint hangs on the button itself. The search for its box starts at the hint, because the
  // text of a finger step has a node of the same name.
  const hint = button.getChild('GuideWeak') as Node
  const box = (named('box', hint) as Node).worldBox()
  expect([box.x >= 0, box.x + box.width <= 720, box.y >= TABS]).toEqual([true, true, true])
})

const mail = { id: 1, code: 1, attachments: [], title_placeholder: [], content_placeholder: [] }

test.each([
  ['ExplorePage'],
  ['BagPage'],
  ['PartnerPage'],
  ['RoleMainWin'],
  // a high window with its close button in the upper corner
  ['MailWin', mail],
] as const)('the button that skips lies on no control of %s', async (view, data?: object) => {
  await guided({ steps: [{ id: STEP, type: lock }] })
  await open(view, data)
  zq.guide.triggerGuide(STEP)
  await pass(4)
  const button = boxOf('btnJump')
  const { ui, tab, popup, dialog } = zq.layerMgr
  // A button counts if it is active with all its parents and its area is below 0.3 × 720 × 1280 =
  // 276480. One of 720 by 400 has 288000 and is taken for background.
  const controls = [ui.node, tab, popup.node, dialog.node]
    .flatMap((layer) => layer.getComponentsInChildren(BaseButton))
    .filter(({ node }) => node.activeInHierarchy && isSmall(node))
  // With an empty list the next check would pass without having compared anything.
  expect(controls.length).toBeGreaterThan(0)
  expect(controls.filter(({ node }) => intersects(button, node.worldBox())).map(({ node }) => node.name)).toEqual([])
})

test("the skip button doesn't hide the awards of a fight", async () => {
  await guided({ steps: [{ id: STEP, type: lock }] })
  zq.layerMgr.getLayer(LayerType.Tab).addChild(new Node('bars')).addComponent(MainTabLayer).init()
  zq.guide.triggerGuide(STEP)
  await pass(4)
  // the note grows to the left
  const bar = MainTopBar.ins as MainTopBar
  // The right edge is what matters: a longer note moves its left edge further away from the skip
  // button.
  const { x, width } = (bar.get('saveNode') as Node).worldBox()
  expect(x + width).toBeLessThanOrEqual(boxOf('btnJump').x)
})

test('a player who taps through a conversation never skips the whole tutorial', async () => {
  await guided({
    steps: [{ id: 100, type: chat1, jump: 1 }],
    words: [{ ...words, id: 'plot_100', guide_image: [[1, -1, 0]] }],
  })
  zq.guide.triggerGuide(100)
  await pass(1)
  // The box is kept now, since the later checks compare it with a button that appears when this
  // one may be gone.
  const before = boxOf('btnJumpChat')
  await pass(2.2)
  // the player is still tapping when the other button appears
  tap('btnJump')
  // About 3.2 seconds after the trigger the tap must have no effect. A second later the same
  // button works, so a deliberate tap still skips the tutorial.
  expect([zq.guide.superJump, intersects(boxOf('btnJump'), before)]).toEqual([false, false])
  await pass(1)
  expect(intersects(boxOf('btnJump'), before)).toBe(false)
  tap('btnJump')
  expect(zq.guide.superJump).toBe(true)
})

test('a banner names the new feature, also when its effect is late', async () => {
  // The mock never reports that the effect has arrived, so the label must appear without waiting
  // for it.
  vi.spyOn(zq.display, 'addSkeleton').mockReturnValue(undefined as never)
  await guided({ steps: [{ id: STEP, type: lock, open_window: 'GuideNewOpenWin#robe#装备已开放' }] })
  zq.guide.triggerGuide(STEP)
  await pass(0.8)
  expect(named('labTip')).not.toBe(null)
})

test('the egg on the road disappears with its step after a lost connection', async () => {
  await guided({ steps: [{ id: STEP, type: event, open_window: 'event#nodeEgg' }] })
  zq.guide.triggerGuide(STEP)
  await pass(1)
  // Proves that the egg was there, or its absence at the end would mean nothing.
  expect(named('GuideChatEgg')).not.toBe(null)
  zq.gms.dispatchEvent('GameReconnectSuc')
  zq.gms.dispatchEvent('LoginSuccess')
  await pass(1)
  zq.guide.lockView()
  await pass(0.1)
  expect(named('GuideChatEgg')).toBe(null)
})

test('the panel of a defeat waits until the egg no longer covers it', async () => {
  await guided({ steps: [{ id: STEP, type: event, open_window: 'event#nodeEgg' }] })
  const defeat = zq.layerMgr.getLayer(LayerType.UI).addChild(new Node('defeat')).addComponent(GuaJiLoseWin)
  zq.guide.triggerGuide(STEP)
  await pass(1)
  defeat.onAdded({ fightType: BattleType.PASS, handler: Handler.create(null, () => {}) })
  // Longer than the panel needs to close by itself, so a countdown that ran on behind the egg
  // would have ended before the step is jumped. Once the egg is gone, the panel must last 4 more
  // seconds but not 6.
  await pass(20)
  zq.guide.jumpCurGuide()
  await pass(4)
  expect(defeat.node.active).toBe(true)
  await pass(2)
  expect(defeat.node.active).toBe(false)
})

test("a list doesn't cut off a hint at one of its controls, and a control out of view has no hint", async () => {
  await guided({ steps: [{ id: STEP, type: weak, control: 'Some.button' }], words: [words] })
  const button = await control('Some.button')
  const list = (button.parent as Node).addChild(new Node('list'))
  const view = list.addChild(new Node('view'))
  view.setSize(200, 100)
  view.addComponent(Mask)
  // The button moves under the masked view, which is 100 high: at 0 and 40 its centre is inside,
  // at 120 it is outside.
  view.addChild(button).setPosition(0, 0)
  zq.guide.triggerGuide(STEP)
  await pass(0.5)
  // Here the hint is a child of the list, outside the masked view, and not of the button as in the
  // test of the edges. Under the mask it would be cut off.
  const hint = list.getChild('GuideWeak') as Node
  const seenAt: number[] = []
  for (const y of [0, 40, 120]) {
    button.setPosition(0, y)
    await pass(0.1)
    seenAt.push(...(hint.opacity > 0 ? [y] : []))
    // The hint follows the button even while it is hidden, as it is hidden by opacity and not
    // removed.
    expect(hint.worldPosition.y).toBe(button.worldPosition.y)
  }
  expect(seenAt).toEqual([0, 40])
})
