import { register } from '../../engine'
import { BaseViewComp } from '../../ui'
import { ChatModel } from './ChatModel'

const SOON = 0.3

/** A way to the chat over every screen: other ways have taken its place, so it never shows. */
export class ChatIcon extends BaseViewComp {
  override initEvents(): void {
    this.addEvent('ChatIconShow', this.hide)
    this.addEvent('UpdateChatDelay', this.count)
    this.addEvent('UpdateChatData', this.doDelay(this.count))
    this.addEvent('ExploreGuankaUpdate', this.doDelay(this.count, SOON))
  }

  override initShow(): void {
    this.hide()
  }

  private hide(): void {
    this.setShown('btnChat', false)
  }

  private count(): void {
    this.showRed(ChatModel.ins.getAllUnReadNum(), undefined, 'btnChat')
  }
}

register('ChatIcon', ChatIcon)
