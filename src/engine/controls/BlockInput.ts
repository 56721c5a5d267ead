import { Component } from '../component'
import { register } from '../registry'
import { type TouchEvent, TouchEventName } from '../touch'

const NAMES = Object.values(TouchEventName)

/** Keeps touches on its node from everything underneath. */
export class BlockInput extends Component {
  override onEnable(): void {
    for (const name of NAMES) {
      this.node.on(name, this.swallow, this)
    }
  }

  override onDisable(): void {
    for (const name of NAMES) {
      this.node.off(name, this.swallow, this)
    }
  }

  private swallow(event: TouchEvent): void {
    event.stop()
  }
}

register('BlockInput', BlockInput)
