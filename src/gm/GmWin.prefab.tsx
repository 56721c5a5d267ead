/*
 * Lays out two windows as trees of ready-made blocks: one with tabs, a search box, a list of
 * items, a grid of presets and rows of buttons, the other with a figure above two text boxes.
 * Names tie the layout to the code: GmWin, GmListItem and GmSpineWin find each element by its
 * `name`, so a name changed here has to change there too.
 */
import { prefab } from '../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  Holder,
  Input,
  Knob,
  Label,
  Layer,
  List,
  Page,
  Row,
  TabCell,
  TabList,
  Window,
} from '../ui/blocks'

/**
 * `is` names the class that GmListItem.ts registers. The star box begins hidden; the cell shows it
 * for kinds of items with stars.
 */
const thing = (
  <Row name="thing" is="GmListItem" on="glass" height={84} gap={10} padding={[0, 12, 0, 20]}>
    <Label name="labInfo" look="light" size={23} lines={2} grow />
    <Input name="edbStar" text="gm.star" digits width={96} align="centre" hidden />
    <Input name="edbCount" text="gm.count" digits width={150} align="centre" />
    <Knob name="btnAdd" sign="plus" size={56} />
  </Row>
)

/**
 * `face` and `words` of the tab cell match the fields of GmTabItem. The preset buttons have no
 * text here, because GmWin labels each one as it is rendered.
 */
const win = prefab('gui/gm/GmWin', () => (
  <Page place="garden" title="gm.title" bare>
    <Column grow gap={10} padding={[10, 20, 16, 20]}>
      <TabList name="listTab" cell={<TabCell is="GmTabItem" face="imgBg" words="labTab" width={76} />} />
      <Row gap={10}>
        <Input name="edbSearch" text="gm.hint" grow />
        <Button name="btnSearch" text="gm.search" means="neutral" size="row" />
      </Row>
      <List name="listGm" cell={thing} grow empty="common.empty" />
      <List name="listBtn" cell={<Button name="preset" means="neutral" size="small" />} columns={4} height={224} />
      <Row gap={10} justify="centre">
        <Button name="btnGuanka" text="gm.stage" means="neutral" size="row" />
        <Button name="btnTime" text="gm.time" means="neutral" size="row" />
        <Button name="btnFPS" text="gm.frames" means="neutral" size="row" />
        <Button name="btnSp" text="gm.figures" means="neutral" size="row" />
      </Row>
      <Buttons>
        <Button name="btnFight" text="gm.fight" means="danger" />
        <Button name="btnGm" text="gm.send" means="forward" />
      </Buttons>
    </Column>
  </Page>
))

/**
 * The figure is added inside mNode, so the scale of the node around it doubles the figure's size.
 */
const figures = prefab('gui/gm/GmSpineWin', () => (
  <Window title="gm.figures">
    <Column on="glass" height={520} align="centre" justify="end">
      <Layer width={2} height={60}>
        <node name="twice as large" scale={[2, 2]}>
          <Holder name="mNode" width={2} height={2} />
        </node>
      </Layer>
    </Column>
    <Row gap={10}>
      <Input name="edbId" text="gm.figure" grow />
      <Input name="edbSuffix" text="gm.suffix" width={180} />
    </Row>
    <Buttons>
      <Button name="btnPlay" text="gm.play" means="forward" />
    </Buttons>
  </Window>
))

export default [win, figures]
