/*
 * Lays out the sage and god stages as four prefabs: the panel with the ladder, the window for a
 * gained stage, the window with the attributes, and a single stage. Larger pieces are built as
 * constants first and then put together, and the attribute line is shared between two of the
 * prefabs. The classes find their nodes by the names given here, and `is` names the registered
 * class of a cell, so a name has to change on both sides. Parts marked hidden wait for code to
 * show them.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Column,
  CostButton,
  Entrance,
  FILLED,
  Grid,
  Icon,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  List,
  Panel,
  Progress,
  paper,
  RichText,
  Row,
  SkillIcon,
  Stars,
  Toggle,
  Window,
} from '../../../ui/blocks'
import { FormatCell } from '../../cells/FormatCell'
import { ChangeRow, Changes, Success } from '../blocks'

/** from the row's upper edge, highest stage first; the road swings from side to side */
const STAGES = [
  { slot: 5, top: 62, x: 34 },
  { slot: 4, top: 170, x: -34 },
  { slot: 3, top: 280, x: 34 },
  { slot: 2, top: 388, x: -34 },
  { slot: 1, top: 486, x: 34 },
] as const

/**
 * A row holds up to five stages, with slot 1 at the bottom. Its height has to equal ROW_HEIGHT in
 * ladder.ts, or offsetOf scrolls to the wrong spot. The order of the children counts too: the
 * tutorial takes child 1 and child 5, which are slots 5 and 1. The line of a box reaches up
 * towards the stage above and is moved by -x / 2, so at x 34 it stands 17 back towards the middle
 * of the row.
 */
const ladderRow = (
  <Layer name="row" is="PartnerHSLstItem" height={598}>
    <Image
      name="imgLineLOne"
      image="partner10#img_jdt2"
      sliced
      width={14}
      height={60}
      pin={{ centreX: 0, bottom: -6 }}
    />
    {STAGES.map(({ slot, top, x }) => (
      <Layer name={`boxNode${slot}`} width={420} height={84} pin={{ top, centreX: x }}>
        <Image
          name="imgLineL"
          image="partner10#img_jdt2"
          sliced
          width={14}
          height={46}
          pin={{ centreX: -x / 2, top: -34 }}
        />
        <Image name="imgIcon" size={80} />
        <Label name="lbName" look="light" align="left" width={150} pin={{ left: 262, centreY: 0 }} />
      </Layer>
    ))}
    <Column
      name="boxSpecial"
      on="glass"
      gap={4}
      align="centre"
      width={140}
      pin={{ left: 104, top: 120 }}
      padding={[14, 10, 14, 10]}
      hidden
    >
      <SkillIcon size={84} />
      <Item step={5} />
      <Label name="lbSpecial" look="lightSmall" align="centre" />
    </Column>
  </Layer>
)

/**
 * The empty layer takes the free width and so pushes the three entrances to the right edge. The
 * picture of the partner doesn't react to clicks here.
 */
const who = (
  <Row gap={10} height={104} padding={[4, 14, 0, 14]}>
    <Row on="glass" gap={10} height={92} padding={[6, 20, 6, 10]}>
      <Item step={6} with={{ BaseItem: { itemScale: 6, canClick: false } }} />
      <Column gap={0}>
        <Row gap={8}>
          <Label name="labDrop" look="light" />
          <Image name="imgZhongZu3" size={34} />
          <Image name="imgZhiYe3" size={34} />
          <Image name="imgHsLv" size={34} />
        </Row>
        <Row gap={8}>
          <Stars name="nowStar" size={26} />
          <Label name="lbStar" look="lightSmall" />
        </Row>
      </Column>
    </Row>
    <Layer grow />
    <Entrance name="btnDetails" icon="scroll" text="common.details" size={64} />
    <Entrance name="btnRank" icon="ranking" text="common.ranking" size={64} />
    <Entrance name="btnReset" icon="yinYang" text="cards.reborn" size={64} />
  </Row>
)

/**
 * At the top of the ladder drawStep hides the arrow and the second icon and empties the second
 * name, which leaves the present stage alone in the centre.
 */
const steps = (
  <Row justify="centre" gap={18} height={76}>
    <Image name="imgNow" size={68} />
    <Label name="lbNow" look="heading" />
    <Image name="imgArrow" image="skin#arrowNext" width={48} height={32} />
    <Image name="imgNext" size={68} />
    <Label name="lbNext" look="heading" tone="power" />
  </Row>
)

/**
 * The children carry no names because updateAttr takes them by position, so icon, name and value
 * have to stay in this order.
 */
const gain = (box: number) => (
  <Row name={`boxAttr${box}`} on="panelLight" height={46} gap={4} padding={[0, 12, 2, 10]} hidden>
    <Image size={30} />
    <Label size={21} grow />
    <Label look="strong" size={22} tone="good" align="right" width={90} />
  </Row>
)

/**
 * The text on the bar is the label lbBarTxt, which drawMaterial fills with held and needed amounts
 * such as 5/20. The whole row disappears when no sage stage is left.
 */
const material = (
  <Row name="boxStarBar" on="panel" height={82} gap={12} padding={[0, 14, 0, 14]}>
    <Icon name="imgCost" size={60} />
    <Column grow gap={2}>
      <Label name="lbItemName" size={22} />
      <Progress name="imgBar" value="lbBarTxt" />
    </Column>
    <Knob name="btnAdd" sign="plus" size={58} />
  </Row>
)

