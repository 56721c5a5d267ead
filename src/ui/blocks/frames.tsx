// The frames of screens: full page, pop-up window, tab panel.
import type { SiteName } from '../../../art/kit/land/sites'
import type { Child, SavedNode } from '../../engine/jsx/jsx-runtime'
import { childList } from '../../engine/jsx/jsx-runtime'
import { TAB_BAR } from '../rules'
import { COLOUR, SCREEN } from '../theme'
import { Column, FILLED, Image, Layer, PanelHolder, type Placed, placed, Row } from './basic'
import { List } from './lists'
import { plain, skin } from './refs'
import { Button, type ButtonProps, Knob } from './taps'
import { Label, type Word } from './texts'
import { CostList } from './things'

/** heights of the game's own bars above and below a page */
const TOP_BAR = 112

export type { SiteName }

interface PageProps extends Placed {
  /** with a title the page has a head bar of its own; without one it leaves room for the game's top bar */
  title?: Word
  help?: boolean
  /** item codes of everything that the page's buttons cost: the page's own head bar shows how many the player has */
  costs?: readonly number[]
  /** name of the way back, at the left end of the head bar; without a title that is the game's, which makes room */
  back?: string
  /** the land behind it; pages that belong together share theirs */
  place?: SiteName
  /** a picture instead of the drawn scenery; the view may change it by this name */
  image?: string
  imageName?: string
  /** the picture keeps its middle on that of the screen; otherwise its upper edge stays */
  centred?: boolean
  /** the land keeps its lower edge, so that figures above a sheet stand on the ground on every phone */
  grounded?: boolean
  /** the content above the sheet; without it the sheet fills the page */
  scene?: Child
  /** own row at the lower end; `tabs` leaves room for the game's tab bar, `none` reaches the edge */
  foot?: SavedNode | 'tabs' | 'none'
  /** that row takes its height from its content, and not from other bars */
  footHugs?: boolean
  /** no paper under the children */
  bare?: boolean
  children?: Child
}

/** A full page. Flexible children take the room of taller phones; without one the scene takes it. */
export function Page(props: PageProps) {
  const {
    title,
    help,
    costs,
    back,
    place = 'garden',
    image,
    imageName,
    centred,
    grounded,
    scene,
    bare,
    footHugs,
    children,
    ...rest
  } = props
  const { foot = title === undefined ? 'tabs' : 'none' } = props
  const scenery = image ?? `picture@land/${place}`
  const body = bare ? (
    <Column grow gap={12}>
      {children}
    </Column>
  ) : scene === undefined ? (
    <Sheet>{children}</Sheet>
  ) : undefined
  const OwnBars = { top: title !== undefined, bottom: foot !== 'tabs', back: title === undefined && back !== undefined }
  return placed(
    { pin: FILLED, ...rest },
    'page',
    { Layout: { flow: 'column' }, Sprite: plain(COLOUR.deep), BlockInput: {}, OwnBars },
    [
      <Image
        name={imageName}
        image={scenery}
        width={720}
        height={1680}
        pin={centred ? { centreY: 0 } : grounded ? { bottom: 0 } : { top: scene === undefined ? 0 : -480 }}
      />,
      title === undefined ? <GameBar back={back} /> : <HeadBar title={title} help={help} costs={costs} back={back} />,
      body ?? sceneAndSheet(scene, children),
      foot === 'tabs' && <Bar height={TAB_BAR} safe="bottom" />,
      foot === 'none' && <Bar height={0} safe="bottom" />,
      typeof foot === 'object' && <FootBar height={footHugs ? undefined : TAB_BAR}>{foot}</FootBar>,
    ],
  )
}

/** room that a bar of the game covers */
function Bar({ height, safe }: { height: number; safe: 'top' | 'bottom' }) {
  return placed({ height }, `${safe} bar`, { Layout: { safe } })
}

/** under the game's own bar, which begins beside the way back */
function GameBar({ back }: { back: string | undefined }) {
  if (back === undefined) {
    return <Bar height={TOP_BAR} safe="top" />
  }
  const Layout = { flow: 'row', padding: [0, 24, 5, 14], safe: 'top' } as const
  return placed({ height: TOP_BAR }, 'head bar', { Layout, Sprite: skin('headBar') }, [
    <Knob name={back} sign="back" size={76} />,
  ])
}

