/*
 * Checks how touches find their nodes and what the controls make of them. The tests build small
 * trees of boxes under the game's root, send fingers with tap and drag or straight through
 * game.touch, and compare what was heard. Most listeners write into one shared list, which taken
 * reads and empties, so each comparison covers only what happened since the one before. Later
 * siblings lie in front of earlier ones, so the order in which boxes are added is part of each
 * test.
 */
import { beforeEach, expect, test } from 'vitest'
import {
  BlockInput,
  Button,
  EditBox,
  game,
  HoleCover,
  Label,
  Mask,
  Node,
  Slider,
  Toggle,
  ToggleGroup,
  type TouchEvent,
  TouchEventName,
} from './index'
import { advance, drag, notes, tap, testGame } from './testing'

let heard: string[] = []

function box(name: string, parent: Node, width = 100, height = 100): Node {
  return parent.addChild(new Node(name)).setSize(width, height)
}

/**
 * Writes down every kind of touch event with the node's name; slice(6) takes off "touch-". With
 * capture the node listens on the way down to the target, otherwise on the way up.
 */
function listen(node: Node, capture = false): Node {
  for (const name of Object.values(TouchEventName)) {
    node.on(name, () => heard.push(`${node.name} ${capture ? 'capture ' : ''}${name.slice(6)}`), undefined, capture)
  }
  return node
}

/**
 * Hands out the list and puts a new one in its place, so a second call without a touch in between
 * gives an empty one.
 */
function taken(): string[] {
  const now = heard
  heard = []
  return now
}

beforeEach(() => {
  testGame()
  heard = []
})

test('a touch goes down to the uppermost node and up again', () => {
  const parent = box('parent', game.root, 300, 300)
  listen(parent)
  listen(parent, true)
  box('plain', parent)
  listen(box('child', parent))
  // The child was added later and covers the plain box at the same place, so it becomes the
  // target. Each event first goes down through the parent's capture listeners and then up from the
  // child.
  tap('plain')
  expect(taken()).toEqual([
    'parent capture start',
    'child start',
    'parent start',
    'parent capture end',
    'child end',
    'parent end',
  ])
})

test('a stopped event does not reach the parents; one that passes through also reaches the nodes underneath', () => {
  const below = listen(box('below', game.root))
  const parent = listen(box('parent', game.root))
  const above = box('above', parent)
  let passThrough = false
  above.on(TouchEventName.Start, (event: TouchEvent) => {
    event.stop()
    event.passThrough = passThrough
  })
  // Added after the listener that stops the event, and still heard: stopping keeps the event from
  // further nodes, not from the rest of this one. Only the start is stopped, so the end still
  // reaches the parent.
  listen(above)
  tap(above)
  expect(taken()).toEqual(['above start', 'above end', 'parent end'])
  // Now the parent is pressed in its own right too. It hears the end twice, once on the way up
  // from the node above and once as a target. Its own start doesn't pass through, so the box below
  // hears nothing.
  passThrough = true
  tap(above)
  // the parent lies underneath as well
  expect(taken()).toEqual(['above start', 'parent start', 'above end', 'parent end', 'parent end'])
  expect(below.isValid).toBe(true)
})

test('a node that is no longer under the finger hears a cancel; hidden and cut-off nodes hear nothing', () => {
  const view = box('view', game.root, 50, 50)
  view.addComponent(Mask)
  const node = listen(box('node', view))
  const { x, y } = node.worldPosition
  drag({ x, y }, { x: x + 200, y })
  expect(taken().pop()).toBe('node cancel')
  // 40 to the side is still on the node, which reaches 50 from its middle, but the mask ends at
  // 25.
  tap({ x: x + 40, y })
  expect(taken()).toEqual([])
  node.active = false
  tap({ x, y })
  expect(taken()).toEqual([])
})

test('a blocker keeps touches for itself until it is switched off', () => {
  listen(box('below', game.root))
  const blocker = box('above', game.root).addComponent(BlockInput)
  tap('above')
  expect(taken()).toEqual([])
  blocker.enabled = false
  tap('above')
  expect(taken()).toEqual(['below start', 'below end'])
})

test('a cover is open where its hole is, also when the control moves', () => {
  const button = listen(box('button', game.root, 80, 40)).setPosition(100, 100)
  const other = listen(box('other', game.root, 80, 40))
  // Added last and larger than both boxes, so without a hole it would keep every touch from them.
  const cover = box('cover', game.root, 720, 1280).addComponent(HoleCover)
  cover.hole = button
  tap(other)
  expect(taken()).toEqual([])
  tap(button)
  expect(taken()).toEqual(['button start', 'button end'])
  // The hole isn't set again: the cover has to look up where the node is at each touch.
  button.setPosition(-200, 0)
  tap(button)
  expect(taken()).toEqual(['button start', 'button end'])
  // Without a node there is no hole, and the cover is closed everywhere.
  cover.hole = null
  tap(button)
  expect(taken()).toEqual([])
})

