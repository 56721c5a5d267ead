import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { FightRow } from '../../app/cfg/rows'
import { zq } from '../../app/zq'
import { wildLook } from '../../battle/fightUnits'
import type { BaseViewComp } from '../../ui'
import { GuildBloodPro } from './GuildBloodPro'
import type { BossRecord } from './GuildBosses'
import type { GuildBossRow } from './tables'

/** units by which a figure stands below its position */
const BELOW = -60

export interface BossCfg {
  readonly row: GuildBossRow
  readonly fight: FightRow
  /** code of the boss's figure */
  readonly code: number
}

/** The rows of a boss; null for a boss that the tables don't know. */
export function bossCfgOf(id: number): BossCfg | null {
  const row = zq.cfg.get('Guild').get('Boss').get(id)
  const fight = row && CfgUtils.getFightCfg(row.fightID)
  return row && fight ? { row, fight, code: fight.formation?.[0]?.[0] ?? 0 } : null
}

/** Draws a boss with name, HP and figure. */
export function showBoss(
  view: BaseViewComp,
  { hp, max_hp }: BossRecord,
  { fight, code }: BossCfg,
  { at, tag, isBeaten = false }: { at: string; tag: number; isBeaten?: boolean },
): void {
  view.updateLabel('labBossName', fight.name)
  view.get('nodePro', GuildBloodPro)?.setData({ value: hp, max: max_hp })
  const options = { actName: 'stand', suffix: 'sp', isAutoPlay: true, loop: true, y: BELOW, tag, darken: isBeaten }
  zq.display.addSkeleton(wildLook(code), view.get(at), options)
}
