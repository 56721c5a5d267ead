/*
 * Draws one row of a ranking and handles its like button. The row supplies the player, place and
 * value, while the Race found by the row's type supplies the awards, the wording of values and the
 * state of the likes. A tap is checked against that Race, sent as a request, and then counted at
 * once in the rows that RankModel holds.
 */
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { Label, register } from '../../engine'
import { RankEnum } from '../../ranks/RankEnum'
import type { RankRow } from '../../ranks/rankValue'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { XListItem } from '../../ui'
import { type Race, raceOf } from './Race'

const { Rank, RankMine } = RankEnum.Tag
const MEDALS = 3
const [BIG, SMALL] = [40, 24] as const

/** Shows a place of a ranking with its player. */
export class RaceItem extends XListItem<RankRow | undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnZan', this.giveLike)
    const showPlayer = () => GameUtils.checkPlayerInfo(this.data?.role_id, this.data?.server_nid)
    this.get('iconRole', RoleIcon)?.setClickHandler(Handler.create(this, showPlayer))
  }

  /**
   * Rows for free places must carry a type too, because their awards and the value they need are
   * looked up through it.
   */
  protected get race(): Race {
    return raceOf(this.data?.type ?? 0)
  }

  override dataChanged(): void {
    const row = this.data
    if (!row) {
      return
    }
    const { index: place = 0 } = row
    // A place counts as held only with a value above 0. A row that merely fills a free place has
    // none and shows the needed value instead.
    const isHeld = Number(row.value ?? 0) > 0
    this.drawPlace(place)
    // the player's own row shows his portrait also if he isn't ranked
    const isSomebody = isHeld || !!row.role_id
    this.setShown('iconRole', isSomebody)
    if (isSomebody) {
      const { head, title, head_frame } = row
      this.get('iconRole', RoleIcon)?.setHead({ head, title, head_frame })
    }
    this.updateLabel('labName', isSomebody ? row.name : this.localized('rank.rank_null'))
    this.updateLabel('labInfo', isHeld ? this.race.worthOf(row) : this.race.needOf(place))
    this.drawLike(row, isHeld)
    const awards = GameUtils.createProps(this.race.getRankAward(place))
    // Goes back to the start, so that a cell given another row doesn't keep the old scroll
    // position.
    this.updateXList('listAward', awards).scrollTo(0)
  }

  private drawPlace(place: number): void {
    // Place 2 shows the picture rank_2 and no number, place 4 shows the number 4, and place 0
    // means unranked and shows a text in the small size.
    const hasMedal = place > 0 && place <= MEDALS
    this.updateImg('imgRank', hasMedal ? `rank1#rank_${place}` : '', false)
    this.get('labRank', Label, { size: place > 0 ? BIG : SMALL })
    this.updateLabel('labRank', hasMedal ? '' : place > 0 ? place : this.localized('rank.not_rank'))
  }

  // ---------------------------------------------------------------- likes

  private drawLike({ role_id, like = 0 }: RankRow, isHeld: boolean): void {
    const { liked, likesLeft } = this.race
    // The liked ids are texts, so the role's id is converted first; a number would never be found
    // among them.
    const isLiked = liked.includes(String(role_id))
    this.setShown('btnZan', isHeld)
    this.updateImg('btnZan.xbg', `yunying27_1#btn_dianz${isLiked ? 1 : 2}`, false)
    this.updateLabel('labZan', like)
    // The dot invites a like, so it needs a held place, a player not yet liked and at least one
    // like left.
    this.showRed(isHeld && !isLiked && likesLeft > 0, undefined, 'btnZan')
  }

  private giveLike(): void {
    const { data: row, race } = this
    // A missing id becomes an empty text and ends the method below, so a free place can't be
    // liked.
    const role = String(row?.role_id ?? '')
    if (!row || !role) {
      return
    }
    // Checked before the likes left, so a player who has used them all is still told that he
    // already liked this one.
    if (race.liked.includes(role)) {
      zq.module.toast('welfare.iszan', true)
    } else if (race.likesLeft === 0) {
      zq.module.toast('welfare.zanfull', true)
    } else {
      race.reqLike(role)
      this.countLike(row.type, role)
    }
  }

  /** Adds a like to all rows of a player before the server's answer. */
  private countLike(type: number, role: string): void {
    const own = models.RankModel.getRankDatas(RankMine, type)
    const rows = [...models.RankModel.getRankDatas(Rank, type), own]
    // The player's own row can be the same object as his row in the list. The Set then counts it
    // once: 5 likes become 6, not 7.
    for (const row of new Set(rows)) {
      if (row && String(row.role_id) === role) {
        Object.assign(row, { like: (row.like ?? 0) + 1 })
      }
    }
  }
}

/** Shows a place in the ranking of an event. */
export class ChongBanItem extends RaceItem {}

/** Shows a place in the ranking of a recurring event. */
export class SawingLogsItem extends RaceItem {}

register('ChongBanItem', ChongBanItem)
register('SawingLogsItem', SawingLogsItem)
