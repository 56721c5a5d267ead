/*
 * Checks behaviour trees by running them: documents are built into a BehaviorTree component in a
 * test game, time is advanced by hand, and the tree's status or the lines in `told` are compared.
 * Step plays back scripted answers and records its starts, ends and aborts; Test is a condition
 * switched by a static flag. The game and `told` are renewed before each test, while `Test.holds`
 * and additions to behaviorClasses stay.
 */
import { beforeEach, expect, test } from 'vitest'
import { TickType } from '../../battle/stage'
import { game, Node } from '../../engine'
import { advance, testGame } from '../../engine/testing'
import { log } from '../../framework/log'
import { ExecuteAction } from './actions'
import { Behavior, type BehaviorClass, Conditional } from './Behavior'
import { BehaviorTree } from './BehaviorTree'
import { behaviorClasses, type NodeDocument, type TreeDocument } from './BehaviorTreeBuilder'
import { Selector, type Sequence } from './Composite'
import { AbortTypes, TaskStatus } from './constants'
import { AlwaysSucceed, Inverter } from './decorators'
import { Parallel, ParallelSelector } from './parallels'
import type { SharedBoolean } from './shared'

const { Success, Failure, Running } = TaskStatus
const LETTERS = { S: Success, F: Failure, R: Running } as const

let told: string[]

/** Answers one letter an update: S, F or R; the last one for ever. "-" refuses to start. */
class Step extends Behavior {
  answers = 'S'
  flag: SharedBoolean | null = null
  private at = 0

  override onStart(): boolean {
    // Recorded before the answer, so a step that refuses to start leaves this line too.
    told.push(`${this.name} starts`)
    this.at = 0
    return this.answers !== '-'
  }

  override onUpdate(): TaskStatus {
    // The place stops at the last letter: `RF` answers Running once and Failure on each later
    // update.
    const letter = this.answers[Math.min(this.at++, this.answers.length - 1)] as keyof typeof LETTERS
    return LETTERS[letter]
  }

  override onEnd(): void {
    told.push(`${this.name} ends`)
  }

  override onAbort(): void {
    told.push(`${this.name} is broken off`)
  }
}

class Test extends Conditional {
  /**
   * Static because the builder makes the instance and a document only names the class. A test that
   * depends on it sets it first.
   */
  static holds = false

  override onUpdate(): TaskStatus {
    return Test.holds ? Success : Failure
  }
}

beforeEach(() => {
  testGame()
  told = []
  // The builder finds classes by name in this table, so documents can use Step and Test only once
  // they are in it.
  Object.assign(behaviorClasses, { Step, Test } satisfies Record<string, BehaviorClass>)
})

const step = (name: string, answers = 'S'): NodeDocument => ({
  cls_name: 'Step',
  int_var: [
    { key: 'name', value: name },
    { key: 'answers', value: answers },
  ],
})

function grow(root: NodeDocument, more: Partial<TreeDocument> = {}): BehaviorTree {
  const tree = game.root.addChild(new Node('tree')).addComponent(BehaviorTree)
  tree.buildingBehaviors({ root, ...more })
  return tree
}

function ticks(tree: BehaviorTree, most = 20): number {
  let count = 0
  // The limit keeps a tree that never completes from looping for ever; such a tree gives `most`.
  while (!tree.behaviorCompleted && count < most) {
    advance(1 / 60)
    count++
  }
  return count
}

// Sequence and Selector run one child a tick, so SSS takes 3. The parallels tick their children
// together, so S, RRS and S also take 3, set by the longest script. A child that refuses to start
// counts as failed: S-S ends at tick 2.
test.each([
  ['Sequence', 'SSS', 3, Success],
  ['Sequence', 'SFS', 2, Failure],
  ['Sequence', 'S-S', 2, Failure],
  ['Selector', 'FFF', 3, Failure],
  ['Selector', 'FSF', 2, Success],
  ['Parallel', ['S', 'RRS', 'S'], 3, Success],
  ['Parallel', ['RR', 'F', 'S'], 1, Failure],
  ['ParallelSelector', ['RRR', 'RS'], 2, Success],
  ['ParallelSelector', ['F', 'RF'], 2, Failure],
] as const)('a %s of %s takes %i ticks', (cls_name, answers, count, status) => {
  // Spreading cuts a string such as SFS into three children of one letter, while an array gives
  // each child a whole script.
  const tree = grow({ cls_name, children: [...answers].map((one, at) => step(String(at), one)) })
  expect(ticks(tree)).toBe(count)
  expect(tree.behaviorStatus).toBe(status)
  // a child that has ended waits for the others and is not run again
  expect(told.filter((line) => line === '0 starts')).toHaveLength(1)
})

test('a tree begins anew only when it is told to, and tells when it has ended', () => {
  const tree = grow({ cls_name: 'Sequence', children: [step('a', 'RF'), step('b')] })
  let ends = 0
  tree.onBehaviorComplete = () => {
    ends++
  }
  // One second leaves room for many ticks, yet `a` runs once: Running, then Failure, which ends
  // the Sequence before `b` starts.
  advance(1)
  expect([ends, told]).toEqual([1, ['a starts', 'a ends']])
  tree.behaviorRese()
  tree.restartInNextUpdate = true
  advance(1)
  // The second run adds the same two lines to `told`, which makes 4.
  expect([ends, told.length]).toEqual([2, 4])
})

