import { Component, game, type Node, register, tween, type Vec2 } from '../../../engine'
import { HeavenSceneItem } from './HeavenSceneItem'

const State = { Stop: 0, Walk: 1, Idle: 2 } as const
/** ms: the shortest rest, and by how much others may be longer */
const REST = [1000, 3000] as const
/** units a second */
const SPEED = 100
/** around a waypoint */
const SPREAD = 100
const FIRST_WAYPOINTS = 8

/** from 0 to below the limit */
const draw = (limit: number): number => Math.floor(game.chance() * limit)

/** Another player strolls from waypoint to waypoint; nobody tells the client where he really is. */
export class HeavenSceneOtherPlayerAi extends Component {
  private state: number = State.Idle
  private waypoints: readonly Node[] = []
  private pathNum = 0
  private moveStartPos: Vec2 = { x: 0, y: 0 }
  private moveEndPos: Vec2 = { x: 0, y: 0 }
  private idleTime = 0

  initAi(waypoints: readonly Node[]): void {
    this.waypoints = waypoints
    this.pathNum = draw(FIRST_WAYPOINTS)
    this.moveEndPos = this.placeNearby()
    this.node.setPosition(this.moveEndPos.x, this.moveEndPos.y)
    this.rest()
  }

  private placeNearby(): Vec2 {
    const { x = 0, y = 0 } = this.waypoints[this.pathNum] ?? {}
    return { x: x - SPREAD / 2 + draw(SPREAD), y: y - SPREAD / 2 + draw(SPREAD) }
  }

  private rest(): void {
    const [least, more] = REST
    this.state = State.Idle
    this.idleTime = game.clock.now() + least + draw(more)
  }

  override lateUpdate(): void {
    if (this.state === State.Idle && this.idleTime <= game.clock.now() && this.waypoints.length > 0) {
      this.state = State.Stop
      this.goOn()
    }
  }

  private goOn(): void {
    const { length } = this.waypoints
    const way = game.chance() > 0.5 ? 1 : -1
    this.pathNum = (this.pathNum + way + length) % length
    this.moveStartPos = this.moveEndPos
    this.moveEndPos = this.placeNearby()
    this.state = State.Walk
    const { moveStartPos: from, moveEndPos: to } = this
    this.node.getComponent(HeavenSceneItem)?.updateDir(from.x < to.x)
    tween(this.node)
      .to(Math.hypot(to.x - from.x, to.y - from.y) / SPEED, { x: to.x, y: to.y })
      .call(() => this.rest())
      .start()
  }
}

register('HeavenSceneOtherPlayerAi', HeavenSceneOtherPlayerAi)
