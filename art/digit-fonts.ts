// Fonts made of pictures, for numbers such as floating damage, levels and prices. Letters stand for signs and words.

export interface DigitFont {
  /** colours of the letters from top to bottom, and of their outline */
  colours: readonly [string, string]
  outline: string
  /** thick and leaning, for damage */
  heavy?: boolean
  /** more room after each letter, for cells that set letters closer */
  room?: number
  /** letter -> text that is drawn for it */
  signs?: { readonly [letter: string]: string }
}

/** powers of ten thousand, and the decimal point */
export const UNITS = { w: '万', y: '亿', z: '兆', o: '京', p: '.', d: '.' } as const

const LEVEL = { j: '级', c: '重' } as const
const GOLD = ['#fffbd0', '#ffb52e'] as const

export const DIGIT_FONTS = {
  battle1_parry: {
    colours: ['#ffffff', '#ffe9c4'],
    outline: '#3a1a10',
    heavy: true,
    signs: { s: '闪避', g: '格挡', m: '免疫' },
  },
  battle1_hit: { colours: ['#fff6c0', '#ff6a24'], outline: '#5a0d08', heavy: true, signs: { t: '暴击' } },
  battle1_heal: { colours: ['#f0ffd0', '#58d04a'], outline: '#0c3a18', heavy: true, signs: { j: '+' } },
  battle1_poisoned: { colours: ['#e8ffb0', '#7fae2a'], outline: '#20300a', heavy: true, signs: { t: '中毒' } },
  battle1_burn: { colours: ['#fff0a0', '#f0531e'], outline: '#4f1206', heavy: true, signs: { t: '灼烧' } },
  battle1_bleed: { colours: ['#ffd0c8', '#d81e2a'], outline: '#3d0508', heavy: true, signs: { t: '流血' } },
  battle1_curse: { colours: ['#f0d4ff', '#9046d0'], outline: '#2a0c46', heavy: true, signs: { t: '诅咒' } },
  battle1_absorb: { colours: ['#e4f6ff', '#58b0e8'], outline: '#0e2f4c', heavy: true, signs: { x: '吸收' } },
  /** the current round of a fight and the last one */
  battle1_round: { colours: ['#fffbe0', '#ffd25a'], outline: '#5a1008', signs: { l: '/' } },
  /** power, idle time and income; letters as `toOneSimple` writes them for pictures */
  power: { colours: GOLD, outline: '#5a2a08', signs: { j: '京' } },
  powerRise: { colours: ['#f0ffd0', '#58d04a'], outline: '#0c3a18', signs: { j: '京' } },
  idle: {
    colours: ['#ffffff', '#c8f4ff'],
    outline: '#12304f',
    signs: { j: '+', s: '', b: '%', d: '时', x: '时', g: '关' },
  },
  price: {
    colours: ['#fffdf0', '#ffe9a8'],
    outline: '#6a3208',
    signs: { j: '金券', h: '外币', r: '元', y: '元', f: '免费', b: '%', v: 'VIP', s: 'SVIP' },
  },
  /** strokes of lightning, and their damage */
  realm_strike: {
    colours: ['#ffffff', '#c79bff'],
    outline: '#2a0c46',
    heavy: true,
    signs: { d: '第', a: '道', t: '天', l: '雷' },
  },
  realm_loss: { colours: ['#ffe0cc', '#ea4a3a'], outline: '#3d0508', heavy: true, signs: { j: '-' } },
  /** number of kills in the war of guilds */
  ziroduv_kills: { colours: ['#fff6c0', '#ff6a24'], outline: '#5a0d08', heavy: true, signs: { l: '连斩' } },
  /** barriers of a dungeon */
  treasury: { colours: GOLD, outline: '#5a2a08', signs: { d: '第', g: '关' } },
  /** month, day and time */
  calendar: { colours: GOLD, outline: '#5a2a08', signs: { y: '月', r: '日', m: ':', ' ': ' ' } },
  /** rounds passed, and the number of all rounds */
  rounds: { colours: GOLD, outline: '#5a2a08', signs: { w: '轮次 ', x: '/' } },
  /** a factor */
  rate: { colours: GOLD, outline: '#7a1a10', signs: { b: '倍' } },
  /** draws left until a sure prize */
  draws: { colours: GOLD, outline: '#5a2a08', signs: { c: '抽' } },
  /** value of a pack; a question mark while the reels stand still */
  reels: { colours: GOLD, outline: '#7a1a10', signs: { w: '？' } },
  /** damage of teams to the bosses of an event */
  bossDamage: { colours: ['#fff6c0', '#ff6a24'], outline: '#5a0d08', signs: { s: '伤害 ', j: '京' } },
  /** factor and price of the lucky cat */
  cat: {
    colours: ['#ffffff', '#ffe9a8'],
    outline: '#7a1c10',
    signs: { c: '×', j: '金券', h: '外币', r: '元', s: '圆满', b: '%' },
  },
  bag_shuzi: { colours: ['#ffffff', '#ffe9a8'], outline: '#1b1414', room: 9, signs: { j: '+' } },
  common1_lv1: { colours: ['#e2ffd0', '#5fd06a'], outline: '#173a1c', signs: LEVEL },
  common1_lv2: { colours: ['#dcf2ff', '#4aa0e8'], outline: '#12304f', signs: LEVEL },
  common1_lv3: { colours: ['#f8e4ff', '#b468ee'], outline: '#34155c', signs: LEVEL },
  common1_lv4: { colours: ['#fff4c6', '#f29a2e'], outline: '#5a2a08', signs: LEVEL },
  common1_lv5: { colours: ['#ffe0cc', '#ea4a3a'], outline: '#5a0f10', signs: LEVEL },
  privilege1_lv1_zh: {
    colours: ['#ffffff', '#dfe6e8'],
    outline: '#2a3a44',
    signs: { g: '关', c: '层', x: '星', j: '级' },
  },
  privilege1_lv2_zh: {
    colours: ['#dcf2ff', '#7cc4f0'],
    outline: '#12304f',
    signs: { g: '关', c: '层', x: '星', j: '级' },
  },
  privilege1_lv3_zh: {
    colours: ['#f8e4ff', '#c48af0'],
    outline: '#34155c',
    signs: { g: '关', c: '层', x: '星', j: '级' },
  },
  privilege1_lv4_zh: { colours: GOLD, outline: '#6a3208', signs: { g: '关', c: '层', x: '星', j: '级' } },
} as const satisfies Record<string, DigitFont>
export type DigitFontName = keyof typeof DIGIT_FONTS
