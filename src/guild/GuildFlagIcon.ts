import type { Handler } from '../app/Handler'
import { Layout, Node, register, Sprite, TouchEventName } from '../engine'
import { BaseViewComp } from '../ui'
import { GuildModel } from './GuildModel'

/** the sign is in the upper part of the flag */
const PARTS = [
  ['imgFlag', 1, 0],
  ['imgSign', 0.5, 0.07],
] as const

/** Draws a guild's flag and sign, as large as its node. */
export class GuildFlagIcon extends BaseViewComp {
  private flag = { flag: 0, flag_sign: 0 }
  private handler: Handler | null = null
  private listens = false

  override initShow(): void {
    this.redraw()
  }

  setData({ flag, flag_sign }: { readonly flag?: number; readonly flag_sign?: number }): this {
    this.flag = { flag: flag ?? 0, flag_sign: flag_sign ?? 0 }
    if (this.isShow) {
      this.redraw()
    }
    return this
  }

  setClickHandler(handler: Handler): this {
    this.handler?.recover()
    this.handler = handler
    if (!this.listens) {
      this.listens = true
      this.node.on(TouchEventName.End, () => this.handler?.run(), this)
    }
    return this
  }

  private redraw(): void {
    const { flag_res, flag_sign_res } = GuildModel.ins.getFlagRes(this.flag.flag, this.flag.flag_sign)
    for (const [name, share, raised] of PARTS) {
      const part = this.node.getChild(name) ?? this.newPart(name, share, raised)
      this.updateImg(part, name === 'imgFlag' ? flag_res : flag_sign_res, false)
    }
  }

  private newPart(name: string, share: number, raised: number): Node {
    // a node that was hidden gets its size only at the end of the frame, but its layout rules already have it
    const size = this.node.getComponent(Layout)?.width ?? this.node.width
    const node = this.node.addChild(new Node(name))
    const pin = { centreX: 0, centreY: size * raised }
    Object.assign(node.addComponent(Layout), { width: size * share, height: size * share, pin })
    Object.assign(node.addComponent(Sprite), { size: 'custom', mode: 'simple' })
    return node
  }

  override onDispose(): void {
    this.handler?.recover()
    this.handler = null
  }
}

register('GuildFlagIcon', GuildFlagIcon)
