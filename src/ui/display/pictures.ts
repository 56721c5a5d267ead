/*
 * Puts images on sprites and skeleton animations on nodes. An effect id is turned into a folder
 * and a file path, a skeleton component is found or added on the target, and scale, position and
 * speed are set before the file is loaded or played. The child-node variants keep one child per
 * id, named by that id, so a later call finds the same child and reuses its component.
 */
import { getSpineScaleCfg } from '../../app/cfg/pictures'
import { Handler } from '../../app/Handler'
import type { SkeletonOptions } from '../../app/services'
import { type Component, componentClass, Node, Skeleton, Sprite } from '../../engine'
import { log } from '../../framework/log'
import { GameResPath } from '../loaders/GameResPath'
import { ImgLoader } from '../loaders/ImgLoader'
import type { SkeletonComponet } from '../widgets/SkeletonComponet'
import { createNode } from './nodes'

type EffectId = number | string | null | undefined
type Target = Node | Component | null | undefined

/** Shows an image by name; without a name the sprite is emptied. */
export function updateSprite(
  target: Sprite | Node | null,
  image: string | null | undefined,
  resize = true,
  force = false,
): ImgLoader | undefined {
  const sprite = target instanceof Node ? target.getComponent(Sprite) : target
  if (!sprite) {
    return undefined
  }
  // With `force` an empty name still goes to the loader instead of clearing the sprite here.
  if (image || force) {
    return ImgLoader.setLoad(sprite, image, resize)
  }
  ImgLoader.removeOne(sprite)
  return undefined
}

function skeletonOf(target: Target): SkeletonComponet | null {
  // The class is imported as a type alone, so it is looked up by name at run time; until it can be
  // found there, callers get null.
  const type = componentClass('SkeletonComponet') as (new () => SkeletonComponet) | undefined
  if (!target || !type) {
    return null
  }
  // A component of another class leads to its node, so the recursion goes one step deep.
  return target instanceof Node
    ? (target.getComponent(type) ?? target.addComponent(type))
    : target instanceof type
      ? target
      : skeletonOf(target.node)
}

/** Shows the figure or effect of an id on a node. */
export function addSkeleton(
  effectId: EffectId,
  target: Target,
  options?: SkeletonOptions,
): SkeletonComponet | undefined {
  if (!effectId) {
    return undefined
  }
  const id = GameResPath.skeIdExchange(effectId)
  const skeleton = skeletonOf(target)
  if (!skeleton) {
    log.business.info('skelet为空', id)
    return undefined
  }
  const folder = GameResPath.getSpineFolder(id)
  if (!folder) {
    log.engine.error('骨骼动画id不符合规则')
    return undefined
  }
  // Folder `f`, id 12 and suffix `a` give `f/12/12_a`; without a suffix it is `f/12/12`.
  const file = `${folder}/${id}/${id}${options?.suffix ? `_${options.suffix}` : ''}`
  if (options) {
    skeleton.expect(file)
    // This writes into the caller's object, so one that is used again keeps the action name it got
    // first.
    options.actName ??= folder.includes('effect') ? 'effect' : 'stand'
    place(skeleton, options, getSpineScaleCfg(options.tag || id, folder))
    play(skeleton, file, options)
  } else {
    skeleton.loadFile(file)
  }
  return skeleton
}

/** The same; callers that have the component already say so. @public */
export const updateSkeleton = addSkeleton

function place(skeleton: SkeletonComponet, options: SkeletonOptions, usual: number): void {
  const { scale, flip, vert, x, y, playTimes, timeScale } = options
  // A scale of 0 counts as not given. With a usual scale of 0.5 and `flip`, the result is -0.5 by
  // 0.5; when nothing asks for a change, the present scale stays.
  if (usual !== 1 || scale || flip || vert) {
    const size = scale || usual
    skeleton.setScale(size * (flip === true ? -1 : 1), size * (vert === true ? -1 : 1))
  }
  // Compared with undefined because 0 is a valid coordinate; an axis left out keeps its value.
  if (x !== undefined || y !== undefined) {
    const now = skeleton.position
    skeleton.position = { x: x ?? now.x, y: y ?? now.y }
  }
  if (playTimes) {
    skeleton.playTimes = playTimes
  }
  if (timeScale) {
    skeleton.timeScale = timeScale
  }
}

function play(skeleton: SkeletonComponet, file: string, options: SkeletonOptions): void {
  const { actName = '', isAutoPlay, loop, loadCompeletCall, playCompeletCall, frameEventCall, isAutoRemove } = options
  if (isAutoPlay) {
    skeleton.loadAndPlay(file, actName, loop === true, loadCompeletCall)
  } else {
    skeleton.loadFile(file, loadCompeletCall)
  }
  const tint = () => {
    const figure = skeleton.spNode?.getComponent(Skeleton)
    if (figure) {
      // White is set explicitly, so a reused figure loses an earlier darkening.
      figure.colour = options.darken ? '#7f7f7f' : '#ffffff'
    }
  }
  if (skeleton.hasLoaded) {
    tint()
  } else {
    skeleton.compStartCall = Handler.create(skeleton, tint, null, true)
  }
  const onComplete = (action: string, component: SkeletonComponet) => {
    // Disposal comes before the caller's handler, which therefore receives a component that is
    // already disposed.
    if (isAutoRemove) {
      component.dispose(true)
    }
    playCompeletCall?.runWith([action, component])
    playCompeletCall?.recover()
  }
  skeleton.playCompeletCall = Handler.create(null, onComplete, null, true)
  if (frameEventCall) {
    skeleton.frameEventCall = frameEventCall
  }
}

/** The same on a child that is named by the id, which may carry a name of its own after "#". */
export function addSkeletonNode(
  effectId: EffectId,
  parent: Node | null,
  options?: SkeletonOptions,
  index?: number,
): SkeletonComponet | undefined {
  if (!effectId || !parent) {
    return undefined
  }
  // The whole id names the child, but the part before "#" picks the effect: "12#left" and
  // "12#right" show effect 12 on two children.
  const name = String(effectId)
  const holder = parent.getChild(name) ?? createNode(name, false, parent)
  if (index !== undefined) {
    holder.siblingIndex = index
  }
  return addSkeleton(typeof effectId === 'string' ? name.split('#')[0] : effectId, holder, options)
}

/**
 * Plays only one of these effects on the node, without an end, or none. An effect that plays already goes on when the view is
 * drawn anew.
 */
export function playOnly(
  wanted: number | string | undefined,
  among: readonly (number | string)[],
  parent: Node | null,
): void {
  for (const id of among) {
    // The comparison is strict, so `wanted` needs the same type as its entry in `among`: 5 against
    // "5" would destroy the child that is to go on playing.
    if (id !== wanted) {
      parent?.getChild(String(id))?.destroy()
    }
  }
  addSkeletonNode(wanted, parent, { isAutoPlay: true, loop: true })
}
