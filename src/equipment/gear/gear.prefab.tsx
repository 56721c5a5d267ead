/*
 * Builds three gear windows as prefabs: the break of a piece with its gains, the tips of one
 * piece, and the tips of the suits. Each list cell is a constant declared above its window and
 * handed over through `cell`. Parts are looked up by `name`, and `is` names the component of a
 * cell, so renaming either cuts the link to the code that fills it.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  CostButton,
  Icon,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  List,
  RichText,
  Row,
  Tip,
  Window,
} from '../../ui/blocks'
import { GearHead } from '../tips/blocks'

/**
 * The name, the arrow and the next value have fixed widths and only `labNow` grows, so the arrows
 * stand in line from row to row.
 */
const gain = (
  <Row name="gain" is="EquipBreakLvItem" height={46} gap={8} padding={[0, 18, 0, 18]}>
    <Image name="imgBg" image="skin#panelLight" sliced pin={{ left: 0, right: 0, top: 0, bottom: 0 }} />
    <Label name="labName" width={170} />
    <Label name="labNow" look="strong" align="right" grow />
    <Image image="skin#arrowNext" width={40} height={26} />
    <Label name="labNext" look="strong" tone="good" width={130} />
  </Row>
)

/**
 * Two gains fit into the list without moving it: 2 * 46 + 2 = 94 of its height of 106.
 */
const breakWindow = prefab('gui/equip/EquipBreakLvWin', () => (
  <Window title="equip.breakTitle">
    <Row justify="centre" gap={36}>
      <Item name="item1" />
      <Image image="skin#arrowNext" width={64} height={42} />
      <Item name="item2" />
    </Row>
    <List name="listGain" cell={gain} gap={2} height={106} />
    <Buttons align="end">
      <Button name="btnCancal" text="common.cancel" means="neutral" />
      <CostButton name="btnSure" text="equip.jinjie" means="forward" stored={false} />
    </Buttons>
  </Window>
))

/**
 * Shares the component `EquipTipAttrItem` with the cell in PieceRow.tsx, so `lbName` and `lbValue`
 * must keep the same names in both.
 */
const line = (
  <Row name="line" is="EquipTipAttrItem" height={28} gap={10}>
    <Label name="lbName" look="light" size={22} />
    <Label name="lbValue" look="light" size={22} />
  </Row>
)

/**
 * `boxButtons` holds all the buttons, so they can be taken away together, as for a piece without a
 * wearer. `boxCl` does the same for the tempering button and its help sign. The height of `listCl`
 * is that of five lines: 5 * 28 = 140.
 */
const tips = prefab('gui/equip/EquipTipsWin', () => (
  <Tip>
    <GearHead>
      <RichText name="richLevel" look="lightSmall" />
    </GearHead>
    <RichText name="richAttr" look="light" />
    <List name="listCl" cell={line} gap={0} padding={[0, 0, 0, 0]} height={140} />
    <Column name="boxSuit" on="glass" gap={6}>
      <Label name="labSuit" look="golden" size={24} />
      <Row gap={20} align="start">
        <RichText name="richSuit" look="lightSmall" width={210} />
        <RichText name="richNote" look="lightSmall" grow />
      </Row>
    </Column>
    <RichText name="richDesc" look="lightSmall" />
    <Label name="labLock" look="lightSmall" tone="lightQuiet" align="centre" />
    <Row name="boxButtons" gap={14} justify="centre" align="end">
      <Button name="btnReset" text="common.reset" means="neutral" width={140} height={72} />
      <Row name="boxCl" gap={6} align="centre">
        <Button name="btnCl" text="equip.cl" means="agree" width={146} height={72} />
        <Knob name="btnHelpCl" sign="help" size={48} />
      </Row>
      <CostButton name="btnUp" light size="row" text="equip.strengthTxt" stored={false} narrow width={170} />
    </Row>
  </Tip>
))

const suit = (
  <Row name="suit" is="EquipSuitTipsItem" on="glass" height={96} gap={16} padding={[6, 18, 10, 14]}>
    <Layer width={70} height={70}>
      <Image name="imgBg" pin={{ left: 0, right: 0, top: 0, bottom: 0 }} />
      <Icon icon="robe" size={50} />
    </Layer>
    <Column grow gap={4}>
      <Label name="labName" look="lightStrong" size={25} />
      <Row gap={24}>
        <Label name="labAttr1" look="lightSmall" width={190} />
        <Label name="labAttr2" look="lightSmall" width={190} />
      </Row>
    </Column>
  </Row>
)

/**
 * The list shows exactly two suits at a time: 2 * 96 + 8 = 200.
 */
const suitTips = prefab('gui/equip/EquipSuitTipsWin', () => (
  <Tip>
    <Row gap={4}>
      <Label text="equip.suitTotal" look="golden" />
      <Label name="labTotal" look="light" grow />
    </Row>
    <List name="listSuit" cell={suit} gap={8} padding={[0, 0, 0, 0]} height={200} />
  </Tip>
))

export default [breakWindow, tips, suitTips]
