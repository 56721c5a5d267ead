// Things, heads, stars, currencies.
import { Column, FILLED, Holder, Icon, Image, Layer, type Placed, placed, Row } from './basic'
import { List, type ListProps } from './lists'
import { skin, whole } from './refs'
import { Label, type Word } from './texts'

const ITEM = 114
/** how much taller a cell is with its name */
const NAMED = 146 / ITEM
/** size of an item cell by its step, in hundredths */
const STEPS = [100, 95, 90, 85, 80, 70, 60, 55, 50, 45] as const

export function itemSize(step = 1): number {
  return (ITEM * (STEPS[step - 1] ?? 100)) / 100
}

interface ItemProps extends Placed {
  /** size: 1 is the full 114, 5 is 80 %, 7 is 60 % */
  step?: number
  /** its name under it */
  named?: boolean
}

/** The universal icon cell: everything with an item code. The view gives it `data`. */
export function Item({ name = 'BaseItem', step = 1, named, is, ...props }: ItemProps) {
  const size = itemSize(step)
  const cell = is ?? (named ? 'BaseItemShowName' : 'BaseItem')
  const own = { [cell]: { itemScale: step }, ...props.with }
  const height = named ? size * NAMED : size
  return placed({ ...props, name, width: size, height, with: own }, 'item', { Layout: {}, BaseButton: {} }, [
    <ItemContents scale={size / ITEM} />,
    named === true && (
      <Label name="labelName" look="small" size={20} align="centre" pin={{ left: -8, right: -8, bottom: 0 }} />
    ),
  ])
}

/** parts that the cell finds by name; rare ones are made at their first use */
function ItemContents({ scale }: { scale: number }) {
  const contents = placed(
    { name: 'contentNode', width: ITEM, height: ITEM, pin: { top: (ITEM * (scale - 1)) / 2 } },
    'contents',
    { Layout: {} },
    [
      <Image name="imgQuality" image="common1#itembox_grey" pin={FILLED} />,
      <Image name="imgIcon" size={92} pin={{ top: 8 }} />,
      <Image name="imgSType" width={36} height={32} hidden pin={{ left: 2, top: 2 }} />,
      <Image name="imgEqQuality" size={38} pin={{ right: 2, top: 2 }} />,
      <Label name="labelLv" look="count" align="left" pin={{ left: 10, top: 6 }} />,
      <Label name="labDesc" look="count" size={20} align="centre" pin={{ left: 6, right: 6, top: 40 }} />,
      <Stars name="stars" size={22} pin={{ bottom: 2 }} />,
      <Label name="labNum" look="count" align="right" pin={{ left: 6, right: 10, bottom: 4 }} />,
      <Image name="imgState" width={80} height={36} hidden pin={{ left: -2, top: -2 }} />,
    ],
  )
  return { ...contents, components: { ...contents.components }, ...(scale !== 1 && { scale: [scale, scale] as const }) }
}

/** ComStars: as many slots as stars are shown at most; further stars change their colour */
export function Stars({ name = 'stars', size = 40, count = 5, ...props }: Placed & { size?: number; count?: number }) {
  const slots = Array.from({ length: count }, (_, i) => <Image name={`star${i + 1}`} size={size} />)
  return placed(
    { name, ...props },
    'stars',
    { Layout: { flow: 'row', gap: -Math.round(size * 0.14), justify: 'centre' }, ComStars: {} },
    slots,
  )
}

/** a row of award items, as an XList of item value objects */
export function Rewards({
  step = 5,
  gap = 10,
  named,
  ...props
}: Omit<ListProps, 'cell'> & Pick<ItemProps, 'step' | 'named'>) {
  const cell = <Item name="item" step={step} named={named} />
  const height = itemSize(step) * (named ? NAMED : 1) + 14
  return <List horizontal centre gap={gap} cell={cell} height={height} {...props} />
}

/** a player's head with its frame: RoleIcon, `setHead` fills it */
export function Head({ name = 'RoleIcon', size = 100, is = 'RoleIcon', ...props }: Placed & { size?: number }) {
  const inner = Math.round(size * 0.84)
  // a small head bears a small title
  const part = Math.min(1, size / 100)
  const title = <Holder name="title" width={size} height={30} pin={{ top: -30 * part }} />
  return placed({ ...props, name, is, width: size, height: size }, 'head', { Layout: {} }, [
    <Image name="imgHead" size={inner} />,
    <Image name="imgFrame" image="common1#player1_kuang" size={size} />,
    part < 1 ? { ...title, scale: [part, part] as const } : title,
    <Image name="imgGuild" width={56} height={30} pin={{ left: -12, top: 2 }} />,
    <Label name="lbServer" look="count" size={20} align="centre" pin={{ left: 0, right: 0, bottom: -12 }} />,
    <Layer name="jobNode" width={size} height={32} pin={{ bottom: -6 }}>
      <Image name="imgJob" hidden pin={FILLED} />
      <Label name="labelJob" look="count" size={20} align="centre" pin={{ left: 4, right: 4 }} />
    </Layer>,
  ])
}

