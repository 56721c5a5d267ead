// A red packet with its golden seal, around its own middle.
import { letters } from '../letters'

/**
 * Half the width and half the height, as everything is measured from the middle. The packet is 240
 * by 320, and its border of 7 adds 3.5 on each side.
 */
const [X, Y] = [120, 160] as const
const GOLD = '#ffd676'

/** clouds in golden thread at its lower corners */
const cloud = (side: number): string =>
  `<path transform="translate(${side * 70} 118) scale(${side} 1)" d="M34 20H-30Q-44 20 -42 6Q-38 -8 -22 -4Q-16 -24 4 -20Q18 -16 16 -2Q32 -4 34 20Z" fill="none" stroke="${GOLD}" stroke-width="5" stroke-linejoin="round" opacity=".85"/>`

/**
 * Needs no shift to fit the flap, because both are drawn around the same middle. The clouds are
 * one drawing: side -1 moves it 70 to the left and mirrors it.
 */
export const packetBody = (): string =>
  [
    `<linearGradient id="packet" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#f4503c"/><stop offset="1" stop-color="#b3141f"/></linearGradient>`,
    `<rect x="${-X}" y="${-Y}" width="${2 * X}" height="${2 * Y}" rx="22" fill="url(#packet)" stroke="#6a0a10" stroke-width="7"/>`,
    `<rect x="${-X + 13}" y="${-Y + 13}" width="${2 * X - 26}" height="${2 * Y - 26}" rx="14" fill="none" stroke="${GOLD}" stroke-width="5"/>`,
    cloud(-1),
    cloud(1),
  ].join('')

/** the flap over the upper half, with the seal */
export const packetFlap = (word = '福'): string =>
  [
    `<linearGradient id="flap" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#ff7a5c"/><stop offset="1" stop-color="#d42a2a"/></linearGradient>`,
    `<path d="M${-X} ${-Y + 20}Q${-X} ${-Y} ${-X + 20} ${-Y}H${X - 20}Q${X} ${-Y} ${X} ${-Y + 20}V-74Q60 -20 0 -14Q-60 -20 ${-X} -74Z" fill="url(#flap)" stroke="#6a0a10" stroke-width="7" stroke-linejoin="round"/>`,
    `<circle cy="-18" r="52" fill="#c9741c" stroke="#6a0a10" stroke-width="6"/><circle cy="-18" r="44" fill="${GOLD}" stroke="#fff3c4" stroke-width="5"/>`,
    letters(word, 0, -18, { size: 66, fill: '#b3141f' }, 70),
  ].join('')

/**
 * The flap has to come second: it covers the upper half of the body, and its seal hangs over the
 * fold down to y = 37.
 */
export const redPacket = (): string => packetBody() + packetFlap()
