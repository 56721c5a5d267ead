// Blocks for the screens of climbs.
import { Result } from '../../battle_view/result/result.prefab'
import type { Child } from '../../engine/jsx/jsx-runtime'
import { prefab } from '../../engine/jsx/prefab'
import { FacingTeams } from '../../formations/panels/blocks'
import { PlaceMark, RankBox } from '../../ranks/blocks'
import {
  Award,
  Button,
  BuyWindow,
  Column,
  EmptyMark,
  FILLED,
  Head,
  Holder,
  Icon,
  Image,
  ImageButton,
  Item,
  Knob,
  Label,
  Layer,
  List,
  Page,
  Rewards,
  RichText,
  Row,
  Toggle,
  Window,
} from '../../ui/blocks'
import type { SiteName } from '../../ui/blocks/frames'
import type { Word } from '../../ui/blocks/texts'

/**
 * Height of one cell. The list has no gaps, so ten floors and the box take 11 × 208 = 2288, and
 * 2368 with the padding of 40 at both ends.
 */
const ROW = 208
/**
 * Height of the strip with the ranking; the layer for `ways` beside it gets the same height.
 */
const RANKS = 244
/** distance between the ranking and the floors */
export const GAP = 12

/**
 * What differs between the floors of the two climbs; all other parts and their node names are
 * shared.
 */
interface CellProps {
  /**
   * Name of the component that drives the cell, so it has to match a registered one.
   */
  is: 'TrialTowerItem' | 'FusangTreeItem'
  /** pictures below and above all other parts, and the name of the enemy's node */
  children?: Child
  /**
   * Picture for `imgBase`, which reaches 30 below the cell and starts hidden.
   */
  foot: string
  /** height at which the hero stands */
  standing: number
}

/** a floor, or the box above the ten floors */
export function FloorCell({ is, foot, standing, children }: CellProps) {
  // `imgBase`, `imgTg` and `awardNode` start hidden, so an untouched cell looks like a floor that
  // is still to be won. The two chest buttons have the same place and size, so showing both would
  // cover one with the other. The tappable part is `levelNode` with the name and strength, not the
  // whole cell.
  return (
    <Layer name="floor" is={is} width={720} height={ROW}>
      <Image name="imgBg" pin={FILLED} />
      <Image name="imgBase" image={foot} width={720} height={40} pin={{ bottom: -30 }} hidden />
      {children}
      <Holder name="heroNode" width={2} height={2} pin={{ bottom: standing, loose: true }} />
      <Layer name="levelNode" width={250} height={76} pin={{ centreX: 0, bottom: 16 }} with={{ BaseButton: {} }}>
        <Image image="skin#glass" sliced pin={FILLED} />
        <Label name="labName" look="light" size={23} align="centre" pin={{ left: 10, right: 10, top: 6 }} />
        <Label name="labCombat" look="lightSmall" size={20} align="centre" pin={{ left: 10, right: 10, bottom: 6 }} />
      </Layer>
      <Image name="imgTg" image="climb1#img_passed" width={110} height={44} pin={{ centreX: 0, top: 62 }} hidden />
      <Column name="awardNode" width={420} gap={0} pin={{ centreX: 60, bottom: 12 }} hidden>
        <Layer height={92}>
          <Holder name="nodeBoxEff" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
          <ImageButton name="btnBox" image="icon#chestGold" size={92} pin={{ centreX: 0 }} />
          <ImageButton name="btnBox1" image="icon#chestOpen" size={92} pin={{ centreX: 0 }} />
        </Layer>
        <Rewards name="listAward" step={6} gap={6} />
      </Column>
    </Layer>
  )
}

/**
 * What a climb adds to the common page: its title, its scenery and the parts beside the ranking.
 */
