// Measures the work of a phone's graphics chip while the screen isn't touched: frames a second, how often each pixel is
// painted, and how often the texture changes.
import type { Views } from '../src/app/registry'
import type { Renderer } from '../src/engine'
import { arrived, enterWorld, show } from './inWorld'
import type { Figure } from './run'

export { leaveWorld as close } from './inWorld'

export const where = 'game'

/** seconds without a touch before the measurement, and seconds of it */
const [CALM, SEEN] = [4, 4] as const

interface Rest {
  pictures: number
  layers: number
  binds: number
}

/** Runs in the page: lets time pass by the clock of a phone's screen, however long the frames take here. */
async function rest(seconds: number): Promise<Rest> {
  const [engine, frames] = ['/src/engine/index.ts', '/src/engine/frame.ts']
  const { game } = (await import(engine as string)) as typeof import('../src/engine')
  const { frame } = (await import(frames as string)) as typeof import('../src/engine/frame')
  const { clock, view } = game
  const renderer = game.renderer as Renderer
  const { source } = clock
  const { tick } = game
  const STEP = 1 / 60
  let time = source.now()
  clock.source = { now: () => time, wall: () => source.wall() }
  // stops the page's own frames
  game.tick = () => {}
  // nothing is painted, because the commands are enough for counting
  const { end } = renderer
  renderer.end = () => {}
  const before = frame.count
  for (let count = 0; count < seconds / STEP; count++) {
    time += STEP * 1000
    tick.call(game, STEP)
    if (count % 10 === 0) {
      // gives answers of the server time to arrive
      await new Promise((done) => setTimeout(done))
    }
  }
  const pictures = (frame.count - before) / seconds
  clock.source = source
  game.tick = tick
  renderer.end = end

  const { prototype } = WebGL2RenderingContext
  const { bindTexture } = prototype
  let binds = 0
  prototype.bindTexture = function (...given) {
    binds++
    bindTexture.apply(this, given)
  }
  for (let picture = 0; picture < 2; picture++) {
    binds = 0
    game.redraw()
    game.tick(0)
  }
  prototype.bindTexture = bindTexture

  // parts of the last frame's vertices, as they were sent to the graphics chip
  interface Run {
    first: number
    count: number
    purpose: string
    clip: { left: number; bottom: number; right: number; top: number } | null
  }
  const { floats, calls, callCount } = renderer.batch as unknown as {
    floats: Float32Array
    calls: Run[]
    callCount: number
  }
  const [CORNER, QUAD] = [6, 24]
  const within = (least: number, value: number, most: number) => Math.min(most, Math.max(least, value))
  let painted = 0
  for (const { first, count, purpose, clip } of calls.slice(0, callCount)) {
    const left = Math.max(0, clip?.left ?? 0)
    const bottom = Math.max(0, clip?.bottom ?? 0)
    const right = Math.min(view.width, clip?.right ?? view.width)
    const top = Math.min(view.height, clip?.top ?? view.height)
    for (let quad = first; quad < first + count && purpose === 'draw'; quad++) {
      const corners = [0, 1, 2, 3].map((corner) => quad * QUAD + corner * CORNER)
      const across = corners.map((at) => within(left, floats[at] as number, right))
      const up = corners.map((at) => within(bottom, floats[at + 1] as number, top))
      painted += (Math.max(...across) - Math.min(...across)) * (Math.max(...up) - Math.min(...up))
    }
  }
  return { pictures, binds, layers: painted / (view.width * view.height) }
}

let measured: Promise<Figure[]> | undefined

/** Runs in the page: closes everything above the home page. */
async function goHome(): Promise<void> {
  const facade = '/src/app/zq.ts'
  const { zq } = (await import(facade as string)) as typeof import('../src/app/zq')
  zq.module.clear(true)
}

/** null: the home page */
const SCREENS = { page: 'BagWin', home: null, saving: 'PowerSavingWin' } as const satisfies {
  [name: string]: keyof Views | null
}

async function measure(): Promise<Figure[]> {
  const game = await enterWorld(() => {})
  const figures: Figure[] = []
  for (const [name, view] of Object.entries(SCREENS)) {
    await (view === null ? game.page.evaluate(goHome) : show(game, view))
    await game.page.evaluate(rest, CALM)
    // an effect may have requested another file
    await arrived(game, name)
    const { pictures, layers, binds } = await game.page.evaluate(rest, SEEN)
    figures.push({ name: `rest.${name}.pictures`, value: pictures, unit: 'pictures/s' })
    figures.push({ name: `rest.${name}.layers`, value: layers, unit: 'screens' })
    figures.push({ name: `rest.${name}.binds`, value: binds, unit: 'textures' })
  }
  return figures
}

/** measured once, because the counts are always the same */
export function run(): Promise<Figure[]> {
  measured ??= measure()
  return measured
}
