/*
 * Builds the node trees of the event's panel and its two windows and exports them together. The
 * view classes find nodes by name, so a name changed here must be changed there too. Both images
 * of the bar fill the same space, and the one called first is sized by the progress, leaving the
 * red one visible for the second camp.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Column,
  CostButton,
  FILLED,
  Head,
  Image,
  Item,
  Label,
  Layer,
  List,
  nodeRef,
  Rewards,
  RichText,
  Row,
  Scene,
  Stepper,
  Window,
} from '../../../ui/blocks'
import { EventView } from '../../blocks'

/** one of the two camps, with its name below */
function Camp({ head, name, count }: { head: string; name: string; count: string }) {
  // Both camps share this layout, but SnowBallView addresses their nodes separately, so the names
  // come in as parameters.
  return (
    <Column width={310} gap={6} align="centre">
      <Head name={head} size={128} />
      <Label name={name} look="golden" size={30} align="centre" width={300} />
      <Row on="pill" height={42} padding={[0, 14, 0, 14]}>
        <Label name={count} look="light" size={23} align="centre" width={230} />
      </Row>
    </Column>
  )
}

/** bar with the share of the first camp; the rest belongs to the second one */
const tug = (
  <Layer name="leftPro" height={36} with={{ ProgressBar: { bar: nodeRef('first') } }}>
    <Image image="skin#fillRed" sliced pin={FILLED} />
    <Image name="first" image="skin#fillBlue" sliced pin={FILLED} />
  </Layer>
)

/**
 * Starts hidden and is toggled by SnowBallView. Odd servers stand under labCamp1, which must agree
 * with ownCamp, where an odd server gives index 0.
 */
const camps = (
  <Layer name="nodePreview" on="glass" pin={{ left: 30, right: 30, top: 60, bottom: 60 }} hidden>
    <Column gap={26} align="centre" pin={{ left: 20, right: 20, centreY: 0 }}>
      <Label text="yunying.camps" look="golden" size={32} align="centre" />
      {(['labCamp1', 'labCamp2'] as const).map((name, at) => (
        <Column gap={4} align="centre">
          <Label name={name} look="light" size={28} align="centre" />
          <Label
            text={at === 0 ? 'yunying.oddServers' : 'yunying.evenServers'}
            look="light"
            tone="lightGood"
            size={25}
          />
        </Column>
      ))}
      <Label text="yunying.tapToClose" look="lightSmall" align="centre" />
    </Column>
  </Layer>
)

/**
 * The name labelTime is handed to EventView because SnowBallView writes the countdown into that
 * node.
 */
const view = prefab('gui/yunying/Yunying7_1', () => (
  <EventView time="labelTime">
    <Row justify="between">
      <Label name="actTime1" look="strong" width={330} />
      <Button name="btnQuFu" size="row" means="neutral" text="yunying.camps" />
      <Button name="btnAward" size="row" means="neutral" text="yunying.snowAwards" />
    </Row>
    <Scene minHeight={380}>
      <Image image="yunying7_1#img_field" width={660} height={820} pin={{ centreX: 0, bottom: -9 }} />
      <Column gap={10} justify="centre" pin={{ left: 10, right: 10, top: 6, bottom: 186 }}>
        <Row justify="between">
          <Camp head="leftRole" name="leftName" count="leftCont" />
          <Camp head="rightRole" name="rightName" count="rightCount" />
        </Row>
        {tug}
      </Column>
      {camps}
    </Scene>
    <Row justify="centre">
      <CostButton name="btnOnce" text="yunying.handIn" size="large" stored={false} />
    </Row>
  </EventView>
))

/**
 * The stepper takes the names under which SnowBallSendWin attaches its handlers: btnJian lowers
 * the number and btnJia raises it.
 */
const send = prefab('gui/themed/SnowBallSendWin', () => (
  <Window title="yunying.handIn">
    <Column align="centre" gap={10}>
      <Item name="item" />
      <RichText name="labName" size={24} align="centre" width={420} />
    </Column>
    <Stepper minus="btnJian" plus="btnJia" count="editBoxNum" least="btnMin" most="btnMax" />
    <Row justify="centre">
      <CostButton name="SendButton" means="forward" />
    </Row>
  </Window>
))

/**
 * One row of the awards list; the class named here fills bg by outcome and listAward with the
 * items.
 */
const award = (
  <Layer name="award" is="XueQiuAwardItem" height={170}>
    <Image name="bg" pin={FILLED} />
    <Rewards name="listAward" width={360} step={4} centre={false} pin={{ right: 16, centreY: 0 }} />
  </Layer>
)

/**
 * Three rows of 170 with two gaps of 10 take 530, so all three outcomes fit into the height of 540
 * without scrolling.
 */
const awards = prefab('gui/themed/XueQiuAwardWin', () => (
  <Window title="yunying.snowAwards" gap={14}>
    <List name="XList" cell={award} gap={10} height={540} />
    <RichText name="labTip" size={23} align="centre" />
  </Window>
))

export default [view, send, awards]
