import type { ChargeConfigRow } from '../cfg/rows'
import { DadoZarAr } from './GlobalConst'

/** Charges that give vouchers can only be paid with money. Otherwise vouchers would multiply, and so would coupons. */
export const givesVouchers = ({ props = [] }: Pick<ChargeConfigRow, 'props'>): boolean =>
  props.some(([code]) => code === DadoZarAr)
