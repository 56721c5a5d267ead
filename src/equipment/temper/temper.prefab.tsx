/*
 * Builds six window prefabs for tempering gear from JSX blocks and exports them as one array. The
 * markup holds no behaviour: `is` names the class that runs a cell, such as EquipClItem in
 * temperCells.ts, and `name` is the string by which scripts find a node, so a rename has to be
 * made on both sides. Cells are constants handed to the lists of the windows. Later siblings lie
 * over earlier ones, and the bars, the lock over a taken attribute and the hidden cover layers
 * rely on that order.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  CostButton,
  EmptyMark,
  FILLED,
  Holder,
  Image,
  ImageButton,
  Item,
  itemSize,
  Label,
  Layer,
  List,
  Progress,
  Row,
  Stepper,
  Toggle,
  Window,
} from '../../ui/blocks'
import { BonusBar, Finger, Holdings, LineSlot } from './blocks'

const WIDTH = 660
const MIDDLE = { centreX: 0, centreY: 0 }
/**
 * The itemScale goes with the `step` of the Item that gets these props: 5 with step 5 here, as 3
 * goes with step 3 in the other cells. With canClick off, the icon leaves the tap to the cell
 * around it.
 */
const UNTOUCHED = { BaseItem: { itemScale: 5, canClick: false } }

/**
 * The lock image sits inside btnLock, which starts hidden, so neither is seen until EquipClItem
 * shows both nodes for a piece that can't be tempered yet. A tap on the lock then reaches the
 * button, and its handler explains the condition.
 */
const pieceTab = (
  <Layer name="tab" is="EquipClItem" width={118} height={104} with={{ XButton: {} }}>
    <Layer width={itemSize(5)} height={itemSize(5)} pin={MIDDLE}>
      <Item step={5} with={UNTOUCHED} />
      <ChosenRing />
      <ImageButton name="btnLock" size={52} pin={MIDDLE} hidden>
        <Image name="imgLock" image="common1#lock" size={44} pin={MIDDLE} />
      </ImageButton>
    </Layer>
  </Layer>
)

/**
 * A button in spite of its "img" name. It is handed to LineSlot as a child, and EquipClAttrItem
 * shows it just on the next line to open, except at the first place.
 */
const oneKey = <Button name="imgOneKey" text="equip.oneKeyOpen" means="agree" size="small" height={46} />

/**
 * The rate label is called "lbRote" here because EquipClAttrItem looks for that spelling, while
 * the automatic window uses "lbRate". The hidden nodeNoClick fills the window and comes before the
 * Buttons, so when shown it lies over the lists and the toggle but not over the two buttons below.
 * The equipList is as high as its cell, 104.
 */
const tempering = prefab('gui/equip/EquipCuiLianWin', () => (
  <Window title="equip.cl" help gap={14} width={WIDTH}>
    <List
      name="equipList"
      kind="TabBar"
      horizontal
      centre
      virtual={false}
      gap={14}
      padding={[0, 0, 0, 0]}
      cell={pieceTab}
      height={104}
    />
    <Row on="panel" gap={16} padding={[12, 18, 14, 16]}>
      <Item step={3} with={{ BaseItem: { itemScale: 3, canClick: false } }} />
      <Column grow gap={8}>
        <Row gap={14}>
          <Label name="lbName" look="strong" />
          <Label name="lbAttr" grow />
        </Row>
        <BonusBar />
      </Column>
      <Button name="btnOpenAuto" text="equip.fast" means="agree" size="small" hidden />
    </Row>
    <List
      name="lstAttr"
      virtual={false}
      gap={6}
      cell={
        <LineSlot is="EquipClAttrItem" rate="lbRote">
          {oneKey}
        </LineSlot>
      }
      height={326}
    />
    <Row justify="between" height={46}>
      <Toggle name="checkClick" text="equip.warn" />
      <Label name="lbLockTxt" text="equip.allLocked" tone="bad" hidden />
    </Row>
    <Holdings />
    <Layer name="nodeNoClick" pin={FILLED} hidden />
    <Buttons align="end">
      <Button name="btnAotu" text="equip.autoCl" means="neutral" />
      <Finger>
        <CostButton name="btnCl" text="equip.cl" means="forward" stored={false} />
      </Finger>
    </Buttons>
  </Window>
))

