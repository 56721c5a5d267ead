/*
 * Turns the season's state into a text for the player, using the times in the model and the
 * server's clock.
 */
import { localized } from '../../app/items/texts'
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { Season } from './GuildFreepkModel'
import { GuildFreepkVal } from './GuildFreepkVal'

const { startTime, endTime } = GuildFreepkVal.Keys

/** The time until the fights begin or end, in words. */
export function seasonWords(): string {
  const model = models.GuildFreepkModel
  switch (model.season) {
    case Season.none:
      return localized('melee.notBegun')
    case Season.ahead:
      return localized('melee.beginsAt', [DateUtils.getFormatBySecond5(model.get(startTime) ?? 0, 3)])
    case Season.running:
      // The end is stored as a moment, so the server's time is subtracted: an end at 5000 seen at
      // 1400 leaves 3600 seconds.
      return localized('melee.endsIn', [
        DateUtils.getFormatBySecond3_2((model.get(endTime) ?? 0) - zq.timer.getServerTime()),
      ])
    // Any state not named above reads as a season that has ended.
    default:
      return localized('melee.seasonEnded')
  }
}
