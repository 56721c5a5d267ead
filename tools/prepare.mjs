// After "npm install" and "npm ci": what "npm start" runs is compiled, so that the first start is as quick as all others.
// Whoever starts without them has it compiled meanwhile.
import { compile } from './client/compiled.mjs'
import { buildPrefabs } from './prefabs/build.mjs'
import { compileAllKept } from './ts.mjs'

if (!process.env.IS_STARTING) {
  // nobody else would stay awake for those who compile
  setInterval(() => {}, 1000)
  // what is wrong is told by whoever needs it, and breaks no installation
  await Promise.allSettled([compile(), buildPrefabs('--go-on'), compileAllKept()])
}
process.exit()
