/*
 * Builds the layouts of the refining panel, of the window with the whole ladder and of a single
 * attribute row. Code reaches the nodes by name, so the names have to agree with the lookups
 * elsewhere, such as the numbered stars and lines that placeStars and lightStars ask for. List
 * cells and rows name their component in `is`; RolePreItem and RefineAttrItem are registered in
 * preview.ts. The stage cell serves both the panel's list and the window's.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Column,
  CostButton,
  FILLED,
  Holder,
  Image,
  ImageButton,
  Label,
  Layer,
  List,
  NameRibbon,
  Panel,
  paper,
  Row,
  Stars,
  Window,
} from '../../../ui/blocks'
import { STAR_COUNT } from './stars'

const MIDDLE = { centreX: 0, centreY: 0 }

/**
 * Ten stars need nine lines: line1 joins star1 to star2, and line9 ends at star10. All of them
 * start in the middle until placeStars moves them, and the lines stay hidden until lightStars
 * shows them.
 */
const constellation = (
  <Layer name="boxBody" width={640} height={700} pin={{ centreX: 0, centreY: 10 }}>
    <Holder name="nodeSky" width={2} height={2} pin={MIDDLE} />
    <Image name="imgBody" width={470} height={640} pin={{ centreX: 0, centreY: 50 }} opacity={120} />
    {Array.from({ length: STAR_COUNT - 1 }, (_, at) => (
      <Image name={`line${at + 1}`} image="role3#img_line" width={80} height={6} pin={MIDDLE} hidden />
    ))}
    {Array.from({ length: STAR_COUNT }, (_, at) => (
      <Image name={`star${at + 1}`} size={60} pin={MIDDLE} />
    ))}
    <Holder name="nodeMarker" width={2} height={2} pin={MIDDLE} />
    <Holder name="nodeLight" width={2} height={2} pin={MIDDLE} />
    <Holder name="nodeBreak" width={2} height={2} pin={MIDDLE} />
  </Layer>
)

/**
 * The arrow and the coming value share nextRow, so both can be hidden at once when nothing comes
 * next.
 */
const growth = (
  <Row name="growth" is="RoleRefiningAttrItem" on="panelLight" height={50} gap={8} padding={[0, 14, 4, 12]}>
    <Image name="imgAttr" size={36} />
    <Label name="labName" width={84} />
    <Label name="labValue" look="strong" grow />
    <Row name="nextRow" gap={8}>
      <Image image="skin#arrowNext" width={36} height={24} />
      <Label name="labNext" look="strong" tone="good" align="right" width={130} />
    </Row>
  </Row>
)

/**
 * RolePreItem shows imgSelect on selection. It precedes the label, so the name stays readable on
 * top of it.
 */
const stage = (
  <Layer name="stage" is="RolePreItem" height={54}>
    <Image name="imgSelect" image="skin#rowOwn" sliced pin={FILLED} hidden />
    <Label name="labName" look="strong" align="centre" />
  </Layer>
)

/**
 * boxInfo and boxPreview fill the same area of 430, so one has to be hidden while the other shows;
 * the preview starts hidden.
 */
const refining = prefab('gui/role/RoleRefiningPanel', () => (
  <Panel gap={0}>
    <Layer grow minHeight={560}>
      {constellation}
      <Label name="labPower" look="golden" pin={{ left: 20, top: 14 }} />
      <Button name="btnShow" text="common.preview" size="small" means="neutral" pin={{ right: 16, top: 14 }} />
    </Layer>
    <Layer height={430}>
      <Column name="boxInfo" gap={10} pin={FILLED} padding={[40, 28, 12, 28]}>
        {paper}
        <NameRibbon />
        <Row name="boxNext" justify="centre" gap={8}>
          <Label text="role.nextRealm" look="small" />
          <Label name="labNext" look="strong" tone="good" />
        </Row>
        <Row name="boxStars" justify="centre" gap={14}>
          <Stars name="starsNow" size={32} />
          <Image name="imgStarsArrow" image="skin#arrowNext" width={36} height={24} />
          <Stars name="starsNext" size={32} />
        </Row>
        <List name="listAttr" gap={6} height={116} cell={growth} />
        <Row justify="centre" height={130}>
          <CostButton name="btnUpdate" text="role.strengthTxt" size="large" />
          <ImageButton name="btnYMJ" image="role5#img_max" width={190} height={90} hidden />
        </Row>
      </Column>
      <Column name="boxPreview" gap={10} pin={FILLED} padding={[40, 28, 20, 28]} hidden>
        {paper}
        <NameRibbon name="labPreview" />
        <List name="listStage" virtual={false} gap={2} grow cell={stage} />
        <Row justify="centre">
          <Button name="btnClosePre" text="common.back" means="neutral" size="row" />
        </Row>
      </Column>
    </Layer>
  </Panel>
))

/**
 * RoleRefiningPreWin finds both children by these names, so a rename has to be made there too.
 */
const preview = prefab('gui/role/RoleRefiningPreWin', () => (
  <Window title="role.realmLadder">
    <Label name="labPreview" look="heading" tone="power" align="centre" />
    <List name="listStage" gap={2} height={596} cell={stage} />
  </Window>
))

/** for lists of attributes that layouts of their own show */
const attribute = prefab('gui/role/RefineAttrItem', () => (
  <Row name="RefineAttrItem" is="RefineAttrItem" on="panelLight" height={50} gap={8} padding={[0, 14, 4, 12]}>
    <Image name="imgAttr" size={36} />
    <Label name="labName" grow />
    <Label name="labValue" look="strong" align="right" width={150} />
  </Row>
))

export default [refining, preview, attribute]
