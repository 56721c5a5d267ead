import { AttrEnum } from '../../../app/attributes/AttrEnum'
import type { AttrLine } from '../../../app/attributes/attrLine'
import { Label, Node, register, stopTweens, tween } from '../../../engine'
import { XListItem } from '../../../ui'

const VALUE = '#FFF5CF'
const CHANGE = { size: 20, colour: '#82ed7d', align: 'left' } as const
const RISE = 20
const SECONDS = 0.4

/** an attribute, a value for other cells, and the text of the gain */
export type AttributeStep = readonly [line: AttrLine, other: unknown, change: string]

/** Shows an attribute, with a label for its gain. */
export class ForgeAttrItem extends XListItem<AttributeStep> {
  /** label of the gain, kept for the next change */
  private label: Node | null = null

  override dataChanged(): void {
    const [{ key, name, showValue }, , change] = this.data
    this.updateImg('imgAttr', AttrEnum.getAttrIcon(key))
    this.updateLabel('labName', name)
    this.updateLabel('labValue', { text: showValue, colour: VALUE })
    if (change) {
      this.rise(change)
    }
  }

  private rise(change: string): void {
    this.label ??= this.newLabel()
    const { label: node } = this
    stopTweens(node)
    Object.assign(node.getComponent(Label) as Label, { text: change })
    Object.assign(node, { y: 0, opacity: 255, active: true })
    tween(node)
      .to(SECONDS, { y: RISE, opacity: 0 })
      .call(() => Object.assign(node, { y: 0, active: false }))
      .start()
  }

  private newLabel(): Node {
    const node = new Node('change')
    node.anchorX = 0
    Object.assign(node.addComponent(Label), CHANGE)
    this.get('changeNode')?.addChild(node)
    return node
  }
}

register('ForgeAttrItem', ForgeAttrItem)
