/** Actions of the boat's event. */
export const BoatAction = { spend: 1, claim: 2, claimTask: 3 } as const
