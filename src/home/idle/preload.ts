import { CfgUtils } from '../../app/cfg/CfgUtils'
import { figurePath } from '../../battle/fightUnits'
import { presentation } from '../../battle/stage'
import { GameResPath } from '../../ui/loaders/GameResPath'

const OWNER = 'ExploreModel'
const SPINE = 'spine'

/** The figures of those who wait in a stage. */
function figuresIn(stage: number): string[] {
  const fights = CfgUtils.getExpInfoCfg(stage)?.values.map(({ fight }) => CfgUtils.getFightCfg(fight)) ?? []
  return fights.flatMap((fight) =>
    (fight?.formation ?? []).map(([code]) => figurePath(GameResPath.skeIdExchange(code))),
  )
}

/** Foes are there when they are to run in, also where the network is slow. Those of earlier stages are let go. */
export function preloadStage(stage: number): void {
  const { resources } = presentation
  resources?.newCleaClsRes(OWNER)
  for (const path of new Set([...figuresIn(stage), ...figuresIn(stage + 1)])) {
    resources?.newAddRes(SPINE, path, OWNER, 0)
  }
  resources?.newStarLoad(OWNER)
}
