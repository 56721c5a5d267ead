// For esbuild: what a bundle is told to name. Logs, layouts and behaviour trees call classes by their names, and nothing
// asks for those of functions. To name one that is made within another, each time anew, takes longer than most run.
import { readFileSync, writeFileSync } from 'node:fs'

const HELPER = /(var __name = \((\w+), \w+\) => )(__defProp\(.*\));/

/** of functions that stand by themselves; classes name themselves as `this` */
const FUNCTIONS = /^[ \t]*__name\((?!this\b)[\w$]+, "[^"]*"\);$/gm

/** arrow functions and methods have no prototype; lines keep their numbers */
const helped = (text) => text.replace(HELPER, '$1$2.prototype ? $3 : $2;').replace(FUNCTIONS, '')

const isCode = ({ path }) => !path.endsWith('.map')

export const names = {
  name: 'names',
  setup(build) {
    Object.assign(build.initialOptions, { keepNames: true, metafile: true })
    build.onEnd(({ outputFiles, metafile }) => {
      for (const file of (outputFiles ?? []).filter(isCode)) {
        file.contents = new TextEncoder().encode(helped(file.text))
      }
      for (const file of outputFiles ? [] : Object.keys(metafile?.outputs ?? {})) {
        const text = readFileSync(file, 'utf8')
        if (HELPER.test(text)) {
          writeFileSync(file, helped(text))
        }
      }
    })
  },
}
