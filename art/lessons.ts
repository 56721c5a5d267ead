// Draws a page of a feature's help: its subject, its scenery and one sentence.
import { composed, type Drawing, icon, landscape, part } from './drawing'
import type { IconName } from './kit/icons'
import type { Mood } from './kit/land/light'
import { letters } from './letters'

export interface Lesson {
  readonly words: string
  readonly mood: Mood
  readonly icons: readonly IconName[]
}
export type Lessons = { readonly [name: string]: Lesson | undefined }

const [WIDTH, HEIGHT, SIZE] = [560, 420, 118]

export function drawLesson(lessons: Lessons, name: string): Drawing | undefined {
  const lesson = lessons[name]
  if (!lesson) {
    return undefined
  }
  const { words, mood, icons } = lesson
  const land = landscape(name, WIDTH, HEIGHT, { mood, ground: 'terrace', horizon: 0.5 })
  // Each icon stands in the middle of an equal share of the width: two icons give shares of 280
  // and middles at 140 and 420. From five icons on they overlap, as 560 / 5 is less than 118.
  const step = WIDTH / icons.length
  // The clipped group ends with the dark band, so the sentence on it lies outside the rounded cut;
  // it shrinks to fit 510.
  return composed(WIDTH, HEIGHT, () => [
    `<clipPath id="cut"><rect width="${WIDTH}" height="${HEIGHT}" rx="18"/></clipPath><g clip-path="url(#cut)">`,
    part(land, { x: 0, y: 0 }),
    ...icons.map((one, at) => part(icon(one, SIZE), { x: step * (at + 0.5) - SIZE / 2, y: 130 })),
    `<rect y="310" width="${WIDTH}" height="110" fill="#132d3a" opacity=".72"/></g>`,
    letters(words, WIDTH / 2, 364, { size: 40, fill: '#fff6dc', outline: '#3a1c0c' }, WIDTH - 50),
  ])
}
