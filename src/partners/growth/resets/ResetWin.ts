/*
 * Holds what the reset windows share: it shows the explanation and the refund, and sends the
 * requests by which a partner leaves a line-up. Subclasses supply the refund and what the two
 * buttons do. The window closes after either button, without waiting for an answer.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { FormConst } from '../../../app/items/teams/FormConst'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { BaseWinComp } from '../../../ui'
import { CardModel } from '../../CardModel'
import type { CardVO } from '../../CardVO'

export interface ResetData {
  readonly vo: CardVO
  /** language key of the explanation */
  readonly title?: string
  /** everything, or only the sage stages */
  readonly addAll?: boolean
  readonly addHS?: boolean
  /** the line-up that the partner leaves */
  readonly formation_id?: number
}

/**
 * Upper limit for the height of the refund list; a longer one scrolls.
 */
const TALLEST = 240

/** Asks before growth is taken back, and shows the refund. */
export abstract class ResetWin extends BaseWinComp<ResetData> {
  protected card!: CardVO

  override initEvents(): void {
    this.setOnClickButton('btnSure', () => {
      this.onSure()
      this.close()
    })
    this.setOnClickButton('btnCancal', () => {
      this.onCancel()
      this.close()
    })
  }

  override initView(): void {
    const { _vdata, title } = this
    // Prefers the model's card over the one handed in, which remains for partners the model does
    // not know. Must come before getRefund, which reads this.card.
    this.card = CardModel.ins.getCard(_vdata.vo.code) ?? _vdata.vo
    const team = models.FormModel.getOneWonder(FormConst.WonderLand)
    // Without a team the index counts as -1, so there is no warning; 0 does not warn either.
    const isOnTheWay = (team?.getMemberIndex(this.card.code) ?? -1) > 0
    // A missing title or warning drops out instead of leaving a blank line. With neither, the
    // label is hidden.
    const words = [title, isOnTheWay && 'cards.resetOnTheWay'].flatMap((key) => (key ? this.localized(key) : []))
    this.setShown('lbDec', words.length > 0)
    this.updateLabel('lbDec', words.join('\n'))
    this.updateXList('listItem', GameUtils.createProps(this.getRefund())).setScrollMaxSize(TALLEST)
  }

  protected get title(): string | undefined {
    return this._vdata.title
  }

  protected abstract getRefund(): readonly (readonly [code: number, count: number])[]
  protected abstract onSure(): void
  protected abstract onCancel(): void

  /** The line-up to which the partner itself belongs: it only stands in for another. */
  protected get ownTeam(): number {
    return Number((this._vdata.vo as CardVO & { readonly formation_id?: number }).formation_id ?? 0)
  }

  /**
   * Gives 0 if the line-up itself cannot be found.
   */
  private placeIn(formation: number): number {
    return models.FormModel.getOne(formation)?.getMemberIndex(this._vdata.vo.code) ?? 0
  }

  protected leave(formation: number): void {
    zq.proxy.partner.reqExitBattle(formation, this.placeIn(formation))
  }

  protected leaveAndReset(formation: number): void {
    zq.proxy.partner.reqBeReborn(formation, this.placeIn(formation))
  }
}
