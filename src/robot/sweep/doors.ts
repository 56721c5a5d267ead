// Finds the views that a player can open from each view, and the views that he can't reach at all.
import { readFileSync } from 'node:fs'
import { filesIn } from '../../../tools/files.mjs'
import { type UIConfigRow, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { game, type Node } from '../../engine'
import { samplesOf } from '../../samples'
import type { Control } from '../hand'
import type { Robot } from '../Robot'

/** cells of a list that the robot tries */
const ALIKE = 2
/** controls that lead back, and controls for developers */
const LEFT_OUT = /(close|back|return|can(c)?el|blank|mask|quit|exit|btnGM)[^/]*$/i
/** A view opens within the first number of seconds, and within the second one after an animation or a request. */
const [OPENS, ANSWERED] = [1, 3]
/** times that a view is opened again after a tap has closed it */
const MOST_RETURNS = 60

/** Taps each control of a view once and records the views that open. */
export class Doors {
  private readonly tried = new Map<string, number>()

  constructor(private readonly robot: Robot) {}

  /** Returns the names of the views that open from this view. */
  async from(row: UIConfigRow): Promise<string[]> {
    const { visited } = this.robot
    visited.clear()
    this.tried.clear()
    for (const data of samplesOf(row.name)) {
      await this.tapAll(() => this.reach(row, data))
    }
    return [...visited].filter((name) => name !== row.name)
  }

  private async reach({ uiid }: UIConfigRow, data: unknown): Promise<Node | null> {
    const { robot } = this
    zq.module.clear(true)
    await robot.wait(0.3)
    zq.module.open(uiid, data as never)
    await robot.wait(OPENS)
    return uiid === UIID.ExplorePage ? game.root : robot.view(uiid)
  }

  private next(root: Node): Control | undefined {
    const { robot, tried } = this
    return robot
      .controls(root)
      .find(({ path, kind }) => !LEFT_OUT.test(path) && !tried.has(path) && (tried.get(kind) ?? 0) < ALIKE)
  }

  private async tapAll(reach: () => Promise<Node | null>): Promise<void> {
    let root = await reach()
    for (let returns = 0; returns < MOST_RETURNS; ) {
      const control = root?.isValid ? this.next(root) : undefined
      if (!control) {
        return
      }
      if (await this.leadsAway(control)) {
        returns++
        root = await reach()
      }
    }
  }

  private async leadsAway(control: Control): Promise<boolean> {
    const { robot, tried } = this
    tried.set(control.kind, (tried.get(control.kind) ?? 0) + 1)
    tried.set(control.path, ALIKE)
    robot.look()
    robot.tap(control)
    await robot.wait(OPENS)
    const { opened, asked } = robot.look()
    if (opened.length > 0) {
      return true
    }
    await robot.wait(asked.length > 0 ? ANSWERED : 0)
    return robot.look().opened.length > 0 || !robot.isWithinReach(control.node)
  }
}

// ---------------------------------------------------------------- all views together

/** view -> views that open from it */
export type Ways = ReadonlyMap<string, readonly string[]>

/** Returns all views that can be reached from these views. */
export function reachable(from: Iterable<string>, ways: Ways): ReadonlySet<string> {
  const found = new Set(from)
  // the loop also visits views that are added to the set meanwhile
  for (const view of found) {
    for (const next of ways.get(view) ?? []) {
      found.add(next)
    }
  }
  return found
}

const SAYS_NOTHING = /(samples|words|testing)\.ts$|\.test\.ts$|\.prefab\.tsx$|robot\//

/** Returns the views that some file opens by name: the robot may lack the rank, the lost fight or the money for them. */
export function namedInCode(views: readonly string[]): ReadonlySet<string> {
  const files = ['src', 'world'].flatMap((folder) =>
    filesIn(folder)
      .filter((file) => /\.tsx?$/.test(file) && !SAYS_NOTHING.test(file))
      .map((file) => readFileSync(`${folder}/${file}`, 'utf8')),
  )
  const code = files.join('\n').replace(/register\('\w+'/g, '')
  // views of two similar features share the end of their names: UIID[`${climb.name}SuccWin`]
  const ends = [...code.matchAll(/(?:uiidOf\(|UIID\[)`\$\{[^}]+\}(\w+)`/g)].map(([, end]) => end as string)
  const isNamed = (name: string) =>
    ends.some((end) => name.endsWith(end)) || new RegExp(`(UIID\\.|')${name}\\b`).test(code)
  return new Set(views.filter(isNamed))
}
