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

/** Requests that change a place of the line-up: exit, exchange and reset. */
const MOVES = [Ask.removePartner, Ask.replacePartner, Ask.removeAndResetPartner] as const

/** Shows a member of a line-up, and a partner whom the player chooses from a list. */
export abstract class PickPartnerWin<Data extends PlaceData = PlaceData> extends BaseWinComp<Data> {
  protected picked: CardVO | null = null

  /** Lists the partners of a race that can be chosen. */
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

  /** Enables the button once a partner is chosen. */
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

  /** Tells the player that a line-up needs at least one partner. */
  protected refuseEmpty(): void {
    zq.module.toast('cards.empty_prompt', true)
  }
}
