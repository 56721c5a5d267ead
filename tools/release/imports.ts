// For vite: sends all imports of a running release through one function, which tries again when a file can't be loaded.
import path from 'node:path'
import type { Plugin } from 'vite'

const FETCH = path.resolve('src/engine/web/code.ts')
/** the bundler's helper around each import */
const OWN = 'export const __vitePreload ='

export function imports(): Plugin {
  return {
    name: 'imports',
    apply: 'build',
    transform: {
      filter: { id: /preload-helper\.js$/ },
      handler(code) {
        if (!code.includes(OWN)) {
          this.error('the bundler has another way to import')
        }
        return {
          code: `import { fetchCode } from ${JSON.stringify(FETCH)}
            ${code.replace(OWN, 'const preload =')}
            export const __vitePreload = (load, files, from) =>
              fetchCode(() => preload(load, files, from), files.map((file) => new URL(file, from).href))`,
          map: null,
        }
      },
    },
  }
}
