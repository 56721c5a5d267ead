// For vite: makes prefabs and texts before a release or a run of tests.
import type { Plugin } from 'vite'
import { buildPrefabs } from './build.mjs'

export function prefabs(): Plugin {
  let isRelease = false
  return {
    name: 'prefabs',
    configResolved({ command }) {
      isRelease = command === 'build'
    },
    // a fault stops only a release; a tool that runs several tools has made the prefabs already
    buildStart: async () => {
      if (!process.env.PREFABS_ARE_BUILT) {
        process.stderr.write(await buildPrefabs(...(isRelease ? [] : ['--go-on'])))
      }
    },
  }
}
