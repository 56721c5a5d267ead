/*
 * Lays out four windows around skills: the list of skills by quality, the question about a wash,
 * the wish and the definition of a soul. Three of them share one scrolling pool, and two share an
 * icon with a plus sign. The scripts find the nodes by `name`, and the cells get their classes by
 * `is`, so both must agree with the strings used there.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  Image,
  Knob,
  Label,
  Layer,
  List,
  RichText,
  Row,
  TabCell,
  TabList,
  Toggle,
  Window,
} from '../../../ui/blocks'
import { AdapterList } from '../../../ui/lists/AdapterList'
import { GearIcon, SoulSkillCell } from '../blocks'

/**
 * `is` must be the name under which `poolCells` registers the class; the same holds for the entry
 * below.
 */
const title = (
  <Row is="PoolTitleItem" height={52} justify="centre">
    <Image name="imgTitle" width={220} height={44} />
  </Row>
)
const entry = (
  <Column is="PoolSkillItem" width={110} gap={2} align="centre" padding={[6, 4, 6, 4]}>
    <Layer width={84} height={84}>
      <Image name="imgSkill" image="common1#itembox_grey" size={84} />
      <ChosenRing />
    </Layer>
    <Label name="labName" look="small" size={21} align="centre" width={106} />
  </Column>
)
/**
 * The order of `cells` is a rule: `showPool` picks the title as template 0 and the skill as
 * template 1, so swapping them would give titles the layout of skills. The height is left to the
 * window, since the parts around the list differ: 700 with tabs alone, 560 and 500 where more rows
 * need room.
 */
const pool = (height: number) => <AdapterList name="listPool" cells={[title, entry]} gap={[2, 4]} height={height} />

const all = prefab('gui/equip/SoulSkillsWin', () => (
  <Window title="equip.skills" width={660}>
    <Row gap={8}>
      <Knob name="btnPrevious" sign="back" size={52} />
      <TabList name="listTabs" cell={<TabCell is="SkillQualityItem" words="labText" width={106} />} grow />
      <Knob name="btnNext" sign="next" size={52} />
    </Row>
    {pool(700)}
  </Window>
))

const washAlert = prefab('gui/equip/SoulWashAlertWin', () => (
  <Window title="common.hint" open>
    <RichText name="labContent" look="strong" align="centre" />
    <List name="listSkills" cell={<SoulSkillCell />} height={324} hug />
    <Toggle name="toggle" text="common.notToday" />
    <Buttons>
      <Button name="btnCancel" text="common.cancel" means="neutral" />
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

/**
 * The plus sign starts hidden, so a script has to show it while nothing is chosen, as
 * `SoulWishWin` does. At size 92 the centred sign of 36 leaves (92 - 36) / 2 = 28 on each side.
 */
const icon = (size: number) => (
  <Layer width={size} height={size}>
    <Image name="imgSkill" image="common1#itembox_grey" size={size} />
    <Image name="imgAdd" image="common1#btn_add1" size={36} pin={{ centreX: 0, centreY: 0 }} hidden />
  </Layer>
)

const wish = prefab('gui/equip/SoulWishWin', () => (
  <Window title="equip.wish" width={660}>
    <Row on="panel" height={128} padding={[10, 20, 14, 20]}>
      {icon(92)}
      <Column grow gap={2}>
        <Label name="labName" look="strong" />
        <RichText name="richDesc" size={22} />
      </Column>
    </Row>
    <Label text="equip.wishHint" look="small" align="centre" />
    {pool(560)}
    <Buttons>
      <Button name="btnGo" text="common.xycz" means="forward" size="large" />
    </Buttons>
  </Window>
))

/**
 * Uses the same node names as the head of the wish window, but inside a cell, so that they are
 * repeated in each row.
 */
const chosen = (
  <Row name="chosen" is="ChosenSkillItem" on="row" height={86} padding={[4, 20, 8, 14]}>
    {icon(68)}
    <Column grow gap={0}>
      <Label name="labName" look="strong" size={23} />
      <RichText name="richDesc" size={21} />
    </Column>
  </Row>
)

const define = prefab('gui/equip/SoulDefineWin', () => (
  <Window title="equip.define" width={660}>
    <Row gap={16} height={104}>
      <GearIcon step={3} />
      <Column grow gap={4}>
        <Label name="labName" look="heading" />
        <Label text="equip.defineHint" look="small" />
      </Column>
      <Button name="btnSkills" text="equip.skills" means="neutral" size="row" />
    </Row>
    <List name="listChosen" gap={6} cell={chosen} height={276} hug />
    {pool(500)}
    <Buttons>
      <Button name="btnCancel" text="common.cancel" means="neutral" />
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

export default [all, washAlert, wish, define]
