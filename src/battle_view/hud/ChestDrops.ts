/*
 * Loads the drop prefab and sends one chest for each new award from the boss to the counter, 0.3 s
 * apart. `showDrop` holds the count of landed chests in a closure, and `fly` reports back through
 * `land`. A chest that can't be loaded or shown counts as landed too, so that the counter moves on
 * and a skipped fight isn't left waiting for it.
 */
import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { stages } from '../../battle/stage'
import { type Component, instantiate, type Node, Prefab, type Vec2 } from '../../engine'
import { log } from '../../framework/log'
import { resources } from '../../framework/resources'
import type { BattleScene } from '../scene/BattleScene'
import { calcCenterOffYByBottom, centreOf } from '../scene/positions'
import type { BattleStyle2TopHead } from './BattleStyle2TopHead'

const DROP = 'gui/explore/ExploreDrop'
const CHEST = 'gui/fight/img/battle#icon_chest'
const GAP = 0.3
/** so much nearer than the middle of the field: there a chest covers no fighter */
const BEFORE = 190
const SIZE = 0.7

/** Something that falls and then flies to where it is collected. */
interface ExploreDrop extends Component {
  setData(data: { icoUrl: string; scale: number }): void
  setTo(start: Vec2): void
  setEnd(point: Vec2, scatter: boolean): void
  showAndHide(layer: Node, target: Vec2, handler: Handler): void
}

/** Named as a place above the screen's lower edge; else it lies between the two sides. */
function landingPlace(): Vec2 {
  // The default applies only when the config has no `coordinate`; a list that is too short gets 0
  // for the missing number.
  const { coordinate = [0, centreOf(false) - BEFORE] } = zq.cfg.get('Ancientgod').get('Config')
  const [x = 0, height = 0] = coordinate
  return { x, y: calcCenterOffYByBottom(height, 0) }
}

/** Chests that fly from a boss to the counter, one for each award that was reached. */
export class ChestDrops {
  /**
   * Both points are worked out at the first flight and kept for the later chests.
   */
  private end: Vec2 | undefined = undefined
  private box: Vec2 | undefined = undefined

  constructor(private readonly head: BattleStyle2TopHead) {}

  showDrop(count: number, bossIdx: number, all: number): void {
    // Starts from the chests of earlier calls: 2 new ones of 5 in all begin at 3, and the label
    // shows 4, then 5.
    let arrived = all - count
    const land = () => {
      arrived++
      this.head.updateLabel('labBoxCont', arrived)
      if (this.head.isJump && arrived + 1 >= all) {
        this.head.isJump = false
        this.head.onJumpFight(false)
      }
    }
    resources.load(DROP, Prefab).then(
      (prefab) => {
        // The head can be destroyed while the prefab loads; there is no counter left to update
        // then.
        if (!this.head.isValid) {
          return
        }
        this.head.addAutoReleaseAsset(prefab)
        for (let at = 0; at < count; at++) {
          this.head.scheduleOnce(() => this.fly(prefab, bossIdx, land), GAP * at)
        }
      },
      (error) => {
        log.view.error('load ExploreDrop', error)
        for (let at = 0; at < count; at++) {
          land()
        }
      },
    )
  }

  private fly(prefab: Prefab, bossIdx: number, land: () => void): void {
    const scene = stages.fight as BattleScene | null
    const layer = scene?.get('WordLayer')
    const boss = scene?.getUnitByIdx(bossIdx)
    const drop = instantiate(prefab)
    const part = drop.getComponent<ExploreDrop>('ExploreDrop')
    // The scene is looked up when the chest starts, up to several gaps after it was ordered, so
    // its layer may be missing by now.
    if (!layer || !part) {
      drop.destroy()
      land()
      return
    }
    const box = this.head.get('imgBox')?.worldPosition ?? { x: 0, y: 0 }
    // The counter belongs to the head, but the chest flies in the scene's layer, so its place is
    // converted to that layer's space.
    this.box ??= layer.toLocal(box.x, box.y)
    this.end ??= landingPlace()
    part.setData({ icoUrl: CHEST, scale: SIZE })
    // Without a boss unit the chest starts from the origin.
    part.setTo({ x: boss?.node.x ?? 0, y: boss?.node.y ?? 0 })
    part.setEnd(this.end, false)
    const done = () => {
      drop.destroy()
      land()
    }
    part.showAndHide(layer, this.box, Handler.create(this, done, null, true))
  }
}
