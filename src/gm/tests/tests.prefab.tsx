/*
 * Five prefabs for developer demos: a page of list demos, a bare scroll list, a list row, a window
 * with a skeleton figure and a window with three images. Each is registered under its own path.
 * The tests beside this code find nodes by name, such as `TabBar`, `ViewBox` and `btnChange`, so a
 * renamed node also needs a change there.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Button, Buttons, Column, FILLED, Image, Label, Layer, List, Page, Row, Window } from '../../ui/blocks'

const tab = (
  <Layer name="tab" with={{ TestTab: {} }} width={250} height={72}>
    <Image name="xbg" image="skin#button-blue" sliced pin={FILLED} />
    <Label name="xtxt" look="light" size={24} align="centre" pin={{ left: 16, right: 16, centreY: 3 }} />
  </Layer>
)

/**
 * `ViewBox` is empty here and takes the height that the tabs and the button leave; the demos
 * become its children at run time. The test taps `clostBtn` under exactly this spelling.
 */
const lists = prefab('gui/gm/TestUIPage', () => (
  <Page place="garden" title="gm.lists" bare>
    <Column grow gap={10} padding={[16, 0, 20, 0]}>
      <Row justify="centre">
        <List name="TabBar" kind="TabBar" columns={2} virtual={false} cell={tab} width={536} height={160} />
      </Row>
      <Layer name="ViewBox" grow />
      <Buttons>
        <Button name="clostBtn" text="common.close" means="neutral" />
      </Buttons>
    </Column>
  </Page>
))

const scroll = prefab('gui/gm/TestScroll', () => (
  <List name="TestScroll" kind="UiScrollList" cell={<Button name="cell" means="neutral" size="row" />} pin={FILLED} />
))

const cell = prefab('gui/gm/TestListItem', () => (
  <Row name="TestListItem" is="TestListItem" on="row" width={640} height={72} padding={[0, 20, 0, 20]}>
    <Label name="count" look="strong" />
  </Row>
))

/**
 * The small layer sits centred at the lower end of the glass column and places the `spine` node
 * inside it.
 */
const figure = prefab('gui/gm/TestSpineWin', () => (
  <Window title="gm.figures">
    <Column on="glass" height={460} align="centre" justify="end">
      <Layer width={2} height={60}>
        <node name="spine" scale={[2.6, 2.6]} components={{ Skeleton: { loop: true } }} />
      </Layer>
    </Column>
    <Buttons>
      <Button name="btnChange" text="gm.nextMove" means="forward" />
    </Buttons>
  </Window>
))

/**
 * The places 1 to 3 give the names `img1` to `img3`; no picture is set here.
 */
const textures = prefab('gui/gm/AstcTestWin', () => (
  <Window title="gm.textures">
    <Row justify="centre" gap={20}>
      {[1, 2, 3].map((place) => (
        <Image name={`img${place}`} size={160} />
      ))}
    </Row>
  </Window>
))

export default [lists, scroll, cell, figure, textures]