/** Content between the game's own bars, on any phone; `behind` lies under all of it. */
export function BetweenBars({ behind, children }: { behind: Child; children: Child }) {
  return (
    <Column gap={0} pin={FILLED}>
      {behind}
      <Bar height={TOP_BAR} safe="top" />
      {children}
      <Bar height={TAB_BAR} safe="bottom" />
    </Column>
  )
}

function HeadBar({
  title,
  help,
  costs = [],
  back = 'btnClose',
}: Pick<PageProps, 'help' | 'costs' | 'back'> & { title: Word }) {
  const Layout = { flow: 'row', gap: 16, padding: [0, 24, 5, 22], safe: 'top' } as const
  return placed({ height: TOP_BAR }, 'head bar', { Layout, Sprite: skin('headBar') }, [
    <Knob name={back} sign="back" size={76} />,
    <Label name="labTitle" text={title} look="pageTitle" size={44} grow />,
    costs.length > 0 && <CostList name="headCosts" codes={costs} width={costs.length * 168} />,
    help === true && <Knob name="btnHelp" sign="help" size={68} />,
  ])
}

function FootBar({ height, children }: { height: number | undefined; children: SavedNode }) {
  const Layout = { flow: 'column', padding: [14, 20, 6, 20], safe: 'bottom' } as const
  return placed({ height }, 'foot bar', { Layout, Sprite: skin('footBar') }, [children])
}

function Sheet({ children }: { children?: Child }) {
  return (
    <Column grow padding={[8, 10, 8, 10]}>
      <Column grow on="sheet" gap={10} padding={[18, 18, 18, 18]}>
        {children}
      </Column>
    </Column>
  )
}

/** The paper under the lower part of a page. It goes on below the safe area. */
export const paper = <Image image="skin#sheet" sliced pin={{ left: -5, right: -5, top: 0, bottom: -120 }} />

function growsIn(children: Child): boolean {
  return childList(children).some(({ components }) => ((components.Layout as { grow?: number })?.grow ?? 0) > 0)
}

function sceneAndSheet(scene: Child, children: Child): SavedNode[] {
  const listGrows = growsIn(children)
  const inner = listGrows
    ? ({ gap: 12, grow: true, padding: [16, 28, 18, 28] } as const)
    : ({ gap: 18, padding: [16, 30, 40, 30] } as const)
  return [
    <Column gap={0} grow={!listGrows} minHeight={listGrows ? undefined : 400}>
      {scene}
    </Column>,
    <Column {...inner}>
      {paper}
      {children}
    </Column>,
  ]
}

interface WindowProps extends Placed {
  title?: Word
  /** of the label with the title */
  titleName?: string
  help?: boolean
  /** no cross: a question that wants an answer */
  open?: boolean
  /** says under the window that a tap beside it closes it */
  blank?: boolean
  gap?: number
  children?: Child
}

/** Pop-up: as high as its contents, never higher than the phone. The dim mask behind it comes from the game. */
export function Window({ title, titleName, help, open, blank, gap = 22, children, ...props }: WindowProps) {
  const { width = 616 } = props
  const Layout = { flow: 'column', gap, padding: [76, 44, 52, 44] } as const
  // the cross of a wide one stays on the screen, but for the empty rim of its picture
  const overhang = Math.min(14, (SCREEN.width - width) / 2 + 6)
  return placed({ ...props, width }, 'window', { Layout, BlockInput: {} }, [
    // a child, because the dim mask goes below all children
    <Image image="skin#window" sliced pin={FILLED} />,
    children,
    <TitlePlaque text={title} name={titleName} />,
    open !== true && <Knob name="btnClose" sign="close" size={68} pin={{ right: -overhang, top: -16 }} />,
    help === true && <Knob name="btnHelp" sign="help" size={60} pin={{ left: -10, top: -12 }} />,
    blank === true && <BlankHint />,
  ])
}

/** a button all the same: `btnBlank` closes the window */
export function BlankHint(props: Placed) {
  const Layout = { flow: 'row', justify: 'centre' } as const
  return placed({ name: 'btnBlank', height: 44, pin: { bottom: -70 }, ...props }, 'hint', { Layout, XButton: {} }, [
    <Layer on="pill" height={44} padding={[0, 28, 0, 28]}>
      <Label name="xtxt" text="common.tapBlank" look="light" align="centre" spread />
    </Layer>,
  ])
}

