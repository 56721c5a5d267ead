import { UIID } from '../app/registry'
import { zq } from '../app/zq'
import { game, type Node } from '../engine'
import { DelegateComponent } from '../ui/layers/DelegateComponent'
import { type Control, FIGHTS, goesOn, isTab } from './hand'
import type { Robot, Seen } from './Robot'

/** pages on the way to a fight */
const MOST_STEPS = 4
/** seconds that a fight may last */
const FIGHT = 180
/** views that close by themselves */
const PASSING = new Set(['FightSence', 'CloundView'])
const LEAVES = /(close|back|return|can(c)?el|blank|mask)[^/]*$/i

/** Tells whether no request was sent, no view opened and no text shown. */
export const isQuiet = ({ asked, opened, said }: Seen): boolean =>
  asked.every(({ byTap }) => !byTap) && opened.length + said.length === 0

const joined = (first: Seen, second: Seen): Seen =>
  Object.fromEntries(
    Object.entries(first).map(([name, list]) => [name, [...list, ...second[name as keyof Seen]]]),
  ) as unknown as Seen

/** Goes from view to view as a player does, and back. */
export class Walker {
  /** views that the robot couldn't close */
  readonly stuck = new Set<string>()

  /** `watches`: seconds to wait after a tap that has changed something */
  constructor(
    readonly robot: Robot,
    private readonly watches = 3,
  ) {}

  /** Returns the front view; null on the home page. */
  front(): { name: string; node: Node } | null {
    const top = game.root
      .getComponentsInChildren(DelegateComponent)
      .filter(
        ({ isShown, node, viewParams }) => isShown && node.activeInHierarchy && viewParams?.cfg.name !== 'ExplorePage',
      )
      .at(-1)
    return top ? { name: top.viewParams?.cfg.name ?? '', node: top.node } : null
  }

  /** Taps a control and waits until its animation, and the fight that may follow, are over. */
  async tap(control: Control): Promise<Seen> {
    const { robot } = this
    robot.look()
    const picture = robot.picture(game.root)
    robot.tap(control)
    await robot.wait(1)
    const first = robot.look()
    if (!isQuiet(first) || (!isTab(control.node) && robot.picture(game.root) !== picture)) {
      await robot.wait(this.watches)
    }
    for (let seconds = 0; PASSING.has(this.front()?.name ?? '') && seconds < FIGHT; seconds += 2) {
      await robot.wait(2)
    }
    return joined(first, robot.look())
  }

  /** Taps from page to page until a fight is over; returns whether there was one. */
  async challenge(): Promise<boolean> {
    for (let step = 0; step < MOST_STEPS; step++) {
      const front = this.front()
      const controls = front ? this.robot.controls(front.node) : []
      const onward = controls.find(({ words }) => FIGHTS.test(words)) ?? controls.find(goesOn)
      if (!onward) {
        return false
      }
      const { opened } = await this.tap(onward)
      if (opened.some(({ uiid }) => uiid === UIID.FightSence)) {
        return true
      }
    }
    return false
  }

  async leave(root: Node): Promise<void> {
    const { robot } = this
    const isOpen = () => root.isValid && this.front()?.node === root
    for (const control of isOpen() ? robot.controls(root).filter(({ path }) => LEAVES.test(path)) : []) {
      robot.tap(control)
      await robot.wait(0.6)
      if (!isOpen()) {
        return
      }
    }
    if (root.isValid) {
      zq.module.removeByNode(root, true)
      await robot.wait(0.3)
    }
  }

  /** Closes the views above this view, or above the home page. */
  async leaveUntil(root?: Node): Promise<void> {
    const left = new Set<Node>()
    for (let front = this.front(); front && front.node !== root; front = this.front()) {
      const { name, node } = front
      if (left.has(node)) {
        // the view asks for a confirmation each time
        zq.module.removeByNode(node, true)
        await this.robot.wait(0.3)
        if (this.front()?.node === node) {
          this.stuck.add(name)
          return
        }
      } else {
        left.add(node)
        await this.leave(node)
      }
    }
  }
}
