/*
 * Shows the stamina, a box for each kind of treasure, and the list of treasures that can be taken.
 * Opening the tab requests the list; the store keeps the answer, and the drawing methods read it
 * from there, once a second as well, because the times run on. A tap on a box harvests, opens the
 * treasure's window or scrolls the list, depending on the state of the player's own treasure of
 * that kind.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BasePanelComp, XList } from '../../ui'
import './SpiritTreasureBox'
import './SpiritTreasureItem'
import { treasureRows } from './SpiritTreasureStore'
import { TreasureVal } from './TreasureVal'
import type { TreasureRow } from './tables'

/** The tab with the player's own treasures, and those that the player could take. */
export class SpiritTreasureView extends BasePanelComp<undefined> {
  /** after a fight the new window opens before the old one closes: only the latest one is valid */
  private static shown: SpiritTreasureView | null = null

  private get store(): typeof models.FriendModel {
    return models.FriendModel
  }

  override initEvents(): void {
    // after a reconnection the server no longer sends news of treasures: the client requests the list again
    this.addEvent('GameReconnectSuc', this.askForList)
    // The list is redrawn too, not just its times: an occupied treasure drops out of
    // getSpiritTreasureData as soon as its remaining time reaches 0.
    this.addEvent('GlobalPerSecond', this.drawTimes)
    this.setOnClickButton('btnAdd', this.buyStamina)
    this.setOnClickButton('btnRecord', () => zq.module.open(UIID.SpiritTreasureRecordView))
  }

  override initShow(): void {
    // The rows are copied first because reverse works in place and would turn round the
    // configuration's own array.
    const boxes = this.updateXList('listBox', [...treasureRows()].reverse())
    boxes.setClickListener(({ itemData }: { itemData: TreasureRow }) => this.onBox(itemData))
    this.updateImg('imgStamina', CfgUtils.getIconByCode(zq.cfg.get('Friend').get('Friend').ability_name))
    SpiritTreasureView.shown = this
    this.askForList()
    this.keepDrawn(this.drawStamina)
    this.keepDrawn(this.drawTreasures)
  }

  private askForList(): void {
    zq.proxy.friendProxy.reqLingbaoData(TreasureVal.List.open)
  }

  private drawTimes(): void {
    this.drawStamina()
    this.drawTreasures()
  }

  private drawTreasures(): void {
    // While the list is unknown, nothing is drawn, so an unanswered request isn't shown as an
    // empty list.
    if (this.store.knowsTreasures) {
      this.updateXList('listView', this.store.getSpiritTreasureData())
    }
  }

  // ---------------------------------------------------------------- stamina

  private drawStamina(): void {
    const left = this.store.getCoolDownTime()
    this.updateLabel(
      'labStamina',
      `${this.store.getCurrentPower()}/${zq.cfg.get('Friend').get('Friend').ability_limit}`,
    )
    this.setShown('nodeCoolDown', left > 0)
    this.updateLabel('labCoolDown', DateUtils.getFormatBySecond1(left))
  }

  private buyStamina(): void {
    // Stamina is sold only below the limit: with a limit of 100, 99 opens the window and 100 gives
    // the message.
    if (this.store.getCurrentPower() < zq.cfg.get('Friend').get('Friend').ability_limit) {
      zq.module.open(UIID.SpiritTreasureBuyView)
    } else {
      zq.module.toast('friend.tilizuidatishi', true)
    }
  }

  // ---------------------------------------------------------------- boxes

  private onBox({ id }: TreasureRow): void {
    const own = this.store.getOwnSpiritTreasureDataById(id)
    // Until the server has sent the player's treasures, the store has no entry for any kind, and a
    // tap does nothing.
    if (!own) {
      return
    }
    if (!own.uiq_id) {
      zq.module.toast('friend.kongbaoxiangtishi', true)
      this.scrollTo(id)
    } else if (!this.store.checkSpiritTreasureCanGet(own)) {
      // Reached while the treasure still grows, and also when it is ripe but the day's harvests of
      // its kind are used up.
      zq.module.open(UIID.SpiritTreasureOccupyView, own)
    } else {
      zq.proxy.friendProxy.reqGainAward({ uiq_id: own.uiq_id, type: TreasureVal.Harvest.grown })
    }
  }

  private scrollTo(kind: number): void {
    // The index is valid for the list view because both come from getSpiritTreasureData, with the
    // same filter and order. It is -1 when no treasure of the kind is listed.
    const at = this.store.getSpiritTreasureData().findIndex(({ data }) => data.id === kind)
    if (at >= 0) {
      this.get('listView', XList)?.scrollTo(at, 0.2)
    }
  }

  override onDispose(): void {
    // If a newer view has taken over shown, the old one must stay silent, or the server would be
    // told that the tab is closed while it is open.
    if (SpiritTreasureView.shown === this) {
      SpiritTreasureView.shown = null
      zq.proxy.friendProxy.reqLingbaoData(TreasureVal.List.closed)
    }
  }
}

register('SpiritTreasureView', SpiritTreasureView)
