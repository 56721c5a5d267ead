// Turns a thing's drawing into a picture with its paints, an ink outline and light on the upper left.
import { declared } from '../declared'
import type { Drawing } from '../drawing'
import type { Material } from '../kit/icon-table'
import { inkFilter, MATERIALS } from '../kit/icons'
import { picture, radial } from '../kit/svg'

/** name of a thing -> its drawing */
const THINGS = new Map(Object.entries(declared<string>(import.meta.glob('./*.ts', { eager: true }), 'things')))

const PLACE = 'cx=".320" cy=".220" r=".950"'

function painted(body: string, size: number): string {
  const used = new Set([...body.matchAll(/url\(#(\w+)\)/g)].map(([, name]) => name as Material))
  const paints = [...used].map((name) => radial(name, MATERIALS[name], PLACE)).join('')
  const ink = inkFilter(size > 200 ? 2 : size > 150 ? 5 : 12)
  return picture(size, size, `<defs>${paints}${ink}</defs><g filter="url(#ink)">${body}</g>`, '-34 -34 580 580')
}

/** Returns undefined for a thing without a drawing of its own. */
export function drawnThing(name: string | undefined, size = 96): Drawing | undefined {
  const body = THINGS.get(name ?? '')
  return body === undefined ? undefined : { svg: painted(body, size), width: size, height: size }
}
