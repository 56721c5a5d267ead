/*
 * Turns touches on a node into a share from 0 to 1 and puts a handle there. onTouch() reckons the
 * share from the finger and assigns progress, whose setter clamps it and calls show(). Only the
 * touch path emits 'slide', so code can set progress without an event.
 */
import { Component } from '../component'
import { clamp } from '../math'
import type { Node } from '../node'
import { register } from '../registry'
import { type TouchEvent, TouchEventName } from '../touch'

/** A handle that slides along its node. The node hears 'slide' with the slider while the player moves it. */
export class Slider extends Component {
  static override readonly saved = ['handle', 'vertical', 'progress']
  vertical = false
  private knob: Node | null = null
  private share = 0

  get handle(): Node | null {
    return this.knob
  }

  set handle(handle: Node | null) {
    this.knob = handle
    this.show()
  }

  /** from 0 to 1 */
  get progress(): number {
    return this.share
  }

  set progress(progress: number) {
    this.share = clamp(progress, 0, 1)
    this.show()
  }

  override onEnable(): void {
    this.node.on(TouchEventName.Start, this.onTouch, this)
    this.node.on(TouchEventName.Move, this.onTouch, this)
  }

  override onDisable(): void {
    this.node.offTarget(this)
  }

  private onTouch(event: TouchEvent): void {
    event.stop()
    const { node } = this
    const { x, y } = node.toLocal(event.x, event.y)
    // Local coordinates count from the anchor: with width 200 and anchorX 0.5, x = 50 gives 50 /
    // 200 + 0.5 = 0.75.
    const progress = this.vertical ? y / node.height + node.anchorY : x / node.width + node.anchorX
    // Clamped first, so a finger moving on beyond an end causes no more events.
    if (clamp(progress, 0, 1) !== this.share) {
      this.progress = progress
      node.emit('slide', this)
    }
  }

  private show(): void {
    const { node, knob } = this
    if (knob !== null) {
      // The reverse of onTouch(): 0.75 gives (0.75 - 0.5) * 200 = 50.
      const along = this.vertical ? (this.share - node.anchorY) * node.height : (this.share - node.anchorX) * node.width
      knob.setPosition(this.vertical ? knob.x : along, this.vertical ? along : knob.y)
    }
  }
}

register('Slider', Slider)
