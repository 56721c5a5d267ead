// Blocks of the welfare page and the seven days.
import type { Child } from '../engine/jsx/jsx-runtime'
import {
  BannerPanel,
  Button,
  ClaimButton,
  Column,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  List,
  Progress,
  Rewards,
  Row,
} from '../ui/blocks'

interface OfferProps {
  /** picture above the sheet; without a banner the page's scenery is visible there */
  banner?: string
  /** name of the label on the banner */
  note?: string
  help?: boolean
  scene?: Child
  height?: number
  children?: Child
}

/** The contents of a tab: a banner, and a sheet that fills the rest of the screen. */
export function OfferPanel({ banner, note, help, scene, height, children }: OfferProps) {
  const head = [
    banner !== undefined && <Image image={`welfare_bg#${banner}`} width={720} height={300} pin={{ top: 0 }} />,
    note !== undefined && (
      <Row on="pill" height={46} padding={[0, 24, 2, 24]} pin={{ left: 28, bottom: 26 }}>
        <Label name={note} look="light" size={23} />
      </Row>
    ),
    help === true && <Knob name="btnHelp" sign="help" size={60} pin={{ right: 20, top: 16 }} />,
    scene,
  ]
  return (
    <BannerPanel head={head} height={height}>
      {children}
    </BannerPanel>
  )
}

interface MilestonesProps {
  /** class of a milestone, and its width */
  is: string
  width: number
  gap: number
  /** length of the bar below the awards */
  length: number
}

/** The player's points, and a bar with the awards for them. */
export function Milestones({ is, width, gap, length }: MilestonesProps) {
  const milestone = (
    <Column name="milestone" is={is} width={width} gap={2} align="centre">
      <Item name="BaseItem" step={6} />
      <Image name="imgPoint" size={22} />
      <Label name="lbScore" look="strong" size={20} align="centre" width={width - 8} />
    </Column>
  )
  return [
    <Column width={104} gap={2} align="centre">
      <Image name="imgIconFirst" size={72} />
      <Label name="labContent" look="strong" size={21} align="centre" width={104} />
    </Column>,
    <Layer grow height={136}>
      <Progress name="scoreMask" value="" height={10} width={length} pin={{ left: 4, top: 86 }} />
      <List
        name="listAward"
        horizontal
        virtual={false}
        cell={milestone}
        gap={gap}
        height={136}
        padding={[2, 0, 2, 0]}
        pin={{ left: 0, right: 0, top: 0 }}
      />
    </Layer>,
  ]
}

interface AwardRowProps {
  name: string
  is: string
  title?: string
  note?: string
  rewards?: string
  /** size of the rewards */
  step?: number
  height?: number
  /** width of the list of rewards */
  room?: number
  children?: Child
}

/** The layout of a `GoalItem`: the task and its progress, its award, and a button. */
export function GoalRow({ name, is }: { name: string; is: string }) {
  return (
    <Row name={name} is={is} on="row" height={116} gap={14} padding={[6, 16, 8, 20]}>
      <Column grow gap={6}>
        <Label name="labDec" look="strong" size={25} lines={2} />
        <Progress name="barGoal" value="labLimit" />
      </Column>
      <Rewards name="listAward" width={216} step={7} gap={6} />
      <ClaimButton />
    </Row>
  )
}

/** A task, its award, and a button that is replaced by a stamp at the end. */
export function AwardRow(props: AwardRowProps) {
  const {
    name,
    is,
    title = 'labDec',
    note = 'labLimit',
    rewards = 'listAward',
    step = 6,
    height = 150,
    room = 400,
    children,
  } = props
  return (
    <Row name={name} is={is} on="row" height={height} padding={[8, 16, 10, 20]}>
      <Column grow gap={4}>
        <Row gap={10}>
          <Label name={title} look="strong" size={25} />
          <Label name={note} look="small" grow />
        </Row>
        <Rewards name={rewards} width={room} step={step} centre={false} self="start" />
      </Column>
      <ClaimButton />
      {children}
    </Row>
  )
}

/** The awards that a pass brings at once, those of all its levels, and the button to buy the pass. */
export const passLists = [
  <Label text="welfare.atOnce" look="strong" />,
  <Layer height={112} on="panelLight" padding={[4, 8, 4, 8]}>
    <Rewards name="listAward" width={500} step={5} pin={{ centreX: 0, centreY: 0 }} />
    <Label name="labNull" text="welfare.nothingYet" tone="inkQuiet" align="centre" hidden />
  </Layer>,
  <Label text="welfare.inAll" look="strong" />,
  <List name="listAward1" columns={5} cell={<Item name="item" step={5} />} height={206} gap={10} hug />,
  <Column gap={6} align="centre">
    <Label name="labTerm" look="small" align="centre" hidden />
    <Button name="btnBuy" means="forward" size="large" />
  </Column>,
]
