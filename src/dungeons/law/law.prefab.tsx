/*
 * Lays out the trial as two prefabs: a bare page with picture tabs, and the panel it holds, with a
 * title, a rank box and the list of floors. The page refers to the panel by its prefab path, so
 * both strings must stay equal. Code finds the nodes by the names given here; the tests, for
 * example, tap btnChallenge and read labOwnPower.
 */
import { prefab } from '../../engine/jsx/prefab'
import { RankBox } from '../../ranks/blocks'
import {
  Button,
  Column,
  FILLED,
  Holder,
  Icon,
  Image,
  Knob,
  Label,
  Layer,
  List,
  Page,
  Panel,
  PanelHolder,
  PictureTabs,
  Rewards,
  Row,
} from '../../ui/blocks'

/**
 * Height of a cell and of its picture. The list has no gap or padding, so one floor's picture
 * meets the next.
 */
const FLOOR = 262

/**
 * Takes both names as parameters because a cell holds two of these pills, the enemy's and the
 * player's.
 */
const power = (node: string, label: string) => (
  <Row name={node} on="pill" width={150} height={40} gap={4} padding={[0, 12, 0, 8]}>
    <Icon icon="power" size={28} />
    <Label name={label} look="light" size={21} grow />
  </Row>
)

/**
 * The button, its effect, the passed mark and the hero start hidden, so a cell shows them only
 * after code turns them on. Figures stand over the middle of their pills: the hero's centre is 132
 * + 1 = 133 from the left, and the pill's is 58 + 75 = 133.
 */
const floor = (
  <Layer name="floor" is="TrialRuleItem" width={720} height={FLOOR}>
    <Image image="law1#floor" width={720} height={FLOOR} pin={FILLED} />
    <Column width={320} gap={6} align="centre" pin={{ centreX: 0, top: 34 }}>
      <Layer on="nameRibbon" minWidth={230} height={56} padding={[0, 46, 6, 46]}>
        <Label name="labName" look="golden" size={26} align="centre" />
      </Layer>
      <Rewards name="listAward" step={7} gap={8} width={300} />
    </Column>
    <Image name="imgPassed" image="climb1#img_passed" width={130} height={52} pin={{ right: 70, top: 92 }} hidden />
    <Holder name="bossEffect" width={2} height={2} pin={{ right: 134, bottom: 60 }} />
    <Holder name="bossNode" width={2} height={2} pin={{ right: 134, bottom: 44 }} />
    <Layer width={150} height={40} pin={{ right: 58, bottom: 4 }}>
      {power('enemyPower', 'labEnemyPower')}
    </Layer>
    <Layer width={150} height={40} pin={{ left: 58, bottom: 4 }}>
      {power('ownPower', 'labOwnPower')}
    </Layer>
    <Holder name="challengeEffect" width={2} height={2} pin={{ centreX: 0, bottom: 42 }} hidden />
    <Button
      name="btnChallenge"
      text="copy.tz"
      means="danger"
      width={190}
      height={74}
      pin={{ centreX: 0, bottom: 6 }}
      hidden
    />
    <Holder name="heroNode" is="RoleImage" width={2} height={2} pin={{ left: 132, bottom: 44 }} hidden />
  </Layer>
)

const panel = prefab('gui/trialRule/TrialRulePanel', () => (
  <Panel gap={0}>
    <Row height={262} align="start" padding={[10, 12, 0, 16]}>
      <Column on="glass" grow gap={6} padding={[14, 18, 16, 18]}>
        <Row>
          <Label text="law.title" look="golden" size={32} grow />
          <Knob name="btnHelp" sign="help" size={60} />
        </Row>
        <Label text="law.about" look="lightSmall" lines={4} />
      </Column>
      <RankBox width={340} />
    </Row>
    <List name="listView" cell={floor} gap={0} padding={[0, 0, 0, 0]} grow />
  </Panel>
))

const page = prefab('gui/trialRule/TrialRulePage', () => (
  <Page place="library" bare back="btnClose" foot={<PictureTabs name="tabPages" is="PictureTab" />}>
    <PanelHolder name="viewNode" is="TrialRulePanel" prefab="gui/trialRule/TrialRulePanel" />
  </Page>
))

export default [page, panel]
