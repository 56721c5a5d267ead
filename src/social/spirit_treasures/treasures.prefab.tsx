/*
 * Lays out the treasure tab, the window of one treasure, the log of fights and the window after a
 * victory. The names of the nodes are the contract with the view classes, which look them up as
 * strings to fill, show or hide them, so a node and its uses in code must be renamed together. A
 * cell's `is` names the class that drives it. Larger layouts are put together from the constants
 * above them, and the prefabs are exported as one array.
 */
import { Result } from '../../battle_view/result/result.prefab'
import { prefab } from '../../engine/jsx/prefab'
import { TeamCells } from '../../formations/panels/blocks'
import {
  Button,
  Column,
  CostButton,
  EmptyMark,
  FILLED,
  Head,
  Icon,
  Image,
  Knob,
  Label,
  Layer,
  List,
  Panel,
  type Placed,
  Progress,
  Rewards,
  RichText,
  Row,
  Window,
} from '../../ui/blocks'

/** the treasure's picture, on the tile of its quality */
const Tile = ({ size, ...props }: Placed & { size: number }) => (
  <Layer width={size} height={size} {...props}>
    <Image name="imgQuality" pin={FILLED} />
    <Image name="imgIcon" size={Math.round(size * 0.8)} pin={{ centreX: 0, centreY: 0 }} />
  </Layer>
)

// ---------------------------------------------------------------- the tab

const box = (
  <Column name="box" is="SpiritTreasureBox" width={154} gap={4} align="centre">
    <Layer width={116} height={116}>
      <Tile size={116} pin={FILLED} />
      <Layer name="nodeMask" on="glass" pin={{ left: 6, right: 6, top: 6, bottom: 6 }}>
        <Label text="friend.kongwei" look="light" align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
      </Layer>
      <Progress name="pbGrowth" value="" colour="green" height={18} pin={{ left: 8, right: 8, bottom: 8 }} />
    </Layer>
    <Label name="labCount" look="strong" size={23} align="centre" width={150} />
    <Label name="labTime" look="small" size={20} tone="good" align="centre" width={154} />
  </Column>
)

/**
 * The countdown sits inside a layer that grows and has its own height. When the view hides
 * nodeCoolDown at a remaining time of 0, that layer still takes up the space, and the plus button
 * stays at the right edge.
 */
const stamina = (
  <Row on="panel" height={72} gap={10} padding={[0, 12, 4, 16]}>
    <Image name="imgStamina" size={46} />
    <Label name="labStamina" look="strong" width={90} />
    <Layer grow height={40}>
      <Row name="nodeCoolDown" gap={4} pin={FILLED}>
        <Icon icon="limited" size={34} />
        <Label name="labCoolDown" look="small" tone="good" grow />
      </Row>
    </Layer>
    <Knob name="btnAdd" sign="plus" size={60} />
  </Row>
)

/**
 * One row of the list of treasures. The picture is a plain layer that is given a BaseButton, so it
 * can be tapped separately from btnTake. The middle column grows and takes the width that the
 * picture and the button leave.
 */
const treasure = (
  <Row name="treasure" is="SpiritTreasureItem" on="row" height={124} gap={12} padding={[0, 16, 4, 14]}>
    <Layer name="btnIcon" width={92} height={92} with={{ BaseButton: {} }}>
      <Tile size={92} pin={FILLED} />
    </Layer>
    <Column grow gap={2}>
      <Row gap={8} height={34}>
        <Label name="labName" look="strong" size={25} width={170} />
        <Label name="labTime" look="small" size={20} tone="good" grow />
      </Row>
      <Row name="nodeHolder" gap={8} height={32}>
        <Label name="labRole" look="body" size={22} width={170} />
        <Label name="labPower" look="small" tone="power" grow />
        <Label name="labGuild" text="guild.tongzong" look="small" size={20} tone="link" width={48} />
      </Row>
    </Column>
    <Button name="btnTake" size="row" text="friend.qiangduo" means="agree" />
  </Row>
)

/**
 * The boxes have a fixed height of 180, while listView grows into the rest of the panel, which
 * keeps the button for the log below it. The list has its own text for the empty state, so the
 * view only has to pass it the entries.
 */
const tab = prefab('gui/friend/SpiritTreasureView', () => (
  <Panel>
    {stamina}
    <Column on="panelLight" padding={[14, 8, 14, 8]}>
      <List name="listBox" horizontal centre virtual={false} gap={4} padding={[2, 2, 2, 2]} cell={box} height={180} />
    </Column>
    <List name="listView" cell={treasure} empty="friend.meiyoulingbao" grow />
    <Row justify="centre">
      <Button name="btnRecord" text="friend.lingbaojilu" means="neutral" />
    </Row>
  </Panel>
))

