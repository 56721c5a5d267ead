/*
 * Lays out the two star panels, the window that celebrates a new star and the list of star costs.
 * The star rows, the gains and the skill box are constants placed in both panels, so a change to
 * one of them shows in both. Scripts reach the nodes by name, and a cell's "is" must equal the
 * name under which its item class is registered. The same node names may return in another prefab,
 * as ComStarsNow does, since each script looks within its own.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Column,
  CostButton,
  Entrance,
  FILLED,
  Holder,
  Image,
  Item,
  Label,
  Layer,
  List,
  NameRibbon,
  Panel,
  paper,
  RichText,
  Row,
  SkillIcon,
  Stars,
  Window,
} from '../../../ui/blocks'
import { FormatCell } from '../../cells/FormatCell'
import { InfoHead } from '../../info/InfoHead'
import { onStage } from '../../info/onStage'
import { ChangeRow, Changes, Success } from '../blocks'

/**
 * Arrow and next stars share ComStarsNextRow, so PartnerStarUpPanel can take both away with one
 * call when no star is left to win.
 */
const starRows = (
  <Row justify="centre" height={48}>
    <Stars name="ComStarsNow" size={38} />
    <Row name="ComStarsNextRow">
      <Image image="skin#arrowNext" width={44} height={28} />
      <Stars name="ComStarsNext" size={38} />
    </Row>
  </Row>
)

/**
 * starShares hands over at most two gains, which fill the two columns of a single row; the height
 * of 58 has room for one row of 46 and no second. More gains would need a taller list.
 */
const gains = (
  <List
    name="attrList"
    columns={2}
    gap={[10, 6]}
    height={58}
    cell={
      <Row name="gain" is="PartnerStarAttrItem" on="panelLight" height={46} gap={6} padding={[0, 14, 2, 10]}>
        <Image name="imgAttr" size={32} />
        <Label name="lbAttrName" size={22} grow />
        <Label name="lbAdd" look="strong" size={23} tone="good" align="right" width={110} />
      </Row>
    }
  />
)

/** the skill that the next star lifts, or a later one */
const skill = (
  <Layer on="panel" height={150} padding={[12, 18, 14, 16]}>
    <Row name="boxSkill" align="start" pin={{ left: 16, right: 18, top: 12, bottom: 12 }}>
      <SkillIcon size={92} />
      <Column grow gap={2}>
        <Row gap={10}>
          <Label name="lbSkillName" look="strong" />
          <Label name="lbStarLevl" look="small" />
          <Image image="skin#arrowNext" width={34} height={22} />
          <Label name="lbNextLevel" look="small" tone="good" />
        </Row>
        <RichText name="lbSkillDec" look="small" />
      </Column>
    </Row>
    <Column name="boxNoSkill" gap={6} align="centre" pin={{ left: 16, right: 16, centreY: 0 }} hidden>
      <Row name="boxLater" gap={10} justify="centre">
        <SkillIcon name="laterIcon" size={76} />
        <Label name="labLater" look="strong" />
        <Label name="labLaterNow" look="small" />
        <Image image="skin#arrowNext" width={34} height={22} />
        <Label name="labLaterNext" look="small" tone="good" />
      </Row>
      <Label name="lbNoSkillUp" text="cards.noSkillUp" tone="inkQuiet" align="centre" />
    </Column>
  </Layer>
)

/**
 * The button and boxFull share a row and replace each other: the script shows boxFull when there
 * is no next star and the button when there is one. If the panel's data asks for a hidden button,
 * neither shows until the last star is reached.
 */
const starPanel = prefab('gui/partner/PartnerStarUpPanel', () => (
  <Panel gap={0}>
    <Layer grow minHeight={360}>
      {onStage}
      <Entrance name="btnPreview" icon="scroll" text="common.preview" size={72} pin={{ right: 14, top: 110 }} />
      <InfoHead pin={{ left: 18, right: 14, top: 10 }} />
    </Layer>
    <Column height={500} gap={10} padding={[40, 28, 12, 28]}>
      {paper}
      <NameRibbon name="lbName" />
      {starRows}
      {gains}
      {skill}
      <Row justify="centre" height={130}>
        <CostButton name="btnUp" text="cards.sx" size="large" stored />
        <Label name="boxFull" text="cards.fullStar" look="heading" tone="power" hidden />
      </Row>
    </Column>
  </Panel>
))

