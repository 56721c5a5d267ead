// npm run guards: for each ladder of fights the level that each floor takes, what it is worth, and what it says itself.
import type { FightRow } from '../src/battle/BattleCfg'
import { cfg } from '../world/config'
import { levelFor, powerOf } from '../world/yardstick'

const [type, step = 1, most = 30] = process.argv.slice(2).map(Number)
const rows = (cfg.get('Fight').get('FightConfig').values as FightRow[]).filter(({ id }) =>
  String(id).startsWith(String(type)),
)
for (const row of rows.filter((_, at) => at % step === 0).slice(0, most)) {
  const level = levelFor(row)
  console.log(
    row.id,
    row.special ? 'lord' : `${row.formation.length}   `,
    `level ${level}`,
    `power ${powerOf(level)}`,
    `says ${row.power}`,
  )
}