/** over an attribute that the piece already has */
const taken = (
  <Layer name="nodeBan" pin={FILLED} hidden>
    <Image image="skin#panelLight" sliced colour="#e8dcc4" opacity={192} pin={FILLED} />
    <Image image="common1#lock" size={32} pin={{ right: 12, centreY: 0 }} />
  </Layer>
)

/**
 * The `taken` cover comes last so that it lies over the check box and the text once nodeBan is
 * shown. In the automatic window's list of height 240, four rows of 52 with three gaps of 6 take
 * 226, so a fifth row has to be scrolled to.
 */
const candidate = (
  <Layer name="candidate" is="CuiLianAutoCheckItem" on="panelLight" height={52} padding={[0, 0, 0, 0]}>
    <Row gap={8} pin={FILLED} padding={[0, 8, 2, 10]}>
      <Image name="checkBox" image="skin#checkOff" size={34} />
      <Label name="lbAttrVal" size={22} grow />
    </Row>
    {taken}
  </Layer>
)

/**
 * The row of lstCheck, the list inside the hidden boxCheck. Six rows of 44 without gaps take 264
 * of its 280. The box is pinned 54 from the bottom of rateShow, which is 50 high, so it opens
 * upwards with 4 to spare.
 */
const quality = (
  <Layer name="quality" is="CuiLianQualityItem" height={44}>
    <Label name="labText" look="strong" align="centre" pin={{ left: 0, right: 0 }} />
  </Layer>
)

/** the target quality, and the list to choose it from */
const target = (
  <Row gap={10} height={56}>
    <Label text="equip.target" />
    <Layer name="rateShow" on="hollow" width={170} height={50} padding={[0, 0, 0, 0]}>
      <Label name="lbQuaDec" look="strong" align="centre" pin={{ left: 12, right: 46 }} />
      <ImageButton name="btnXiaLa" image="research1#btn_zhankai02" size={40} pin={{ right: 4, centreY: 0 }} />
      <Column name="boxCheck" on="panel" width={190} padding={[8, 8, 8, 8]} pin={{ left: -10, bottom: 54 }} hidden>
        <List name="lstCheck" virtual={false} gap={0} cell={quality} height={280} />
      </Column>
    </Layer>
    <Button name="btnChangeModel" text="equip.mode" means="neutral" size="small" />
    <Label name="lbModeTip" look="small" lines={2} grow />
  </Row>
)

/**
 * Both cover layers, nodeNoClick and nodeAutoIng, come before the last row. While nodeAutoIng is
 * shown during a run, it lies over the lists but leaves btnSure above it. The line cells have no
 * one-key button, unlike those of the manual window.
 */
const auto = prefab('gui/equip/CuiLianAutoMadeWin', () => (
  <Window title="equip.autoCl" gap={12} width={WIDTH}>
    <Row on="panel" gap={16} padding={[10, 18, 12, 16]}>
      <Item step={5} />
      <Column grow gap={8}>
        <Label name="lbName" look="strong" />
        <BonusBar />
      </Column>
      <Button name="btnReturn" text="equip.dz" means="neutral" size="small" />
    </Row>
    <List
      name="lstAttr"
      virtual={false}
      gap={4}
      cell={<LineSlot is="CuiLianAutoMadeAttrItem" rate="lbRate" />}
      height={316}
    />
    <List name="lst" virtual={false} columns={3} gap={[8, 6]} cell={candidate} height={240} />
    {target}
    <Label name="lbLockTxt" text="equip.allLocked" tone="bad" align="centre" hidden />
    <Holdings />
    <Layer name="nodeNoClick" pin={FILLED} hidden />
    <Layer name="nodeAutoIng" pin={FILLED} hidden />
    <Row justify="centre">
      <Finger>
        <CostButton name="btnSure" text="equip.autoCl" means="forward" stored={false} />
        <Holder name="nodeRun" width={2} height={2} pin={{ centreX: 0, bottom: 40 }} />
      </Finger>
    </Row>
  </Window>
))

