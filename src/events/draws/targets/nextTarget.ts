import { Claim } from '../../../app/claims'
import { GameUtils } from '../../../app/items/GameUtils'
import { BaseItem, type BaseViewComp } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import type { TargetRow } from '../tables'

const DUE = 50000001

interface Targets {
  readonly rows: readonly TargetRow[]
  /** number of draws so far */
  readonly progress: number
  stateOf(row: TargetRow): Claim
}

/** Shows the first unclaimed large award, and the number of draws for the next one. */
export function showNextTarget(view: BaseViewComp, { rows, progress, stateOf }: Targets): void {
  const featured = rows.filter(({ show }) => show)
  const shown = featured.find((row) => stateOf(row) !== Claim.claimed) ?? featured.at(-1)
  const next = featured.find(({ schedule }) => schedule > progress)?.schedule
  const isDue = rows.some((row) => stateOf(row) === Claim.ready)
  const areClaimed = rows.every((row) => stateOf(row) === Claim.claimed)
  // there is none if the event has just ended while its view is open
  const award = shown?.show?.[0]
  view.get('baseItem', BaseItem, { data: award ? GameUtils.createOneProp(award) : null, canClick: false })
  // after the last target there is no next number
  view.updateLabel('labTarget', areClaimed || !next ? progress : `${progress}/${next}`)
  view.setShown('imgGot', areClaimed)
  view.setShown('getEff', isDue)
  shine(view.get('getEff'), isDue ? DUE : 0)
}
