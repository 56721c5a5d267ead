// Effects of the hero's realm: the wheel behind the meditating hero, and the lightning of his trial.
import { times } from '../../kit/svg'
import { type Act, type Effect, fade, GLOW, type Piece, SPARK } from './kind'

const TURN = 24_000
/** colours of the wheel, from the lowest realm to the highest: jade, sky, violet, gold, fire, white */
const WHEELS = ['9cf0b8ff', '9adcffff', 'd0a4ffff', 'ffe08aff', 'ff9a7aff', 'ffffffff'] as const

const wheelPiece: Piece = {
  name: 'wheel',
  size: [760, 760],
  draw: () =>
    [
      '<circle r="370" fill="none" stroke="#ffffff" stroke-width="6" opacity=".9"/>',
      '<circle r="338" fill="none" stroke="#ffffff" stroke-width="3" opacity=".6"/>',
      '<circle r="236" fill="none" stroke="#ffffff" stroke-width="4" opacity=".7"/>',
      times(
        8,
        (i) =>
          `<path transform="rotate(${i * 45})" d="M-30 -300H30M-30 -284H-6M6 -284H30M-30 -268H30" stroke="#fff" stroke-width="8"/>`,
      ),
      times(
        16,
        (i) =>
          `<path transform="rotate(${i * 22.5})" d="M0 -236Q26 -196 0 -150Q-26 -196 0 -236Z" fill="#fff" opacity=".34"/>`,
      ),
    ].join(''),
  light: true,
}

const wheelAct = (colour: string): Act => ({
  loop: true,
  length: TURN,
  bones: { wheel: { turn: `0 0 line, ${TURN} 360 line`, colour: `0 ${colour}` } },
})

/** Turns slowly behind the hero; "effect1" to "effect6" in the colours of the stages. */
export const wheel: Effect = {
  ...wheelAct(WHEELS[0]),
  pieces: [wheelPiece],
  bones: { wheel: { piece: 'wheel', turn: `0 0 line, ${TURN} 360 line`, colour: `0 ${WHEELS[0]}` } },
  names: ['effect1'],
  more: Object.fromEntries(WHEELS.slice(1).map((colour, at) => [`effect${at + 2}`, wheelAct(colour)])),
}

const BOLT: Piece = {
  name: 'bolt',
  size: [300, 1500],
  draw: ([light, middle, dark]) => {
    const way = 'M20 -740L-70 -420L40 -400L-60 -90L50 -70L-40 260L30 280L0 740'
    const line = (colour: string, width: number, opacity = 1) =>
      `<path d="${way}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round" opacity="${opacity}"/>`
    return [line(dark, 58, 0.35), line(middle, 30, 0.9), line(light, 12)].join('')
  },
  light: true,
}

/** Lightning that falls from the clouds to its place. */
export const thunder: Effect = {
  unit: 0.5,
  length: 620,
  pieces: [BOLT, GLOW, SPARK],
  bones: {
    bolt: {
      piece: 'bolt',
      at: [0, -740],
      size: '0 0.6 0 hold, 40 0.6 1 hold, 120 1.3 1 hold, 180 0.7 1 hold, 260 1.5 1, 620 0.2 1',
      colour: fade(300, 600),
    },
    flash: { piece: 'glow', size: '0 0 0 hold, 60 1 1 out, 200 5 3, 600 2 1', colour: fade(240, 600) },
    ...Object.fromEntries(
      [-220, -120, 110, 230].map((x, i) => [
        `spark${i}`,
        {
          piece: 'spark',
          move: `0 0 0 hold, 60 0 0 out, 600 ${x} ${120 + (i % 2) * 90}`,
          size: '0 0 0 hold, 60 1.6 1.6, 600 0 0',
        },
      ]),
    ),
  },
}

const CLOUD: Piece = {
  name: 'cloud',
  size: [620, 260],
  draw: () =>
    '<path d="M-280 60C-300 -10 -220 -60 -160 -40C-140 -120 -20 -130 20 -70C70 -120 190 -100 190 -30C260 -40 300 20 270 70C240 110 -240 110 -280 60Z" fill="#1a2233" stroke="#46587a" stroke-width="8"/>',
}

const SKY = [-560, -230, 120, 470] as const
/** Clouds that gather over the hero and stay until the last stroke. */
export const stormClouds: Effect = {
  loop: true,
  unit: 0.5,
  length: 3000,
  pieces: [CLOUD, GLOW],
  bones: {
    glow: {
      piece: 'glow',
      size: '0 6 2.4, 3000 6 2.4',
      colour:
        '0 ffffff22 line, 900 ffffff99 line, 1000 ffffff22 line, 2100 ffffffbb line, 2240 ffffff22 line, 3000 ffffff22',
    },
    ...Object.fromEntries(
      SKY.flatMap((x, at) => [
        [`low${at}`, { piece: 'cloud', at: [x, -30 + (at % 2) * 50], move: '0 0 0 soft, 1500 26 8 soft, 3000 0 0' }],
        [`high${at}`, { piece: 'cloud', at: [x + 160, -130], move: '0 0 0 soft, 1500 -30 -6 soft, 3000 0 0' }],
      ]),
    ),
  },
}
