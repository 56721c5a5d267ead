/** Events that have a pass. */
export const OrderEvent = { seven: 1, nvWa: 2, panGu: 3 } as const
