// The atlas of precious treasures: points that are spent on its next level as soon as they reach it.
import { cfg } from './config'
import type { Player } from './Player'

declare module './Player' {
  interface State {
    preciousAtlas?: { lv: number; count: number }
  }
}

const atlasOf = ({ state }: Player): { lv: number; count: number } => ({ lv: 1, count: 0, ...state.preciousAtlas })

export const tellPreciousAtlas = (player: Player): void => player.push(38704, atlasOf(player))

export function addPreciousPoints(player: Player, points: number): void {
  const levels = cfg.get('Precious').get('PreciousAtlas')
  let { lv, count } = atlasOf(player)
  count += points
  for (let next = levels.get(lv, 1); next?.upgrade_cost && count >= next.upgrade_cost; next = levels.get(lv, 1)) {
    count -= next.upgrade_cost
    lv = next.id
  }
  player.state.preciousAtlas = { lv, count }
  tellPreciousAtlas(player)
}
