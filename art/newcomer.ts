// What a newcomer's screen shows in his first minutes. It comes with the project, as `npm run first` has drawn it.
import { drawingFor } from './draw'
import files from './first/files.json'
import { fileOf, scaleOf } from './serve'
import { skeletonFor } from './skeletons'

/** below assets/, in the order in which he meets them */
export const firstFiles: readonly string[] = files
export const firstPictures = firstFiles.filter((file) => file.endsWith('.webp'))

/** the file in which its drawing is kept */
export function keptAs(picture: string): string {
  const [, figure] = /^spine\/(.+)\.webp$/.exec(picture) ?? []
  if (figure !== undefined) {
    return fileOf(skeletonFor(figure).sheet, 1)
  }
  const name = picture.replace('/', ':').replace(/\.webp$/, '')
  const drawing = drawingFor(name)
  return fileOf(drawing, scaleOf(name, drawing))
}
