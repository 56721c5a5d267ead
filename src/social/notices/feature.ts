/*
 * Registers the windows, models and shared widget of the notices with the app, and adds their
 * names to the app's types. The models are imported at once, while the code of the windows is
 * loaded on demand.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { feature, TweenType } from '../../app/registry'
import { Broadcast } from './Broadcast'
import { BroadcastModel } from './BroadcastModel'
import { type FeedEntry, MwlModel } from './MwlModel'
import { WxClubModel } from './WxClubModel'

/**
 * All five views share this import, so the first one to load brings in the code for the others
 * too.
 */
const feeds = () => import('./feeds')

export default feature({
  name: 'notices',
  views: {
    MwlPage: { id: 1942, hide_below: 0, load: feeds },
    MwlDetailWin: { id: 1943, hide_below: 0, open_tween: TweenType.None, load: feeds },
    WxClubPopWin: { id: 1944, hide_below: 0, load: feeds },
    QQQunWin: { id: 1945, hide_below: 0, load: feeds },
    GzhImgWin: { id: 1946, hide_below: 0, load: feeds },
  },
  models: {
    1507: () => BroadcastModel,
    1520: () => WxClubModel,
    1521: () => MwlModel,
  },
  shared: { Broadcast },
})

export interface ClubTaskRow {
  readonly id: number
  readonly dec: string
  readonly type: number
  readonly task_number: number
  readonly award: readonly ItemPair[]
}

/**
 * These merges exist only for the type checker. A view's type here is the data it opens with:
 * MwlDetailWin needs an entry, the others take none.
 */
declare module '../../app/registry' {
  interface Models {
    BroadcastModel: BroadcastModel
    MwlModel: MwlModel
    WxClubModel: WxClubModel
  }
  interface Views {
    MwlPage: undefined
    MwlDetailWin: FeedEntry
    WxClubPopWin: undefined
    QQQunWin: undefined
    /** the picture of the operator's official account */
    GzhImgWin: undefined
  }
}
declare module '../../net/feature' {
  interface ShareTables {
    CircleTask: ClubTaskRow
  }
}
