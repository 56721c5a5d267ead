// Runs after `npm install` and `npm ci`: compiles the programs of `npm start`, so that the first start is as fast as later
// ones.
import { compile } from './client/compiled.mjs'
import { buildPrefabs } from './prefabs/build.mjs'
import { compileAllKept } from './ts.mjs'

if (!process.env.IS_STARTING) {
  // the compilers alone don't keep this process running
  setInterval(() => {}, 1000)
  // a fault is reported by the program that needs the result, and must not break the installation
  await Promise.allSettled([compile(), buildPrefabs('--go-on'), compileAllKept()])
}
process.exit()
