// Codes of the things in the daily offers.
/** an hour of idle income, which keeps its worth */
export const GLASS = 20121001
export const FLAME = 20110006
export const GOLDEN = 20110022
export const CRIMSON = 20110023
/** the price of further copies of looks, for their stars */
export const SILK = 20110025
/** lets beast souls grow */
export const DEW = 20110054
/** another visit to the land of souls */
export const SOUL_TICKET = 20110063
export const HORN_EGG = 20115002
export const GOAT_EGG = 20115003
export const BEST_EGG = 20115005
/** the greatest prizes of draws, which no shop sells */
export const [DIVINE_BOX, SOUL_BOX] = [20602006, 20602005]
/** a frame of flowers around chat lines */
export const LOTUS_BUBBLE = 20707101
/** points of the first seven days */
export const MERIT = 20001051
/** takes the place of an ad */
export const TICKET = 20001052
