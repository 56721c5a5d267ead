/*
 * Takes in server messages that belong to no single feature and keeps the little state they need.
 * Awards go by their type to a route, which may open a window or store a fight's award here for
 * later; tips are handed on to showTip. Closings are remembered in a set that views ask through
 * isBeingBan. Login count, server time and the pause flag live in the base model's keyed data
 * instead, so they are reset together through setModuleDefaultDatas.
 */
import type { Message } from '../../proto'
import { BaseModel } from '../app/BaseModel'
import type { ItemObject } from '../app/items/itemKinds'
import { GameEvent } from '../app/registry'
import { zq } from '../app/zq'
import type { FightsOfType } from '../battle/FightCache'
import type { Award } from './gain/award'
import { awardRoute } from './gain/awardRoutes'
import { transferGainList } from './gain/transferGainList'
import { showTip } from './tipWays'

export { ResAwardType } from './gain/award'

/**
 * `_default` is keyed by the numbers in `Keys`; a new key needs its entry there too, or a reset
 * gives it no value.
 */
export const CommonVal = {
  Keys: { login_count: 1, server_time: 2, guaji_pause: 3 },
  _default: { 1: 0, 2: 0, 3: 0 },
} as const

/**
 * Ids above this bound count as activities: 102401 does, while 123 and 100000 itself do not.
 */
const ACTIVITY = 100000
const FEATURE = 1

/** Awards, tips and closed features: messages of the server that concern all features. */
export class CommonModel extends BaseModel {
  declare static readonly ins: CommonModel

  /** window that comes back after a replay, and the fight that it tells of */
  resultData: { viewID: number; data: unknown; fights?: FightsOfType } | null = null
  /** battle type -> awards of the last fight */
  private readonly fightAwards = new Map<string, Partial<Award>>()
  /**
   * Ids are held as text, so that 123 and '123' meet the same entry.
   */
  private readonly closed = new Set<string>()

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(CommonVal._default, notify)
  }

  get loginCount(): number {
    return this.get(CommonVal.Keys.login_count) ?? 0
  }

  set loginCount(count: number) {
    this.setData(CommonVal.Keys.login_count, count)
  }

  get serverTime(): number {
    return this.get(CommonVal.Keys.server_time) ?? 0
  }

  set serverTime(seconds: number) {
    this.setData(CommonVal.Keys.server_time, seconds)
  }

  get guajiIsPause(): boolean {
    return this.get(CommonVal.Keys.guaji_pause) === 1
  }

  set guajiIsPause(isPaused: boolean) {
    this.setData(CommonVal.Keys.guaji_pause, isPaused ? 1 : 0)
  }

  // awards

  onResAward(award: Award): void {
    // A type without a route is passed over silently.
    awardRoute(award.type)?.(award)
  }

  transferGainList(award: Partial<Award>, convert = true): ItemObject[] {
    return transferGainList(award, convert)
  }

  getFightAward(battleType: number | string): Partial<Award> {
    // The empty object is a fresh one and is not stored, so writing to it leaves no trace here.
    return this.fightAwards.get(String(battleType)) ?? {}
  }

  setFightAward(battleType: number | string, award: Partial<Award>): void {
    this.fightAwards.set(String(battleType), award)
  }

  // tips

  onResTip(tip: Message<'Res_Tip'>): void {
    showTip(tip)
  }

  // closed features

  /** The server closes (action 1) or opens a feature. */
  onResCloseData({ type, action, id }: Message<'Res_Close_Data'>): void {
    if (type === FEATURE) {
      // Any action other than 1 opens the feature again.
      if (action === 1) {
        this.closed.add(String(id))
      } else {
        this.closed.delete(String(id))
      }
      zq.gms.dispatchEvent(GameEvent.StopModelEvent)
    }
    // Looks at the whole set and not at the id just received, and does so for messages of any
    // type. While one activity is closed, the event is therefore sent again with each message. An
    // id that is not a number becomes NaN and never passes the comparison.
    if ([...this.closed].some((one) => Math.trunc(Number(one)) > ACTIVITY)) {
      zq.gms.dispatchEvent(GameEvent.ForceCloseYunYing)
    }
  }

  /** Whether the server has closed this view or feature. */
  isBeingBan(target: number | string): boolean {
    return this.closed.has(String(target))
  }
}