interface PageProps {
  title: Word
  /** the land behind the floors, or a picture */
  place?: SiteName
  /**
   * An alternative to `place`; both are handed to Page as they come.
   */
  image?: string
  /** light at the highest floors: a part above them, and a part behind the things further up */
  light?: { readonly above: Child; readonly below: Child }
  /**
   * A finished FloorCell, which the list uses as the pattern for its rows.
   */
  cell: ReturnType<typeof FloorCell>
  /** beside the ranking */
  ways: Child
}

/**
 * ClimbPage finds these parts by name: it writes `labPower1` and `labTime`, listens to `btnAdd`,
 * and hides `imgTimeBg` while no point is on its way.
 */
const stamina = (
  <Column gap={4} width={300}>
    <Row name="img_huobidi" on="pill" height={52} gap={6} padding={[0, 4, 0, 16]}>
      <RichText name="labPower1" look="light" size={23} grow />
      <Knob name="btnAdd" sign="plus" size={44} />
    </Row>
    <Row name="imgTimeBg" height={32} gap={6} justify="centre">
      <Icon icon="limited" size={28} />
      <Label name="labTime" look="lightSmall" tone="lightGood" />
    </Row>
  </Column>
)

export function ClimbPageFrame({ title, place, image, light, cell, ways }: PageProps) {
  // The order of the parts is also their depth. `roleNode` follows the list, so the hero is drawn
  // over the floors, and `light.below` lies between the two. `touchNode` comes last and fills the
  // page, so once shown it keeps touches from all parts beneath it. The node names are a contract
  // with ClimbPage and Ascent; `listView`, `btnChallenge` and `rankComp` are looked up by name,
  // and a renamed node would no longer be found.
  return (
    <Page
      place={place}
      image={image}
      title={title}
      imageName="bgNode"
      bare
      foot={
        <Row gap={20}>
          {stamina}
          <Button name="btnChallenge" text="copy.tz" means="danger" icon="arena" height={88} grow />
        </Row>
      }
    >
      <Row gap={10} height={RANKS} align="start" padding={[10, 14, 0, 14]}>
        {light?.above}
        <Layer grow height={RANKS}>
          {ways}
        </Layer>
        <RankBox width={350} />
      </Row>
      <Layer grow>
        <List name="listView" cell={cell} gap={0} padding={[40, 0, 40, 0]} pin={FILLED} />
        {light?.below}
        <Holder name="roleNode" width={2} height={2} pin={{ loose: true }} hidden />
      </Layer>
      <Layer name="touchNode" pin={FILLED} with={{ BlockInput: {} }} hidden />
    </Page>
  )
}

// ---------------------------------------------------------------- windows of both climbs

export const awardList = (
  <Column on="panel" gap={6}>
    <Label text="climb.first" look="small" align="centre" />
    <Rewards name="listAward" step={4} gap={10} />
  </Column>
)

/**
 * Window of a single floor with both teams, its awards and the buttons. `more` sits between awards
 * and buttons and takes the automatic toggle, or `false` for a climb without one.
 */
const floorWindow = (more: Child) => (
  <Window title="climb.awards" gap={16}>
    <FacingTeams is="TeamInfoPanel5" name="formatPanel" />
    {awardList}
    {more}
    <Row gap={12} justify="centre">
      <Button name="btnTGJL" text="climb.record" means="neutral" width={160} />
      <Button name="btnFormat" text="climb.lineUp" means="neutral" width={130} />
      <Button name="btnFight" text="copy.tz" means="danger" width={200} />
    </Row>
  </Window>
)

/** a player who has won a floor */
export const recordRow = (is: string) => (
  <Layer name="record" is={is} height={124}>
    <Image name="imgBg" pin={FILLED} />
    <Row gap={12} padding={[0, 16, 6, 10]} pin={FILLED}>
      <PlaceMark width={70} />
      <Head name="iconRole" size={84} />
      <Column grow gap={0}>
        <Label name="labName" look="strong" size={24} />
        <Label name="labCombat" look="small" tone="power" />
      </Column>
      <Button name="btnRecord" size="small" text="fight.replay" means="neutral" />
    </Row>
  </Layer>
)

