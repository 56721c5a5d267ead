import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { type ControlOwner, GuideComp } from './GuideComp'
import type { GuideStepRow } from './tables'

export interface ControlOptions {
  /** seconds until the control counts; -1: at once */
  readonly regDelay?: number
  readonly hollType?: number
}

interface Registration extends ControlOptions {
  readonly control: string
  readonly node: Node
  readonly trigger: boolean
}

const USUAL_DELAY = 0.2

/** The controls on the screen, by the names that steps of the tutorial use. */
export class Controls implements ControlOwner {
  private readonly markers = new Map<string, Set<GuideComp>>()
  /** controls that have registered in this frame, by their delay */
  private readonly coming = new Map<number, Registration[]>()
  private hinting: readonly GuideComp[] = []

  /** `appeared` is called for each control that appears, also again. */
  constructor(readonly appeared: (control: string) => void) {}

  register(control: string, node: Node, trigger: boolean, options: ControlOptions = {}): void {
    const { regDelay = USUAL_DELAY } = options
    const one = { ...options, control, node, trigger }
    if (regDelay < 0) {
      this.mark(one)
      return
    }
    const known = this.coming.get(regDelay)
    const all = known ?? []
    all.push(one)
    if (!known) {
      // one timer for all controls of a frame, because lists register hundreds
      this.coming.set(regDelay, all)
      zq.timer.scheduleOnce(() => this.coming.delete(regDelay))
      zq.timer.scheduleOnce(() => {
        for (const registration of all) {
          this.mark(registration)
        }
      }, regDelay)
    }
  }

  private mark({ control, node, trigger, hollType = 0 }: Registration): void {
    if (!node.isValid || node.components.length === 0) {
      return
    }
    const marker = node.getComponent(GuideComp) ?? node.addComponent(GuideComp)
    if (marker.control !== control) {
      this.forget(marker)
    }
    marker.setData(control, hollType, this)
    const same = this.markers.get(control)
    if (same) {
      same.add(marker)
    } else {
      this.markers.set(control, new Set([marker]))
    }
    if (trigger) {
      this.appeared(control)
    }
  }

  forget(marker: GuideComp): void {
    const same = this.markers.get(marker.control)
    same?.delete(marker)
    if (same?.size === 0) {
      this.markers.delete(marker.control)
    }
  }

  find(control: string | undefined): readonly GuideComp[] {
    return [...(this.markers.get(control ?? '') ?? [])]
  }

  /** The controls of the running step show their hints, all others remove theirs. */
  follow(step: GuideStepRow | null): void {
    const wanted = this.find(step?.control)
    for (const marker of this.hinting) {
      if (!wanted.includes(marker)) {
        marker.removeWeekGuide()
      }
    }
    this.hinting = wanted
    for (const marker of step ? wanted : []) {
      marker.answer(step as GuideStepRow)
    }
  }
}
