import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { Season } from './GuildFreepkModel'
import { GuildFreepkVal } from './GuildFreepkVal'

const { startTime, endTime } = GuildFreepkVal.Keys

/** When the fights begin, or how long they still go on. */
export function seasonWords(): string {
  const model = models.GuildFreepkModel
  switch (model.season) {
    case Season.none:
      return '赛季未开启'
    case Season.ahead:
      return `当天赛季开始时间：${DateUtils.getFormatBySecond5(model.get(startTime) ?? 0, 3)}`
    case Season.running:
      return `赛季剩余：${DateUtils.getFormatBySecond3_2((model.get(endTime) ?? 0) - zq.timer.getServerTime())}`
    default:
      return '赛季已结束'
  }
}
