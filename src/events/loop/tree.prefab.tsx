/*
 * Lays out the page of the wishing tree, the panel on it, and the window with the pool of prizes.
 * The page reserves a hidden place that is filled from the path under which the panel is built
 * below. The window nests two lists: its cells are sections, and each section has a list of
 * prizes.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Column,
  CostButton,
  Entrance,
  FILLED,
  Holder,
  Icon,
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

/**
 * The holder has the name `tree`, like the `panel` of this group in `LOOP_GROUPS`. It stays hidden
 * until it is chosen.
 */
const page = prefab('gui/actLoop/ActLoopTreePage', () => (
  <Page place="isles" bare back="btnClose" foot={<PictureTabs name="iconList" is="LoopTabItem" />}>
    <Layer grow>
      <PanelHolder
        name="tree"
        is="ActLoopTreeView"
        prefab="gui/actLoop/ActLoopTreeView"
        grow={false}
        pin={FILLED}
        hidden
      />
    </Layer>
  </Page>
))

/** height of the hill that is hidden behind the buttons */
const HILL = 262

/** on short phones the top of the tree is behind the bar of the game */
const oldTree = (
  <Layer pin={{ left: 0, right: 0, top: 0, bottom: -HILL }} with={{ Mask: {} }}>
    <Layer name="imgTree" width={720} height={720} pin={{ centreX: 0, bottom: HILL }}>
      <Image image="timelimit#img_tree" width={720} height={960 + HILL} pin={{ bottom: -HILL }} />
      <Holder name="nodeWishes" width={2} height={2} pin={{ centreX: 0, bottom: 480 }} />
    </Layer>
  </Layer>
)

/**
 * The upper layer takes the spare height, but at least 510, while the column with the buttons
 * keeps its own. The picture of the tree is 960 + 262 = 1222 high and reaches 262 below the upper
 * layer, so the column must come after it to cover the hill. `btnRank` and `labPlace` are the
 * names that `drawLoopRank` uses without being told. `newCard` lies beside its button in a layer
 * of fixed size, which lets it be shown without moving anything.
 */
const tree = prefab('gui/actLoop/ActLoopTreeView', () => (
  <Panel gap={10}>
    <Layer grow minHeight={510}>
      {oldTree}
      <Row height={70} padding={[12, 20, 0, 28]} pin={{ left: 0, right: 0, top: 0 }}>
        <Row on="pill" height={46} gap={6} padding={[0, 20, 0, 6]}>
          <Icon icon="limited" size={40} />
          <Label name="labTime" look="light" size={23} tone="lightGood" />
        </Row>
        <Layer grow />
        <Knob name="btnHelp" sign="help" size={64} />
      </Row>
      <Image name="imgFt" image="timelimit#img_ft" size={200} flip pin={{ right: 130, bottom: 60 }} hidden />
      <Image image="timelimit#img_13" width={380} height={100} pin={{ top: 80 }} />
      <Column gap={14} pin={{ right: 18, top: 90 }}>
        <Entrance name="btnPrizes" icon="chestGold" text="actLoop.prizes" />
        <Layer width={108} height={130}>
          <Entrance name="btnZhanling" icon="ticket" text="actLoop.card" />
          <Image name="newCard" image="common1#red_01" size={28} pin={{ right: 8, top: 2 }} hidden />
        </Layer>
      </Column>
      <Column gap={4} align="centre" pin={{ left: 18, top: 90 }}>
        <Entrance name="btnRank" icon="crown" text="actLoop.rank" />
        <RichText name="labPlace" look="light" size={22} align="centre" width={150} />
      </Column>
    </Layer>
    <Column on="glass" gap={10} padding={[14, 24, 18, 24]}>
      <RichText name="labSure" look="light" size={25} align="centre" width={600} />
      <Row justify="centre" gap={40} align="end">
        <CostButton name="btnOne" means="agree" light />
        <CostButton name="btnTen" means="forward" light />
      </Row>
      <Row justify="centre">
        <Toggle name="toggleSkip" text="actLoop.skip" light />
      </Row>
    </Column>
  </Panel>
))

/**
 * One prize: the item, its name and its chance. The labels have a fixed width, so that a long name
 * doesn't push the neighbouring columns aside.
 */
const prize = (
  <Column name="prize" is="ActLoopTreeBaseItem" height={154} gap={2} align="centre">
    <Item name="BaseItem" step={5} />
    <Label name="labName" look="small" size={20} align="centre" width={128} />
    <Label name="labChance" look="small" size={20} align="centre" width={128} />
  </Column>
)

/**
 * Three rows of prizes take 3 × 154 + 2 × 6 = 474. With the gap of 8 that leaves 66 of the 548 for
 * the title; a fourth row would need 160 more, and has to be scrolled to.
 */
const section = (
  <Column name="section" is="ActLoopTreeAwardItem" height={548} gap={8}>
    <Label name="labText" look="strong" align="centre" />
    <List name="listPrize" columns={4} cell={prize} grow gap={6} />
  </Column>
)

/**
 * The list is 560 high and a section 548, so about one section is visible at a time. Whoever
 * changes one height should look at the other.
 */
const pool = prefab('gui/actLoop/ActLoopTreeAwardWin', () => (
  <Window title="actLoop.pool" width={660}>
    <List name="listView" cell={section} height={560} />
  </Window>
))

export default [page, tree, pool]
