import type { ChargeConfigRow } from '../cfg/rows'
import { DadoZarAr } from './GlobalConst'

/** Whether vouchers pay for it: what gives vouchers takes none, or they would multiply. */
export const takesVouchers = ({ props = [] }: ChargeConfigRow): boolean => !props.some(([code]) => code === DadoZarAr)
