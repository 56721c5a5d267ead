import { GameUtils } from '../../app/items/GameUtils'
import { isEvent, isOver } from '../../app/items/seasons'
import { localized } from '../../app/items/texts'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { hasView } from '../otherViews'

export const wayOf = (id: number) => zq.cfg.get('Prop').get('GetWay').get(id)

interface Way {
  readonly module?: string
  readonly module1?: readonly number[]
}

/** The first of its events that is on. */
const runningOf = ({ module, module1 = [] }: Way): number | undefined =>
  [Number(module), ...module1].find((activity) => !isOver(activity))

/** The reason why the player can't go there; empty if he can. */
export function closedReason(way: Way): string {
  const { module } = way
  if (!module) {
    return ''
  }
  const isClosed = isEvent(module) ? runningOf(way) === undefined : isOver(module)
  const why = !isEvent(module) && !hasView(module) ? 'bag.weikaifang' : isClosed && 'act.timetip3'
  return GameUtils.whyClosed(module) || (why ? localized(why) : '')
}

/** The page of the first charge goes for good once the player has all that it sells. */
const isGone = (module: string): boolean =>
  module === String(UIID.FirstRechargePage) && !models.ChargeModel.checkFirstShow().showBtn

/** Open places first, then the others as the player will come to them. */
export function orderWays(all: readonly number[] = []): number[] {
  const module = (id: number) => wayOf(id)?.module ?? ''
  const ids = all.filter((id) => !isGone(module(id)))
  const isOpen = (id: number) => !closedReason(wayOf(id) ?? {})
  const stage = (id: number) => GameUtils.opensBehind(module(id))
  const later = ids.filter((id) => !isOpen(id)).sort((a, b) => stage(a) - stage(b) || 0)
  return [...ids.filter(isOpen), ...later]
}

/** Goes to the place, or to the first of its events that is on. */
export function goTo(way: Way): void {
  const goal = isEvent(way.module) ? runningOf(way) : (way.module ?? '')
  if (goal !== undefined) {
    GameUtils.jump(goal)
  }
}
