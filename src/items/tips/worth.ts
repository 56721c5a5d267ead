import { GlobalVar } from '../../app/GlobalVar'
import { DadoZarAr, ZhekouQuan } from '../../app/items/GlobalConst'
import { localized } from '../../app/items/texts'
import { ZqNative } from '../../net/host/ZqNative'

/** The description of vouchers and coupons in editions where they aren't worth the yuan that their own description names. */
export function worthOf(code: number): string | undefined {
  const isCoupon = code === ZhekouQuan
  if (!isCoupon && code !== DadoZarAr) {
    return undefined
  }
  if (ZqNative.isOversea() || (!isCoupon && GlobalVar.sdkDiscount)) {
    return localized('tips.paysPacks')
  }
  return isCoupon && GlobalVar.discountFlag ? localized('tips.likeVoucher') : undefined
}
