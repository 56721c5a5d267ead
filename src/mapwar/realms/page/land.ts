// The realms as the map takes them.
import { type LinkLook, MapLand, type MapPlace } from '../../map/MapLand'
import { RealmsModel } from '../RealmsModel'
import { type HardConnectedType, RealmsEnum } from '../RealmsVar'

const { HardConnectedType: Link } = RealmsEnum
/** pixels of a unit of the places */
const UNIT = 30
const LAND = [3840, 3328] as const
const USUAL = [307, 250] as const
/** by level */
const SIZES: readonly (readonly [width: number, height: number])[] = [
  [174, 119],
  [241, 171],
  [219, 142],
  [304, 187],
  [279, 204],
  [307, 200],
  [307, 216],
]

export const sizeOf = (level: number): readonly [width: number, height: number] => SIZES[level] ?? USUAL

const LINKS: { readonly [state in HardConnectedType]: LinkLook } = {
  [Link.Unreachable]: { image: 'realms1#line_xuxian', isTiled: true },
  [Link.OnlyReachable]: { image: 'realms1#line_hongx' },
  [Link.Reachable]: { image: 'realms1#line_lvxian' },
}

export function landOfRealms(): MapLand {
  const model = RealmsModel.ins
  const buildings = model.getBuildings()
  return new MapLand({
    picture: 'map/realms_map',
    size: LAND,
    places: buildings.map(({ code, level, position: [x, y] }): MapPlace => {
      const [width, height] = sizeOf(level)
      return { id: code, x: x * UNIT, y: y * UNIT, width, height }
    }),
    links: buildings.flatMap(({ code }) => model.getConnections(code).map((other) => [code, other] as const)),
    look(id) {
      const building = model.getBuilding(id)
      return { image: building?.icon ?? '', isGrey: building?.isOpen === false }
    },
    link: (one, other) => LINKS[model.checkHardConnected(one, other)],
  })
}
