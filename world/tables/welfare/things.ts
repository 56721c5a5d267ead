// Codes of what the daily offers hand out.
/** an hour of what idling earns: it keeps its worth */
export const GLASS = 20121001
export const FLAME = 20110006
export const GOLDEN = 20110022
export const CRIMSON = 20110023
/** what looks cost that somebody wants again, for their stars */
export const SILK = 20110025
/** lets beast souls grow */
export const DEW = 20110054
/** lets somebody into the land of souls once more */
export const SOUL_TICKET = 20110063
export const HORN_EGG = 20115002
export const GOAT_EGG = 20115003
export const BEST_EGG = 20115005
/** the greatest prizes of draws: no shop sells them */
export const [DIVINE_BOX, SOUL_BOX] = [20602006, 20602005]
/** flowers around what is said in the chat */
export const LOTUS_BUBBLE = 20707101
/** points of the first seven days */
export const MERIT = 20001051
/** takes the place of an ad */
export const TICKET = 20001052
