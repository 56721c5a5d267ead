/*
 * Lays out two windows, the bag of flames and the recast window, as trees of named nodes. The
 * names tie the layout to the code: SoulFlameRecastWin finds its labels, images and buttons by
 * these strings, so a rename must be made on both sides.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  CostButton,
  FILLED,
  Head,
  Image,
  ImageButton,
  Label,
  Layer,
  Link,
  List,
  RichText,
  Row,
  TabList,
  Window,
} from '../../../ui/blocks'
import { WaysHint } from '../blocks'

/**
 * Cell of both listNow and listFlames, so a change here shows in both. Its height of 116 is
 * repeated in labNoFlame.
 */
const flame = (
  <Row name="flame" is="SoulFlameItem" on="row" height={116} gap={14} padding={[8, 18, 12, 16]}>
    <ImageButton name="btnSkill" size={84}>
      <Image name="imgSkill" size={84} />
      <Image name="imgAdd" image="common1#btn_add1" size={36} pin={{ centreX: 0, centreY: 0 }} hidden />
      <Head size={40} pin={{ left: -8, top: -8 }} hidden />
    </ImageButton>
    <Column grow gap={0}>
      <RichText name="richName" look="strong" size={24} />
      <Label name="labDesc" look="small" lines={2} />
    </Column>
    <Link name="btnMore" text="equip.getMore" />
    <Button name="btnSet" size="row" />
  </Row>
)

/**
 * The notice labNoFlame lies over listNow in the same layer and has the height of one row: 116 of
 * the layer's 132.
 */
const bag = prefab('gui/equip/SoulFlameBagWin', () => (
  <Window title="equip.flames" width={660}>
    <Row gap={14}>
      <Layer height={132} grow>
        <List name="listNow" cell={flame} pin={FILLED} />
        <Row name="labNoFlame" on="panel" height={116} justify="centre" pin={{ left: 4, right: 4, top: 6 }}>
          <Label text="equip.noFlame" tone="inkQuiet" />
        </Row>
      </Layer>
    </Row>
    <TabList name="listTabs" tabWidth={180} />
    <Layer height={560}>
      <List name="listFlames" cell={flame} pin={FILLED} />
      <WaysHint />
    </Layer>
    <Buttons>
      <Button name="btnTakeOff" means="neutral" />
    </Buttons>
  </Window>
))

/**
 * The suffix completes the names that drawSide builds: 'Next' gives imgSkillNext, imgAddNext,
 * labNameNext and labDescNext. The plus sign starts hidden, and drawSide shows it when there is no
 * skill.
 */
const side = (side: 'Now' | 'Next', title: 'equip.recastNow' | 'equip.recastNew') => (
  <Column width={254} height={290} gap={8} align="centre" padding={[18, 14, 18, 14]}>
    <Image image="common1_bg#skilltips_g3" sliced pin={FILLED} />
    <Label text={title} look="lightSmall" align="centre" />
    <Layer width={96} height={96}>
      <Image name={`imgSkill${side}`} size={96} />
      <Image name={`imgAdd${side}`} image="common1#btn_add1" size={42} pin={{ centreX: 0, centreY: 0 }} hidden />
    </Layer>
    <Label name={`labName${side}`} look="lightStrong" size={24} align="centre" width={222} />
    <Label name={`labDesc${side}`} look="light" size={21} align="centre" width={222} lines={3} />
  </Column>
)

const recast = prefab('gui/equip/SoulFlameRecastWin', () => (
  <Window title="equip.recast">
    <Row justify="centre" gap={10}>
      {side('Now', 'equip.recastNow')}
      {side('Next', 'equip.recastNew')}
    </Row>
    <Buttons gap={24} align="end">
      <Button name="btnKeep" text="equip.recastKeep" means="agree" />
      <CostButton name="btnRecast" text="common.cz" />
    </Buttons>
  </Window>
))

export default [bag, recast]
