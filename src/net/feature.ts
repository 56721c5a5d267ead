/*
 * Describes the `net` feature to the registry in one object: models, services, views and entries.
 * Models and pages are given as functions, so a class is read or a page imported only when its
 * function is called. The declarations below merge the matching names into the program's shared
 * interfaces, where each key of `views` recurs with a type for its data.
 */
import type { ItemPair } from '../app/cfg/rows'
import { feature, LayerType, TweenType } from '../app/registry'
import { host } from '../framework'
import { AccountModel } from './AccountModel'
import { SdkUtils } from './host/SdkUtils'
import { HttpManager } from './http/HttpManager'
import { MsgModel } from './MsgModel'
import { ServerMergerModel, ServerMergerVal } from './merger/ServerMergerModel'
import type { ForceUpdate } from './server/forceUpdate'
import type { FlyRole, ServerInfo } from './server/ServerInfo'
import { ServerModel } from './server/ServerModel'

export default feature({
  name: 'net',
  gui: 'login',
  models: {
    // The arrow reads the class at the call, so this object can be built even while a circular
    // import hasn't finished.
    247: () => ServerMergerModel,
    1500: () => AccountModel,
    1501: () => ServerModel,
  },
  otherModels: [() => MsgModel],
  services: { http: () => new HttpManager() },
  shared: { SdkUtils },
  entries: {
    ServerMergerMainWin: () => ({
      show: ServerMergerModel.ins.showMerger,
      // Wrapped in a function, so that each call reads the current `remainTime`; a plain value
      // would stay as it was when the entry was made.
      timeHandler: () => ServerMergerModel.ins.remainTime,
      red: ServerMergerVal.Red.gain,
    }),
    // the host's own pages
    WeiChatKeFuWin: () => ({ show: Boolean(host()?.openKefuChat), onTap: SdkUtils.openKefuChat }),
    // `Boolean` turns a missing host, `share_query` or `needOpenAct` into false, so the entry
    // stays hidden then.
    QQFloatActWin: () => ({ show: Boolean(host()?.share_query?.needOpenAct), onTap: () => SdkUtils.openURL('') }),
  },
  views: {
    WeiChatKeFuWin: 2914,
    QQFloatActWin: 2915,
    LoginPage: {
      id: 2901,
      layer: LayerType.UI,
      open_tween: TweenType.None,
      ownWidgets: true,
      // A dynamic import: the page's code is loaded at the first call, and later calls get the
      // same module.
      load: () => import('./login/LoginPage'),
    },
    CreateRolePage: { id: 2902, load: () => import('./login/CreateRolePage') },
    ServerListWin: { id: 2903, load: () => import('./server/ServerListWin') },
    LoginNoticeWin: { id: 2904, load: () => import('./notices/LoginNoticeWin') },
    WeiHuWin: { id: 2905, load: () => import('./notices/WeiHuWin') },
    ForceUpdateWin: { id: 2906, layer: LayerType.System, cache: true, load: () => import('./notices/ForceUpdateWin') },
    NetErrorWin: { id: 2907, layer: LayerType.System, cache: true, load: () => import('./notices/NetErrorWin') },
    FengjinAlertWin: { id: 2908, layer: LayerType.System, load: () => import('./notices/FengjinAlertWin') },
    PrivacyAlertWin: { id: 2909, load: () => import('./privacy/PrivacyAlertWin') },
    PrivacyWebPage: {
      id: 2910,
      layer: LayerType.Dialog,
      open_tween: TweenType.None,
      load: () => import('./privacy/PrivacyWebPage'),
    },
    ShiLingTipsWin: { id: 2911, layer: LayerType.Dialog, load: () => import('./privacy/ShiLingTipsWin') },
    ServerMergerMainWin: {
      id: 2912,
      prefab: 'gui/serverMerger/ServerMergerMainWin',
      // The prefab above is named by a plain string that no import checks, so it must be changed
      // by hand when the prefab moves.
      load: () => import('./merger/ServerMergerMainWin'),
    },
    ServerMergerMailWin: {
      id: 2913,
      prefab: 'gui/serverMerger/ServerMergerMailWin',
      load: () => import('./merger/ServerMergerMailWin'),
    },
  },
})

/** Features add the sub-tables that they read. */
export interface ShareTables {
  /**
   * Only `id` is certain to be there; readers need a fallback for a row without text or image.
   */
  Share: { id: number; dec?: string; imageUrlId?: string; imageUrl?: string }
}

interface MergeForetellRow {
  readonly id: number
  readonly cid: number
  readonly award?: readonly ItemPair[]
  /** 1 keeps the row out of the list */
  readonly conceal?: number
  /** tag of the row */
  readonly type?: number
  /** the view that a tap opens */
  readonly module?: string
  /** text of the letter */
  readonly tes?: string
}

/**
 * Merged into the registry's own interfaces for the whole program. This exists at compile time
 * only: a name without its counterpart in the object above is a type and registers nothing.
 */
declare module '../app/registry' {
  interface Models {
    AccountModel: AccountModel
    MsgModel: MsgModel
    ServerModel: ServerModel
    ServerMergerModel: ServerMergerModel
  }
  // `undefined` marks a view without data; in a union, as for `CreateRolePage`, it makes the data
  // optional.
  interface Views {
    /** pages of the host, without a view of the game */
    WeiChatKeFuWin: undefined
    QQFloatActWin: undefined
    LoginPage: undefined
    CreateRolePage: { type?: number; should_invite?: boolean } | undefined
    ServerListWin: undefined
    LoginNoticeWin: undefined
    WeiHuWin: ServerInfo
    ForceUpdateWin: ForceUpdate
    /** `dec`: language key or text of the reason; `single` leaves only the way back to the login page */
    NetErrorWin: { dec?: string; single?: boolean } | null | undefined
    FengjinAlertWin: { dec?: string }
    PrivacyAlertWin: undefined
    PrivacyWebPage: { tag: string }
    /** `LoginAlertType` */
    ShiLingTipsWin: number
    ServerMergerMainWin: undefined
    ServerMergerMailWin: undefined
    /**
     * Has no entry in `views` above, so this feature gives it a type but neither an id nor a page.
     */
    MiniGame: { uiid: number }
  }
  // Maps the name of an event to the type of its data, so a change here reaches those who send it
  // and those who listen.
  interface GameEvents {
    GlobalCrossDay: undefined
    GlobalServerDate: undefined
    ChooseServerNode: { server: ServerInfo; role?: FlyRole }
    LoginPrivacyAction: { agree: boolean }
    ForceEnterGame: undefined
    GameStartHotUpdate: undefined
    GameOnHotUpdateSuc: undefined
    CloseMiniGameThenGoLogin: undefined
    /** text from the host's own editor, for the edit box that holds the tag */
    TTEditComp: { tag: string; str: string }
    ShowOrHideGameClub: boolean
    WelfareJumpDjq: undefined
    ClosePowerSaving: undefined
  }
  interface Tables {
    Share: ShareTables
    /**
     * Written in place, so unlike `ShareTables` it can't be extended by the declarations of
     * another feature.
     */
    DaDian: { dot: { id: number; oversea_dot?: string } }
  }
}

/**
 * `SystemopenTables` belongs to another module than the registry, and an interface merges only
 * within a block for its own module.
 */
declare module '../app/cfg/rows' {
  interface SystemopenTables {
    MergeForetell: Grouped<MergeForetellRow>
  }
}
