/*
 * Lays out the window for a gained partner and the one for a new skin. The names given here are
 * what the window classes look up, so a name changed on one side has to change on the other. Parts
 * that depend on the data start empty or hidden, and the classes fill or show them when the window
 * opens.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  BlankHint,
  Button,
  Column,
  FILLED,
  Holder,
  Image,
  InFights,
  Label,
  Layer,
  List,
  Rays,
  RichText,
  Row,
  SkillIcon,
} from '../../ui/blocks'

/** places for the attributes that a skin gives */
const PLACES = [0, 1, 2] as const

/**
 * `node` fills the whole page to receive the taps beside the button. `nodeEffect` and `nodeModel`
 * are tiny because they only mark the spot where the class attaches a skeleton. The 330 of
 * `listSkill` has room for three skills of 110 and is only a starting value: `listSkills` sets the
 * width for the real number.
 */
const gained = prefab('gui/partner/GainPartnerWin', () => (
  <Layer pin={FILLED}>
    <Holder name="node" pin={FILLED} />
    <Column pin={{ centreX: 0, centreY: 0 }} width={720} gap={14} align="centre">
      <Rays pin={{ centreX: 0, top: -120 }} size={820} />
      <Image name="imgTitle" width={420} height={92} />
      <Layer width={420} height={560}>
        <Image name="imgBg" pin={FILLED} />
        <Holder name="nodeEffect" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
        <Image name="imgFull" width={408} height={456} pin={{ left: 6, bottom: 82 }} />
        <Column gap={8} pin={{ left: 14, top: 14 }}>
          <Image name="imgRace" size={60} />
          <Image name="imgJob" size={60} />
        </Column>
        <Image name="imgHend" height={84} pin={{ left: 0, right: 0, bottom: 0 }} />
        <Label name="labName" look="golden" size={40} align="centre" pin={{ left: 20, right: 20, bottom: 18 }} />
        <Image image="skin#stage" width={124} height={50} pin={{ right: 16, bottom: 92 }} />
        <Holder name="nodeModel" width={2} height={2} pin={{ right: 78, bottom: 116 }} />
        <InFights pin={{ centreX: 132, bottom: 70 }} />
      </Layer>
      <Label name="labDec" look="light" align="centre" lines={3} width={600} />
      <List name="listSkill" horizontal centre gap={14} cell={<SkillIcon name="skill" />} width={330} height={112} />
      <Button name="btnSure" text="common.sure" means="forward" />
      <BlankHint pin={undefined} />
    </Column>
  </Layer>
))

/**
 * One column of attributes under a title. Its rows are hidden at first, and `listAttributes` shows
 * as many as the skin has, counting places from 0.
 */
const attributes = (group: '' | 'All', title: 'cards.skinOwn' | 'cards.skinAll') => (
  <Column grow gap={4}>
    <Label text={title} look="strong" />
    {PLACES.map((place) => (
      <Row name={`boxAttr${group}${place}`} gap={4} hidden>
        <Label name={`labAttrName${group}${place}`} size={22} />
        <Label name={`labAttr${group}${place}`} look="good" size={22} grow />
      </Row>
    ))}
  </Column>
)

/**
 * BlockInput and the stop in the class both belong to `panelNode`, around which a tap closes the
 * window. The group without a suffix gets `attribute_2` and stands under cards.skinAll; 'All' gets
 * `attribute` and stands under cards.skinOwn. `btnGo` has no text here because `drawButton`
 * chooses it.
 */
const newSkin = prefab('gui/partner/PartnerNewSkinWin', () => (
  <Layer pin={FILLED}>
    <Column name="panelNode" width={620} gap={14} pin={{ centreX: 0, centreY: 0 }} with={{ BlockInput: {} }}>
      <Rays pin={{ centreX: 0, top: -160 }} size={760} />
      <Label text="cards.newSkin" look="banner" align="centre" />
      <Layer height={420}>
        <Image image="skin#stage" width={400} height={160} pin={{ centreX: 0, bottom: 10 }} />
        <Holder name="nodeModel" width={2} height={2} pin={{ centreX: 0, bottom: 92 }} />
      </Layer>
      <Column on="window" gap={14} padding={[30, 40, 34, 40]}>
        <Label name="labName" look="heading" align="centre" />
        <Row align="start" gap={20}>
          {attributes('', 'cards.skinAll')}
          {attributes('All', 'cards.skinOwn')}
        </Row>
        <Row name="skillNode" align="start" padding={[0, 0, 30, 0]} hidden>
          <SkillIcon />
          <RichText name="richSkill" size={22} grow />
        </Row>
        <Row justify="centre">
          <Button name="btnGo" means="forward" />
        </Row>
      </Column>
      <BlankHint pin={undefined} />
    </Column>
  </Layer>
))

/**
 * Neither constant is exported by itself, so a further prefab has to join this list.
 */
export default [gained, newSkin]
