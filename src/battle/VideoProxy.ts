import { BaseProxy } from '../app/BaseProxy'
import { VideoModel } from './VideoModel'

export const VideoChat = { GUILD: 3, CROSS_SERVER: 10 } as const

export class VideoProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(37901, (_, body) => VideoModel.ins.setVideo(body))
  }

  /** The videos come one by one. */
  reqVideo(): void {
    VideoModel.ins.videoObj = {}
    this.sendMsg(17901, { msg: 1 })
  }

  reqZan(uuid: string): void {
    this.sendMsg(17902, { uuid })
  }

  /** `act`: 1 collects, 2 gives up */
  reqSC(uuid: string, act: 1 | 2): void {
    this.sendMsg(17903, { uuid, act })
  }

  reqShare(uuid: string, chatType: number): void {
    this.sendMsg(17904, { uuids: JSON.stringify([uuid]), chat_type: chatType })
  }

  reqShareFight(uuids: string | readonly string[], chatType: number): void {
    this.sendMsg(17905, { uuids: JSON.stringify([uuids].flat()), chat_type: chatType })
  }
}
