/*
 * Fills one row of a ranking list, and also the row with the player's own place below such a list.
 * When the data changes, the whole row is rebuilt from it, from the place down to the likes and
 * awards. What differs between rankings comes mainly from `rankRules`, looked up by the row's
 * type, with a few single rankings handled here. Taps read the data at the moment they happen and
 * do nothing for a free place.
 */
import { Handler } from '../app/Handler'
import { GameUtils } from '../app/items/GameUtils'
import { rankRules, UIID } from '../app/registry'
import { zq } from '../app/zq'
import { register, type TouchEvent } from '../engine'
import { RoleIcon } from '../role/widgets/RoleIcon'
import { RichEventComp, XListItem } from '../ui'
import { openGuild, openPlayer, showBadge, showFlag, showPlace } from './marks'
import { RankEnum } from './RankEnum'
import { RankModel } from './RankModel'
import { infoText, LINK, partnerOf } from './rankInfo'
import type { RankRow } from './rankValue'
import { listText } from './readings'

const { Type } = RankEnum
/** players can like only the first places of a ranking */
const LIKED = 3

/** Shows a place of a ranking with its holder, or an empty place. */
export class RankItem extends XListItem<RankRow | null> {
  static readonly links = [LINK]

  override initEvents(): void {
    this.get('labInfo', RichEventComp)?.setReceiver(this)
    this.get('compRole', RoleIcon)?.setClickHandler(Handler.create(this, () => this.data && openPlayer(this.data)))
    this.setOnClickButton('btnGuild', () => this.data && openGuild(this.data))
    this.setOnClickButton('btnLike', () => this.data && rankRules[this.data.type]?.like?.give(this.data))
    this.setOnClickButton('btnCheck', () => this.data && this.openPartner(partnerOf(this.data)))
  }

  override dataChanged(): void {
    const row = this.data
    // The zero defaults hide the level, the guild button and the head for a free place, so nothing
    // of an earlier row stays visible.
    const { level = 0, head = 0, flag = 0 } = row ?? {}
    this.showRank()
    this.setShown('labNull', !row)
    this.setShown('labLevel', level > 0)
    this.updateLabel('labLevel', this.localized('role.levelshow', [level]))
    this.setShown('btnGuild', flag > 0)
    showFlag(this, row ?? {})
    this.setShown('nodeRole', head > 0)
    this.setShown('compRole', head > 0)
    this.get('compRole', RoleIcon)?.setHead({ ...row, refindeLv: row?.refining_id } as object)
    this.setShown('labInfo', !!row)
    this.showInfo()
    const value = row ? listText(row) : ''
    this.setShown('labValue', value !== '')
    this.updateRichText('labValue', value)
    this.setShown('btnCheck', row?.type === Type.Cuilian)
    this.showLikes()
    this.showAwards()
    showBadge(this, row ?? null)
  }

  private showRank(): void {
    // A holder brings its own place; a free place is counted from its position, so listId 4 gives
    // place 5. A row without an index gives 0, which shows labNone.
    const place = this.data ? Number(this.data.index ?? 0) : (this.listId ?? 0) + 1
    this.setShown('labNone', place < 1)
    showPlace(this, place)
  }

  private showInfo(): void {
    const row = this.data
    const isOfMany = row?.type === Type.Divinity && !!row.role_id
    // The callback runs `showInfo` again, which reads `this.data` anew, so a late name is written
    // for the row then on show.
    const server = isOfMany ? this.getServerNameById(row.role_id ?? 0, () => this.showInfo()) : ''
    this.updateRichText('labInfo', row ? infoText(row, server) : '')
  }

  private showLikes(): void {
    // the player's own row below the list has no button for likes
    const row = this.list && this.data
    // Places 1 to 3 qualify, place 4 does not; a missing index becomes NaN, fails both tests and
    // leaves the button hidden.
    const like = row && Number(row.index) >= 1 && Number(row.index) <= LIKED ? rankRules[row.type]?.like : undefined
    this.setShown('btnLike', !!like)
    const isGiven = like?.isGiven(row as RankRow) === true
    this.showRed(!!like && !isGiven && like.isLeft(), undefined, 'btnLike')
    this.updateImg('imgLike', isGiven ? 'rank1#liked' : 'rank1#like')
    this.updateLabel('labLike', row?.like ?? 0)
  }

  private showAwards(): void {
    const row = this.data
    // Awards sent with the row win over those worked out from its place; rankings with a separate
    // awards window get an empty list.
    const items = row?.awards
      ? GameUtils.createProps(row.awards, 1)
      : GameUtils.createProps(row && RankEnum.rowsShowAwards(row.type) ? RankModel.ins.getAwards(row) : [], 0)
    this.setShown('listAwards', items.length > 0)
    this.updateXList('listAwards', items)
  }

  /** Opens the partner or the place whose name was tapped in the row's text. */
  onTapTextLink(_: TouchEvent, param: string): void {
    const row = this.data
    if (row?.type === Type.Cuilian) {
      zq.module.open(UIID.PartnerInfoSmallWin, { role_id: row.role_id, partner: Number(param) })
    } else if (row) {
      // The page is removed before the rule's `onLink` runs, while the partner's window above
      // leaves it open.
      zq.module.remove(UIID.RankPage)
      rankRules[row.type]?.onLink?.(Number(param), row)
    }
  }

  private openPartner(partner: number): void {
    zq.module.open(UIID.EquipCuiLianInfoWin, { role_id: Number(this.data?.role_id), partner })
  }
}

register('RankItem', RankItem)
