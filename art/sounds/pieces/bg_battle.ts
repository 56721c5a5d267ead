// Music of fights: the game's tune in its dark form, driven by drums and plucked strings.
import type { Part, Piece } from '../piece'
import { DARK_SONG, ECHOES, MIDDLE, RUNNING_SONG, rolled } from './theme'

const SONG_CHORDS = 'Em G Am D Em C D Em'
const HURRY = '4_ 4= 4= 6_ 4_ 5_ 4= 4= 6_ 7_ | 4_ 4= 4= 7_ 6_ 5_ 4= 5= 6_ 4_'
const MARCH = '1_ 0_ 1_ 1_ 0_ 1_ 2_ 0_'
const BEAT = '1 3_ 3_ 2 3_ 3_ | 1 3_ 1_ 0_ 3_ 2 | 1 3_ 3_ 2 3_ 3_ | 1_ 3_ 3= 3= 3_ 2_ 3_ 2= 2= 2_'
const HALF_BEAT = '1-- 3 | 1- 2 3_ 3_'

/** accompaniment of every tune */
const GROUND: readonly Part[] = [
  { by: 'drums', figure: BEAT, level: -5 },
  { by: 'plucks', figure: MARCH, level: -10 },
  { by: 'bass', figure: '1 1 1 1_ 2_', level: -12 },
]

export const bg_battle: Piece = {
  tempo: 132,
  sections: [
    {
      chords: 'Em Em C D',
      parts: [
        ...GROUND,
        { by: 'lute', figure: HURRY, level: -3, swell: 2 },
        { by: 'metal', figure: '3--- | 0--- | 0--- | 0--- ', level: -16 },
      ],
    },
    {
      chords: SONG_CHORDS,
      parts: [
        ...GROUND,
        { by: 'zither', tune: rolled(DARK_SONG), level: 0 },
        { by: 'lute', figure: '4_ 6_ 5_ 6_ 4_ 6_ 5_ 7_ | 4_ 7_ 6_ 5_ 4_ 5_ 6_ 5_', level: -9 },
        { by: 'bows', figure: '34---', level: -9 },
      ],
    },
    {
      chords: SONG_CHORDS,
      parts: [
        ...GROUND,
        { by: 'bamboo', tune: DARK_SONG, level: 0 },
        { by: 'lute', figure: HURRY, level: -9 },
        { by: 'zither', tune: ECHOES, level: -6 },
        { by: 'bows', figure: '345_ 0_ 345_ 0_ 0_ 345_ 0_ 345_', level: -9 },
      ],
    },
    {
      chords: 'Em C G Em C G Am D',
      parts: [
        { by: 'fiddle', tune: MIDDLE, level: 0 },
        { by: 'drums', figure: HALF_BEAT, level: -5 },
        { by: 'harp', figure: '1_ 3_ 4_ 6_ 8_ 6_ 4_ 3_', level: -8 },
        { by: 'strings', figure: '345---', level: -7, swell: 3 },
        { by: 'bass', figure: '1- 1-', level: -12 },
      ],
    },
    {
      chords: 'Em Em Am D',
      parts: [
        {
          by: 'drums',
          figure:
            '>1 3= 3= 3_ 2_ 3_ 1 | 1_ 3_ 3= 3= 3_ >1 0 | >1 3= 3= 3_ 2_ 3_ 1 | 2= 2= 2_ 3= 3= 3_ 2= 2= 2= 2= 1= 1= 1= 1=',
          level: 0,
        },
        { by: 'dulcimer', tune: "0--- | 0- {6- | 0--- | 0- {2'-", level: -3 },
        { by: 'block', figure: '0 1 0 1_ 2_', level: -12 },
        { by: 'bass', figure: '1---', level: -12 },
      ],
    },
    {
      chords: SONG_CHORDS,
      parts: [
        ...GROUND,
        { by: 'flute', tune: DARK_SONG, octave: 0, level: 0 },
        { by: 'zither', tune: rolled(DARK_SONG), octave: -1, level: -4 },
        { by: 'dulcimer', tune: RUNNING_SONG, level: -8 },
        { by: 'bows', figure: '345_ 0_ 345_ 0_ 0_ 345_ 0_ 345_', level: -9 },
      ],
    },
    {
      chords: 'Em C G Em C G Am D',
      parts: [
        ...GROUND,
        { by: 'horns', tune: MIDDLE, octave: -1, level: 0 },
        { by: 'zither', figure: '4_ 6_ 5_ 6_ 8_ 6_ 5_ 7_ | 4_ 5_ 7_ 6_ 8_ 7_ 5_ 6_', level: -7 },
        { by: 'strings', figure: '456---', level: -8, swell: 3 },
      ],
    },
    {
      chords: 'Em C D D',
      parts: [
        ...GROUND,
        { by: 'lute', figure: HURRY, level: -4 },
        { by: 'bamboo', tune: "/6--- | 0- 5 ^6 | \\2'--- | 0---", level: -2 },
        { by: 'metal', figure: '0--- | 0--- | 0--- | 0- 0 5_ 5_', level: -14 },
      ],
    },
  ],
}
