// npm run guards: prints for each floor of each ladder of fights the day on which an eager player wins it, the power that he
// has by then, and the power that the floor names.
import type { FightRow } from '../src/battle/BattleCfg'
import { cfg } from '../world/config'
import { planned } from '../world/tables/plan'
import { dayFor } from '../world/yardstick'
import { refuse } from './options.mjs'

const HELP = 'npm run guards -- TYPE [STEP [MOST]]: TYPE is how the ids of its fights begin, such as 10900'
const [type, step = 1, most = 30] = process.argv.slice(2).map(Number)
if (!type) {
  refuse('Which ladder?', HELP)
}
const rows = (cfg.get('Fight').get('FightConfig').values as FightRow[]).filter(({ id }) =>
  String(id).startsWith(String(type)),
)
if (rows.length === 0) {
  refuse(`No fight's id begins with ${type}.`, HELP)
}
for (const row of rows.filter((_, at) => at % step === 0).slice(0, most)) {
  const day = dayFor(row)
  console.log(
    row.id,
    row.special ? 'lord' : `${row.formation.length}   `,
    `day ${day.toPrecision(2)}`,
    `power ${Math.round(planned('power', day))}`,
    `says ${row.power}`,
  )
}
