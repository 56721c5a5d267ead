/*
 * Passes touches on a scroll view's node on to the scroll view's own touch methods, so that a drag
 * begun on a node inside it still scrolls. Listeners follow the enabled state and the current
 * target, and `_touchMoved` carries from start and move to the end whether there was a drag to
 * finish.
 */
import { Component, register, ScrollView, type TouchEvent, TouchEventName } from '../../engine'

/** Lets a scroll view follow drags that begin on something inside it, such as a list, which would keep them. */
export class ScrollerTouch extends Component {
  static override readonly saved: readonly string[] = ['target']
  private _target: ScrollView | null = null
  private _touchMoved = false
  private isListening = false

  get target(): ScrollView | null {
    return this._target
  }

  set target(target: ScrollView | null) {
    // Has to run before the target changes, since it takes the listeners off the node of the
    // current `_target`.
    this.stopListening()
    this._target = target
    if (this.node && this.enabledInHierarchy) {
      this.listen()
    }
  }

  override onLoad(): void {
    this._target ??= this.getComponent(ScrollView)
  }

  override onEnable(): void {
    this.listen()
  }

  override onDisable(): void {
    this.stopListening()
  }

  private listen(): void {
    const node = this._target?.node
    if (node && !this.isListening) {
      this.isListening = true
      node.on(TouchEventName.Start, this.onStart, this, true)
      node.on(TouchEventName.Move, this.onMove, this, true)
      node.on(TouchEventName.End, this.onEnd, this, true)
      node.on(TouchEventName.Cancel, this.onEnd, this, true)
    }
  }

  private stopListening(): void {
    if (this.isListening) {
      this.isListening = false
      this._target?.node.offTarget(this)
    }
  }

  private onStart(event: TouchEvent): void {
    const { _target: target } = this
    if (target !== null) {
      target.touchBegan(event)
      this._touchMoved = target.moved
    }
  }

  private onMove(event: TouchEvent): void {
    const { _target: target } = this
    if (target === null) {
      return
    }
    const { moved } = target
    this._touchMoved = moved
    // Setting `moved` back to false lets the next move event pass this test too; otherwise
    // forwarding could stop after one step. `_touchMoved` remembers the drag instead.
    if (!moved && event.target !== target.node) {
      target.touchMoved(event)
      target.moved = moved
      this._touchMoved = true
    }
  }

  private onEnd(event: TouchEvent): void {
    const { _target: target, _touchMoved: wasMoved } = this
    // A touch without a drag is not forwarded.
    if (target === null || !wasMoved) {
      return
    }
    const { moved } = target
    // After a forwarded drag `moved` is false, so it is raised to true just for the closing call
    // and then put back.
    target.moved = true
    if (event.type === TouchEventName.End) {
      target.touchEnded(event)
    } else {
      target.touchCancelled(event)
    }
    target.moved = moved
  }
}

register('ScrollerTouch', ScrollerTouch)
