import { prefab } from '../../engine/jsx/prefab'
import { EventView } from '../../events/blocks'
import { PlaceMark } from '../../pvp/ranks/blocks'
import {
  Button,
  Column,
  FILLED,
  Head,
  Holder,
  Image,
  ImageButton,
  Knob,
  Label,
  Layer,
  Link,
  List,
  Progress,
  Rewards,
  RichText,
  Row,
} from '../../ui/blocks'
import { EventWindow, Fish } from './blocks'
import { FishingVar } from './FishingVar'

const { View } = FishingVar

const rankRow = (name: string, own?: boolean) => (
  <Row name={name} is="FishRankItem" on={own ? 'rowOwn' : 'row'} height={124} gap={8} padding={[4, 12, 8, 8]}>
    <Layer width={78} height={74}>
      <Image name="imgRank" size={66} pin={{ centerX: 0, centerY: 0 }} />
      <Label name="labRank" look="heading" align="center" pin={{ left: 0, right: 0, centerY: 0 }} />
    </Layer>
    <Head name="iconRole" size={76} />
    <Column width={150} gap={0}>
      <Label name="labName" look="strong" size={24} />
      <Label name="labInfo" look="small" tone="power" size={20} lines={2} />
    </Column>
    <Row grow>
      <Rewards name="listAward" width={190} step={9} gap={4} centre={false} />
    </Row>
    <ImageButton name="findSpr" image="yunying53_1#btn_creel" size={60} hidden />
    <ImageButton name="btnZan" width={60} height={60}>
      <Label name="labZan" look="count" size={20} align="center" pin={{ left: 0, right: 0, bottom: -6 }} />
    </ImageButton>
  </Row>
)

const podium = (place: number, middle: number, width: number, height: number) => (
  <Layer
    name={`modelItem${place}`}
    is="FishingModelItem"
    width={width}
    height={height}
    pin={{ centerX: middle, bottom: 0 }}
  >
    <Image image="skin#stage" width={width} height={84} pin={{ bottom: 46 }} />
    <Image name="imgEmpty" image="common1#player1" size={96} opacity={130} pin={{ centerX: 0, bottom: 90 }} />
    <Holder name="spine" is="RoleImage" width={2} height={2} pin={{ centerX: 0, bottom: 90 }} />
    <Column name="bg3" on="glass" gap={-4} padding={[3, 6, 5, 6]} pin={{ left: 0, right: 0, bottom: 0 }}>
      <Column name="nodeInfo" gap={-4}>
        <Label name="labName" look="light" size={22} align="center" />
        <Label name="labValue1" look="golden" size={21} align="center" />
      </Column>
    </Column>
    <Layer name="btnArea" pin={FILLED} with={{ BaseButton: {} }} />
    <Image image={`rank1#rank_${place}`} size={50} pin={{ left: 6, top: 8 }} />
  </Layer>
)

const ranking = prefab(`gui/yunying/Yunying53_1_${View.FishingRankPanel}`, () => (
  <Column gap={0} pin={FILLED}>
    <Image name="bg" image="yunying53_1#rank_land" width={720} height={330} pin={{ top: 0 }} />
    <Layer height={314}>
      {podium(1, 0, 216, 300)}
      {podium(2, -226, 206, 262)}
      {podium(3, 226, 206, 262)}
      <Row gap={6} height={44} on="pill" padding={[0, 16, 0, 16]} pin={{ left: 14, top: 12 }}>
        <RichText name="labTime" look="light" size={21} />
      </Row>
      <Row gap={12} pin={{ right: 14, top: 8 }}>
        <Knob name="imgTitle" sign="help" size={60} />
        <Knob name="imgClose" sign="close" size={64} />
      </Row>
    </Layer>
    <Column grow gap={8} padding={[14, 20, 12, 20]}>
      <Image image="skin#sheet" sliced pin={{ left: -5, right: -5, top: -8, bottom: -4 }} />
      <Row height={60} gap={10}>
        <Label name="labelTitle" look="heading" grow />
        <Link name="labArea" text="yunying53_1.servers" />
        <Button name="btnAward" size="small" means="neutral" text="yunying53_1.awards" />
      </Row>
      <List name="listView" cell={rankRow('rank')} grow />
      <Row height={40} justify="center" on="pill" padding={[0, 20, 0, 20]} self="center">
        <RichText name="labZanNum" look="light" size={21} />
      </Row>
      {rankRow('myRank', true)}
    </Column>
    <Layer name="boxArea" pin={FILLED} with={{ BaseButton: {} }} hidden>
      <Column on="toast" width={300} padding={[18, 20, 20, 20]} pin={{ right: 30, top: 390 }}>
        <List
          name="listArea"
          height={150}
          cell={
            <Row name="server" is="FishingAreaName" height={44} justify="center">
              <Label name="lbArea" look="light" align="center" width={240} />
            </Row>
          }
        />
      </Column>
    </Layer>
  </Column>
))

