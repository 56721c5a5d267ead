import { Asset } from '../assets/Asset'
import { type Raw, registerReader } from '../assets/readers'
import { SpriteFrame } from '../assets/SpriteFrame'
import { problems } from '../problems'
import { readTmx, type TiledMapData, type TileProperties } from './tmx'

/** A map of tiles with their pictures. */
export class TiledMapAsset extends Asset {
  static readonly kind = 'tiledMap'

  constructor(
    readonly map: TiledMapData,
    /** by the tile's number */
    private readonly pictures: ReadonlyMap<number, SpriteFrame> = new Map(),
  ) {
    super()
    this.need([...pictures.values()])
  }

  pictureOf(gid: number): SpriteFrame | null {
    return this.pictures.get(gid) ?? null
  }

  propertiesOf(gid: number): TileProperties | undefined {
    return this.map.tiles.get(gid)?.properties
  }

  override get isDrawn(): boolean {
    return true
  }
}

/** "tiles/road.png" beside "map/hills/land" is "map/hills/tiles/road" */
function pathBeside(file: string, image: string): string {
  const steps = file.split('/').slice(0, -1)
  for (const step of image.replace(/\.\w+$/, '').split('/')) {
    if (step === '..') {
      steps.pop()
    } else if (step !== '.') {
      steps.push(step)
    }
  }
  return steps.join('/')
}

/** a picture that is missing leaves its cells empty */
async function readMap({ name, bundle, text }: Raw): Promise<TiledMapAsset> {
  const map = readTmx(await text())
  const pictures = new Map<number, SpriteFrame>()
  await Promise.all(
    [...map.tiles].map(async ([gid, { image }]) => {
      try {
        const picture = await bundle?.load(pathBeside(name, image), SpriteFrame)
        if (picture) {
          // referenced at once: another map that shows the picture may release it meanwhile
          pictures.set(gid, picture.addRef())
        }
      } catch (error) {
        problems.report(error, `map ${name}`)
      }
    }),
  )
  const asset = new TiledMapAsset(map, pictures)
  for (const picture of pictures.values()) {
    picture.decRef(false)
  }
  return asset
}

registerReader('tiledMap', readMap)
