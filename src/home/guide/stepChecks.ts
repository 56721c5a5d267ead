import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { models, shared } from '../../app/registry'
import { host } from '../../framework'
import { ZqNative } from '../../net/host/ZqNative'
import type { GuideStepRow } from './tables'

/** the step for the invitation, which only the overseas edition has */
const OVERSEAS = 99013001

/** Some steps belong to one edition only. */
export function isForThisEdition(id: number): boolean {
  if (id !== OVERSEAS) {
    return true
  }
  const isReviewed = host()?.pkgInfo?.isReview || shared.SdkUtils?.isOnReviewMode(false)
  return ZqNative.isOversea() && GlobalVar.pkgType !== GamePkgType.iOSReleaseHW && !isReviewed
}

/** Whether the idle stage, the hero's level and the server's age fit the step. */
export function isItsTime({ explore_min, explore_max, hero_min = 0, open_day }: GuideStepRow): boolean {
  const { guanka } = models.ExploreModel
  const { open_days } = models.ServerModel
  const isStage = guanka > (explore_min ?? -1) && guanka < (explore_max ?? Number.POSITIVE_INFINITY)
  const isGrown = hero_min === 0 || models.RoleModel.vo.level >= hero_min
  return isStage && isGrown && (!open_day || (open_days >= open_day[0] && open_days <= open_day[1]))
}
