import { game, type Node } from '../../engine'
import { RdComp } from '../../ui/red/RdComp'
import type { DotFinding } from '../dots'
import type { Control } from '../hand'
import type { Walker } from '../Walker'

/** cells of a list that the robot tries */
const ALIKE = 2
/** controls that lead back, and controls for developers */
const LEFT_OUT = /(close|back|return|can(c)?el|blank|mask|quit|exit|btnGM)[^/]*$/i
/** except exchanges of goods, income that grows all the time and has a badge when it is full, and awards for ads */
const CLAIMS = /领取|免费(?!换货)/
const CALLS_NOBODY = /btn(Offline|Ad)$/

/** Tries every control once to find the views without an entrance and the claims without a badge. */
export class Crawl {
  readonly findings: DotFinding[] = []
  private readonly tried = new Map<string, number>()

  constructor(private readonly walker: Walker) {}

  /** Icons of the home page and its menus look alike, too, but each opens another view. */
  private isNew({ path, kind }: Control, root: Node): boolean {
    const most = root === game.root ? Number.POSITIVE_INFINITY : ALIKE
    return !LEFT_OUT.test(path) && !this.tried.has(path) && (this.tried.get(kind) ?? 0) < most
  }

  private next(root: Node): Control | undefined {
    return root.isValid ? this.walker.robot.controls(root).find((one) => this.isNew(one, root)) : undefined
  }

  async explore(root: Node, way = ''): Promise<void> {
    const { walker, tried } = this
    for (let next = this.next(root); next; next = this.next(root)) {
      const { path, kind, words } = next
      const isLit = next.node.getComponentsInChildren(RdComp).some(({ target }) => target?.activeInHierarchy)
      tried.set(kind, (tried.get(kind) ?? 0) + 1)
      tried.set(path, ALIKE)
      const { done, refused } = await walker.tap(next)
      const here = [way, path.replace(/^root\/gui\/(\w+\/)?/, '')].filter(Boolean).join(' > ')
      if (!isLit && CLAIMS.test(words) && !CALLS_NOBODY.test(path) && done.length > 0 && refused.length === 0) {
        this.findings.push({ what: `"${words}" was due without a dot`, way: here })
      }
      const front = walker.front()
      if (front && front.node !== root && !tried.has(front.name)) {
        tried.set(front.name, ALIKE)
        await this.explore(front.node, here)
      }
      await walker.leaveUntil(root)
    }
  }
}
