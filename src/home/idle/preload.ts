import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models } from '../../app/registry'
import type { FightRow } from '../../battle/BattleCfg'
import { figurePath } from '../../battle/fightUnits'
import { makeMonsterTeam } from '../../battle/monsterTeam'
import { fightTables } from '../../battle/service/fightTables'
import { presentation } from '../../battle/stage'
import { GameResPath } from '../../ui/loaders/GameResPath'
import type { WaveRecord } from '../ExpFightCfgModel'

const SPINE = 'spine'
/** with the present wave: the figures of a wave load much faster than a wave lasts, also on a slow connection */
const HELD_WAVES = 3

/** The waves after this one that the server has already sent. */
function wavesAfter(stage: number, wave: number): WaveRecord[] {
  const known = [stage, stage + 1].filter((one) => models.ExpFightCfgModel.knows(one))
  return known
    .flatMap((one) => CfgUtils.getExpInfoCfg(one)?.values ?? [])
    .filter(({ id, cid }) => id > stage || cid > wave)
    .slice(0, HELD_WAVES)
}

/** The names of the enemies' figures in their skins. */
function figuresIn({ fight: id }: WaveRecord): string[] {
  const fight = CfgUtils.getFightCfg(id) as FightRow | null
  const foes = fight ? Object.values(makeMonsterTeam(fight, fightTables()).stance) : []
  return foes.map(({ skin, code }) => figurePath(GameResPath.skeIdExchange(skin || code)))
}

/**
 * Loads the figures of the idle battle's enemies shortly before they appear, and not earlier, because their pictures are
 * large.
 */
export class FoesAhead {
  /** waves whose enemies are kept loaded, by the preloader's keys */
  private held: readonly string[] = []

  /** Loads the enemies of the waves after `wave`, the last one that is over, and releases those of earlier waves. */
  prepare(stage: number, wave: number): void {
    const { resources } = presentation
    if (!resources) {
      return
    }
    const before = this.held
    this.held = wavesAfter(stage, wave).map((one) => {
      const owner = `ExploreModel ${one.fight}`
      if (!before.includes(owner)) {
        for (const path of figuresIn(one)) {
          resources.newAddRes(SPINE, path, owner, 0)
        }
        resources.newStarLoad(owner)
      }
      return owner
    })
    for (const owner of before.filter((one) => !this.held.includes(one))) {
      resources.newCleaClsRes(owner, false)
    }
  }
}
