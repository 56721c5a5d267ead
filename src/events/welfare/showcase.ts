import { SystemType } from '../../app/items/GameEnum'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'

/** Goods of a shop that are shown on a figure. */
export interface Showcase {
  readonly item: number
  readonly image: number
  readonly name: string
  readonly kind: string
  readonly isSoldOut: boolean
  /** height above the middle */
  readonly offset: number
  /** animation; "stand" when absent */
  readonly action?: string
}

const kindOf = (image: number): string => String(image).slice(0, 3)
const RIDER = '604'
const MATRIX = '310'
const PARTNER_SKIN = String(SystemType.CardSkin)
const BACK_DECORATION = String(SystemType.BackDecoration)
/** kind -> height above the middle; all other kinds stand on the ground */
const OFFSETS: { readonly [kind: string]: number } = { [RIDER]: 0, [MATRIX]: 0, [BACK_DECORATION]: 20 }
const STANDING = -40

/** Gives the name of the partner who wears a skin, or the kind of other goods. */
function captionOf(image: number): string {
  if (kindOf(image) !== PARTNER_SKIN) {
    return zq.cfg.get('Welfare').get('Config').system?.[kindOf(image)] ?? ''
  }
  const partners = zq.cfg.get('Partner')
  const { code = 0 } = partners.get('PartnerSkin').get(image) ?? {}
  return partners.get('Partner').get(code)?.name ?? ''
}

/** Lists the goods of a shop. Those that were never bought come first. */
export function goodsOf(shop: number): Showcase[] {
  const goods = zq.cfg.get('Shop').get('Goods').get(shop)?.values ?? []
  const entries = goods.flatMap(({ cid, item, limit, order = 0 }) => {
    const { image = 0, name = '' } = zq.cfg.get('Prop').get('Prop').get(item) ?? {}
    const bought = models.ShopModel.getShopItemCont(cid)
    return image ? [{ item, image, name, bought, limit, order }] : []
  })
  return entries
    .sort((a, b) => a.bought - b.bought || a.order - b.order)
    .map(({ item, image, name, bought, limit }) => ({
      item,
      image,
      name,
      isSoldOut: bought === limit,
      kind: captionOf(image),
      offset: OFFSETS[kindOf(image)] ?? STANDING,
      ...(kindOf(image) === MATRIX && { action: 'idle' }),
    }))
}
