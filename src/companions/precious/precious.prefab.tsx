/*
 * Lays out the treasure screens and exports them as a list of prefabs. Names are the link to the
 * code: components look up nodes by `name`, and `is` puts a registered class on a node, so a name
 * changed here has to be changed there as well. The cells of lists are constants of their own,
 * which a prefab passes to `cell`.
 */
import { LING_QI } from '../../app/items/things'
import { prefab } from '../../engine/jsx/prefab'
import { TipBlock } from '../../equipment/tips/blocks'
import {
  Button,
  Buttons,
  Column,
  CostButton,
  EmptyMark,
  FILLED,
  Holder,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  List,
  Page,
  Progress,
  RichText,
  Row,
  Stars,
  Tip,
  Window,
} from '../../ui/blocks'
import { UnlockNewsFrame } from '../growth/frames'

/**
 * Shared by the detail tip and the growth window, where the item is shown at full scale and
 * doesn't react to clicks.
 */
const STILL = { BaseItem: { itemScale: 1, canClick: false } }
/**
 * Size of one slot. `HEIGHT` also sets the height of the row around the slots. Three slots with
 * two gaps of 8 need a width of 3 × 210 + 16 = 646.
 */
const [WIDTH, HEIGHT] = [210, 266]

/**
 * Builds one of three equal slots. Only the outer name differs, so names such as `imgTreasure`
 * occur three times in a row and have to be looked up from within their slot. The tag starts
 * hidden.
 */
const slot = (name: string) => (
  <Layer name={name} is="PreciousSlot" width={WIDTH} height={HEIGHT}>
    <Layer name="btnSlot" pin={{ left: 4, right: 4, top: 0, bottom: 0 }} with={{ XButton: {} }}>
      <Image name="imgStand" width={180} height={64} pin={{ centreX: 0, bottom: 62 }} />
      <Holder name="nodeGlow2" width={2} height={2} pin={{ centreX: 0, bottom: 110 }} />
      <Image name="imgTreasure" size={132} pin={{ centreX: 0, bottom: 96 }} />
      <Holder name="nodeGlow1" width={2} height={2} pin={{ centreX: 0, bottom: 150 }} />
      <Stars name="stars" size={26} pin={{ centreX: 0, bottom: 34 }} />
      <Label name="labName" look="strong" size={23} align="centre" pin={{ left: 2, right: 2, bottom: 2 }} />
    </Layer>
    <Layer name="tag" width={104} height={36} on="pill" pin={{ centreX: 0, top: 6 }} hidden>
      <Holder name="nodeGlow" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
      <Label name="labTag" look="golden" size={22} align="centre" pin={{ left: 6, right: 6 }} />
    </Layer>
  </Layer>
)

/**
 * One cell serves both kinds of row: `PrecioussItem` shows `header` or `treasures` and hides the
 * other. The header is 46 high and the slots are 266, which is why the list of the page is marked
 * `uneven`.
 */
const treasures = (
  <Column name="entry" is="PrecioussItem" gap={0} padding={[0, 0, 6, 0]}>
    <Layer name="header" height={46}>
      <Image name="imgQuality" pin={FILLED} />
      <Label name="labQuality" look="lightStrong" align="centre" pin={{ left: 30, right: 30 }} />
    </Layer>
    <Row name="treasures" gap={8} height={HEIGHT} justify="centre">
      {['slot1', 'slot2', 'slot3'].map(slot)}
    </Row>
  </Column>
)

/**
 * `btnAtlas` is a layer with an `XButton` on it, so that the title, the level and the bar together
 * act as one button. The bar and its label have the same names as in the atlas window.
 */
