/*
 * Adapts the line-up page to partners who carry their losses from fight to fight. `lifeOf` turns
 * the HP from the options into a share, and everything else here rests on it: the bars on cells
 * and figures, the order of the list, and the refusal of fallen partners.
 */
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { FULL_HP } from '../../items/rules'
import { CardVO } from '../../partners/CardVO'
import type { FormatData } from '../../partners/cells/PartnerFormatItem'
import { XList } from '../../ui'
import { type PartnerFormatCopyImage, PartnerFormatCopyItem } from '../cells/copies'
import type { Standing } from '../cells/PartnerFormatImage'
import type { FormationVO } from '../FormationVO'
import type { LineUpOptions } from './options'
import { PartnerFormatPage } from './PartnerFormatPage'

export interface FairyOptions extends LineUpOptions {
  /** partner -> remaining HP, in ten-thousandths; without an entry the partner has all his HP */
  readonly fairy_left_hps?: ReadonlyMap<number, number> | { readonly [code: number]: number }
}

/** The page for the line-up of the fairyland, where partners keep their HP between fights. */
export class PartnerFormatFairyPage extends PartnerFormatPage<FairyOptions> {
  override initEvents(): void {
    super.initEvents()
    this.get('listView', XList)?.setRenderHandler((node: Node, _: number, { vo }: FormatData) =>
      node.getComponent(PartnerFormatCopyItem)?.showLife(this.lifeOf(vo?.code)),
    )
  }

  private lifeOf(code = 0): number {
    // Accepts a map or a plain object. An entry of half `FULL_HP` gives 0.5 and a missing one
    // gives 1. An entry of 0 stays 0 because of `??`; with `||` the fallen would count as unhurt.
    const left = this._vdata.fairy_left_hps ?? {}
    const hp = left instanceof Map ? left.get(code) : (left as { readonly [code: number]: number })[code]
    return (hp ?? FULL_HP) / FULL_HP
  }

  protected override drawField(): void {
    super.drawField()
    // Runs after the parent has placed the figures; places without a unit are skipped.
    this.field.own.each<PartnerFormatCopyImage>((figure, place) => {
      const unit = this.formation?.getMemberOrRole(place)
      if (unit) {
        figure.showLife(this.lifeOf(unit.code))
      }
    })
  }

  /** Sorts the units: the hero first, fallen partners last. */
  protected override sortCards(units: Standing[], team: FormationVO, race: number): Standing[] {
    // Ranks are 0 for the hero, 1 for living partners and 2 for fallen ones. The sort is stable,
    // so the parent's order is kept within a rank.
    const rank = (unit: Standing) => (unit instanceof CardVO ? (this.lifeOf(unit.code) > 0 ? 1 : 2) : 0)
    return super.sortCards(units, team, race).sort((a, b) => rank(a) - rank(b))
  }

  protected override offersExchange(): boolean {
    // Taking a partner off thus leads straight to `exit`, or to a message if he is the last one.
    return false
  }

  protected override checkFilled(team: FormationVO): boolean {
    const members = team.getMembers(true)
    // `every` is true for an empty array, so the length is tested first; an empty line-up is left
    // to the parent's check and its own message.
    const isLost = members.length > 0 && members.every(({ code }) => this.lifeOf(code) === 0)
    if (isLost) {
      zq.module.toast('cards.allDead', true)
    }
    return !isLost && super.checkFilled(team)
  }

  protected override join(team: FormationVO, place: number, partner: CardVO): void {
    if (this.lifeOf(partner.code) > 0) {
      super.join(team, place, partner)
    } else {
      zq.module.toast(this.localized('cards.dead', partner.name))
    }
  }
}
