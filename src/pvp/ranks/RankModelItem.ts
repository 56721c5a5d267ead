/*
 * Draws one leader of a ranking as a figure with name, value, badge and guild flag, or an empty
 * place. Data may arrive before or after the item is shown, and both ways end in `updateView`.
 * `figureOf` then decides whether the figure comes from a ranking's own rule, a player's id or the
 * row itself.
 */
import { rankRules, UIID } from '../../app/registry'
import { register } from '../../engine'
import type { FigureData } from '../../role/widgets/RoleImage'
import { RoleImage } from '../../role/widgets/RoleImage'
import { BaseViewComp } from '../../ui'
import { openGuild, openPlayer, showBadge, showFlag } from './marks'
import { RankEnum } from './RankEnum'
import type { RankRow } from './rankValue'
import { figureText } from './readings'

const { Type } = RankEnum
/** ids of players are longer; others are only known by their rows */
const SHORT_ID = 6
const NAME_LENGTH = 2
/**
 * Types above this get no figure; a guild shown there stands alone at full size.
 */
const GUILDS = 1000
const ALONE = { x: 0, scale: 1 } as const
const BESIDE = { x: -68, scale: 0.6 } as const

/** One of the first three of a ranking, as a figure. */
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
    // Before the item is shown the row is just stored, and `initShow` draws it later.
    if (this.isShow) {
      this.updateView()
    }
    return this
  }

  private updateView(): void {
    const row = this._vdata
    // A missing row or an index of 0 means that nobody holds this place.
    const isThere = Number(row?.index ?? 0) > 0
    this.get('imgEmpty1', !isThere)
    this.get('nodeInfo', isThere)
    this.get('btnArea', isThere)
    const value = isThere ? figureText(row) : ''
    this.updateLabel('labValue1', value)
    this.get('imgInfoBg', value !== '')
    this.showName()
    showBadge(this, row ?? null)
    // `isThere` must come first: it keeps `row.type` from being read on a missing row.
    const hasFigure = isThere && row.type <= GUILDS
    this.get('nodeGuild', isThere && RankEnum.ranksGuilds(row.type))
    // beside the leader, if he stands there
    this.get('nodeGuild', hasFigure ? BESIDE : ALONE)
    showFlag(this, row ?? {})
    this.get('RoleImage', hasFigure)
    this.get('RoleImage', RoleImage)?.setViewData(hasFigure ? figureOf(row) : {})
  }

  private showName(): void {
    const { type = 0, name = '', guild_name = '', role_id = 0 } = this._vdata ?? {}
    if (type === Type.Divinity && role_id) {
      // The callback runs `showName` again to fill in the server; an empty name leaves out the
      // brackets.
      const server = this.getServerNameById(role_id, () => this.showName())
      // With a limit of 2, "abcd" becomes "abcd" cut to "ab...".
      const short = name.length > NAME_LENGTH ? `${name.slice(0, NAME_LENGTH)}...` : name
      this.updateLabel('labName', `${server && `[${server}]`}${short}`)
    } else {
      this.updateLabel('labName', RankEnum.ranksGuilds(type) ? guild_name : name)
    }
  }
}

function figureOf(row: RankRow): FigureData {
  const tag = UIID.RankPage
  const own = rankRules[row.type]?.figure?.(row)
  if (own) {
    return { formation: own, tag }
  }
  const { role_id = 0, role_skin = 0, title = 0, code = 0, head = 0, head_frame = 0, name = '' } = row
  // A seven-digit id is enough by itself; one of six digits or fewer, or a missing one, has its
  // figure built from the row.
  if (String(role_id).length > SHORT_ID) {
    return { role_id, tag }
  }
  const dresses = [{ key: role_skin, value: 0 }]
  const lead = { code, head, head_frame, titles: title > 0 ? [title] : [], dresses, name, sex: 1 }
  return { formation: { lead } as never, code_list: [], tag }
}

register('RankModelItem', RankModelItem)
