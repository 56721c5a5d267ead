// For esbuild: decides which functions and classes keep their names in a bundle. Logs, layouts and behaviour trees call
// classes by name, but no code needs the names of functions, and setting them takes time: for functions within functions it
// takes longer than most of them run.
import { readFileSync, writeFileSync } from 'node:fs'

const HELPER = /(var __name = \((\w+), \w+\) => )(__defProp\(.*\));/

/** helpers that name functions; classes name themselves as `this` */
const FUNCTIONS = /^[ \t]*__name\((?!this\b)[\w$]+, "[^"]*"\);$/gm

/**
 * arrow functions and methods have no prototype; lines keep their numbers
 * @param {string} text
 */
const helped = (text) => text.replace(HELPER, '$1$2.prototype ? $3 : $2;').replace(FUNCTIONS, '')

/** @param {{ path: string }} file */
const isCode = ({ path }) => !path.endsWith('.map')

/** @type {import('esbuild').Plugin} */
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
