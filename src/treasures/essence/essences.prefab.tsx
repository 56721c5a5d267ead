/*
 * Declares the layouts of the essence screens: the tab with its three skill slots, the window
 * after a break, the window for choosing a kind, and the window for choosing a skill. Small
 * helpers build the repeated parts, and list cells are constants handed to their lists. Nodes
 * carry names for the view code to find, and `is` names the component that runs a cell. Many marks
 * start hidden, so the view code has to turn them on.
 */
import { prefab } from '../../engine/jsx/prefab'
import { ChangeRow, Changes, Success } from '../../partners/growth/blocks'
import {
  BannerPanel,
  Button,
  ChosenRing,
  Column,
  CostButton,
  FILLED,
  Holder,
  Image,
  ImageButton,
  Item,
  Label,
  Layer,
  List,
  NameRibbon,
  RichText,
  Row,
  SkillIcon,
  Window,
} from '../../ui/blocks'
import { EssenceIcon, TREASURE_SHEET, TreasureHead } from '../blocks'

/**
 * Taps on the icon are turned off, because the ImageButton around it is what should react.
 */
const QUIET = { SkillIcon: { canClick: false } }
const CENTRE = { centreX: 0, centreY: 0 }
const GOLD = '#c99b4a'

/** threads from the essence to its skills: down in the middle, and across to the one beside it */
const threads = [
  { left: 103, right: 0, top: 0 },
  { left: 0, right: 0, top: 0 },
  { left: 0, right: 103, top: 0 },
] as const

/**
 * `place` counts from 1 and becomes part of the node names, so place 2 gives line2, skill2,
 * img_di2 and labelCond2, while its thread is threads[1]. The upright is 4 wide in a column of 210
 * and so covers 103 to 107. That is why the outer bars are inset by 103: they end flush with the
 * upright's outer edge.
 */
const slot = (place: number) => (
  <Column width={210} gap={6} align="centre">
    <Layer name={`line${place}`} width={210} height={30}>
      <Layer fill={GOLD} height={4} pin={threads[place - 1]} />
      <Layer fill={GOLD} width={4} height={30} pin={{ centreX: 0, top: 0 }} />
    </Layer>
    <ImageButton name={`skill${place}`} size={108}>
      <Image name="nullNode" image="skin#medal" grey pin={FILLED} />
      <Image name="imgAdd" image="common1#btn_add1" size={42} pin={CENTRE} hidden />
      <SkillIcon size={108} with={QUIET} />
      <Image name="lockNode" image="common1#lock" size={44} pin={CENTRE} hidden />
      <Holder name="effNode" width={2} height={2} pin={CENTRE} />
    </ImageButton>
    <Layer name={`img_di${place}`} width={206} height={32}>
      <Label name={`labelCond${place}`} look="small" size={20} align="centre" pin={{ left: 0, right: 0, top: 2 }} />
    </Layer>
  </Column>
)

/**
 * Makes two labels with consecutive numbers: attributes(1) gives labelAttr1 and labelAttr2,
 * attributes(3) gives labelAttr3 and labelAttr4. Calls must step by two, or names would repeat.
 */
const attributes = (first: number, tone?: 'good') => (
  <Column width={250} gap={2}>
    <Label name={`labelAttr${first}`} tone={tone} align="centre" />
    <Label name={`labelAttr${first + 1}`} tone={tone} align="centre" />
  </Column>
)

/**
 * The slots stand in a row without a gap, so that the three bars join into one line. Current
 * values are on the left and the next ones on the right, with the latter inside nextNode so they
 * can be hidden together. btnUp and imgFull share one place at the bottom; a complete essence
 * shows imgFull instead of the button.
 */
const tab = prefab('gui/equip/EquipArtifactEssenceView', () => (
  <BannerPanel head={<TreasureHead />} sheet={TREASURE_SHEET}>
    <NameRibbon />
    <Column grow align="centre" justify="centre" gap={6}>
      <ImageButton name="btnEssence" size={144}>
        <Image image="skin#medal" pin={FILLED} />
        <Image name="essenceNullNode" image="common1#btn_add1" size={52} pin={CENTRE} hidden />
        <EssenceIcon size={104} pin={CENTRE} />
        <Image name="icon_essence_lock" image="common1#lock" size={54} pin={CENTRE} hidden />
        <Image name="btn_genhuan" image="common1#btn_change" size={40} pin={{ right: -4, bottom: 0 }} hidden />
        <Holder name="effNode" width={2} height={2} pin={CENTRE} />
        <Holder name="unlockNode" width={2} height={2} pin={CENTRE} />
      </ImageButton>
      <Label name="labelKind" look="heading" align="centre" width={300} />
      <Row gap={0} align="start">
        {[1, 2, 3].map(slot)}
      </Row>
    </Column>
    <Column name="layoutNode" on="panel" gap={6} padding={[12, 20, 14, 20]}>
      <Row justify="centre" gap={24}>
        <Label name="labelCurLv" look="heading" align="centre" width={250} />
        <Image name="icon_jt3" image="skin#arrowNext" width={44} height={30} />
        <Label name="labelNextLv" look="heading" tone="good" align="centre" width={250} />
      </Row>
      <Row justify="centre" gap={68}>
        {attributes(1)}
        <Column name="nextNode">{attributes(3, 'good')}</Column>
      </Row>
    </Column>
    <Layer height={134}>
      <RichText name="richCond" align="centre" pin={{ left: 20, right: 20, centreY: 0 }} />
      <Row justify="centre" pin={{ left: 0, right: 0, bottom: 0 }}>
        <CostButton name="btnUp" text="cards.up" size="large" />
        <Label name="imgFull" text="equip.essenceFull" look="heading" tone="power" align="centre" hidden />
      </Row>
    </Layer>
  </BannerPanel>
))

