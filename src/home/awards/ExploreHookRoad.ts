import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import { register, stopTweens, tween } from '../../engine'
import { BaseViewComp, SkeletonComponet } from '../../ui'

const RUN_EFFECT = 51001048
const COMES_FROM = 500
const FLIGHT_SECONDS = 0.25
/** seconds after which the run goes on without a figure that doesn't load */
const LOAD_SECONDS = 1.5
/** seconds in which one tile passes: layers farther away are slower */
const LAYERS = { ground: 1, trees: 4 } as const

interface Meeting {
  /** false: the boss doesn't come */
  onLoaded?(): boolean
  onBeaten?(): void
  onGone(): void
}

/** Shows the hero running during the player's absence: the ground moves by without end, and bosses come towards the hero. */
export class ExploreHookRoad extends BaseViewComp {
  static override readonly saved: readonly string[] = ['tile']
  /** width of the tile that repeats under the hero */
  tile = 768
  /** number of the present meeting: steps of an interrupted meeting are ignored */
  private meeting = 0

  run(): void {
    for (const [name, seconds] of Object.entries(LAYERS)) {
      const layer = this.get(name)
      if (layer) {
        stopTweens(layer)
        tween(layer)
          .repeatForever(tween(layer).set({ x: 0 }).to(seconds, { x: -this.tile }))
          .start()
      }
    }
    zq.display.addSkeleton(RUN_EFFECT, this.get('effNode'), { isAutoPlay: true, loop: true })
  }

  rest(): void {
    this.meeting++
    for (const name of ['ground', 'trees', 'boss']) {
      const node = this.get(name)
      if (node) {
        stopTweens(node)
      }
    }
    for (const name of ['boss', 'effNode']) {
      this.get(name)?.getComponent(SkeletonComponet)?.dispose()
    }
  }

  meet(id: number, { onLoaded, onBeaten, onGone }: Meeting): void {
    const meeting = ++this.meeting
    let isThere = false
    const come = () => {
      if (!isThere && meeting === this.meeting && this.isValid) {
        isThere = true
        if (onLoaded?.() ?? true) {
          this.comeNearer(onBeaten, onGone)
        }
      }
    }
    this.get('boss')?.setPosition(COMES_FROM * 2, 0)
    const loadCompeletCall = Handler.create(this, come, null, true)
    zq.display.addSkeleton(id, this.get('boss'), {
      actName: ACT_TYPE.MOVE,
      isAutoPlay: true,
      loop: true,
      loadCompeletCall,
    })
    this.scheduleOnce(come, LOAD_SECONDS)
  }

  private comeNearer(onBeaten: Meeting['onBeaten'], onGone: Meeting['onGone']): void {
    const place = this.get('boss')
    if (!place) {
      onGone()
      return
    }
    const { x, y } = this.get('hero')?.position ?? { x: 0, y: 0 }
    stopTweens(place)
    place.setPosition(x + COMES_FROM, y)
    place.setScale(-1, 1)
    tween(place)
      .to(COMES_FROM / this.tile, { x, y })
      .call(() => {
        place.getComponent(SkeletonComponet)?.play(ACT_TYPE.DIE)
        onBeaten?.()
      })
      .to(FLIGHT_SECONDS, { x: x + COMES_FROM, y: y + COMES_FROM })
      .call(onGone)
      .start()
  }
}

register('ExploreHookRoad', ExploreHookRoad)
