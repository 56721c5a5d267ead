// Every registered view opens with things that a player has, says nothing wrong, and closes again.
import { beforeAll, expect, test } from 'vitest'
import { cfg } from '../world/config'
import { collector } from '../world/testing'
import { GameComponent } from './app/GameComponent'
import { GlobalVar } from './app/GlobalVar'
import { UIConfigData } from './app/registry'
import { zq } from './app/zq'
import type { Node } from './engine'
import { advance, settled } from './engine/testing'
import './features'
import { log } from './framework/log'
import { samples } from './samples'
import * as ui from './ui'
import { testScreens } from './ui/testing'

/** what windows may have, and their bases look for */
const OPTIONAL = /^(btnClose|btnBlank|btnHelp|nodeAni|xbg|xtxt)$/
const WIDGETS = new Set<unknown>(Object.values(ui))

let faults: string[] = []

/** Controls that a view's code looks up, and its prefab lacks. */
function watchControls(): void {
  const lookUp = GameComponent.prototype as unknown as { findPath(path: string): Node | null }
  const { findPath } = lookUp
  lookUp.findPath = function (this: GameComponent, path) {
    const found = findPath.call(this, path)
    if (found === null && !OPTIONAL.test(path) && !WIDGETS.has(this.constructor)) {
      faults.push(`${this.constructor.name} lacks the control "${path}"`)
    }
    return found
  }
}

async function pass(seconds: number): Promise<void> {
  for (let left = seconds; left > 0; left -= 0.1) {
    advance(0.1)
    await settled()
  }
}

beforeAll(async () => {
  const net = await testScreens()
  zq.cfg = cfg
  log.sink = (level, _, parts) => {
    const words = parts.map(String).join(' ')
    if (level === 'error' || words.startsWith('no words for')) {
      faults.push(words)
    }
  }
  zq.cache.initAllModule()
  for (const { id, body } of collector().told) {
    net.receive(id, body)
  }
  GlobalVar.isEnterGame = true
  await pass(1)
  // what the login opened by itself
  zq.module.clear(true)
  await pass(1)
  watchControls()
})

const views = Object.values(UIConfigData).map(({ name, uiid }) => ({ name, uiid }))

test.each(views)('$name', async ({ name, uiid }) => {
  const sets: readonly unknown[] = (samples as { [view: string]: (() => readonly unknown[]) | undefined })[
    name
  ]?.() ?? [undefined]
  expect(sets.length, 'samples').toBeGreaterThan(0)
  for (const [at, data] of sets.entries()) {
    faults = []
    const opened = zq.module.open(uiid, data)
    await pass(1.5)
    expect([...new Set(faults)], `with sample ${at}`).toEqual([])
    expect(opened, `opens with sample ${at}`).toBe(true)
    zq.module.remove(uiid, true)
    await pass(0.3)
  }
})
