/*
 * Lays out the star tab and the two success windows for treasures. The blocks carry names by which
 * EquipArtifactUpStarWin and its cells look them up, fill them, and show or hide them; the layout
 * itself holds no state. The success windows share one builder and differ by path and by the row
 * of stars.
 */
import { prefab } from '../../engine/jsx/prefab'
import { ChangeRow, Changes, Success } from '../../partners/growth/blocks'
import {
  BannerPanel,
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
  RichText,
  Row,
  SkillIcon,
  Stars,
} from '../../ui/blocks'
import { STAR_SHEET, TreasureHead } from '../blocks'
import { starAttribute } from './starAttribute'

/**
 * StarSkillItem shows either labNow or labWords, so the two lines share one place in the column.
 * The row nextNode vanishes when the next star changes nothing for the skill.
 */
const skill = (
  <Row name="skill" is="StarSkillItem" on="panelLight" height={98} gap={12} padding={[4, 18, 8, 18]}>
    <SkillIcon name="skillNow" size={82} />
    <Column grow gap={0}>
      <Label name="labName" look="strong" />
      <Label name="labNow" look="small" tone="bad" size={20} />
      <RichText name="labWords" look="small" most={320} />
    </Column>
    <Row name="nextNode" gap={12}>
      <Image image="skin#arrowNext" width={40} height={26} />
      <Label name="labNext" look="small" tone="bad" size={20} width={100} align="right" />
      <SkillIcon name="skillNext" size={82} />
    </Row>
  </Row>
)

/**
 * effectNode is a mere anchor: the awakening effect plays at this point, centred 110 above the
 * bottom edge.
 */
const head = (
  <Layer pin={FILLED}>
    <TreasureHead size={240} />
    <Holder name="effectNode" width={2} height={2} pin={{ centreX: 0, bottom: 110 }} />
    <Entrance name="btnReset" icon="wheel" text="equip.huitui" size={76} pin={{ right: 8, bottom: 44 }} />
  </Layer>
)

/**
 * btnUpStar and imgMax share the last row and take turns: the picture starts hidden and appears at
 * the full star, when the button goes.
 */
const tab = prefab('gui/equip/EquipArtifactUpStarWin', () => (
  <BannerPanel head={head} sheet={STAR_SHEET}>
    <NameRibbon />
    <Row justify="centre" height={36} padding={[4, 0, 0, 0]}>
      <Row name="nextNode" gap={12}>
        <Label text="equip.nextStar" look="small" />
        <Stars name="starsNext" size={34} />
      </Row>
    </Row>
    <List name="listAttr" gap={4} padding={[2, 2, 2, 2]} cell={starAttribute} height={270} hug />
    <Label name="labExclusive" look="small" align="centre" />
    <List name="listSkill" gap={4} padding={[2, 2, 2, 2]} cell={skill} grow />
    <Row justify="centre" height={136}>
      <CostButton name="btnUpStar" text="cards.sx" size="large" />
      <Image name="imgMax" image="common1_zh#img_yimanxing" width={168} height={98} hidden />
    </Row>
  </BannerPanel>
))

const change = <ChangeRow name="attribute" is="EquipRefineSuccAttrItem" icon="imgAttr" after="lbNextVal" dark />

/**
 * Two cells fit into the list of news: 240 + 16 + 240 is 496 of its 530, a third would need 752.
 */
const skillChange = (
  <Row name="skill" is="RefineSuccSkillItem" width={240} height={96} gap={10} justify="centre">
    <SkillIcon name="skillBefore" size={84} />
    <Image image="skin#arrowNext" width={40} height={26} />
    <SkillIcon name="skillAfter" size={84} />
  </Row>
)

/** the changes of a treasure, and further blocks between */
const news = (path: string, stars: boolean) =>
  prefab(path, () => (
    <Success>
      <Row justify="centre">
        <Item with={{ BaseItem: { itemScale: 1, canClick: false } }} />
      </Row>
      {stars && (
        <Row justify="centre" height={40}>
          <Stars name="starsBefore" size={34} />
          <Image image="skin#arrowNext" width={40} height={26} />
          <Stars name="starsAfter" size={34} />
        </Row>
      )}
      <Changes cell={change} />
      <Row name="skillsNode" justify="centre">
        <List name="listSkill" horizontal centre gap={16} cell={skillChange} width={530} height={112} />
      </Row>
    </Success>
  ))

/**
 * Only the call with `true` has starsBefore and starsAfter; code for the other window can't count
 * on them.
 */
export default [
  tab,
  news('gui/equip/EquipArtifactRefineSuccWin', true),
  news('gui/equip/EquipArtifactBreakSuccWin', false),
]
