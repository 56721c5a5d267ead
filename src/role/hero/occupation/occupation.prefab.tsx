/*
 * Lays out the three windows about ways of cultivation and exports them as prefabs. The window
 * classes find their nodes by the names given here, so a renamed node must be renamed in the class
 * as well. Cells are separate templates handed to the lists, and their "is" value names the
 * registered class that fills them. Texts and pictures written here are starting values, and many
 * are replaced once the window draws itself.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  FILLED,
  Holder,
  Image,
  ImageButton,
  Label,
  Layer,
  List,
  Page,
  RichText,
  Row,
  SkillIcon,
  Window,
} from '../../../ui/blocks'

/**
 * Both badges start hidden and wait for the tab's data. The face keeps 4 free above and below, so
 * it is 104 high in a cell of 112.
 */
const way = (
  <Layer name="way" is="RoleOccTabItem" width={168} height={112}>
    <Image name="imgBg" pin={{ left: 0, right: 0, top: 4, bottom: 4 }} />
    <Image name="imgCur" image="role4_zh#img_dangqian" width={70} height={32} pin={{ left: -2, top: 0 }} hidden />
    <Image name="imgLock" image="common1#lock" size={40} pin={{ right: 2, top: 4 }} hidden />
  </Layer>
)

/**
 * The other columns have fixed widths and labNow takes the rest, because a value with its
 * bracketed difference varies in length.
 */
const change = (
  <Layer name="change" is="RoleOccAttrItem" height={48}>
    <Image name="imgBg" image="skin#panelLight" sliced pin={FILLED} />
    <Row gap={8} padding={[0, 16, 2, 12]} pin={FILLED}>
      <Image name="imgAttr" size={36} />
      <Label name="labName" width={110} />
      <RichText name="labNow" grow />
      <Image image="skin#arrowNext" width={36} height={24} />
      <Label name="labNext" look="strong" align="right" width={112} />
    </Row>
  </Layer>
)

/**
 * Three tabs of 168 with two gaps of 14 take 532, which fits the window's width of 680; a fourth
 * would need 714 and no longer fit.
 */
const ways = prefab('gui/role/RoleOccWin', () => (
  <Window title="role.ways" width={680}>
    <List name="listTab" horizontal centre gap={14} height={126} cell={way} />
    <List name="listAttr" gap={4} height={116} hug cell={change} />
    <Column on="lacquer" gap={8}>
      <Label text="role.waySkills" look="golden" align="centre" />
      <List name="listSkill" horizontal centre gap={32} height={142} cell={<SkillIcon name="skill" size={92} />} />
    </Column>
    <Buttons gap={24}>
      <Button name="btnSkillSet" text="role.skillPlaces" means="neutral" />
      <Button name="btnChange" text="role.xzzy" means="forward" />
    </Buttons>
  </Window>
))

/**
 * Medal, icon and lock share one centre, 56 from the top: 8 + 96/2, 19 + 74/2 and 34 + 44/2. If
 * one size changes, its top must change with it. The selection frame ends 36 above the bottom,
 * which leaves the name outside it.
 */
const place = (
  <Layer name="place" is="RoleSetSkillIcon" width={112} height={150}>
    <Image image="skin#medal" size={96} pin={{ centreX: 0, top: 8 }} />
    <Image name="imgIcon" size={74} pin={{ centreX: 0, top: 19 }} />
    <Image name="imgLock" image="common1#lock" size={44} pin={{ centreX: 0, top: 34 }} hidden />
    <Image name="imgType" size={34} pin={{ left: 4, top: 6 }} />
    <Image name="imgSelect" image="skin#select" sliced pin={{ left: 0, right: 0, top: 0, bottom: 36 }} hidden />
    <Label name="labIdx" look="count" align="right" pin={{ right: 12, top: 78 }} />
    <Label name="labName" look="small" align="centre" pin={{ left: -6, right: -6, bottom: 4 }} />
  </Layer>
)

/**
 * The icon gets no name of its own here, and RoleSetSkillItem looks it up as "SkillIcon"; another
 * name would break that lookup. The button's text is replaced according to whether the skill is in
 * use.
 */
const choice = (
  <Row name="choice" is="RoleSetSkillItem" on="row" height={176} align="start" padding={[18, 18, 14, 18]}>
    <SkillIcon size={92} />
    <Column grow gap={2}>
      <Label name="labName" look="strong" />
      <RichText name="richDesc" size={22} />
    </Column>
    <Button name="btnSet" text="role.yizhuangpei" size="row" self="centre" />
  </Row>
)

/**
 * The row of places is 162 high for cells of 150, and the choices below scroll or stack with a gap
 * of 8 between rows.
 */
const places = prefab('gui/role/RoleSetSkillWin', () => (
  <Window title="role.skillPlaces" width={660}>
    <List name="listTab" horizontal centre gap={14} height={162} cell={place} />
    <List name="listSkill" gap={8} height={190} cell={choice} />
  </Window>
))

/**
 * The number goes into both names, so 2 gives "btn2" and "nodeLight2", as the window class builds
 * them. The tiny holder is just a centred point to which the light's skeleton is attached.
 */
const round = (at: number) => (
  <ImageButton name={`btn${at}`} image={`role4#btn_occ${at}`} size={132}>
    <Holder name={`nodeLight${at}`} width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
  </ImageButton>
)

/**
 * The growing layer takes the free height and so pushes the panel to the bottom. The numbers 0 to
 * 2 must agree with the places in RoleChangeOccWin. imgSelect starts in the row and is moved into
 * a button by the first choice. The picture named here is seen until an open way brings its own.
 */
const page = prefab('gui/role/RoleChangeOccWin', () => (
  <Page title="role.ways" bare centred imageName="imgPage" image="role4_bg#bg_jianxiu1">
    {/* over the page's own picture, which reaches below the head bar */}
    <Image name="imgOld" width={720} height={1680} pin={{ centreY: 56 }} hidden />
    <Layer grow />
    <Column on="glass" gap={12} padding={[20, 28, 26, 28]}>
      <Row justify="centre" gap={36}>
        {[0, 1, 2].map(round)}
        <Holder name="imgSelect" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
      </Row>
      <Label name="labOcc" look="golden" size={32} align="centre" />
      <Label name="labUnlock" look="light" tone="lightBad" align="centre" hidden />
      <List name="listSkill" horizontal centre gap={36} height={146} cell={<SkillIcon name="skill" size={96} />} />
      <Buttons gap={24}>
        <Button name="btnSkillSet" text="role.skillPlaces" means="neutral" />
        <Button name="btnChange" text="role.xzzy" means="forward" size="large" />
      </Buttons>
    </Column>
  </Page>
))

export default [ways, places, page]
