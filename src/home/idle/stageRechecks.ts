import { models } from '../../app/registry'
import { zq } from '../../app/zq'

const STEP = 0.02

type ModelName = keyof typeof models
/** a check that belongs to a feature whose model does not have it yet is left out */
export type Check = readonly [model: ModelName, method: string, badge?: number] | (() => void)

/** Checks that run when a new stage is reached. Badges are updated by themselves. */
const CHECKS: readonly Check[] = [
  ['Privilege1Model', 'checkPushPop'],
  ['SettingModel', 'setPsScheduleByOpen'],
  ['JuebanGiftModel', 'popWin'],
  () => zq.guide.logic.triggerOneYuanWeek(),
  () => zq.rd.lightHeld(),
]

export function recheck(check: Check): void {
  if (typeof check === 'function') {
    check()
    return
  }
  const [name, method, badge] = check
  const model = models[name] as unknown as { [method: string]: ((badge?: number) => void) | undefined }
  model[method]?.(badge)
}

/** One after the other, so that a new stage costs no frame. */
export function recheckForStage(): void {
  for (const [at, check] of CHECKS.entries()) {
    zq.timer.scheduleOnce(() => recheck(check), STEP * (at + 1))
  }
}
