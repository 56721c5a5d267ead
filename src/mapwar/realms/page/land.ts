// Makes the map's land from the realms' data.
import { MapLand } from '../../map/MapLand'
import { RealmsModel } from '../RealmsModel'
import { type HardConnectedType, RealmsEnum } from '../RealmsVar'
import { bannersAlong, pathBetween, type Spot } from './paths'
import { placeOf } from './sizes'

const { HardConnectedType: Link } = RealmsEnum
const LAND = [3840, 3328] as const
/** milestones on closed ways; on open ways, banners in the holder's colour */
const LINKS: { readonly [state in HardConnectedType]: string } = {
  [Link.Unreachable]: 'realms1#line_xuxian',
  [Link.OnlyReachable]: 'realms1#line_hongx',
  [Link.Reachable]: 'realms1#line_lvxian',
}

/** where two paths meet, only one of them has banners */
const APART = 52
/**
 * Exactly 52 still counts as too close: spots 30 across and 40 down from each other are 50 apart,
 * so the later one is dropped.
 */
const isApart = ([x1, y1]: Spot, [x2, y2]: Spot): boolean => Math.hypot(x1 - x2, y1 - y2) > APART

/**
 * The smaller code comes first, so 7 with 3 and 3 with 7 both give "3 7", and a link listed from
 * both ends gets its banners once.
 */
const keyOf = (one: number, other: number): string => `${Math.min(one, other)} ${Math.max(one, other)}`

/**
 * Places, links and banners are fixed when this runs, while `look` and `link` ask the model at
 * each call. The order of links matters: a later path loses the banners that stand too near those
 * of earlier paths.
 */
export function landOfRealms(): MapLand {
  const model = RealmsModel.ins
  const places = model.getBuildings().map(({ code, level, position }) => placeOf(code, level, position))
  const placed = new Map(places.map((place) => [place.id, place]))
  const links = places.flatMap(({ id }) => model.getConnections(id).map((other) => [id, other] as const))
  const banners = new Map<string, Spot[]>()
  for (const [one, other] of links) {
    const [a, b] = [placed.get(one), placed.get(other)]
    if (a && b && !banners.has(keyOf(one, other))) {
      const others = [...banners.values()].flat()
      banners.set(
        keyOf(one, other),
        bannersAlong(pathBetween(a, b)).filter((spot) => others.every((taken) => isApart(spot, taken))),
      )
    }
  }
  return new MapLand({
    picture: 'map/realms_map',
    size: LAND,
    places,
    links,
    // An id without a building gets an empty image name and isn't grey, since only an explicit
    // `false` greys it.
    look(id) {
      const building = model.getBuilding(id)
      return { image: building?.icon ?? '', isGrey: building?.isOpen === false }
    },
    link: (one, other) => ({
      image: LINKS[model.checkHardConnected(one, other)],
      marks: banners.get(keyOf(one, other)) ?? [],
    }),
  })
}
