/*
 * Moves a visitor's node in a loop of resting and walking. initAi takes a first place and starts a
 * rest; lateUpdate notices its end and calls goOn, whose tween starts the next rest on arrival.
 * The component itself is the key under which Places keeps a spot reserved.
 */
import { Component, game, register, tween, type Vec2 } from '../../../engine'
import { HeavenSceneItem } from './HeavenSceneItem'
import type { Places } from './Places'

const State = { Stop: 0, Walk: 1, Idle: 2 } as const
/** milliseconds: the shortest rest, and the most that is added to it */
const REST = [1000, 3000] as const
/** units a second */
const SPEED = 100

/** Lets another visitor stroll from place to place. The server doesn't send the real positions. */
export class HeavenSceneOtherPlayerAi extends Component {
  private state: number = State.Idle
  private places: Places | null = null
  private moveEndPos: Vec2 = { x: 0, y: 0 }
  private idleTime = 0

  initAi(places: Places): void {
    this.places = places
    this.moveEndPos = places.next(this)
    this.node.setPosition(this.moveEndPos.x, this.moveEndPos.y)
    this.rest()
  }

  private rest(): void {
    const [least, more] = REST
    this.state = State.Idle
    // A chance of 0.5 gives 1000 + 1500 = 2500 milliseconds of rest.
    this.idleTime = game.clock.now() + least + Math.floor(game.chance() * more)
  }

  override lateUpdate(): void {
    // Until initAi has run there are no places, so the component stays idle.
    if (this.state === State.Idle && this.idleTime <= game.clock.now() && this.places) {
      this.state = State.Stop
      this.goOn(this.places)
    }
  }

  override onDestroy(): void {
    // Without this the spot would stay reserved and no other visitor could choose it.
    this.places?.leave(this)
  }

  private goOn(places: Places): void {
    const from = this.moveEndPos
    const to = places.next(this)
    this.moveEndPos = to
    this.state = State.Walk
    this.node.getComponent(HeavenSceneItem)?.updateDir(from.x < to.x)
    // The duration follows from the distance, so the speed is constant: 30 to the right and 40 up
    // is 50 units, or half a second.
    tween(this.node)
      .to(Math.hypot(to.x - from.x, to.y - from.y) / SPEED, { x: to.x, y: to.y })
      .call(() => this.rest())
      .start()
  }
}

register('HeavenSceneOtherPlayerAi', HeavenSceneOtherPlayerAi)
