/*
 * Lays out the boat's view, the window that asks for a number, and the window with the server's
 * tasks. The view classes find nodes by `name`, and `is` gives the name under which a cell's class
 * is registered, so a change of either has to be made on both sides. Cells are built once as
 * constants and handed to the lists that repeat them.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Column,
  CostButton,
  Entrance,
  Holder,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  List,
  Progress,
  RichText,
  Row,
  Stepper,
  Window,
} from '../../../ui/blocks'
import { DrawView } from '../../draws/blocks'

/**
 * Width of a cell on the way. Awards and bars share it, along with the gap and the padding, so the
 * same scroll position fits both lists.
 */
const CELL = 118
const HALF = CELL / 2
/** the first bar is in front of its award */
const SIDES = [0, 8, 0, HALF] as const

/**
 * `labelSchedule` is also the name of a label in the view itself. Here it shows the amount for the
 * award, there the amount spent.
 */
const target = (
  <Column name="target" is="BoatTargetItem" width={CELL} gap={4} align="centre">
    <Item name="BaseItem" step={5} />
    <Image name="imgDot" size={26} />
    <Label name="labelSchedule" look="lightStrong" size={22} align="centre" width={CELL - 8} />
  </Column>
)

/**
 * The bar is moved left by half a cell, so it runs from the middle of the award before to the
 * middle of its own. The first cell starts at 59 and its bar at 59 - 59 = 0, which is why the
 * lists have that padding on the left.
 */
const way = (
  <Layer name="way" is="BoatProgressItem" width={CELL} height={14}>
    <Progress name="bar" value="" height={12} pin={{ left: -HALF, right: HALF }} />
  </Layer>
)

/**
 * `listProgress` has no handler of its own; the view moves it along with `listTarget`.
 */
const view = prefab('gui/yunying/Yunying57_1', () => (
  <DrawView
    head={<Image name="imgTitle" width={360} height={84} pin={{ left: 18, top: 4 }} />}
    stage={
      <Layer width={700} height={470}>
        <Image name="imgBoat" image="yunying57_1#img_boat" width={640} height={330} pin={{ bottom: 10 }} />
        <Column on="glass" width={150} gap={4} align="centre" padding={[8, 8, 10, 8]} pin={{ right: 6, top: 0 }}>
          <Label text="things.greatAward" look="golden" size={22} align="centre" />
          <Item name="BaseItem" step={2} />
        </Column>
        <Entrance name="btnGift" icon="friends" text="things.serverTasks" pin={{ left: 6, top: 0 }} />
      </Layer>
    }
  >
    <Layer on="glass" height={184} padding={[10, 10, 8, 10]}>
      <List
        name="listProgress"
        horizontal
        cell={way}
        gap={0}
        height={20}
        padding={SIDES}
        pin={{ left: 10, right: 10, top: 117 }}
      />
      <List
        name="listTarget"
        horizontal
        cell={target}
        gap={0}
        height={166}
        padding={SIDES}
        pin={{ left: 10, right: 10, top: 10 }}
      />
    </Layer>
    <Row on="glass" height={116} padding={[8, 22, 12, 22]} justify="between">
      <Row gap={8} width={190}>
        <Image name="imgCost" size={44} />
        <Label name="labelCost" look="lightStrong" size={28} grow />
        <Knob name="btnAdd" sign="plus" size={60} />
      </Row>
      <Button name="btnHit" text="yunying.jigu" means="forward" size="large" />
      <Column gap={0} width={110} align="centre">
        <Label text="things.spent" look="lightSmall" align="centre" />
        <Label name="labelSchedule" look="golden" size={30} align="centre" width={110} />
      </Column>
    </Row>
  </DrawView>
))

/**
 * The names in the stepper have to match `COUNT_CONTROLS.steps`, through which the window's class
 * reaches them.
 */
const count = prefab('gui/yunying/Yunying57SelectedCostWin', () => (
  <Window title="yunying.jigu">
    <Column align="centre" gap={8}>
      <Item name="BaseItem" />
      <Label name="labName" look="strong" align="centre" />
    </Column>
    <Stepper minus="btnJian" plus="btnJia" count="editBoxNum" least="btnMin" most="btnMax" />
    <Row justify="centre">
      <CostButton name="BuyButton" text="common.sure" means="forward" />
    </Row>
  </Window>
))

/**
 * Width of a task in both lists. With the same gap too, the owners stand right above their award.
 * Two tasks take 290 + 12 + 290 = 592 of the window's 690.
 */
const SLOT = 290
/**
 * `imgCard` stays hidden until the cell's class finds that the item is a calling card. `nodeThing`
 * is little more than a point, from which the effect is placed by its offset.
 */
const owners = (
  <Column name="owners" is="BoatOwnersItem" width={SLOT} gap={6} align="centre">
    <Layer on="lacquer" width={SLOT} height={330}>
      <Image image="skin#rays" size={280} opacity={150} />
      <Image name="imgCard" width={240} height={130} hidden />
      <Holder name="nodeThing" width={2} height={2} />
    </Layer>
    <RichText name="labelCount" size={24} align="centre" width={SLOT - 10} />
  </Column>
)

/**
 * The description has a fixed height for three lines, so that the buttons of all tasks stay level
 * whatever the length of their texts.
 */
const award = (
  <Column name="award" is="BoatTaskItem" on="panelLight" width={SLOT} gap={8} align="centre" padding={[12, 12, 16, 12]}>
    <Label name="labelDesc" look="body" size={22} align="centre" lines={3} width={SLOT - 28} height={92} />
    <Item name="BaseItem" />
    <Button name="btnGain" text="explore.lingqu" means="forward" size="row" taps="give" />
  </Column>
)

const tasks = prefab('gui/yunying/Yunying57_1_1', () => (
  <Window title="things.serverTasks" width={690} open>
    <Knob name="btnCloseExt" sign="close" size={68} pin={{ right: -14, top: -16 }} />
    <List name="labelNode" horizontal centre virtual={false} cell={owners} gap={12} height={384} />
    <List name="itemNode" horizontal centre virtual={false} cell={award} gap={12} height={330} />
  </Window>
))

/**
 * The cells aren't listed, since they are part of the prefabs whose lists use them.
 */
export default [view, count, tasks]
