import { BaseModel } from '../../app/BaseModel'
import { KnownMap } from '../../app/reads'
import { models } from '../../app/registry'
import type { CardVO } from '../CardVO'
import type { CardOwner } from '../owner'

/** Fields of partner rows where 0 means any. */
const ANY_BY_ZERO = new Set(['quality', 'camp', 'orienta'])

export type PartnerFilter = { readonly [field: string]: number | string | null | undefined }

/** The player's partners, and how to find them. */
export abstract class CardStore extends BaseModel {
  protected readonly cards = new KnownMap<number, CardVO>()

  getCard(code: number): CardVO | null {
    return this.cards.get(code) ?? null
  }

  /** In ascending order of their codes. */
  getAllCards(): CardVO[] {
    return [...this.cards.values()].sort((a, b) => a.code - b.code)
  }

  getCardsByRaceAndJob(race = 0, job = 0): CardVO[] {
    return this.getCardsByMap(this.cards, { camp: race, orienta: job })
  }

  /** The partners whose row has all of the values, or with `exclude` none of them. */
  getCardsByMap(
    partners: Iterable<CardVO> | ReadonlyMap<number, CardVO>,
    filter: PartnerFilter,
    exclude = false,
  ): CardVO[] {
    const asked = Object.entries(filter).filter(
      ([field, value]) => value !== null && value !== undefined && !(ANY_BY_ZERO.has(field) && Number(value) === 0),
    )
    const list = partners instanceof Map ? partners.values() : (partners as Iterable<CardVO>)
    const byCode = new Map([...list].map((partner) => [partner.code, partner]))
    return [...byCode.values()]
      .sort((a, b) => a.code - b.code)
      .filter(({ cfg }) =>
        asked.every(([field, value]) => ((cfg as PartnerFilter | null)?.[field] === value) !== exclude),
      )
  }

  protected get mainTeam(): CardOwner | null {
    return models.FormModel.getMain() as CardOwner | null
  }

  /** The members of the main line-up, by position. */
  protected getTeamCards(): CardVO[] {
    return [...(this.mainTeam?.getMembers(true) ?? [])] as unknown as CardVO[]
  }

  /** It stands in the main line-up. */
  checkIsTeamByCode(code: number): boolean {
    return (this.mainTeam?.getMemberIndex(code) ?? 0) > 0
  }

  protected cardOf(partner: CardVO | number | null | undefined): CardVO | null {
    return typeof partner === 'number' ? this.getCard(partner) : (partner ?? null)
  }
}
