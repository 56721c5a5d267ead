// Pictures of a newcomer's first minutes. They are kept with the project, as `npm run first` has drawn them.
import { drawingFor } from './draw'
import files from './first/files.json'
import { fileOf, scaleOf } from './serve'
import { skeletonFor } from './skeletons'

/** files below assets/, in the order in which the client loads them */
export const firstFiles: readonly string[] = files
export const firstPictures = firstFiles.filter((file) => file.endsWith('.webp'))

/** Returns the file with the drawing of a picture. */
export function keptAs(picture: string): string {
  const [, figure] = /^spine\/(.+)\.webp$/.exec(picture) ?? []
  if (figure !== undefined) {
    return fileOf(skeletonFor(figure).sheet, 1)
  }
  const name = picture.replace('/', ':').replace(/\.webp$/, '')
  const drawing = drawingFor(name)
  return fileOf(drawing, scaleOf(name, drawing))
}