const page = prefab('gui/precious/PreciousPage', () => (
  <Page place="waterfall" title="precious.title" costs={[LING_QI]}>
    <Row on="panel" height={104} gap={18} padding={[10, 16, 12, 20]}>
      <Label name="labPower" look="strong" tone="power" width={210} />
      <Layer name="btnAtlas" grow height={80} with={{ XButton: {} }}>
        <Column pin={FILLED} gap={4} justify="centre">
          <Row gap={10}>
            <Label text="precious.atlas" look="strong" size={24} />
            <Label name="labAtlasLevel" look="strong" tone="good" grow />
          </Row>
          <Progress name="barAtlas" value="labAtlas" />
        </Column>
      </Layer>
    </Row>
    <List name="listView" uneven gap={6} cell={treasures} grow />
  </Page>
))

/**
 * `labNow` takes the spare width, while the next value and the difference have fixed widths of 92
 * and 110, so these columns line up from row to row. `PreciousTuJianItem` hides them together with
 * the arrow through `nextNode`.
 */
const gain = (
  <Layer name="gain" is="PreciousTuJianItem" height={50}>
    <Image name="imgStrip" image="skin#panelLight" sliced pin={FILLED} />
    <Row pin={{ left: 16, right: 16, top: 0, bottom: 4 }} gap={8}>
      <Label name="labNow" grow />
      <Row name="nextNode" gap={8}>
        <Image image="skin#arrowNext" width={36} height={24} />
        <Label name="labNext" look="strong" align="right" width={92} />
        <Label name="labMore" tone="good" align="right" width={110} />
      </Row>
    </Row>
  </Layer>
)

/**
 * `labNow`, `labNext` and `nextNode` exist both in the head of this window and in each `gain`
 * cell. The window fills the ones in the head, and the class of the cell fills its own. `listAttr`
 * and `emptyNode` take turns: `initView` shows one and hides the other.
 */
const atlas = prefab('gui/precious/PreciousTuJianWin', () => (
  <Window title="precious.atlas">
    <Row gap={14}>
      <Label name="labLevel" look="strong" width={90} />
      <Progress name="barAtlas" value="labAtlas" grow />
    </Row>
    <Row justify="centre" gap={24} height={44}>
      <Label name="labNow" look="heading" />
      <Row name="nextNode" gap={24}>
        <Image image="skin#arrowNext" width={48} height={32} />
        <Label name="labNext" look="heading" tone="good" />
      </Row>
    </Row>
    <List name="listAttr" gap={4} cell={gain} height={420} hug />
    <EmptyMark name="emptyNode" text="precious.atlasNone" />
  </Window>
))

/**
 * The heading is inside `effectNode`, so hiding that node leaves no title behind for a treasure
 * without an effect.
 */
const deed = (
  <Column name="effectNode" gap={4}>
    <Label text="precious.effect" look="golden" align="centre" />
    <Label name="labEffect" look="light" align="centre" lines={2} />
  </Column>
)

/**
 * Only the large picture and the effect are given here. `listAttr`, `labName` and `effNode`, which
 * the window fills as well, have to be provided by the frame.
 */
const unlocked = prefab('gui/precious/PreciousUnLockSucWin', () => (
  <UnlockNewsFrame skills={deed} above={<Image name="imgFull" size={280} pin={{ centreX: 0, bottom: 104 }} />} />
))

/**
 * The view `PreciousDetauilWin` refers to this path in its `prefab` entry, so the two have to
 * change together.
 */
const tips = prefab('gui/precious/PreciousDetailWin', () => (
  <Tip>
    <Row align="start" gap={20}>
      <Item with={STILL} />
      <Column grow gap={2}>
        <Label name="labName" look="lightStrong" size={30} />
        <Label name="labQuality" look="lightSmall" tone="lightQuiet" />
        <Label name="labPower" look="lightSmall" tone="lightQuiet" />
        <Stars name="stars" size={28} self="start" />
      </Column>
    </Row>
    <TipBlock>
      <Column name="listAttr" gap={2}>
        <Label name="line" look="light" />
      </Column>
    </TipBlock>
    <TipBlock name="effectNode" title="precious.effect" more={['btnEffect', 'precious.allStars']}>
      <RichText name="richEffect" look="light" />
    </TipBlock>
    <Label name="labDesc" look="light" tone="lightQuiet" lines={3} />
    <Buttons>
      <Button name="btnOpen" text="precious.open" means="forward" />
    </Buttons>
  </Tip>
))

