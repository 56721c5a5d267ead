// Marks of servants, and of players without a master.
import { composed, type Drawing, type Pictures } from '../drawing'
import { letters } from '../letters'

const [WIDTH, HEIGHT] = [76, 34]

/** Draws a small plate on paper, which must not look like the red buttons beside it. */
function standing(words: string, colour: string): Drawing {
  const plate = `<rect x="2" y="2" width="${WIDTH - 4}" height="${HEIGHT - 4}" rx="8" fill="#fffaf0" stroke="${colour}" stroke-width="3"/>`
  return composed(WIDTH, HEIGHT, () => [
    plate,
    letters(words, WIDTH / 2, HEIGHT / 2, { size: 22, fill: colour }, WIDTH - 20),
  ])
}

export const pictures: Pictures = [
  [/^friend1_zh#img_xz1/, () => standing('有主', '#9a5a12')],
  [/^friend1_zh#img_wxz/, () => standing('自由', '#1d7a52')],
  [/^friend2_zh#img_bz1/, () => standing('尊主', '#b02a1c')],
]
