/*
 * Lists the guilds that the model's robList holds, in two lists sorted out by their flag, with the
 * boxes on each territory. Opening the window and the refresh button both send a request for the
 * list, and the button is blocked until the waiting time from the config is over. A row's button
 * closes the window and leads to that guild's territory.
 */
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XButton, XListItem } from '../../ui'
import { GuildFlagIcon } from '../GuildFlagIcon'
import { BoxState, type EscortBox, GuildTransNewModel, type RobGuild } from './GuildTransNewModel'
import { boxImage, goToTerritory } from './looks'
import { GuildTransVal } from './rules'

const { Rivals, Keys } = GuildTransVal

/**
 * The window passes its own close along in each entry, since a row has no other link to the window
 * here.
 */
interface RobEntry extends RobGuild {
  readonly close: () => void
}

/** Lists guilds whose boxes can be robbed. */
export class GuildTransRobWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnReflash', () => zq.proxy.guild.reqTransRobList(1))
    // The label counts down, so it is written anew each second; the same call unlocks the button
    // when the time is over.
    this.addEvent('GlobalPerSecond', this.drawButton)
  }

  override initView(): void {
    this.keepAsked(() => zq.proxy.guild.reqTransRobList(0))
    this.keepDrawn(this.drawRivals)
    this.keepDrawn(this.drawButton)
  }

  private drawRivals(): void {
    const close = () => this.close()
    // The near guilds come before the far ones because the groups are filtered apart and then
    // joined. A guild whose flag is none of the three groups appears in neither list.
    const entriesOf = (group: number): RobEntry[] =>
      GuildTransNewModel.ins.robList.list.filter(({ flag }) => flag === group).map((guild) => ({ ...guild, close }))
    this.updateXList('list1', [...entriesOf(Rivals.near), ...entriesOf(Rivals.far)])
    this.updateXList('list2', entriesOf(Rivals.robbers))
  }

  private drawButton(): void {
    const { ins } = GuildTransNewModel
    // With the last refresh at 1000, a refresh_time of 30 and the time now 1012, 18 are left. From
    // 0 downwards the button can be clicked and shows its word again.
    const left = ins.value(Keys.reflash_time) + ins.config.refresh_time - zq.timer.getServerTime()
    this.get('btnReflash', XButton)
      ?.setBtnLabel(left > 0 ? DateUtils.getFormatBySecond10(left) : this.localized('guild.shauixn'))
      .setGrayScale(left > 0)
      .setClickEnable(left <= 0)
  }
}

/** A guild, with the boxes on its territory. */
export class GuildTransRobItem extends XListItem<RobEntry> {
  override initEvents(): void {
    this.setOnClickButton('btnGo', () => {
      // Read at the click and not when the handler is bound, so the button follows the entry that
      // the row holds at that moment.
      const { guild, close } = this.data
      close()
      goToTerritory(guild.id)
    })
  }

  override dataChanged(): void {
    const { guild, boxes } = this.data
    this.get('flagIcon', GuildFlagIcon)?.setData(guild)
    this.updateLabel('labName', guild.name)
    this.updateLabel('labLevel', this.localized('common.Lv', [guild.level]))
    const { ins } = GuildTransNewModel
    // Empty boxes are left out, so a row shows only what still stands or is being carried.
    this.updateXList(
      'listBox',
      boxes.filter((box) => ins.getBoxState(box) !== BoxState.empty),
    )
  }
}

export class GuildTransRobBox extends XListItem<EscortBox> {
  override dataChanged(): void {
    this.updateImg('imgBox', boxImage(this.data))
    this.updateLabel('labLevel', `Lv.${this.data.level}`)
  }
}

register('GuildTransRobItem', GuildTransRobItem)
register('GuildTransRobBox', GuildTransRobBox)
