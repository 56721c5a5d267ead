import { models } from '../../app/registry'
import { zq } from '../../app/zq'

const STEP = 0.02

type ModelName = keyof typeof models
/** a check that belongs to a feature whose model does not have it yet is left out */
type Check = readonly [model: ModelName, method: string] | (() => void)

/** Features whose badges and windows open with stages, in the order in which they look again. */
const CHECKS: readonly Check[] = [
  ['WelfareModel', 'checkSignRed'],
  ['BagModel', 'checkRed'],
  ['RoleRealmModel', 'checkRed'],
  ['HatchModel', 'checkRed'],
  ['IncubateModel', 'checkRed'],
  ['TrialTowerModel', 'checkRed'],
  ['WelfareModel', 'checkDayIndulgencedRed'],
  ['WelfareModel', 'checkPrivilegeCardRed'],
  ['WelfareModel', 'checkAccRechargeRed'],
  ['BagModel', 'checkPushPop'],
  ['RankModel', 'checkSawZanRedAll'],
  ['SettingModel', 'setPsScheduleByOpen'],
  ['DivinityModel', 'checkAllRed'],
  ['CardModel', 'refreshPlaidsRed'],
  ['BuyShopModel', 'checkAutoListRed'],
  ['FusangTreeModel', 'checkRed'],
  ['OnceAwardModel', 'popWin'],
  ['FriendModel', 'checkSpiritTreasureGain'],
  () => zq.guide.logic.triggerOneYuanWeek?.(),
  ['CardModel', 'checkLookhandRd'],
]

function run(check: Check): void {
  if (typeof check === 'function') {
    check()
    return
  }
  const [name, method] = check
  const model = models[name] as unknown as { [method: string]: (() => void) | undefined }
  model[method]?.()
}

/** One after the other, so that a new stage costs no frame. */
export function recheckForStage(): void {
  for (const [at, check] of CHECKS.entries()) {
    zq.timer.scheduleOnce(() => run(check), STEP * (at + 1))
  }
}
