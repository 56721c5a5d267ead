/*
 * Offers a node's layout rules as properties of a component. The values live in the node's own
 * rules object, which Widget and FlowLayout write to as well, and a change marks the node for a
 * new layout.
 */
import { passThrough } from '../accessors'
import { Component } from '../component'
import { frame, unsettle } from '../frame'
import { register } from '../registry'
import { type Align, type LayoutRules, newRules, type Pin, RULE_NAMES } from '../rules'

/** The rules by which a node and its children are laid out, see `LayoutRules`. */
export class Layout extends Component implements LayoutRules {
  /**
   * The fields are only declared, so no instance field hides what `passThrough` sets up.
   */
  static override readonly saved: readonly string[] = RULE_NAMES
  declare flow?: LayoutRules['flow']
  declare columns?: LayoutRules['columns']
  declare gap?: number
  declare rowGap?: number
  declare padding?: LayoutRules['padding']
  declare align?: LayoutRules['align']
  declare justify?: LayoutRules['justify']
  declare reverse?: boolean
  declare safe?: LayoutRules['safe']
  declare width?: number
  declare height?: number
  declare minWidth?: number
  declare minHeight?: number
  declare grow?: number
  declare self?: Align
  declare pin?: Pin
  declare part?: number
  declare sized?: boolean
  declare overflows?: boolean
  declare hug?: LayoutRules['hug']

  get rules(): LayoutRules {
    this.node.rules ??= newRules()
    return this.node.rules
  }

  override attached(): void {
    // Widget and FlowLayout create rules with `sized` set; this component takes that back.
    this.rules.sized = undefined
  }

  override onDestroy(): void {
    // Also drops a pin that a Widget has put there.
    this.node.rules = null
  }

  changed(): void {
    unsettle(this.node)
    frame.unsettled.add(this.node)
  }
}

passThrough(Layout, RULE_NAMES, (layout) => layout.rules)
register('Layout', Layout)
