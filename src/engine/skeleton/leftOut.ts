// What the format has and nobody plays, so that whoever made the file hears of it.
import { someOf } from '../gaps'
import type { SkeletonJson, SkinJson } from './format'
import { shapeOf } from './skins'

function hasSequence({ attachments = {} }: SkinJson): boolean {
  return Object.values(attachments).some((slot) => Object.values(slot).some(({ sequence }) => sequence !== undefined))
}

function changesInherit({ animations = {} }: SkeletonJson): boolean {
  return Object.values(animations).some(({ bones = {} }) => Object.values(bones).some((lines) => 'inherit' in lines))
}

/** linked meshes whose shape isn't where they say */
function shapeless(skins: readonly SkinJson[]): string[] {
  return skins.flatMap(({ name: skin, attachments = {} }) =>
    Object.entries(attachments).flatMap(([slot, shown]) =>
      Object.entries(shown)
        .filter(([name, json]) => json.type === 'linkedmesh' && !shapeOf(skins, slot)(json, name))
        .map(([name]) => `${skin}/${slot}/${name}`),
    ),
  )
}

export function leftOut(json: SkeletonJson, skins: readonly SkinJson[]): string[] {
  const lost = shapeless(skins)
  const parts = {
    [`linked meshes without their parents (${someOf(lost)})`]: lost.length,
    'physics constraints': json.physics?.length,
    'constraints of 4.3': json.constraints?.length,
    'sequences of pictures': skins.some(hasSequence),
    'bones that change what they inherit': changesInherit(json),
  }
  return Object.entries(parts).flatMap(([name, isThere]) => (isThere ? [name] : []))
}
