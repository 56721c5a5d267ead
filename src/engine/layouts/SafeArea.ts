/*
 * Stretches its node over the parent through a Widget, leaving the view's safe top and bottom
 * distances free, when it is enabled and at each resize until it is disabled.
 */
import { Component } from '../component'
import { game } from '../director'
import { register } from '../registry'
import { Widget } from './Widget'

/** Keeps its node clear of the phone's notch and home bar. */
export class SafeArea extends Component {
  static override readonly order: number = 110

  override onEnable(): void {
    game.events.on('resize', this.updateArea, this)
    this.updateArea()
  }

  override onDisable(): void {
    game.events.offTarget(this)
  }

  updateArea(): void {
    const { top, bottom } = game.view.safe
    // Takes over a Widget already there, replacing its distances.
    const widget = this.getComponent(Widget) ?? this.addComponent(Widget)
    widget.stretch(top, 0, bottom, 0)
    widget.alignNow()
  }
}

register('SafeArea', SafeArea)
