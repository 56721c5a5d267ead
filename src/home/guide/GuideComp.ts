import { GuideType } from '../../app/items/GameEnum'
import { zq } from '../../app/zq'
import { Component, Mask, type Node, NodeEvent, register } from '../../engine'
import { resources } from '../../framework'
import type { TargetForm } from './events'
import { GuideWeak } from './GuideWeak'
import type { GuideStepRow } from './tables'

const HINT = 'GuideWeak'
const FINGER_SECONDS = 0.1

/** Is told when a control appears and disappears. */
export interface ControlOwner {
  appeared(control: string): void
  forget(marker: GuideComp): void
}

/** The outermost list, or other mask, that cuts off the control. */
function frameOf(control: Node): Node | null {
  let frame: Node | null = null
  for (let at = control.parent; at; at = at.parent) {
    frame = at.getComponent(Mask) ? at : frame
  }
  return frame
}

/** Makes its node a control that steps of the tutorial can point at. */
export class GuideComp extends Component {
  control = ''
  hollType = 0
  private owner: ControlOwner | null = null
  private isHinting = false
  private hint: Node | null = null
  /** the node that holds the hint: the control, or the parent of its list */
  private place: Node | null = null

  setData(control: string, hollType: number, owner: ControlOwner): this {
    this.control = control
    this.hollType = hollType
    this.owner = owner
    return this
  }

  /** Registers the control again when its covered page comes to the front. */
  override onEnable(): void {
    this.owner?.appeared(this.control)
  }

  override released(): void {
    this.removeWeekGuide()
    this.owner?.forget(this)
  }

  getFormData(): TargetForm {
    return { worldPos: this.node.worldPosition, uiForm: this.node, hollType: this.hollType }
  }

  // ---------------------------------------------------------------- the running step

  /** Shows the hint of the step at the control. */
  answer({ id, type, delay = 0 }: GuideStepRow): void {
    if (!this.enabledInHierarchy) {
      return
    }
    if (type === GuideType.weak) {
      this.addWeakGuide(id)
    } else {
      this.removeWeekGuide()
    }
    if (type === GuideType.finger || type === GuideType.fight) {
      zq.timer.scheduleOnce(() => this.callFinger(id), delay / 1000 || FINGER_SECONDS)
    }
    zq.guide.curTargetForm = this.node
    zq.gms.dispatchEvent('GuideShow')
  }

  private callFinger(step: number): void {
    if (this.isValid && this.enabledInHierarchy && zq.guide.currGuideId === step) {
      zq.gms.dispatchEvent('GuideShowFinger', { form: this.getFormData() })
    }
  }

  // ---------------------------------------------------------------- weak hints

  private addWeakGuide(id: number): void {
    if (this.isHinting) {
      this.hint?.getComponent(GuideWeak)?.setData({ id })
      return
    }
    const frame = frameOf(this.node)
    const place = frame?.parent ?? this.node
    this.isHinting = true
    this.place = place
    place.on(NodeEvent.ChildAdded, this.onChildAdded, this)
    resources.loadPrefabNode('gui/guide/GuideWeak', (node) => {
      if (!this.isValid || this.place !== place || this.hint) {
        node.destroy()
        return
      }
      node.name = HINT
      this.hint = place.addChild(node)
      node.getComponent(GuideWeak)?.pointAt(this.node, frame).setData({ id })
    })
  }

  /** Keeps the hint above nodes that are added later. */
  private onChildAdded(child: Node): void {
    if (child.name !== HINT) {
      zq.timer.scheduleOnce(() => {
        if (this.hint?.isValid) {
          this.hint.siblingIndex = -1
        }
      }, FINGER_SECONDS)
    }
  }

  removeWeekGuide(): void {
    if (this.isHinting) {
      this.isHinting = false
      this.place?.off(NodeEvent.ChildAdded, this.onChildAdded, this)
      this.place = null
      this.hint?.destroy()
      this.hint = null
    }
  }
}

register('GuideComp', GuideComp)
