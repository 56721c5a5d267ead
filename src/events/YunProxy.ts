/*
 * Carries messages about limited-time events from the server into YunModel or on to listeners of
 * zq.gms, and sends the requests the other way. Fishing messages take a longer path: a table gives
 * the method's name, and the model found by the body's id receives the body. Records requested
 * through reqRecord come back one at a time and pass through onRecord.
 */
import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { BaseProxy } from '../app/BaseProxy'
import { type MessageBody, models } from '../app/registry'
import { zq } from '../app/zq'

/** message about fishing contests -> method of their model */
const FISHING = {
  [Tell.anglers]: 'resFishingSingleRankInfo',
  [Tell.fishingGround]: 'resFishingGroundInfo',
  [Tell.fishingGrounds]: 'resFishingGrounds',
  [Tell.fishingCatch]: 'resFishingPlayerInfo',
  [Tell.fishingFight]: 'resFishingFightInfo',
  [Tell.fishingCreel]: 'resFishingPackageInfo',
  [Tell.fishingAway]: 'resOffFishingResInfo',
} as const
/**
 * A lookup by name may find no method on a model, so the result can be undefined and the call has
 * to be optional.
 */
type Hears = { readonly [method: string]: ((body: unknown) => void) | undefined }

/** Sends the requests of limited-time events, and stores the server's messages about them. */
export class YunProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.event, (_, event) => models.YunModel.setActTotalData(event))
    this.onMsg(Tell.eventRecord, this.onRecord)
    this.onMsg(Tell.eventQuest, (_, quest) => zq.gms.dispatchEvent('PopPrayTips', quest))
    this.onMsg(Tell.eventAction, (_, result) => zq.gms.dispatchEvent('YunAction', result))
    this.onMsg(Tell.eventOpened, (_, { id }) => models.YunModel.setOpenedAct(id))
    this.onMsg(Tell.eventTime, (_, time) => models.YunModel.setActTime(time))
    this.hearOfFishing()
  }

  private hearOfFishing(): void {
    // Object.entries gives the message ids as strings, so each is turned back into a number before
    // it is registered.
    for (const [message, method] of Object.entries(FISHING)) {
      this.onMsg(Number(message) as keyof typeof FISHING, (_, body) => {
        // A body without an id, or with id 0, has no contest and is dropped silently.
        const contest = body.id ? models.YunModel.getModel(body.id) : undefined
        ;(contest as Hears | undefined)?.[method]?.call(contest, body)
      })
    }
  }

  private onRecord(_: string, record: Message<'Res_Event_Record'>): void {
    // Stored before the dispatch, so a listener that reads the model already finds this record.
    models.YunModel.setLogs(record)
    zq.gms.dispatchEvent('YunyingRecordUpdate', record)
  }

  reqAction(body: MessageBody<typeof Ask.eventAction>): void {
    this.sendMsg(Ask.eventAction, body)
  }

  /** Requests the records of an event. They arrive one by one, so the old ones are deleted first. */
  reqRecord(id: number): void {
    models.YunModel.clearLogs(id)
    this.sendMsg(Ask.eventRecords, { id })
  }
}
