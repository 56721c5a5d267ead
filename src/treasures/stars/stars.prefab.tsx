import { prefab } from '../../engine/jsx/prefab'
import { ChangeRow, Success } from '../../partners/growth/blocks'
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
  RichText,
  Row,
  SkillIcon,
  Stars,
} from '../../ui/blocks'
import { TREASURE_SHEET, TreasureHead } from '../blocks'
import { starAttribute } from './starAttribute'

const skill = (
  <Row name="skill" is="StarSkillItem" on="panelLight" height={106} gap={12} padding={[6, 18, 10, 18]}>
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

const head = (
  <Layer pin={FILLED}>
    <TreasureHead />
    <Holder name="effectNode" width={2} height={2} pin={{ centerX: 0, bottom: 45 }} />
    <Entrance name="btnReset" icon="wheel" text="equip.huitui" size={76} pin={{ right: 8, bottom: 14 }} />
    <Image
      name="imgMax"
      image="common1_zh#img_yimanxing"
      width={120}
      height={70}
      pin={{ centerX: 110, bottom: 200 }}
      hidden
    />
  </Layer>
)

const tab = prefab('gui/equip/EquipArtifactUpStarWin', () => (
  <BannerPanel head={head} sheet={TREASURE_SHEET}>
    <Row justify="center" height={48} gap={14}>
      <Stars name="starsNow" size={40} />
      <Row name="nextNode" gap={14}>
        <Image image="skin#arrowNext" width={44} height={28} />
        <Stars name="starsNext" size={40} />
      </Row>
    </Row>
    <List name="listAttr" gap={8} padding={[2, 2, 2, 2]} cell={starAttribute} height={178} />
    <Label name="labExclusive" look="small" align="center" />
    <List name="listSkill" gap={8} padding={[2, 2, 2, 2]} cell={skill} grow />
    <Row justify="center" height={136}>
      <CostButton name="btnUpStar" text="cards.sx" size="large" />
    </Row>
  </BannerPanel>
))

const change = <ChangeRow name="attribute" is="EquipRefineSuccAttrItem" icon="imgAttr" after="lbNextVal" dark />

const skillChange = (
  <Row name="skill" is="RefineSuccSkillItem" width={240} height={96} gap={10} justify="center">
    <SkillIcon name="skillBefore" size={84} />
    <Image image="skin#arrowNext" width={40} height={26} />
    <SkillIcon name="skillAfter" size={84} />
  </Row>
)

/** what has grown, and whatever stands between */
const news = (path: string, stars: boolean) =>
  prefab(path, () => (
    <Success>
      <Row justify="center">
        <Item with={{ BaseItem: { itemScale: 1, canClick: false } }} />
      </Row>
      {stars && (
        <Row justify="center" height={40}>
          <Stars name="starsBefore" size={34} />
          <Image image="skin#arrowNext" width={40} height={26} />
          <Stars name="starsAfter" size={34} />
        </Row>
      )}
      <List name="listAttr" gap={4} height={140} cell={change} />
      <Row name="skillsNode" justify="center">
        <List name="listSkill" horizontal centre gap={16} cell={skillChange} width={530} height={112} />
      </Row>
    </Success>
  ))

export default [
  tab,
  news('gui/equip/EquipArtifactRefineSuccWin', true),
  news('gui/equip/EquipArtifactBreakSuccWin', false),
]
