import { models } from '../../app/registry'
import type { CardVO } from '../../partners/CardVO'
import type { Standing } from '../cells/PartnerFormatImage'
import type { FormationVO } from '../FormationVO'

const NONE = -1

/** The list keeps its order while partners come and go: they are sorted anew for another race only. */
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
