import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { Label, register } from '../../engine'
import { RankEnum } from '../../pvp/ranks/RankEnum'
import type { RankRow } from '../../pvp/ranks/rankValue'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { XListItem } from '../../ui'
import { contestOf } from './FishItem'
import type { FishingModel } from './FishingModel'
import { FishingVar } from './FishingVar'

const { Rank, RankMine } = RankEnum.Tag
const MEDALS = 3
const [BIG, SMALL] = [48, 30] as const
const WIDEST = 350

/** Somebody's place among those who fish. */
export class FishRankItem extends XListItem<RankRow | undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnZan', this.giveLike)
    this.setOnClickButton('findSpr', this.showPackage)
    const showPlayer = () => GameUtils.checkPlayerInfo(this.data?.role_id, this.data?.server_nid)
    this.get('iconRole', RoleIcon)?.setClickHandler(Handler.create(this, showPlayer))
  }

  private get contest(): FishingModel {
    return contestOf(this.data?.type ?? 0)
  }

  override dataChanged(): void {
    const row = this.data
    if (!row) {
      return
    }
    const isHeld = Number(row.value ?? 0) > 0
    this.drawPlace(row.index ?? 0)
    this.get('iconRole', isHeld)
    if (isHeld) {
      const { head, title, head_frame } = row
      this.get('iconRole', RoleIcon)?.setHead({ head, title, head_frame })
    }
    this.updateLabel('labName', isHeld ? row.name : this.localized('rank.rank_null'))
    this.updateLabel('labInfo', isHeld ? this.worthOf(row) : this.needOf(row))
    this.drawLike(row, isHeld)
    const isOther = !!row.role_id && String(row.role_id) !== String(models.RoleModel.role_id)
    this.get('findSpr', isOther)
    const awards = GameUtils.createProps(this.contest.getRankAward(row.index ?? 0))
    this.updateXList('listAward', awards).setScrollMaxSize(WIDEST).scrollTo(0)
  }

  private drawPlace(place: number): void {
    const hasMedal = place > 0 && place <= MEDALS
    this.updateImg('imgRank', hasMedal ? `rank1#rank_${place}` : '', false)
    const words = place > 0 ? place : this.localized('rank.not_rank')
    this.get('labRank', Label, { size: place > 0 ? BIG : SMALL })
    this.updateLabel('labRank', hasMedal ? '' : words)
  }

  private worthOf({ value }: RankRow): string {
    return `${this.contest.rankings[0]?.saw ?? ''}${MathUtls.toOneSimple(value ?? 0)}`
  }

  /** What it takes to stand there, or anywhere at all. */
  private needOf({ index = 0 }: RankRow): string {
    const { rankings } = this.contest
    const row = rankings.find(({ ranking: [first, last] }) => first <= index && index <= last) ?? rankings.at(-1)
    return this.localized('rank.dec_keshang', [`${row?.saw ?? ''}${MathUtls.toOneSimple(row?.limit ?? 0)}`])
  }

  // ---------------------------------------------------------------- likes

  private drawLike({ role_id, like = 0 }: RankRow, isHeld: boolean): void {
    const { liked, likesLeft } = this.contest
    const isLiked = liked.includes(String(role_id))
    this.get('btnZan', isHeld)
    this.updateImg('btnZan.xbg', `yunying27_1#btn_dianz${isLiked ? 1 : 2}`, false)
    this.updateLabel('labZan', like)
    this.showRed(isHeld && !isLiked && likesLeft > 0, undefined, 'btnZan')
  }

  private giveLike(): void {
    const { data: row, contest: model } = this
    const role = String(row?.role_id ?? '')
    if (!row || !role) {
      return
    }
    if (model.liked.includes(role)) {
      zq.module.toast('welfare.iszan', true)
    } else if (model.likesLeft === 0) {
      zq.module.toast('welfare.zanfull', true)
    } else if (model.reqLike(role)) {
      this.countLike(row.type, role)
    }
  }

  /** The rows know it before the server has answered. */
  private countLike(type: number, role: string): void {
    const own = models.RankModel.getRankDatas(RankMine, type)
    const rows = [...models.RankModel.getRankDatas(Rank, type), own]
    for (const row of new Set(rows)) {
      if (row && String(row.role_id) === role) {
        Object.assign(row, { like: (row.like ?? 0) + 1 })
      }
    }
  }

  private showPackage(): void {
    const { role_id: roleId = 0, server_nid: nid = 0, name: roleName = '' } = this.data ?? {}
    this.contest.openView(FishingVar.View.PackageView, { roleId, nid, roleName })
  }
}

register('FishRankItem', FishRankItem)
