import type { EventEmitter } from 'node:events'
import type { Pages } from '../tools/client/pages'
import { whenBusy } from '../tools/ended.mjs'

/** milliseconds between two signs of life of a running world, and after which it counts as silent */
export const [BEAT, SILENCE] = [3000, 15_000]
export const NEXT = 'The next save begins it again.'
const SILENT = `The world has given no sign of life for ${SILENCE / 1000} seconds or more. Is there a loop without an end in a handler?

${NEXT}`

/** Tells when a running world is silent, and takes that back when it isn't any more: a debugger also stops it. */
export function watchLife(world: EventEmitter, pages: Pick<Pages, 'tellOfWorld' | 'forget'>): void {
  let timer: NodeJS.Timeout | undefined
  const listen = (): void => {
    clearTimeout(timer)
    pages.forget(SILENT)
    timer = setTimeout(() => {
      console.error(SILENT)
      pages.tellOfWorld(SILENT)
    }, whenBusy(SILENCE)).unref()
  }
  world.on('message', listen)
  world.once('exit', () => clearTimeout(timer))
  listen()
}
