// The laurel on the moon, with a rabbit under it.
import { composed, type Drawing, type Pictures, part } from '../drawing'
import { defs, linear, radial, randomFrom, times } from '../kit/svg'
import { figure } from '../signs'

const SIZE = 640
const ROUND = 'cx="50%" cy="50%" r="50%"'

const CROWN = [
  [150, 300, 96],
  [500, 296, 98],
  [236, 200, 118],
  [412, 196, 120],
  [322, 132, 104],
  [90, 372, 60],
  [556, 372, 58],
  [250, 330, 98],
  [398, 330, 100],
  [324, 260, 120],
] as const

function laurel(): Drawing {
  const random = randomFrom('laurel on the moon')
  const crown = (colour: string, share: number, up: number) =>
    CROWN.map(([x, y, r]) => `<circle cx="${x}" cy="${y - up}" r="${(r * share).toFixed(0)}" fill="${colour}"/>`).join(
      '',
    )
  /** a flower with four golden petals */
  const flower = (x: number, y: number, size: number) =>
    `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(${size.toFixed(2)})"><circle cx="-5" cy="-5" r="6"/><circle cx="5" cy="-5" r="6"/><circle cx="-5" cy="5" r="6"/><circle cx="5" cy="5" r="6"/></g>`
  const clusters = times(34, () => {
    const [x = 0, y = 0, r = 0] = CROWN[Math.floor(random() * CROWN.length)] ?? []
    const [angle, reach] = [random() * 6.283, Math.sqrt(random()) * r * 0.8]
    const at = [x + Math.cos(angle) * reach, y + Math.sin(angle) * reach] as const
    return times(4, () => flower(at[0] + random() * 30 - 15, at[1] + random() * 24 - 12, 0.6 + random() * 0.5))
  })
  return composed(SIZE, SIZE, () => [
    defs(linear('bark', ['#b07a4a', '#5a3418']), linear('leaves', ['#7fc79a', '#1f6a5c'])),
    '<path d="M250 612C286 560 284 480 268 404L206 336L228 320L290 372L300 284H346L352 378L424 312L444 332L376 412C360 484 362 556 404 612C372 604 352 614 328 622C304 614 280 604 250 612Z" fill="url(#bark)" stroke="#35190a" stroke-width="6" stroke-linejoin="round"/>',
    '<path d="M306 424C314 484 306 540 292 594M342 440C336 504 344 562 362 596" fill="none" stroke="#35190a" stroke-width="4" stroke-linecap="round" opacity=".5"/>',
    // an old cut of an axe, partly overgrown
    '<path d="M352 486L396 470L362 512Z" fill="#f0cf9a" stroke="#35190a" stroke-width="4" stroke-linejoin="round"/>',
    crown('#123f3c', 1.05, 0),
    crown('url(#leaves)', 1, 0),
    crown('#a9e0b0', 0.55, 26).replaceAll('/>', ' opacity=".28"/>'),
    `<g fill="#ffd75a" stroke="#c9822a" stroke-width="1.500">${clusters}</g>`,
  ])
}

/** Draws light, the ground, and the rabbit. */
function clearing(): Drawing {
  const rabbit = figure({ name: '玉兔', beast: { species: 'rabbit', fierce: false } }, 150)
  return composed(700, 690, () => [
    defs(radial('halo', ['#fff6cccc', '#ffe9a877', '#ffe9a800'], ROUND), linear('ground', ['#d9c9a0', '#8a7a68'])),
    '<circle cx="350" cy="320" r="318" fill="url(#halo)"/>',
    '<path d="M20 640Q120 586 250 604Q350 570 460 602Q600 590 680 640Q600 690 350 686Q110 690 20 640Z" fill="url(#ground)" stroke="#5a4a40" stroke-width="5" stroke-linejoin="round"/>',
    '<path d="M120 640Q200 620 300 634M420 642Q520 622 600 642" fill="none" stroke="#fff6dc" stroke-width="4" stroke-linecap="round" opacity=".5"/>',
    part(rabbit, { x: 96, y: 500 }),
  ])
}

export const pictures: Pictures = [
  [/^yunying20_1#img_tree$/, laurel],
  [/^yunying20_1#img_clearing$/, clearing],
]
