import { Component, register } from '../../engine'

export interface RoadPoint {
  x: number
  y: number
}

/** A component of the same node that walks the path. */
export interface NavAgent {
  /** position units a second */
  moveSpeed: number
  getX(): number
  getY(): number
  setX(x: number): void
  setY(y: number): void
  setPos(x: number, y: number): void
  /** 0 to 7, see `directionOf` */
  setDir(direction: number): void
}

/** From 0 (towards -y) on by eighths: 2 towards -x, 4 towards +y, 6 towards +x. */
export function directionOf(angle: number): number {
  const eighth = Math.round((Math.PI - angle) / (Math.PI / 4))
  return eighth > 5 ? eighth - 6 : eighth + 2
}

function isAgent(component: Component): boolean {
  return 'moveSpeed' in component && 'setDir' in component
}

/** Walks an agent along a road, point by point. */
export class NavPath extends Component {
  naving = false
  /** of the leg that is walked; 0 when it isn't known yet */
  private _moveAngle = 0
  private _roadNodeArr: readonly RoadPoint[] = []
  private _nodeIndex = 0
  private _navAgent: NavAgent | null = null

  get navAgent(): NavAgent | null {
    this._navAgent ??= (this.node.components.find(isAgent) as unknown as NavAgent | undefined) ?? null
    return this._navAgent
  }

  /** @public */
  walkByRoad(road: readonly RoadPoint[]): void {
    this._roadNodeArr = road
    this._nodeIndex = 0
    this._moveAngle = 0
    this.walk()
    this.move()
  }

  /** on to the next point */
  walk(): void {
    if (this._nodeIndex < this._roadNodeArr.length - 1) {
      this._nodeIndex++
    }
  }

  move(): void {
    if (this._roadNodeArr.length > 0) {
      this.naving = true
      this._moveAngle = 0
    } else {
      this.stop()
    }
  }

  stop(): void {
    this.naving = false
  }

  override update(dt: number): void {
    const { navAgent: agent } = this
    const goal = this._roadNodeArr[this._nodeIndex]
    if (!this.naving || agent === null || goal === undefined) {
      return
    }
    if (agent.moveSpeed === 0) {
      this.stop()
      return
    }
    const dx = goal.x - agent.getX()
    const dy = goal.y - agent.getY()
    const step = agent.moveSpeed * dt
    if (dx * dx + dy * dy > step * step) {
      if (this._moveAngle === 0) {
        this._moveAngle = Math.atan2(dy, dx)
        agent.setDir(directionOf(this._moveAngle))
      }
      agent.setX(agent.getX() + Math.cos(this._moveAngle) * step)
      agent.setY(agent.getY() + Math.sin(this._moveAngle) * step)
      return
    }
    this._moveAngle = 0
    if (this._nodeIndex === this._roadNodeArr.length - 1) {
      agent.setPos(goal.x, goal.y)
      this.stop()
    } else {
      this.walk()
    }
  }
}

register('NavPath', NavPath)
