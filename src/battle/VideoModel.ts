import type { Message } from '../../proto'
import { BaseModel } from '../app/BaseModel'
import type { Single } from '../app/cfg/rows'
import { Known, KnownMap } from '../app/reads'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import type { StoredFight } from './service/Replays'

export interface VideoConfig {
  /** likes that a player may give */
  readonly good_limit: number
  /** seconds between two shares */
  readonly share_cd: number
  readonly share_limit: number
  /** `VideoType`s that the gallery offers */
  readonly tabs: readonly number[]
}

declare module '../app/registry' {
  interface Tables {
    Record: { Common: Single<VideoConfig> }
  }
}

export const VideoVal = {
  Keys: { dianzan_count: 2, share_time: 3, dianzan_uuid: 4, share_count: 5, f_share_time: 6, f_share_count: 7 },
  _default: { 2: 0, 3: 0, 4: '', 5: 0, 6: 0, 7: 0 },
} as const
const { Keys } = VideoVal

export const VideoType = { biwu: 1, yijie: 2, dianfend: 3, monsters: 4, hot: 99 } as const
export const VideoTab = { all: 0, collect: 1, person: 2 } as const

const HOT_LIST = 100

export type Video = Message<'Res_Video'>
const praise = ({ like, collect, share }: Video): number => like + collect + share

/** Videos of battles that the server has collected, and how often the player may praise and share. */
export class VideoModel extends BaseModel {
  declare static readonly ins: VideoModel

  readonly videos = new KnownMap<string, Video>()
  /** the battles themselves, as the battle-log service keeps them */
  readonly formatObj: { [uuid: string]: StoredFight } = {}
  /** videos that the player likes */
  private readonly liked = new Known<readonly string[]>([])

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(VideoVal._default, notify)
  }

  /** also when the likes are the same: one that was refused is none */
  override onSetMetaDatas(): void {
    this.setDianzanList()
  }

  getCfg(): VideoConfig {
    return zq.cfg.get('Record').get('Common')
  }

  setVideo(video: Video): void {
    this.videos.set(video.uuid, video)
  }

  getVideo(tab: number, type: number): Video[] {
    const videos = [...this.videos.values()]
    const newest = (list: Video[]) => list.sort((a, b) => b.time - a.time)
    if (tab === VideoTab.collect) {
      return videos.filter(({ is_collect }) => is_collect > 0).sort((a, b) => b.is_collect - a.is_collect)
    }
    if (tab === VideoTab.person) {
      const me = String(models.RoleModel.role_id)
      return newest(videos.filter(({ challenge, rival }) => [challenge, rival].map(String).includes(me)))
    }
    return type === VideoType.hot
      ? this.sortHot(videos)
      : newest(videos.filter(({ video_type }) => video_type === type))
  }

  sortHot(videos: readonly Video[]): Video[] {
    return [...videos].sort((a, b) => praise(b) - praise(a)).slice(0, HOT_LIST)
  }

  // ---------------------------------------------------------------- likes and shares

  setDianzanList(): void {
    this.liked.value = (this.get<string>(Keys.dianzan_uuid) || '').split('|').filter(Boolean)
  }

  /** It counts before the server has said so, or a quick finger would do it twice. */
  addDianzan(uuid: string): void {
    this.liked.value = [...this.liked.value, uuid]
  }

  isDianzan(uuid: string): boolean {
    return this.liked.value.includes(uuid)
  }

  get dianzan_count(): number {
    return this.get(Keys.dianzan_count) ?? 0
  }

  canShare(): boolean {
    return this.mayShare(Keys.share_count, Keys.share_time)
  }

  /** for the fight that has just ended */
  canShareFight(): boolean {
    return this.mayShare(Keys.f_share_count, Keys.f_share_time)
  }

  /** Tells the player why not. */
  private mayShare(countKey: number, timeKey: number): boolean {
    const { share_limit, share_cd } = this.getCfg()
    if ((this.get(countKey) ?? 0) >= share_limit) {
      zq.module.toast('video.shareLimit2', true)
      return false
    }
    const last = this.get(timeKey) ?? 0
    const wait = share_cd - (zq.timer.getServerTime() - last)
    if (last > 0 && wait > 0) {
      zq.module.toast('video.shareLimit', true, [wait])
      return false
    }
    return true
  }
}