test('the listener for the end of a tree is called when the tree is broken off, and may start it again at once', () => {
  const tree = grow({ cls_name: 'Sequence', children: [step('a', 'R')] })
  advance(0.1)
  tree.onBehaviorComplete = () => {
    // Taken away first, so that the listener answers this end only.
    tree.onBehaviorComplete = null
    told.push('again')
    tree.restartInNextUpdate = true
  }
  tree.terminate()
  advance(0.1)
  expect(told).toEqual(['a starts', 'a is broken off', 'a ends', 'again', 'a starts'])
})

test('a node may break its own tree off, as a guide that leaves the fight does; the tree can begin anew', () => {
  behaviorClasses.Quitter = class extends Step {
    override onUpdate(): TaskStatus {
      // Called from inside the tree's own update. The Running returned afterwards must not make
      // the tree count as running again, which the expectations below check.
      this.tree?.terminate()
      return Running
    }
  }
  const tree = grow({ cls_name: 'Sequence', children: [step('a'), { cls_name: 'Quitter' }] })
  const starts = () => told.filter((line) => line === 'a starts').length
  advance(0.1)
  expect([tree.behaviorRunning, starts()]).toEqual([false, 1])
  tree.restartInNextUpdate = true
  advance(0.1)
  expect([tree.behaviorRunning, starts()]).toEqual([false, 2])
})

test('a condition that holds again ends the node that runs after it', () => {
  Test.holds = false
  const condition: NodeDocument = { cls_name: 'Test' }
  const abortType = [{ key: 'abortType', value: AbortTypes.Self }]
  // On the first tick the condition fails and the Selector moves on; `a` then answers Running at
  // index 1. Once the condition holds, the next tick goes back to index 0 and ends with Success.
  const tree = grow({ cls_name: 'Selector', int_var: abortType, children: [condition, step('a', 'R')] })
  advance(0.1)
  expect(tree.behaviorRunning).toBe(true)
  Test.holds = true
  advance(1 / 60)
  expect(tree.behaviorStatus).toBe(Success)
  // `a` was still running, but going back only invalidates it, so neither an end nor an abort is
  // recorded.
  expect(told).toEqual(['a starts'])
})

test('a tree with a gap between its ticks keeps to it', () => {
  // Each tick starts one child, so the number of starts is the number of ticks. Nine children are
  // more than the six expected, so the Sequence does not end early.
  const tree = grow({ cls_name: 'Sequence', children: Array.from({ length: 9 }, (_, at) => step(String(at))) })
  tree.tickType = TickType.FIXED_SECONDS
  tree.tickSeconds = 100
  advance(0.56, 0.016)
  expect(told.filter((line) => line.endsWith('starts')).length).toBe(6)
})

test('documents: shared values, and parts that are not known', () => {
  const lines: unknown[] = []
  const { sink } = log
  log.sink = (_level, _tag, parts) => lines.push(parts.join(' '))
  const receive = (name: string, def?: unknown): NodeDocument => ({
    ...step(name),
    share_receive: [
      { key: 'flag', value: 'flag', def },
      { key: 'other', value: 'nobody' },
    ],
  })
  const share_vars = [
    { key: 'flag', value: 'SharedBoolean', def: false },
    { key: 'x', value: 'SharedThing' },
  ]
  // The unknown class in the middle takes its child `lost` with it, and the children on either
  // side are still built.
  const children = [receive('a'), { cls_name: 'Unheard', children: [step('lost')] }, receive('b')]
  const tree = grow({ cls_name: 'Sequence', children }, { share_vars })
  // A tree that is already built refuses a second document; the last expectation looks for its
  // message.
  tree.buildingBehaviors({ root: step('c') })
  // Put back before the expectations, so that one that fails does not leave the log redirected.
  log.sink = sink
  const root = tree.entryHaviour?.child as Sequence
  const [a, b] = root.children as [Step, Step]
  expect([a.name, b.name]).toEqual(['a', 'b'])
  // SharedBoolean starts as true, and the declared `def: false` is falsy, so it does not replace
  // that value.
  expect(a.flag?.value).toBe(true)
  expect(a.flag).toBe(b.flag)
  expect(lines).toContain('暂未支持该共享类型SharedThing')
  expect(lines).toContain('暂未支持该行为类名Unheard')
  expect(lines).toContain('不能重复构建该树')
})

test('decorators answer for their child', () => {
  // These nodes are ticked on their own, without a tree or a document.
  const child = new ExecuteAction(() => Failure)
  const inverter = new Inverter()
  inverter.setChild(child)
  expect(inverter.tick()).toBe(Success)
  const always = new AlwaysSucceed()
  always.setChild(new ExecuteAction(() => Failure))
  expect(always.tick()).toBe(Success)
  expect(new Parallel()).toBeInstanceOf(Behavior)
  expect(new ParallelSelector().abortType).toBe(new Selector().abortType)
})
