import { BaseModel } from '../../app/BaseModel'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { checkOpenByType, getSerTypeByChannel } from './channels'
import { likeKey } from './rules'

export const ChatRankVal = { Red: { like: 702703 }, _default: {} } as const

/** The ranked players whom this player has liked. */
export class ChatRankModel extends BaseModel {
  declare static readonly ins: ChatRankModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(ChatRankVal._default, notify)
  }

  checkLikeByTypeAndRank(likeType: number, rank: number): number {
    return this.get(likeKey(likeType, rank)) ?? 0
  }

  /** The channel shows a ranked player whom this player hasn't liked yet. */
  waitsIn(channel: number): boolean {
    const chat = models.ChatModel
    const { push_channel } = zq.cfg.get('Tips').get('ChatConfig')
    return (
      checkOpenByType(getSerTypeByChannel(channel)) &&
      chat.likeTypes.filter((likeType) => push_channel[likeType] === channel).some((likeType) => this.canLike(likeType))
    )
  }

  /** Tells whether a player of the ranking can still be liked. */
  canLike(likeType: number): boolean {
    const ranks = [...models.ChatModel.getRankChatByType(likeType).keys()]
    return ranks.some((rank) => !this.checkLikeByTypeAndRank(likeType, rank))
  }

  protected override checkRed(): void {
    const channels: readonly number[] = Object.values(zq.cfg.get('Tips').get('ChatConfig').push_channel)
    zq.rd.setRdTimes(ChatRankVal.Red.like, Number(channels.some((channel) => this.waitsIn(channel))))
  }
}
