/*
 * Builds the node trees of the treasure forge: the page with its two panels, the window that picks
 * materials and the window that raises many artifacts at once. Fragments such as `change`, `skill`
 * and the list cells are plain constants, made once when the module loads and then placed into the
 * prefabs below them. `page` doesn't contain its panels but points to them by prefab path, so
 * these paths must match on both sides. No behaviour lives here: `is` and `with` attach components
 * by name, and code reaches nodes by their `name`. Parts marked `hidden` stay out of sight until
 * such code shows them.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  Entrance,
  FILLED,
  Holder,
  Icon,
  Image,
  Item,
  itemSize,
  Label,
  Layer,
  List,
  Page,
  Panel,
  PanelHolder,
  type Placed,
  Progress,
  RichText,
  Row,
  SkillIcon,
  TabCell,
  Tabs,
  Toggle,
  Window,
} from '../../ui/blocks'
import { starAttribute } from '../stars/starAttribute'

/**
 * Spread into the `BaseItem` settings of the items here, so that a tap is left to the slot, cell
 * or row around them.
 */
const QUIET = { canClick: false }
const MIDDLE = { centreX: 0, centreY: 0 }

/** A place for a treasure; `bare` ones don't name it. Its component is `EquipArtifactBox`. */
function Box({ step = 3, bare, ...props }: Placed & { step?: number; bare?: boolean }) {
  // A bare box is as wide as its item, so neighbours can stand close; a named one takes 150 to
  // give the label room. Leaving `bare` out counts as named. Since `props` are spread last on the
  // column, a caller's values win over the width and alignment set here.
  const size = itemSize(step)
  return (
    <Column
      is="EquipArtifactBox"
      with={{ EquipArtifactBox: { isNamed: !bare } }}
      width={bare ? size : 150}
      gap={2}
      align="centre"
      {...props}
    >
      <Layer width={size} height={size}>
        <Item step={step} with={{ BaseItem: { itemScale: step, ...QUIET } }} />
        <Image name="imgAdd" image="common1#btn_add1" size={44} pin={MIDDLE} hidden />
        {bare !== true && <Label name="labelSelectNum" look="count" align="right" pin={{ right: 8, bottom: 4 }} />}
      </Layer>
      {bare !== true && <Label name="labelName" look="small" size={21} align="centre" width={150} />}
    </Column>
  )
}

/**
 * `at` becomes part of both names, so index 0 gives `btnSlot0` with `boxSlot0` inside. The layer
 * takes the tap, not the item, and it starts hidden because an artifact may need fewer than three
 * slots.
 */
const slot = (at: number) => (
  <Layer name={`btnSlot${at}`} width={160} height={136} with={{ XButton: {} }} hidden>
    <Box name={`boxSlot${at}`} pin={{ centreX: 0, top: 0 }} />
  </Layer>
)

/**
 * The effect holder is spread into a new object to add a scale to it. `nextNode` joins arrow and
 * result, so both can vanish together when there is no next star. Its padding of 30 equals what
 * stands below `boxNow`, a gap of 6 and a bar of 24; changing one alone shifts the two boxes
 * against each other.
 */
const change = (
  <Row name="artifactNode" height={150} justify="centre" gap={26}>
    {{ ...(<Holder name="effectNode" width={2} height={2} pin={MIDDLE} />), scale: [0.62, 0.62] as const }}
    <Column align="centre" gap={6}>
      <Box name="boxNow" step={1} bare />
      <Progress name="progress" value="labProgress" height={24} width={120} />
    </Column>
    <Row name="nextNode" gap={26} padding={[0, 0, 30, 0]}>
      <Image image="skin#arrowNext" width={60} height={40} />
      <Box name="boxNext" step={1} bare />
    </Row>
    <Holder name="awardNode" width={2} height={2} pin={{ centreX: 0, centreY: -65 }} />
  </Row>
)

