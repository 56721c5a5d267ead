// The realms as the map takes them.
import { type LinkLook, MapLand, type MapPlace } from '../../map/MapLand'
import { RealmsModel } from '../RealmsModel'
import { type HardConnectedType, RealmsEnum } from '../RealmsVar'
import { sizeOf, UNIT } from './sizes'

const { HardConnectedType: Link } = RealmsEnum
const LAND = [3840, 3328] as const
const LINKS: { readonly [state in HardConnectedType]: LinkLook } = {
  [Link.Unreachable]: { image: 'realms1#line_xuxian', isTiled: true },
  [Link.OnlyReachable]: { image: 'realms1#line_hongx', isTiled: true },
  [Link.Reachable]: { image: 'realms1#line_lvxian', isTiled: true },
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
