// The pictures and skeletons of the parking puzzle.
import mapCfg from '../../assets/minigame/parking/config/mapCfg.json'
import { composed, type Drawing, part, skin, stretched } from '../drawing'
import type { Mood } from '../kit/land/light'
import { TONES } from '../rig/effects'
import { finger } from '../rig/effects/signs'
import { barriers } from './barriers'
import { cars } from './cars'
import { cartFiles, postFiles } from './moves'
import { posts } from './posts'
import { type Solid, still } from './solids'
import { yardPicture } from './yard'

const THINGS: { readonly [res: string]: Solid | undefined } = { ...cars, ...barriers, ...posts }
const MAPS: { readonly [id: string]: { size: readonly number[]; image: string } } = mapCfg

function solidOf(res: string): Solid {
  const found = THINGS[res]
  if (!found) {
    throw new Error(`nothing in the yard is called "${res}"`)
  }
  return found
}

/** the finger that points at the next cart */
function pointer(): Drawing {
  const [hand] = finger.pieces
  return composed(80, 88, () => [`<g transform="translate(40 44) scale(.36)">${hand?.draw(TONES.gold) ?? ''}</g>`])
}

/** the first picture of the puzzle: the yard with few carts */
function thumb(): Drawing {
  const yard = yardPicture('dawn', [40, 54])
  const at = (res: string, angle: number, x: number, y: number) => part(still(solidOf(res), angle), { x, y })
  return composed(yard.width, yard.height, () => [
    part(yard, { x: 0, y: 0 }),
    at('ox', 0, 150, 620),
    at('crane', 90, 400, 560),
    at('tortoise', 0, 180, 900),
    at('dragon', 0, 320, 1000),
  ])
}

const DRAWINGS: readonly (readonly [RegExp, (name: string) => Drawing])[] = [
  [/parking_main\/(\w+)_(\d)$/, (name) => still(solidOf(name.slice(0, -2)), 90 * Number(name.slice(-1)))],
  [/map_(\w+)$/, (name) => mapPicture(name.slice(4))],
  [/finger$/, pointer],
  [/thumb$/, thumb],
  [/progress$/, () => stretched(skin('track'), 460, 34)],
  [/bar$/, () => stretched(skin('fillGold'), 452, 26)],
]

function mapPicture(image: string): Drawing {
  const map = Object.values(MAPS).find((one) => one.image === image)
  return yardPicture(image as Mood, map?.size as [number, number])
}

export function miniGamePicture(path: string): Drawing {
  const draw = DRAWINGS.find(([pattern]) => pattern.test(path))?.[1]
  if (!draw) {
    throw new Error(`the mini-game has no picture "${path}"`)
  }
  return draw(path.slice(path.lastIndexOf('/') + 1))
}

/** path: "parking/spine/ox" */
export function miniGameSkeleton(path: string) {
  const res = path.slice(path.lastIndexOf('/') + 1)
  return res in posts ? postFiles(solidOf(res)) : cartFiles(solidOf(res))
}
