import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models } from '../../app/registry'
import type { FightRow } from '../../battle/BattleCfg'
import { figurePath } from '../../battle/fightUnits'
import { makeMonsterTeam } from '../../battle/monsterTeam'
import { fightTables } from '../../battle/service/fightTables'
import { presentation } from '../../battle/stage'
import { GameResPath } from '../../ui/loaders/GameResPath'

const OWNER = 'ExploreModel'
const SPINE = 'spine'

/** The figures of those who wait in a stage, in the skins that they will wear; none while the server hasn't told it. */
function figuresIn(stage: number): string[] {
  const waves = models.ExpFightCfgModel.knows(stage) ? (CfgUtils.getExpInfoCfg(stage)?.values ?? []) : []
  return waves.flatMap(({ fight: id }) => {
    const fight = CfgUtils.getFightCfg(id) as FightRow | null
    const foes = fight ? Object.values(makeMonsterTeam(fight, fightTables()).stance) : []
    return foes.map(({ skin, code }) => figurePath(GameResPath.skeIdExchange(skin || code)))
  })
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
