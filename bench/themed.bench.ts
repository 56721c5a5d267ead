// Three thousand items at login while tables, trees, dice and halls run: what their badges take of it.
import { BaseModel } from '../src/app/BaseModel'
import { YunUtils } from '../src/app/events/YunUtils'
import { YunType } from '../src/app/events/YunyingConst'
import { type EventListener, GmsMgr } from '../src/app/GmsMgr'
import type { EventName } from '../src/app/registry'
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
/** until the last badge has looked */
const SETTLED = 2

const isThemed = (owner: unknown): boolean =>
  owner instanceof BaseModel && (HALLS.includes(owner.type) || KINDS.includes(YunUtils.getChildType(owner.type)))

/** Adds up what the models of these events do whenever something happens. */
function timeModels(): { spent: number; heard: number } {
  const watch = { spent: 0, heard: 0 }
  const { on } = GmsMgr
  GmsMgr.on = (event: EventName, listener: EventListener<EventName>, target?: unknown) => {
    const timed: EventListener<EventName> = (name, data) => {
      const start = performance.now()
      listener.call(target, name, data)
      watch.spent += performance.now() - start
      watch.heard++
    }
    on.call(GmsMgr, event, isThemed(target) ? timed : listener, target)
  }
  return watch
}

export async function run(): Promise<Figure[]> {
  console.time = console.timeEnd = () => {}
  const { on } = GmsMgr
  const watch = timeModels()
  await play()
  GmsMgr.on = on
  log.sink = () => {}
  if (watch.heard === 0) {
    throw new Error('none of these events follows the bag')
  }
  const codes = cfg.get('Prop').get('Prop').keys.map(Number)
  watch.spent = 0
  for (let at = 0; at < ITEMS; at++) {
    BagModel.ins.updateItem({ code: codes[at % codes.length] as number, count: String(at + 1) })
  }
  advance(SETTLED)
  return [{ name: 'themed.badges', value: watch.spent, unit: 'ms' }]
}
