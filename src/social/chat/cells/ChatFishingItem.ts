/*
 * Shows a fish that a player has shared, with its picture, quality colour, points and place.
 * Drawing unpacks the line with sharedFish and looks the fish up in the open contest; a tap on the
 * fish unpacks the line again and opens the tip view. The event id found while drawing is kept in
 * the cell, and the tap relies on it.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { DateUtils } from '../../../app/utils/DateUtils'
import { StringUtils } from '../../../app/utils/StringUtils'
import { register } from '../../../engine'
import { contestOf } from '../../../life/fishing/FishItem'
import { FishingVar } from '../../../life/fishing/FishingVar'
import { percentOf, waterPicture } from '../../../life/fishing/pictures'
import { pointsOf } from '../../../life/fishing/rules'
import { openContest, sharedFish } from '../fishing'
import type { ChatInfo } from '../lines'
import { ChatCell } from './ChatCell'

const PLACES = 10

/** A fish that a player shares. */
export class ChatFishingItem extends ChatCell {
  /** the event, looked up once */
  private actId = 0

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('fishBtn', this.showFish)
  }

  protected override drawLine(line: ChatInfo): void {
    const { send_time = 0, role_id = 0, name } = line
    // Zero counts as not found, so the lookup is repeated at the next draw; any other id is kept.
    this.actId ||= openContest()
    const server = this.localized('common.server_name', [GameUtils.roleID2SID(role_id)])
    // Replaces the name that ChatCell has just written, so the server stands in front outside the
    // cross channel too.
    this.updateLabel('lbName', `[${server}]${name}`)
    this.updateLabel('lbTitle', DateUtils.getFormatBySecond8(Number(send_time), 2))
    const { fish, perfect, place } = sharedFish(line)
    const model = this.actId ? contestOf(this.actId) : null
    const row = model?.fishRow(fish)
    // Without an event, or without a row for this fish, the box is hidden and nothing inside it is
    // updated.
    this.setShown('boxFish', !!row)
    if (model && row) {
      const points = pointsOf(row, perfect)
      this.updateImg('imgBg', `chat17#gb_fx${row.quality}`, false)
      this.updateImg('fishImg', waterPicture(model, `fish_${fish}`), false)
      const label = this.updateLabel('fishName', row.name)
      if (label) {
        label.colour = CfgUtils.getQualityColor(row.quality, 3)
      }
      this.updateLabel('perfactTxt', perfect > 0 ? `${model.text('wmd')}：${percentOf(perfect)}` : '')
      this.updateLabel('jifenTxt', points > 0 ? `${model.text('dyjf')}：${points}` : '')
      // Places 1 to 10 get a badge; 0 and 11 hide it and empty its label.
      const hasPlace = place >= 1 && place <= PLACES
      this.setShown('ranktxtBg', hasPlace)
      this.updateLabel('rankTxt', hasPlace ? this.localized('rank.allRank', [StringUtils.translateNumber(place)]) : '')
    }
  }

  protected override serverOf(line: ChatInfo): number {
    // The server comes with the shared fish, and ChatCell passes it on when a tap on the head
    // opens the player's card.
    return sharedFish(line).nid
  }

  private showFish(): void {
    const { fish: id, perfect: percent, place: rankTag } = sharedFish(this.line)
    const { actId } = this
    const tip = { showName: true, tipsShowRank: true, tipsShowShare: false }
    contestOf(actId).openView(FishingVar.View.ItemTipView, { actId, id, percent, rankTag, ...tip })
  }
}

register('ChatFishingItem', ChatFishingItem)