/**
 * `skillNode` and `labNoSkill` share one place, so only one of them should be visible at a time.
 * With both icons the row needs 70 + 8 + 34 + 8 + 70 = 190 of the 210 available.
 */
const skill = (
  <Layer on="panelLight" width={210} height={110}>
    <Row name="skillNode" gap={8} justify="centre" pin={FILLED}>
      <SkillIcon name="skillNow" size={70} />
      <Row name="nextSkillNode" gap={8}>
        <Image image="skin#arrowNext" width={34} height={22} />
        <SkillIcon name="skillNext" size={70} />
      </Row>
    </Row>
    <Label name="labNoSkill" text="equip.noSkill" look="small" align="centre" lines={2} pin={MIDDLE} hidden />
  </Layer>
)

/**
 * Heights are tight: 160 + 218 + 140 + 84 and three gaps of 12 make 638, while the page gives its
 * panels 644. A taller part has to be paid for by another one.
 */
const refine = prefab('gui/equip/EquipArtifactRefine', () => (
  <Panel gap={12}>
    <Layer height={160}>
      {change}
      <Entrance name="btnReset" icon="wheel" text="equip.huitui" size={64} onPaper pin={{ right: 4, top: 10 }} />
      <Image
        name="imgMax"
        image="common1_zh#img_yimanxing"
        width={120}
        height={70}
        pin={{ left: 20, top: 20 }}
        hidden
      />
    </Layer>
    <Row gap={12} align="start" justify="centre">
      <List name="listAttr" gap={6} padding={[0, 0, 0, 0]} cell={starAttribute} height={218} grow />
      {skill}
    </Row>
    <Row name="costNode" justify="centre" gap={10} height={140}>
      {[0, 1, 2].map(slot)}
    </Row>
    <Row justify="centre" height={84}>
      <Button name="btnRefine" text="equip.forgeRise" means="forward" />
    </Row>
  </Panel>
))

/**
 * Later children are drawn over earlier ones, so the order rays, stage, cauldron matters. The
 * stage reaches from 14 to 144 above the bottom, and the cauldron begins at 62, which makes it
 * stand on the stage instead of floating over it.
 */
const many = prefab('gui/equip/EquipArtifactAllRefine', () => (
  <Panel gap={30}>
    <Column grow gap={24} self="centre" align="centre" padding={[30, 40, 0, 40]}>
      <Layer width={420} height={310}>
        <Image image="skin#rays" size={400} opacity={170} />
        <Image image="skin#stage" width={330} height={130} pin={{ bottom: 14 }} />
        <Icon icon="cauldron" size={210} pin={{ bottom: 62 }} />
      </Layer>
      <Label text="equip.forgeManyHint" tone="inkQuiet" align="centre" lines={2} />
      <Button name="btnRefine" text="equip.forgeMany" means="forward" size="large" />
    </Column>
  </Panel>
))

/**
 * Six of these cells with gaps of 4 take 6 × 104 + 5 × 4 = 644 in width; a larger cell needs fewer
 * columns in `listArtifacts`.
 */
const artifact = (
  <Layer name="artifact" is="EquipArtifactSelectedItem" width={104} height={104} with={{ XButton: {} }}>
    <Item step={3} with={{ BaseItem: { itemScale: 3, ...QUIET } }} pin={MIDDLE} />
    <Image name="addNode" image="common1#btn_add1" size={52} pin={MIDDLE} hidden />
    <ChosenRing pin={{ left: 0, right: 0, top: 0, bottom: 0 }} />
  </Layer>
)

/**
 * Both panels fill the same layer and start hidden, so the tab decides which one is seen.
 * `boxLook` and `labNone` come after them to be drawn on top. The upper layer has a fixed height,
 * and the list of artifacts takes whatever is left of the page.
 */
