// A stored fight that shows what the first charge brings: one beast of the strongest against a whole line.
import type { FightRow } from '../../../src/battle/BattleCfg'
import { makeMonsterTeam } from '../../../src/battle/monsterTeam'
import { runBattle } from '../../../src/battle/runBattle'
import { table } from '../../table'
import { sampleCfg } from '../battle/sampleFight'

/** its first three digits: a stored fight */
export const PREVIEW = 12_000_001
const STORED = 'firstCharge'
const SEED = 2
const LION = 12000200
const RIVALS = [12000800, 12001000, 12000500, 12000900, 12000600]

const line = (name: string, codes: readonly number[], hp: number, attack: number): FightRow => ({
  ...{ id: PREVIEW, name, head_id: codes[0], level: 10, star: 1, break_level: 2, condition: 0 },
  formation: codes.map((code, at) => [code, at + 1] as const),
  attribute: { 1001: hp, 1002: attack, 1003: 200, 1004: 200, 2305: 0.1 },
})

const record = {
  ...{ id: PREVIEW, seed: SEED, round_max: 15, condition: 0, batch: 0, result: 1, start_time: 0 },
  challenge_team: makeMonsterTeam(line('金猊', [LION], 40_000, 5200), sampleCfg),
  rival_team: makeMonsterTeam(line('群妖', RIVALS, 9000, 500), sampleCfg),
}

export const previewTables = [
  table('Fight', 'FightConfig', [{ id: PREVIEW, name: '金猊破阵', battle_data: STORED }]),
  table('Fight', 'Config', { [STORED]: runBattle(record, sampleCfg).report }),
]
