/*
 * Lays out three views of offices: the panel with the current and the next one, the list of all,
 * and the news of a promotion. The code finds parts by their `name` and attaches classes by `is`,
 * so both must agree with the scripts and their `register` calls. The three views repeat names
 * such as `imgJob` and `labName` because one function, `drawJob`, fills them all. Parts marked
 * `hidden` stay so until a script shows them.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { AttributeCell } from '../../../partners/attributes/AttributeCell'
import { Success } from '../../../partners/growth/blocks'
import {
  Button,
  Column,
  CostButton,
  FILLED,
  Image,
  Knob,
  Label,
  Layer,
  List,
  Panel,
  RichText,
  Row,
  Window,
} from '../../../ui/blocks'

/**
 * One line of a privilege list, used by the office cards and by the news of a promotion.
 * `RolePrivilegeItem` writes its text into `richDesc`.
 */
const privilege = (
  <Row name="privilege" is="RolePrivilegeItem" height={34}>
    <RichText name="richDesc" size={21} grow />
  </Row>
)

/** where a list begins that has nothing to show */
const FIRST_LINE = { left: 4, right: 4, top: 6 } as const

/** an office: its badge, its name, its attributes and privileges */
const card = (name: string) => (
  <Column name={name} is="RoleJobAttrComp" on="panelLight" width={322} grow gap={8} padding={[20, 16, 16, 16]}>
    <Layer height={196}>
      <Image name="imgJob" size={190} pin={{ centreX: 0, top: 0 }} />
    </Layer>
    <Label name="labName" look="pageTitle" size={38} align="centre" />
    <Label text="common.attributes" look="strong" tone="power" />
    <Layer height={104}>
      <List name="listAttr" gap={4} cell={<AttributeCell valueWidth={110} />} pin={FILLED} />
      <Label name="labNoAttr" text="role.wsx" look="small" pin={FIRST_LINE} hidden />
    </Layer>
    <Label text="role.privileges" look="strong" tone="power" />
    <Layer grow>
      <List name="listPrivilege" gap={0} cell={privilege} pin={FILLED} />
      <Label name="labNoPrivilege" text="role.noPrivileges" look="small" pin={FIRST_LINE} hidden />
    </Layer>
  </Column>
)

/**
 * Sets a heading picture above an office card. The outer name covers both, so hiding `boxNext`
 * takes away the heading along with the card.
 */
const titled = (name: string, tag: string, job: string) => (
  <Column name={name} width={322} grow gap={6}>
    <Row justify="centre">
      <Image image={`role9#${tag}`} width={150} height={40} />
    </Row>
    {card(job)}
  </Column>
)

/**
 * `btnUp` and `imgTop` share the lower row, and `drawOffices` shows one of them at a time. The
 * arrow has a name of its own because it stands outside `boxNext` and has to be hidden separately.
 */
const panel = prefab('gui/role/RoleJobPanel', () => (
  <Panel>
    <Column grow padding={[8, 10, 8, 10]}>
      <Column grow on="sheet" gap={12} padding={[20, 14, 18, 14]}>
        <Row grow justify="centre" gap={16} align="stretch">
          {titled('boxNow', 'img_dangqianxianzhi', 'cardNow')}
          {titled('boxNext', 'img_jinjiexianzhi', 'cardNext')}
          <Image name="imgArrow" image="skin#arrowNext" width={56} height={36} pin={{ centreX: 0, top: 130 }} />
        </Row>
        <Row height={136} justify="centre">
          <Button name="btnPreview" text="common.preview" means="neutral" size="row" pin={{ left: 10, bottom: 10 }} />
          <CostButton name="btnUp" text="role.raiseJob" size="large" />
          <Image name="imgTop" image="common1#icon_received7" width={168} height={80} hidden />
          <Knob name="btnHelp" sign="help" size={64} pin={{ right: 20, bottom: 16 }} />
        </Row>
      </Column>
    </Column>
  </Panel>
))

/**
 * Unlike the cards, a row writes its attributes into one label and its privileges into one rich
 * text, with no inner lists. The two notes for an empty office keep the names that `drawEmpty`
 * looks for.
 */
const job = (
  <Row name="job" is="RoleJobPreviewItem" align="start" gap={16} padding={[16, 18, 18, 14]}>
    <Image image="skin#panelLight" sliced pin={FILLED} />
    <Column width={132} align="centre" gap={4}>
      <Image name="imgJob" size={124} />
      <Label name="labName" look="windowTitle" size={30} align="centre" />
    </Column>
    <Column grow gap={4}>
      <Label name="labAttr" look="strong" size={23} />
      <Label name="labNoAttr" text="role.wsx" look="small" hidden />
      <Label name="labNoPrivilege" text="role.noPrivileges" look="small" hidden />
      <RichText name="richPrivilege" size={21} />
    </Column>
    <Image name="imgCurrent" image="role9#img_dangqian" width={76} height={34} pin={{ right: -2, top: -2 }} hidden />
  </Row>
)

/**
 * Rows are `uneven` because the number of privilege lines, and with it the height, differs between
 * offices.
 */
const preview = prefab('gui/role/RoleJobPreviewWin', () => (
  <Window title="role.jobs" width={660}>
    <List name="listJob" uneven gap={10} height={900} cell={job} />
  </Window>
))

/**
 * The attribute cell is written out here to get light text for the dark background, yet it keeps
 * the class `PartnerAttrItem`. Both lists run in two columns.
 */
const success = prefab('gui/role/RoleJobUpGradeSuccWin', () => (
  <Success>
    <Column align="centre" gap={4}>
      <Image name="imgJob" size={170} />
      <Label name="labName" look="pageTitle" align="centre" />
    </Column>
    <List
      name="listAttr"
      columns={2}
      gap={[10, 6]}
      height={60}
      cell={
        <Row name="attribute" is="PartnerAttrItem" height={44} gap={6} padding={[0, 12, 0, 12]}>
          <Image name="imgAttr" size={32} />
          <Label name="labName" look="light" grow />
          <Label name="labValue" look="light" tone="lightGood" align="right" width={120} />
        </Row>
      }
    />
    <List name="listPrivilege" columns={2} gap={[10, 0]} height={260} hug cell={privilege} />
  </Success>
))

export default [panel, preview, success]
