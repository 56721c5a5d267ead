// A fishing rod with its line in the water; it jerks when a fish bites.
import type { Effect } from './kind'

const REST = '0 0 0, 1200 0 6, 2400 0 0'

export const angling: Effect = {
  loop: true,
  unit: 1,
  length: 2400,
  pieces: [
    {
      name: 'rod',
      size: [340, 300],
      draw: () =>
        [
          '<path d="M-20 40Q60 -50 158 -128" fill="none" stroke="#3a1c0c" stroke-width="11" stroke-linecap="round"/>',
          '<path d="M-20 40Q60 -50 158 -128" fill="none" stroke="#d9a35a" stroke-width="5" stroke-linecap="round"/>',
          '<path d="M158 -128Q166 -20 150 76" fill="none" stroke="#ffffff" stroke-opacity=".85" stroke-width="3"/>',
        ].join(''),
    },
    {
      name: 'float',
      size: [70, 60],
      draw: () =>
        '<ellipse cy="12" rx="32" ry="9" fill="none" stroke="#fff" stroke-opacity=".7" stroke-width="3"/><path d="M-9 6A11 11 0 0 1 9 6Z" fill="#fff" stroke="#5a1410" stroke-width="3"/><path d="M-10 5Q0 -24 10 5Z" fill="#e0483a" stroke="#5a1410" stroke-width="3"/>',
    },
    {
      name: 'splash',
      size: [150, 120],
      draw: () =>
        '<path d="M-60 30Q-50 -20 -24 4Q-18 -50 0 -10Q18 -52 26 4Q52 -22 62 30Q0 48 -60 30Z" fill="#eafcff" stroke="#7fc8e0" stroke-width="4" opacity=".92"/>',
    },
  ],
  bones: {
    rod: { piece: 'rod', turn: '0 0, 1200 1.5, 2400 0' },
    float: { piece: 'float', at: [150, 80], move: REST },
    splash: { piece: 'splash', at: [150, 76], size: '0 0 0' },
  },
  names: ['effect1'],
  more: {
    effect2: {
      length: 1000,
      bones: {
        rod: { turn: '0 0 out, 200 -7 in, 420 -4, 760 14 out, 1000 0' },
        float: { move: '0 0 0, 200 0 -14, 420 0 -4, 760 -20 120 out, 1000 0 0' },
        splash: { size: '0 0 0 hold, 640 0.3 0.3 out, 800 1.1 1.1, 990 0 0' },
      },
    },
  },
}
