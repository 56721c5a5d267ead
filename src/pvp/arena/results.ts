import { localized } from '../../app/items/texts'
// Parts of both result windows of the arenas: the fighters, and the changes of scores and ranks.
import type { FightDataVO } from '../../battle/FightDataVO'
import { type Award, itemOf } from '../../battle_view/result/awards'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import type { BaseViewComp } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { isFall } from './arenaFight'

const LOCAL = '105'
const SIDES = ['L', 'R'] as const

export interface Outcome {
  readonly isLocal: boolean
  /** the player's score, its change, and the same for the opponent */
  readonly scores: readonly number[]
  readonly before: number
  readonly now: number
}

/**
 * Reads the server's list: the player's score and change, the opponent's, and ranks; in the arena of several servers it has
 * only ranks.
 */
export function outcomeOf({ fightType, extData }: ResultData): Outcome {
  const list: readonly number[] = extData?.res?.score ?? []
  const isLocal = fightType === LOCAL
  const [before = 0, now = 0] = isLocal ? [list[4], list[6]] : [list[1], list[0]]
  return { isLocal, scores: list.slice(0, 4), before, now }
}

export function showFighters(view: BaseViewComp, fight: FightDataVO | undefined): void {
  for (const [at, side] of SIDES.entries()) {
    const info = fight?.playerInfos?.[at]
    const head = { head: Number(info?.head ?? 0), head_frame: Number(info?.headFrame ?? 0) }
    view.get(`iconRole${side}`, RoleIcon)?.setHead(head)
    view.updateLabel(`labName${side}`, info?.name ?? '')
  }
}

/** `changes`: how each side's change is written */
export function showScores(view: BaseViewComp, { isLocal, scores }: Outcome, changes: readonly string[]): void {
  for (const [at, side] of SIDES.entries()) {
    view.setShown(`boxScoll${side}`, isLocal)
    view.updateLabel(`labScore${side}`, scores[at * 2] || (at === 0 ? 0 : ''))
    view.updateLabel(`labScoreAdd${side}`, changes[at] ?? '')
  }
}

export function showRankNow(view: BaseViewComp, { before, now }: Outcome): void {
  const hasFallen = isFall(before, now)
  // a player without an earlier rank has no number of places to climb
  const places = before > 0 && now > 0 ? Math.abs(now - before) : 0
  view.updateLabel('lbNowRank', now === 0 ? localized('common.wsb') : now)
  view.updateLabel('lbRankChange', {
    text: places ? `${hasFallen ? '↓' : ''}${places}` : '',
    colour: hasFallen ? COLOUR.lightBad : COLOUR.lightGood,
  })
}

/** Shows the awards of a lost fight; without awards, advice to become stronger. */
export function showLostAwards(view: BaseViewComp, { awards }: ResultData): void {
  const things = ((awards ?? []) as readonly Award[]).map(itemOf)
  view.setShown('bAwardGroup', things.length > 0)
  view.setShown('bGroup', things.length === 0)
  view.updateXList('aBox', things)
}
