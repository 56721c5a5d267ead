import type { ChargeConfigRow } from '../../../app/cfg/rows'
import { whyUseless } from '../../../app/items/openLimit'
import { models } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { storage } from '../../../framework/storage'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

/** A pack with one skin. */
export interface SkinBuyConfig extends EventConfig {
  /** charge of the pack */
  readonly recharge_id: number
  /** id of the skin */
  readonly move: number
  /** effect at the opening of the view */
  readonly effect: number
  /** stored fight that shows the skin, and text during the fight */
  readonly fight_id: number
  readonly preview: string
}

/** Settings of several packs: lists by their places. The texts have fields of their own: preview0, preview1 and so on. */
export type SkinBuysConfig = EventConfig & {
  readonly [field in 'recharge_id' | 'move' | 'effect' | 'fight_id' | 'show']: readonly number[]
} & { readonly [preview: `preview${number}`]: string }

/** A list of packs, each with figures that are shown in turns. */
export interface SkinList {
  readonly recharge_id: readonly number[]
  readonly move: readonly (readonly number[])[]
  readonly position: readonly (readonly [x: number, y: number])[]
  readonly show: readonly number[]
}

/** Holds packs with skins: charge id -> number of purchases. */
export class SkinBuyModel extends YunActModel {
  boughtOf(charge: number): number {
    return this.get(charge) ?? 0
  }

  leftOf({ id, buy_time = 0 }: ChargeConfigRow): number {
    return Math.max(0, buy_time - this.boughtOf(id))
  }
}

export const SkinBuysVal = { Red: { tab: 0 } } as const
/** storage keys that mark the first two packs as seen; they decide the badge of the event */
const SEEN = [StorageKey.SkinBuy1, StorageKey.SkinBuy2] as const

/** Holds several packs with a skin each. Packs that the player can't use any more are removed. */
export class SkinBuysModel extends SkinBuyModel {
  private get config(): SkinBuysConfig {
    return this.getCfg()?.get('Config') as SkinBuysConfig
  }

  /** Places of the packs that are for sale. Skins of partners that can't be had yet aren't. */
  get places(): readonly number[] {
    const { recharge_id, move } = this.config
    const skins = zq.cfg.get('Partner').get('PartnerSkin')
    return [...recharge_id.keys()].filter(
      (place) => !this.getIsHide(recharge_id[place] as number) && !whyUseless(skins.get(move[place] ?? 0)?.unlock ?? 0),
    )
  }

  /**
   * Tells whether a pack is hidden: the player has bought it up to its limit, or it isn't for sale and he already has the
   * skin.
   */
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

  /** Updates the icon, which shows a skin that is for sale. */
  override onSetMetaDatas(): void {
    zq.gms.dispatchEvent('ExploreActChange')
  }

  /** Lights the badges, without those of removed packs. */
  protected override checkRed(): void {
    const { places } = this
    this.showRed(
      SkinBuysVal.Red.tab,
      SEEN.some((key, place) => places.includes(place) && storage.get(key) !== '1'),
    )
  }
}

/** Holds a list of packs with skins. */
export class SkinDirectBuyModel extends SkinBuyModel {
  get list(): SkinList {
    return this.getCfg()?.get('Explicit') as SkinList
  }

  /** Gives the icon: the first pack that was never bought, or the last one. */
  override get effId(): number | undefined {
    const { recharge_id, show } = this.list
    const next = recharge_id.findIndex((charge) => this.boughtOf(charge) === 0)
    return show.at(next)
  }

  override onSetMetaDatas(): void {
    zq.gms.dispatchEvent('ExploreActChange')
  }
}
