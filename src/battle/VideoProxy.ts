import { BaseProxy } from '../app/BaseProxy'
import { zq } from '../app/zq'
import { VideoModel } from './VideoModel'

export const VideoChat = { GUILD: 3, CROSS_SERVER: 10 } as const
export const Collect = { ADD: 1, REMOVE: 2 } as const
export type Collect = (typeof Collect)[keyof typeof Collect]

export class VideoProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(37901, (_, body) => VideoModel.ins.setVideo(body))
    this.onResActionSuc(17903, (_, { act }) => zq.module.toast(act === Collect.ADD ? '收藏成功' : '取消收藏'))
    for (const share of [17904, 17905] as const) {
      this.onResActionSuc(share, () => zq.module.toast('video.share', true))
    }
  }

  /** The videos come one by one. */
  reqVideo(): void {
    VideoModel.ins.videoObj = {}
    this.sendMsg(17901, { msg: 1 })
  }

  reqZan(uuid: string): void {
    this.sendMsg(17902, { uuid })
  }

  reqSC(uuid: string, act: Collect): void {
    this.sendMsg(17903, { uuid, act })
  }

  reqShare(uuid: string, chatType: number): void {
    this.sendMsg(17904, { uuids: JSON.stringify([uuid]), chat_type: chatType })
  }

  reqShareFight(uuids: string | readonly string[], chatType: number): void {
    this.sendMsg(17905, { uuids: JSON.stringify([uuids].flat()), chat_type: chatType })
  }
}
