// Rows: one entry of a list each, or one line of a page. Their controls can be named as the view needs them.

import type { Child, SavedNode } from '../../engine/jsx/jsx-runtime'
import { SPACE } from '../theme'
import { Column, FILLED, Icon, Image, Layer, type Placed, placed, Row } from './basic'
import { nodeRef, skin } from './refs'
import { ClaimButton } from './taps'
import { Label, RichText } from './texts'
import { Head, Rewards } from './things'

interface AttributeRowProps extends Placed {
  icon?: string
  title?: string
  value?: string
  next?: string
}

/** attribute now -> next; the view hides `next` with its arrow where there is none */
export function AttributeRow({
  icon = 'imgAttr',
  title = 'labName',
  value = 'labValue',
  next,
  ...props
}: AttributeRowProps) {
  return (
    <Row on="panelLight" height={52} gap={SPACE.cell} padding={[0, 14, 4, 12]} {...props}>
      <Image name={icon} size={40} />
      <Label name={title} grow />
      <Label name={value} look="strong" align={next === undefined ? 'right' : 'centre'} width={136} />
      {next !== undefined && (
        <Row name={`${next}Row`} gap={SPACE.cell}>
          <Image image="skin#arrowNext" width={40} height={26} />
          <Label name={next} look="strong" tone="good" align="right" width={152} />
        </Row>
      )}
    </Row>
  )
}

const BARS = { gold: 'fillGold', blue: 'fillBlue', green: 'fillGreen', red: 'fillRed' } as const

interface ProgressProps extends Placed {
  colour?: keyof typeof BARS
  /** name of the words on it; empty for none */
  value?: string
  /** lies over another bar, which shows beside its end */
  isAbove?: boolean
}

export function Progress({ colour = 'gold', value = 'labValue', height = 28, isAbove, ...props }: ProgressProps) {
  const ProgressBar = { bar: nodeRef('the bar') }
  const trough = isAbove ? {} : { Sprite: skin('track') }
  return placed({ height, ...props }, 'progress', { Layout: {}, ...trough, ProgressBar }, [
    <Image name="the bar" image={`skin#${BARS[colour]}`} sliced pin={{ left: 2, right: 2, top: 2, bottom: 2 }} />,
    value !== '' && <Label name={value} look="count" size={20} align="centre" pin={{ left: 10, right: 10 }} />,
  ])
}

interface RailProps {
  /** height of a row, and of the medal in its middle */
  row: number
  medal: number
}

/** The bar between a level's medal and that of the next row; it fills from above. */
function Rail({ row, medal }: RailProps) {
  const bar = <Image name="the bar" image="skin#fillGold" pin={{ left: 3, right: 3, top: 3, bottom: 3 }} />
  const Sprite = { ...bar.components.Sprite, mode: 'filled', fillFrom: 'top' }
  const ProgressBar = { bar: nodeRef('the bar') }
  const apart = row + SPACE.cell
  const place = { width: 16, height: apart - medal + 12, pin: { centreY: -apart / 2 } }
  return placed({ name: 'expBar', ...place }, 'rail', { Layout: {}, ProgressBar }, [
    <Image image="skin#track" sliced pin={FILLED} />,
    { ...bar, components: { ...bar.components, Sprite } },
  ])
}

/** the medals of a pass, and how far behind them the rows begin */
const MEDALS = { width: 88, gap: 8 }
/** distance between a row's edge and its content */
const INSET = 14

interface LevelRowProps extends Placed {
  /** the text on the medal: a label's name, or a block */
  level: string | SavedNode
  height: number
  medal?: number
  /** the same for its `LevelHeads` */
  inset?: number
  /** in place of the common rail */
  rail?: Child
  /** a grey medal, `imgUnlock`, lies over its own until the level is reached: locks belong to the things */
  locks?: boolean
  children?: Child
}

/** A level of a pass: its medal on the rail, and beside it the awards of each track. */
export function LevelRow(props: LevelRowProps) {
  const { level, medal = 76, inset = INSET, rail, locks, children, ...row } = props
  return (
    <Row gap={MEDALS.gap} {...row}>
      <Layer width={MEDALS.width} height={row.height}>
        {rail ?? <Rail row={row.height} medal={medal} />}
        <Image image="skin#medal" size={medal} />
        {locks && <Image name="imgUnlock" image="skin#medal" size={medal} grey hidden />}
        {typeof level === 'string' ? (
          <Label name={level} look="golden" size={24} align="centre" pin={{ left: 4, right: 4 }} />
        ) : (
          level
        )}
      </Layer>
      <Row on="row" grow gap={SPACE.cell} padding={[4, inset, 8, inset]} justify="between">
        {children}
      </Row>
    </Row>
  )
}

/** The heads of the tracks above such levels: labels as wide as the tracks. */
export function LevelHeads({ inset = INSET, children }: { inset?: number; children: Child }) {
  const before = MEDALS.width + MEDALS.gap + inset
  return (
    <Row gap={SPACE.cell} padding={[0, inset, 0, before]} justify="between">
      {children}
    </Row>
  )
}

interface RankingRowProps extends Placed {
  rank?: string
  head?: string
  title?: string
  about?: string
  value?: string
  own?: boolean
}

export function RankingRow(props: RankingRowProps) {
  const {
    rank = 'labRank',
    head = 'RoleIcon',
    title = 'labName',
    about = 'labDesc',
    value = 'labValue',
    own,
    ...rest
  } = props
  return (
    <Row on={own ? 'rowOwn' : 'row'} height={104} gap={SPACE.cell} padding={[0, 24, 6, 8]} {...rest}>
      <Label name={rank} look="heading" size={34} align="centre" width={68} />
      <Head name={head} size={82} />
      <Column gap={0} grow padding={[0, 0, 0, 8]}>
        <Label name={title} look="strong" />
        <Label name={about} look="small" />
      </Column>
      <Icon icon="power" size={36} />
      <Label name={value} look="strong" tone="power" align="right" width={126} />
    </Row>
  )
}

interface TaskRowProps extends Placed {
  title?: string
  bar?: string
  value?: string
  rewards?: string
  button?: string
  done?: string
  /** of the title: one shrinks, two wrap */
  lines?: 1 | 2
}

/** a task with its rewards; `done` takes the button's place in the end */
export function TaskRow(props: TaskRowProps) {
  const {
    title = 'labDesc',
    bar = 'pbBar',
    value,
    rewards = 'listAward',
    button = 'btnGet',
    done = 'imgGot',
    lines = 2,
    ...rest
  } = props
  return (
    <Row on="row" height={128} padding={[0, 16, 4, 20]} {...rest}>
      <Column grow>
        <Label name={title} look="strong" size={25} {...(lines === 2 && { lines })} />
        <Progress name={bar} value={value} />
      </Column>
      <Rewards name={rewards} width={186} step={6} centre={false} />
      <ClaimButton name={button} done={done} />
    </Row>
  )
}

/** a record with its time, as high as its text; for lists with `uneven` rows */
export function LogRow({ time = 'labTime', what = 'labContent', ...props }: Placed & { time?: string; what?: string }) {
  return (
    <Row on="row" align="start" padding={[14, 20, 16, 20]} {...props}>
      <Label name={time} look="small" width={120} />
      <RichText name={what} grow />
    </Row>
  )
}
