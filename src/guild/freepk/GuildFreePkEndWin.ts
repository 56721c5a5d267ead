/*
 * Shows the outcome of a finished match from the result kept in the model: reward, number beaten,
 * both scores and a headline. The headline is chosen by the number beaten and filled with the
 * server's name, which may become known later. Closing the window discards the result.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { replaceText } from '../../app/items/texts'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { playHeadline } from '../../partners/growth/headline'
import { RoleImage } from '../../role/widgets/RoleImage'
import { BaseWinComp } from '../../ui'

const HEADLINE = 50000141
/** numbers from here on mean a whole beaten guild */
const WHOLE = 1000

/** Shows the results of a match. */
export class GuildFreePkEndWin extends BaseWinComp<undefined> {
  override initView(): void {
    const { endBackInfo } = models.GuildFreepkModel
    playHeadline(this.get('anim'), HEADLINE)
    this.get('RoleImage', RoleImage)?.setViewData({ role_id: models.RoleModel.role_id, tag: this._uiid })
    if (!endBackInfo) {
      return
    }
    const { award, win_times, score, rival_score, guild_id } = endBackInfo
    const [first] = award
    // Only the first award is shown; without one the whole box is hidden.
    this.setShown('itemNode', !!first)
    if (first) {
      this.updateLabel('itemName', `${CfgUtils.getCfgByCode(first.key)?.name ?? ''}:`)
      this.updateLabel('itemCount', first.value)
      this.updateImg('costIcon', CfgUtils.getIconByCode(first.key))
    }
    this.updateLabel('sucNum', win_times)
    this.updateLabel('myInfo', this.localized('melee.ownPoints', [score]))
    this.updateLabel('emyInfo', this.localized('melee.rivalPoints', [rival_score]))
    // Draws the headline with what is known now and again when the name arrives.
    this.showHeadline(this.getServerNameById(guild_id, (name) => this.showHeadline(name)))
  }

  /** By how many were beaten. */
  private showHeadline(server: string): void {
    // Read from the model again with defaults, because the name may arrive after onDispose has set
    // the result to null.
    const { name = '', win_times = 0, win = false } = models.GuildFreepkModel.endBackInfo ?? {}
    const lines = Object.entries(zq.cfg.get('Melee').get('Config').broadcast_2)
    const [tip] =
      lines.find(([, [low = 0, high]]) =>
        win ? low >= WHOLE : high !== undefined && low <= win_times && win_times <= high,
      ) ?? []
    const words = tip && zq.cfg.get('Tips').get('Tips').get(tip)?.dec
    if (words) {
      this.updateLabel('titLabel', replaceText(words, [server, name, win_times]))
    }
  }

  override onDispose(): void {
    models.GuildFreepkModel.endBackInfo = null
  }
}
