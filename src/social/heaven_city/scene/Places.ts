import { game, type Vec2 } from '../../../engine'
import { WALLS } from './map'
import { isClear } from './walls'

/** a visitor chooses among so many of the nearest free places */
const NEAREST = 3
/** units by which visitors stand beside the exact place */
const SPREAD = 12

const draw = (limit: number): number => Math.floor(game.chance() * limit)
const far = (from: Vec2, to: Vec2): number => Math.hypot(to.x - from.x, to.y - from.y)

/** The nearest places that can be reached without crossing the fire. */
const nearest = (here: Vec2, places: readonly Vec2[]): Vec2[] =>
  places
    .filter((place) => isClear(WALLS, here, place))
    .sort((a, b) => far(here, a) - far(here, b))
    .slice(0, NEAREST)

/** The places where visitors rest. Each visitor has a place alone, so that all figures and names can be seen. */
export class Places {
  private readonly taken = new Map<object, Vec2>()

  constructor(private readonly all: readonly Vec2[]) {}

  /** Another place nearby, or any place for a visitor who has none yet. */
  next(visitor: object): Vec2 {
    const here = this.taken.get(visitor)
    const taken = new Set(this.taken.values())
    const free = this.all.filter((place) => !taken.has(place))
    const near = here ? nearest(here, free) : free
    const place = near[draw(near.length)] ?? here
    if (place) {
      this.taken.set(visitor, place)
    }
    const { x = 0, y = 0 } = place ?? {}
    return { x: x - SPREAD / 2 + draw(SPREAD), y: y - SPREAD / 2 + draw(SPREAD) }
  }

  leave(visitor: object): void {
    this.taken.delete(visitor)
  }
}
