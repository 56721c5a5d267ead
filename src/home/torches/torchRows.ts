import type { ItemPair } from '../../app/cfg/rows'
import { GlobalVar } from '../../app/GlobalVar'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { ExploreModel } from '../ExploreModel'
import { FIRST_TORCH } from '../rules'
import type { TorchRow } from '../tables'

export const TORCHES = [1, 2, 3] as const

const NOTHING: ItemPair = [0, 1]

export const rowOf = (torch: number): TorchRow | null => zq.cfg.get('Explore').get('Torch').get(torch)
/** the cost of one use */
export const costOf = (torch: number): ItemPair => rowOf(torch)?.cost ?? NOTHING
export const held = (code: number): number => (code ? models.BagModel.getItemCount(code) : 0)
export const isLocked = (torch: number): boolean => ExploreModel.ins.guanka < (rowOf(torch)?.open ?? 0)
export const nameOf = (code: number): string => zq.cfg.get('Prop').get('Prop').get(code)?.name ?? ''

/** The first torch burns forever, although another one may burn now. */
export const isBlessed = (): boolean => ExploreModel.ins.foreventZf === 1

/** The item that blesses the first torch, while the bag holds it. */
export function blessing(): number {
  const [code, count] = rowOf(FIRST_TORCH)?.privilege_cost ?? NOTHING
  return !isBlessed() && held(code) >= count ? code : 0
}

/** Once the first torch is blessed, its items are no longer needed: this many make one item of a better torch. */
export const composeCost = (): ItemPair => zq.cfg.get('Explore').get('Config').compose_cost ?? NOTHING

export const pictureOf = (torch: number): string => `explore3#${GlobalVar.notUseEgg ? 'icon_' : 'img_dan_'}${torch}`

/** looping effects of the burning torches, in both editions */
const FIRES = { plain: [51001009, 51001010, 51001011], egg: [51001076, 51001077, 51001078] } as const
export const fireOf = (torch: number): number => FIRES[GlobalVar.notUseEgg ? 'plain' : 'egg'][torch - 1] ?? 0

/** The player has bought the pack with the blessing; its table is loaded together with the packs. */
export function hasFirstCharge(): boolean {
  return models.ChargeModel.checkFirstRecharge()
}
