/** The cracks of the egg shine the brighter, the nearer the next target is: "idle" without a light, up to "idle10". */
export const BRIGHTEST = 10

export const restingWith = (glow: number): string => (glow > 0 ? `idle${glow}` : 'idle')
