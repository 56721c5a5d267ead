/*
 * Keeps returned behaviour nodes in lists by class name and hands them out again before building
 * new ones. Nothing is reset on the way, so a spare comes back in the state it was returned in.
 */
import { ofClient } from '../../framework/client'
import { log } from '../../framework/log'
import type { Behavior, BehaviorClass } from './Behavior'

const MOST_SPARE = 3

/** Spare nodes for trees to come. */
export class BehaviorPool {
  private static readonly own = ofClient(() => new BehaviorPool())

  static get ins(): BehaviorPool {
    return BehaviorPool.own()
  }

  /** other limits, by class name */
  readonly cacheMaxNum: { [className: string]: number | undefined } = {}
  private readonly spare = new Map<string, Behavior[]>()

  getBehavior<T extends Behavior>(type: BehaviorClass<T> | null | undefined): T | undefined {
    if (!type) {
      return undefined
    }
    if (typeof type !== 'function') {
      log.business.error('传入的不是构造器')
      return undefined
    }
    return (this.spare.get(type.name)?.pop() as T | undefined) ?? new type()
  }

  /** @public */
  recove(node: Behavior | null | undefined): void {
    if (!node) {
      return
    }
    const name = typeof node === 'object' ? node.constructor?.name : undefined
    if (!name) {
      log.business.error('传入值不是对象')
      return
    }
    const list = this.spare.get(name) ?? []
    const isFull = list.length >= (this.cacheMaxNum[name] ?? MOST_SPARE)
    // With the default limit a fourth spare is dropped. The uuid check keeps a node from being
    // stored twice, which would later hand the same node to two trees.
    if (list.length === 0 || (!isFull && !list.some(({ uuid }) => uuid === node.uuid))) {
      this.spare.set(name, [...list, node])
    }
  }
}
