// Finds pictures and figures that a release lacks. A release can't draw them itself: it has those that views ask for in
// their tests, and similar ones, but taps may ask for more.
import { existsSync } from 'node:fs'
import { ASKED, figurePaths, pictureNames } from '../../../tools/bake-names'
import { asked } from '../../ui/testing'

const PICTURE = /^(picture|resources)\/(.+)\.(webp|png)(\?|$)/
/** figures of a kind share a body, which a release has with them */
const FIGURE = /^spine\/(?!build\/)(.+)\.(json|skel)(\?|$)/

let brought: ReadonlySet<string> | undefined

/**
 * Returns the files loaded since the last call that a release would lack. Only after the views' tests is it known what a
 * release has.
 */
export function unreleased(): string[] {
  if (!existsSync(ASKED)) {
    return []
  }
  brought ??= new Set([...pictureNames().flat(), ...figurePaths().map((one) => `spine:${one}`)])
  const names = [...asked].flatMap((file) => {
    const [, bundle, picture] = PICTURE.exec(file) ?? []
    const [, figure] = FIGURE.exec(file) ?? []
    return picture ? `${bundle}:${picture}` : figure ? `spine:${figure}` : []
  })
  asked.clear()
  return [...new Set(names)].filter((name) => !brought?.has(name))
}