// ---------------------------------------------------------------- one kind of fish

const angler = (
  <Row name="angler" is="FishSingleItem" on="row" height={108} gap={10} padding={[4, 16, 8, 10]}>
    <PlaceMark />
    <Row name="boxRole" grow gap={10}>
      <Head name="RoleIcon" size={74} />
      <Column grow gap={0}>
        <Label name="roleName" look="strong" size={23} />
        <Label name="lvTxt" look="small" />
      </Column>
      <Fish step={5} named={false} />
    </Row>
    <Label name="labEmpty" text="rank.rank_null" tone="inkQuiet" hidden />
  </Row>
)

const single = prefab(`gui/yunying/Yunying53_1_${View.SingleRankView}`, () => (
  <EventWindow title="yunying53_1.ranking" width={680} gap={12}>
    <List name="listView" cell={angler} height={720} />
    <Row name="selfNode" on="rowOwn" height={112} gap={10} padding={[4, 16, 8, 10]}>
      <Layer width={74} height={70}>
        <Image name="selfImgRank" size={64} pin={{ centerX: 0, centerY: 0 }} />
        <Label name="selfRank" look="heading" align="center" pin={{ left: 0, right: 0, centerY: 0 }} />
        <Label name="labNone" text="common.wsb" look="small" align="center" pin={{ left: 0, right: 0 }} hidden />
      </Layer>
      <Head name="selfHead" size={74} />
      <Column grow gap={0}>
        <Label name="selfName" look="strong" size={23} />
        <Label name="selfLv" look="small" />
      </Column>
      <Fish name="selfFish" step={5} named={false} />
      <Label name="labNull" text="yunying53_1.noOwn" look="small" width={130} lines={2} align="center" hidden />
    </Row>
    <Knob name="btnHelp" sign="help" size={60} pin={{ left: -10, top: -12 }} />
  </EventWindow>
))

// ---------------------------------------------------------------- the pass

const level = (
  <Row name="level" is="Yunying54Item" height={132} gap={10}>
    <Layer width={88} grow>
      <Progress name="expBar" value="" height={132} width={12} pin={{ top: 66 }} />
      <Image image="skin#medal" size={78} />
      <Label name="labelLv" look="golden" size={26} align="center" pin={{ left: 4, right: 4 }} />
    </Layer>
    <Row on="row" grow padding={[6, 14, 8, 14]} justify="between">
      <Rewards name="listBaseReward" width={200} step={4} centre={false} />
      <Rewards name="listReward" width={282} step={4} centre={false} />
      <Image name="imgUnlock" image="common1#lock" size={34} pin={{ right: 6, top: 6 }} hidden />
    </Row>
  </Row>
)

const pass = prefab('gui/yunying/Yunying54_1', () => (
  <EventView time="labelTime">
    <Row on="panel" padding={[10, 16, 10, 16]}>
      <Column grow gap={4}>
        <Label text="yunying54_1.passFor" look="small" />
        <Rewards name="listAwards" width={384} step={6} centre={false} />
      </Column>
      <Button name="btnBuy" size="medium" means="agree" />
      <Button name="btnGet" size="medium" means="forward" text="events.all" hidden />
    </Row>
    <Row padding={[0, 20, 0, 112]} justify="between">
      <Label text="yunying54_1.free" look="strong" width={120} />
      <Label text="yunying54_1.paid" look="strong" tone="good" width={282} />
    </Row>
    <List name="listView" cell={level} grow />
    <Label name="labelLv" look="strong" align="center" />
  </EventView>
))

export default [ranking, single, pass]
