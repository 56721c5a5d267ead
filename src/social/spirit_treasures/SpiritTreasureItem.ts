/*
 * Shows one entry of the treasure list with its holder, time and a button that names what the
 * player can do. The entry is drawn when its data changes, and both the button and the icon lead
 * to the same check before the window of the treasure opens.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BtnColorType, XButton, XListItem } from '../../ui'
import { isOwn, secondsLeft, type TreasureEntry, treasureRow } from './SpiritTreasureStore'

/** A treasure that is free, or that another player holds. */
export class SpiritTreasureItem extends XListItem<TreasureEntry> {
  override initEvents(): void {
    this.setOnClickButton('btnTake', this.look)
    this.setOnClickButton('btnIcon', this.look)
  }

  override dataChanged(): void {
    const { data, role_name, power, guild_id } = this.data
    // An id without a table row gives an empty name and quality 0, so the entry can still be
    // drawn.
    const { name = '', quality = 0 } = treasureRow(data.id) ?? {}
    const isTaken = data.occupy_role_id > 0
    this.updateImg('imgQuality', `common1#itembox_zz${quality}`)
    this.updateImg('imgIcon', `picture@itemicon/${data.id}`)
    this.updateLabel('labName', { text: name, colour: CfgUtils.getQualityColor(quality) })
    this.setShown('nodeHolder', isTaken)
    this.updateLabel('labRole', role_name)
    this.updateLabel('labPower', `${this.localized('copy.zl')}${MathUtls.toOneSimple(power)}`)
    // A guild id of 0 must not match, or two players without a guild could pass for mates. Both
    // sides become strings because the ids may differ in type.
    const isMate = guild_id > 0 && String(guild_id) === String(models.GuildModel.guild_id)
    this.setShown('labGuild', isTaken && !isOwn(data) && isMate)
    this.showTime()
    this.showButton()
  }

  private showTime(): void {
    const { data } = this.data
    // A free treasure shows the whole time it needs, a held one what remains of it. This class
    // listens to no clock event, so the time stands until the data changes.
    const left = data.occupy_role_id ? secondsLeft(data) : (treasureRow(data.id)?.receive ?? 0)
    const words = left > 0 ? this.localized('friend.houshouhuo', DateUtils.getFormatBySecond1(left)) : ''
    this.updateLabel('labTime', words)
  }

  private showButton(): void {
    const { data } = this.data
    // Ownership is checked first: an own treasure has a holder as well and would otherwise be
    // offered for robbery.
    const [word, style] = isOwn(data)
      ? (['friend.yizhanling', BtnColorType.Small_Green_Grey] as const)
      : data.occupy_role_id > 0
        ? (['friend.qiangduo', BtnColorType.Small_Green] as const)
        : (['friend.kezhanling', BtnColorType.Small_Yellow] as const)
    this.get('btnTake', XButton)?.setBtnLabel(this.localized(word)).setDefaultBgByType(style)
  }

  private look(): void {
    const { data } = this.data
    const { name = '', quality = 0 } = treasureRow(data.id) ?? {}
    const { FriendModel } = models
    // A treasure the player already holds can be opened at any time. Another one is turned away
    // with a message if the player already occupies one of the same quality.
    if (FriendModel.getOwnSpiritTreasureInfoByUid(data.uiq_id) || !FriendModel.checkOccupySameQuality(quality)) {
      zq.module.open(UIID.SpiritTreasureOccupyView, data)
    } else {
      zq.module.toast('friend.zhanlingtishi', true, [name])
    }
  }
}

register('SpiritTreasureItem', SpiritTreasureItem)