test('a button clicks when it is let go above it, not when it is off', () => {
  const button = box('button', game.root).addComponent(Button)
  button.zoom = 0.9
  button.node.setScale(2)
  let clicks = 0
  // Anything but the button itself as the argument would add 100 and spoil the count.
  button.node.on('click', (from) => (clicks += from === button ? 1 : 100))
  tap('button')
  drag('button', { x: 0, y: 0 })
  expect(clicks).toBe(1)
  button.interactable = false
  tap('button')
  expect(clicks).toBe(1)
  button.interactable = true
  // The finger stays down, so the button keeps its pressed size, 2 * 0.9 = 1.8. Switched off in
  // this state, it has to return to its own scale of 2, not to 1.
  drag('button', 'button', { hold: true })
  expect(button.node.scaleX).toBeCloseTo(1.8)
  button.node.active = false
  expect(button.node.scaleX).toBe(2)
})

test('a long tap at the rim of a button counts, though the pressed button has left the finger', () => {
  const button = box('button', game.root, 400).addComponent(Button)
  button.zoom = 0.92
  let clicks = 0
  button.node.on('click', () => clicks++)
  const { x, y } = button.node.worldPosition
  // Each row gives where the finger is let go and the clicks counted so far. The button reaches
  // 200 from its middle, and only 184 when pressed at 0.92. So 198 is outside the shrunken button
  // but counts, while 230 is beyond the full size and leaves the count at 2.
  for (const [beside, clicked] of [
    [198, 1],
    [-198, 2],
    [230, 2],
  ] as const) {
    game.touch.begin(1, x + Math.sign(beside) * 198, y)
    advance(0.2)
    game.touch.end(1, x + beside, y)
    advance(0.2)
    expect(clicks).toBe(clicked)
  }
})

test('one toggle of a group is on', () => {
  const group = box('group', game.root, 400, 100)
  const rule = group.addComponent(ToggleGroup)
  const [a, b] = ['a', 'b'].map((name, i) => {
    const toggle = box(name, group)
      .setPosition(i * 120, 0)
      .addComponent(Toggle)
    toggle.mark = box('mark', toggle.node, 10, 10)
    toggle.node.on('toggle', () => heard.push(`${name} ${toggle.checked}`))
    return toggle
  }) as [Toggle, Toggle]
  tap('a')
  tap('b')
  tap('b')
  // The second tap on b leaves no trace, because the group doesn't let its last toggle go off.
  // When b goes on, a is told first that it is off.
  expect(taken()).toEqual(['a true', 'a false', 'b true'])
  expect([a.mark?.active, b.mark?.active, rule.chosen === b]).toEqual([false, true, true])
  // From here on a tap may switch off the chosen toggle, and the group is left with none.
  rule.canBeEmpty = true
  tap('b')
  expect(rule.chosen).toBeNull()
})

test('a slider follows the finger', () => {
  const slider = box('slider', game.root, 200, 20).addComponent(Slider)
  slider.handle = box('handle', slider.node, 20, 20)
  slider.node.on('slide', () => heard.push(slider.progress.toFixed(2)))
  const { x, y } = slider.node.worldPosition
  // The slider reaches 100 to either side, so 50 right of the middle is 150 / 200 = 0.75, and the
  // handle stands at 50 from the middle.
  tap({ x: x + 50, y })
  expect([taken(), slider.handle.x]).toEqual([['0.75'], 50])
})

test('an edit box takes the text of the keyboard, up to its length', () => {
  const edit = box('edit', game.root, 200, 40).addComponent(EditBox)
  edit.label = box('words', edit.node).addComponent(Label)
  edit.placeholder = 'name'
  edit.maxLength = 3
  expect(edit.label.text).toBe('name')
  for (const event of ['editing-began', 'text-changed', 'editing-ended']) {
    edit.node.on(event, () => heard.push(event))
  }
  const opened: unknown[] = []
  // Only notes which field asked for it; the test then plays the keyboard itself by calling typed
  // and ended.
  game.keyboard = { open: (field) => opened.push(field), close: () => undefined }
  tap('edit')
  // The line break is dropped and doesn't count towards the length. The second character takes two
  // units in a JavaScript string but counts as one, so three characters remain and none is cut in
  // half.
  edit.typed('凤𠮷\n凰鸟')
  edit.ended()
  expect(opened).toEqual([edit])
  expect(edit.text).toBe('凤𠮷凰')
  expect(edit.label.text).toBe('凤𠮷凰')
  expect(taken()).toEqual(['editing-began', 'text-changed', 'editing-ended'])
  game.keyboard = undefined
  advance(0.1)
})

test('a small button is reached beside its edge, but not where another one lies', () => {
  const [small, other] = ['small', 'other'].map((name) => box(name, game.root, 30, 30)) as [Node, Node]
  // The small box covers -15 to 15 around its middle, the other one 25 to 55.
  other.x = small.x + 40
  for (const node of [small, other]) {
    node.addComponent(Button).onClick.on('click', () => heard.push(node.name))
  }
  const { x, y } = small.worldPosition
  // 28 to the left is 13 beyond the edge and still reaches the small button. 27 to the right is
  // just as near to it, but lies on the other one, which wins. 40 to the left is too far for
  // either.
  tap({ x: x - 28, y })
  tap({ x: x + 27, y: y + 5 })
  tap({ x: x - 40, y })
  expect(taken()).toEqual(['small', 'other'])
})

test('a test that taps a covered node is told which node covers it', () => {
  const below = listen(box('below', game.root))
  tap(below)
  expect(notes).toEqual([])
  // Only the inner box listens, so it is the one named as lying in front, with its path through
  // the window.
  listen(box('inner', box('window', game.root)))
  tap(below)
  expect(notes).toEqual([expect.stringMatching(/^"below" was not tapped: .*window\/inner lies in front$/)])
})
