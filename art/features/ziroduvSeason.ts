// Pictures of the war between guilds outside its scene: its seasons, and its invitation.
import { composed, type Drawing, icon, landscape, type Pictures, part } from '../drawing'
import { INK } from '../kit/svg'
import { letters } from '../letters'

/** arrow to the next season */
const way = () =>
  composed(18, 10, () => ['<path d="M0 1H10L17 5L10 9H0L4 5Z" fill="#c9a566" stroke="#8a6a3c" stroke-width="1"/>'])

/** Draws banners over a castle. */
function call(): Drawing {
  const [width, height] = [528, 250]
  const land = landscape('the war calls', width, height, { mood: 'dusk', ground: 'terrace', horizon: 0.55 })
  return composed(width, height, () => [
    `<clipPath id="cut"><rect width="${width}" height="${height}" rx="16"/></clipPath><g clip-path="url(#cut)">`,
    part(land, { x: 0, y: 0 }),
    part(icon('castle', 170), { x: 179, y: 26 }),
    part(icon('flyingSword', 110), { x: 54, y: 60 }),
    part(icon('spear', 110), { x: 364, y: 60 }),
    '<rect y="180" width="528" height="70" fill="#132d3a" opacity=".72"/></g>',
    letters('群雄逐鹿 问鼎天道', width / 2, 214, { size: 40, fill: '#fff6dc', outline: '#3a1c0c' }, width - 60),
  ])
}

const end = (isWon: boolean) =>
  composed(64, 64, () => [
    `<circle cx="32" cy="32" r="29" fill="${isWon ? '#d8841c' : '#5d6a72'}" stroke="${INK}" stroke-width="3"/>`,
    letters(isWon ? '胜' : '负', 32, 33, { size: 38, fill: '#fff6dc', outline: isWon ? '#6a3208' : '#2a3238' }),
  ])

export const pictures: Pictures = [
  [/ziroduvmain#img_way$/, way],
  [/ziroduvmain#img_call$/, call],
  [/ziroduvmain#img_(won|lost)$/, ([, result]) => end(result === 'won')],
]
