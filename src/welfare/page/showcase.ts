/*
 * Lists the goods of a shop for display by joining the shop's rows with their item rows and the
 * purchase counts in the shop model. The least bought goods come first, and goods without an image
 * drop out.
 */
import { models } from '../../app/registry'
import { zq } from '../../app/zq'

/** Goods of a shop that are shown as they are worn. */
export interface Showcase {
  readonly item: number
  readonly image: number
  readonly name: string
  readonly kind: string
  readonly isSoldOut: boolean
  /** how far it hangs below the middle */
  readonly offset: number
}

/**
 * The first three digits of an image number decide both kind and offset: 604123 gives '604', so
 * its offset is 0 instead of -40.
 */
const kindOf = (image: number): string => String(image).slice(0, 3)
const RIDER = '604'
const MATRIX = '310'

/** What was never bought comes first. */
export function goodsOf(shop: number): Showcase[] {
  const goods = zq.cfg.get('Shop').get('Goods').get(shop)?.values ?? []
  const kinds = zq.cfg.get('Welfare').get('Config').system ?? {}
  const entries = goods.flatMap(({ cid, item, limit, order = 0 }) => {
    const { image = 0, name = '' } = (zq.cfg.get('Prop').get('Prop').get(item) ?? {}) as {
      image?: number
      name?: string
    }
    const bought = models.ShopModel.getShopItemCont(cid)
    return image ? [{ item, image, name, bought, limit, order }] : []
  })
  return entries
    .sort((a, b) => a.bought - b.bought || a.order - b.order)
    .map(({ item, image, name, bought, limit }) => ({
      ...{ item, image, name, isSoldOut: bought === limit },
      kind: kinds[kindOf(image)] ?? '',
      offset: [RIDER, MATRIX].includes(kindOf(image)) ? 0 : -40,
    }))
}
