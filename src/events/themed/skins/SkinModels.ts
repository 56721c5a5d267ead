import type { ChargeConfigRow } from '../../../app/cfg/rows'
import { models } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { storage } from '../../../framework/storage'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

/** One skin in a pack of its own. */
export interface SkinBuyConfig extends EventConfig {
  /** its charge */
  readonly recharge_id: number
  /** the skin */
  readonly move: number
  /** effect that opens the view */
  readonly effect: number
  /** stored fight that shows the skin, and what is said to it */
  readonly fight_id: number
  readonly preview: string
}

/** The same by the places of several packs; what is said stands in fields of their own: preview0, preview1, … */
export type SkinBuysConfig = EventConfig & {
  readonly [field in 'recharge_id' | 'move' | 'effect' | 'fight_id' | 'show']: readonly number[]
} & { readonly [preview: `preview${number}`]: string }

/** A list of packs, each with figures that take turns. */
export interface SkinList {
  readonly recharge_id: readonly number[]
  readonly move: readonly (readonly number[])[]
  readonly position: readonly (readonly [x: number, y: number])[]
  readonly show: readonly number[]
}

/** Packs with skins; under a charge's id stands how often it was bought. */
export class SkinBuyModel extends YunActModel {
  boughtOf(charge: number): number {
    return this.get(charge) ?? 0
  }

  leftOf({ id, buy_time = 0 }: ChargeConfigRow): number {
    return Math.max(0, buy_time - this.boughtOf(id))
  }
}

export const SkinBuysVal = { Red: { tab: 0 } } as const
/** those of the first two packs decide over the event's badge */
const SEEN = [StorageKey.SkinBuy1, StorageKey.SkinBuy2] as const

/** Several packs with a skin each; one that nobody needs any more leaves. */
export class SkinBuysModel extends SkinBuyModel {
  private get config(): SkinBuysConfig {
    return this.getCfg()?.get('Config') as SkinBuysConfig
  }

  /** Places of the packs that are on sale. */
  get places(): readonly number[] {
    const { recharge_id } = this.config
    return [...recharge_id.keys()].filter((place) => !this.getIsHide(recharge_id[place] as number))
  }

  /** Bought as often as can be; a pack that can't be bought at all only waits for somebody without its skin. */
  getIsHide(charge: number): boolean {
    const { recharge_id, move } = this.config
    const skin = move[recharge_id.indexOf(charge)] ?? 0
    const { code = 0 } = zq.cfg.get('Partner').get('PartnerSkin').get(skin) ?? {}
    const isOwned = models.CardModel.getCard(code)?.actSkins.includes(skin) === true
    const bought = this.boughtOf(charge)
    return bought >= (models.ChargeModel.getChargeCfg(charge)?.buy_time ?? 0) && (bought > 0 || isOwned)
  }

  override get isSkip(): boolean {
    return this.places.length === 0
  }

  override get effId(): number | undefined {
    const [first] = this.places
    return first === undefined ? undefined : this.config.show[first]
  }

  /** The icon shows what is on sale. */
  override onSetMetaDatas(): void {
    zq.gms.dispatchEvent('ExploreActChange')
  }

  /** A pack that has gone can't be looked at any more. */
  protected override checkRed(): void {
    const { places } = this
    this.showRed(
      SkinBuysVal.Red.tab,
      SEEN.some((key, place) => places.includes(place) && storage.get(key) !== '1'),
    )
  }
}

/** A list of packs with skins. */
export class SkinDirectBuyModel extends SkinBuyModel {
  get list(): SkinList {
    return this.getCfg()?.get('Explicit') as SkinList
  }

  /** The first that was never bought; the last one when all were. */
  override get effId(): number | undefined {
    const { recharge_id, show } = this.list
    const next = recharge_id.findIndex((charge) => this.boughtOf(charge) === 0)
    return show.at(next)
  }

  override onSetMetaDatas(): void {
    zq.gms.dispatchEvent('ExploreActChange')
  }
}
