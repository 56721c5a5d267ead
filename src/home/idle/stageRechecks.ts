import { models } from '../../app/registry'
import { zq } from '../../app/zq'

const STEP = 0.02

type ModelName = keyof typeof models
/** a check that belongs to a feature whose model does not have it yet is left out */
export type Check = readonly [model: ModelName, method: string, badge?: number] | (() => void)

/** Features whose badges and windows open with stages, in the order in which they look again. */
const CHECKS: readonly Check[] = [
  ['WelfareModel', 'checkSignRed'],
  ['Privilege1Model', 'checkRed'],
  ['Privilege5Model', 'checkRed'],
  ['RoleRealmModel', 'checkRed'],
  ['HatchModel', 'checkRed'],
  ['IncubateModel', 'checkRed'],
  ['TrialTowerModel', 'checkRed'],
  ['WelfareModel', 'checkDayIndulgencedRed'],
  ['WelfareModel', 'checkPrivilegeCardRed'],
  ['WelfareModel', 'checkAccRechargeRed'],
  ['Privilege1Model', 'checkPushPop'],
  ['RankingModel', 'checkSawZanRedAll'],
  ['SettingModel', 'setPsScheduleByOpen'],
  ['DivinityModel', 'checkRed'],
  ['CardModel', 'refreshPlaidsRed'],
  ['ShopModel', 'checkAutoListRed'],
  ['FusangTreeModel', 'checkRed'],
  ['KunlunModel', 'checkRed'],
  ['TowerCampModel', 'checkRed'],
  ['DemonModel', 'checkRed'],
  ['BeastSoulCopyModel', 'checkRed'],
  ['BeastSoulCopyGiftModel', 'checkRed'],
  ['JuebanGiftModel', 'popWin'],
  ['FriendModel', 'checkSpiritTreasureGain'],
  () => zq.guide.logic.triggerOneYuanWeek(),
  ['CardModel', 'checkLookhandRd'],
  ['TrialRuleModel', 'checkRed'],
  ['AncientGodModel', 'checkRed'],
  ['AncientGodYJModel', 'checkRed'],
  ['XianLingModel', 'checkRed'],
  ['PrayGodModel', 'checkRed'],
  ['Xunbao2Model', 'checkAllRed'],
  ['FindBabyModel', 'checkRed'],
  ['TierMatchModel', 'checkRed'],
  ['ArenaModel', 'checkCrossRed'],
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
