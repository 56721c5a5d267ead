import type { SavedNode } from '../../engine/jsx/jsx-runtime'
import { Holder, Image, Layer, type Placed } from '../../ui/blocks'

const PLACE = 'picture@map/explore_map/60810001/'
const HEIGHT = 280
const TILE = 768
/** height of the feet, and of the ground's far edge, from the middle of the scene */
const FEET = -96
const EDGE = -14
const HERO = -96
const FRAME = { left: -8, right: -8, top: -8, bottom: -8 }

const at = (node: SavedNode, x: number, y: number): SavedNode => ({ ...node, position: [x, y] })
const loose = { pin: { loose: true } } as const

/** A picture and its mirror image make a tile without a seam; the second tile follows the first. */
function tiles(layer: number, height: number, y: number) {
  const width = TILE / 2
  return [0, 1, 2, 3].map((place) =>
    at(
      <Image image={`${PLACE}${layer}`} flip={place % 2 === 1} width={width} height={height} {...loose} />,
      (place - 0.5) * width + 60,
      y,
    ),
  )
}

/** The scene of the windows about absent hours; `hero` is the node for the hero's figure. */
export function HookRoad({ hero, width = 528, ...props }: Placed & { hero: SavedNode }) {
  const Mask = {}
  return (
    <Layer width={width} height={HEIGHT} with={{ ExploreHookRoad: { tile: TILE } }} {...props}>
      <Layer name="the view" width={width} height={HEIGHT} fill="#a9c2c4" with={{ Mask }}>
        {at(<Image image={`${PLACE}3`} width={560} height={685} {...loose} />, 0, 162)}
        <Layer name="trees" width={0} height={0} {...loose}>
          {tiles(2, 200, EDGE + 66)}
        </Layer>
        <Layer name="ground" width={0} height={0} {...loose}>
          {tiles(1, 440, EDGE - 220)}
        </Layer>
        {at(hero, HERO, FEET)}
        {at(<Holder name="effNode" width={2} height={2} {...loose} />, HERO, FEET)}
        {at(<Holder name="boss" width={2} height={2} {...loose} />, 600, FEET)}
      </Layer>
      <Image image="skin#select" sliced pin={FRAME} />
    </Layer>
  )
}