const page = prefab('gui/equip/EquipArtifactWin', () => (
  <Page place="furnace" title="equip.duanzao" help>
    <Tabs name="tabBar" cell={<TabCell is="PageTabBarItem" face="xbg" words="" width={132} />} />
    <Layer height={644}>
      <PanelHolder
        name="refinePanel"
        is="EquipArtifactRefine"
        prefab="gui/equip/EquipArtifactRefine"
        grow={false}
        pin={FILLED}
        hidden
      />
      <PanelHolder
        name="allPanel"
        is="EquipArtifactAllRefine"
        prefab="gui/equip/EquipArtifactAllRefine"
        grow={false}
        pin={FILLED}
        hidden
      />
      {/* the page before stays, but taps mean something else */}
      <Row name="boxLook" on="toast" height={56} pin={{ centreX: 0, bottom: 0 }} padding={[2, 60, 4, 60]} hidden>
        <Label text="equip.forgeLook" look="light" />
      </Row>
      <Label
        name="labNone"
        text="equip.forgeNone"
        tone="inkQuiet"
        align="centre"
        pin={{ left: 20, right: 20, top: 40 }}
        hidden
      />
    </Layer>
    <Layer on="panel" grow>
      <List name="listArtifacts" columns={6} gap={4} cell={artifact} pin={FILLED} />
      <RichText
        name="richWay"
        tone="inkQuiet"
        align="centre"
        with={{ RichEventComp: {} }}
        pin={{ left: 20, right: 20, bottom: 20 }}
      />
    </Layer>
  </Page>
))

const piece = (
  <Layer name="piece" is="EquipArtifactUpStarPropItem" width={97} height={97}>
    <Item step={4} with={{ BaseItem: { itemScale: 4, ...QUIET } }} />
    <Image name="imgAdd" image="common1#btn_add1" size={48} pin={MIDDLE} hidden />
    <ChosenRing />
  </Layer>
)

/**
 * Four rows of pieces take 4 × 97 + 3 × 8 = 412 of the list's 430, and further rows are reached by
 * scrolling.
 */
const picker = prefab('gui/equip/EquipArtifactUpStarPropWin', () => (
  <Window title="equip.chooseMaterials">
    <RichText name="richCount" align="centre" />
    <List name="listPieces" columns={5} gap={8} cell={piece} height={430} hug />
    <Buttons>
      <Button name="btnOne" text="equip.forgeFill" means="neutral" />
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

/**
 * Here the item is itself the list's cell, hence the explicit `is`. The step stands twice, for the
 * layout and for the component, and both must agree.
 */
const material = <Item name="item" is="BaseItem" step={7} with={{ BaseItem: { itemScale: 7, ...QUIET } }} />

/**
 * Only the list of materials grows, so the items, the arrow and the toggle keep their places
 * however many pieces a rise uses up.
 */
const rise = (
  <Row name="rise" is="EquipArtifactsUpStarItem" on="row" height={120} gap={10} padding={[8, 14, 12, 14]}>
    <Item name="itemNow" step={5} with={{ BaseItem: { itemScale: 5, ...QUIET } }} />
    <List name="listMaterials" horizontal gap={4} padding={[4, 2, 4, 2]} cell={material} height={80} grow />
    <Image image="skin#arrowNext" width={36} height={24} />
    <Item name="itemNext" step={5} with={{ BaseItem: { itemScale: 5, ...QUIET } }} />
    <Toggle name="toggle" />
  </Row>
)

const rises = prefab('gui/equip/EquipArtifactsUpStarWin', () => (
  <Window title="equip.forgeMany" width={680}>
    <Tabs name="tabBar" tabWidth={132} />
    <List name="listRises" cell={rise} height={596} empty="equip.noRises" />
    <Buttons>
      <Button name="btnCanel" text="common.cancel" means="neutral" />
      <Button name="btnSure" text="equip.forgeRise" means="forward" />
    </Buttons>
  </Window>
))

/**
 * The prefabs are held by local constants alone, so a new one has to be added here to be available
 * outside.
 */
export default [refine, many, page, picker, rises]
