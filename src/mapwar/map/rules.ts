/** pixels of a unit of the places on the maps of the wars */
export const UNIT = 30
