import { models } from '../../app/registry'
import { zq } from '../../app/zq'

const STEP = 0.02

type ModelName = keyof typeof models
/** model, method and badge; a check whose model lacks the method is skipped */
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

/** Runs one check after the other, so that no frame takes long. */
export function recheckForStage(): void {
  for (const [at, check] of CHECKS.entries()) {
    zq.timer.scheduleOnce(() => recheck(check), STEP * (at + 1))
  }
}
