// Heads, bars and lists of the war's scene.
import type { Child, SavedNode } from '../../../engine/jsx/jsx-runtime'
import { FILLED, Image, Label, Layer, nodeRef, type Placed, placed, skin } from '../../../ui/blocks'
import { Moved } from '../map/blocks'

const image = (name: string): string => `gui/ziroduvmeet/img/ziroduvmain#${name}`

/** The positions of children count from the upper left corner. */
export const fromAbove = (node: SavedNode): SavedNode => ({ ...node, anchor: [0, 1] })

/** A node that the game code moves: its position is the middle of its left edge. */
export const fromLeft = (node: SavedNode): SavedNode => ({ ...node, anchor: [0, 0.5] })

/** A portrait with its frame; the view finds both below the block's name. */
export function Face({ size = 84, children, ...props }: Placed & { size?: number; children?: Child }) {
  return (
    <Layer width={size} height={size} {...props}>
      <Image name="imgHead" size={Math.round(size * 0.82)} pin={{ centreX: 0, centreY: 0 }} />
      <Image name="imgFrame" image={image('emy_kuang3')} size={size} pin={{ centreX: 0, centreY: 0 }} />
      {children}
    </Layer>
  )
}

/** `ZiroDuvRoleView`: a head with marks for the team's state */
export function WarHead({ size = 84, ...props }: Placed & { size?: number }) {
  const [x, y] = [size / 2 - 6, size / 2 - 12]
  return (
    <Face is="ZiroDuvRoleView" size={size} {...props} with={{ BaseButton: {}, ...props.with }}>
      <Image name="iconMe" image={image('icon_me')} size={34} pin={{ centreX: -x, centreY: y }} hidden />
      <Image name="iconJian" image={image('icon_jian')} size={34} pin={{ centreX: x, centreY: y }} hidden />
      <Image name="iconState" size={36} pin={{ centreX: x, centreY: -y }} hidden />
    </Face>
  )
}

/** `bar` is the name of the filling, whose colour tells the side */
export function WarBar({ bar, value, children, ...props }: Placed & { bar: string; value?: string; children?: Child }) {
  const ProgressBar = { bar: nodeRef(bar) }
  return placed({ height: 22, ...props }, 'bar', { Layout: {}, Sprite: skin('track'), ProgressBar }, [
    <Image name={bar} image={image('prog_xueliang2_g3')} sliced pin={{ left: 2, right: 2, top: 2, bottom: 2 }} />,
    value !== undefined && (
      <Label name={value} look="count" size={20} align="centre" pin={{ left: 6, right: 6, centreY: 0 }} />
    ),
    children,
  ])
}

interface CellScrollProps extends Placed {
  /** name of the node that holds the cells */
  content: string
  width: number
  height: number
  children?: Child
}

/** A scrolling list whose cells are placed by the game code. */
export function CellScroll({ content, width, height, children, ...props }: CellScrollProps) {
  const ScrollView = { content: nodeRef(`view/${content}`), view: nodeRef('view'), vertical: true }
  return placed({ width, height, ...props }, 'scroll', { Layout: {}, ScrollView }, [
    placed({ name: 'view', width, height, pin: FILLED }, 'view', { Layout: {}, Mask: { bleed: [2, 8, 0, 8] } }, [
      contentOf(<Moved name={content} width={width} />, width, height),
    ]),
    children,
  ])
}

/** puts the content into the upper left corner of the view, whose positions count from its middle */
const contentOf = (node: SavedNode, width: number, height: number): SavedNode => ({
  ...fromAbove(node),
  position: [-width / 2, height / 2],
})

/** A text that pops up over the scene; the view sets its height. */
export function Bubble({
  name,
  label,
  children,
  ...props
}: Placed & { name: string; label: string; children?: Child }) {
  return (
    <Moved name={name} image="skin#glass" sliced width={240} height={60} hidden {...props}>
      <Label name={label} look="light" size={20} align="centre" lines={8} pin={{ left: 14, right: 14, centreY: 0 }} />
      {children}
    </Moved>
  )
}
