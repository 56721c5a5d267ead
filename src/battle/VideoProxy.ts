/*
 * Sends the player's video requests and turns the answers into model updates or toasts.
 * `initEvents` registers the handlers: each video that arrives goes into `VideoModel`, while
 * successful keeps and shares only show a message.
 */
import { Ask, Tell } from '../../proto'
import { BaseProxy } from '../app/BaseProxy'
import { localized } from '../app/items/texts'
import { zq } from '../app/zq'
import { VideoModel } from './VideoModel'

export const VideoChat = { GUILD: 3, CROSS_SERVER: 10 } as const
export const Collect = { ADD: 1, REMOVE: 2 } as const
export type Collect = (typeof Collect)[keyof typeof Collect]

export class VideoProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.video, (_, body) => VideoModel.ins.setVideo(body))
    this.onResActionSuc(Ask.keepVideo, (_, { act }) =>
      zq.module.toast(localized(act === Collect.ADD ? 'video.kept' : 'video.letGo')),
    )
    for (const share of [Ask.shareVideo, Ask.shareFight] as const) {
      this.onResActionSuc(share, () => zq.module.toast('video.share', true))
    }
  }

  /** The videos come one by one. */
  reqVideo(): void {
    // Emptied before asking, so that videos missing from the new answer don't linger from the last
    // one.
    VideoModel.ins.videos.clear()
    this.sendMsg(Ask.videos, { msg: 1 })
  }

  reqZan(uuid: string): void {
    this.sendMsg(Ask.likeVideo, { uuid })
  }

  reqSC(uuid: string, act: Collect): void {
    this.sendMsg(Ask.keepVideo, { uuid, act })
  }

  reqShare(uuid: string, chatType: number): void {
    this.sendMsg(Ask.shareVideo, { uuids: JSON.stringify([uuid]), chat_type: chatType })
  }

  reqShareFight(uuids: string | readonly string[], chatType: number): void {
    // Takes one id or a list: 'a' becomes ["a"], and a list is flattened back to itself, so the
    // text sent is a flat JSON array either way.
    this.sendMsg(Ask.shareFight, { uuids: JSON.stringify([uuids].flat()), chat_type: chatType })
  }
}
