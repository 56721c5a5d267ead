import { isUnderstood } from '../globs.mjs'
import { CODE, codeIn, textOf } from './sources.mjs'

const HOW = "write import.meta.glob('./*.ts', { eager: true }) in a file named index, features, samples, names or words"

/** Finds lists of files that work only in a release: the other programs of the game would end with "glob is not a function". */
export const lostGlobs = () =>
  codeIn(CODE)
    .filter((file) => !isUnderstood(file, textOf(file)))
    .map((file) => `${file} lists files in a way that only releases understand: ${HOW}`)
