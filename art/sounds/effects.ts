// Short sounds, made of the same instruments and tones as the music. Each sound tells its event by itself.
import type { Part } from './piece'

export interface Effect {
  /** decibels above the music */
  readonly over: number
  /** seconds until the sound has faded */
  readonly seconds: number
  /** Variants, played in turn: frequent sounds have several. */
  readonly takes: readonly (readonly Part[])[]
}

/** beats a minute; most of these sounds last one or two beats */
export const PACE = 120

const once = (over: number, seconds: number, ...parts: Part[]): Effect => ({ over, seconds, takes: [parts] })

const click = (tone: string): Part[] => [
  { by: 'plucks', tune: tone, level: 0 },
  { by: 'block', tune: '(2=', level: -8 },
]

/** a blunt blow: drum and string at once */
const hit = (skin: number, string: string): Part[] => [
  { by: 'drums', tune: `>${skin}=`, level: -5 },
  { by: 'plucks', tune: string, level: 0 },
  { by: 'block', tune: '1=', level: -6 },
]

/** a sharp cut */
const slash = (tones: string): Part[] => [
  { by: 'lute', tune: tones, octave: 1, level: 0 },
  { by: 'metal', tune: '2=', level: -6 },
]

const claw = (tones: string): Part[] => [
  { by: 'lute', tune: tones, octave: -1, level: 0 },
  { by: 'block', tune: '1= 1= 2=', level: -5 },
]

/** a thing that is thrown and flies */
const cast = (tones: string): Part[] => [
  { by: 'flute', tune: tones, octave: 1, level: 0 },
  { by: 'chimes', tune: "0= 5'=", level: -9 },
]

/** healing */
const mend = (run: string, breath: string): Part[] => [
  { by: 'celesta', tune: run, level: 0 },
  { by: 'flute', tune: `0= ${breath}`, level: -4 },
]

/** a shield. All variants belong to one chord, because the next one begins before the last one has faded. */
const ward = (stroke: string, below: string): Part[] => [
  { by: 'bell', tune: stroke, level: 0 },
  { by: 'choir', tune: below, octave: -1, level: -3 },
]

const boost = (call: string): Part[] => [
  { by: 'horns', tune: call, level: 0 },
  { by: 'drums', tune: '2= 2= >1', level: -7 },
]

/** a meteor. Its blow lies between the moments in which slow and fast fights show it. */
const meteor = (fall: string, ground: string): Part[] => [
  { by: 'dulcimer', tune: fall, level: -7 },
  { by: 'kettle', tune: `0=. >${ground}`, octave: -1, level: -4 },
  { by: 'drums', tune: '0=. >1', level: -4 },
  { by: 'metal', tune: '0=. 1', level: -7 },
]

/** cracking ice */
const ice = (tones: string, above: string): Part[] => [
  { by: 'celesta', tune: tones, octave: 1, level: 0 },
  { by: 'chimes', tune: `0= ${above}`, level: -5 },
  { by: 'block', tune: '2= 0= 2=', level: -9 },
]

/** a blazing flame */
const flame = (tones: string, ground: string): Part[] => [
  { by: 'lute', tune: tones, level: 0 },
  { by: 'drums', tune: '(3= (3= >2', level: -5 },
  { by: 'kettle', tune: `0= 0= (${ground}`, octave: -1, level: -7 },
]

/** a wave that comes and goes */
const water = (wave: string, drop: string): Part[] => [
  { by: 'harp', tune: wave, level: 0 },
  { by: 'plucks', tune: `0_ ${drop}`, octave: 1, level: -6 },
]

/** sleep, spells and shadows */
const shade = (sigh: string, depth: string): Part[] => [
  { by: 'fiddle', tune: `\\${sigh}`, octave: -1, level: -2 },
  { by: 'bell', tune: `0= ${depth}`, octave: -1, level: -3 },
  { by: 'choir', tune: depth, octave: -1, level: -8 },
]

