/*
 * Lists the pieces of one partner that have tempered lines. A ready card is drawn at once, and the
 * player's own partner is looked up in the model. For another player's partner a request goes out,
 * and the listener set in initEvents builds a card from the answer. All three ways end in
 * updateContent.
 */
import { Ask, Tell } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { register } from '../../engine'
import { CardVO } from '../../partners/CardVO'
import { BaseItem, BaseWinComp, XListItem } from '../../ui'
import type { EquipVO } from '../EquipVO'
import { linesOf, mainAttribute } from '../gear/lines'
import './temperCells'

export interface OtherPartner {
  readonly role_id: number | string
  readonly partner: number
}

/** Shows the tempered lines of a partner, the player's own or another player's. */
export class EquipCuiLianInfoWin extends BaseWinComp<CardVO | OtherPartner> {
  override initEvents(): void {
    this.onProxyMsg(Tell.othersPartner, (_, { data }) => {
      const { partner } = GameUtils.transferBattlePartner(data)
      this.updateContent(new CardVO(partner))
    })
  }

  override initView(): void {
    const { _vdata: data } = this
    if (data instanceof CardVO) {
      this.updateContent(data)
    } else if (String(data.role_id) === String(models.RoleModel.role_id)) {
      this.updateContent(models.CardModel.getCard(data.partner))
    } else {
      // The list is emptied first and stays so until the answer comes.
      this.updateContent(null)
      this.reqModuleAction(Ask.othersPartner, { role_id: Number(data.role_id), partner: data.partner })
    }
  }

  private updateContent(card: CardVO | null): void {
    // A missing card counts as one without lines and leads to imgNothing.
    const pieces = card?.getEquips().filter((piece) => linesOf(piece).length > 0) ?? []
    this.updateXList('listView', pieces)
    this.setShown('imgNothing', pieces.length === 0)
  }
}

/** Shows a piece with its main attribute and its lines. */
export class EquipCuiLianInfoItem extends XListItem<EquipVO> {
  override dataChanged(): void {
    const piece = this.data
    const main = mainAttribute(piece)
    this.get('BaseItem', BaseItem, { data: piece.clone().carry({ canClick: false }) })
    this.updateLabel('labName', piece.name)
    // The main attribute goes first as a bare key and value; a piece without one shows just its
    // lines.
    this.updateXList('listAttr', [...(main ? [{ key: main.key, value: main.value }] : []), ...linesOf(piece)])
  }
}

register('EquipCuiLianInfoItem', EquipCuiLianInfoItem)
