import type { ItemPair } from '../../app/cfg/rows'
import { Claim, RecordedClaim } from '../../app/claims'
import { models } from '../../app/registry'
import { YunActModel } from '../YunActModel'

const GAIN = 1

/** An award for a number of login days. */
export interface RegisterRow {
  /** day */
  readonly id: number
  readonly name?: string
  readonly award: readonly ItemPair[]
  /** awards of the paid tracks */
  readonly award_g?: readonly ItemPair[]
  readonly award_h?: readonly ItemPair[]
  /** view that the player can open until then */
  readonly link?: string
}

interface LoginConfig {
  /** charges that open the paid tracks */
  readonly unlock?: { readonly award_g?: number; readonly award_h?: number }
}

/** Base of the events with awards for login days. */
abstract class LoginModel extends YunActModel {
  get rows(): readonly RegisterRow[] {
    return this.getCfg()?.get('Register')?.values ?? []
  }

  protected get unlock(): NonNullable<LoginConfig['unlock']> {
    return (this.getCfg()?.get('Config') as LoginConfig | undefined)?.unlock ?? {}
  }

  abstract get day(): number

  protected isReached(day: number): boolean {
    return this.day >= day
  }

  protected abstract canGain(): boolean

  protected override checkRed(): void {
    this.showRed(GAIN, this.canGain())
  }
}

export const LoginDayVal = { Keys: { day: 1000 }, _default: { 1000: 0 }, Red: { gain: GAIN } } as const

/** Holds an event with one track of days. */
export class LoginDayModel extends LoginModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(LoginDayVal._default, notify)
  }

  get day(): number {
    return this.get(LoginDayVal.Keys.day) ?? 0
  }

  getState(id: number): RecordedClaim {
    return this.get(id) === 1 ? RecordedClaim.claimed : this.isReached(id) ? RecordedClaim.ready : RecordedClaim.pending
  }

  checkGainById(id: number): boolean {
    return this.getState(id) === RecordedClaim.ready
  }

  protected canGain(): boolean {
    return this.rows.some(({ id }) => this.checkGainById(id))
  }
}

export const LoginDay2Val = { Keys: { day: 10000, isBuy: 99 }, _default: { 10000: 0 }, Red: { gain: GAIN } } as const
/** The key of a day's award on the paid track. */
export const paidKey = (day: number): number => 100 + day

/** Holds an event with a second, paid track. */
export class LoginDay2Model extends LoginModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(LoginDay2Val._default, notify)
  }

  get day(): number {
    return this.get(LoginDay2Val.Keys.day) ?? 0
  }

  get isBuy(): boolean {
    return this.get(LoginDay2Val.Keys.isBuy) === 1
  }

  get chargeId(): number {
    return this.unlock.award_g ?? 0
  }

  getState(id: number, isPaid = false): Claim {
    if (isPaid && !this.isBuy) {
      return Claim.pending
    }
    const isClaimed = this.get(isPaid ? paidKey(id) : id) === Claim.claimed
    return isClaimed ? Claim.claimed : this.isReached(id) ? Claim.ready : Claim.pending
  }

  get canGetAward(): boolean {
    return this.rows.some(({ id }) => [false, true].some((isPaid) => this.getState(id, isPaid) === Claim.ready))
  }

  protected canGain(): boolean {
    return this.canGetAward
  }
}

export const LoginDailyVal = {
  Keys: { freeSchedule: 1, advSchedule: 2, luxSchedule: 3, day: 4 },
  _default: { 1: 0, 2: 0, 3: 0 },
  Red: { gain: GAIN },
} as const
export const Track = { free: 0, adv: 1, lux: 2 } as const

/** Holds an event with two more, paid tracks. Each track is claimed up to a day. */
export class LoginDailyModel extends LoginModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(LoginDailyVal._default, notify)
  }

  get day(): number {
    return this.get(LoginDailyVal.Keys.day) ?? 0
  }

  chargeOf(track: number): number {
    return (track === Track.adv ? this.unlock.award_g : this.unlock.award_h) ?? 0
  }

  isBought(track: number): boolean {
    return track === Track.free || Boolean(this.get(this.chargeOf(track)))
  }

  /** Gives the state of a day on one track, or on all tracks together. */
  getState(id: number, track?: number): RecordedClaim {
    if (track === undefined) {
      const all = Object.values(Track).map((one) => this.getState(id, one))
      return all.includes(RecordedClaim.ready)
        ? RecordedClaim.ready
        : all.every((state) => state === RecordedClaim.claimed)
          ? RecordedClaim.claimed
          : RecordedClaim.pending
    }
    if ((this.get(track + 1) ?? 0) >= id) {
      return RecordedClaim.claimed
    }
    return this.isReached(id) && this.isBought(track) ? RecordedClaim.ready : RecordedClaim.pending
  }

  protected canGain(): boolean {
    return this.checkGain()
  }

  checkGain(): boolean {
    return this.rows.some(({ id }) => this.getState(id) === RecordedClaim.ready)
  }
}

/** Tells whether a charge is paid with items, in a window of its own. */
export function isForThings(chargeId: number): boolean {
  const { type, currency } = models.ChargeModel.getChargeCfg(chargeId) ?? {}
  return type === 1 && currency !== undefined
}
