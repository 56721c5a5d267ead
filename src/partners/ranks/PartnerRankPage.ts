/*
 * Shows the ranking of one partner, or of the hero if the page is opened without a card. The page
 * requests the rows but draws them from RankModel, so asking and drawing don't call each other.
 * Each row, the player's own included, is filled by PartnerRankItem, which decides between medal
 * and number and between partner and hero.
 */
import type { Message } from '../../../proto'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { heed } from '../../app/reads'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RankEnum } from '../../ranks/RankEnum'
import { RankModel } from '../../ranks/RankModel'
import { RoleModel } from '../../role/RoleModel'
import { RoleVO } from '../../role/RoleVO'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseItem, BaseWinComp, XListItem } from '../../ui'
import { CardModel } from '../CardModel'
import { CardVO } from '../CardVO'

type RankRow = Message<'Res_Rank_Partner'>

const { Rank, RankMine } = RankEnum.Tag
/**
 * Places up to this one show a picture, later ones their number.
 */
const MEDALS = 3

/** The players who have raised this partner highest. */
export class PartnerRankPage extends BaseWinComp<CardVO | undefined> {
  override initEvents(): void {
    // An answer can be lost with the connection, so the ranking is requested again after a login.
    this.addEvent('LoginSuccess', this.ask)
  }

  override initView(): void {
    const { _vdata: card } = this
    const isPartner = card instanceof CardVO
    const title = isPartner ? `${card.name}${this.localized('common.rank')}` : this.localized('common.roleRank')
    this.updateLabel('labTitle', title)
    this.keepDrawn(this.drawRows)
    this.keepAsked(this.ask)
  }

  private ask(): void {
    heed(() => RoleModel.ins.power)
    // Without a CardVO nothing is requested here, and the page draws what RankModel holds under
    // type 0.
    if (this._vdata instanceof CardVO) {
      zq.proxy.partner.Req_Rank_Partner(this._vdata.code)
    }
  }

  private drawRows(): void {
    const type = this._vdata?.code ?? 0
    const rows = RankModel.ins.getRankDatas(Rank, type) as unknown as readonly RankRow[]
    // The same getter gives a list for Rank but one row, or none, for RankMine, hence the two
    // casts.
    const own = RankModel.ins.getRankDatas(RankMine, type) as unknown as RankRow | undefined
    this.updateXList('listRank', rows)
    this.setShown('imgNone', rows.length === 0)
    this.setShown('myRank', !!own)
    // Without a row of his own the player's line is hidden and left unfilled.
    if (own) {
      this.get('myRank', PartnerRankItem, { data: own })
    }
  }
}

/** A player with the partner of the ranking, or with his hero. */
export class PartnerRankItem extends XListItem<RankRow> {
  override initEvents(): void {
    // The handler reads this.data at the moment of the tap, so a cell that has been given another
    // row leads to the player it shows now.
    this.get('RoleIcon', RoleIcon)?.setClickHandler(
      Handler.create(this, () => GameUtils.checkPlayerInfo(this.data.role_info?.role_id)),
    )
  }

  override dataChanged(): void {
    const { index, value, type, role_info, partner_info } = this.data
    // An index of 2 gives the picture rank_2 and no text, 4 gives the number 4, and 0 or less
    // gives the text for unranked players.
    const hasMedal = index > 0 && index <= MEDALS
    this.setShown('imgRank', hasMedal)
    this.updateImg('imgRank', hasMedal ? `rank1#rank_${index}` : '')
    this.updateLabel('labRank', hasMedal ? '' : index > 0 ? index : this.localized('common.wsb'))
    this.updateLabel('labPower', `${this.localized('guild.power')}${MathUtls.toOneSimple(value || 0)}`)
    const isPartner = zq.cfg.get('Partner').get('Partner').has(type)
    // Both ids are turned into numbers, so a string and a number can match. A missing role_info
    // gives NaN, which equals nothing.
    const isOwn = Number(role_info?.role_id) === Number(RoleModel.ins.role_id)
    const own = isPartner && isOwn ? CardModel.ins.getCard(type) : null
    // True when the row is the player's but CardModel has no such partner. Name, power and item
    // then make way for labNoGain.
    const isMissing = isPartner && isOwn && !own
    for (const name of ['labName', 'labPower', 'BaseItem']) {
      this.setShown(name, !isMissing)
    }
    this.setShown('labNoGain', isMissing)
    // The player's own partner comes from CardModel and not from the row. It is cloned, so the
    // options carried below go onto the copy.
    const vo = own?.clone() ?? (isPartner ? new CardVO(partner_info) : new RoleVO(role_info))
    // a tap tells about the partner with all that it wears: others have to be asked for
    const tips = own ? { showTip: true } : { role_id: role_info?.role_id }
    this.get('BaseItem', BaseItem, { data: vo.carry({ lvVisible: true, ...tips }) })
    this.get('RoleIcon', RoleIcon)?.setHead({
      head: role_info?.head ?? 0,
      head_frame: role_info?.head_frame ?? 0,
      title: role_info?.title ?? 0,
    })
    this.updateLabel('labName', role_info?.name ?? '')
  }
}

register('PartnerRankItem', PartnerRankItem)
