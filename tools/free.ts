// npm run free -- invites: names ids that the feature's next view, model and messages can take. A number lists the free ids
// from there.
import { velmora } from '../proto'
import { features, mtMap, UIID } from '../src/app/registry'
import '../src/features'
import { cfg } from '../world/config'

/** ids of events' views begin here */
const RUNNING = 100_000
/** messages of a family share all digits but the last two; answers begin with 3 */
const [FAMILY, ANSWERS, SHORTEST] = [100, 20_000, 10_000]
/** the first number for new models */
const MODELS = 1500
/** the first number for new refusals */
const REFUSALS = 901_000
/** the first number for badges that are below no other badge */
const BADGES = 7000

const nextFree = (taken: ReadonlySet<number>, from: number): number =>
  taken.has(from) ? nextFree(taken, from + 1) : from

const views = new Set(Object.values(UIID))
const messages = new Set(Object.keys(velmora.map).map(Number))
const families = new Set([...messages].map((id) => Math.floor(id / FAMILY)))
const free = (from: number) =>
  from < SHORTEST
    ? `view ${nextFree(views, from)}`
    : `view ${nextFree(views, from)}, message ${nextFree(messages, from)}`

const [wanted = ''] = process.argv.slice(2)
/** two folders may have the same name */
const known = features.filter(({ name }) => name === wanted)
if (Number(wanted) > 0) {
  console.log(free(Number(wanted)))
} else if (known.length > 0) {
  for (const { views: own = {} } of known) {
    const first = Math.min(RUNNING, ...Object.values(own).map((row) => (typeof row === 'number' ? row : row.id)))
    console.log(
      first < RUNNING
        ? `the next view of "${wanted}", which begins at ${first}: ${nextFree(views, first)}`
        : `"${wanted}" has no view yet: ask with a number, and it tells the next free ones`,
    )
  }
} else {
  console.log(`features: ${features.map(({ name }) => name).join(' ')}`)
}
const family = nextFree(new Set([...families, ...[...families].map((id) => id - ANSWERS / FAMILY)]), 100) * FAMILY
console.log(`a new family of messages: requests from ${family + 1}, answers from ${family + ANSWERS + 1}`)
console.log(`a new model: ${nextFree(new Set(Object.keys(mtMap).map(Number)), MODELS)}`)
/** the ids of the badges below it begin with its number */
const badges = new Set(
  cfg
    .get('RedDot')
    .get('RedDot')
    .values.map(({ id }) => Number(String(id).slice(0, 4))),
)
const refusals = new Set(
  cfg
    .get('Tips')
    .get('Tips')
    .values.map(({ id }) => id),
)
console.log(`a new refusal: ${nextFree(refusals, REFUSALS)}`)
const badge = nextFree(badges, BADGES)
console.log(`a new badge: ${badge}, with ${badge}01 and so on below it; each needs a row in RedDot/RedDot`)
