// Music of boss fights: the tune in long tones, with all loud instruments.
import type { Part, Piece } from '../piece'
import { BROAD_SONG, DARK_SONG, MIDDLE, RUNNING_SONG, rolled } from './theme'

const SONG_CHORDS = 'Em G Am D Em C D Em'
const BROAD_CHORDS = 'Em C C G Am G D D Em C C Am G D Em Em'
const TREAD = '>1_ 1_ 0_ 1_ >2 3_ 3_ | >1_ 1_ 0_ 1_ >2_ 3= 3= 2_ 2_'
const SAW = '3_ 3= 3= 5_ 3_ 4_ 3= 3= 5_ 4_ | 3_ 3= 3= 4_ 5_ 3_ 3= 4= 5_ 3_'

const GROUND: readonly Part[] = [
  { by: 'drums', figure: TREAD, level: -5 },
  { by: 'kettle', figure: '1-- 1_ 1_', level: -9 },
  { by: 'bows', figure: SAW, level: -8 },
  { by: 'bass', figure: '1 1 1 1', level: -12 },
]

export const bg_boss: Piece = {
  tempo: 144,
  sections: [
    {
      chords: 'Em Em Em D',
      parts: [
        { by: 'bell', figure: '4--- | 0--- | 4--- | 0---', level: -8 },
        { by: 'drums', figure: '>1--- | >1- 0 1_ 1_ | >1--- | >1 2 1_ 2_ 1= 1= 1= 1=', level: -1 },
        { by: 'bows', figure: SAW, level: -7, swell: 5 },
        { by: 'choir', figure: '34---', level: -8, swell: 4 },
      ],
    },
    {
      chords: BROAD_CHORDS,
      parts: [
        ...GROUND,
        { by: 'horns', tune: BROAD_SONG, octave: -1, level: 0 },
        { by: 'choir', figure: '456---', level: -7 },
        { by: 'metal', figure: '1--- | 0--- | 0--- | 0--- | 0--- | 0--- | 0--- | 0---', level: -14 },
      ],
    },
    {
      chords: SONG_CHORDS,
      parts: [
        ...GROUND,
        { by: 'zither', tune: rolled(DARK_SONG), level: 0 },
        { by: 'bamboo', tune: DARK_SONG, level: -3 },
        { by: 'lute', figure: '4_ 6_ 5_ 6_ 8_ 6_ 5_ 7_ | 4_ 5_ 7_ 6_ 8_ 7_ 5_ 6_', level: -9 },
      ],
    },
    {
      chords: 'Em C G Em C G Am D',
      parts: [
        { by: 'fiddle', tune: MIDDLE, level: 0 },
        { by: 'choir', figure: '345---', level: -7, swell: 3 },
        { by: 'harp', figure: '1_ 3_ 4_ 6_ 8_ 6_ 4_ 3_', level: -8 },
        { by: 'drums', figure: '1- 0- | 1- 2 3_ 3_', level: -4 },
        { by: 'bass', figure: '1- 1-', level: -12 },
      ],
    },
    {
      chords: 'Em Em C D',
      parts: [
        {
          by: 'drums',
          figure:
            '>1 3= 3= 3_ >2 3_ 3_ | >1_ 1_ 3= 3= 3_ >2 0 | >1 3= 3= 3_ >2 3_ 3_ | 1= 1= 1_ 2= 2= 2_ 1= 1= 1= 1= 2= 2= 2= 2=',
          level: 0,
        },
        { by: 'horns', tune: '6,-- 1 | 2--- | 1-- 2 | *2---', octave: 0, level: -5 },
        { by: 'bell', figure: '4--- | 0--- | 4--- | 0---', level: -9 },
      ],
    },
    {
      chords: SONG_CHORDS,
      parts: [
        ...GROUND,
        { by: 'flute', tune: DARK_SONG, octave: 0, level: 0 },
        { by: 'horns', tune: DARK_SONG, octave: -1, level: -3 },
        { by: 'dulcimer', tune: RUNNING_SONG, level: -8 },
        { by: 'choir', figure: '456---', level: -8 },
      ],
    },
    {
      chords: 'Em C G Em C G Am D',
      parts: [
        ...GROUND,
        { by: 'strings', tune: MIDDLE, octave: 0, level: 0 },
        { by: 'horns', figure: '345---', level: -8 },
        { by: 'lute', figure: '4_ 4= 4= 6_ 4_ 5_ 4= 4= 6_ 7_', level: -8 },
        { by: 'metal', figure: '1--- | 0--- | 0--- | 0--- | 0--- | 0--- | 0--- | 0---', level: -14 },
      ],
    },
  ],
}
