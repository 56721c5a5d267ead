/*
 * Turns a tree document into linked nodes under an EntryBeHaviour. The shared variables are made
 * first and kept in one map by key; the recursion passes that map down, so nodes that name the
 * same variable receive the same object. Node and variable classes are looked up by name in two
 * tables, and a name that is missing or unknown is logged and skipped instead of thrown.
 */
import { log } from '../../framework/log'
import { LogAction, MoveToByTween, PauseGame, ResumeGame, SetActive, WaitAciton, WaitFrames } from './actions'
import type { Behavior, BehaviorClass } from './Behavior'
import { BehaviorPool } from './BehaviorPool'
import { Composite, Selector, Sequence } from './Composite'
import { Decorator } from './Decorator'
import { EntryBeHaviour } from './EntryBeHaviour'
import { Parallel, ParallelSelector, ParallelSequence } from './parallels'
import { type SharedVar, sharedClasses } from './shared'

export interface ShareItem {
  /** a name that nodes refer to, or the property of a node that receives the variable */
  readonly key: string
  /** the variable's type, or its name */
  readonly value: string
  readonly def?: unknown
}

export interface NodeDocument {
  readonly cls_name: string
  readonly share_receive?: readonly ShareItem[]
  /**
   * Values of any type, not just integers; each is assigned to the node's property of that key as
   * it stands.
   */
  readonly int_var?: readonly { readonly key: string; readonly value: unknown }[]
  readonly children?: readonly NodeDocument[]
}

export interface TreeDocument {
  readonly share_vars?: readonly ShareItem[]
  readonly root: NodeDocument
}

type SharedMap = Map<string, SharedVar>

/** Node classes that documents name; games add their own. */
export const behaviorClasses: { [name: string]: BehaviorClass | undefined } = {
  Selector,
  Sequence,
  Parallel,
  ParallelSelector,
  ParallelSequence,
  LogAction,
  MoveToByTween,
  WaitFrames,
  SetActive,
  PauseGame,
  ResumeGame,
  WaitAciton,
}

/** Makes the nodes of a tree from its document. Wrong entries are left out. */
export class BehaviorTreeBuilder {
  static startBuilderTreeByJson(json: TreeDocument | null | undefined): EntryBeHaviour | undefined {
    if (!json) {
      log.business.error('没有行为树的Json数据')
      return undefined
    }
    const entry = BehaviorPool.ins.getBehavior(EntryBeHaviour)
    const shared: SharedMap = new Map()
    for (const { key, value, def } of json.share_vars ?? []) {
      const variable = BehaviorTreeBuilder.builderSharedByClassName(value)
      if (variable) {
        variable.name = key
        // With `||` a falsy def counts as none: `def: false` on a SharedBoolean, which starts as
        // true, leaves it true.
        variable.value = def || variable.value
        shared.set(key, variable)
      }
    }
    if (entry) {
      BehaviorTreeBuilder.builderTree(entry, json.root, shared)
    }
    return entry
  }

  /**
   * Links the node to its parent before going into its children. A node that cannot be made takes
   * its whole subtree with it, while its siblings are still built.
   */
  static builderTree(parent: Behavior, document: NodeDocument, shared: SharedMap): void {
    const node = BehaviorTreeBuilder.builderBehaviorByClassName(document?.cls_name)
    if (!node) {
      log.business.error('构建出错')
      return
    }
    node.parent = parent
    if (parent instanceof Composite) {
      parent.addChild(node)
    } else if (parent instanceof Decorator) {
      parent.setChild(node)
    } else {
      // Reached when a document gives children to a plain action: they are neither attached nor
      // searched for children of their own.
      log.business.error('构建出错, 父级不是composite或decorator类型')
      return
    }
    const properties = node as unknown as { [name: string]: unknown }
    for (const { key, value, def } of document.share_receive ?? []) {
      const variable = shared.get(value)
      if (variable) {
        properties[key] = variable
        // The variable is shared, so a def given here changes the value for all its holders; the
        // last truthy one in build order stays.
        variable.value = def || variable.value
      }
    }
    // Applied after the shared variables, so a plain value wins when both lists name the same
    // property.
    for (const { key, value } of document.int_var ?? []) {
      properties[key] = value
    }
    for (const child of document.children ?? []) {
      BehaviorTreeBuilder.builderTree(node, child, shared)
    }
  }

  static builderBehaviorByClassName(name: string | undefined): Behavior | undefined {
    if (!name) {
      log.business.error('没有行为类名')
      return undefined
    }
    // hasOwn keeps inherited names such as `toString` from being taken for classes.
    const type = Object.hasOwn(behaviorClasses, name) ? behaviorClasses[name] : undefined
    if (!type) {
      log.business.error(`暂未支持该行为类名${name}`)
      return undefined
    }
    return BehaviorPool.ins.getBehavior(type)
  }

  static builderSharedByClassName(name: string | undefined): SharedVar | undefined {
    if (!name) {
      log.business.error('没有共享数据的类名')
      return undefined
    }
    const type = Object.hasOwn(sharedClasses, name) ? sharedClasses[name] : undefined
    if (!type) {
      log.business.error(`暂未支持该共享类型${name}`)
      return undefined
    }
    return new type()
  }
}
