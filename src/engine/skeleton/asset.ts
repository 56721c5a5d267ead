// A skeleton with its pictures, as a studio's editor exports it or as the game's own art draws it.
import { Asset, type DecodedPicture, decoders, jsonOf, type Raw, registerReader } from '../assets'
import { game } from '../director'
import { isChipFull } from '../fullness'
import { gaps, someOf } from '../gaps'
import { isStillAt, type Picture } from '../render'
import type { ArmatureFile, SheetFile } from './armature'
import { type Atlas, type AtlasPage, readAtlas } from './atlas'
import type { SkeletonData } from './data'
import type { SkeletonJson } from './format'
import { loadSkeleton } from './load'
import { Outfit, type PictureFrame } from './quads'
import { readSkins, skinList, wornOf } from './skins'

/** besides the fields of editors, the project's own files can refer to data that many figures share */
interface SkeletonFile extends SkeletonJson {
  /** path of the skeleton in the same bundle that has the bones and movements */
  build?: string
  /** the packer's text, which otherwise lies in a file of its own */
  atlas?: string
}

/** bytes that a fight's figures and effects take on the graphics chip */
const MOST_KEPT = 16e6
/** milliseconds; by then the next fight has mostly begun */
const LONGEST_KEPT = 30_000
/** released data and its time, the latest last; it may be in use again, or destroyed */
const left = new Map<SkeletonAsset, number>()

/** Figures and effects that have gone come back with the next fight, and loading them anew would keep it waiting. */
function keepForAWhile(asset: SkeletonAsset): void {
  const now = game.clock.now()
  left.delete(asset)
  left.set(asset, now)
  let room = isChipFull() ? 0 : MOST_KEPT
  for (const [one, since] of [...left].reverse()) {
    const isKept = one.isValid && one.refs === 0
    room -= isKept ? one.bytes : 0
    if (!isKept || room < 0 || now - since > LONGEST_KEPT) {
      left.delete(one)
      one.release()
    }
  }
}

export class SkeletonAsset extends Asset {
  static readonly kind = 'skeleton'
  private worn: Outfit | null = null
  /** where the pictures lay when the outfit was made */
  private places: readonly Picture[] = []

  constructor(
    readonly skeleton: SkeletonData,
    private readonly pictures: readonly Picture[] = [],
    /** none when nothing is drawn, as in tests */
    private readonly dress: (() => Outfit) | null = null,
    /** on the graphics chip */
    readonly bytes = 0,
  ) {
    super()
  }

  /** For atlases that don't say whether the colours of their pictures are multiplied by their alpha already. */
  decodeAs: (isMultiplied: boolean) => Promise<void> = async () => {}

  /** made anew when its pictures have moved to another texture page */
  get outfit(): Outfit | null {
    if (this.dress !== null && (this.worn === null || this.hasMoved())) {
      this.worn = this.dress()
      this.places = this.pictures.map((picture) => ({ ...picture }))
    }
    return this.worn
  }

  private hasMoved(): boolean {
    return this.pictures.some((picture, at) => !isStillAt(picture, this.places[at]))
  }

  override get isDrawn(): boolean {
    return true
  }

  override decRef(release = true): this {
    super.decRef(false)
    if (release && this.refs === 0) {
      keepForAWhile(this)
    }
    return this
  }

  protected override dispose(): void {
    for (const picture of this.pictures) {
      decoders.dropPicture?.(picture)
    }
  }
}

/** from the sheet to the texture page that it lies on */
function frameOn(picture: Picture, frame: PictureFrame): PictureFrame {
  const width = picture.right - picture.left
  const height = picture.bottom - picture.top
  return {
    ...frame,
    page: picture.page,
    left: picture.left + frame.left * width,
    right: picture.left + frame.right * width,
    top: picture.top + frame.top * height,
    bottom: picture.top + frame.bottom * height,
  }
}

async function loadPictures({ name, beside }: Raw, pages: readonly AtlasPage[]): Promise<DecodedPicture[]> {
  return Promise.all(
    pages.map(async ({ file, isMultiplied }) => {
      const bytes = await beside?.(file)
      if (bytes === undefined || decoders.picture === undefined) {
        throw new Error(`the skeleton "${name}" lacks its picture ${file}`)
      }
      return decoders.picture(bytes, `${name}: ${file}`, isMultiplied)
    }),
  )
}

