import { prefab } from '../../engine/jsx/prefab'
import { Button, Buttons, Column, Image, Label, Layer, List, Row, Window } from '../../ui/blocks'

const lists = prefab('gui/gm/TestUIPage', () => (
  <Window title="gm.lists">
    <List
      name="TabBar"
      kind="TabBar"
      columns={2}
      virtual={false}
      cell={<Button name="tab" means="neutral" size="row" width={250} />}
      height={180}
    />
    <Layer name="ViewBox" width={536} height={560} />
    <Buttons>
      <Button name="clostBtn" text="common.close" means="neutral" />
    </Buttons>
  </Window>
))

const scroll = prefab('gui/gm/TestScroll', () => (
  <List
    name="TestScroll"
    kind="UiScrollList"
    cell={<Button name="cell" means="neutral" size="row" />}
    width={536}
    height={560}
  />
))

const cell = prefab('gui/gm/TestListItem', () => (
  <Row name="TestListItem" is="TestListItem" on="row" width={520} height={72} padding={[0, 20, 0, 20]}>
    <Label name="count" look="strong" />
  </Row>
))

const figure = prefab('gui/gm/TestSpineWin', () => (
  <Window title="gm.figures">
    <Column on="glass" height={460} align="center" justify="end">
      <Layer width={2} height={60}>
        <node name="spine" components={{ Skeleton: { loop: true } }} />
      </Layer>
    </Column>
    <Buttons>
      <Button name="btnChange" text="gm.nextMove" means="forward" />
    </Buttons>
  </Window>
))

const textures = prefab('gui/gm/AstcTestWin', () => (
  <Window title="gm.textures">
    <Row justify="center" gap={20}>
      {[1, 2, 3].map((place) => (
        <Image name={`img${place}`} size={160} />
      ))}
    </Row>
  </Window>
))

export default [lists, scroll, cell, figure, textures]
