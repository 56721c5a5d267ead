/** seconds */
export const [MINUTE, HOUR, DAY, WEEK] = [60, 3600, 86_400, 604_800] as const
/** days */
export const WEEK_DAYS = 7
