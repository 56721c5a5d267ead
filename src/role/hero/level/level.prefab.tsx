/*
 * Lays out the hero's level panel, with the figure on its stage above and a sheet with name,
 * skills, attributes and the level button below. `RoleLevelInfoPanel` fills the parts by name.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { AttributeCell } from '../../../partners/attributes/AttributeCell'
import { onStage } from '../../../partners/info/onStage'
import {
  Button,
  Column,
  CostButton,
  Entrance,
  FILLED,
  Holder,
  Image,
  Label,
  Layer,
  List,
  NameRibbon,
  Panel,
  paper,
  Row,
  SkillIcon,
} from '../../../ui/blocks'

/**
 * `btnUpLevel` and `imgMax` share a row because one replaces the other when no step is left;
 * `btnPreview` starts hidden beside them. `nodeChange` is a tiny holder that only marks where the
 * effect of a changed occupation plays. In the realm badge the picture comes before its label, so
 * that the text lies on top. The upper part grows with the screen, while the sheet keeps its
 * height of 440.
 */
export default prefab('gui/role/RoleLevelInfoPanel', () => (
  <Panel gap={0}>
    <Layer grow minHeight={360}>
      {onStage}
      <Holder name="nodeChange" width={2} height={2} pin={{ centreX: 0, bottom: 200 }} />
      <Column gap={6} align="start" pin={{ left: 18, top: 18 }}>
        <Image name="imgZz" width={76} height={34} />
        <Label name="labLevel" look="light" />
        <Layer width={190} height={42}>
          <Image name="imgRealm" pin={FILLED} />
          <Label name="labRealm" look="lightSmall" align="centre" pin={{ left: 10, right: 10 }} />
        </Layer>
      </Column>
      <Column gap={2} pin={{ right: 14, top: 14 }}>
        <Entrance name="btnDetails" icon="scroll" text="common.details" size={72} />
        <Entrance name="btnReset" icon="yinYang" text="role.changeWay" size={72} />
        <Entrance name="btnSex" icon="mask" text="role.changeSex" size={72} />
      </Column>
    </Layer>
    <Column height={440} gap={10} padding={[40, 28, 12, 28]}>
      {paper}
      <NameRibbon />
      <List name="listSkill" horizontal centre gap={20} height={110} cell={<SkillIcon name="skill" size={88} />} />
      <List name="listAttr" columns={2} gap={[10, 6]} height={112} cell={<AttributeCell />} />
      <Row justify="centre" height={130}>
        <CostButton name="btnUpLevel" text="cards.up" size="large" />
        <Image name="imgMax" image="common1_zh#img_yimanji" width={168} height={80} hidden />
        <Button name="btnPreview" text="common.preview" means="neutral" size="row" hidden />
      </Row>
    </Column>
  </Panel>
))
