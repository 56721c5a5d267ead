import { localized } from '../../../app/items/texts'
import { models, UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { StringUtils } from '../../../app/utils/StringUtils'
import { zq } from '../../../app/zq'
import type { CityActivityRow } from '../../../home/frame/notices/tables'

/** modules of activities that need a guild */
const OF_GUILDS: readonly string[] = ['516', '3701']
const SUNDAY = 7

export const allActivities = (): readonly CityActivityRow[] => zq.cfg.get('City').get('WeeklyCalendar').values

/** in the order of the table; Monday is 1 */
export const activitiesOn = (weekday: number): CityActivityRow[] =>
  allActivities().filter(({ day }) => day?.includes(weekday))

/** begins and ends, as seconds since midnight */
export const secondsOf = ({ time }: CityActivityRow): readonly number[] =>
  time.map((one) => DateUtils.getTimeByHHMMSS(one))

/** "19:30~20:00" */
export const hoursOf = (row: CityActivityRow): string => secondsOf(row).map(DateUtils.getFormatBySecond17).join('~')

/** False when the activity needs a guild and the player has none; then a toast tells so. */
export function hasGuildFor({ module }: CityActivityRow): boolean {
  const lacks = OF_GUILDS.includes(String(module)) && !Number(models.GuildModel.guild_id)
  if (lacks) {
    zq.module.toast('guild.qjrzm', true)
  }
  return !lacks
}

/** The fire burns in the city itself. */
export const isInCity = ({ module }: CityActivityRow): boolean => Number(module) === UIID.HeavenSceneWin

/**
 * Opens the city, the page of activities and the activity in this order, so that their layers don't depend on loading times.
 */
export async function openActivity(row: CityActivityRow): Promise<void> {
  await zq.module.openAsync(UIID.HeavenSceneWin)
  if (!isInCity(row)) {
    await zq.module.openAsync(UIID.HeavenActivityPage, { tabIdx: row.type })
    zq.module.openModule(row.module)
  }
}

/** The days of an activity in words. */
export function daysInWords(days: readonly number[]): string {
  const names = days.map((day) => {
    const name = day === SUNDAY ? localized('time.dd') : StringUtils.translateNumber(day)
    return `${localized('common.week')}${name}`
  })
  return `${names.join('、')}${localized('common.open')}`
}
