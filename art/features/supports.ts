// Pictures of the screens of fairies and matrices.
import { qualityOf } from '../../src/ui/theme'
import { composed, type Drawing, emptyCard, icon, type Pictures, place } from '../drawing'
import { drawIcon } from '../kit/icons'
import { defs, linear, radial } from '../kit/svg'
import { letters } from '../letters'
import { attributeIcon } from '../meanings'
import { nameOfAttribute } from '../named'
import { greyed, iconOn } from '../signs'
import { GRADES, ids } from '../values'

/** companions' qualities begin with the second one */
const step = (quality: string | undefined): number => Number(quality) + 1

/** Draws the quality of a companion as a small banner in its colour. */
function qualityBanner(level: number, width = 40, height = 32): Drawing {
  const { light, middle, dark, rim, name } = qualityOf(level)
  const size = height * 0.68
  return composed(width, height, () => [
    defs(linear('silk', [light, middle, dark])),
    `<path d="M2 2H${width - 2}V${height * 0.72}L${width / 2} ${height - 1}L2 ${height * 0.72}Z" fill="url(#silk)" stroke="${rim}" stroke-width="2" stroke-linejoin="round"/>`,
    letters(name.charAt(0), width / 2, height * 0.42, { size, fill: '#fffbe0', outline: dark }, width - 8),
  ])
}

/** Draws a socket for a talent: empty, learnt, or golden for an attribute. */
function socket(state: string | undefined): Drawing {
  const [light, dark, rim] = { 2: ['#bfeae0', '#2d7a70', '#f6e2a4'], 3: ['#fff0b4', '#b5701c', '#fff6cc'] }[
    Number(state)
  ] ?? ['#d9cdb4', '#8c7c60', '#b8a680']
  return composed(64, 64, () => [
    defs(radial('socket', [light ?? '', dark ?? ''], 'cx="40%" cy="34%" r="75%"')),
    `<circle cx="32" cy="32" r="29" fill="url(#socket)" stroke="${rim}" stroke-width="4"/>`,
  ])
}

/** Draws the line between two talents. */
function way(isGolden: boolean): Drawing {
  const [light, dark] = isGolden ? ['#ffe9a0', '#c9861f'] : ['#8fd8c8', '#2d7a70']
  return composed(24, 8, () => [
    defs(linear('way', [light, dark])),
    '<rect y="1" width="24" height="6" rx="3" fill="url(#way)"/>',
  ])
}

function ring(size: number): Drawing {
  return composed(size, size, () => [
    `<circle cx="${size / 2}" cy="${size / 2}" r="${size / 2 - 4}" fill="none" stroke="#fff3b0" stroke-width="7" stroke-opacity=".55"/>`,
    `<circle cx="${size / 2}" cy="${size / 2}" r="${size / 2 - 4}" fill="none" stroke="#f2a92c" stroke-width="3.500"/>`,
  ])
}

function attributeSign(id: string | undefined): Drawing {
  const sign = attributeIcon(nameOfAttribute(id ?? '') ?? '')
  return sign === undefined ? icon('power', 46) : { svg: drawIcon(sign, 46), width: 46, height: 46 }
}

const learnt = (drawing: Drawing, state: string | undefined): Drawing => (state === '2' ? drawing : greyed(drawing))

/** Draws a page of silk behind a new companion. */
function silk(level: number): Drawing {
  const { dark, middle } = qualityOf(level)
  return composed(520, 180, () => [
    defs(linear('foot', [`${dark}00`, `${dark}ee`, middle])),
    '<path d="M0 34Q260 -20 520 34V150Q520 172 498 172H22Q0 172 0 150Z" fill="url(#foot)"/>',
  ])
}

/** Draws the mark of a main skill, or of a support skill. */
function role(word: string, colour: string): Drawing {
  return composed(34, 34, () => [
    `<rect x="2" y="2" width="30" height="30" rx="8" fill="${colour}" stroke="#fff0c8" stroke-width="2.500"/>`,
    letters(word, 17, 17, { size: 22, fill: '#fffbe8' }, 26),
  ])
}

export const pictures: Pictures = [
  [/^fairy1#img_zz2$/, () => role('助', '#2d7a70')],
  [/^fairy1#img_z$/, () => role('主', '#b03026')],
  [/^(?:fairy1|matrix1)#img_(\d+)$/, ([, level]) => qualityBanner(step(level)), GRADES],
  [/^fairy1#btn_putong_0(\d)/, ([, state]) => socket(state)],
  [/^fairy1#btn_datianfu0(\d)/, ([, state]) => learnt(iconOn('medal', 'lotus', 64), state)],
  [/^fairy1#icon_linshi0(\d)/, ([, state]) => learnt(icon('lotusJade', 46), state)],
  [/^fairy1#line_0([12])_g3$/, ([, kind]) => ({ ...way(kind === '2'), insets: [3, 4, 3, 4] })],
  [/^fairy1#img_xz2?$/, () => ring(78)],
  [
    /^common1_attr#tf(g?)_(\d+)/,
    ([, grey, id]) => (grey ? greyed(attributeSign(id)) : attributeSign(id)),
    ids('Attribute'),
  ],
  [/^fairy5#img_(\d)/, ([, level]) => qualityBanner(step(level), 110, 88)],
  [/^fairy5#bg_(\d)/, ([, level]) => emptyCard(step(level), 520, 640)],
  [/^fairy5#db_(\d)/, ([, level]) => silk(step(level))],
  [/^fairy1_bg#beauty_bg/, () => place('fairies', 720, 1680, 'lotus', 0.42)],
  [/^matrix1_bg#bg/, () => place('matrices', 720, 1680, 'stars', 0.42)],
]
