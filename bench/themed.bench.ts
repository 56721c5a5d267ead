// Measures the badges of table, tree, dice and hall events while a login brings three thousand items.
import { BaseModel } from '../src/app/BaseModel'
import { YunUtils } from '../src/app/events/YunUtils'
import { YunType } from '../src/app/events/YunyingConst'
import { advance } from '../src/engine/testing'
import { log } from '../src/framework/log'
import { BagModel } from '../src/items/BagModel'
import { play } from '../src/playing'
import { cfg } from '../world/config'
import type { Figure } from './run'

export const where = 'node'

const ITEMS = 3000
const KINDS: readonly number[] = [YunType.LabaDice, YunType.Spring, YunType.FairyTree]
const HALLS: readonly number[] = [230, 231, 232, 248, 249]
/** seconds until the last badge is counted */
const SETTLED = 2

const isThemed = (owner: unknown): boolean =>
  owner instanceof BaseModel && (HALLS.includes(owner.type) || KINDS.includes(YunUtils.getChildType(owner.type)))

/** Adds up the time of these events' badges, each time they are counted. */
function timeBadges(): { spent: number; ran: number; end(): void } {
  // Kept so that end() can put the original getter back on the prototype, which all models share.
  const own = Object.getOwnPropertyDescriptor(BaseModel.prototype, 'badgeChecks') as PropertyDescriptor
  const watch = { spent: 0, ran: 0, end: () => Object.defineProperty(BaseModel.prototype, 'badgeChecks', own) }
  // Adds up the time inside the checks alone; the work that leads to them isn't counted.
  const timed = (check: () => void) => () => {
    const start = performance.now()
    check()
    watch.spent += performance.now() - start
    watch.ran++
  }
  Object.defineProperty(BaseModel.prototype, 'badgeChecks', {
    ...own,
    // The getter needs the model as its receiver, both to read its own checks and to decide
    // whether they are timed.
    get(this: BaseModel) {
      const checks: readonly (() => void)[] = own.get?.call(this)
      return isThemed(this) ? checks.map(timed) : checks
    },
  })
  return watch
}

export async function run(): Promise<Figure[]> {
  console.time = console.timeEnd = () => {}
  const watch = timeBadges()
  // The getter must be replaced before this call and put back after it: checks that are read
  // during the start stay wrapped and go on reporting to the watch, while later reads give plain
  // ones.
  await play()
  watch.end()
  log.sink = () => {}
  const codes = cfg.get('Prop').get('Prop').keys.map(Number)
  // Drops what the start itself has spent. The object must stay the same, because the wrapped
  // checks write to it.
  Object.assign(watch, { spent: 0, ran: 0 })
  for (let at = 0; at < ITEMS; at++) {
    // Codes repeat when there are fewer than 3000, but the count still differs: with 1000 codes,
    // the first gets 1, 1001 and 2001.
    BagModel.ins.updateItem({ code: codes[at % codes.length] as number, count: String(at + 1) })
  }
  advance(SETTLED)
  // Without a single timed check the sum would be 0 and look like a very fast result.
  if (watch.ran === 0) {
    throw new Error('none of these events follows the bag')
  }
  return [{ name: 'themed.badges', value: watch.spent, unit: 'ms' }]
}
