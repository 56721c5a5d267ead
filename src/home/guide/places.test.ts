import { afterEach, expect, test, vi } from 'vitest'
import { GuideType } from '../../app/items/GameEnum'
import { zq } from '../../app/zq'
import { intersects, type Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { pass } from '../../playing'
import { control, guided } from './testing'

const { chat1, event, finger, lock, weak } = GuideType
const STEP = 1500
const words = {
  id: `plot_${STEP}`,
  guide_dialogue: ['一二三'],
  guide_name: ['?'],
  guide_image: [[999, -1, 0]] as const,
}

afterEach(() => vi.restoreAllMocks())

const boxOf = (name: string) => (named(name) as Node).worldBox()
const isClear = (name: string, button: Node): boolean => {
  const [one, other] = [boxOf(name), button.worldBox()]
  return one.y >= other.y + other.height || one.y + one.height <= other.y
}

test('what is said about a control stands clear of it, wherever it is by then', async () => {
  // the place that its words ask for lies on the control after it has moved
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
    expect([y, isClear('box', button)]).toEqual([y, true])
    places.push(boxOf('box').y)
  }
  expect([places[0], new Set(places).size > 1]).toEqual([352, true])
})

/** what the tabs along the lower edge cover */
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
  const hint = button.getChild('GuideWeak') as Node
  const box = (named('box', hint) as Node).worldBox()
  expect([box.x >= 0, box.x + box.width <= 720, box.y >= TABS]).toEqual([true, true, true])
})

test('the button that skips stands on no control, wherever that is by then', async () => {
  await guided({ steps: [{ id: STEP, type: finger, control: 'Some.button' }] })
  const button = await control('Some.button', 0, -300)
  button.on('click', () => undefined)
  zq.guide.triggerGuide(STEP)
  await pass(4)
  const usual = boxOf('btnJump')
  const isOn = (): boolean => intersects(boxOf('btnJump'), button.worldBox())
  for (const [x, y] of [
    [usual.x + usual.width / 2, usual.y],
    [usual.x, usual.y - 100],
  ] as const) {
    button.setPosition(x - 360, y - 640)
    await pass(0.5)
    expect(isOn()).toBe(false)
  }
})

test('the button that skips gives way to no control while a conversation takes all taps', async () => {
  await guided({ steps: [{ id: 100, type: chat1 }], words: [{ ...words, id: 'plot_100', guide_image: [[1, -1, 0]] }] })
  const button = await control('Some.button', 0, 0)
  button.on('click', () => undefined)
  zq.guide.triggerGuide(100)
  await pass(4)
  const usual = boxOf('btnJump')
  button.setPosition(usual.x + usual.width / 2 - 360, usual.y + usual.height / 2 - 640)
  await pass(0.5)
  expect(boxOf('btnJump')).toEqual(usual)
})

test('who taps on where a conversation could be skipped never skips the tutorial', async () => {
  await guided({
    steps: [{ id: 100, type: chat1, jump: 1 }],
    words: [{ ...words, id: 'plot_100', guide_image: [[1, -1, 0]] }],
  })
  zq.guide.triggerGuide(100)
  await pass(1)
  const before = boxOf('btnJumpChat')
  await pass(2.2)
  // the hasty finger is still on its way when the other button comes
  tap('btnJump')
  expect([zq.guide.superJump, intersects(boxOf('btnJump'), before)]).toEqual([false, false])
  await pass(1)
  expect(intersects(boxOf('btnJump'), before)).toBe(false)
  tap('btnJump')
  expect(zq.guide.superJump).toBe(true)
})

test('a banner says what has opened, also when its effect is late', async () => {
  vi.spyOn(zq.display, 'addSkeleton').mockReturnValue(undefined as never)
  await guided({ steps: [{ id: STEP, type: lock, open_window: 'GuideNewOpenWin#robe#装备已开放' }] })
  zq.guide.triggerGuide(STEP)
  await pass(0.8)
  expect(named('labTip')).not.toBe(null)
})

test('the egg on the road goes with its step when the connection has been lost', async () => {
  await guided({ steps: [{ id: STEP, type: event, open_window: 'event#nodeEgg' }] })
  zq.guide.triggerGuide(STEP)
  await pass(1)
  expect(named('GuideChatEgg')).not.toBe(null)
  zq.gms.dispatchEvent('GameReconnectSuc')
  zq.gms.dispatchEvent('LoginSuccess')
  await pass(1)
  zq.guide.lockView()
  await pass(0.1)
  expect(named('GuideChatEgg')).toBe(null)
})
