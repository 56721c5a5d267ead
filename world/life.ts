import type { EventEmitter } from 'node:events'
import type { Pages } from '../tools/client/pages'
import { afterSilence } from '../tools/ended.mjs'

/** milliseconds between two signs of life of a running world, and after which it counts as silent */
export const [BEAT, SILENCE] = [3000, 15_000]
const SILENT = `The world has given no sign of life for ${SILENCE / 1000} seconds or more. Is there a loop without an end in a handler?

The world begins anew when its code is mended.`

/**
 * Tells when a running world is silent, and takes that back when it isn't any more: a debugger also stops it. A save that
 * leaves the world as it is clears the pages' messages, so they are told again and again.
 */
export function watchLife(world: EventEmitter, pages: Pick<Pages, 'tellOfWorld' | 'forget'>): void {
  let timer: NodeJS.Timeout | undefined
  const remind = (): void => {
    pages.tellOfWorld(SILENT)
    timer = setTimeout(remind, BEAT).unref()
  }
  const listen = (): void => {
    clearTimeout(timer)
    pages.forget(SILENT)
    timer = afterSilence(SILENCE, () => {
      console.error(SILENT)
      remind()
    })
  }
  world.on('message', listen)
  world.once('exit', () => clearTimeout(timer))
  listen()
}
