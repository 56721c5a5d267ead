/*
 * Lays out the three windows of the treasure house: one chest, a field of cards, and the contents
 * of a box. The node names are the strings by which the classes in `treasure.ts` find their nodes,
 * and each `is` has to equal a name registered there, so renaming needs both files. The cells are
 * built once as constants and handed to the lists, which the window classes fill with data.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  CostButton,
  FILLED,
  Holder,
  Image,
  ImageButton,
  Label,
  Layer,
  List,
  Rewards,
  RichText,
  Row,
  Toggle,
  Window,
} from '../../ui/blocks'

const find = (
  <Row name="find" is="GuildTreasureLogItem" height={40} padding={[2, 8, 2, 8]}>
    <RichText name="labContent" look="small" grow />
  </Row>
)

/**
 * `imgCost` and `labCost` also occur in the window of cards, because the base class draws the keys
 * in both through these names. `imgBox` has no picture here; it is chosen once the number of boxes
 * is known.
 */
const chest = prefab('gui/guild/GuildTreasureWin2', () => (
  <Window title="guild.treasure" width={660} gap={14}>
    <Layer height={230}>
      <Image image="skin#stage" width={320} height={120} pin={{ centreX: 0, bottom: 0 }} />
      <Image name="imgBox" size={200} pin={{ centreX: 0, bottom: 30 }} />
      <Row name="keys" on="pill" width={140} height={46} gap={6} padding={[0, 16, 0, 6]} pin={{ right: 0, top: 0 }}>
        <Image name="imgCost" size={40} />
        <Label name="labCost" look="lightSmall" grow />
      </Row>
    </Layer>
    <RichText name="labCount" look="strong" align="centre" />
    <Column on="panel" gap={6}>
      <Label name="labPool" look="small" />
      <Rewards name="listAward" step={4} />
    </Column>
    <Label text="guild.finds" look="strong" />
    <Column on="panelLight" padding={[8, 12, 10, 12]}>
      <List name="listLog" cell={find} gap={2} height={270} empty="guild.noFinds" />
    </Column>
    <Buttons gap={30}>
      <CostButton name="btnAll" means="agree" />
      <CostButton name="btnOne" means="forward" />
    </Buttons>
  </Window>
))

const kind = (
  <Column name="kind" is="GuildTreasureBox" width={130} gap={2} align="centre">
    <ImageButton name="btnBox" size={96} />
    <Label name="labCount" look="strong" align="centre" />
  </Column>
)

/**
 * The holder is a tiny anchor at the card's centre, where the turning animation is attached over
 * the button. `imgKind` stays hidden until the card's kind is known.
 */
const card = (
  <Layer name="card" is="GuildTreasureLat" width={132} height={150}>
    <ImageButton name="btnCard" width={128} height={146} pin={FILLED}>
      <Image name="imgKind" size={84} pin={{ centreX: 0, centreY: 0 }} hidden />
    </ImageButton>
    <Holder name="flipSke" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
  </Layer>
)

/**
 * Three rows of cards fit into the list: 3 × 150 plus two gaps of 10 make 470 of the 500 units,
 * while a fourth would need 630.
 */
const cards = prefab('gui/guild/GuildTreasureWin', () => (
  <Window title="guild.treasure" width={670} gap={14}>
    <Row gap={10} height={60}>
      <Label name="labTime" look="small" grow />
      <ImageButton name="btnCost" size={60}>
        <Image name="imgCost" size={52} pin={{ centreX: 0, centreY: 0 }} />
      </ImageButton>
      <Label name="labCost" look="strong" width={60} />
      <ImageButton name="btnItem" image="skin#plus" size={60} />
    </Row>
    <List name="listBox" horizontal centre cell={kind} gap={8} height={140} />
    <List name="listCard" cell={card} columns={4} gap={[10, 10]} height={500} />
    <Row gap={20} justify="centre">
      <Toggle name="btnSkip" text="guild.skipCard" />
      <Button name="btnOneKey" text="guild.openAll" means="forward" taps="repeat" />
    </Row>
  </Window>
))

const contents = prefab('gui/guild/GuildTreasureBoxTipWin', () => (
  <Window title="guild.pool">
    <Rewards name="listAward" step={2} />
    <Buttons>
      <Button name="btnEnter" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

export default [chest, cards, contents]
