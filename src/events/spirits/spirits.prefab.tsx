/*
 * Describes the layouts of the screens for lots and spirits as trees of blocks. `DailyDrawPage` is
 * shared by the two windows for daily draws, while the page with the egg has a frame with three
 * panels, each with its own layout. The names of nodes tie the layouts to the code, which looks
 * nodes up by these strings, and `is` names the class registered for a node. Renaming either means
 * changing both sides.
 */
import { PackRow } from '../../commerce/blocks'
import type { Child } from '../../engine/jsx/jsx-runtime'
import { prefab } from '../../engine/jsx/prefab'
import {
  BannerPanel,
  Buttons,
  Column,
  CostButton,
  Currency,
  Entrance,
  FILLED,
  Holder,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  List,
  Page,
  Panel,
  PanelHolder,
  PictureTabs,
  RichText,
  Row,
  Toggle,
  Window,
} from '../../ui/blocks'
import { GoalRow } from '../../welfare/blocks'

/** place of the resting figure and of the animation, which must be the same */
const MIDDLE = { centreX: 0, centreY: 60 }

interface DailyProps {
  /** picture of the scene, from its upper edge */
  place: string
  /** name of the node for the resting figure */
  idle: string
  /**
   * Extra nodes of a single window. They go into the free layer between the currencies and the
   * draw buttons, and are hidden together with them.
   */
  children?: Child
}

/** Layout of a `DailyDrawWin`, a draw that is free once a day. */
function DailyDrawPage({ place, idle, children }: DailyProps) {
  // `nodeFuhua` gathers what disappears during an animation. `effNode` and `blockNode` are its
  // siblings, not its children, so they can be shown while it is hidden. `blockNode` comes last
  // and fills the layer, which lets it catch touches meant for the nodes before it.
  return (
    <Page image={place} imageName="Sprite" centred bare back="btnClose" foot={<Foot />}>
      <Layer grow>
        <Column name="nodeFuhua" pin={FILLED}>
          <Holder name={idle} width={2} height={2} pin={MIDDLE} />
          <Row gap={14} padding={[14, 20, 0, 20]} justify="end">
            <Currency name="itemCost1" width={184} />
            <Currency name="itemCost2" width={184} />
          </Row>
          <Layer grow>
            <Entrance name="btnAward" icon="chestGold" text="hatch.pool" pin={{ right: 18, top: 14 }} />
            {children}
          </Layer>
          <DrawButtons />
        </Column>
        <Holder name="effNode" width={2} height={2} pin={MIDDLE} hidden />
        <Layer name="blockNode" pin={FILLED} with={{ BlockInput: {} }} hidden />
      </Layer>
    </Page>
  )
}

function Foot() {
  // The empty layer takes up the remaining width and so pushes the check box to the right edge.
  return (
    <Row height={96}>
      <Layer grow />
      <Toggle name="toggle" text="hatch.skip" light />
    </Row>
  )
}

function DrawButtons() {
  // The texts and costs are left out, because `DailyDrawWin` fills them in: `drawButtons` sets
  // both buttons and `tellTimeLeft` writes to `labFreeTime`. Despite its name, `btnTen` can also
  // stand for a hundred draws.
  return (
    <Column on="glass" gap={6} padding={[12, 20, 18, 20]}>
      <RichText name="labFreeTime" look="light" size={23} align="centre" height={32} width={600} self="centre" />
      <Buttons gap={48}>
        <CostButton name="btnOnce" means="agree" light />
        <CostButton name="btnTen" light />
      </Buttons>
    </Column>
  )
}

/**
 * `idle` must be the name under which `PrayGodWin` looks up the node for its looping cup.
 */
const lots = prefab('gui/hatch/PrayGodWin', () => <DailyDrawPage place="hatch5_bg#bg_qiuqian" idle="nodeCup" />)

/**
 * `btnGifts` is pinned to the same right edge as the shared `btnAward`, at 160 instead of 14 from
 * the top, so it sits below that button. `richRank` is filled by `drawRank`.
 */
const call = prefab('gui/hatch/XianLingWin', () => (
  <DailyDrawPage place="hatch5_bg#bg_xianling" idle="nwEffNode">
    <Column gap={4} align="centre" pin={{ left: 18, top: 14 }}>
      <Entrance name="btnRank" icon="crown" text="hatch.rank" />
      <RichText name="richRank" look="light" size={22} align="centre" width={150} />
    </Column>
    <Entrance name="btnGifts" icon="gift" text="hatch.gifts" pin={{ right: 18, top: 160 }} />
  </DailyDrawPage>
))

// ---------------------------------------------------------------- possible prizes

const chip = (
  <Column name="chip" is="XianLingBaseItem" height={142} gap={2} align="centre">
    <Item name="BaseItem" step={5} />
    <Label name="labelName" look="lightSmall" size={20} align="centre" width={128} />
    <Label name="labGv" look="lightSmall" size={20} align="centre" width={128} hidden />
  </Column>
)

