import { models } from '../../app/registry'
import { DAY } from '../../app/spans'

/** Who has missed days can't reach the last ones any more: an event promises only what can still come. */
export function reachable<Day extends { readonly id: number }>(
  rows: readonly Day[],
  today: number,
  actId: number,
): Day[] {
  const daysLeft = Math.max(0, Math.ceil(models.YunModel.getActLeftTime(actId) / DAY) - 1)
  return rows.filter(({ id }) => id <= today + daysLeft)
}
