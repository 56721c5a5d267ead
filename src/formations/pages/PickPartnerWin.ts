import { Ask } from '../../../proto'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { PartnerRaceSelector } from '../../items/widgets/PartnerRaceSelector'
import { CardEnum } from '../../partners/CardEnum'
import type { CardVO } from '../../partners/CardVO'
import type { FormatData } from '../../partners/cells/PartnerFormatItem'
import { BaseItem, BaseWinComp, XButton, XList } from '../../ui'
import type { FormationVO } from '../FormationVO'

export interface PlaceData<Team extends FormationVO = FormationVO> {
  readonly formation: Team
  readonly index: number
}

/** A place of the line-up changes hands on the server: by an exit, an exchange, or a rebirth. */
const MOVES = [Ask.removePartner, Ask.replacePartner, Ask.removeAndResetPartner] as const

/** A member of a line-up, and beside it a partner that the player picks from a list. */
export abstract class PickPartnerWin<Data extends PlaceData = PlaceData> extends BaseWinComp<Data> {
  protected picked: CardVO | null = null

  /** Partners of a race that can be picked. */
  protected abstract candidates(race: number): CardVO[]
  protected abstract entryOf(partner: CardVO): FormatData
  protected abstract onPicked(partner: CardVO): void
  protected abstract onCarry(): void
  protected abstract onDump(): void

  override initEvents(): void {
    for (const request of MOVES) {
      this.onResActionSuc(request, this.close)
    }
    this.setOnClickButton('btnCarry', this.onCarry)
    this.setOnClickButton('btnDump', this.onDump)
    this.selector?.addClick(this, this.listRace)
    this.get('listView', XList)?.setClickListener(({ itemData }: { itemData: FormatData }) =>
      this.pick(itemData.vo as unknown as CardVO),
    )
  }

  override initView(): void {
    this.selector?.setSelectedIndex(CardEnum.RACE.ALL, true)
    this.allowCarry()
  }

  protected get selector(): PartnerRaceSelector | null {
    return this.get('compSelector', PartnerRaceSelector)
  }

  protected get member(): CardVO | null {
    const { formation, index } = this._vdata
    return formation.getMember(index)
  }

  protected showItem(place: string, partner: CardVO | null): void {
    this.get(place, BaseItem, { data: partner?.clone().carry({ lvVisible: true }) })
  }

  protected pick(partner: CardVO): void {
    this.picked = partner
    this.allowCarry()
    this.onPicked(partner)
  }

  /** Nothing can be done before somebody was picked. */
  private allowCarry(): void {
    this.get('btnCarry', XButton)?.setClickEnable(this.picked !== null, true)
  }

  protected listRace(race: number): void {
    const { formation } = this._vdata
    const partners = this.candidates(race).sort(models.CardModel.getSortCardsFn(formation))
    this.updateXList(
      'listView',
      partners.map((partner) => this.entryOf(partner)),
    )
    this.setShown('imgNothing', partners.length === 0)
  }

  /** Somebody always stands in a line-up. */
  protected refuseEmpty(): void {
    zq.module.toast('cards.empty_prompt', true)
  }
}