/**
 * One quality with its chips, four in a row, so 9 chips need three rows. Three rows with two gaps
 * take 3 × 142 + 2 × 6 = 438 of the height of 460. `nodeLine` separates the group from the next
 * and is switched off by the item for the last one.
 */
const group = (
  <Column name="group" is="XianLingAwardItem" gap={8} padding={[10, 12, 12, 12]}>
    <RichText name="labDec" size={23} width={530} />
    <List name="listAward" columns={4} cell={chip} virtual={false} gap={6} height={460} />
    <Image name="nodeLine" image="skin#divider" sliced height={4} />
  </Column>
)

/**
 * The name `labDec` occurs twice: inside a group it is the text of the quality, set by
 * `XianLingAwardItem`, and here it is the explanation, set by the window.
 */
const pool = prefab('gui/hatch/XianLingAwardWin', () => (
  <Window title="hatch.poolTitle" width={672} gap={14}>
    <Column on="lacquer" padding={[8, 8, 8, 8]}>
      <List name="listView" cell={group} height={640} />
    </Column>
    <Row on="lacquer" padding={[12, 20, 14, 20]}>
      <RichText name="labDec" look="light" size={22} width={540} />
    </Row>
  </Window>
))

// ---------------------------------------------------------------- the page with the egg

const page = prefab('gui/hatch/XianLingPage', () => (
  <Page
    image="hatch3_bg#bg_xlfh"
    imageName="bg"
    centred
    bare
    back="btnClose"
    foot={<PictureTabs name="listTab" is="XianLingTabItem" />}
  >
    <Layer grow>
      <PanelHolder
        name="nodeFuhua"
        is="XianLingView"
        prefab="gui/hatch/XianLingView"
        pin={FILLED}
        grow={false}
        hidden
      />
      <PanelHolder
        name="nodeShop"
        is="XianLingShopView"
        prefab="gui/hatch/XianLingShopView"
        pin={FILLED}
        grow={false}
        hidden
      />
      <PanelHolder
        name="nodeTarget"
        is="XianLingTargetView"
        prefab="gui/hatch/XianLingTargetView"
        pin={FILLED}
        grow={false}
        hidden
      />
    </Layer>
  </Page>
))

/**
 * `effNode` stands outside `nodeFuhua0`, so the egg stays visible while `showUI` hides the
 * controls and the heading. It also comes before the controls, which are therefore drawn over the
 * egg. `Sprite` is the heading here, not the background as in the windows for daily draws. `btnLv`
 * is a layer with a button component, so the space around its text reacts to touches too.
 */
const egg = prefab('gui/hatch/XianLingView', () => (
  <Panel>
    <Image name="Sprite" image="hatch3_zh#img_huanling" width={420} height={110} pin={{ top: 20 }} />
    <Holder name="effNode" width={2} height={2} pin={MIDDLE} />
    <Column name="nodeFuhua0" pin={FILLED}>
      <Layer grow>
        <Row on="pill" width={190} height={50} gap={6} padding={[0, 6, 0, 6]} pin={{ left: 18, top: 150 }}>
          <Image name="imgAddEgg" size={42} />
          <Label name="labCount" look="light" size={24} grow align="centre" />
          <Knob name="btnAdd" sign="plus" size={44} />
        </Row>
        <Entrance name="btnAward" icon="chestGold" text="hatch.pool" pin={{ right: 18, top: 140 }} />
      </Layer>
      <Column on="glass" gap={6} padding={[8, 20, 18, 20]}>
        <Row height={60} justify="between">
          <Layer height={60} padding={[12, 12, 12, 12]} name="btnLv" with={{ XButton: {} }}>
            <RichText name="labLvTips" look="light" size={24} />
          </Layer>
          <Toggle name="toggle" text="hatch.skip" light />
        </Row>
        <Buttons gap={48}>
          <CostButton name="btnOnce" means="agree" light />
          <CostButton name="btnTen" light />
        </Buttons>
      </Column>
    </Column>
  </Panel>
))

/**
 * The text for an empty list concerns the case that no pack passes the filter of
 * `XianLingShopView`. Packs that are sold out stay in the list, so they do not lead to it.
 */
const shop = prefab('gui/hatch/XianLingShopView', () => (
  <BannerPanel head={[]}>
    <List name="listView" cell={<PackRow name="pack" is="XianLingShopItem" />} grow empty="hatch.noPacks" />
  </BannerPanel>
))

/**
 * The row comes from the blocks for goals, but `is` attaches `XianLingTargetItem`, which supplies
 * the claim and the jump to the egg.
 */
const targets = prefab('gui/hatch/XianLingTargetView', () => (
  <BannerPanel head={[]}>
    <List name="listView" cell={<GoalRow name="target" is="XianLingTargetItem" />} grow />
  </BannerPanel>
))

/**
 * `chip` and `group` are not listed, as they are cells inside `pool` and no prefabs of their own.
 */
export default [lots, call, pool, page, egg, shop, targets]
