// Names the parts of a file that have no effect: features that the engine doesn't play, and misspelt names.
import { someOf } from '../gaps'
import type { SkeletonJson, SkinJson } from './format'
import { type Names, namesOf } from './names'
import { shapeOf } from './skins'

function hasSequence({ attachments = {} }: SkinJson): boolean {
  return Object.values(attachments).some((slot) => Object.values(slot).some(({ sequence }) => sequence !== undefined))
}

function changesInherit({ animations = {} }: SkeletonJson): boolean {
  return Object.values(animations).some(({ bones = {} }) => Object.values(bones).some((lines) => 'inherit' in lines))
}

/** linked meshes whose shape can't be found */
function shapeless(skins: readonly SkinJson[]): string[] {
  return skins.flatMap(({ name: skin, attachments = {} }) =>
    Object.entries(attachments).flatMap(([slot, shown]) =>
      Object.entries(shown)
        .filter(([name, json]) => json.type === 'linkedmesh' && !shapeOf(skins, slot)(json, name))
        .map(([name]) => `${skin}/${slot}/${name}`),
    ),
  )
}

/** an entry that refers to others, the list in which those must be, and their names */
type Mention = readonly [by: string, among: Names, ...names: readonly (string | null | undefined)[]]

function ofConstraints(json: SkeletonJson, bones: Names, slots: Names): Mention[] {
  return (['ik', 'transform', 'path'] as const).flatMap((kind) =>
    (json[kind] ?? []).flatMap(({ name, bone, bones: pulled = [bone], target }): Mention[] => [
      [`${kind} ${name}`, bones, ...pulled],
      [`${kind} ${name}`, kind === 'path' ? slots : bones, target],
    ]),
  )
}

/** The first attachments of slots, and the ends of masks; looks in other files are unknown here. */
function ofLooks(json: SkeletonJson, skins: readonly SkinJson[], slots: Names): Mention[] {
  const looks = skins.flatMap(({ attachments = {} }) => Object.entries(attachments))
  const shownIn = (slot: string) =>
    namesOf(looks.flatMap(([name, all]) => (name === slot ? Object.keys(all).map((one) => ({ name: one })) : [])))
  const shown = looks.length === 0 ? [] : (json.slots ?? [])
  return [
    ...shown.map(({ name, attachment }): Mention => [`slot ${name}`, shownIn(name), attachment]),
    ...looks
      .flatMap(([, all]) => Object.entries(all))
      .map(([name, { type, end }]): Mention => [`clipping ${name}`, slots, type === 'clipping' ? end : null]),
  ]
}

/** names of nothing: a slot on such a bone lies at the root, a limb at the origin, all else doesn't move */
function misspelt(json: SkeletonJson, skins: readonly SkinJson[]): string[] {
  const [bones, slots] = [namesOf(json.bones), namesOf(json.slots ?? [])]
  const mentions: Mention[] = [
    ...json.bones.map(({ name, parent }): Mention => [`bone ${name}`, bones, parent]),
    ...(json.slots ?? []).map(({ name, bone }): Mention => [`slot ${name}`, bones, bone]),
    ...ofConstraints(json, bones, slots),
    ...ofLooks(json, skins, slots),
    ...Object.entries(json.animations ?? {}).flatMap(([name, moved]): Mention[] => [
      [`animation ${name}`, bones, ...Object.keys(moved.bones ?? {})],
      [`animation ${name}`, slots, ...Object.keys(moved.slots ?? {})],
    ]),
  ]
  return mentions.flatMap(([by, among, ...names]) =>
    names.filter((name) => typeof name === 'string' && among.find(name) < 0).map((name) => `${by}: ${name}`),
  )
}

export function leftOut(json: SkeletonJson, skins: readonly SkinJson[]): string[] {
  const lost = shapeless(skins)
  const unknown = misspelt(json, skins)
  const parts = {
    [`references to what isn't there (${someOf(unknown)})`]: unknown.length,
    [`linked meshes without their parents (${someOf(lost)})`]: lost.length,
    'physics constraints': json.physics?.length,
    'constraints of 4.3': json.constraints?.length,
    'sequences of pictures': skins.some(hasSequence),
    'bones that change what they inherit': changesInherit(json),
  }
  return Object.entries(parts).flatMap(([name, isThere]) => (isThere ? [name] : []))
}
