import {
  type AscendRow,
  type AscendStep,
  claimedKey,
  Growth,
  transCfgsToList,
} from '../../src/events/luck/ascend/AscendModel'
import { LordFallVal } from '../../src/events/luck/lordFall/LordFallModel'
import { type EventRules, eventTable } from '../events'
import { type Player, Tip } from '../Player'
import { LORD_GROWTH } from '../tables/events/luck/lordFall'

const STARS = 100

interface Gear {
  readonly code?: number
  readonly star?: number
}

/** The highest star of a kind of gear, worn or not; -1 for who has none. */
const starOf = (gear: readonly Gear[], code: number): number =>
  Math.max(-1, ...gear.filter((one) => one.code === code - (code % STARS)).map(({ star = 0 }) => star))

function heightOf({ state }: Player, kind: number, code: number): number {
  const partners = Object.values(state.partners)
  switch (kind) {
    case Growth.partner:
      return state.partners[code]?.star ?? -1
    case Growth.treasure:
      return starOf(
        [...partners.flatMap(({ artifact = [] }) => artifact as Gear), ...Object.values(state.gear[320])],
        code,
      )
    case Growth.relic:
      return starOf([...partners.flatMap(({ relic = [] }) => relic as Gear), ...Object.values(state.gear[360])], code)
    case Growth.refining:
      return state.partners[code]?.refining ?? -1
    default:
      return -1
  }
}

const isReached = (player: Player, { cid, star: [code, n] }: AscendStep): boolean => heightOf(player, cid, code) >= n

/** Packs for the growth of what the player wishes for in another event. */
export const lordGrowth: EventRules = {
  kind: 43,
  plans: [{ id: LORD_GROWTH, weight: 50, days: 7, since: 1 }],
  /** All steps are paid that are due, up to the first that isn't. */
  act(player, id, { key = 0, value }) {
    const wish = player.get(eventTable(id, 'Config').link, LordFallVal.Keys.wish)
    const row: AscendRow =
      (key === wish && eventTable(id, 'Ascend').get(key)?.get(Number(value))) || player.refuse(Tip.unknownRequest)
    const steps = transCfgsToList([row])
    const claimed = player.get(id, claimedKey(row))
    const open = steps.findIndex((step) => step.ccid > claimed && !isReached(player, step))
    const due = steps.slice(claimed, open < 0 ? steps.length : open)
    if (due.length === 0) {
      player.refuse(claimed >= steps.length ? Tip.alreadyTaken : Tip.notReached)
    }
    player.set(id, { [claimedKey(row)]: claimed + due.length })
    player.award(
      0,
      due.flatMap(({ pack }) => pack),
    )
  },
}
