/*
 * Draws one of the top places as a figure, a guild flag or both, or as an empty place. The view is
 * drawn when it is shown and again when new data comes while it is shown; data that comes earlier
 * waits in `_vdata`. A row without an index counts as free, which is how the ranking page and
 * window pass a free place.
 */
import { UIID } from '../app/registry'
import { register } from '../engine'
import { RoleImage } from '../role/widgets/RoleImage'
import { BaseViewComp } from '../ui'
import { figureOf } from './figureOf'
import { openGuild, openPlayer, showBadge, showFlag } from './marks'
import { RankEnum } from './RankEnum'
import type { RankRow } from './rankValue'
import { figureText } from './readings'

const { Type } = RankEnum
const GUILDS = 1000
const ALONE = { x: 0, scale: 1 } as const
const BESIDE = { x: -68, scale: 0.6 } as const

/** Shows one of the first three places of a ranking with the player's figure. */
export class RankModelItem extends BaseViewComp<RankRow> {
  override initEvents(): void {
    this.setOnClickButton('btnArea', () => openPlayer(this._vdata))
    this.setOnClickButton('btnGuild', () => openGuild(this._vdata))
  }

  override initShow(): void {
    this.updateView()
  }

  override setViewData(row: RankRow): this {
    super.setViewData(row)
    if (this.isShow) {
      this.updateView()
    }
    return this
  }

  private updateView(): void {
    const row = this._vdata
    const isThere = Number(row?.index ?? 0) > 0
    this.setShown('imgEmpty1', !isThere)
    this.setShown('nodeInfo', isThere)
    this.setShown('btnArea', isThere)
    const value = isThere ? figureText(row) : ''
    this.updateLabel('labValue1', value)
    this.setShown('imgInfoBg', value !== '')
    this.showName()
    showBadge(this, row ?? null)
    // Ranking 1 gives a figure alone, 17 a figure with the flag beside it, and 1001 a flag alone,
    // since 17 is a ranking of guilds with a number below 1000.
    const hasFigure = isThere && row.type <= GUILDS
    this.setShown('nodeGuild', isThere && RankEnum.ranksGuilds(row.type))
    // the guild's flag stands beside the figure of its leader, or alone
    this.get('nodeGuild', hasFigure ? BESIDE : ALONE)
    showFlag(this, row ?? {})
    this.setShown('RoleImage', hasFigure)
    this.get('RoleImage', RoleImage)?.setViewData(hasFigure ? figureOf(row, UIID.RankPage) : {})
  }

  private showName(): void {
    const { type = 0, name = '', guild_name = '', role_id = 0 } = this._vdata ?? {}
    if (type === Type.Divinity && role_id) {
      // The callback draws the name again from the current `_vdata`. While `server` is empty, the
      // label has the plain name without brackets.
      const server = this.getServerNameById(role_id, () => this.showName())
      // beside the server's name there is no room for it
      this.updateLabel('labName', `${server && `[${server}]\n`}${name}`)
    } else {
      this.updateLabel('labName', RankEnum.ranksGuilds(type) ? guild_name : name)
    }
  }
}

register('RankModelItem', RankModelItem)
