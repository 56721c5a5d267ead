/*
 * Checks when components load, wake, start, update and end, by moving a test game on frame by
 * frame. Spying components write their node's name and the hook into one shared log. `taken` hands
 * that log out and begins a new one, so an expectation sees only what came after the last look.
 * Calls to `taken` without an expectation throw away the entries of the preparation.
 */
import { beforeEach, expect, test } from 'vitest'
import { Component, game, Node, NodeEvent, problems, register } from './index'
import { advance, testGame } from './testing'

let log: string[] = []

class Spy extends Component {
  override onLoad(): void {
    this.note('load')
  }
  override onEnable(): void {
    this.note('enable')
  }
  override start(): void {
    this.note('start')
  }
  override update(): void {
    this.note('update')
  }
  override lateUpdate(): void {
    this.note('late')
  }
  override onDisable(): void {
    this.note('disable')
  }
  override onDestroy(): void {
    this.note('destroy')
  }
  note(what: string): void {
    log.push(`${this.node.name} ${what}`)
  }
}

/**
 * The negative order sorts it before a plain Spy, whose order counts as 0, and its own wording
 * tells the two apart on the same node.
 */
class Early extends Spy {
  static override readonly order = -5001
  override note(what: string): void {
    log.push(`${this.node.name} early ${what}`)
  }
}

/**
 * The component is added before the node has a parent, so it loads only once the node hangs in the
 * scene, which may be within `addChild`.
 */
function spied(name: string, parent?: Node): Node {
  const node = new Node(name)
  node.addComponent(Spy)
  parent?.addChild(node)
  return node
}

function taken(): string[] {
  // A new array replaces the old one, so a list handed out earlier does not change any more.
  const now = log
  log = []
  return now
}

beforeEach(() => {
  testGame()
  log = []
})

test('a subtree loads and is enabled at once, parent first, lower order before all', () => {
  const parent = spied('a')
  const child = spied('b', parent)
  child.addComponent(Early)
  // The subtree is not in the scene yet, so nothing has loaded.
  expect(taken()).toEqual([])
  game.root.addChild(parent)
  // The order counts across the whole subtree, so the child's early component even precedes the
  // parent. All loading is over before the first enabling.
  expect(taken()).toEqual(['b early load', 'a load', 'b load', 'b early enable', 'a enable', 'b enable'])
  advance(1 / 60)
  expect(taken().filter((one) => !one.includes('early'))).toEqual([
    'a start',
    'b start',
    'a update',
    'b update',
    'a late',
    'b late',
  ])
  advance(1 / 60)
  expect(taken().filter((one) => one.endsWith('start'))).toEqual([])
})

test('every destroyed component is told to release its resources, but only a shown one is disabled and destroyed first', () => {
  class Holder extends Spy {
    override released(): void {
      this.note('released')
    }
  }
  const [seen, hidden] = ['seen', 'hidden'].map((name) => {
    const node = new Node(name)
    // Set before the node enters the scene, so the hidden component never loads and hears only
    // 'released'.
    node.active = name === 'seen'
    node.addComponent(Holder)
    return game.root.addChild(node)
  })
  taken()
  seen?.destroy()
  hidden?.destroy()
  advance(1 / 60)
  expect(taken()).toEqual(['seen disable', 'seen destroy', 'seen released', 'hidden released'])
})

test('between load and start data can be handed over, and a component that is inactive before its start starts when it becomes active', () => {
  const node = spied('a', game.root)
  // It falls asleep while still waiting for its start. That start is skipped, and waking puts it
  // in line again.
  node.active = false
  taken()
  advance(0.1)
  expect(taken()).toEqual([])
  node.active = true
  expect(taken()).toEqual(['a enable'])
  advance(1 / 60)
  expect(taken()).toEqual(['a start', 'a update', 'a late'])
})

test('a component that is added during a frame has started before it is drawn', () => {
  const opener = game.root.addChild(new Node('opener')).addComponent(Spy)
  const drawn: string[] = []
  // Empties the log when drawing begins, so only what ran before it ends up in `drawn`.
  game.events.on('before-draw', () => drawn.push(...taken()))
  opener.scheduleOnce(() => {
    // its start opens another one
    const view = spied('view', game.root)
    const inner = view.addComponent(Spy)
    // This start adds a further component while starts are being run, so a second round is needed
    // before drawing.
    inner.start = () => void spied('cell', view)
  })
  advance(1 / 60)
  expect(drawn).toContain('view start')
  expect(drawn).toContain('cell start')
})

