// Makes one land for the map from each zone of the war.

import { type LinkLook, MapLand } from '../../map/MapLand'
import { UNIT } from '../../map/rules'
import { DivinityModel } from '../DivinityModel'
import { DivinityEnum, type HardConnectedType } from '../DivinityVar'

const { HardConnectedType: Link } = DivinityEnum
const OURS = 51001501

/** How a link is drawn, here and in the view of the whole. */
export const LINKS: { readonly [state in HardConnectedType]: LinkLook } = {
  [Link.Unreachable]: { image: 'divinity4#line_gongm1_g3' },
  [Link.OnlyReachable]: {},
  [Link.Reachable]: { image: 'divinity4#line_gongm2_g3' },
}

/**
 * A pair is taken only from its smaller code, so links listed from both ends appear once. In zone
 * 2, code 5 with the neighbours 3 and 9 gives [205, 209]; the pair of 3 and 5 must come from the
 * list of 3.
 */
export const linksOf = (zone: number): [number, number][] =>
  [...DivinityModel.ins.generateConnections()].flatMap(([code, others]) =>
    [...others]
      .filter((other) => other > code)
      .map((other): [number, number] => [zone * 100 + code, zone * 100 + other]),
  )

export function landOf(zone: number, showsLinks: () => boolean): MapLand {
  const model = DivinityModel.ins
  return new MapLand({
    picture: 'map/divinity_map',
    size: model.config.map,
    places: model.getBuildings(zone).map((place) => {
      // Positions are in map units and are scaled by `UNIT`; sizes are used as they are.
      const [[x, y], [width, height]] = [place.position, place.size]
      return { id: place.getMeta('pos_id'), x: x * UNIT, y: y * UNIT, width, height }
    }),
    links: linksOf(zone),
    // Asks the model anew at each call, so a cached land shows changed holders. An unknown place
    // gets an empty image and no effect.
    look(id) {
      const place = model.getBuilding(id, true)
      const isOurs = !!place && (place.isMine || place.isMineGuild)
      return { image: place?.icon ?? '', effect: isOurs ? OURS : 0 }
    },
    link: (one, other) => (showsLinks() ? LINKS[model.checkHardConnected(one, other)] : {}),
  })
}
