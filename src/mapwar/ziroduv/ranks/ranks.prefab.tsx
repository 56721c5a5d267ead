/*
 * Lays out the four windows for rankings, awards, guild reports and a member's fights. The window
 * classes find their parts by the names given here, such as listRank or ownAward, and `is` names
 * the registered class that fills a cell. A name changed here must therefore also change in the
 * class that looks it up. The own rows reuse the block of the list's cells, so one item class
 * fills both.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { FlagIcon } from '../../../guild/blocks'
import { BandRow } from '../../../pvp/arena/blocks'
import { PlaceMark } from '../../../ranks/blocks'
import { Button, Column, FILLED, Head, Icon, Image, Label, Layer, List, Row, Tabs, Window } from '../../../ui/blocks'

/**
 * Serves as list cell and, with `own`, as the player's row on another background. The flag and the
 * head lie in the same layer because ZiroDuvRankItem shows one and hides the other. labNone starts
 * hidden and appears for a row at place 0.
 */
function RankRow({ name, own }: { name: string; own?: boolean }) {
  return (
    <Row name={name} is="ZiroDuvRankItem" on={own ? 'rowOwn' : 'row'} height={108} gap={10} padding={[0, 22, 6, 8]}>
      <Layer width={74} height={70}>
        <PlaceMark pin={FILLED} />
        <Label name="labNone" text="common.wsb" look="small" align="centre" pin={{ left: 0, right: 0 }} hidden />
      </Layer>
      <Layer width={82} height={82}>
        <FlagIcon size={80} />
        <Head name="headIcon" size={80} />
      </Layer>
      <Column grow gap={0}>
        <Label name="labName" look="strong" />
        <Label name="labPower" look="small" tone="power" />
      </Column>
      <Label name="labScore" look="strong" tone="power" align="right" width={120} />
    </Row>
  )
}

/**
 * The place heading has the width of the mark in RankRow, 74, and the same side padding, so it
 * stands above the marks; a change to one needs the other. labWho and labScoreHead have no text
 * here, since ZiroDuvRankWin.select sets it for each tab.
 */
const ranks = prefab('gui/ziroduvmeet/ZiroDuvRankWin', () => (
  <Window title="ziroduvmeet.ranking" width={660} gap={10}>
    <Tabs name="tabBarCom" tabWidth={190} />
    <Row height={34} gap={10} padding={[0, 22, 0, 8]}>
      <Label text="ziroduvmeet.place" look="small" align="centre" width={74} />
      <Label name="labWho" look="small" grow />
      <Label name="labScoreHead" look="small" align="right" width={140} />
    </Row>
    <List name="listRank" cell={<RankRow name="rank" />} gap={8} height={640} empty="ziroduvmeet.noRanks" />
    <RankRow name="ownRank" own />
  </Window>
))

/**
 * The own award stands outside the list, so it stays in view while the bands scroll. drawBands
 * fills it as an ArenaAwardItem.
 */
const awards = prefab('gui/ziroduvmeet/ZiroDuvRankAwardWin', () => (
  <Window title="ziroduvmeet.paihangjiangli" width={640} gap={14}>
    <Tabs name="tabBarCom" tabWidth={190} />
    <List name="listAward" cell={<BandRow name="band" />} height={672} />
    <BandRow name="ownAward" own />
  </Window>
))

// ---------------------------------------------------------------- reports

const member = (
  <Row name="member" is="ZiroDuvReportItem" on="row" height={124} gap={14} padding={[0, 16, 6, 14]}>
    <Head name="headIcon" size={88} />
    <Column grow gap={2}>
      <Label name="labName" look="strong" />
      <Label name="labKills" look="small" />
      <Label name="labAttacks" look="small" />
    </Column>
    <Button name="btnDetail" size="row" text="ziroduvmeet.detail" means="agree" />
  </Row>
)

const reports = prefab('gui/ziroduvmeet/ZiroDuvReportWin', () => (
  <Window title="ziroduvmeet.guildReports" width={650}>
    <List name="listMember" cell={member} gap={8} height={746} empty="ziroduvmeet.noMembers" />
  </Window>
))

/**
 * Builds one side of a fight. The name is a prefix: 'self' gives selfIcon, selfResult, selfName,
 * selfGuild and selfPower, which ZiroDuvReportDetailItem.showSide puts together in the same way.
 */
const side = (name: string) => (
  <Column width={188} gap={2} align="centre">
    <Layer width={110} height={92}>
      <Head name={`${name}Icon`} size={84} pin={{ centreX: 0, top: 0 }} />
      <Image name={`${name}Result`} size={48} pin={{ right: -8, top: -8 }} />
    </Layer>
    <Label name={`${name}Name`} look="strong" size={23} align="centre" width={184} />
    <Label name={`${name}Guild`} look="small" size={20} align="centre" width={184} />
    <Label name={`${name}Power`} look="small" size={20} tone="power" align="centre" width={184} />
  </Column>
)

/**
 * The member of the reports is on the left whether he attacked or defended, with the building and
 * the replay button between the two sides.
 */
const fight = (
  <Row
    name="fight"
    is="ZiroDuvReportDetailItem"
    on="row"
    height={206}
    gap={4}
    justify="centre"
    padding={[10, 8, 12, 8]}
  >
    {side('self')}
    <Column width={160} gap={8} align="centre">
      <Label name="labBuilding" look="strong" size={23} align="centre" width={156} />
      <Icon icon="weapon" size={56} />
      <Button name="btnWatch" size="small" text="ziroduvmeet.watch" means="neutral" />
    </Column>
    {side('enemy')}
  </Row>
)

const fights = prefab('gui/ziroduvmeet/ZiroDuvReportDetailWin', () => (
  <Window title="ziroduvmeet.memberFights" width={670}>
    <List name="listReport" cell={fight} gap={10} height={800} empty="ziroduvmeet.noFights" />
  </Window>
))

/**
 * The module's only export, so a new prefab must be added here to be found through it.
 */
export default [ranks, awards, reports, fights]