export const effects: { readonly [name: string]: Effect } = {
  // ---------------------------------------------------------------- windows
  ui_currency_btnclick: { over: 4, seconds: 0.16, takes: [click("5'="), click("6'="), click("3'=")] },
  ui_currency_openmodule: {
    over: 4,
    seconds: 0.75,
    takes: ["2= 5= 1'_", "3= 6= 2'_", "1= 5= 3'_"].map((tune) => [
      { by: 'harp', tune, level: 0 },
      { by: 'celesta', tune: `0= 0= ${tune.slice(-3)}`, level: -9 },
    ]),
  },
  ui_currency_award: once(
    7,
    1.8,
    { by: 'harp', tune: "1= 3= 5= 1'", level: -2 },
    { by: 'zither', tune: "0_ {5'", level: 0 },
    { by: 'chimes', tune: "0_ 1'= 3'= 5'=", level: -7 },
  ),
  ui_currency_powerup: once(
    7,
    1.3,
    { by: 'dulcimer', tune: "1= 2= 3= 5= 6= 1'= 2'= 3'=", level: 0 },
    { by: 'drums', tune: '0- >1=', level: -8 },
    { by: 'horns', tune: '0_ 5,_ 1', level: -5 },
  ),
  ui_treasure_cj: once(
    7,
    2.2,
    { by: 'harp', tune: "1,= 3,= 5,= 6,= 1= 3= 5= 6= 1'= 3'= 5'= 6'= 1''", level: 0 },
    { by: 'strings', tune: "2_ 3_ 5_ 6_ 1'", level: -8, swell: 8 },
    { by: 'bell', tune: '0- 0 1', level: -5 },
  ),
  ui_starup: once(
    7,
    1.7,
    { by: 'celesta', tune: "5_ 1'_ 3'_ 5'", level: 0 },
    { by: 'zither', tune: "5_ 1'_ 3'_ {5'", level: -3 },
  ),
  ui_breach: once(
    8,
    1.9,
    { by: 'horns', tune: "2_ 5_ 2'", level: 0 },
    { by: 'drums', tune: '>1= 1= >2= 2= >1', level: -5 },
    { by: 'metal', tune: '0_ 0_ 1', level: -9 },
    { by: 'lute', tune: "2_ 5_ *2'", level: -3 },
  ),
  ui_victory: once(
    8,
    3.2,
    { by: 'horns', tune: "3_. 5= 6 0= 1'_ 2'= 1'-", octave: -1, level: -1 },
    { by: 'zither', tune: "3_. 5= 6 0= 1'_ 2'= {1'-", level: 0 },
    { by: 'drums', tune: '>1_ 3= 3= >1 0= 3_ 3= >1 0', level: -7 },
    { by: 'metal', tune: '0- 0 1', level: -12 },
  ),
  ui_defeat: once(
    6,
    3.2,
    { by: 'bamboo', tune: '/6_ 5_ 3_ 2_ \\6,-', level: 0 },
    { by: 'cello', tune: '0- 2,_ 3,_ 6,,-', octave: 1, level: -5 },
    { by: 'drums', tune: '0- 0 (1', level: -10 },
  ),

  // ---------------------------------------------------------------- fights
  fight_hit: { over: 4, seconds: 0.3, takes: [hit(3, '6='), hit(2, '3='), hit(3, '2='), hit(4, '5=')] },
  fight_blow: { over: 5, seconds: 0.4, takes: [slash("6= 3'="), slash("5= 2'="), slash("1'= 5'=")] },
  fight_claw: { over: 5, seconds: 0.4, takes: [claw('6= 5= 3='), claw('5= 3= 2='), claw("1'= 6= 5=")] },
  fight_cast: { over: 4, seconds: 0.5, takes: [cast("/3'="), cast("/5'="), cast("/2'=")] },
  fight_bless: once(5, 1.1, { by: 'harp', tune: "1= 3= 5= 1'", level: 0 }, { by: 'choir', tune: "1'", level: -5 }),
  fight_mend: {
    over: 5,
    seconds: 1.1,
    takes: [mend("1'= 2'= 3'= 5'", '/5'), mend("6= 1'= 2'= 3'", '/3'), mend("3'= 5'= 6'= 1''", "/1'")],
  },
  fight_ward: { over: 5, seconds: 1.1, takes: [ward('5', '1'), ward('3', '6'), ward("1'", '5')] },
  fight_boost: { over: 5, seconds: 1, takes: [boost('6,= 3_.'), boost('1= 5_.'), boost('5,= 1_.')] },
  fight_meteor: { over: 7, seconds: 1.7, takes: [meteor("6''= 3''=", '6,'), meteor("3''= 6'=", '3,')] },
  fight_ice: { over: 5, seconds: 0.9, takes: [ice("5'= 3'= 6'=", "2''="), ice("6'= 5'= 1''=", "3''=")] },
  fight_flame: { over: 5, seconds: 0.9, takes: [flame('1= 3= 6=', '6,'), flame('3= 5= 6=', '3,')] },
  fight_water: {
    over: 5,
    seconds: 1.1,
    takes: [water("6'= 5'= 3'= 2'= 3'= 5'=", "6'="), water("5'= 3'= 2'= 1'= 2'= 3'=", "5'=")],
  },
  fight_shade: { over: 5, seconds: 1.2, takes: [shade('6', '3'), shade('3', '6,')] },
  fight_join: once(6, 1.2, { by: 'horns', tune: '5,= 1= 5', level: 0 }, { by: 'zither', tune: "0= 0= {5'", level: -3 }),
  fight_fall: once(
    5,
    1.1,
    { by: 'fiddle', tune: '\\3', octave: -1, level: 0 },
    { by: 'drums', tune: '0_ 0= (1', level: -7 },
  ),
}