/** the present bonus, over the bonus after the chosen steps */
const growingBar = (
  <Layer height={34}>
    {/* the bar of the chosen steps blinks, and the trough doesn't */}
    <Image image="skin#track" sliced pin={FILLED} />
    <Progress name="barExtra" value="" colour="green" isAbove pin={FILLED} />
    <Progress name="barNow" value="" isAbove pin={FILLED} />
    <Label name="lbAttr" look="count" size={22} align="centre" pin={{ left: 12, right: 12 }} />
  </Layer>
)

/**
 * The growing bar has barNow over barExtra, so with 40 percent now and 55 after the chosen steps,
 * just the part from 40 to 55 shows the green. The Stepper props are node names for its parts, not
 * values. The imgFull mark starts hidden, while nodeAdd and nodeCount are named rows that a script
 * can switch as a whole.
 */
const fast = prefab('gui/equip/CuiLianFastUpWin', () => (
  <Window title="equip.fastCl">
    <Row on="panel" gap={16}>
      <Item step={2} />
      <Column grow gap={10}>
        <Label name="labName" look="strong" />
        {growingBar}
      </Column>
    </Row>
    <Row gap={10} justify="centre" height={44}>
      <Image name="imgAttr" size={38} />
      <Row name="nodeAdd">
        <Label name="lbAttrAdd" look="strong" tone="good" />
      </Row>
      <Image name="imgFull" image="common1_zh#img_yimanji" width={130} height={62} hidden />
    </Row>
    <Column name="nodeCount" align="centre">
      <Stepper minus="btnJian" plus="btnJia" count="editBoxNum" least="btnMin" most="btnMax" />
    </Column>
    <Buttons>
      <CostButton name="btnBuy" text="equip.fastCl" means="forward" />
    </Buttons>
  </Window>
))

/**
 * The lock is a plain image here, not a button as in pieceTab, so a tap on it has no handler of
 * its own.
 */
const pieceCell = (
  <Layer name="piece" is="ClMadeEquipItem" width={itemSize(5)} height={itemSize(5)}>
    <Item step={5} with={UNTOUCHED} />
    <ChosenRing />
    <Image name="imgLock" image="common1#lock" size={44} pin={MIDDLE} hidden />
  </Layer>
)

/**
 * One row for each owner, with a horizontal list of pieces inside the vertical list of the window.
 * The inner list grows to fill the width that the portrait column of 92 leaves.
 */
const owner = (
  <Row name="owner" is="CuiLianMadeItem" on="row" gap={14} height={128} padding={[0, 14, 4, 16]}>
    <Column width={92} gap={2} align="centre">
      <Image name="imgHead" size={80} />
      <Label name="lbName" look="small" size={20} align="centre" width={92} />
    </Column>
    <List name="equipList" horizontal virtual={false} gap={12} cell={pieceCell} height={106} grow />
  </Row>
)

/**
 * The list and the EmptyNode mark are siblings, and nothing in the markup chooses between them, so
 * that is left to the window's script.
 */
