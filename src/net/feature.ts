import type { ItemPair } from '../app/cfg/rows'
import { feature, LayerType, TweenType } from '../app/registry'
import { AccountModel } from './AccountModel'
import { SdkUtils } from './host/SdkUtils'
import { HttpManager } from './http/HttpManager'
import { MsgModel } from './MsgModel'
import { ServerMergerModel } from './merger/ServerMergerModel'
import type { ForceUpdate } from './server/forceUpdate'
import type { FlyRole, ServerInfo } from './server/ServerInfo'
import { ServerModel } from './server/ServerModel'

export default feature({
  name: 'net',
  models: {
    247: () => ServerMergerModel,
    1500: () => AccountModel,
    1501: () => ServerModel,
  },
  otherModels: [() => MsgModel],
  services: { http: () => new HttpManager() },
  shared: { SdkUtils },
  views: {
    LoginPage: {
      id: 2901,
      layer: LayerType.UI,
      prefab: 'gui/login/LoginPage',
      open_tween: TweenType.None,
      load: () => import('./login/LoginPage').then((m) => m.LoginPage),
    },
    CreateRolePage: {
      id: 2902,
      layer: LayerType.PopUp,
      prefab: 'gui/login/CreateRolePage',
      load: () => import('./login/CreateRolePage').then((m) => m.CreateRolePage),
    },
    ServerListWin: {
      id: 2903,
      layer: LayerType.PopUp,
      prefab: 'gui/login/ServerListWin',
      load: () => import('./server/ServerListWin').then((m) => m.ServerListWin),
    },
    LoginNoticeWin: {
      id: 2904,
      layer: LayerType.PopUp,
      prefab: 'gui/login/LoginNoticeWin',
      load: () => import('./notices/LoginNoticeWin').then((m) => m.LoginNoticeWin),
    },
    WeiHuWin: {
      id: 2905,
      layer: LayerType.PopUp,
      prefab: 'gui/login/WeiHuWin',
      load: () => import('./notices/WeiHuWin').then((m) => m.WeiHuWin),
    },
    ForceUpdateWin: {
      id: 2906,
      layer: LayerType.System,
      prefab: 'gui/login/ForceUpdateWin',
      load: () => import('./notices/ForceUpdateWin').then((m) => m.ForceUpdateWin),
    },
    NetErrorWin: {
      id: 2907,
      layer: LayerType.System,
      prefab: 'gui/login/NetErrorWin',
      cache: true,
      load: () => import('./notices/NetErrorWin').then((m) => m.NetErrorWin),
    },
    FengjinAlertWin: {
      id: 2908,
      layer: LayerType.System,
      prefab: 'gui/login/FengjinAlertWin',
      load: () => import('./notices/FengjinAlertWin').then((m) => m.FengjinAlertWin),
    },
    PrivacyAlertWin: {
      id: 2909,
      layer: LayerType.PopUp,
      prefab: 'gui/login/PrivacyAlertWin',
      load: () => import('./privacy/PrivacyAlertWin').then((m) => m.PrivacyAlertWin),
    },
    PrivacyWebPage: {
      id: 2910,
      layer: LayerType.Dialog,
      prefab: 'gui/login/PrivacyWebPage',
      open_tween: TweenType.None,
      load: () => import('./privacy/PrivacyWebPage').then((m) => m.PrivacyWebPage),
    },
    ShiLingTipsWin: {
      id: 2911,
      layer: LayerType.Dialog,
      prefab: 'gui/login/ShiLingTipsWin',
      load: () => import('./privacy/ShiLingTipsWin').then((m) => m.ShiLingTipsWin),
    },
    ServerMergerMainWin: {
      id: 2912,
      layer: LayerType.PopUp,
      prefab: 'gui/serverMerger/ServerMergerMainWin',
      load: () => import('./merger/ServerMergerMainWin').then((m) => m.ServerMergerMainWin),
    },
    ServerMergerMailWin: {
      id: 2913,
      layer: LayerType.PopUp,
      prefab: 'gui/serverMerger/ServerMergerMailWin',
      load: () => import('./merger/ServerMergerMailWin').then((m) => m.ServerMergerMailWin),
    },
  },
})

interface MergeForetellRow {
  readonly id: number
  readonly cid: number
  readonly award?: readonly ItemPair[]
  /** 1 keeps the row out of the list */
  readonly conceal?: number
  /** tag of the row */
  readonly type?: number
  /** what a tap opens */
  readonly module?: string
  /** text of the letter */
  readonly tes?: string
}

declare module '../app/registry' {
  interface Models {
    AccountModel: AccountModel
    MsgModel: MsgModel
    ServerModel: ServerModel
    ServerMergerModel: ServerMergerModel
  }
  interface Views {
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
    MiniGame: { uiid: number }
  }
  interface GameEvents {
    GlobalCrossDay: undefined
    GlobalServerDate: undefined
    ChooseServerNode: { server: ServerInfo; role?: FlyRole }
    LoginPrivacyAction: { agree: boolean }
    ForceEnterGame: undefined
    GameStartHotUpdate: undefined
    GameOnHotUpdateSuc: undefined
    CloseMiniGameThenGoLogin: undefined
    ModifySexSuc: undefined
    /** text from the host's own editor, for the edit box that holds the tag */
    TTEditComp: { tag: string; str: string }
    ResParseWxClubData: unknown
    ShowOrHideGameClub: boolean
    WelfareJumpDjq: undefined
    ClosePowerSaving: undefined
  }
  interface Tables {
    Share: { Share: { id: number; dec?: string; imageUrlId?: string; imageUrl?: string } }
    DaDian: { dot: { id: number; oversea_dot?: string } }
  }
}

declare module '../app/cfg/rows' {
  interface SystemopenTables {
    MergeForetell: Grouped<MergeForetellRow>
  }
}
