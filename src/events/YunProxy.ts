import type { Message } from '../../proto'
import { BaseProxy } from '../app/BaseProxy'
import { type MessageBody, models } from '../app/registry'
import { zq } from '../app/zq'

/** what is told of fishing contests -> the method of their model that takes it */
const FISHING = {
  31508: 'resFishingSingleRankInfo',
  40401: 'resFishingGroundInfo',
  40402: 'resFishingGrounds',
  40403: 'resFishingPlayerInfo',
  40404: 'resFishingFightInfo',
  40405: 'resFishingPackageInfo',
  40406: 'resOffFishingResInfo',
} as const
type Hears = { readonly [method: string]: ((body: unknown) => void) | undefined }

/** What players do in limited-time events, and what the server tells of them. */
export class YunProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(37701, (_, event) => models.YunModel.setActTotalData(event))
    this.onMsg(37702, this.onRecord)
    this.onMsg(37703, (_, quest) => zq.gms.dispatchEvent('PopPrayTips', quest))
    this.onMsg(37704, (_, result) => zq.gms.dispatchEvent('YunAction', result))
    this.onMsg(37705, (_, { id }) => models.YunModel.setOpenedAct(id))
    this.onMsg(37706, (_, time) => models.YunModel.setActTime(time))
    this.hearOfFishing()
  }

  private hearOfFishing(): void {
    for (const [message, method] of Object.entries(FISHING)) {
      this.onMsg(Number(message) as keyof typeof FISHING, (_, body) => {
        const contest = body.id ? models.YunModel.getModel(body.id) : undefined
        ;(contest as Hears | undefined)?.[method]?.call(contest, body)
      })
    }
  }

  private onRecord(_: string, record: Message<'Res_Event_Record'>): void {
    models.YunModel.setLogs(record)
    zq.gms.dispatchEvent('YunyingRecordUpdate', record)
  }

  reqAction(body: MessageBody<17701>): void {
    this.sendMsg(17701, body)
  }

  /** The records come one by one and replace those that were known. */
  reqRecord(id: number): void {
    models.YunModel.clearLogs(id)
    this.sendMsg(17702, { id })
  }
}