/** CurrencyPanel: icon, the player's amount, and a plus */
export function Currency({
  width = 172,
  plus = 'btn_add2',
  is = 'CurrencyPanel',
  ...props
}: Placed & { plus?: string }) {
  return placed({ width, height: 48, is, ...props }, 'currency', { Layout: {} }, [
    <Image image="skin#pill" sliced pin={{ left: 10, right: 8, top: 3, bottom: 3 }} />,
    <Icon name="imgIcon" icon="immortalJade" pin={{ left: -2 }} />,
    <Label name="labTxt" look="lightSmall" align="centre" pin={{ left: 48, right: 42 }} />,
    <Image name={plus} image="skin#plus" size={40} pin={{ right: 0 }} />,
    <Image name="imgRed" image="common1#red_01" size={26} hidden pin={{ right: -6, top: -6 }} />,
  ])
}

/** ComCostList: the player's amounts of a few currencies: those of `codes`, or those that the view gives to `setData` */
export function CostList({ is = 'ComCostList', codes, ...props }: Placed & { codes?: readonly number[] }) {
  const entry = (
    <Row name="cost" is="UiListItem" on="pill" width={160} height={46} gap={6} padding={[0, 14, 0, 4]}>
      <Image name="imgIcon" size={40} />
      <Label name="labCount" look="lightSmall" grow />
    </Row>
  )
  const own = codes === undefined ? {} : { [is]: { codes } }
  return placed(
    { height: 52, is, ...props, with: { ...own, ...props.with } },
    'costs',
    { Layout: { align: 'stretch' } },
    [<List name="nodeList" kind="UiScrollList" horizontal centre virtual={false} cell={entry} height={52} />],
  )
}

/** SkillIcon: round picture with level, kind and lock; `setData` fills it, a tap tells about the skill */
export function SkillIcon({
  name = 'SkillIcon',
  size = 96,
  is = 'SkillIcon',
  paper,
  ...props
}: Placed & {
  size?: number
  /** it lies on paper, and its name below it too */
  paper?: boolean
}) {
  return placed({ ...props, name, is, width: size, height: size }, 'skill', { Layout: {} }, [
    placed({ name: 'btnSkill', pin: FILLED }, 'button', { Layout: {}, BaseButton: {}, Sprite: whole('skin#medal') }, [
      <Image name="imgSkillIcon" size={Math.round(size * 0.78)} />,
      <Image name="imgLock" image="common1#head_lock" size={Math.round(size * 0.4)} hidden />,
    ]),
    <Image name="imgSkillType" size={34} pin={{ left: -4, top: -4 }} hidden />,
    <Layer name="icon_dengjidi" pin={{ left: 0, right: 0, bottom: 0 }} height={26} hidden>
      <Label name="labLevel" look="count" size={20} align="centre" />
    </Layer>,
    <Label
      name="lbName"
      look={paper ? 'small' : 'lightSmall'}
      align="centre"
      pin={{ left: -14, right: -14, bottom: -30 }}
      hidden
    />,
    <Image name="imgAct" width={60} height={28} pin={{ centreX: -32, centreY: 12 }} hidden />,
  ])
}

interface GoodsCellProps extends Placed {
  thing?: string
  limit?: string
  item?: string
  buy?: string
  text?: Word
}

/** a cell of a shop: name, thing, limit, price */
export function GoodsCell({
  thing = 'labName',
  limit = 'labLimit',
  item = 'BaseItem',
  buy = 'btnBuy',
  ...props
}: GoodsCellProps) {
  return placed(
    props,
    'goods',
    { Layout: { flow: 'column', align: 'centre', gap: 4, padding: [10, 12, 10, 12] }, Sprite: skin('panelLight') },
    [
      <Label name={thing} look="strong" size={24} align="centre" />,
      <Item name={item} />,
      <Label name={limit} look="small" size={20} align="centre" />,
      <PriceButton name={buy} width={undefined} self="stretch" />,
    ],
  )
}

/** a low button that shows only its price: an XButton with the cost entry on its face */
export function PriceButton(props: Placed) {
  return placed({ width: 192, height: 64, ...props }, 'button', { Layout: {}, XButton: {} }, [
    <Image name="xbg" image="skin#button-jade" sliced pin={FILLED} />,
    <Row name="the price" gap={6} justify="centre" padding={[0, 8, 4, 8]}>
      <Image name="imgMoney" size={36} />
      <Label name="xtxt" look="onGold" outline="#0a3d34" />
    </Row>,
  ])
}

/** an item with its name beside it, and a line about it */
export function Thing({
  item = 'BaseItem',
  thing = 'labName',
  about = 'labDesc',
  ...props
}: Placed & { item?: string; thing?: string; about?: string }) {
  return (
    <Row align="start" {...props}>
      <Item name={item} />
      <Column grow gap={4}>
        <Label name={thing} look="heading" />
        <Label name={about} look="small" lines={5} />
      </Column>
    </Row>
  )
}
