import { models } from '../../app/registry'
import type { CardVO } from '../../partners/CardVO'
import type { Standing } from '../cells/PartnerFormatImage'
import type { FormationVO } from '../FormationVO'

const NONE = -1

/** Keeps the order of the list while partners join and leave. The list is sorted anew only for another race. */
export class UnitOrder {
  private race = NONE
  private ranks: ReadonlyMap<number, number> = new Map()

  sort<Unit extends Standing>(units: readonly Unit[], team: FormationVO, race: number): Unit[] {
    if (race !== this.race) {
      const order = models.CardModel.getSortCardsFn(team)
      const sorted = [...units].sort((a, b) => order(a as CardVO, b as CardVO))
      this.race = race
      this.ranks = new Map(sorted.map(({ code }, rank) => [code, rank]))
      return sorted
    }
    const rankOf = ({ code }: Unit) => this.ranks.get(code) ?? this.ranks.size
    return [...units].sort((a, b) => rankOf(a) - rankOf(b))
  }

  forget(): void {
    this.race = NONE
  }
}
