// Pictures of the guild's quiz: its floor, and the results of a challenge.
import { composed, type Drawing, icon, type Pictures, skin, stretched } from '../drawing'
import { defs, linear } from '../kit/svg'
import { title } from '../signs'

function floor(isTrue: boolean): Drawing {
  const [light, dark, rim] = isTrue ? ['#8fe0cf', '#3c9a8b', '#e8fff8'] : ['#f5b49c', '#c25b48', '#fff0e8']
  const [width, height] = [360, 470]
  const lines = [1, 2, 3].map((at) => `M0 ${(height * at) / 4}H${width}M${(width * at) / 4} 0V${height}`).join('')
  return composed(width, height, () => [
    defs(linear('floor', [light, dark])),
    `<rect x="4" y="4" width="${width - 8}" height="${height - 8}" rx="18" fill="url(#floor)" stroke="${rim}" stroke-width="5"/>`,
    `<path d="${lines}" stroke="#fff" stroke-opacity=".25" stroke-width="3"/>`,
  ])
}

export const pictures: Pictures = [
  [/^question1#floor_(T|F)/, ([, side]) => floor(side === 'T')],
  [/question1_zh#tietle_(win|lose)/, ([, end]) => title(end === 'win' ? '技压群仙' : '惜败一着', 60)],
  [/question1#di_\d/, () => stretched(skin('glass'), 560, 110)],
  [/question1#img_(win|lose)/, ([, end]) => icon(end === 'win' ? 'crown' : 'brokenShield', 200)],
]
