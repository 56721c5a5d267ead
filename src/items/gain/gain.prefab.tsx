import { prefab } from '../../engine/jsx/prefab'
import {
  BlankHint,
  Column,
  FILLED,
  Holder,
  Icon,
  Image,
  Label,
  Layer,
  List,
  Rays,
  RichText,
  Row,
  SkillIcon,
} from '../../ui/blocks'
import { GainWindow } from './blocks'

const token = [<RichText name="labOther" look="light" />, <Icon name="imgOther" size={44} />]
const gain = prefab('gui/common/CommonGainWin', () => <GainWindow back="common.back" other={token} />)

const ones = prefab('gui/common/CommonGainOnesWin', () => (
  <Column pin={FILLED} justify="centre" align="centre" gap={20}>
    <Holder name="nodeMask" pin={FILLED} />
    <Rays pin={{ centreX: 0, centreY: 220 }} />
    <Layer width={360} height={320}>
      <Image name="imgIcon" size={260} />
      <Holder name="nodeEffect" width={2} height={2} pin={{ centreX: 0, centreY: -60 }} />
      <Image name="imgBg" width={92} height={42} pin={{ left: 0, top: 0 }} />
      <Image name="imgWish" image="common1_zh#img_xinyuan" width={90} height={40} pin={{ right: 0, top: 0 }} hidden />
    </Layer>
    <Label name="labName" look="lightStrong" size={40} align="centre" />
    <Column on="glass" width={560} gap={12}>
      <List
        name="listAttr"
        columns={2}
        gap={[32, 8]}
        height={110}
        cell={
          <Row name="attribute" is="CommonGainOnesAttrItem" height={36}>
            <Label name="labName" look="light" grow />
            <Label name="labValue" look="light" tone="lightGood" align="right" width={110} />
          </Row>
        }
      />
      <Row name="skillNode" align="start" padding={[0, 0, 34, 0]} hidden>
        <SkillIcon />
        <RichText name="labSkill" look="light" grow />
      </Row>
    </Column>
    <BlankHint pin={undefined} />
  </Column>
))

const couple = prefab('gui/common/CommonGainCoupleWin', () => (
  <Column pin={FILLED} justify="centre" align="centre" gap={20}>
    <Holder name="nodeMask" pin={FILLED} />
    <Rays pin={{ centreX: 0, centreY: 160 }} />
    <Layer width={720} height={440}>
      <Holder name="nodeModel" width={2} height={2} pin={{ centreX: 0, bottom: 40 }} />
    </Layer>
    <Label name="labName" look="lightStrong" size={40} align="centre" />
    <Layer width={720} height={112}>
      <Layer on="glass" width={600} pin={{ centreX: 0, top: 0, bottom: 0 }} />
      <Label name="labLeftName" look="light" lines={4} width={120} pin={{ left: 100, top: 20 }} />
      <Label name="labLeftValue" look="light" tone="lightGood" lines={4} width={120} pin={{ left: 224, top: 20 }} />
      <Label name="labRightName" look="light" lines={4} width={120} pin={{ left: 390, top: 20 }} />
      <Label name="labRightValue" look="light" tone="lightGood" lines={4} width={120} pin={{ left: 514, top: 20 }} />
    </Layer>
    <BlankHint pin={undefined} />
  </Column>
))

export default [gain, ones, couple]
