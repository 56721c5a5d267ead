import type { SystemOpenRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { hasView } from '../otherViews'

/** modules from here on are events */
const FIRST_EVENT = 100000

export const wayOf = (id: number) => zq.cfg.get('Prop').get('GetWay').get(id)

const openRow = (module: string | undefined): SystemOpenRow | null =>
  zq.cfg
    .get('Systemopen')
    .get('SystemOpen')
    .get(module ?? '')

/** Why the player can't go there; empty while he can. */
export function closedReason(module: string): string {
  const isKnown = Number(module) > FIRST_EVENT || hasView(module)
  return GameUtils.checkSysOpen(module) || (isKnown ? '' : localized('bag.weikaifang'))
}

/** Open places first, then the others as the player will come to them. */
export function orderWays(ids: readonly number[] = []): number[] {
  const module = (id: number) => wayOf(id)?.module ?? ''
  const isOpen = (id: number) =>
    GameUtils.checkOpenLimit(module(id), false) && (!module(id) || !closedReason(module(id)))
  const stage = (id: number) => openRow(module(id))?.open_explore ?? Number.NaN
  const later = ids.filter((id) => !isOpen(id)).sort((a, b) => stage(a) - stage(b) || 0)
  return [...ids.filter(isOpen), ...later]
}

/** Goes to the place, or to the first of its events that is on. */
export function goTo(way: { readonly module?: string; readonly module1?: readonly number[] }): void {
  const { module = '', module1 = [] } = way
  if (Number(module) <= FIRST_EVENT || Number.isNaN(Number(module))) {
    GameUtils.jump(module)
    return
  }
  const running = [Number(module), ...module1].find((activity) => models.YunModel.checkOpen(activity))
  if (running) {
    GameUtils.jump(running)
  }
}
