import type { Message } from '../../../proto'
import type { RoleInfoVO } from '../../role/RoleInfoVO'
import type { Slots } from './slots'

export type ServantLog = Message<'Servant_Log'>
export type Training = Message<'Int_String'>

/** A servant whom the player has lost. */
export interface Revenge {
  /** role id of the servant */
  readonly id: number | string
  readonly name: string
  /** who holds him */
  readonly info: RoleInfoVO
  readonly time: number
}

declare module '../friends/FriendData' {
  interface FriendData {
    /** who may be caught */
    CatchList: readonly RoleInfoVO[]
    /** who serves the player, by slot */
    SlaveList: Slots
    /** whom the player serves */
    Bazhu: RoleInfoVO | null
    /** when the player has asked for other candidates */
    refreshCatchTime?: number
    SlaveLog: readonly ServantLog[]
    TrainLog: readonly Training[]
    /** the highest id among lines that the player should read */
    lastLogId: number
    /** the player has looked at his servants since he came */
    SlaveLoginRedSet?: boolean
  }
}

declare module '../../app/registry' {
  interface GameEvents {
    UpdateCatchList: undefined
    UpdateCatchRefreshCD: undefined
    /** the player's servants, or his overlord */
    UpdateSlaveList: undefined
    UpdateSlaveTrainList: undefined
    UpdateSlaveEarn: undefined
    /** back from all servants to the chosen one */
    FriendServantBack: undefined
    /** the stamina, or when it grows */
    UpdatePhysicalCD: undefined
    /** line-up of an overlord */
    SetLeadFrmation: Message<'Battle_Report_Team'>
  }
}
