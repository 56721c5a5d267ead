// A skeleton with its pictures, as a studio's editor exports it or as the game's own art draws it.
import { Asset, decoders, type Raw, registerReader } from '../assets'
import { isStillAt, type Picture } from '../render'
import { type Atlas, readAtlas } from './atlas'
import type { SkeletonData, SkinData } from './data'
import type { SkeletonJson, SkinJson } from './format'
import { loadSkeleton, readSkin } from './load'
import { Outfit, type PictureFrame } from './quads'

/** beside what editors write, our own files may spare themselves what many figures share */
interface SkeletonFile extends SkeletonJson {
  /** path of the skeleton in the same bundle that has the bones and movements */
  build?: string
  /** the packer's text, which otherwise lies in a file of its own */
  atlas?: string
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
  ) {
    super()
  }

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

async function loadPictures({ name, beside }: Raw, atlas: Atlas): Promise<Picture[]> {
  return Promise.all(
    atlas.pages.map(async ({ file }) => {
      const bytes = await beside?.(file)
      if (bytes === undefined || decoders.picture === undefined) {
        throw new Error(`the skeleton "${name}" lacks its picture ${file}`)
      }
      return (await decoders.picture(bytes, name)).picture
    }),
  )
}

async function atlasOf(raw: Raw, json: SkeletonFile): Promise<Atlas> {
  const file = `${raw.name.slice(raw.name.lastIndexOf('/') + 1)}.atlas`
  const text = json.atlas ?? new TextDecoder().decode(await raw.beside?.(file))
  return readAtlas(text)
}

/** the skins of the file on the bones of its build, or all of it */
async function skeletonOf(raw: Raw, json: SkeletonFile): Promise<{ base: SkeletonAsset | null; data: SkeletonData }> {
  if (json.build === undefined) {
    return { base: null, data: loadSkeleton(json) }
  }
  const base = await raw.bundle?.load(json.build, SkeletonAsset)
  if (base === undefined) {
    throw new Error(`the skeleton "${raw.name}" lacks its build ${json.build}`)
  }
  const skins = (json.skins ?? []) as readonly SkinJson[]
  const read: SkinData[] = skins.map((skin) => readSkin(skin, base.skeleton, skins))
  return { base, data: { ...base.skeleton, skins: read } }
}

async function readSkeleton(raw: Raw): Promise<SkeletonAsset> {
  const json = (await raw.json()) as SkeletonFile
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
  const pictures = await loadPictures(raw, atlas)
  const find = (name: string): PictureFrame | undefined => {
    const frame = atlas.frames.get(name)
    const picture = pictures[frame?.page ?? 0]
    return frame === undefined || picture === undefined ? undefined : frameOn(picture, frame)
  }
  return new SkeletonAsset(data, pictures, () => new Outfit(data, data.skins, find))
}

registerReader('skeleton', readSkeleton)
