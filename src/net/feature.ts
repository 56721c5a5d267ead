import { feature } from '../app/registry'
import { AccountModel } from './AccountModel'
import { MsgModel } from './MsgModel'
import { ServerMergerModel } from './ServerMergerModel'
import type { ForceUpdate } from './ServerModel'
import { ServerModel } from './ServerModel'

export default feature({
  name: 'net',
  models: {
    247: () => ServerMergerModel,
    1500: () => AccountModel,
    1501: () => ServerModel,
  },
  otherModels: [() => MsgModel],
})

declare module '../app/registry' {
  interface Models {
    AccountModel: AccountModel
    MsgModel: MsgModel
    ServerModel: ServerModel
  }
  interface Views {
    /** language key of the reason; `single` leaves only the way back to the login page */
    NetErrorWin: { dec: string; single?: boolean } | null | undefined
    FengjinAlertWin: { dec: string }
    ForceUpdateWin: ForceUpdate
    LoginPage: undefined
  }
}