/**
 * Both pointers lie on the centre of the dial and differ only in name; the script gives them
 * mirrored angles and makes imgPoint2 a button that brings the hint back. Node22, which is centred
 * in the same way, carries the Shape on which the sector is drawn, so its own size of 2 by 2 does
 * not limit the radius of 275.
 */
const pointer = (name: string) => <Image name={name} image="skin#arrowUp" size={64} pin={{ centreX: 0, centreY: 0 }} />

/** the same on a dial, as a part of other windows */
const dialPanel = prefab('gui/partner/CommonStarPanel', () => (
  <Panel gap={8}>
    <Layer grow minHeight={360}>
      <Holder name="Node22" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} with={{ Shape: {} }} />
      {pointer('imgPoint')}
      {pointer('imgPoint2')}
      <Column name="boxUpAttr" on="toast" pin={{ centreX: 0, bottom: 20 }} padding={[10, 24, 12, 24]}>
        <Label text="cards.starHint" look="light" align="centre" />
      </Column>
      <Button name="btnPreview" text="common.preview" size="small" means="neutral" pin={{ right: 14, top: 130 }} />
      <InfoHead pin={{ left: 18, right: 14, top: 10 }} />
    </Layer>
    <Column height={540} gap={8} padding={[40, 28, 12, 28]}>
      {paper}
      <NameRibbon name="lbName" />
      <RichText name="lbDec" look="small" align="centre" />
      {starRows}
      {gains}
      {skill}
      <Row justify="centre" height={130}>
        <Image name="imgIcon" size={72} />
        <CostButton name="btnUp" text="cards.sx" size="large" />
      </Row>
    </Column>
  </Panel>
))

/**
 * The skill's name and its two icons sit together in boxSkill, so the whole part disappears when
 * the star raised no skill. The names given to ChangeRow are those that PartnerStarBreakItem
 * fills: imgAttr for the picture and lbNextVal for the new value.
 */
const success = prefab('gui/partner/PartnerStarBreakWin', () => (
  <Success>
    <Row justify="centre">
      <FormatCell dark classAt="right" />
    </Row>
    <Row justify="centre" height={40}>
      <Stars name="ComStarsNow" size={34} />
      <Image image="skin#arrowNext" width={40} height={26} />
      <Stars name="ComStarsNext" size={34} />
    </Row>
    <Changes cell={<ChangeRow name="attribute" is="PartnerStarBreakItem" icon="imgAttr" after="lbNextVal" dark />} />
    <Column name="boxSkill" gap={8} align="centre">
      <Label name="lbSkillName" look="golden" align="centre" />
      <Row justify="centre" gap={24}>
        <SkillIcon name="SkillIcon1" size={92} />
        <Image image="skin#arrowNext" width={44} height={28} />
        <SkillIcon name="SkillIcon2" size={92} />
      </Row>
    </Column>
  </Success>
))

/**
 * The script shows imgBg on rows with an even index only, which gives the list its stripes. The
 * spelling of PartnerTSPriviewItem has to stay as it is registered, or the rows would find no
 * class to fill them.
 */
const preview = prefab('gui/partner/PartnerTSPriviewWin', () => (
  <Window title="cards.starCosts">
    <List
      name="listView"
      gap={4}
      height={800}
      cell={
        <Row name="star" is="PartnerTSPriviewItem" height={118} gap={24} padding={[0, 24, 0, 24]}>
          <Image name="imgBg" image="skin#panelLight" sliced pin={FILLED} />
          <Label name="lbStar" look="strong" width={90} />
          <Item name="partner" step={4} with={{ BaseItem: { itemScale: 4, canClick: false } }} />
          <Item name="chip" step={6} />
          <Row gap={6} grow>
            <Label text="cards.needs" look="small" />
            <Label name="lbCost" look="strong" grow />
          </Row>
        </Row>
      }
    />
  </Window>
))

export default [starPanel, dialPanel, success, preview]