// ---------------------------------------------------------------- a treasure

const holder = (
  <Column name="nodeHolder" on="panel" gap={10}>
    <Row gap={14}>
      <Head name="iconRole" size={84} />
      <Column grow gap={2}>
        <Label name="labName" look="strong" />
        <Label name="labPower" tone="power" />
      </Column>
    </Row>
    <TeamCells is="TeamInfoPanel2" step={7} />
  </Column>
)

/**
 * The counterpart of nodeHolder for a treasure that nobody occupies. The picture inside the tile
 * takes 80 percent of its size, rounded: 132 gives 106.
 */
const free = (
  <Column name="nodeEmpty" on="panel" align="centre" gap={8}>
    <Tile size={132} />
    <Label text="friend.wurenzhanling" look="body" align="centre" />
  </Column>
)

/**
 * The blocks for an occupied and for a free treasure are both part of the window, one below the
 * other, under separate names so that each can be shown without the other. Giving up and
 * harvesting start hidden, and only the button for occupying is visible from the start.
 */
const occupy = prefab('gui/friend/SpiritTreasureOccupyView', () => (
  <Window title="friend.qianglingbao" gap={16}>
    <Column gap={4}>
      <Label text="friend.shouhuojiangli" look="small" align="centre" />
      <Rewards name="listAward" step={5} />
    </Column>
    {holder}
    {free}
    <Column gap={2}>
      <Label name="labWhole" tone="good" align="centre" />
      <Label name="labTime" look="small" align="centre" />
    </Column>
    <Row justify="centre" align="end" gap={24}>
      <Button name="btnGiveUp" text="friend.fangqi" means="danger" hidden />
      <CostButton name="btnHarvest" means="forward" hidden />
      <CostButton name="btnOccupy" means="danger" stored={false} />
    </Row>
  </Window>
))

// ---------------------------------------------------------------- fights

const fighter = (side: 'Own' | 'Other') => {
  // The negative pins let the badge for victory or defeat stick out of the layer, by 10 at the
  // right and 8 at the bottom, so that it covers less of the head.
  const head = (
    <Layer width={86} height={86}>
      <Head name={`icon${side}`} size={82} />
      <Image name={`imgResult${side}`} width={52} height={30} pin={{ right: -10, bottom: -8 }} />
    </Layer>
  )
  // The text is aligned towards the fighter's own head: left for the player, right for the
  // opponent.
  const words = (
    <Column grow gap={2}>
      <Label name={`labName${side}`} look="strong" size={23} align={side === 'Own' ? 'left' : 'right'} />
      <Label name={`labPower${side}`} look="small" size={20} tone="power" align={side === 'Own' ? 'left' : 'right'} />
    </Column>
  )
  // The two sides mirror each other, with the heads at the outer edges and the words next to the
  // arrow. The side is also part of the node names, and SpiritTreasureRecordItem builds the same
  // names, such as iconOwn and labPowerOther, in its loop.
  return (
    <Row gap={12} grow>
      {side === 'Own' ? [head, words] : [words, head]}
    </Row>
  )
}

/**
 * One fight in the log. The height is fixed at 236: the two rows and the gaps take 94 + 72 + 2 * 6
 * = 178, which leaves 58 for the time and the padding. A taller row needs a taller cell.
 */
const record = (
  <Column name="record" is="SpiritTreasureRecordItem" on="row" height={236} gap={6} padding={[10, 16, 12, 16]}>
    <Label name="labTime" look="small" size={20} align="centre" />
    <Row gap={8} height={94}>
      {fighter('Own')}
      <Image name="imgArrow" image="skin#arrowNext" width={44} height={30} />
      {fighter('Other')}
    </Row>
    <Row gap={10} height={72}>
      <RichText name="labText" look="small" size={21} grow />
      <Button name="btnReplay" size="small" width={104} text="arena.watch" means="neutral" />
      <Button name="btnRevenge" size="small" width={104} text="friend.fuchou" means="danger" />
    </Row>
  </Column>
)

/**
 * The mark for an empty log is a node of its own, unlike the text in the tab's list, because the
 * view shows it only after the server has sent a list without records.
 */
const records = prefab('gui/friend/SpiritTreasureRecordView', () => (
  <Window title="friend.lingbaojilu" width={690}>
    <List name="listView" cell={record} height={760} hug />
    <EmptyMark name="imgNull" text="friend.meiyoujilu" />
  </Window>
))

/**
 * The outcome names the text node that SpiritTreasureSuccWin fills with the name of the treasure,
 * so both must use labTreasure.
 */
const won = prefab('gui/friend/SpiritTreasureSuccWin', () => <Result isWon outcome="labTreasure" />)

export default [tab, occupy, records, won]
