/** seconds */
export const [MINUTE, HOUR, DAY, WEEK] = [60, 3600, 86_400, 604_800] as const
/** days */
export const WEEK_DAYS = 7
/** from Monday to Sunday */
export const WEEKDAYS = [1, 2, 3, 4, 5, 6, 7] as const
