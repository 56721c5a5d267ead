// Nobody draws behind a release. It brings what views ask for in their tests, and what is like it: taps ask for more.
import { existsSync } from 'node:fs'
import { ASKED, figurePaths, pictureNames } from '../../../tools/bake-names'
import { asked } from '../../ui/testing'

const PICTURE = /^(picture|resources)\/(.+)\.(webp|png)(\?|$)/
/** figures of a kind share a body, which comes with them */
const FIGURE = /^spine\/(?!build\/)(.+)\.(json|skel)(\?|$)/

let brought: ReadonlySet<string> | undefined

/** What was asked for since the last time, and a release would lack: only those tests tell what it brings. */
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
