import { log } from '../framework'
import { BaseUnitVO, type UnitData } from './BaseUnitVO'
import { StatusType } from './BattleUtils'
import type { HpRecord } from './report/BattleRecord'
import { isRivalSlot } from './slots'
import type { Hit } from './stage'

/** A status as the report tells of it. */
export interface ShownStatus {
  id: number
  unique_id: number
  /** `StatusType` */
  type?: number
  layer?: number
  life?: number
  /** the damage that a shield can still absorb */
  value?: number
  [more: string]: unknown
}

type StatusMark = Pick<ShownStatus, 'unique_id'>

const UNHURT = -1

/** Every unit that is drawn and can be hit; heroes, fairies and matrices too. */
export class PartnerUnitVO extends BaseUnitVO {
  /** 0: an egg */
  camp: number | undefined = undefined
  orienta: number | undefined = undefined
  attack = 0
  /** owner's role id */
  uid: number | string | undefined = undefined
  isPlayer = false
  isXianLv = false
  isMatrix = false
  /** a status hides the unit */
  isBack = false
  /** live statuses by unique id, in the order in which they came */
  buffMap = new Map<number, ShownStatus>()
  preHp = 0
  preBuffMap = new Map<number, ShownStatus>()
  isSync = false
  /** order number of the hit that took the HP to 0 in this bout */
  hp0Sign = UNHURT
  backDecId: number | undefined = undefined

  constructor(data?: UnitData) {
    // not handed on: the fields above are set after the base constructor has run
    super()
    if (data) {
      this.initData(data)
    }
  }

  override initData(data: UnitData): void {
    super.initData(data)
    this.camp = data.camp
    this.orienta = data.orienta
    this.attack = data.attack ?? 0
    this.uid = data.uid
    this.isBoss = data.isBoss
    this.isPlayer = data.isPlayer ?? false
    this.isXianLv = data.isXianLv ?? false
    this.isMatrix = data.isMatrix ?? false
    this.backDecId = data.backDecId
    this.isBack = false
    this.buffMap = new Map()
    this.preBuffMap = new Map()
    this.preHp = this.hp
    this.isSync = false
    this.hp0Sign = UNHURT
  }

  get shieldHp(): number {
    let total = 0
    for (const { type, value } of this.buffMap.values()) {
      total += type === StatusType.Shile ? (value ?? 0) : 0
    }
    return total
  }

  override updateHp({ hurt }: Hit): number {
    const before = this.hp
    this.hp = Math.min(Math.max(before + hurt, 0), this.maxHp)
    return this.hp - before
  }

  /** Takes over an HP record of the report; true in the answer: the side's totals have to be summed up anew. */
  newUpdateHp(record: HpRecord, idle = false): [change: number, sumUp: boolean] {
    const { sign } = record
    const isLate = sign !== undefined && this.hp0Sign > sign
    if (!isLate) {
      this.hp = Number(record.curHp)
      if (this.hp <= 0 && sign !== undefined) {
        this.hp0Sign = sign
      }
    }
    if (record.maxHp !== undefined) {
      this.maxHp = Number(record.maxHp)
    }
    if (this.hp > this.maxHp) {
      log.business.error('hp > maxHp')
    }
    if (record.maxBackupHp) {
      this.backupHp = record.curBackupHp ?? 0
      this.maxBackupHp = record.maxBackupHp
    }
    return [this.hp - record.preHp, idle && isRivalSlot(this.idx)]
  }

  addBuff(status: ShownStatus): void {
    if (!this.buffMap.has(status.unique_id)) {
      this.buffMap.set(status.unique_id, status)
    }
  }

  removeBuff(status: StatusMark): void {
    this.buffMap.delete(status.unique_id)
  }

  /** True when a status that was there has changed. */
  updateBuff(status: ShownStatus): boolean {
    const known = this.buffMap.get(status.unique_id)
    if (!known) {
      this.buffMap.set(status.unique_id, status)
      return false
    }
    if (known.layer === status.layer && known.life === status.life) {
      return false
    }
    known.layer = status.layer
    known.life = status.life
    return true
  }

  /** Reduces shields by the damage that they have absorbed. */
  updatebuffValue(absorbed: readonly { unique_id: number; value?: number }[] = []): void {
    for (const { unique_id, value } of absorbed) {
      const status = this.buffMap.get(unique_id)
      if (status) {
        status.value = (status.value ?? 0) - (value ?? 0)
      }
    }
  }

  /** The other instances of the same status; the given one first when it is to be there too. */
  getBuffSUniqueIdsByUniqueId(uniqueId: number, withSelf = false): number[] {
    const status = this.buffMap.get(uniqueId)
    if (!status) {
      return []
    }
    const others = this.getBuffEqByBuffId(status.id).filter((id) => id !== uniqueId)
    return withSelf ? [uniqueId, ...others] : others
  }

  getBuffEqByBuffId(statusId: number): number[] {
    return [...this.buffMap.values()].filter(({ id }) => id === statusId).map(({ unique_id }) => unique_id)
  }

  override syncToCurData(): void {
    this.isSync = true
    this.preHp = this.hp
    this.preBuffMap = new Map(this.buffMap)
  }

  /** Order numbers count anew in every bout: a unit that was revived has to take later HP again. */
  override spitActionBount(): void {
    this.isSync = false
    this.hp0Sign = UNHURT
  }
}
