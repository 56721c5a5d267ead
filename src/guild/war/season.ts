// The times of the war: by the season that servers share, and by the clock every day.

import { CrossModel } from '../../app/CrossModel'
import { checkOpenLimit } from '../../app/items/openLimit'
import { localized } from '../../app/items/texts'
import { DAY } from '../../app/spans'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui/names'
import './tables'

/**
 * The begin and end are on the scale of the server's time; left_day is in whole days and is 0 once
 * the season is open.
 */
export interface WarSeason {
  readonly isOpen: boolean
  readonly begin_time: number
  readonly end_time: number
  readonly left_day: number
}

const config = () => zq.cfg.get('Faction').get('Config')
const now = (): number => zq.timer.getServerTime()

/** Seconds since midnight for a time that is written as a number, such as 93000. */
export const transTime = (time: number): number => DateUtils.getTimeByHHMMSS(time)

/**
 * Picks the rule by the current step, dlc + link_step: at 0 the begin is counted from season_end,
 * at the configured step from season_begin, and at any other step season_begin itself decides.
 */
function rulesOfSeason(): Omit<WarSeason, 'left_day'> {
  const {
    dlc = 0,
    link_step = 0,
    season_begin = 0,
    season_end = 0,
    cross_step_days = [],
  } = CrossModel.ins.crossData ?? {}
  const [step, day] = config().open
  const current = dlc + link_step
  // Days count from 1, so day 1 adds no delay and day 3 adds two days.
  const delay = DAY * (day - 1)
  if (current === 0) {
    return { isOpen: false, begin_time: season_end + delay, end_time: 0 }
  }
  if (current === step) {
    // With day 3 the entry must be -2 or less. A missing entry counts as 1, which keeps the season
    // closed.
    const isOpen = (cross_step_days[step - 1] ?? 1) <= -(day - 1)
    return { isOpen, begin_time: season_begin + delay, end_time: season_end }
  }
  return { isOpen: now() >= season_begin, begin_time: season_begin, end_time: season_end }
}

export function getSeason(): WarSeason {
  const season = rulesOfSeason()
  // Rounded down: 2.5 days before the begin gives 2, and isOpenSeason adds 1 to show 3.
  return { ...season, left_day: season.isOpen ? 0 : Math.floor(Math.abs(season.begin_time - now()) / DAY) }
}

export function isOpenSeason(showsWhy: boolean): boolean {
  const { isOpen, left_day } = getSeason()
  if (!isOpen) {
    say(showsWhy, localized('common.weidaokaiqi', [left_day + 1]))
    return false
  }
  // The last day before season_end no longer counts as open here, although getSeason still reports
  // isOpen for it.
  const isEnding = (CrossModel.ins.crossData?.season_end ?? 0) - now() < DAY
  if (isEnding && showsWhy) {
    zq.module.toast(Tip.guildWarIsOver)
  }
  return !isEnding
}

/** "09:30:00-21:30:00" */
export const getTimeDec = (): string =>
  config()
    .everyday_time.map((time) => DateUtils.getTimeByLakh(time))
    .join('-')

/** Seconds until today's fights end; -1 outside their hours. */
export function secondsLeft(): number {
  const [begin, end] = config().everyday_time.map(transTime) as [number, number]
  const time = DateUtils.getDayPastTime()
  // Both ends are included. For 09:30 to 21:30, noon gives 77400 - 43200 = 34200. The last second
  // gives 0, which still counts as open because isWarOpen tests for less than 0.
  return time >= begin && time <= end ? end - time : -1
}

function say(isWanted: boolean, words: string): void {
  if (isWanted) {
    zq.module.toast(words)
  }
}

/** Whether the player may fight now; `showsWhy` shows the first reason against it. */
export function isWarOpen(takesPart: boolean, showsWhy: boolean): boolean {
  // Checks run from the season to the hours to the player's part, and each failure returns at
  // once, so at most one of these reasons is shown.
  if (!checkOpenLimit(uiidOf('GuildWarPage'), false) || !isOpenSeason(showsWhy)) {
    return false
  }
  if (secondsLeft() < 0) {
    say(showsWhy, `${localized('guild.meiir')}${getTimeDec()}`)
    return false
  }
  say(showsWhy && !takesPart, localized('guild.warAbsent'))
  return takesPart
}
