/*
 * Lays out windows of the war as prefabs: the pause between seasons, the announcement, the list of
 * buildings, the line-up before a fight, the awards and the two results. Node names are the
 * contract with the view classes, which look up labels, lists and buttons by these strings, so a
 * rename here must be repeated there. `is` names the registered component that drives a node.
 */
import { prefab } from '../../engine/jsx/prefab'
import { FacingTeams } from '../../formations/panels/blocks'
import { BandRow, DuelResult } from '../../pvp/arena/blocks'
import {
  Button,
  Buttons,
  Column,
  Image,
  Item,
  Label,
  Layer,
  List,
  MainButton,
  Page,
  Progress,
  Rewards,
  RichText,
  Row,
  Tabs,
  Toggle,
  Window,
} from '../../ui/blocks'

/**
 * Only `labTime` changes at run time: RealmsOpenPage writes the countdown to the next season into
 * it.
 */
const open = prefab('gui/realms/RealmsOpenPage', () => (
  <Page place="camp" title="realms.open_title" bare>
    <Layer grow>
      <Column
        on="glass"
        width={600}
        gap={16}
        align="centre"
        padding={[34, 30, 38, 30]}
        pin={{ centreX: 0, centreY: 30 }}
      >
        <Image image="picture@battlefield/building_6_l" width={384} height={270} />
        <Label text="realms.open_words" look="light" align="centre" width={540} />
        <Label name="labTime" look="golden" size={32} align="centre" width={540} />
      </Column>
    </Layer>
  </Page>
))

/**
 * RealmsOpenWin fills `labTips` with two times of day and the name of the highest building, and
 * `listView` with that building's yield. `toggle` stores until when the choice holds.
 */
const notice = prefab('gui/realms/RealmsOpenWin', () => (
  <Window title="realms.notice_title" gap={18}>
    <Row justify="centre">
      <Image image="picture@battlefield/building_6_l" width={307} height={216} />
    </Row>
    <Label name="labTips" lines={4} align="centre" />
    <Rewards name="listView" />
    <Label name="labTime" look="strong" tone="good" align="centre" />
    <MainButton name="btnGo" text="realms.enter" />
    <Toggle name="toggle" text="realms.remember" />
  </Window>
))

/**
 * One row of the list of buildings, driven by RealmsBuildingItem, which must be registered under
 * exactly this name. Its inner `listView` shows the building's income and is reached from the row;
 * the window's list of the same name holds the rows themselves.
 */
const entry = (
  <Row name="building" is="RealmsBuildingItem" on="row" height={148} gap={10} padding={[4, 12, 10, 10]}>
    <Image name="imgIcon" width={150} height={104} />
    <Column grow gap={0}>
      <Row gap={8}>
        <Label name="labName" look="strong" width={110} />
        <Label name="labTime" look="small" size={20} tone="good" grow />
      </Row>
      <Label name="labGuild" size={22} />
      <List
        name="listView"
        horizontal
        cell={<Item name="item" step={9} />}
        gap={6}
        height={66}
        padding={[2, 2, 2, 2]}
      />
    </Column>
    <Button name="btnGo" text="realms.go" means="agree" size="small" height={64} width={104} />
  </Row>
)

const buildings = prefab('gui/realms/RealmsBuildingsWin', () => (
  <Window title="realms.buildings_title" width={700}>
    <List name="listView" cell={entry} height={860} />
  </Window>
))

const fight = prefab('gui/realms/RealmsFightWin', () => (
  <Window title="realms.fight_title" width={640} gap={18}>
    <FacingTeams is="TeamInfoPanel8" name="formatPanel" />
    <Label name="labCost" look="small" align="centre" />
    <Buttons>
      <Button name="btnFormat" text="realms.lineUp" means="neutral" />
      <Button name="btnFight" text="realms.fight" means="danger" />
    </Buttons>
  </Window>
))

/**
 * `ArenaAwardItem` below the list is the player's own place, which RealmsAwardsPreviewWin finds by
 * that name and fills apart from the bands in `rankList`.
 */
const awards = prefab('gui/realms/RealmsAwardsPreviewWin', () => (
  <Window title="realms.awards" gap={14}>
    <Tabs name="tabBarCom" tabWidth={190} />
    <List name="rankList" cell={<BandRow name="band" />} height={672} />
    <BandRow name="ArenaAwardItem" own />
    <RichText name="labEndTime" size={24} align="centre" />
  </Window>
))

/** the HP that the fight has left */
const health = (side: 'L' | 'R') => (
  <Column gap={2} align="centre">
    <Label name={`labPower${side}`} look="light" size={22} align="centre" width={200} />
    <Row name={`hpNode${side}`} gap={6} height={34} justify="centre" width={210}>
      <Progress name="barHp" value="" colour="green" height={22} width={130} />
      <Label name={`labScore${side}`} look="lightStrong" size={24} width={66} />
    </Row>
  </Column>
)

/**
 * Both results share one layout and differ in the path and `isWon`. `health` derives its names
 * from the side, so 'L' gives `labPowerL`, `hpNodeL` and `labScoreL`. `barHp` is called the same
 * on both sides and has to be reached through its `hpNode`.
 */
const result = (isWon: boolean) =>
  prefab(`gui/realms/${isWon ? 'RealmsSucWin' : 'RealmsLoseWin'}`, () => (
    <DuelResult isWon={isWon} ranked={false} about={health} />
  ))

/**
 * A prefab declared above reaches the outside only through this list. `result` runs twice here,
 * once for each outcome.
 */
export default [open, notice, buildings, fight, awards, result(true), result(false)]
