import { type Node, stopTweens, tween } from '../../../engine'
import type { BaseViewComp } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import type { LabaDiceModel } from './LabaDiceModel'

const HOP_SECONDS = 0.1
const REST_SCALE = 0.6
/** distance from the middle of a cell down to the foot of a resting token */
const FOOT = 60
const HERE = 51060504

/** The player's token, which stands on a cell of the ring or moves along it. */
export class DiceToken {
  /** cell on which the token is shown */
  lat = 1
  isWalking = false

  constructor(
    private readonly view: BaseViewComp,
    private readonly modelOf: () => LabaDiceModel,
    private readonly isSkipped: () => boolean,
  ) {}

  private get model(): LabaDiceModel {
    return this.modelOf()
  }

  private get node(): Node | null {
    return this.view.get('roleNode')
  }

  private get argument(): readonly [scale: number, offset: number] {
    return this.model.config.argument ?? [1, 0]
  }

  private placeOf(lat: number): { readonly x: number; readonly y: number } {
    return this.view.get(`lat${lat}`)?.position ?? { x: 0, y: 0 }
  }

  /** Stops the token on the cell that the server has sent. */
  rest(): void {
    const { node, view } = this
    if (node) {
      stopTweens(node)
    }
    this.lat = this.model.lat
    this.isWalking = false
    this.stand()
    view.get('roleIcon')?.setScale(REST_SCALE)
    view.setShown('blockNode', false)
    this.showMark(true)
  }

  /** Places the token on its cell, whose position changes with the layout. */
  stand(): void {
    if (!this.isWalking) {
      const { x, y } = this.placeOf(this.lat)
      this.node?.setPosition(x, y - FOOT - this.argument[1])
    }
  }

  private showMark(isShown: boolean): void {
    this.view.setShown('imgArrow2', isShown)
    shine(this.view.get('latEff'), isShown ? HERE : 0)
  }

  /** Moves the token from cell to cell, one target after the other. */
  walk(targets: readonly number[], done: () => void): void {
    const { node, view } = this
    const [scale, offset] = this.argument
    this.isWalking = true
    view.get('roleIcon')?.setScale(scale)
    view.setShown('blockNode', true)
    this.showMark(false)
    node?.setPosition(node.x, node.y + offset)
    this.goOn(targets, done)
  }

  private goOn([target, ...others]: readonly number[], done: () => void): void {
    const { node } = this
    if (target === undefined || !node || this.isSkipped()) {
      this.rest()
      done()
      return
    }
    const way = tween(node)
    for (const lat of this.wayTo(target)) {
      way.to(HOP_SECONDS, { ...this.placeOf(lat) })
    }
    way
      .call(() => {
        this.lat = target
        this.goOn(others, done)
      })
      .start()
  }

  /** Gives all cells of the ring up to the target. */
  private wayTo(target: number): number[] {
    const ids = this.model.cells.map(({ id }) => id)
    const ahead = ids.filter((id) => id > this.lat)
    return this.lat < target ? ahead.filter((id) => id <= target) : [...ahead, ...ids.filter((id) => id <= target)]
  }
}
