// For vite: prefabs and texts are made before a release or a run of tests begins.
import type { Plugin } from 'vite'
import { buildPrefabs } from './build.mjs'

export function prefabs(): Plugin {
  let isRelease = false
  return {
    name: 'prefabs',
    configResolved({ command }) {
      isRelease = command === 'build'
    },
    // what is wrong stops nobody but a release; who runs several tools after each other has built them before
    buildStart: async () => {
      if (!process.env.PREFABS_ARE_BUILT) {
        process.stderr.write(await buildPrefabs(...(isRelease ? [] : ['--go-on'])))
      }
    },
  }
}
