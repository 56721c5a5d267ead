import { prefab } from '../../engine/jsx/prefab'
import { FacingTeams, StandingTeam } from '../../formations/panels/blocks'
import { PlaceChange, PlaceMark, RankFigures, RankRow } from '../../ranks/blocks'
import {
  Button,
  Buttons,
  BuyWindow,
  Column,
  EmptyMark,
  Entrance,
  FILLED,
  Head,
  Icon,
  Image,
  Knob,
  Label,
  Layer,
  List,
  Page,
  RichText,
  Row,
  Tabs,
  TimeLeft,
  Toggle,
  Window,
} from '../../ui/blocks'
import { ServersBubble, TaskLine } from '../blocks'
import { BandRow, Challenges, DuelResult, OwnStanding, TaskRingButton, YesterdayButton } from './blocks'

// ---------------------------------------------------------------- the hub

/** height on the highest phone; on lower ones the upper part is cut off */
const BANNER = 520

const mode = (
  <Layer name="mode" is="ArenaMainItem" height={389}>
    <Layer name="imgIcon" pin={FILLED} with={{ XButton: {}, Mask: {} }}>
      <Image name="imgLand" width={720} height={BANNER} pin={{ centreX: 0, bottom: 0 }} />
    </Layer>
    <Image name="imgLock" image="common1#head_lock" size={60} pin={{ right: 20, top: 18 }} hidden />
    <Row gap={16} height={52} pin={{ left: 22, right: 18, bottom: 3 }}>
      <RichText name="lbRank" look="light" size={23} width={286} />
      <Row name="nodeCnt" gap={6} height={34} grow>
        <Image name="imgCost" size={32} />
        <Label name="lbCnt" look="light" size={23} tone="lightGood" />
      </Row>
      <Row name="nodeTime" height={44} gap={4}>
        <Icon icon="limited" size={34} />
        <Label name="lbTime" look="light" size={23} />
      </Row>
    </Row>
  </Layer>
)

const hub = prefab('gui/arena/ArenaMainWin', () => (
  <Page place="ring" title="arena.hub" bare>
    <List name="listView" cell={mode} gap={0} padding={[0, 0, 0, 0]} fit={3} grow />
  </Page>
))

// ---------------------------------------------------------------- the own server

const ways = (
  <Column gap={8} pin={{ right: 12, top: 72 }}>
    <Entrance name="btnRank" icon="ranking" text="rank.title" size={66} />
    <Entrance name="btnAward" icon="gift" text="arena.awards" size={66} />
    <Entrance name="btnRecord" icon="scroll" text="arena.records" size={66} />
  </Column>
)

const arena = prefab('gui/arena/ArenaWin', () => (
  <Page
    place="ring"
    title="arena.title"
    scene={
      <Layer grow minHeight={400}>
        <RankFigures width={156} height={296} pin={{ left: 0, right: 0, bottom: 12 }} />
        <TimeLeft name="labTime" width={330} pin={{ left: 20, top: 12 }} />
        <Layer name="labArea" on="pill" width={96} height={46} pin={{ left: 366, top: 12 }} with={{ XButton: {} }}>
          <Label text="arena.servers" look="light" size={23} align="centre" pin={{ left: 8, right: 8, centreY: 2 }} />
        </Layer>
        <YesterdayButton pin={{ left: 4, top: 84 }} />
        <Knob name="btnInfo" sign="help" size={54} pin={{ right: 20, top: 8 }} />
        {ways}
        <ServersBubble pin={{ left: 264, top: 62 }} />
      </Layer>
    }
    foot={
      <Row gap={14}>
        <Challenges />
        <Column gap={0} grow>
          <Toggle name="tgAuto" text="arena.skip" light />
          <Label name="labFreeTime" look="lightSmall" align="centre" />
        </Column>
        <Button name="btnRefresh" text="arena.tz" means="danger" width={236} />
      </Row>
    }
  >
    <OwnStanding>
      <TaskRingButton />
    </OwnStanding>
    <List name="listView" cell={<RankRow name="rank" />} empty="rank.empty" grow />
  </Page>
))

const rival = (
  <Row name="rival" is="ArenaChallegeItem" on="row" height={108} gap={8} padding={[0, 12, 6, 6]}>
    <PlaceMark width={62} />
    <Head name="iconRole" size={76} />
    <Column grow gap={0}>
      <Label name="labName" look="strong" size={24} />
      <Label name="labPower" look="small" tone="power" />
    </Column>
    <Row name="nodeScore" gap={0} width={76}>
      <Label name="labScore" look="small" align="centre" lines={2} width={76} />
    </Row>
    <Button name="btnChallenge" size="small" text="copy.tz" means="forward" width={108} taps="once" />
  </Row>
)

