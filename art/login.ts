// Draws the login page: the mountain gate with its figures, and the name of the game.
import { composed, type Drawing, landscape, part, skin } from './drawing'
import type { FigureSpec } from './kit/figures'
import type { Mood } from './kit/land/light'
import { defs, linear } from './kit/svg'
import { letters } from './letters'
import { banner, figure } from './signs'

const WIDTH = 720
const HEIGHT = 1680

const FOX: FigureSpec = {
  name: '九尾天狐',
  beast: {
    species: 'nineTails',
    fierce: false,
    colours: ['#ffffff', '#f3e6f4', '#b08fc4', '#ffc1ec'],
    eyes: '#b04fd8',
  },
}
const DRAGON: FigureSpec = {
  name: '沧溟龙',
  beast: { species: 'dragon', fierce: false, colours: ['#f2fdff', '#6cc4f0', '#2463b0', '#ffe27a'], eyes: '#e08a1c' },
}
const HOST: FigureSpec = {
  name: '青璃',
  cultivator: {
    woman: true,
    age: 'young',
    hairStyle: 'loops',
    fringe: 'wisps',
    hair: ['#f7f5ff', '#a9a8d4'],
    robe: ['#eafbe6', '#8ed0a6', '#2f8a6c', '#fff2c4'],
    pose: 'lotus',
    stand: 'cloud',
    trait: 'none',
    scarf: true,
    eyes: '#2c9a70',
  },
}

/** feet at x, y */
function standing(spec: FigureSpec, x: number, y: number, height: number): string {
  // The drawing decides its own width, which the shadow and the centring need. The feet are taken
  // to be 3% of the height above the picture's lower edge: at height 360 and y = 1000, it runs
  // from 651 to 1011.
  const drawn = figure(spec, height)
  const shadow = `<ellipse cx="${x}" cy="${y}" rx="${drawn.width * 0.36}" ry="${height * 0.045}" fill="#2a4a52" opacity=".28"/>`
  return shadow + part(drawn, { x: x - drawn.width / 2, y: y - height * 0.97 })
}

/** Phones show the middle of the scene: at least 1280 rows. */
export function loginScene(): Drawing {
  // 0.59 of the height is row 991, close to the feet at 984 and 1000. The middle 1280 rows are 200
  // to 1480, so all three figures stay within them.
  const land = landscape('山门', WIDTH, HEIGHT, { mood: 'dawn', ground: 'clouds', horizon: 0.59 })
  return composed(WIDTH, HEIGHT, () => [
    part(land, { x: 0, y: 0 }),
    part(skin('rays'), { x: 10, y: 110, width: 700, height: 700, opacity: 0.7 }),
    standing(FOX, 156, 984, 250),
    standing(DRAGON, 570, 984, 270),
    standing(HOST, 360, 1000, 360),
  ])
}

/** Draws the host of the gate, who greets players at the beginning and after a new start. */
export const arrival = (words: string, mood: Mood): Drawing =>
  banner(words, { width: 528, height: 210, mood, who: HOST, words })

/**
 * Letter, x and y of its middle, and size.
 */
const LETTERS = [
  ['灵', 96, 120, 176],
  ['兽', 232, 92, 128],
  ['仙', 334, 178, 150],
  ['途', 462, 138, 160],
] as const

export function gameLogo(): Drawing {
  // The gradient must be in the same picture as the letters that name it. The ribbon runs from 110
  // to 450, so its middle is 280, where the line of text is centred; 26 is that line's largest
  // size, as `letters` shrinks it to fit 240.
  return composed(560, 330, () => [
    defs(linear('golden', ['#fffbe0', '#ffc445'])),
    ...LETTERS.map(([letter, x, y, size]) =>
      letters(letter, x, y, { size, fill: 'url(#golden)', outline: '#7a1c10', rim: '#ffe9a8' }),
    ),
    part(skin('nameRibbon'), { x: 110, y: 258, width: 340, height: 60 }),
    letters('养灵兽  结仙侣  问长生', 280, 285, { size: 26, fill: '#fff6dc', outline: '#15262e' }, 240),
  ])
}