/**
 * The list has no gap and no padding, since offsetOf counts in whole rows of 598. The sage button,
 * the god button and the words for a finished ladder share one row, of which drawStep shows one at
 * a time. The layer nodePB comes last so that it lies over everything else; while it is shown it
 * swallows the touches, which keeps the player from acting during a climb.
 */
const panel = prefab('gui/partner/PartnerHuaShengPanel', () => (
  <Panel gap={0}>
    {who}
    <List name="lst" cell={ladderRow} gap={0} padding={[0, 0, 0, 0]} virtual={false} grow />
    <Column height={500} gap={10} padding={[20, 28, 10, 28]}>
      {paper}
      {steps}
      <Grid columns={2} gap={8} align="stretch">
        {[1, 2, 3, 4].map(gain)}
      </Grid>
      {material}
      <Row justify="centre" height={32}>
        <RichText name="lbStarNeed" size={22} />
      </Row>
      <Row justify="centre" gap={24} height={130}>
        <Row name="boxHs">
          <CostButton name="btnUp" text="huasheng.hs" size="large" with={{ ComBuyButton: { autoHideCosts: true } }} />
        </Row>
        <CostButton name="btnGodUp" text="huasheng.god" size="large" hidden />
        <Row name="boxFull" hidden>
          <Label name="lbFull" text="huasheng.full" look="heading" tone="power" />
          <Label name="lbFullGod" text="huasheng.fullGod" look="heading" tone="power" hidden />
        </Row>
        <Toggle name="checkClick" text="huasheng.remind" />
      </Row>
    </Column>
    <Layer name="nodePB" pin={FILLED} with={{ BlockInput: {} }} hidden />
  </Panel>
))

/**
 * The rows for a skill and for a skin both start hidden, and the window shows one of them at most.
 * The layer imgKuang is just 2 by 2 because it serves as the point to which the looping glow is
 * added from code.
 */
const success = prefab('gui/partner/PartnerHSUpWin', () => (
  <Success>
    <Row justify="centre">
      <FormatCell dark />
    </Row>
    <Row justify="centre" gap={14} height={72}>
      <Image name="imgNowJie" size={60} />
      <Label name="lbJieLeft" look="light" />
      <Image image="skin#arrowNext" width={44} height={28} />
      <Image name="imgNextJie" size={60} />
      <Label name="lbJieRight" look="golden" />
    </Row>
    <Changes cell={<ChangeRow name="attribute" is="PartnerHSUpItem" before="lbNowVal" after="lbNextVal" dark />} />
    <Row name="boxSkill" justify="centre" gap={32} height={112} hidden>
      <Layer width={96} height={96}>
        <SkillIcon name="SkillIcon1" />
        <Layer name="imgKuang" width={2} height={2} />
      </Layer>
      <Column gap={0}>
        <Label name="lbSkillName1" look="golden" />
        <Label name="lbSkillLevel1" look="lightSmall" />
      </Column>
    </Row>
    <Row name="skinNode" justify="centre" hidden>
      <Label name="lbSkin" look="golden" align="centre" />
    </Row>
  </Success>
))

/**
 * Serves as the cell of both lists in the attribute window and of the short list under a single
 * stage.
 */
const fact = (
  <Row name="fact" is="PartnerHSAttrItem" on="panelLight" height={46} gap={8} padding={[0, 10, 2, 10]}>
    <Image name="imgAttr" size={30} />
    <RichText name="lbDec" size={21} />
  </Row>
)
/**
 * Gives the label for an empty list a name made from the list's own, so listAttr1 comes with
 * listAttr1None.
 */
const facts = (name: string, height: number) => (
  <Column gap={0}>
    <List name={name} columns={2} gap={[10, 6]} cell={fact} height={height} hug />
    <Label name={`${name}None`} text="common.empty" tone="inkQuiet" align="centre" hidden />
  </Column>
)

const attributes = prefab('gui/partner/PartnerHSAttrWin', () => (
  <Window title="huasheng.attributes">
    <Label text="common.attrs_basic" look="strong" align="centre" />
    {facts('listAttr1', 120)}
    <Label text="common.attrs_special" look="strong" align="centre" />
    {facts('listAttr2', 120)}
  </Window>
))

/**
 * The line begins 4 beyond the right edge of the icon's layer and ends 64 beyond it. With the
 * layer centred in a column 150 wide, it ends at 30 + 90 + 64 = 184 and so reaches out towards a
 * neighbour on the right.
 */
const stage = prefab('gui/partner/PartnerHuaShengItem', () => (
  <Column name="PartnerHuaShengItem" is="PartnerHuaShengItem" width={150} align="centre" gap={4}>
    <Layer width={90} height={90}>
      <Image name="imgIcon" size={80} />
      <Image name="imgLineL" image="partner10#img_jdt" sliced width={60} height={14} pin={{ right: -64 }} />
    </Layer>
    <Label name="lbName" look="light" align="centre" />
    <List name="lstAttrL" cell={fact} height={54} width={150} />
  </Column>
))

export default [panel, success, attributes, stage]
