// The Kunlun mountains: peaks above a sea of clouds, and the hills below them.
import { composed, type Drawing, type Pictures } from '../drawing'
import { defs, linear, times } from '../kit/svg'
import { flag } from '../signs'

const ROCK = ['#5f7f9c', '#2c4560', '#182a3e'] as const

/** a peak at night, with a ledge for a figure */
const peak = (): Drawing =>
  composed(330, 470, () => [
    defs(
      linear('rock', ROCK) +
        linear('snow', ['#ffffff', '#b9d4e6']) +
        linear('mist', ['#fff', '#fff', '#fff', '#fff', '#000']),
    ),
    // fades the peak's foot into the picture below it
    '<mask id="foot"><rect width="330" height="452" fill="url(#mist)"/></mask><g mask="url(#foot)">',
    '<path d="M165 70L214 150L236 140L318 452H12L92 148L120 156Z" fill="url(#rock)" stroke="#14262e" stroke-width="5" stroke-linejoin="round"/>',
    '<path d="M165 70L214 150L196 176L176 152L156 184L138 156L114 168L120 156Z" fill="url(#snow)"/>',
    '<path d="M92 148L60 300M236 140L262 320M150 200L128 290" fill="none" stroke="#14262e" stroke-opacity=".35" stroke-width="4" stroke-linecap="round"/>',
    '<ellipse cx="165" cy="326" rx="132" ry="26" fill="#14262e" opacity=".4"/>',
    '<ellipse cx="165" cy="318" rx="128" ry="24" fill="#8fb4c9" stroke="#14262e" stroke-width="4"/>',
    '<ellipse cx="165" cy="314" rx="104" ry="16" fill="#c4dde8"/>',
    '</g>',
  ])

/** Draws hills in front of the peaks, with a bridge between them; taller phones show more of them. */
function foothills(): Drawing {
  const [width, height] = [720, 330]
  const mist = (y: number, tall: number, opacity: number) =>
    times(
      9,
      (at) =>
        `<ellipse cx="${at * 92 - 8}" cy="${y + (at % 3) * 9}" rx="86" ry="${tall}" fill="#a8c6d4" opacity="${opacity}"/>`,
    )
  const pine = (x: number, y: number, size: number) =>
    `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-5 0V-30H5V0Z" fill="#2a1a26"/><path d="M0 -128L34 -72H18L42 -30H-42L-18 -72H-34Z" fill="#1f4a4e" stroke="#14262e" stroke-width="4" stroke-linejoin="round"/><path d="M0 -128L15 -104L0 -98L-15 -104ZM-34 -72L-10 -80L8 -74L34 -72" fill="#e6f4fa"/></g>`
  const crane = (x: number, y: number, size: number) =>
    `<path transform="translate(${x} ${y}) scale(${size})" d="M-46 -18Q-22 -22 0 0Q22 -22 46 -18Q24 -8 6 10L26 16L4 16Q-4 10 -6 10Q-24 -8 -46 -18Z" fill="#f4fbff" stroke="#14262e" stroke-width="3" stroke-linejoin="round"/>`
  return composed(width, height, () => [
    defs(linear('rock', ROCK)),
    '<path d="M-10 330V96L36 44L84 60L128 20L196 92L236 150L300 330ZM730 330V70L676 30L620 84L574 60L520 138L484 170L430 330Z" fill="url(#rock)" stroke="#14262e" stroke-width="5" stroke-linejoin="round"/>',
    '<path d="M128 20L166 60L146 74L126 56L104 76L92 56ZM676 30L716 58L698 78L676 62L652 82L640 66Z" fill="#e6f4fa"/>',
    '<path d="M232 176Q360 232 488 190" fill="none" stroke="#14262e" stroke-width="20" stroke-linecap="round"/><path d="M232 176Q360 232 488 190" fill="none" stroke="#b8683a" stroke-width="11" stroke-linecap="round"/>',
    times(
      9,
      (at) =>
        `<path d="M${246 + at * 29} ${182 + 30 * Math.sin(((at + 0.4) * Math.PI) / 9.4)}v-30" stroke="#8a3a24" stroke-width="5"/>`,
    ),
    '<path d="M236 150Q360 204 484 162" fill="none" stroke="#d88a4a" stroke-width="5"/>',
    pine(44, 140, 0.8) + pine(96, 176, 0.6) + pine(650, 150, 0.84) + pine(590, 190, 0.6),
    crane(330, 74, 0.8) + crane(410, 44, 0.56),
    mist(258, 34, 0.55),
    mist(304, 44, 1),
  ])
}

export const pictures: Pictures = [
  [/^kunlun1#img_peak$/, () => peak()],
  [/^kunlun1#img_hills$/, () => foothills()],
  [/^kunlun1#img_now$/, () => flag('当前', 120, 48)],
]
