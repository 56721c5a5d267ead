import { prefab } from '../../../engine/jsx/prefab'
import {
  Column,
  CostButton,
  Holder,
  Image,
  Item,
  Label,
  Layer,
  List,
  Page,
  Progress,
  RichText,
  Row,
  SkillIcon,
  Toggle,
  Window,
} from '../../../ui/blocks'
import { ChangeRow, Success } from '../blocks'

const confirm = prefab('gui/partner/PartnerBreakUpLvWin', () => (
  <Window title="cards.break">
    <Layer name="boxRect" fill="#00000064" width={720} height={1280} pin={{ centerX: 0, centerY: 0 }} hidden />
    <Layer height={250}>
      <Image image="skin#stage" width={330} height={132} pin={{ bottom: 0 }} />
      <Holder name="boxSke" width={2} height={2} pin={{ bottom: 66 }} />
    </Layer>
    <List
      name="listAttr"
      gap={4}
      height={176}
      cell={<ChangeRow name="attribute" is="PartnerBreakLvItem" icon="imgAttr" before="lbNowVal" after="lbNextVal" />}
    />
    <Column name="skillBox" on="panel" gap={8}>
      <Label text="cards.unlocks" look="strong" align="center" />
      <List name="listSkill" horizontal centre gap={28} height={140} cell={<SkillIcon name="skill" size={96} />} />
    </Column>
    <Toggle name="tgAuto" text="common.notAgain" hidden />
    <Row justify="center">
      <CostButton name="btnBreak" text="cards.break" size="large" stored />
    </Row>
  </Window>
))

const success = prefab('gui/partner/PartnerBreakLvWin', () => (
  <Success>
    <Column align="center" gap={4}>
      <Item with={{ BaseItem: { itemScale: 1, canClick: false } }} />
      <Label name="labDesc" look="light" align="center" />
    </Column>
    <List
      name="listAward"
      gap={4}
      height={176}
      cell={<ChangeRow name="attribute" is="PartnerBreakLvScuItem" after="lbNextVal" dark />}
    />
    <Column name="skillNode" gap={6} align="center">
      <Label text="cards.unlocks" look="golden" align="center" />
      <SkillIcon size={92} />
      <Label name="lbSkillName" look="light" align="center" />
    </Column>
  </Success>
))

const skill = prefab('gui/partner/PartnerBreakSkillWin', () => (
  <Success>
    <Column align="center" gap={8}>
      <SkillIcon />
      <Label name="lbSkillName" look="golden" align="center" />
    </Column>
    <RichText name="lbSkillDec" look="light" />
  </Success>
))

const rung = (
  <Layer name="level" is="PartnerJJPriviewItem" width={118} height={170}>
    <Image name="imgBg" image="skin#select" sliced pin={{ left: 4, right: 4, top: 4, bottom: 4 }} hidden />
    <Image name="imgJJ" width={96} height={50} pin={{ top: 20 }} />
    <Progress name="proJJ" value="" width={105} height={14} pin={{ left: 6, top: 98 }} />
    <Image name="imgPoint" size={40} pin={{ top: 84 }} />
    <Holder name="Node" width={2} height={2} pin={{ top: 130 }} />
  </Layer>
)

const ladder = prefab('gui/partner/PartnerJJPreviewWin', () => (
  <Page title="cards.realms" mood="dusk" imageName="PageBaseBg" bare>
    <Layer grow>
      <Image name="imgBg3" width={520} height={520} pin={{ top: 120 }} />
      <Image name="imgLeft" width={220} height={118} pin={{ left: -20, top: 520 }} />
      <Image name="imgRight" width={220} height={118} pin={{ right: -20, top: 480 }} />
      <Holder name="skeNode" width={2} height={2} pin={{ centerX: 0, top: 380 }} />
      <Holder name="imgMan" width={2} height={2} pin={{ centerX: 0, top: 560 }} />
      <Holder name="boxSkeDuJie" width={2} height={2} pin={{ centerX: 0, top: 380 }} />
      <Image name="imgJJY" width={230} height={120} pin={{ top: 650 }} hidden />
    </Layer>
    <Layer on="glass" height={200} padding={[10, 14, 10, 14]}>
      <List name="listLevel" horizontal gap={0} cell={rung} pin={{ left: 14, right: 14, top: 10, bottom: 10 }} />
      <Image name="pjAnim" image="skin#arrowUp" size={40} pin={{ top: -30 }} hidden />
      <Image name="pjAnimDown" image="skin#arrowUp" size={40} pin={{ bottom: -10 }} hidden />
    </Layer>
  </Page>
))

export default [confirm, success, skill, ladder]
