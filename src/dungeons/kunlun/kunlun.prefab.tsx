/*
 * Lays out the windows of the climb as prefabs. The classes find their nodes by the names given
 * here, and `is` names the class that drives a node, so renaming either side alone breaks the
 * link. Labels without a text are filled by those classes at runtime. The builders for cells and
 * award boxes are shared pieces that the prefabs below put in place.
 */
import { Result } from '../../battle_view/result/result.prefab'
import { prefab } from '../../engine/jsx/prefab'
import { FacingTeams } from '../../formations/panels/blocks'
import { RankBox } from '../../ranks/blocks'
import {
  Button,
  ClaimButton,
  Column,
  Entrance,
  FILLED,
  Holder,
  Image,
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
import { recordWindow } from '../climb/blocks'

/**
 * The width is also the carousel's step from one floor to the next.
 */
const CELL = { width: 270, height: 470 } as const
/**
 * Wider than the cell, so the middle floor overlaps its neighbours by 30 on each side. A neighbour
 * 270 away is scaled to 1 - 0.4 * 270 / 360 = 0.7, which makes it 231 wide.
 */
const PEAK = 330

/**
 * The carousel scales `content` and not the cell itself, so the cells keep their width and the
 * stops stay evenly spaced. The three marks start hidden, and KunlunItem shows the one that fits.
 */
const floor = (
  <Layer name="floor" is="KunlunItem" {...CELL}>
    <Layer name="content" width={PEAK} height={CELL.height} pin={{ centreX: 0 }}>
      <Image image="kunlun1#img_peak" pin={FILLED} />
      <Layer on="nameRibbon" minWidth={230} height={60} padding={[0, 50, 6, 50]} pin={{ top: 20, centreX: 0 }}>
        <Label name="labLevel" look="golden" size={28} align="centre" />
      </Layer>
      <Holder name="nodeFoe" width={2} height={2} pin={{ centreX: 0, bottom: 150 }} />
      <Image name="imgPassed" image="climb1#img_passed" width={120} height={48} pin={{ centreX: 0, top: 100 }} hidden />
      <Image name="imgLock" image="common1#head_lock" size={64} pin={{ centreX: 0, top: 96 }} hidden />
      <Image name="imgNow" image="kunlun1#img_now" width={120} height={48} pin={{ centreX: 0, top: 92 }} hidden />
      <Layer on="pill" width={200} height={50} pin={{ centreX: 0, bottom: 60 }}>
        <Label name="labNum" look="light" size={30} align="centre" pin={{ left: 8, right: 8 }} />
      </Layer>
      <Image name="imgArrow" image="climb1#img_up" size={48} pin={{ centreX: 0, bottom: 6 }} />
    </Layer>
  </Layer>
)

/**
 * The list needs a gap and padding of 0, because Carousel takes the content's width divided by the
 * number of entries as its step. With 11 entries, 2970 / 11 gives 270, and floor 8 at index 8 is
 * centred at 8.5 * 270 - 360 = 1935.
 */
const page = prefab('gui/kunlun/KunlunPage', () => (
  <Page
    place="snowPass"
    title="kunlun.title"
    bare
    foot={
      <Row gap={16}>
        <Entrance name="btnDay" icon="signIn" text="kunlun.daily" size={72} />
        <Button name="btnGo" text="kunlun.go" means="danger" icon="arena" height={88} grow />
        <Entrance name="btnPass" icon="chestGold" text="kunlun.pass" size={72} />
      </Row>
    }
  >
    <Row gap={10} height={244} align="start" padding={[10, 14, 0, 14]}>
      <Layer grow height={244}>
        <Column width={200} gap={0} align="centre" pin={{ left: 0, top: 0 }}>
          <Entrance name="btnAct" icon="gift" text="kunlun.order" size={84} />
          <Label name="labAct" look="lightSmall" align="centre" width={200} />
        </Column>
      </Layer>
      <RankBox width={350} />
    </Row>
    <Layer grow>
      <Image image="kunlun1#img_hills" width={720} height={330} pin={{ bottom: -96, centreX: 0 }} />
      <List
        name="listView"
        horizontal
        cell={floor}
        gap={0}
        padding={[0, 0, 0, 0]}
        height={CELL.height}
        pin={{ left: 0, right: 0, centreY: 0 }}
      />
    </Layer>
    <Layer height={150}>
      <Row
        name="nodePass"
        on="glass"
        gap={12}
        padding={[8, 20, 8, 24]}
        pin={{ left: 20, right: 20, top: 4, bottom: 10 }}
      >
        <Label name="labPass" look="light" width={220} />
        <Rewards name="listPass" step={5} centre={false} grow />
      </Row>
    </Layer>
  </Page>
))

/**
 * Here the toggle has a fixed text, unlike the one in the victory window. Both arrows are placed
 * at once, and KunlunWin hides the one that would lead past the first or last battle.
 */
const next = prefab('gui/kunlun/KunlunWin', () => (
  <Window title="kunlun.title" gap={14}>
    <Row justify="centre" gap={14} height={60}>
      <Knob name="btnPrev" sign="back" size={56} />
      <Label name="labNum" look="strong" align="centre" width={260} />
      <Knob name="btnNext" sign="next" size={56} />
    </Row>
    <FacingTeams is="TeamInfoPanel5" name="formatPanel" />
    <Column on="panel" gap={6}>
      <Label text="climb.first" look="small" align="centre" />
      <Rewards name="listAward" step={4} />
    </Column>
    <Toggle name="tgAuto" text="climb.auto" />
    <Row gap={12} justify="centre">
      <Button name="btnLogs" text="climb.record" means="neutral" width={160} />
      <Button name="btnFormat" text="climb.lineUp" means="neutral" width={130} />
      <Button name="btnGo" text="copy.tz" means="danger" width={200} />
    </Row>
  </Window>
))

/**
 * The toggle has no text of its own, as KunlunSuccWin writes the remaining seconds into it.
 */
const won = prefab('gui/kunlun/KunlunSuccWin', () => (
  <Result isWon below={<Toggle name="tgAuto" light pin={{ right: 20, bottom: -160 }} />} />
))

/**
 * Builds the names that KunlunAwardsWin.showAward puts together in the same way, such as nodeCurr,
 * labCurr and listCurr.
 */
const award = (which: 'Curr' | 'Next') => (
  <Column name={`node${which}`} on="panel" gap={6}>
    <Label name={`lab${which}`} look="strong" align="centre" />
    <Rewards name={`list${which}`} step={3} />
  </Column>
)

/**
 * The next award stands above the current one, with the arrow between them. The arrow's row has
 * the name, so hiding it removes the picture as well.
 */
const daily = prefab('gui/kunlun/KunlunAwardsWin', () => (
  <Window title="kunlun.daily">
    {award('Next')}
    <Row name="imgArrow" justify="centre" height={44}>
      <Image image="climb1#img_up" size={44} />
    </Row>
    {award('Curr')}
    <Row justify="centre">
      <Button name="btnGet" text="common.lingqu" means="forward" size="large" taps="give" />
    </Row>
  </Window>
))

/**
 * The button is given no name here although KunlunPassItem looks it up as btnGet, so that name has
 * to come from the block.
 */
const passRow = (
  <Row name="pass" is="KunlunPassItem" on="row" height={146} gap={12} padding={[4, 14, 8, 18]}>
    <Column grow gap={4}>
      <RichText name="labDesc" look="strong" size={23} />
      <Rewards name="listAward" step={6} centre={false} gap={6} />
    </Column>
    <ClaimButton width={116} leads="hatch.go" />
  </Row>
)

const pass = prefab('gui/kunlun/KunlunPassWin', () => (
  <Window title="kunlun.pass">
    <List name="listView" cell={passRow} height={700} />
  </Window>
))

/**
 * The records window reuses the layout of the other climbs, with KunlunLogsItem as the class of
 * its cells.
 */
export default [page, next, won, daily, pass, prefab('gui/kunlun/KunlunLogsWin', () => recordWindow('KunlunLogsItem'))]