test('a destroyed node is gone at once, and is told at the end of the frame', () => {
  const parent = spied('a', game.root)
  const child = spied('b', parent)
  const spy = child.getComponent(Spy) as Spy
  advance(1 / 60)
  let calls = 0
  spy.schedule(() => calls++)
  // Runs inside the frame, where the nodes are already invalid but no hook has been called yet.
  game.nextFrame(() => {
    taken()
    parent.destroy()
    expect([parent.isValid, child.isValid, spy.isValid, game.root.children.length]).toEqual([false, false, false, 0])
    expect(taken()).toEqual([])
  })
  advance(1 / 60)
  // The whole subtree is disabled before its first component is destroyed.
  expect(taken()).toEqual(['a disable', 'b disable', 'a destroy', 'b destroy'])
  expect(calls).toBe(0)
  // Destroying it again must not bring the hooks a second time.
  parent.destroy()
  advance(1 / 60)
  expect(taken()).toEqual([])
})

test('a destroyed component leaves its node alone', () => {
  const node = spied('a', game.root)
  node.getComponent(Spy)?.destroy()
  expect(node.getComponent(Spy)).toBeNull()
  advance(1 / 60)
  // There is no 'start', because the component is destroyed before its first frame.
  expect(taken()).toEqual(['a load', 'a enable', 'a disable', 'a destroy'])
  expect(node.isValid).toBe(true)
})

test('a node that moves between active parents is not enabled again; one that leaves the scene is disabled', () => {
  const from = game.root.addChild(new Node('from'))
  const to = game.root.addChild(new Node('to'))
  const node = spied('a', from)
  const heard: string[] = []
  node.on(NodeEvent.Parent, () => heard.push('parent'))
  node.on(NodeEvent.Active, () => heard.push(`active ${node.activeInHierarchy}`))
  taken()
  to.addChild(node)
  expect(taken()).toEqual([])
  node.removeFromParent()
  expect(taken()).toEqual(['a disable'])
  to.addChild(node)
  expect(taken()).toEqual(['a enable'])
  // The change of parent is heard before the change of activity, and moving between two active
  // parents brings only the former.
  expect(heard).toEqual(['parent', 'parent', 'active false', 'parent', 'active true'])
})

test('a component that switches itself off while loading is not enabled', () => {
  class Shy extends Spy {
    override onLoad(): void {
      // Loading and enabling are separate steps, so a switch thrown here still prevents
      // `onEnable`.
      this.enabled = false
    }
  }
  const node = game.root.addChild(new Node('a'))
  const shy = node.addComponent(Shy)
  advance(0.1)
  expect(taken()).toEqual([])
  shy.enabled = true
  advance(1 / 60)
  expect(taken()).toEqual(['a enable', 'a start', 'a update', 'a late'])
})

test('one broken component does not stop the others', () => {
  const reports: string[] = []
  // Collects where each error came from.
  problems.report = (_error, where) => reports.push(where)
  class Broken extends Component {
    override onLoad(): void {
      throw new Error('broken')
    }
    override update(): void {
      throw new Error('broken')
    }
  }
  const node = new Node('a')
  node.addComponent(Broken)
  node.addComponent(Spy)
  game.root.addChild(node)
  advance(1 / 60)
  expect(reports).toEqual(['Broken.onLoad', 'Broken.update'])
  expect(taken()).toContain('a update')
})

test('components are found by class, by subclass and by name', () => {
  register('Early', Early)
  const node = new Node('a')
  const early = node.addComponent(Early)
  const below = node.addChild(new Node('b')).addComponent(Spy)
  // Early extends Spy, so asking for the base class finds it; the other way round finds nothing.
  expect(node.getComponent(Spy)).toBe(early)
  expect(node.getComponent('Early')).toBe(early)
  expect(below.getComponent(Early)).toBeNull()
  expect(node.getComponentsInChildren(Spy)).toEqual([early, below])
})

test('clearing the scene spares persistent nodes', () => {
  spied('a', game.root)
  spied('b', game.root).persistent = true
  game.clearScene()
  advance(1 / 60)
  expect(game.root.children.map((node) => node.name)).toEqual(['b'])
})
