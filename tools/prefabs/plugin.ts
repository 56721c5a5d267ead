// For vite: prefabs and texts follow their sources.
import { execFile } from 'node:child_process'
import { promisify } from 'node:util'
import type { Plugin } from 'vite'
import { named } from '../files.mjs'

const SOURCES = /(\.prefab\.tsx|\/words\.ts|\/ui\/blocks\/.*\.tsx?|\/ui\/theme\.ts)$/
/** milliseconds in which changes are collected: a merge brings many */
const QUIET = 150

/** beside this process; what is wrong is said, and stops nobody but a release */
async function build(...options: string[]): Promise<void> {
  const { stderr } = await promisify(execFile)(process.execPath, ['tools/prefabs.mjs', ...options])
  process.stderr.write(stderr)
}

/** Runs once after many calls, and once more for those that came while it ran. */
export function collected(run: () => Promise<void>, quiet: number): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined
  let running: Promise<void> = Promise.resolve()
  return () => {
    clearTimeout(timer)
    timer = setTimeout(() => {
      running = running.then(run)
    }, quiet)
  }
}

export function prefabs(): Plugin {
  let isRelease = false
  return {
    name: 'prefabs',
    configResolved({ command }) {
      isRelease = command === 'build'
    },
    // who runs several tools after each other has built them before
    buildStart: async () => {
      if (!process.env.PREFABS_ARE_BUILT) {
        await build(...(isRelease ? [] : ['--go-on']))
      }
    },
    configureServer(server) {
      const follow = collected(async () => {
        try {
          await build('--go-on')
          server.ws.send({ type: 'full-reload' })
        } catch (error) {
          // the game keeps what it has
          server.config.logger.error(error instanceof Error ? error.message : String(error))
        }
      }, QUIET)
      server.watcher.on('all', (_, file) => {
        if (SOURCES.test(named(file))) {
          follow()
        }
      })
    },
  }
}
