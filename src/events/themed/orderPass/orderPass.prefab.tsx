/*
 * Lays out the event's page with day tabs and tasks, and the framed window with the list of
 * levels. Both contain the same level row, and each list receives its cell as a constant defined
 * above it. Node names tie the layout to the code: `RafterPanel` and the views look nodes up by
 * these strings, and `is` refers to a class by the name given to `register`. Renaming a node
 * therefore means changing both sides.
 */
import type { Child } from '../../../engine/jsx/jsx-runtime'
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  ClaimButton,
  Column,
  FILLED,
  Holder,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  LevelHeads,
  LevelRow,
  List,
  Progress,
  Rewards,
  RichText,
  Row,
} from '../../../ui/blocks'
import { EventView } from '../../blocks'

/** the level of the pass, with further nodes beside it */
function Level({ children }: { children?: Child }) {
  // The bar grows into the width that its fixed neighbours leave, so the page, which passes the
  // pass button as a child, gets a shorter bar than the window would at equal width.
  return (
    <Row on="panel" height={104} gap={12} padding={[6, 16, 8, 16]}>
      <Image name="imgOrder" size={60} />
      <Label name="labelLv" look="heading" size={27} tone="power" width={84} align="centre" />
      <Progress name="pbLevel" value="labelVal" height={30} grow />
      <Knob name="btnAdd" sign="plus" size={62} />
      {children}
    </Row>
  )
}

/**
 * Lock and check mark share one corner and start hidden; `RafterTabItem` decides which is shown.
 */
const day = (
  <Layer name="day" is="RafterTabItem" width={126} height={72}>
    <Image name="btn_weilu_02" pin={FILLED} />
    <Label name="labDay" look="light" size={24} align="centre" pin={{ left: 10, right: 10, centreY: 2 }} />
    <Image name="icon_unlock" image="common1#lock" size={30} pin={{ right: 2, bottom: 2 }} hidden />
    <Image name="check_big_2" image="common1#check_big_2" size={30} pin={{ right: 2, bottom: 2 }} hidden />
  </Layer>
)

/**
 * `RafterTaskItem` fetches the claim button as `btnGet`, a name that `ClaimButton` brings along
 * itself.
 */
const task = (
  <Row name="task" is="RafterTaskItem" on="row" height={150} padding={[8, 16, 10, 20]}>
    <Column grow gap={4}>
      <Label name="labelDesc" look="strong" size={25} />
      <Row>
        <Rewards name="listReward" step={6} centre={false} grow />
      </Row>
    </Column>
    <ClaimButton done="icon_received5" />
  </Row>
)

/**
 * The tiny holder is just an anchor to which `drawEntrance` attaches the effect.
 */
const entrance = (
  <Layer name="orderNode" width={104} height={100}>
    <Holder name="orderEffect" width={2} height={2} pin={{ centreX: 0, centreY: 10 }} />
    <Image image="yunying3_1#img_pass" size={84} pin={{ centreX: 0, top: -6 }} />
    <Label text="yunying.pass" look="strong" size={23} align="centre" pin={{ left: 0, right: 0, bottom: -4 }} />
  </Layer>
)

/**
 * The tab list is 80 high: 72 for a cell and 4 of padding above and below.
 */
const view = prefab('gui/yunying/Yunying3_1', () => (
  <EventView time="labelTime">
    <Level>{entrance}</Level>
    <List name="listTab" horizontal cell={day} gap={6} height={80} padding={[4, 4, 4, 4]} />
    <List name="listView" cell={task} grow />
  </EventView>
))

/**
 * The widths 100 and 290 repeat those of the headings in the window below, so change them together
 * to keep the columns aligned.
 */
const rung = (
  <LevelRow name="rung" is="RafterOrderItem" level="labelNum" height={126} locks>
    <Layer width={100} height={100}>
      <Item name="BaseItem" step={4} pin={{ centreX: 0, centreY: 0 }} />
    </Layer>
    <Rewards name="listReward" width={290} step={4} centre={false} />
  </LevelRow>
)

/**
 * `btnGet` starts hidden beside `btnBuy` and has to be shown by code.
 */
const pass = prefab('gui/yunying/Yunying3_1_1', () => (
  <Layer pin={{ left: 20, right: 20, top: 0, bottom: 0 }}>
    <Image image="skin#window" sliced pin={FILLED} />
    <Column gap={12} pin={{ left: 26, right: 26, top: 26, bottom: 34 }}>
      <Layer height={210}>
        <Image name="bg" width={628} height={210} pin={{ centreX: 0, top: 0 }} />
        <Column width={170} gap={0} align="centre" pin={{ right: 36, top: 16 }}>
          <Image name="imgBigAward" size={128} />
          <Label name="labelName" look="golden" size={25} align="centre" width={190} />
        </Column>
        <Row on="pill" height={44} padding={[0, 16, 0, 16]} pin={{ left: 14, bottom: 12 }}>
          <RichText name="labelTime" look="light" size={22} tone="lightGood" width={250} />
        </Row>
      </Layer>
      <Level />
      <LevelHeads>
        <Label text="events.free" look="strong" align="centre" width={100} />
        <Label text="events.paid" look="strong" tone="good" width={290} />
      </LevelHeads>
      <List name="listView" cell={rung} grow />
      <Row justify="centre">
        <Button name="btnBuy" size="large" means="agree" />
        <Button name="btnGet" size="large" means="forward" text="events.all" hidden />
      </Row>
    </Column>
    <Knob name="btnCloseExt" sign="close" size={68} pin={{ right: -14, top: -16 }} />
  </Layer>
))

export default [view, pass]
