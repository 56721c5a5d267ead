// Music of the home page: quiet, with the tune passing from one instrument to the next.
import type { Piece } from '../piece'
import { ECHOES, MIDDLE, RUNNING_SONG, SONG } from './theme'

/** running accompaniment that changes each time and rests with the tune */
const STREAM =
  '1_ 2_ 3_ 5_ 6_ 5_ 3_ 2_ | 1_ 3_ 4_ 6_ 5_ 4_ 3 | 1_ 2_ 4_ 5_ 7_ 5_ 4_ 2_ | 1_ 3_ 5_ 6_ 8- | ' +
  '1_ 2_ 3_ 5_ 6_ 5_ 4_ 5_ | 1_ 3_ 5_ 7_ 6_ 5_ 3 | 1_ 2_ 3_ 4_ 5_ 6_ 5_ 4_ | 1_ 3_ 5_ 6_ 7-'
const HIGH_STREAM = '1_ 3_ 5_ 6_ 8_ 6_ 5_ 3_ | 1_ 3_ 4_ 6_ 7_ 6_ 4_ 6_ | 1_ 3_ 5_ 7_ 8_ 7_ 5 | 1_ 4_ 5_ 6_ 7-'
const SONG_CHORDS = 'G Em Am D G C D G'

export const bg_main: Piece = {
  tempo: 70,
  sections: [
    {
      chords: 'G C G D',
      parts: [
        { by: 'harp', figure: STREAM, level: -3 },
        { by: 'strings', figure: '345---', level: -8, swell: 3 },
        { by: 'celesta', tune: "0--- | 0 5'_ 6'_ 5'- | 0--- | 0 2'_ 3'_ 2'-", level: -6 },
        { by: 'zither', tune: '0--- | 0--- | 0- 5,_ 6,_ 1_ 2_ | ~5- 0-', level: -1 },
      ],
    },
    {
      chords: SONG_CHORDS,
      breath: 0.06,
      parts: [
        { by: 'zither', tune: SONG, level: 0 },
        { by: 'harp', figure: STREAM, level: -8 },
        { by: 'cello', figure: '2---', level: -12 },
      ],
    },
    {
      chords: SONG_CHORDS,
      breath: 0.06,
      parts: [
        { by: 'bamboo', tune: SONG, level: 0 },
        { by: 'zither', tune: ECHOES, level: -6 },
        {
          by: 'harp',
          figure: '1_ 3_ 5_ 3_ 6_ 5_ 3_ 5_ | 1_ 3_ 4_ 5_ 7 5_ 4_ | 1_ 3_ 5_ 3_ 6_ 5_ 4_ 5_ | 1 5_ 6_ 8-',
          level: -10,
        },
        { by: 'strings', figure: '345---', level: -11 },
        { by: 'bass', figure: '1---', level: -14 },
      ],
    },
    {
      chords: 'Em C G Em C G Am D',
      breath: 0.08,
      parts: [
        { by: 'fiddle', tune: MIDDLE, level: -1 },
        {
          by: 'dulcimer',
          tune: "0--- | 0--- | 0- 0_ 5'_ 3'_ 2'_ | 0 3_ 5_ 6_ 5_ 3_ 2_ | 0--- | 0--- | 0--- | 0 2_ 3_ 5_ 6_ 2'_ 0_",
          level: -8,
        },
        { by: 'harp', figure: HIGH_STREAM, level: -9 },
        { by: 'strings', figure: '345---', level: -9, swell: 3 },
        { by: 'bass', figure: '1-- 2', level: -14 },
      ],
    },
    {
      chords: 'Em C Am D',
      parts: [
        { by: 'celesta', tune: "0 3'_ 5'_ 6'- | 0 1''_ 6'_ 5'- | 0 6'_ 5'_ 3'- | 2'---", level: -2 },
        { by: 'zither', octave: -1, tune: "~6--- | 0- 1'_ 6_ 5 | ~6--- | 0 2_ 3_ 5_ 6_ 1'_ 2'_", level: -1 },
        { by: 'choir', figure: '456---', level: -8, swell: 3 },
      ],
    },
    {
      chords: SONG_CHORDS,
      breath: 0.08,
      parts: [
        { by: 'flute', tune: SONG, level: 0 },
        { by: 'zither', tune: RUNNING_SONG, level: -5 },
        { by: 'harp', figure: '1 3_ 5_ 6 5_ 3_ | 1 4_ 5_ 7 5_ 4_ | 1 3_ 5_ 6 7_ 5_ | 1 3_ 5_ 8-', level: -10 },
        { by: 'strings', figure: '345---', level: -9 },
        {
          by: 'cello',
          tune: '5,- 3,- | 6,--- | 1- 6,- | 2--- | 3- 1- | 6,- 1- | 2- 5,- | 1---',
          octave: -1,
          level: -9,
        },
        { by: 'bass', figure: '1---', level: -14 },
      ],
    },
    {
      chords: 'C G Am D',
      breath: 0.1,
      parts: [
        { by: 'bamboo', tune: "/1'. 2'_ ~3'- | 5' 3'_ 2'_ ~1'- | ^6. 1'_ 6 5 | \\2---", octave: -1, level: -1 },
        { by: 'harp', figure: STREAM, level: -7 },
        { by: 'strings', figure: '345---', level: -10, swell: -3 },
        { by: 'celesta', tune: "0--- | 0--- | 0--- | 0 2'_ 5'_ 6'-", level: -9 },
      ],
    },
  ],
}
