// Lists, tab strips and scroll views.
import type { IconName } from '../../../art/kit/icon-table'
import type { Edges } from '../../engine/jsx/components'
import type { Child, SavedNode } from '../../engine/jsx/jsx-runtime'
import { SPACE } from '../theme'
import { Column, FILLED, Holder, Icon, Image, Layer, type Placed, placed, Row } from './basic'
import type { SavedList } from './components'
import { nodeRef } from './refs'
import { Label, type Word } from './texts'

export interface ListProps extends Placed {
  /** the template; give it a component with `is`, or its controls shadow those of the view */
  cell: SavedNode
  columns?: number
  /** between cells: one number, or across and down */
  gap?: number | readonly [number, number]
  padding?: Edges
  horizontal?: boolean
  /** cells are as long as their texts need */
  uneven?: boolean
  centre?: boolean
  paged?: boolean
  virtual?: boolean
  /** as high as its entries; `height` is the most */
  hug?: boolean
  /** so many cells share the whole height */
  fit?: number
  /** how far the light of its cells may shine beyond its edges */
  bleed?: Edges
  /** how far cells fade at an end that hides more of them */
  soft?: number
  /** what the player can do when the list is empty */
  empty?: Word
  /** a button that leads to where that is done */
  emptyWay?: Child
  /** which of the two list components the view speaks to */
  kind?: 'XList' | 'UiScrollList' | 'TabBar'
}

const EDGE: Edges = [6, 4, 6, 4]
const BLEED: Edges = [4, 8, 4, 8]

export function List(props: ListProps) {
  const { cell, columns = 1, gap = SPACE.cell, padding = EDGE, horizontal = false, empty, kind = 'XList' } = props
  const { uneven, centre, paged, virtual, hug, height, fit, emptyWay, bleed = BLEED, soft } = props
  const list: SavedList = {
    columns,
    gap: typeof gap === 'number' ? [gap, gap] : gap,
    padding,
    ...(horizontal && { horizontal }),
    ...(uneven && { uneven }),
    ...(centre && { centre }),
    ...(paged && { paged }),
    ...(virtual === false && { virtual }),
    ...(hug && { most: height }),
    ...(fit !== undefined && { fit }),
    cell: nodeRef(`view/content/${cell.name}`),
    ...(empty !== undefined && { empty: nodeRef('the empty mark') }),
  }
  const ScrollView = {
    content: nodeRef('view/content'),
    view: nodeRef('view'),
    horizontal,
    vertical: !horizontal,
    ...(soft !== undefined && { soft }),
  }
  // only for the size of the template: the list places its cells itself, and the prefab tool takes these rules out
  const across = typeof gap === 'number' ? gap : gap[0]
  const contentRules = horizontal
    ? ({ flow: 'row' } as const)
    : ({ flow: 'grid', columns, gap: across, padding, align: 'stretch' } as const)
  const contentPin = horizontal ? { left: 0, top: 0 } : { left: 0, right: 0, top: 0 }
  return placed(props, 'list', { Layout: { align: 'stretch' }, ScrollView, [kind]: list }, [
    placed({ name: 'view', pin: FILLED }, 'view', { Mask: { bleed } }, [
      placed({ name: 'content', pin: contentPin }, 'content', { Layout: contentRules }, [cell]),
    ]),
    empty !== undefined && (
      <EmptyMark name="the empty mark" text={empty}>
        {emptyWay}
      </EmptyMark>
    ),
  ])
}

/** free contents that scroll when they are longer than the place */
export function Scroll({ children, gap = SPACE.block, ...props }: Placed & { children?: Child; gap?: number }) {
  const ScrollView = { content: nodeRef('view/content'), view: nodeRef('view'), vertical: true }
  return placed({ grow: true, ...props }, 'scroll', { Layout: { align: 'stretch' }, ScrollView }, [
    placed({ name: 'view', pin: FILLED }, 'view', { Layout: {}, Mask: {} }, [
      <Column name="content" gap={gap} pin={{ left: 0, right: 0, top: 0 }}>
        {children}
      </Column>,
    ]),
  ])
}

/** a quiet beast and one sentence that tells the player what to do */
export function EmptyMark({ text, children, ...props }: Placed & { text: Word; children?: Child }) {
  return (
    <Column
      hidden
      gap={20}
      self="centre"
      align="centre"
      padding={[24, 40, 24, 40]}
      with={{ VacantMark: {} }}
      {...props}
    >
      <Image image="skin#sleeper" size={190} />
      <Label text={text} tone="inkQuiet" align="centre" lines={3} />
      {children}
    </Column>
  )
}

interface TabCellProps {
  /** names of its picture and words, as its component looks them up */
  face?: string
  words?: string
  width?: number
  is?: string
}

export function TabCell({ face = 'imgItemBg', words = 'labelTxt', width = 132, is = 'TabBarComItem' }: TabCellProps) {
  return (
    <Layer name="tab" is={is} with={{ XButton: {} }} width={width} height={72} padding={[0, 10, 2, 10]}>
      <Image name={face} image="common1#btn_label1_g3" sliced pin={FILLED} />
      <Label name={words} tone="tab" size={26} align="centre" pin={{ left: 8, right: 8 }} />
    </Layer>
  )
}

interface TabsProps extends Placed {
  tabWidth?: number
  cell?: SavedNode
}

/** TabBarCom: the view gives the tabs with `setTabData` */
export function Tabs({ tabWidth, cell, ...props }: TabsProps) {
  const tab = cell ?? <TabCell width={tabWidth} />
  const height = Math.max(76, props.height ?? 0)
  return placed({ height: 76, ...props }, 'tabs', { Layout: { align: 'stretch' }, TabBarCom: {} }, [
    <List name="tabNode" kind="TabBar" horizontal virtual={false} cell={tab} height={height} padding={[2, 2, 2, 2]} />,
  ])
}

/** the same look for views that fill an XList */
export function TabList({ tabWidth, cell, ...props }: TabsProps) {
  const tab = cell ?? <TabCell is="CommonTabItem2" words="labText" width={tabWidth} />
  return <List horizontal cell={tab} height={76} padding={[2, 2, 2, 2]} {...props} />
}

export interface SideTabProps {
  name: string
  text: Word
  icon: IconName
}

/** upright tabs on the right edge, beside a figure; each is a button with a mark for the chosen one */
export function SideTabs({ tabs, ...props }: Placed & { tabs: readonly SideTabProps[] }) {
  return (
    <Column gap={SPACE.cell} align="end" pin={{ right: 0, top: 18 }} {...props}>
      {tabs.map(({ name, text, icon }) =>
        placed({ name, width: 104, height: 100 }, 'tab', { Layout: {}, XButton: {} }, [
          <Image name="xbg" image="skin#sideTabOff" sliced pin={FILLED} />,
          <Image name="xbg2" image="skin#sideTabOn" sliced pin={FILLED} hidden />,
          <Icon icon={icon} size={58} pin={{ top: 6 }} />,
          <Label name="xtxt" text={text} look="light" size={23} align="centre" pin={{ bottom: 6 }} />,
        ]),
      )}
    </Column>
  )
}

/** a mark that points at more tabs or pages beyond the edge */
export function PageDots({ name = 'listDot', ...props }: Placed) {
  const dot = <Holder name="dot" is="XListItem" width={26} height={26} with={{ Sprite: { size: 'custom' } }} />
  return (
    <Row justify="centre">
      <List name={name} horizontal centre cell={dot} width={240} height={30} {...props} />
    </Row>
  )
}
