import { register } from '../../engine'
import { BaseViewComp } from '../../ui'
import { ChatModel } from './ChatModel'

/** An entrance to the chat over every screen. It never shows, because other entrances have replaced it. */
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
