// Rules that the client and the world share.

/** Keys of `ChargeModel`: amounts in cents, and the time of the day's first payment. */
export const ChargeKeys = {
  dayRecharheMoney: 10002,
  dayFirstTime: 10006,
  dayRealRecharheMoney: 10007,
  realCharge: 10008,
  usedDiscount: 10009,
  usedVoucher: 10010,
} as const

/** The key of a charge's number of purchases. */
export const purchasesKey = (chargeId: number): number => 100_000 + chargeId

/** The key that marks the award of a day after the first charge as claimed. */
export const firstDayKey = (firstCharge: number, day: number): number => firstCharge + 100 * day

/** The id of the gifts that are offered in a server's first days. */
export const FIRST_GIFTS = 1
