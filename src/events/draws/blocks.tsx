// Layout of draws: a background of their own, a stage in the middle, and the buttons below.
import type { Child } from '../../engine/jsx/jsx-runtime'
import {
  Buttons,
  Column,
  CostButton,
  FILLED,
  Holder,
  Icon,
  Image,
  Item,
  itemSize,
  Knob,
  Label,
  Layer,
  List,
  Panel,
  Progress,
  RichText,
  Row,
  Toggle,
} from '../../ui/blocks'

interface DrawViewProps {
  /** name of the label with the remaining time; null for events without one */
  time?: string | null
  /** nodes beside the event's name */
  head?: Child
  /** uses the additional height of tall phones */
  stage: Child
  children?: Child
}

/** Layout of a draw's view. A view that extends `DrawPanel` sets the picture `bg`. */
export function DrawView({ time = 'labTime', head, stage, children }: DrawViewProps) {
  return (
    <Panel gap={10}>
      <Layer pin={FILLED} with={{ Mask: {} }}>
        <Image name="bg" width={720} height={1400} pin={{ top: 0 }} />
      </Layer>
      <Layer height={150}>
        {time !== null && (
          <Row on="pill" height={46} gap={6} padding={[0, 20, 0, 6]} pin={{ left: 24, bottom: 4 }}>
            <Icon icon="limited" size={40} />
            <RichText name={time} look="light" size={22} tone="lightGood" most={290} />
          </Row>
        )}
        <Row gap={14} justify="end" pin={{ right: 18, top: 12 }}>
          <Knob name="btnHelp" sign="help" size={60} hidden />
          <Knob name="btnClose" sign="close" size={68} hidden />
        </Row>
        {head}
      </Layer>
      <Layer grow>{stage}</Layer>
      <Column gap={10} padding={[0, 16, 12, 16]}>
        {children}
      </Column>
    </Panel>
  )
}

interface DrawFootProps {
  one: string
  many: string
  /** false if there is no animation to skip */
  skip?: boolean
  /** replaces the buttons, which are in `btnNode`, when no draw is left */
  instead?: Child
  /** nodes beside the check box */
  children?: Child
}

/** The two buttons of a draw, with the check box that skips the animation. */
export function DrawFoot({ one, many, skip = true, instead, children }: DrawFootProps) {
  return (
    <Column on="glass" gap={4} padding={[8, 20, 14, 20]}>
      <Row justify="between">
        <Row gap={10} grow>
          {children}
        </Row>
        {skip && <Toggle name="checkBox" text="draws.skip" light />}
      </Row>
      <Buttons name="btnNode" gap={48}>
        <CostButton name={one} means="agree" light />
        <CostButton name={many} light />
      </Buttons>
      {instead}
    </Column>
  )
}

/** Node for the effect around an item of a size. */
export function ItemGlow({ name, step }: { name: string; step: number }) {
  const scale = itemSize(step) / itemSize()
  return { ...(<Holder name={name} width={2} height={2} />), scale: [scale, scale] as const }
}

const HALF = 52

interface MilestoneProps {
  /** cell of the strip */
  is: string
  /** the bar of a cell leads to the next cell, not from the previous one */
  leadsOn?: boolean
}

const dot = (name: string, image: string, pin: object, hidden = true) => (
  <Image name={name} image={image} size={24} pin={pin} hidden={hidden} />
)

/** An award for a number of draws, on the line that joins all of them. */
function milestone({ is, leadsOn }: MilestoneProps) {
  const bar = leadsOn ? { left: HALF, right: -HALF } : { left: -HALF, right: HALF }
  const begin = { centreX: leadsOn ? 0 : -2 * HALF }
  return (
    <Column name="milestone" is={is} width={2 * HALF + 1} gap={0} align="centre">
      <Layer width={92} height={92}>
        <Item name="baseItem" step={5} />
        <ItemGlow name="nodeEff" step={5} />
        <Image name="imgGot" image="common1_zh#img_yilingqu" width={88} height={60} hidden />
      </Layer>
      <Layer width={2 * HALF + 1} height={24}>
        <Progress name="bar" value="" height={12} pin={bar} />
        {dot('imgDian', 'task1#icon_dian02', begin, false)}
        {dot('imgDianS', 'task1#icon_dian01', begin)}
        {!leadsOn && dot('imgEndDian', 'task1#icon_dian02', { centreX: 0 })}
        {!leadsOn && dot('imgEndDianS', 'task1#icon_dian01', { centreX: 0 })}
      </Layer>
      <Label name="labCount" look="lightSmall" size={20} align="centre" />
    </Column>
  )
}

/** Awards for numbers of draws in a row. `end` leaves space at the right. */
export function Milestones({ name, end, ...cell }: MilestoneProps & { name: string; end?: Child }) {
  return (
    <Row on="glass" height={156} gap={6} padding={[4, 10, 2, 10]}>
      <List
        name={name}
        horizontal
        cell={milestone(cell)}
        gap={0}
        height={148}
        padding={[2, 8, 2, cell.leadsOn ? 8 : HALF + 2]}
        virtual={false}
        grow
      />
      {end}
    </Row>
  )
}
