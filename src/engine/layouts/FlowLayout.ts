import { passThrough } from '../accessors'
import { Component } from '../component'
import { unsettle } from '../frame'
import { register } from '../registry'
import { type LayoutRules, newRules } from '../rules'
import { settleNow } from '../settle'

export type FlowType = 'none' | 'row' | 'column' | 'grid'

const PLAIN = {
  type: 'none' as FlowType,
  resize: 'none' as 'none' | 'container',
  spacingX: 0,
  spacingY: 0,
  paddingTop: 0,
  paddingRight: 0,
  paddingBottom: 0,
  paddingLeft: 0,
  columns: 0,
  reverse: false,
}

/** Puts the node's children side by side. In a row or column they keep their place across it. */
export class FlowLayout extends Component {
  static override readonly saved: readonly string[] = Object.keys(PLAIN)
  declare type: FlowType
  /** 'container': the node is as large as its children need */
  declare resize: 'none' | 'container'
  declare spacingX: number
  declare spacingY: number
  declare paddingTop: number
  declare paddingRight: number
  declare paddingBottom: number
  declare paddingLeft: number
  /** of a grid; 0 for as many as fit into its width */
  declare columns: number
  /** the last child comes first */
  declare reverse: boolean
  readonly own = { ...PLAIN }

  /** without waiting for the end of the frame */
  updateNow(): void {
    settleNow(this.node)
  }

  override attached(): void {
    this.changed()
  }

  override onEnable(): void {
    this.changed()
  }

  override onDisable(): void {
    this.changed()
  }

  changed(): void {
    const { node, own } = this
    const { type, resize, spacingX, spacingY, columns, reverse } = own
    const isOn = this.enabled && this.isValid && type !== 'none'
    const grows = type === 'row' ? 'width' : 'height'
    const rules: LayoutRules = {
      flow: isOn ? type : undefined,
      gap: type === 'column' ? spacingY : spacingX,
      rowGap: spacingY,
      padding: [own.paddingTop, own.paddingRight, own.paddingBottom, own.paddingLeft],
      align: type === 'grid' ? 'start' : 'free',
      columns: columns > 0 ? columns : 'fit',
      reverse,
      hug: isOn && resize === 'container' ? grows : undefined,
    }
    node.rules = Object.assign(node.rules ?? newRules({ sized: true }), rules)
    unsettle(node)
  }
}

passThrough(FlowLayout, Object.keys(PLAIN), (layout) => layout.own)
register('FlowLayout', FlowLayout)
