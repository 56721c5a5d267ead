import { models } from '../../app/registry'
import { DAY } from '../../app/spans'

/** Gives the days that the player can still reach before the event ends, so that no other awards are promised. */
export function reachable<Day extends { readonly id: number }>(
  rows: readonly Day[],
  today: number,
  actId: number,
): Day[] {
  const daysLeft = Math.max(0, Math.ceil(models.YunModel.getActLeftTime(actId) / DAY) - 1)
  return rows.filter(({ id }) => id <= today + daysLeft)
}