const choosePiece = prefab('gui/equip/CuiLianMadeWin', () => (
  <Window title="equip.choosePiece" width={WIDTH}>
    <List name="lst" virtual={false} cell={owner} height={630} hug />
    <EmptyMark name="EmptyNode" text="equip.noTempered" />
    <Buttons>
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

/**
 * The pins of -3 make the ring stand out by 3 on each side, 60 high around a cell of 54. The list
 * leaves 8 between rows, so a ring doesn't touch the next cell; a smaller gap than 3 would make it
 * overlap.
 */
const ownLine = (
  <Layer name="line" is="CuiLianMadeAttrItem" on="panelLight" height={54} padding={[0, 0, 0, 0]}>
    <ChosenRing pin={{ left: -3, right: -3, top: -3, bottom: -3 }} />
    <Row gap={10} pin={FILLED} padding={[0, 14, 2, 14]}>
      <Image name="imgStone" size={30} />
      <Label name="lbAttrName" grow />
      <Label name="lbAttrVal" look="strong" size={24} />
    </Row>
  </Layer>
)

/**
 * Offers an attribute to put in place of a line. As in `candidate`, the cover comes last so that
 * it hides the row when the piece already has the attribute.
 */
const choice = (
  <Layer name="choice" is="CuiLianMadeCheckItem" on="panelLight" height={54} padding={[0, 0, 0, 0]}>
    <Row gap={8} pin={FILLED} padding={[0, 8, 2, 12]}>
      <Image name="imgStone" size={28} />
      <Label name="lbAttrVal" size={22} grow />
      <Image name="checkBox" image="skin#checkOff" size={34} />
    </Row>
    {taken}
  </Layer>
)

/**
 * Holds two lists with different names: lstAttr for the lines of the piece and lst for the new
 * attributes. Three rows of 54 with two gaps of 8 take 178 of the first height, 188, and six rows
 * with five gaps take 364 of the second, 374.
 */
const defineLine = prefab('gui/equip/CuiLianMadeAttrWin', () => (
  <Window title="equip.dz" gap={14} width={WIDTH}>
    <Row on="panel" gap={16} padding={[10, 18, 12, 16]}>
      <Item step={5} />
      <Label name="lbName" look="strong" grow />
      <Button name="btnReturn" text="equip.otherPiece" means="neutral" size="small" />
    </Row>
    <Label text="equip.chooseLine" look="small" />
    <List name="lstAttr" virtual={false} columns={2} gap={[10, 8]} cell={ownLine} height={188} />
    <Label text="equip.chooseNew" look="small" />
    <List name="lst" virtual={false} columns={2} gap={[10, 8]} cell={choice} height={374} />
    <Buttons>
      <CostButton name="btnSure" text="equip.dz" means="forward" />
    </Buttons>
  </Window>
))

/**
 * EquipAttrClItem hides imgCl for the main attribute, which has no quality, and sets the colour of
 * the text.
 */
const shortLine = (
  <Row name="line" is="EquipAttrClItem" height={30} gap={6}>
    <Image name="imgCl" size={24} />
    <Label name="lbAttr" size={21} grow />
  </Row>
)

/**
 * Three rows of 30 take 90 of the 92 that listAttr has, so two columns show six attributes at
 * once.
 */
const tempered = (
  <Row name="tempered" is="EquipCuiLianInfoItem" on="row" gap={14} height={166} align="start" padding={[14, 14, 8, 16]}>
    <Item step={3} with={{ BaseItem: { itemScale: 3, canClick: false } }} />
    <Column grow gap={4}>
      <Label name="labName" look="strong" />
      <List name="listAttr" columns={2} gap={[8, 0]} padding={[0, 0, 0, 0]} cell={shortLine} height={92} />
    </Column>
  </Row>
)

/**
 * Neither listView nor the listAttr in its cell switches `virtual` off, unlike the other lists
 * here.
 */
const information = prefab('gui/equip/EquipCuiLianInfoWin', () => (
  <Window title="equip.clInfo" width={WIDTH}>
    <List name="listView" cell={tempered} height={710} hug />
    <EmptyMark name="imgNothing" text="equip.noLines" />
  </Window>
))

/**
 * The constants are local to the module, so a new window reaches the rest of the program only
 * through this array.
 */
export default [tempering, auto, fast, choosePiece, defineLine, information]
