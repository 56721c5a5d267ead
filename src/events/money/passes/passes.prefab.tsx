/*
 * Lays out three event panels: a pass with figures in its scene, an order with paid columns, and a
 * fund. The views find their nodes by `name`, and `is` names the registered class that drives a
 * list's cell, so both must stay the same as in the view files. Parts marked `hidden` wait for the
 * view or item to show them.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Button, Column, FILLED, Image, Item, Label, Layer, List, Rewards, Row } from '../../../ui/blocks'
import { EventView } from '../../blocks'
import { TwoTracks } from '../../days/blocks'

/**
 * Shared by the tabs of the pass and the order. The picture fills the whole cell, and both tab
 * classes set it under the name `imgIcon`.
 */
const pictureTab = (is: string, width = 170) => (
  <Layer name="tab" is={is} width={width} height={68} with={{ XButton: {} }}>
    <Image name="imgIcon" pin={FILLED} />
  </Layer>
)

// ---------------------------------------------------------------- a pass for looks

/** Place of a figure. A tap explains its look. */
const figure = (name: string, centreX: number) => (
  <Layer name={name} width={170} height={250} pin={{ centreX, bottom: 30 }} />
)

/**
 * A single figure stands at 100, the centre of the stage. A pair stands at 30 and 170, 70 to
 * either side of it. `btnSee` starts hidden and appears only for a tier with a `fight_id`.
 */
const look = (
  <Layer pin={FILLED}>
    <Image image="skin#rays" size={440} opacity={120} pin={{ centreX: 100, bottom: -60 }} />
    <Image image="skin#stage" width={340} height={120} pin={{ centreX: 100, bottom: 8 }} />
    {figure('nodeSke', 100)}
    {figure('nodeSke1', 30)}
    {figure('nodeSke2', 170)}
    <Image name="imgTitle" width={300} height={84} pin={{ left: 24, top: 10 }} />
    <Row on="glass" gap={10} height={50} padding={[0, 20, 4, 16]} pin={{ left: 28, top: 98 }}>
      <Label name="labTypeName" look="light" size={22} />
      <Label name="labName" look="golden" size={26} />
    </Row>
    <List
      name="listTab"
      horizontal
      cell={pictureTab('ZhanlinTabItem', 150)}
      width={330}
      height={76}
      padding={[4, 4, 4, 4]}
      pin={{ left: 22, top: 156 }}
    />
    <Button name="btnSee" text="money.see" means="danger" size="small" pin={{ right: 16, bottom: 26 }} hidden />
  </Layer>
)

/**
 * The scene holds all that is special to this pass; the day list comes from the shared `TwoTracks`
 * block.
 */
const pass = prefab('gui/yunying/Yunying28_1', () => (
  <EventView height={320} scene={look}>
    <TwoTracks />
  </EventView>
))

// ---------------------------------------------------------------- an order with paid columns

const COLUMN = 134
/**
 * Used by the headings, the day rows and the indent of the buy buttons, so that the columns line
 * up. Change it here and not in one of them.
 */
const DAY_NUMBER = 84
/**
 * The labels are named by number because the view fills them by position, as `descNode.0` to
 * `descNode.4`.
 */
const headings = (
  <Row name="descNode" gap={6} padding={[0, 12, 0, 8]}>
    <Label name="0" look="strong" size={24} align="centre" width={DAY_NUMBER} />
    <Label name="1" look="strong" size={24} align="centre" width={COLUMN} />
    {['2', '3', '4'].map((name) => (
      <Label name={name} look="strong" size={24} tone="good" align="centre" width={COLUMN} />
    ))}
  </Row>
)

/**
 * The progress line starts at 94 and is 70 high in a row of 126, so it ends at 164 and reaches 38
 * into the next row, towards that row's medal. The award items are named `awardItem0` to
 * `awardItem3`, which the item class builds from the column number.
 */
const day = (
  <Row name="day" is="Yunying60Item" height={126} gap={6}>
    <Layer width={DAY_NUMBER} height={126}>
      <Layer name="progressNode" width={12} height={70} pin={{ top: 94 }}>
        <Image image="skin#track" sliced width={12} height={70} />
        <Image name="img_qitian_04" image="skin#fillGold" sliced width={8} height={66} hidden />
      </Layer>
      <Image image="skin#medal" size={72} />
      <Label name="labelIndex" look="golden" size={28} align="centre" pin={{ left: 4, right: 4 }} />
    </Layer>
    <Row on="row" grow gap={6} padding={[4, 12, 8, 8]}>
      {[0, 1, 2, 3].map((column) => (
        <Layer width={COLUMN} height={104}>
          <Item name={`awardItem${column}`} step={3} />
        </Layer>
      ))}
    </Row>
  </Row>
)

/** button that sells a column, below that column */
const tier = (
  <Layer name="tier" is="Yunying60BuyItem" width={COLUMN} height={78}>
    <Button name="btnBuy" size="row" means="agree" width={COLUMN} />
  </Layer>
)

/**
 * The buy buttons are indented by 84 + 134 + 20 = 238 to start under the first paid column. The 20
 * stands for the 8 of left padding and two gaps of 6 in the headings, so it must change together
 * with them. The free column above the indent has no button.
 */
const order = prefab('gui/yunying/Yunying60_1', () => (
  <EventView time={null} scene={<Image name="bg_top" width={720} height={300} pin={{ top: 0 }} />}>
    <List name="listTab" horizontal centre cell={pictureTab('Yunying60TabItem')} height={76} padding={[4, 4, 4, 4]} />
    {headings}
    <List name="listView" cell={day} grow />
    <Row padding={[0, 12, 0, DAY_NUMBER + COLUMN + 20]}>
      <List name="listBtn" horizontal cell={tier} gap={6} height={86} padding={[4, 0, 4, 0]} grow />
    </Row>
  </EventView>
))

// ---------------------------------------------------------------- a fund

const fundDay = (
  <Row name="fundDay" is="Yunying62Item" on="row" height={150} gap={14} padding={[8, 16, 10, 20]}>
    <Column grow gap={6}>
      <Label name="Label" look="strong" size={25} />
      <Rewards name="listAward" width={360} step={5} centre={false} self="start" />
    </Column>
    <Layer width={150} height={80}>
      <Button name="btnGain" size="row" pin={{ centreX: 0, centreY: 0 }} />
      <Image name="lockNode" image="common1#lock" size={36} pin={{ centreX: 0, centreY: 4 }} hidden />
      <Image name="icon_received5" image="common1_zh#img_yilingqu" width={110} height={74} hidden />
    </Layer>
  </Row>
)

/**
 * The name `Label` occurs twice: the panel fills the one in the head, and `Yunying62Item` the one
 * in each row. In a row, the button, the lock and the received mark share one box, and the day's
 * state decides which of them show.
 */
const fund = prefab('gui/yunying/Yunying62_1', () => (
  <EventView time={null}>
    <Row on="panel" height={100} gap={16} padding={[8, 18, 10, 20]}>
      <Label name="Label" look="strong" size={24} grow lines={2} />
      <Button name="btnRecharge" size="medium" means="forward" />
    </Row>
    <List name="listView" cell={fundDay} grow />
  </EventView>
))

/**
 * The three prefabs are exported as a list, each with its own path.
 */
export default [pass, order, fund]
