import type { ChargeConfigRow } from '../cfg/rows'
import { DadoZarAr } from './GlobalConst'

/** Only money pays for what gives vouchers: else they would multiply, and so would coupons. */
export const givesVouchers = ({ props = [] }: ChargeConfigRow): boolean => props.some(([code]) => code === DadoZarAr)
