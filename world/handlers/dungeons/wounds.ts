// Wounds that last after a fight, and the enemies' teams of modes with wounds.
import type { FightRow } from '../../../src/app/cfg/rows'
import type { BattleInput } from '../../../src/battle/BattleInput'
import { makeMonsterTeam } from '../../../src/battle/monsterTeam'
import type { BattleOutcome } from '../../../src/battle/runBattle'
import { fightTables } from '../../../src/battle/service/fightTables'
import { FULL_HP } from '../../../src/items/rules'
import { asAnybody } from '../../standIn'
import { type NetTeam, netTeam } from '../../teams'

/** The HP of the player's units after a fight, by code, in ten-thousandths. */
export function woundsOf({ report, stats }: BattleOutcome): { [code: number]: number } {
  const { stance } = (report.playerinfos as BattleInput).challenge_team
  const shareOf = (slot: string): number => {
    const { hp = 0, maxHp = 1 } = stats.preUnitVo[slot] ?? {}
    // a living unit has at least 1, although its share may round to 0
    return Math.min(FULL_HP, Math.ceil((Math.max(0, hp) * FULL_HP) / Math.max(1, maxHp)))
  }
  return Object.fromEntries(Object.entries(stance).map(([slot, { code }]) => [code, shareOf(slot)]))
}

/** The monsters of a fight as a team for messages and battles. */
export function monsterTeam(fight: FightRow): NetTeam {
  const { level = 1, name = '', head_id: head = 0 } = fight
  return asAnybody(() => netTeam(makeMonsterTeam(fight as never, fightTables()), { level, name, head, sex: 1 }))
}
