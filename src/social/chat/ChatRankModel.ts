import { BaseModel } from '../../app/BaseModel'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { checkOpenByType, getSerTypeByChannel } from './channels'

export const ChatRankVal = { Red: { like: 702703 }, _default: {} } as const

const PLACES_A_RANKING = 1000

/** Whom of the ranked the player has liked. */
export class ChatRankModel extends BaseModel {
  declare static readonly ins: ChatRankModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(ChatRankVal._default, notify)
  }

  override onSetMetaDatas(): void {
    this.checkRed()
  }

  checkLikeByTypeAndRank(likeType: number, rank: number): number {
    return this.get(PLACES_A_RANKING * likeType + rank) ?? 0
  }

  override checkRed(): void {
    const chat = models.ChatModel
    const { push_channel } = zq.cfg.get('Tips').get('ChatConfig')
    const waits = chat.likeTypes
      .filter((likeType) => checkOpenByType(getSerTypeByChannel(push_channel[likeType] ?? 0)))
      .some((likeType) =>
        [...chat.getRankChatByType(likeType).keys()].some((rank) => !this.checkLikeByTypeAndRank(likeType, rank)),
      )
    zq.rd.setRdTimes(ChatRankVal.Red.like, Number(waits))
  }
}
