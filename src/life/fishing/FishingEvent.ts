/*
 * Gives the fishing models typed access to the tables of their event and one method for each
 * request. Reads go through getCfg and turn missing tables or rows into an empty list or null.
 * Requests go through ask, which adds the event id and the action, so the methods differ only in
 * what they put into key and value. Texts and pictures are found by the skin, which keeps contests
 * with different looks apart.
 */
import { Ask } from '../../../proto'
import { YunUtils } from '../../app/events/YunUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { type MessageBody, models } from '../../app/registry'
import type { ViewCallbacks } from '../../app/services'
import { zq } from '../../app/zq'
import { YunActModel } from '../../events/YunActModel'
import { FishingAction, placeOf } from './FishingVar'
import type { BaitRow, FetterRow, FishingConfig, FishLevelRow, FishRankingRow, FishRow, FishTaskRow } from './tables'

/** Reads the tables of a fishing contest and sends its requests. */
export abstract class FishingEvent extends YunActModel {
  /**
   * Gives undefined when getCfg has nothing, although the type does not say so.
   */
  get Config(): FishingConfig {
    return this.getCfg()?.get('Config')
  }

  protected rows<Row>(table: string): readonly Row[] {
    // The empty list lets callers search or map the rows without a check.
    return this.getCfg()?.get(table)?.values ?? []
  }

  fishRow(fish: number): FishRow | null {
    return this.getCfg()?.get('Fish')?.get(fish) ?? null
  }

  levelRow(level: number): FishLevelRow | null {
    return this.getCfg()?.get('Level')?.get(level) ?? null
  }

  get baits(): readonly BaitRow[] {
    return this.rows('Bait')
  }

  get fetters(): readonly FetterRow[] {
    return this.rows('Fetter')
  }

  get tasks(): readonly FishTaskRow[] {
    return this.rows('Task')
  }

  get rankings(): readonly FishRankingRow[] {
    return this.rows('Ranking')
  }

  /** name part of the texts, pictures and prefabs of this contest */
  get skin(): string {
    // Child type and skin joined, with 1 as the skin if none is configured. Child type 54 without
    // a skin gives 54_1, and its texts start with yunying54_1.
    return `${YunUtils.getChildType(this.type)}_${YunUtils.getActCfg(this.type)?.skin ?? 1}`
  }

  text(suffix: string, values?: unknown): string {
    return GameUtils.localized(`yunying${this.skin}.${suffix}`, values)
  }

  openView(view: number, data?: unknown, callbacks?: ViewCallbacks): void {
    // The event id goes along, so the view belongs to this contest even if others run beside it.
    models.YunModel.openOperateExtra(this.type, view, data, callbacks)
  }

  // ---------------------------------------------------------------- requests

  private ask(action: number, more: Partial<MessageBody<typeof Ask.eventAction>> = {}): void {
    // The fields in more are spread last, so a field passed there would win over id and action.
    zq.proxy.yunProxy.reqAction({ id: this.type, action, ...more })
  }

  reqGroundBaseInfo(): void {
    this.ask(FishingAction.grounds)
  }

  reqGroundInfoByIdx(key: number): void {
    this.ask(FishingAction.ground, { key })
  }

  reqChallenge(ground: number, seat: number): void {
    // Ground and seat travel as one number, the place, which groundOf and seatOf take apart again.
    this.ask(FishingAction.challenge, { key: placeOf(ground, seat) })
  }

  reqDispatch(ground: number, seat: number, partner: number): void {
    this.ask(FishingAction.dispatch, { key: placeOf(ground, seat), value: String(partner) })
  }

  reqCanclePosByKey(key: number): void {
    // The key is a place here, but a slot in reqUseBaitOrder.
    this.ask(FishingAction.recall, { key })
  }

  reqUseBaitOrder(key: number, value: string): void {
    this.ask(FishingAction.bait, { key, value })
  }

  /** Sends nothing after the end of the contest, when its page closes. */
  reqEnterFishingView(key: number): void {
    if (models.YunModel.checkOpen(this.type)) {
      this.ask(FishingAction.view, { key })
    }
  }

  reqPackageInfo(): void {
    this.ask(FishingAction.package)
  }

  reqOtherPackage(roleId: number | string, nid: number): void {
    // The key carries the server number and the value the player, as text because a role id may be
    // a number or a string.
    this.ask(FishingAction.otherPackage, { key: nid, value: String(roleId) })
  }

  reqLike(role: string): void {
    this.ask(FishingAction.like, { value: role })
  }

  reqActiveFetter(key: number): void {
    this.ask(FishingAction.fetter, { key })
  }

  reqTask(key: number): void {
    this.ask(FishingAction.task, { key })
  }

  reqFishingRank(fish: number): void {
    // The ranking of a single fish uses a message of its own and not the event action of the other
    // requests.
    zq.proxy.module.reqModuleAction(Ask.anglers, { id: this.type, fish })
  }
}
