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

interface Way {
  readonly module?: string
  readonly module1?: readonly number[]
}
const isEvent = ({ module }: Way): boolean => Number(module) > FIRST_EVENT

/** The first of its events that is on. */
const runningOf = ({ module, module1 = [] }: Way): number | undefined =>
  [Number(module), ...module1].find((activity) => models.YunModel.checkOpen(activity))

/** Why the player can't go there; empty while he can. */
export function closedReason(way: Way): string {
  const { module } = way
  if (!module) {
    return ''
  }
  const isThere = isEvent(way) ? runningOf(way) !== undefined : hasView(module)
  const why = isEvent(way) ? 'act.timetip3' : 'bag.weikaifang'
  return GameUtils.checkSysOpen(module) || (isThere ? '' : localized(why))
}

/** Open places first, then the others as the player will come to them. */
export function orderWays(ids: readonly number[] = []): number[] {
  const module = (id: number) => wayOf(id)?.module ?? ''
  const isOpen = (id: number) => GameUtils.checkOpenLimit(module(id), false) && !closedReason(wayOf(id) ?? {})
  const stage = (id: number) => openRow(module(id))?.open_explore ?? Number.NaN
  const later = ids.filter((id) => !isOpen(id)).sort((a, b) => stage(a) - stage(b) || 0)
  return [...ids.filter(isOpen), ...later]
}

/** Goes to the place, or to the first of its events that is on. */
export function goTo(way: Way): void {
  const goal = isEvent(way) ? runningOf(way) : (way.module ?? '')
  if (goal !== undefined) {
    GameUtils.jump(goal)
  }
}
