/*
 * Drops loot icons where an enemy of the idle battle falls, and puts up a tip when a new stage is
 * reached. After init has subscribed to two zq.gms events, a kill goes to onDrop, which picks the
 * icons by the type of the current wave and hands them to fall. That takes one node per icon from
 * createDrop and lets ExploreDrop animate it; the finished node returns through freeDrop to a
 * small pool, which createDrop empties before it builds new nodes. The tip takes its own path and
 * isn't pooled.
 */
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { instantiate, type Node, Prefab, stopTweens } from '../../engine'
import { log, resources } from '../../framework'
import { ofClient } from '../../framework/client'
import { ExploreGkType, ExploreModel } from '../ExploreModel'
import type { ExploreDropPlace } from '../events'
import { ExploreAwardTips } from './ExploreAwardTips'
import { ExploreDrop } from './ExploreDrop'

const DROP = 'gui/explore/ExploreDrop'
const TIP = 'gui/explore/ExploreAwardTips'
const MOST_FREE = 10
const MOST_EGGS = 20
const EGGS_FROM = 4
const EGG_DELAY = 0.3
const TINY_SCALE = 0.54

interface Icon {
  readonly code: number
  readonly scale: number
}

/** Shows the loot of the idle battle's enemies, and announces new stages. */
export class ExploreDropMgr {
  private static readonly own = ofClient(() => new ExploreDropMgr())
  private home: Node | null = null
  private readonly free: Node[] = []
  private prefab: Prefab | null = null

  static get ins(): ExploreDropMgr {
    return ExploreDropMgr.own()
  }

  init(home: Node): void {
    // While the first home is alive, later calls change nothing, so the two events aren't
    // subscribed to again.
    if (this.home?.isValid) {
      return
    }
    this.home = home
    zq.gms.on('ShowExploreDropReal', this.onDrop, this)
    zq.gms.on('ShowExpAwardTips', this.onStage, this)
  }

  // ---------------------------------------------------------------- icons

  createDrop(use: (node: Node) => void): void {
    // A pooled node that has been destroyed meanwhile is dropped here, and the call goes on to
    // build a new one.
    const known = this.free.pop()
    if (known?.isValid) {
      use(known)
      return
    }
    if (this.prefab) {
      use(instantiate(this.prefab))
      return
    }
    resources.load(DROP, Prefab).then(
      (prefab) => {
        // Calls made before the prefab has arrived each start a load; only the first result is
        // stored and gets the extra reference.
        if (!this.prefab) {
          prefab.addRef()
          this.prefab = prefab
        }
        use(instantiate(prefab))
      },
      (error) => log.view.error('load ExploreDrop', error),
    )
  }

  freeDrop(node: Node): void {
    if (!node.isValid) {
      return
    }
    // A node in the pool must be at rest, or an old tween would go on moving it in its next use.
    stopTweens(node)
    if (this.free.length < MOST_FREE) {
      node.removeFromParent()
      this.free.push(node)
    } else {
      node.destroy()
    }
  }

  // ---------------------------------------------------------------- an enemy falls

  private onDrop(_: string, place: ExploreDropPlace): void {
    const wave = ExploreModel.ins.getCurFightGkCfg()
    if (wave?.type !== ExploreGkType.Egg) {
      this.fall(tinyIcons(place.is_boss), place)
    } else if (!models.CommonModel.guajiIsPause && ExploreModel.ins.guanka >= EGGS_FROM) {
      // The icons are settled before the delay, so a wave that changes within these 0.3 seconds
      // has no effect on them.
      const icons = eggIcons(wave.reward)
      zq.timer.scheduleOnce(() => this.fall(icons, place), EGG_DELAY)
    }
  }

  private fall(icons: readonly Icon[], { parent, pos, cb }: ExploreDropPlace): void {
    for (const icon of icons) {
      this.createDrop((node) => {
        const drop = node.getComponent(ExploreDrop)
        // The prefab may arrive after the parent has been destroyed; the node then goes to the
        // pool unused.
        if (!drop || !parent.isValid) {
          this.freeDrop(node)
          return
        }
        const free = () => this.freeDrop(node)
        drop
          .setData(icon)
          .setTo(pos)
          .setEnd(pos)
          .showUp(parent, () => {
            // In a pause the icon goes back at once instead of waiting to hide itself. The
            // caller's cb runs per icon, not per enemy.
            if (models.CommonModel.guajiIsPause) {
              free()
            } else {
              drop.autoHideOut(free)
            }
            cb?.()
          })
      })
    }
  }

  // ---------------------------------------------------------------- a new stage

  private onStage(_: string, { pre, cur }: { pre: number; cur: number }): void {
    const { home } = this
    if (!home?.isValid || models.CommonModel.guajiIsPause) {
      return
    }
    resources.loadPrefabNode(TIP, (node) => {
      // Home is checked again because it may have been destroyed during the load; the new node has
      // no owner then.
      if (!home.isValid) {
        node.destroy()
        return
      }
      home.addChild(node)
      node.getComponent(ExploreAwardTips)?.setViewData({ pre, cur })
    })
  }
}

function tinyIcons(isBoss: boolean): Icon[] {
  const { tiny_icon = 0, tiny_icon_num, boss_icon_num } = ExploreModel.ins.getCfg('Config')
  const [least, most] = (isBoss ? boss_icon_num : tiny_icon_num) ?? [1, 1]
  return Array.from({ length: MathUtls.random(least, most) }, () => ({ code: tiny_icon, scale: TINY_SCALE }))
}

function eggIcons(reward: readonly (readonly [code: number, count: number])[]): Icon[] {
  const { egg_icon_num = {} } = ExploreModel.ins.getCfg('Config')
  return reward.flatMap(([code]) => {
    // An entry [30, 80] rolls a count up to 30, cuts it to 20 and draws the icons at scale 0.8. A
    // code without an entry gives no icons, and the reward's own count plays no part.
    const [most, percent] = egg_icon_num[code] ?? [0, 0]
    const count = most > 0 ? Math.min(MOST_EGGS, MathUtls.random(1, most)) : 0
    return Array.from({ length: count }, () => ({ code, scale: percent / 100 }))
  })
}
