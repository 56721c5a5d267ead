// npm run first: plays the first minutes of a new player, and draws the pictures that he sees into art/first/, if they have
// changed.
import { copyFileSync, existsSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import sharp from 'sharp'
import { answer } from '../art/answer'
import { keptAs } from '../art/newcomer'
import { FIRST, KEPT } from '../art/serve'
import { firstAsked } from '../src/robot/newcomer'

const DRAWN = /^((font|picture|resources)\/.+\.webp|spine\/build\/.+)$/
const FIGURE = /^(spine\/.+)\.json$/

console.time = () => {}
console.timeEnd = () => {}
sharp.concurrency(1)
const files = (await firstAsked()).flatMap((file) => {
  const [, figure] = FIGURE.exec(file) ?? []
  return DRAWN.test(file) ? [file] : figure ? [file, `${figure}.webp`] : []
})
writeFileSync(path.join(FIRST, 'files.json'), `${JSON.stringify(files, null, 2)}\n`)
const pictures = files.filter((file) => file.endsWith('.webp'))
const wanted = new Set(pictures.map(keptAs))
for (const old of readdirSync(FIRST).filter((file) => file.endsWith('.webp') && !wanted.has(file))) {
  rmSync(path.join(FIRST, old))
}
await Promise.all(pictures.map((file) => answer(file)))
/** the sizes are stored beside the pictures, because the server can't draw yet when it needs them */
const shown = pictures.map(async (file) => {
  const size = (await answer(file))?.headers?.['x-picture']
  return size ? [`  ${JSON.stringify(file)}: [${JSON.stringify(keptAs(file))}, ${size}]`] : []
})
writeFileSync(path.join(FIRST, 'shown.json'), `{\n${(await Promise.all(shown)).flat().join(',\n')}\n}\n`)
let [drawn, bytes] = [0, 0]
for (const file of wanted) {
  const target = path.join(FIRST, file)
  if (!existsSync(target)) {
    copyFileSync(path.join(KEPT, file), target)
    drawn++
  }
  bytes += statSync(target).size
}
console.log(`${pictures.length} pictures in ${wanted.size} files, ${Math.round(bytes / 1024)} KB; ${drawn} are new`)
process.exit(0)
