import type { Message } from '../../../proto'
import type { RoleInfoVO } from '../../role/RoleInfoVO'
import type { Slots } from './slots'

export type ServantLog = Message<'Servant_Log'>
export type Training = Message<'Int_String'>

/** A servant that the player has lost. */
export interface Revenge {
  /** role id of the servant */
  readonly id: number | string
  readonly name: string
  /** the servant's present overlord */
  readonly info: RoleInfoVO
  readonly time: number
}

declare module '../friends/FriendData' {
  interface FriendData {
    /** players that can be caught */
    CatchList: readonly RoleInfoVO[]
    /** the player's servants, by slot */
    SlaveList: Slots
    /** the player's overlord */
    Bazhu: RoleInfoVO | null
    /** server time of the player's last request for other candidates */
    refreshCatchTime?: number
    SlaveLog: readonly ServantLog[]
    TrainLog: readonly Training[]
    /** the highest id among log entries that are news for the player */
    lastLogId: number
    /** the player has looked at the servants since the login */
    SlaveLoginRedSet?: boolean
  }
}

declare module '../../app/registry' {
  interface GameEvents {
    UpdateCatchList: undefined
    UpdateCatchRefreshCD: undefined
    /** the player's servants, or the overlord */
    UpdateSlaveList: undefined
    UpdateSlaveTrainList: undefined
    UpdateSlaveEarn: undefined
    /** the view of all servants closes, and the chosen servant is shown */
    FriendServantBack: undefined
    /** the stamina, or the time until it grows */
    UpdatePhysicalCD: undefined
    /** the line-up of an overlord */
    SetLeadFrmation: Message<'Battle_Report_Team'>
  }
}
