/** The egg glows brighter the nearer the next target is: from "idle" without light up to "idle10". */
export const BRIGHTEST = 10

export const restingWith = (glow: number): string => (glow > 0 ? `idle${glow}` : 'idle')