/** grows with its words, but leaves the corners of the window free */
export function TitlePlaque({ text, name = 'labTitle' }: { text?: Word; name?: string }) {
  return (
    <Row height={108} justify="centre" pin={{ left: 52, right: 52, top: -48 }}>
      <Layer on="plaque" minWidth={380} height={108} padding={[0, 100, 4, 100]}>
        <Label name={name} text={text} look="windowTitle" align="centre" spread />
      </Layer>
    </Row>
  )
}

/** contents of a tab, saved as a prefab of its own: fills the place that holds it */
export function Panel({ children, gap = 12, ...props }: Placed & { gap?: number; children?: Child }) {
  return placed({ pin: FILLED, ...props }, 'panel', { Layout: { flow: 'column', gap } }, children)
}

interface AwardProps extends Placed {
  title: Word
  children?: Child
}

/** The frame of an award: rays, a silk band with the headline, and the things. */
export function Award({ title, children, ...props }: AwardProps) {
  return placed({ width: 720, ...props }, 'award', { Layout: { flow: 'column', align: 'centre', gap: 20 } }, [
    <Image image="skin#rays" size={720} pin={{ top: -250 }} />,
    <Layer width={600} height={160}>
      <Image image="skin#awardBand" pin={FILLED} />
      <Label name="labTitle" text={title} look="banner" size={64} align="centre" pin={{ top: 26 }} />
    </Layer>,
    <Column on="glass" width={640} align="centre" gap={16} padding={[24, 24, 24, 24]}>
      {children}
    </Column>,
    <BlankHint pin={undefined} />,
  ])
}

/** the one thing to do on a page */
export function MainButton(props: Pick<ButtonProps, 'name' | 'text' | 'taps'>) {
  return (
    <Row justify="centre">
      <Button {...props} means="forward" size="large" />
    </Row>
  )
}

const BANNER = 300

interface BannerPanelProps {
  /** the content above the sheet */
  head: Child
  height?: number
  /** height of the sheet; the banner then takes the room of taller phones */
  sheet?: number
  children?: Child
}

/** Contents of a tab: a banner 300 high, and a sheet that takes the room of taller phones. */
export function BannerPanel({ head, height = BANNER, sheet, children }: BannerPanelProps) {
  return (
    <Panel gap={0}>
      <Layer height={height} grow={sheet !== undefined}>
        {head}
      </Layer>
      <Column grow={sheet === undefined} height={sheet} gap={12} padding={[18, 24, 16, 24]}>
        <Image image="skin#sheet" sliced pin={{ left: -5, right: -5, top: -14, bottom: -10 }} />
        {children}
      </Column>
    </Panel>
  )
}

/**
 * Pictures that are tabs, at the lower end of a page; `is` is their cell, which finds `imgIcon`. Six are in sight, and the
 * arrow to those behind them covers no name.
 */
export function PictureTabs({ name, is }: { name: string; is: string }) {
  const tab = (
    <Layer name="tab" is={is} width={106} height={100} with={{ XButton: {} }}>
      <Image name="imgIcon" width={104} height={98} />
    </Layer>
  )
  return (
    <Row>
      <List name={name} horizontal cell={tab} gap={8} height={104} padding={[2, 2, 2, 2]} soft={8} grow />
    </Row>
  )
}

/** Panels one over the other; their layouts lie in the folder. */
export function Panels({ folder, names }: { folder: string; names: readonly string[] }) {
  return (
    <Layer grow>
      {names.map((name) => (
        <PanelHolder name={name} is={name} prefab={`gui/${folder}/${name}`} grow={false} pin={FILLED} hidden />
      ))}
    </Layer>
  )
}

/** A picture in a frame with content in front; it takes the room of taller phones. */
export function Scene({ minHeight, children }: { minHeight: number; children: Child }) {
  return (
    <Layer grow minHeight={minHeight}>
      <Layer pin={{ left: 9, right: 9, top: 9, bottom: 9 }} with={{ Mask: {} }}>
        {children}
      </Layer>
      <Image image="skin#select" sliced pin={FILLED} />
    </Layer>
  )
}
