// What the format has and nobody plays, so that whoever made the file hears of it.
import type { SkeletonJson, SkinJson } from './format'

function hasSequence({ attachments = {} }: SkinJson): boolean {
  return Object.values(attachments).some((slot) => Object.values(slot).some(({ sequence }) => sequence !== undefined))
}

function changesInherit({ animations = {} }: SkeletonJson): boolean {
  return Object.values(animations).some(({ bones = {} }) => Object.values(bones).some((lines) => 'inherit' in lines))
}

export function leftOut(json: SkeletonJson, skins: readonly SkinJson[]): string[] {
  const parts = {
    'physics constraints': json.physics?.length,
    'constraints of 4.3': json.constraints?.length,
    'sequences of pictures': skins.some(hasSequence),
    'bones that change what they inherit': changesInherit(json),
  }
  return Object.entries(parts).flatMap(([name, isThere]) => (isThere ? [name] : []))
}
