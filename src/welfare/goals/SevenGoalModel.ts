import { CENTS } from '../../app/items/things'
import { storage } from '../../framework'
import { barRate } from './barRate'
import { GoalModel } from './GoalModel'
import { MILESTONE, RECHARGED, totalKey } from './rules'

export const SevenGoalVal = {
  Red: { target: 70200801, targetOrder: 7020080101, targetTask: 7020080102, gift: 70200802 },
} as const

/** keys in the local store: the last known day of the event, and the days whose packs the player has seen */
const Seen = { day: 'SevenGoalBuyCurDay', packs: 'SevenGoalBuy' } as const

export const seenPacks = {
  isSeen: (day: number): boolean => storage.getNumber(`${Seen.packs}${day}`) === 1,
  set: (day: number, isSeen: boolean): void => storage.set(`${Seen.packs}${day}`, isSeen ? 1 : 0),
}

/** The goals of the first seven days, their points, and the money that the player has recharged in these days. */
export class SevenGoalModel extends GoalModel {
  declare static readonly ins: SevenGoalModel

  protected readonly event = { place: 0, quests: 'WeeksQuest', red: SevenGoalVal.Red.targetTask } as const

  /** Marks the packs as unseen when a new day of the event has begun. */
  override updateInfo(info: { readonly day: number; readonly end_time: number }): void {
    const { day } = info
    if (storage.getNumber(Seen.day) !== day) {
      // the server may name a much later day than the tables have
      for (let one = 1; one <= Math.min(day, this.maxDay); one++) {
        seenPacks.set(one, false)
      }
      storage.set(Seen.day, day)
    }
    super.updateInfo(info)
  }

  /** Returns the recharged money in yuan. */
  getTotalMoney(): number {
    return Math.round((this.get(RECHARGED) ?? 0) / CENTS)
  }

  getTotalState(id: number): number | undefined {
    return this.get(totalKey(id))
  }

  /** Returns the highest milestone whose award was claimed. */
  getScoreAwardIdx(): number {
    return this.get(MILESTONE) ?? 0
  }

  /** Returns how full a bar is if its thresholds have equal distances. */
  getBarRateByVals(thresholds: readonly number[], value: number, base = 0): number {
    return barRate(thresholds, value, base)
  }
}