/**
 * Lines are 36 high and have no gap in `listStars`, so its height of 172 holds four whole lines
 * and the start of a fifth.
 */
const star = (
  <Layer name="star" is="PreciousStarLine" height={36}>
    <Label name="labStar" look="small" size={22} pin={{ left: 12, right: 12 }} />
  </Layer>
)

/**
 * Each cost button shares a layer of fixed size with a hidden label for the full state, so the
 * label can replace the button without moving its neighbour. The attribute labels are numbered
 * from 1, `labAttr1` to `labAttr3`. The arrows have negative pins: of their 64 units, 42 lie
 * outside the edge and 22 inside.
 */
const growth = prefab('gui/precious/PreciousInfoWin', () => (
  <Window title="precious.growth" gap={14}>
    <Row gap={18} align="start">
      <Item with={STILL} />
      <Column grow gap={2}>
        <Label name="labName" look="heading" />
        <Label name="labLevel" />
        <Stars name="stars" size={30} self="start" />
      </Column>
    </Row>
    <Column on="panelLight" gap={2} padding={[10, 18, 14, 18]}>
      {[1, 2, 3].map((place) => (
        <Label name={`labAttr${place}`} />
      ))}
    </Column>
    <Label name="labNone" text="precious.noEffect" tone="inkQuiet" align="centre" hidden />
    <Column name="effectNode" on="panel" gap={8} padding={[12, 16, 16, 16]}>
      <Label text="precious.effect" look="strong" align="centre" />
      <List name="listStars" gap={0} cell={star} height={172} />
      <RichText name="richEffect" size={22} />
    </Column>
    <Row justify="centre" gap={40} height={130} align="end">
      <Layer width={232} height={124}>
        <CostButton name="btnUp" text="cards.up" pin={{ bottom: 0, centreX: 0 }} />
        <Label
          name="labFullLevel"
          text="beauty.manji"
          look="strong"
          align="centre"
          pin={{ left: 0, right: 0 }}
          hidden
        />
      </Layer>
      <Layer width={232} height={124}>
        <CostButton name="btnStar" text="cards.sx" pin={{ bottom: 0, centreX: 0 }} />
        <Label
          name="labFullStar"
          text="beauty.manxing"
          look="strong"
          align="centre"
          pin={{ left: 0, right: 0 }}
          hidden
        />
      </Layer>
    </Row>
    <Knob name="btnLeft" sign="back" size={64} pin={{ left: -42, centreY: 0 }} />
    <Knob name="btnRight" sign="next" size={64} pin={{ right: -42, centreY: 0 }} />
  </Window>
))

/**
 * Unlike `star` this cell sets no height, since its rich text can differ in length; the list that
 * uses it is `uneven` for that reason.
 */
const everyStar = (
  <Column name="everyStar" is="PreciousMaxItem" padding={[8, 10, 8, 10]}>
    <RichText name="richStar" size={22} />
  </Column>
)

/**
 * The list keeps its height of 460 whatever the number and length of its entries.
 */
const effects = prefab('gui/precious/PreciousMaxView', () => (
  <Window title="precious.effects">
    <List name="listView" uneven gap={2} cell={everyStar} height={460} />
  </Window>
))

/**
 * The root is a plain row that carries the class itself, not a window. `setViewData` fills both
 * children; the text takes the width that the picture and the gap leave.
 */
const taskTip = prefab('gui/precious/PreciousTaskTip', () => (
  <Row name="PreciousTaskTip" is="PreciousTaskTip" on="glass" width={560} height={84} gap={12} padding={[8, 20, 8, 14]}>
    <Image name="imgTreasure" size={66} />
    <RichText name="richTip" look="light" grow />
  </Row>
))

/**
 * The constants aren't exported singly, so a new prefab has to be added to this list as well.
 */
export default [page, atlas, unlocked, tips, growth, effects, taskTip]
