// For vite: prefabs and texts follow their sources.
import { execFileSync } from 'node:child_process'
import type { Plugin } from 'vite'

const SOURCES = /(\.prefab\.tsx|\/words\.ts|\/ui\/blocks\/.*\.tsx?|\/ui\/theme\.ts)$/

function build(): void {
  execFileSync(process.execPath, ['tools/prefabs.mjs'], { stdio: ['ignore', 'ignore', 'inherit'] })
}

export function prefabs(): Plugin {
  return {
    name: 'prefabs',
    buildStart: build,
    configureServer(server) {
      server.watcher.on('all', (_, file) => {
        if (!SOURCES.test(file.replaceAll('\\', '/'))) {
          return
        }
        try {
          build()
          server.ws.send({ type: 'full-reload' })
        } catch {
          // the tool has said what is wrong; the game keeps the last good state
        }
      })
    },
  }
}
