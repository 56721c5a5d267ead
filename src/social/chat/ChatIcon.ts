import { register } from '../../engine'
import { BaseViewComp } from '../../ui'
import { ChatModel } from './ChatModel'

/** A way to the chat over every screen: other ways have taken its place, so it never shows. */
export class ChatIcon extends BaseViewComp {
  override initEvents(): void {
    this.addEvent('ChatIconShow', this.hide)
  }

  override initShow(): void {
    this.hide()
    this.keepDrawn(this.drawCount)
  }

  private hide(): void {
    this.setShown('btnChat', false)
  }

  private drawCount(): void {
    this.showRed(ChatModel.ins.getAllUnReadNum(), undefined, 'btnChat')
  }
}

register('ChatIcon', ChatIcon)
