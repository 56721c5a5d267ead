// Stored fights that show goods: one strong unit against a whole line.
import type { FightRow } from '../../../src/battle/BattleCfg'
import { makeMonsterTeam } from '../../../src/battle/monsterTeam'
import { runBattle } from '../../../src/battle/runBattle'
import { type BattleRows, TableCfg } from '../../../src/battle/TableCfg'
import { joinTables, type TablePart, table } from '../../table'
import { battleTables } from '../battle'
import { partnerSkillTables } from '../partners/skills'

/** skins have skills of their own */
const battleCfg = new TableCfg(joinTables([...battleTables, ...partnerSkillTables]) as unknown as BattleRows)

const SEED = 2
const LION = 12000200
const RIVALS = [12000800, 12001000, 12000500, 12000900, 12000600]
const HERO_PLACE = 1

interface Shown {
  readonly id: number
  /** the texts of the fight and of its winner */
  readonly title: string
  readonly name: string
  readonly partner: number
  readonly skin?: number
  /** the skill that only the skin gives */
  readonly skill?: number
  readonly seed?: number
  /** a higher attack ends the fight sooner, because few players watch it to the end */
  readonly attack?: number
  /** the looks of the hero beside them */
  readonly worn?: { readonly skin: number; readonly sex: number; readonly rideId?: number; readonly backDecId?: number }
}

const line = (id: number, name: string, codes: readonly number[], hp: number, attack: number): FightRow => ({
  id,
  name,
  head_id: codes[0],
  level: 10,
  star: 1,
  break_level: 2,
  condition: 0,
  formation: codes.map((code, at) => [code, at + 1] as const),
  attribute: { 1001: hp, 1002: attack, 1003: 200, 1004: 200, 2305: 0.1 },
})

function heroOf({ id, name, partner, skin, skill, worn, attack = 5200 }: Shown) {
  const team = makeMonsterTeam(line(id, name, [partner], 40_000, attack), battleCfg)
  const hero = team.stance[HERO_PLACE]
  if (hero && skin) {
    hero.skin = skin
    hero.skills = { ...hero.skills, ...(skill && { [skill]: 1 }) }
  }
  return { ...team, playinfos: { ...team.playinfos, ...(skin && { head: String(skin) }), ...worn } }
}

export function previewFight(shown: Shown): TablePart[] {
  const { id, title, partner, seed = SEED } = shown
  const record = {
    id,
    seed,
    round_max: 15,
    condition: 0,
    batch: 0,
    result: 1,
    start_time: 0,
    challenge_team: heroOf(shown),
    rival_team: makeMonsterTeam(
      line(
        id,
        '群妖',
        RIVALS.map((rival) => (rival === partner ? LION : rival)),
        9000,
        500,
      ),
      battleCfg,
    ),
  }
  const stored = `preview${id}`
  return [
    table('Fight', 'FightConfig', [{ id, name: title, battle_data: stored }]),
    table('Fight', 'Config', { [stored]: runBattle(record, battleCfg).report }),
  ]
}