const rivals = prefab('gui/arena/ArenaChallegeWin', () => (
  <Window title="arena.rivals" gap={12}>
    <OwnStanding />
    <List name="listView" cell={rival} height={584} empty="common.empty" />
    <Row gap={10}>
      <Column gap={4} grow align="start">
        <Challenges on="hollow" />
        <Label name="labFreeTime" look="small" />
      </Column>
      <Toggle name="tgAuto" text="arena.skip" />
    </Row>
    <Row justify="centre" gap={16}>
      <Row gap={4} height={44}>
        <Image name="imgCost" size={38} />
        <Label name="lbCost" look="strong" size={23} />
      </Row>
      <Button name="btnRefresh" text="shop.refresh" means="neutral" />
    </Row>
  </Window>
))

const info = prefab('gui/arena/ArenaInfoWin', () => (
  <Window title="arena.versus">
    <FacingTeams is="TeamInfoPanel5" name="formatPanel" />
    <Buttons>
      <Button name="btnFormat" text="arena.lineUp" means="neutral" />
      <Button name="btnFight" text="copy.tz" means="danger" />
    </Buttons>
  </Window>
))

const infoOne = prefab('gui/arena/ArenaInfoWin1', () => (
  <Window title="arena.rivalTeam" width={690}>
    <Label name="labCombat" look="heading" tone="power" align="centre" />
    <StandingTeam name="formNode" width={600} land="ring" />
    <Buttons>
      <Button name="btnBuZhen" text="arena.lineUp" means="neutral" />
      <Button name="btnChallenge" text="copy.tz" means="danger" />
    </Buttons>
  </Window>
))

const buy = prefab('gui/arena/ArenaPowerBuyWin', () => <BuyWindow title="arena.buy" note="labDH" />)

const tip = prefab('gui/arena/ArenaLogsTip', () => <PlaceChange />)

// ---------------------------------------------------------------- side windows of both

const awards = prefab('gui/arena/ArenaAwardWin', () => (
  <Window title="arena.awards" gap={14}>
    <Tabs name="tabBarCom" tabWidth={170} />
    <List name="rankList" cell={<BandRow name="band" />} height={560} />
    <BandRow name="ArenaAwardItem" own />
    <Label name="labEndTime" look="small" align="centre" />
  </Window>
))

const record = (
  <Layer name="record" is="ArenaRecordItem" height={132}>
    <Image name="imgBg" pin={FILLED} />
    <Row gap={10} padding={[0, 12, 6, 18]} pin={FILLED}>
      <Head name="iconRole" size={82} />
      <Column grow gap={0}>
        <Label name="labName" look="strong" size={24} />
        <Label name="labCombat" look="small" />
        <Label name="lbTime" look="small" size={20} tone="inkQuiet" />
      </Column>
      <Layer width={156} height={96}>
        <Label name="labScore" look="heading" align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
        <Row name="nodeRank" gap={2} pin={{ left: 0, right: 0, centreY: 0 }}>
          <Label name="lbRankLast" look="small" align="right" width={62} />
          <Image name="imgRankArrow" size={24} />
          <Label name="lbRankNow" look="strong" size={22} width={64} />
        </Row>
        <Label
          name="lbRankNone"
          text="arena.sameRank"
          look="small"
          align="centre"
          pin={{ left: 0, right: 0, centreY: 0 }}
        />
      </Layer>
      <Button name="btnRecord" size="small" text="arena.watch" means="neutral" width={92} />
    </Row>
    <Image name="imgType" width={48} height={30} pin={{ left: 2, top: 8 }} />
  </Layer>
)

const records = (name: string) =>
  prefab(`gui/arena/${name}`, () => (
    <Window title="arena.records">
      <List name="listView" cell={record} height={760} hug />
      <EmptyMark name="imgNull" text="arena.noRecords" />
    </Window>
  ))

const tasks = (name: string) =>
  prefab(`gui/arena/${name}`, () => (
    <Window title="arena.tasks">
      <Label name="labTime" look="small" align="centre" />
      <List name="listView" cell={<TaskLine is="ArenaTaskItem" />} height={744} />
    </Window>
  ))

export default [
  hub,
  arena,
  rivals,
  info,
  infoOne,
  buy,
  tip,
  awards,
  ...['ArenaRecordWin', 'ArenaCrossRecordWin'].map(records),
  ...['ArenaTaskWin', 'MagicartsTaskWin'].map(tasks),
  prefab('gui/arena/ArenaSucWin', () => <DuelResult isWon />),
  prefab('gui/arena/ArenaLoseWin', () => <DuelResult isWon={false} />),
]
