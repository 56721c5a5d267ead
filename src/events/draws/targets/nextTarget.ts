import { GameUtils } from '../../../app/items/GameUtils'
import { BaseItem, type BaseViewComp } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import { type TargetRow, TargetState } from '../tables'

const DUE = 50000001

interface Targets {
  readonly rows: readonly TargetRow[]
  /** draws so far */
  readonly progress: number
  stateOf(row: TargetRow): TargetState
}

/** The first featured award that was not claimed, and how many draws there are until the next one. */
export function showNextTarget(view: BaseViewComp, { rows, progress, stateOf }: Targets): void {
  const featured = rows.filter(({ show }) => show)
  const shown = featured.find((row) => stateOf(row) !== TargetState.claimed) ?? featured.at(-1)
  const next = featured.find(({ schedule }) => schedule > progress)?.schedule
  const isDue = rows.some((row) => stateOf(row) === TargetState.due)
  const areClaimed = rows.every((row) => stateOf(row) === TargetState.claimed)
  // none are left while an event that has just ended is still on the screen
  const award = shown?.show?.[0]
  view.get('baseItem', BaseItem, { data: award ? GameUtils.createOneProp(award) : null, canClick: false })
  // with the last one reached there is no next number
  view.updateLabel('labTarget', areClaimed || !next ? progress : `${progress}/${next}`)
  view.setShown('imgGot', areClaimed)
  view.setShown('getEff', isDue)
  shine(view.get('getEff'), isDue ? DUE : 0)
}
