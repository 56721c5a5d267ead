import { storage } from '../../framework'
import { barRate } from './barRate'
import { GoalModel } from './GoalModel'

export const SevenGoalVal = {
  Red: { target: 70200801, targetOrder: 7020080101, targetTask: 7020080102, gift: 70200802 },
} as const

const RECHARGED = 1000
const MILESTONE = 2000
const CENTS = 100
/** local store: the last day of the event, and which days' packs were looked at */
const Seen = { day: 'SevenGoalBuyCurDay', packs: 'SevenGoalBuy' } as const

export const seenPacks = {
  isSeen: (day: number): boolean => storage.getNumber(`${Seen.packs}${day}`) === 1,
  set: (day: number, isSeen: boolean): void => storage.set(`${Seen.packs}${day}`, isSeen ? 1 : 0),
}

/** Goals of the first seven days, the points that they bring, and what was recharged meanwhile. */
export class SevenGoalModel extends GoalModel {
  declare static readonly ins: SevenGoalModel

  protected readonly event = { place: 0, quests: 'WeeksQuest', red: SevenGoalVal.Red.targetTask } as const

  /** A new day of the event has begun: its packs are news again. */
  override updateInfo(info: { readonly day: number; readonly end_time: number }): void {
    const { day } = info
    if (storage.getNumber(Seen.day) !== day) {
      // a day that no table has is no reason to count up to it
      for (let one = 1; one <= Math.min(day, this.maxDay); one++) {
        seenPacks.set(one, false)
      }
      storage.set(Seen.day, day)
    }
    super.updateInfo(info)
  }

  /** in yuan */
  getTotalMoney(): number {
    return Math.round((this.get(RECHARGED) ?? 0) / CENTS)
  }

  getTotalState(id: number): number | undefined {
    return this.get(id + RECHARGED)
  }

  /** the highest milestone of points that was claimed */
  getScoreAwardIdx(): number {
    return this.get(MILESTONE) ?? 0
  }

  /** How full a bar is on which every threshold has an equal share. */
  getBarRateByVals(thresholds: readonly number[], value: number, base = 0): number {
    return barRate(thresholds, value, base)
  }
}
