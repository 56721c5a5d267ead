// The members of a run: all of them, or those that a buff fits.
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { localized } from '../../app/items/texts'
import { models } from '../../app/registry'
import type { Standing } from '../../formations/cells/PartnerFormatImage'
import { CardEnum } from '../../partners/CardEnum'
import { CardVO } from '../../partners/CardVO'
import type { BaseViewComp } from '../../ui'
import './RuinsPartnerItem'
import type { BuffRow } from './tables'

/** Partners in their usual order, behind the hero. */
function sorted(units: readonly Standing[]): Standing[] {
  const order = models.CardModel.getSortCardsFn(FormConst.Ruins)
  const partners = units.filter((unit) => unit instanceof CardVO)
  return [...units.filter((unit) => !(unit instanceof CardVO)), ...partners.sort(order)]
}

export function rosterOf(camp?: number, job?: number): Standing[] {
  return sorted(models.FormModel.getOneCopy(FormConst.Ruins)?.getOptionalCardsAndRole(camp, job) ?? [])
}

export function showRoster(view: BaseViewComp): void {
  view.updateXList('listCards', GameUtils.warpToItemDatas(rosterOf()))
}

/** A buff for all partners, or for another one in each fight, needs no list. */
export function showFitting(view: BaseViewComp, { camp, orienta, random_add }: BuffRow): void {
  const isForAll = camp === CardEnum.RACE.ALL && orienta === CardEnum.JOB.ALL
  const units = isForAll ? [] : rosterOf(camp, orienta)
  const forAll = random_add === 1 ? 'ruins.one_partner' : 'ruins.all_partners'
  const words = isForAll ? forAll : units.length > 0 ? '' : 'ruins.no_partners'
  view.updateXList('listCards', GameUtils.warpToItemDatas(units))
  view.setShown('listCards', units.length > 0)
  view.updateLabel('labPartners', words && localized(words))
}
