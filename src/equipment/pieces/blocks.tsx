// Layouts for gear that is raised with pieces of the same kind: immortal stones, spirits.
import type { Child } from '../../engine/jsx/jsx-runtime'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  FILLED,
  Image,
  ImageButton,
  Label,
  Layer,
  Link,
  List,
  Row,
  TabList,
  Window,
  type Word,
} from '../../ui/blocks'
import { GearIcon, WaysHint } from '../souls/blocks'

/**
 * Cell for one slot. `is` has to match the name under which PieceSlotItem is registered, and that
 * class finds the nodes by their names, so rename both together. The lock starts hidden and is
 * switched by `isShut` with each change of data.
 */
const slot = (
  <Column name="slot" is="PieceSlotItem" width={132} gap={2} align="centre" padding={[8, 0, 6, 0]}>
    <Layer width={97} height={97}>
      <GearIcon step={4} />
      <Image name="imgLock" image="common1#lock" size={40} pin={{ centreX: 0, centreY: 0 }} hidden />
      <ChosenRing />
    </Layer>
    <Label name="labName" look="small" size={21} align="centre" width={126} />
  </Column>
)

/** `lines`: number of lines for its attributes, two in a line */
const piece = (lines: number) => (
  <Row name="piece" is="PieceBagItem" on="row" height={56 + 28 * lines} gap={10} padding={[6, 14, 10, 14]}>
    <ImageButton name="btnIcon" size={91}>
      <GearIcon step={5} />
    </ImageButton>
    <Column grow gap={2}>
      <Label name="labName" look="strong" />
      <Label name="labAttr" look="small" size={20} lines={lines} />
    </Column>
    <Link name="btnMore" text="equip.getMore" />
    <Button name="btnWear" size="row" />
  </Row>
)

/**
 * What may differ between bags. The names of the three parts that the class fills, `listSlots`,
 * `listTabs` and `listPieces`, are fixed in the layout because the class looks them up by these
 * names.
 */
interface BagProps {
  title: Word
  /** nodes between the slots and the list */
  more?: Child
  /**
   * Height of the area that the list of pieces shares with the hint about the ways. The slots,
   * `more` and the tabs stand above it and add to the height of the window, so a bag with a tall
   * `more` may need less here.
   */
  height?: number
  /**
   * Lines of attribute text in each row, which also set the height of the row: 2 lines give 56 +
   * 28 * 2 = 112, and 3 give 140. As the text holds two attributes in a line, 2 lines have room
   * for four attributes.
   */
  lines?: number
}

/** Layout of a `PieceBag`: the slots with their pieces, and a list of pieces for them. */
export const PieceBag = ({ title, more, height = 540, lines = 2 }: BagProps) => (
  <Window title={title} width={660}>
    <List name="listSlots" horizontal gap={10} padding={[4, 4, 4, 4]} cell={slot} height={148} />
    {more}
    <TabList name="listTabs" tabWidth={180} />
    <Layer height={height}>
      <List name="listPieces" cell={piece(lines)} pin={FILLED} />
      <WaysHint />
    </Layer>
  </Window>
)

/**
 * Cell for one attribute, filled by PieceForgeAttrItem. The strip comes first so that the labels
 * lie over it, and it shows on every other row. The two values have a fixed width, which keeps
 * them in columns from row to row, and the name takes the rest. If both values are the same, the
 * item empties `labNow` and hides the arrow, so the value stands once, on the right.
 */
const comparison = (
  <Row name="comparison" is="PieceForgeAttrItem" height={44} gap={8} padding={[0, 20, 0, 20]}>
    <Image name="imgStrip" image="skin#panelLight" sliced pin={FILLED} hidden />
    <Label name="labAttr" grow />
    <Label name="labNow" look="strong" align="right" width={110} />
    <Image name="imgArrow" image="skin#arrowNext" width={36} height={24} />
    <Label name="labNext" look="strong" tone="good" align="right" width={110} />
  </Row>
)

/** Layout of a `PieceForge`: the piece now and at the next level, and the material. */
export const PieceForge = ({ title }: { title: Word }) => (
  <Window title={title}>
    <Row gap={18} height={114}>
      <GearIcon step={1} />
      <Column grow gap={4}>
        <Label name="labName" look="heading" />
        <Row gap={12}>
          <Label name="labLevel" look="strong" />
          <Row name="nextNode" gap={12}>
            <Image image="skin#arrowNext" width={40} height={26} />
            <Label name="labNext" look="strong" tone="good" />
          </Row>
          <Label name="imgTop" text="equip.plaidTop" look="strong" tone="power" hidden />
        </Row>
      </Column>
      <Button name="btnPreview" text="equip.plaidPreview" means="neutral" size="row" />
    </Row>
    <Column on="panel" padding={[8, 8, 10, 8]}>
      <List name="listAttr" gap={0} padding={[0, 0, 0, 0]} cell={comparison} height={44} />
    </Column>
    <Row name="materialNode" justify="centre" gap={40} height={150} align="start">
      <Column width={150} gap={2} align="centre">
        <ImageButton name="btnMaterial" size={108}>
          <GearIcon step={2} item="itemMaterial" invites="imgAddMaterial" />
        </ImageButton>
        <Label name="labMaterial" look="small" align="centre" width={150} />
      </Column>
      <Layer width={64} height={108}>
        <Image image="skin#arrowNext" width={60} height={40} pin={{ centreX: 0, centreY: 0 }} />
      </Layer>
      <Column width={150} gap={2} align="centre">
        <GearIcon step={2} item="itemResult" invites="imgAddResult" />
        <Label name="labResult" look="small" align="centre" width={150} />
      </Column>
    </Row>
    <Buttons>
      <Button name="btnForge" text="equip.hecheng" means="forward" size="large" />
    </Buttons>
  </Window>
)

/**
 * Cell for a piece that can be used up. PieceChoiceItem draws the icon and the name when the data
 * changes, but switches the ring in `onSelected`, so the ring can move without new data.
 */
const choice = (
  <Column name="choice" is="PieceChoiceItem" width={124} gap={2} align="centre" padding={[8, 4, 8, 4]}>
    <Layer width={97} height={97}>
      <GearIcon step={4} />
      <ChosenRing />
    </Layer>
    <Label name="labName" look="small" size={21} align="centre" width={118} />
  </Column>
)

/**
 * Layout of a `PiecePicker`: a hint above a grid of candidates. Four cells of 124 with three gaps
 * of 8 take a width of 520. Without candidates the class hides the hint, and the `empty` words
 * take the place of the pieces. There is no button to confirm, since a click on a piece sends the
 * choice and closes the window.
 */
export const PiecePicker = ({ title, empty }: { title: Word; empty: Word }) => (
  <Window title={title}>
    <Label name="labHint" text="equip.pickMaterial" look="small" align="centre" />
    <List name="listPieces" columns={4} gap={8} cell={choice} height={420} hug empty={empty} />
  </Window>
)
