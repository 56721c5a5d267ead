// Names and numbers that the war's map file, the tables and the screens share.

/** folder of the land for seasons that name none */
export const USUAL_MAP = 'vazoziz_map'

/** Keys of `Vazoziz/Build`. */
export const TdhwBuildType = {
  Unkown: 0,
  /** a guild's home base */
  Guild: 1,
  Spring: 2,
  Mine: 3,
  Tower: 4,
  City: 5,
  Palace: 6,
} as const
export type TdhwBuildType = (typeof TdhwBuildType)[keyof typeof TdhwBuildType]

export { RoadType as TdhwRoadType } from '../../app/geometry/mapData'

/** B1 to B12 belong to the home bases in the order of the map, B13 to the own guild, the last two to free ground. */
export const TdhwColor: { readonly [key: string]: string | undefined } = {
  B1: '#e0574a',
  B2: '#ee9a3c',
  B3: '#b98a5e',
  B4: '#a6c63f',
  B5: '#3fa86a',
  B6: '#35b3ad',
  B7: '#55a5ec',
  B8: '#4a68d6',
  B9: '#8a5fd6',
  B10: '#cf62cf',
  B11: '#e97ba2',
  B12: '#8d99ad',
  B13: '#ffd84a',
  B21: '#7fa670',
  B22: '#f0dca8',
}
/** colour of unknown guilds */
export const UNKNOWN_COLOUR = '#ff0000'

/** "B1" and on: the id of the home base; filled when a map is read */
export const TdhwBuildId: { [key: string]: number | undefined } = {}
/** building id -> colour */
export const TdhwBuildIdColor: { [buildId: string]: string | undefined } = {}

type ByType = { readonly [type: number]: string | undefined }

/** on the overview */
export const TdhwBuildTypeIcon: ByType = {
  [TdhwBuildType.Guild]: 'icon_guild',
  [TdhwBuildType.Spring]: 'icon_spring',
  [TdhwBuildType.Mine]: 'icon_mine',
  [TdhwBuildType.Tower]: 'icon_tower',
  [TdhwBuildType.City]: 'icon_city',
  [TdhwBuildType.Palace]: 'icon_palace',
}
/** icons in the map's legend */
export const TdhwBuildTypeIcon2: ByType = {
  [TdhwBuildType.Guild]: 'img_guild',
  [TdhwBuildType.Spring]: 'img_spring',
  [TdhwBuildType.Mine]: 'img_mine',
  [TdhwBuildType.Tower]: 'img_tower',
  [TdhwBuildType.City]: 'img_city',
  [TdhwBuildType.Palace]: 'img_palace',
}

const SMALL = '-20,-4 20,-4 20,36 -20,36'
/** the touch area of an icon around its point; y grows upwards */
export const TdhwBuildTypeIconPyStr: ByType = {
  ...Object.fromEntries(Object.keys(TdhwBuildTypeIcon).map((type) => [type, SMALL])),
  [TdhwBuildType.Palace]: '-36,-7 36,-7 36,65 -36,65',
}

const CELLS_OF_WAY = 10
const SHORTEST_MARCH = 10

/** Seconds of a march over this number of cells; ten cells take `wayTime`. */
export const marchTime = (wayTime: number, cells: number): number =>
  Math.max(SHORTEST_MARCH, Math.round((wayTime * cells) / CELLS_OF_WAY))
