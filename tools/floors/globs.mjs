import { HOW, isUnderstood } from '../globs.mjs'
import { CODE, codeIn, textOf } from './sources.mjs'

/** Finds lists of files that work only in a release: in the other programs of the game they fail. */
export const lostGlobs = () =>
  codeIn(CODE)
    .filter((file) => !isUnderstood(file, textOf(file)))
    .map((file) => `${file} lists files in a way that only releases understand: ${HOW}`)