const change = <ChangeRow name="attribute" is="EssenceChangeItem" before="lbNowVal" after="lbNextVal" dark />
/**
 * One skill before and after the break. At 260 wide with a gap of 10, two of these take 530 of the
 * list's 560, and a third no longer fits without scrolling.
 */
const skillChange = (
  <Row name="change" is="EssenceSkillChangeItem" width={260} height={110} gap={16} justify="centre">
    <SkillIcon name="curSkill" size={84} />
    <Image image="skin#arrowNext" width={40} height={28} />
    <SkillIcon name="nextSkill" size={84} />
  </Row>
)

/**
 * skillNode wraps the heading together with the list, so a break that changes no skill can hide
 * both at once.
 */
const broken = prefab('gui/equip/EquipArtifactEssenceBreakWin', () => (
  <Success>
    <Row justify="centre">
      <Item name="itemNode" with={{ BaseItem: { itemScale: 1, canClick: false } }} />
    </Row>
    <Row justify="centre" gap={24}>
      <Label name="labelCurLv" look="lightStrong" align="right" width={170} />
      <Image image="skin#arrowNext" width={40} height={28} />
      <Label name="labelNextLv" look="lightStrong" tone="lightGood" width={170} />
    </Row>
    <Changes cell={change} />
    <Column name="skillNode" align="centre" gap={4}>
      <Label text="equip.essenceSkills" look="golden" align="centre" />
      <List name="listSkill" horizontal centre gap={10} cell={skillChange} width={560} height={118} />
    </Column>
  </Success>
))

/**
 * One kind to choose from. Padding, picture and gap take 8 + 112 + 4 + 6 = 130 of the list's
 * height of 164, which leaves 34 for the name; a larger picture needs a higher list.
 */
const kind = (
  <Column name="kind" is="EssenceKindItem" width={168} gap={4} align="centre" padding={[8, 0, 6, 0]}>
    <Layer width={112} height={112}>
      <Image name="imgIcon" pin={FILLED} />
      <Label
        name="img_dangqian"
        text="equip.current"
        look="count"
        size={22}
        align="centre"
        pin={{ bottom: 0 }}
        hidden
      />
      <ChosenRing />
    </Layer>
    <Label name="labelName" look="strong" size={24} align="centre" width={164} />
  </Column>
)
/**
 * The skills of one slot. Three rows of 128 with two gaps of 8 make 400, just inside the list's
 * 408, so all three slots are visible at once.
 */
const skills = (
  <Column name="skills" is="EssenceSlotItem" on="row" height={128} gap={2} padding={[8, 18, 10, 18]}>
    <Row gap={6} height={32}>
      <Label name="Label" look="strong" size={23} />
      <Label name="labelCond" look="small" tone="bad" />
    </Row>
    <Row name="layoutSkill" gap={18}>
      <SkillIcon size={72} />
    </Row>
  </Column>
)

/**
 * Serves both beginning an essence and changing its kind: btnUp is pressed for the first and
 * btnSwitch for the second. labelName occurs in the panel and again in each kind cell, so a search
 * by name has to start from the right node.
 */
const kinds = prefab('gui/equip/EquipArtifactEssenceSkillWin', () => (
  <Window title="equip.chooseEssence" width={660} gap={14}>
    <List name="listEssence" horizontal centre gap={16} cell={kind} height={164} />
    <Column on="panel" gap={2} padding={[10, 20, 14, 20]}>
      <Label name="labelName" look="heading" align="centre" />
      <RichText name="richDesc" />
    </Column>
    <List name="listSkill" gap={8} cell={skills} height={408} />
    <Label name="labelTips" look="small" align="centre" />
    <Row justify="centre">
      <CostButton name="btnUp" />
      <CostButton name="btnSwitch" means="agree" />
    </Row>
  </Window>
))

/**
 * One skill that can be put into the slot. Three rows of 136 and two gaps of 8 make 424 of the
 * list's 440; further ones are reached by scrolling.
 */
const candidate = (
  <Row name="candidate" is="EssenceCandidateItem" on="row" height={136} padding={[10, 16, 12, 16]}>
    <SkillIcon size={92} />
    <Column grow gap={2}>
      <Label name="labelItemName" look="strong" />
      <RichText name="lbDec" size={21} />
    </Column>
    <Button name="btnWear" text="role.cd" means="forward" size="row" />
  </Row>
)

/**
 * The upper panel shows the slot's present skill, and nodeNone and lbNone stand in for it when
 * none is chosen. labelItemName and lbDec are also names inside the candidate cell, so cells
 * should look them up below their own node.
 */
const choose = prefab('gui/equip/EquipArtifactEssenceDetailWin', () => (
  <Window title="equip.chooseEssenceSkill" width={660}>
    <Row on="panel" height={136}>
      <Layer width={96} height={96}>
        <Image name="nodeNone" image="skin#medal" size={96} grey hidden />
        <SkillIcon />
      </Layer>
      <Column grow gap={2}>
        <Label name="labelItemName" look="strong" />
        <RichText name="lbDec" size={21} />
        <Label name="lbNone" text="equip.noEssenceSkill" tone="inkQuiet" hidden />
      </Column>
    </Row>
    <List name="listNode" gap={8} cell={candidate} height={440} hug />
  </Window>
))

/**
 * The relic windows refer to the last three of these by path in `feature.ts`, so a changed path
 * has to be changed there too.
 */
export default [tab, broken, kinds, choose]