async function atlasOf(raw: Raw, json: SkeletonFile): Promise<Atlas> {
  const own = raw.file ?? raw.name
  const file = `${own.slice(own.lastIndexOf('/') + 1).replace(/\.json$/, '')}.atlas`
  return readAtlas(json.atlas ?? new TextDecoder().decode(await raw.beside?.(file)))
}

/** Tells the author of a file with several looks which one is shown. */
function tellLook({ name, entry }: Raw, json: SkeletonFile): void {
  const skins = skinList(json.skins)
  const worn = wornOf(skins, entry.skin)
  const [look] = worn
  if (look?.name !== entry.skin && (entry.skin !== undefined || worn.length < skins.length)) {
    const names = someOf(skins.map((skin) => skin.name))
    gaps.report(`${name} wears its skin "${look?.name}"; "skin" in its line chooses one of ${names}`)
  }
}

/** the skins of the file on the bones of its build, or all of it */
async function skeletonOf(raw: Raw, json: SkeletonFile): Promise<{ base: SkeletonAsset | null; data: SkeletonData }> {
  if (json.build === undefined) {
    tellLook(raw, json)
    const data = loadSkeleton(json, raw.entry.skin)
    for (const part of data.skipped) {
      gaps.report(`${raw.name}: ${part} are not played`)
    }
    return { base: null, data }
  }
  const base = await raw.bundle?.load(json.build, SkeletonAsset)
  if (base === undefined) {
    throw new Error(`the skeleton "${raw.name}" lacks its build ${json.build}`)
  }
  const height = json.skeleton?.height ?? base.skeleton.height
  return { base, data: { ...base.skeleton, height, skins: readSkins(skinList(json.skins), base.skeleton) } }
}

/** few games have any */
const armatures = () => import('./armature')

/** "wolf/wolf_01_ske.json" has its sheet in "wolf_01_tex.json", and shows the armature "wolf" */
async function armatureOf(raw: Raw, json: ArmatureFile): Promise<SkeletonFile> {
  const { leftOutOf, skeletonFrom } = await armatures()
  for (const part of leftOutOf(json)) {
    gaps.report(`${raw.name}: ${part} are not played`)
  }
  const [file = '', folder] = (raw.file ?? raw.name).split('/').reverse()
  const name = file.replace('_ske', '_tex')
  const sheet = jsonOf(new TextDecoder().decode(await raw.beside?.(name)), name)
  return skeletonFrom(json, sheet as SheetFile, folder)
}

async function readSkeleton(raw: Raw): Promise<SkeletonAsset> {
  const file = (await raw.json()) as SkeletonFile | ArmatureFile
  const json = 'armature' in file ? await armatureOf(raw, file) : file
  const { base, data } = await skeletonOf(raw, json)
  const isSeen = decoders.picture !== undefined && data.skins.length > 0
  const asset = isSeen ? await withPictures(raw, json, data) : new SkeletonAsset(data)
  if (base !== null) {
    asset.need([base])
  }
  return asset
}

async function withPictures(raw: Raw, json: SkeletonFile, data: SkeletonData): Promise<SkeletonAsset> {
  const atlas = await atlasOf(raw, json)
  const decoded = await loadPictures(raw, atlas.pages)
  const pictures = decoded.map(({ picture }) => picture)
  const bytes = decoded.reduce((sum, { width, height }) => sum + 4 * width * height, 0)
  const find = (name: string): PictureFrame | undefined => {
    const frame = atlas.frames.get(name)
    const picture = pictures[frame?.page ?? 0]
    if (frame === undefined || picture === undefined) {
      gaps.report(`${raw.name}: a part is not drawn, its atlas lacks "${name}"; it has ${someOf(atlas.frames.keys())}`)
      return undefined
    }
    return frameOn(picture, frame)
  }
  const asset = new SkeletonAsset(data, pictures, () => new Outfit(data, data.skins, find), bytes)
  let { pages } = atlas
  asset.decodeAs = async (isMultiplied) => {
    if (pages.every((page) => page.isMultiplied === isMultiplied)) {
      return
    }
    pages = pages.map((page) => ({ ...page, isMultiplied }))
    const fresh = (await loadPictures(raw, pages)).map(({ picture }) => picture)
    const old = asset.isValid ? pictures.splice(0, pictures.length, ...fresh) : fresh
    for (const picture of old) {
      decoders.dropPicture?.(picture)
    }
  }
  return asset
}

registerReader('skeleton', readSkeleton)
