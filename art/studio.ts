// Draws pictures in a process of its own, for tools/artist.mjs.
import { setImmediate } from 'node:timers/promises'
import sharp from 'sharp'
import { answer } from './answer'
import { failures } from './draw'
import { firstFiles } from './newcomer'

export interface Wanted {
  id: number
  file: string
}

export interface Given {
  id: number
  found?: Awaited<ReturnType<typeof answer>>
  fault?: string
}

/** the process that sent the request may have ended */
const tell = (given: Given | { readonly fault: string } | 'ready') =>
  process.connected && process.send?.(given, undefined, undefined, () => {})

async function draw({ id, file }: Wanted): Promise<void> {
  try {
    tell({ id, found: await answer(file) })
  } catch (error) {
    tell({ id, fault: error instanceof Error ? error.stack : String(error) })
  }
}

// pages request many pictures at a time: one thread draws each, and no part is drawn twice
sharp.concurrency(1)
sharp.cache(false)
process.on('message', draw)
failures.tell = (fault) => tell({ fault })
// Ctrl+C reaches both processes; this one ends after the other one has disconnected
process.on('SIGINT', () => {})
process.on('disconnect', () => process.exit())
tell('ready')

/** Draws the pictures of a newcomer's first pages before a page requests them. */
async function drawAhead(files: Iterator<string>): Promise<void> {
  for (let next = files.next(); !next.done; next = files.next()) {
    await answer(next.value).catch(() => {})
    // requests come first
    await setImmediate()
  }
}

if (process.argv.includes('ahead')) {
  const files = firstFiles.values()
  await Promise.all(Array.from({ length: 2 }, () => drawAhead(files)))
}
