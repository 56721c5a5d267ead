import { BaseVO } from '../../app/BaseVO'
import { copyData } from '../../app/utils/Functions'
import { log } from '../../framework/log'

/** Another player, as a record of the lists of friends, applicants and strangers. */
export interface FriendInfo {
  /** role id */
  uid: number | string
  name: string
  head: number
  head_frame: number
  refining_id: number
  title: number
  /** 0 for a player who is online, otherwise the time of the last visit */
  online_time: number
  power: string
  /** stage that the player has reached */
  explore: number
  /** 1: the friend's gift can be claimed */
  gift_receive: number
  /** 1: the friend has got today's gift */
  give_life: number
  apply_time: number
}

type Known = Partial<FriendInfo>

export class FriendInfoVO extends BaseVO {
  private meta: Known

  constructor(info: Known = {}) {
    super()
    this.meta = copyData(info)
  }

  getMeta(): Known
  getMeta<Field extends keyof FriendInfo>(field: Field): Known[Field]
  getMeta(field?: keyof FriendInfo): unknown {
    return field === undefined ? this.meta : this.meta[field]
  }

  /** Sets one field, or the fields of a record; with `true` the record replaces all old fields. */
  update(info: Known | null, replace?: boolean): this
  update<Field extends keyof FriendInfo>(field: Field, value: FriendInfo[Field]): this
  update(info: Known | keyof FriendInfo | null, more?: unknown): this {
    if (info === null) {
      log.model.warn('null 不可作为 FriendInfoVO 的元数据!')
    } else if (typeof info === 'string') {
      Object.assign(this.meta, { [info]: more })
    } else {
      this.meta = more === true ? copyData(info) : Object.assign(this.meta, info)
    }
    return this
  }
}
