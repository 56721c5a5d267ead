import type { Child, SavedNode } from '../../../engine/jsx/jsx-runtime'
import { FILLED, type Placed, placed, skin, whole } from '../../../ui/blocks'

interface MovedProps {
  name: string
  width?: number
  height?: number
  hidden?: boolean
  /** name of an image; "" for an image that the view sets */
  image?: string
  sliced?: boolean
  /** further components by their names */
  with?: { readonly [component: string]: object }
  children?: Child
}

/** A node that the game code moves and sizes, without layout rules. */
export function Moved({
  name,
  width = 0,
  height = 0,
  hidden,
  image,
  sliced,
  children,
  ...props
}: MovedProps): SavedNode {
  const Sprite = image === undefined ? undefined : image === '' ? {} : sliced ? skin(image) : whole(image)
  const own = { ...props.with, ...(Sprite && { Sprite: { ...Sprite, size: 'custom' as const } }) }
  const node = placed({ name, hidden, pin: { loose: true } }, 'node', { Layout: { sized: true }, ...own }, children)
  return { ...node, size: [width, height] }
}

/** The positions of children count from the upper left corner, as on the map. */
const fromAbove = (node: SavedNode): SavedNode => ({ ...node, anchor: [0, 1] })

/** The land of the war; the scene gives its file to the `TiledMap` on "ziroduvmap" and calls `initData`. */
export function WarLand(props: Placed) {
  const map = fromAbove(<Moved name="ziroduvmap" with={{ TiledMap: {} }} />)
  return fromAbove(
    placed({ name: 'tiledMapLayer', pin: FILLED, is: 'TiledMapMeetContrller', ...props }, 'land', { Layout: {} }, [
      map,
    ]),
  )
}

const STRIP = { width: 64, height: 40 } as const

/** Template of a march: a strip of arrows, a mark at each end, and the player's hero. */
export function MarchLine() {
  return (
    <Moved name="xingJunBox" {...STRIP} hidden>
      <Moved name="pathView" {...STRIP} with={{ Mask: {} }}>
        <Moved name="pathSpr" {...STRIP} image="" />
      </Moved>
      <Moved name="sNode" />
      <Moved name="eNode" />
      <Moved name="roleNode" />
    </Moved>
  )
}

/** The mark that moves up and down over the chosen building. */
export function ChosenMark() {
  return <Moved name="selBuildNode" image="gui/ziroduvmeet/img/ziroduvmain#chosen" width={64} height={72} hidden />
}