/**
 * `is` names the component of a row, such as `TrialTowerRecordItem`. The height of 402 has room
 * for three rows of 124 and a strip of the fourth (372 + 30, without gaps), which hints that the
 * list goes on. ClimbRecordWin shows either the list or `imgNull`.
 */
export const recordWindow = (is: string) => (
  <Window title="climb.record">
    <List name="listView" cell={recordRow(is)} height={402} hug />
    <EmptyMark name="imgNull" text="climb.noRecords" />
  </Window>
)

/**
 * `labDH` is the line that ClimbPowerBuyWin fills with the name of the stamina item.
 */
const shop = <BuyWindow title="climb.buy" note="labDH" />

/**
 * ClimbShowPage writes the three labels and hides `baseItem` when the box has no award to show.
 * `viewNode` is an empty area of 720 × 1280 that closes the window on a tap; it comes last, so it
 * also takes the taps on the labels and the item.
 */
const intro = (
  <Award title="climb.ahead">
    <Label name="labLevel" look="banner" size={52} align="centre" />
    <Label name="labAll" look="light" align="centre" />
    <Label name="labInfo" look="golden" align="centre" />
    <Item name="baseItem" />
    <Layer name="viewNode" width={720} height={1280} pin={{ centreX: 0, centreY: 0 }} />
  </Award>
)

/**
 * Contents of a box that can't be claimed yet, four to a line. ClimbPage opens this window with
 * the awards in its data.
 */
const list = (
  <Window title="climb.awards" blank>
    <List name="listAward" columns={4} gap={[14, 14]} cell={<Item name="thing" step={2} />} height={250} hug />
  </Window>
)

/**
 * Whether the victory window has the automatic toggle. With it the block sits at -192 instead of
 * -160, and these 32 make room for the additional line.
 */
interface SuccProps {
  toggle: boolean
}

/** the remaining stamina, the distance to the next box, and the buttons */
const won = ({ toggle }: SuccProps) => (
  <Result
    isWon
    below={
      <Column gap={8} pin={{ left: 0, right: 0, bottom: toggle ? -192 : -160 }}>
        <Row on="glass" height={44} gap={20} padding={[4, 16, 4, 16]} justify="centre">
          <RichText name="labNextAward" look="lightSmall" align="centre" width={330} />
          <RichText name="labPower" look="lightSmall" align="centre" width={240} />
        </Row>
        <Row gap={30} justify="centre">
          <Button name="btnReturn" text="common.back" means="neutral" />
          <Button name="btnNext" text="common.jixutiaozhan" means="forward" />
          <RichText name="labPower1" look="light" width={220} hidden />
        </Row>
        {toggle && <Toggle name="tgAuto" light />}
      </Column>
    }
  />
)

/** Makes the layouts for the windows of a climb; `folder` is their folder. */
export function climbWindows(folder: string, name: 'TrialTower' | 'FusangTree', isAuto: boolean) {
  // `false` when the climb has no automatic mode, so floorWindow() gets no part for that place.
  const toggle = isAuto && <Toggle name="tgAuto" text="climb.auto" />
  const layouts = {
    LevelInfoWin: floorWindow(toggle),
    RecordWin: recordWindow(`${name}RecordItem`),
    PowerBuyWin: shop,
    ShowPage: intro,
    AwardWin: list,
    SuccWin: won({ toggle: isAuto }),
  }
  // The key of a layout is the end of its view name: `SuccWin` and `TrialTower` make
  // `gui/<folder>/TrialTowerSuccWin`. The code opens these windows with the same pattern,
  // `climb.name` plus ending, so a renamed key must be changed there too.
  return Object.entries(layouts).map(([view, layout]) => prefab(`gui/${folder}/${name}${view}`, () => layout))
}
