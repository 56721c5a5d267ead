/*
 * Builds the node trees of the trials views: the tabbed page, a chapter's map, the list of
 * chapters, the star awards, the sweeps and the victory window. Constants and small functions give
 * parts of a tree, and `prefab()` puts the finished ones under a `gui/trials/` path. No live data
 * is filled in here; `is` names the component that belongs to a node. Places on the map come from
 * `PATH` and `PORTAL`, so marks, steps and portal follow when a point is changed.
 */
import { Result } from '../../battle_view/result/result.prefab'
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  ClaimButton,
  Column,
  Entrance,
  FILLED,
  Holder,
  Image,
  ImageButton,
  Knob,
  Label,
  Layer,
  List,
  nodeRef,
  Page,
  Panel,
  PanelHolder,
  PictureTabs,
  Progress,
  placed,
  Rewards,
  RichText,
  Row,
  Tabs,
  Window,
} from '../../ui/blocks'
import { PATH, PORTAL, type Point } from './path'
import { strongholds } from './stars'

/**
 * One page is this wide. The content of the scroll view is twice as wide, and the second page
 * starts at left 720.
 */
const WIDTH = 720
/**
 * The layers of steps take this size too and lie at 0, 0, so a point of `PATH` means the same
 * place in them as on the map.
 */
const MAP = { width: WIDTH, height: 486 } as const
const stars = [1, 2, 3] as const

// ---------------------------------------------------------------- the page

const pageOf = (name: string, at: number) => (
  <PanelHolder
    name={name}
    is={name}
    prefab={`gui/trials/${name}`}
    grow={false}
    width={WIDTH}
    pin={{ left: at * WIDTH, top: 0, bottom: 0 }}
    hidden
  />
)

/** the pages are changed by their tabs, not by scrolling */
const pages = placed(
  { name: 'listView', grow: true },
  'pages',
  {
    Layout: { align: 'stretch' },
    ScrollView: { content: nodeRef('view/content'), view: nodeRef('view'), horizontal: false, vertical: false },
  },
  [
    placed({ name: 'view', pin: FILLED }, 'view', { Layout: {}, Mask: {} }, [
      <Layer name="content" width={2 * WIDTH} pin={{ left: 0, top: 0, bottom: 0 }}>
        {pageOf('NideChapterVidw', 0)}
        {pageOf('NideChapterListView', 1)}
      </Layer>,
    ]),
  ],
)

/**
 * Each panel holder takes the prefab at `gui/trials/` plus its own name, so those names must equal
 * the paths given to `prefab()` for the map and the list of chapters. Both holders start hidden.
 */
const win = prefab('gui/trials/NineTrialsWin', () => (
  <Page place="heavens" bare back="btnClose" foot={<PictureTabs name="tabPages" is="PictureTab" />}>
    {pages}
  </Page>
))

// ---------------------------------------------------------------- the map of a chapter

const box = (at: number) => (
  <Layer
    name={`box${at}`}
    is="StarBoxMark"
    width={76}
    height={86}
    pin={{ right: (2 - at) * 136 - 14, top: 0 }}
    with={{ XButton: {} }}
  >
    <Image name="imgBox" image="icon#chestGold" size={64} pin={{ top: 0 }} />
    <Label name="labNeeded" look="count" size={20} align="centre" pin={{ left: 0, right: 0, bottom: 0 }} />
  </Layer>
)

/**
 * The boxes have a fixed step of 136 and don't follow the bar's value: they end 258, 122 and -14
 * from the right, so the last one sticks out by 14.
 */
const starAwards = (
  <Row on="glass" height={112} gap={16} padding={[8, 30, 8, 22]}>
    <Column width={230} gap={2}>
      <Label name="labChapter" look="golden" size={28} />
      <Row gap={6}>
        <Label name="starLab" look="lightSmall" />
        <Label name="starNum" look="lightSmall" tone="lightGood" grow />
      </Row>
    </Column>
    <Layer grow height={92}>
      <Progress name="valueBar" value="" height={20} pin={{ left: 0, right: 0, top: 26 }} />
      {[0, 1, 2].map(box)}
    </Layer>
  </Row>
)

const HOLD = 116
/**
 * `cid` counts from 1, but `PATH` from 0. The pin puts the middle of the fort, not of the whole
 * mark, on the point: for a point at 200, 300 the mark starts at 142, 242, and the fort's middle
 * is 58 further each way. `imgChosen` has its middle there as well.
 */
const hold = (cid: number) => {
  // The cast holds only while `PATH` has a point for each stronghold; a missing one would throw
  // here.
  const [x, y] = PATH[cid - 1] as Point
  return (
    <Layer
      name={`hold${cid}`}
      is="StrongholdMark"
      width={HOLD}
      height={HOLD + 24}
      pin={{ left: x - HOLD / 2, top: y - HOLD / 2 }}
      with={{ XButton: {} }}
    >
      <Image name="imgChosen" image="nine1#chosen" size={HOLD + 24} pin={{ centreX: 0, top: -12 }} hidden />
      <Image name="imgIcon" image="nine1#fort_1" size={HOLD} pin={{ centreX: 0, top: 0 }} />
      <Image name="imgLock" image="common1#head_lock" size={40} pin={{ centreX: 0, top: 30 }} hidden />
      <Row gap={-2} justify="centre" height={28} pin={{ left: 0, right: 0, bottom: 0 }}>
        {stars.map((star) => (
          <Image name={`imgStar${star}`} image="skin#starEmpty" size={28} />
        ))}
      </Row>
    </Layer>
  )
}

/** steps on the way to the next stronghold, or to the portal */
const steps = (cid: number) => {
  // After the last point `PATH[cid]` is undefined, and the way leads to the portal. The parts from
  // 0.36 to 0.66 keep the steps away from both ends. Between x 100 and 200 the first step has its
  // middle at 136, thus left 125; the +14 puts the middles 22 below the straight line.
  const [[x, y], [toX, toY]] = [PATH[cid - 1] as Point, PATH[cid] ?? PORTAL]
  return (
    <Layer name={`luGroup${cid}`} {...MAP} pin={{ left: 0, top: 0 }}>
      {[0.36, 0.46, 0.56, 0.66].map((part) => (
        <Image
          image="nine1#step_0"
          width={22}
          height={16}
          pin={{ left: x + (toX - x) * part - 11, top: y + (toY - y) * part + 14 }}
        />
      ))}
    </Layer>
  )
}

const MOON = 440
const SUMMIT = PATH.at(-1) as Point

/**
 * Later children cover earlier ones, so the order matters: the moon is lowest, then come the
 * steps, the portal and its lock, and the marks on top. `nextEffect` and `boxLock` share the
 * portal's place and both start hidden. The entrances are pinned to the outer layer, so they keep
 * their corner while the map is centred.
 */
const map = (
  <Layer grow>
    <Layer {...MAP} pin={{ centreX: 0, centreY: 0 }}>
      <Image image="nine1#moon" size={MOON} pin={{ left: SUMMIT[0] - MOON / 2, top: SUMMIT[1] - MOON / 2 }} />
      {strongholds.map(steps)}
      <Layer
        name="nextEffect"
        width={150}
        height={150}
        pin={{ left: PORTAL[0] - 75, top: PORTAL[1] - 75 }}
        with={{ XButton: {} }}
        hidden
      >
        <Image image="nine1#portal" size={130} pin={{ centreX: 0, centreY: 0 }} />
        <Holder name="portal" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
        <Label text="nineBattle.next" look="golden" align="centre" pin={{ left: -20, right: -20, bottom: -14 }} />
      </Layer>
      <Row
        name="boxLock"
        on="glass"
        width={272}
        padding={[8, 14, 10, 14]}
        pin={{ left: PORTAL[0] - 136, top: PORTAL[1] - 48 }}
        hidden
      >
        <Label name="lockLabel" look="lightSmall" align="centre" lines={3} grow />
      </Row>
      {strongholds.map(hold)}
    </Layer>
    <Row gap={6} pin={{ left: 10, top: 0 }}>
      <Entrance name="btnRank" icon="ranking" text="nineBattle.rank" size={72} />
      <Entrance name="shopBtn" icon="shop" text="nineBattle.shop" size={72} />
      <Knob name="btnHelp2" sign="help" size={62} />
    </Row>
  </Layer>
)

const taskLine = (width: number | undefined, size: number) => (
  <Row name="task" is="StarTaskItem" height={36} width={width} gap={6}>
    <Image name="imgStar" image="skin#starEmpty" size={30} />
    <Label name="labTask" size={size} grow />
  </Row>
)

/**
 * Three task lines of 36 with two gaps of 4 and the padding need 120 of the list's 122.
 * `battleBtn` and `imgDone` are centred on the same spot, so showing both would put the picture
 * over the button.
 */
const chosen = (
  <Column on="panel" gap={10} padding={[14, 22, 16, 22]}>
    <Row height={40} gap={10}>
      <Label name="levelLab" look="heading" grow />
      <Label name="power" look="strong" size={24} align="right" width={300} />
    </Row>
    <Row gap={14} height={126} align="start">
      <List
        name="listTasks"
        cell={taskLine(undefined, 22)}
        gap={4}
        padding={[2, 2, 2, 2]}
        height={122}
        virtual={false}
        grow
      />
      <Column width={290} gap={0}>
        <Label text="nineBattle.first" look="small" align="centre" />
        <Rewards name="listAward" step={6} gap={6} />
      </Column>
    </Row>
    <Row gap={16} height={88}>
      <Column width={190} gap={0} align="centre">
        <Button name="sdang" text="nineBattle.saodan" means="neutral" size="small" width={150} />
        <RichText name="fenLabel" look="small" align="centre" width={190} />
      </Column>
      <Layer grow height={80}>
        <Button name="battleBtn" text="copy.tz" means="danger" icon="arena" pin={{ centreX: 0, centreY: 0 }} />
        <Image name="imgDone" image="nine1#done" width={150} height={62} pin={{ centreX: 0, centreY: 0 }} hidden />
      </Layer>
      <Label name="battlenum" look="small" align="centre" width={190} lines={2} />
    </Row>
  </Column>
)

/**
 * The map is the only part without side padding, as the coordinates of `PATH` count on the full
 * 720. It is also the only one with `grow`, so it takes the height that the others leave.
 */
const chapter = prefab('gui/trials/NideChapterVidw', () => (
  <Panel gap={8}>
    <Column padding={[8, 10, 0, 10]}>{starAwards}</Column>
    {map}
    <Column padding={[0, 10, 10, 10]}>{chosen}</Column>
  </Panel>
))

// ---------------------------------------------------------------- all chapters

const entry = (
  <Row name="chapter" is="NideChapterListItem" on="row" height={174} gap={14} padding={[6, 18, 10, 14]}>
    <Layer width={190} height={146}>
      <Image name="imgSky" pin={FILLED} />
      <Image name="imgLock" image="common1#head_lock" size={60} pin={{ centreX: 0, centreY: 0 }} hidden />
    </Layer>
    <Column grow gap={6}>
      <Label name="labName" look="heading" size={28} />
      <Label name="labStars" look="small" />
      <Label name="labLocked" look="small" tone="inkQuiet" />
      <Progress name="valueBar" value="" height={20} />
    </Column>
    <ImageButton name="btnBox" image="icon#chestGold" size={76} />
    <Button name="BtnGo" size="row" text="hatch.go" />
  </Row>
)

const chapters = prefab('gui/trials/NideChapterListView', () => (
  <Panel>
    <Column grow padding={[10, 10, 10, 10]}>
      <Column grow on="sheet" padding={[18, 18, 18, 18]}>
        <List name="listView" cell={entry} grow />
      </Column>
    </Column>
  </Panel>
))

const award = (
  <Row name="award" is="NideChapterAwardListItem" on="row" height={150} gap={10} padding={[6, 14, 10, 20]}>
    <Column grow gap={2}>
      <Row gap={6}>
        <Image image="skin#star" size={30} />
        <Label name="labNeeded" look="strong" size={24} grow />
      </Row>
      <Rewards name="listAward" step={6} centre={false} gap={6} />
    </Column>
    <ClaimButton width={130} leads="hatch.go" />
  </Row>
)

/**
 * The height has room for three cells of 150 with 40 left for gaps; further awards have to be
 * scrolled to.
 */
const awards = prefab('gui/trials/NineStarAwardView', () => (
  <Window title="nineBattle.xingjiang">
    <List name="listView" cell={award} height={490} />
  </Window>
))

// ---------------------------------------------------------------- sweeps and missing stars

const missingLine = (cid: number) => (
  <Row name={`line${cid}`} is="MissingStarsLine" on="panelLight" height={76} gap={8} padding={[0, 10, 4, 18]} hidden>
    <Label name="labPlace" grow />
    {stars.map((star) => (
      <Image name={`imgStar${star}`} image="skin#starEmpty" size={34} />
    ))}
    <Button name="btnGo" size="small" text="hatch.go" height={60} />
  </Row>
)

/**
 * A cell owns one hidden line for each stronghold, so opening a chapter means showing lines, not
 * making nodes. A shown line adds 76 and a gap of 2 to the heading's 84: with three lines the cell
 * is 318 high.
 */
const missing = (
  <Column name="missing" is="NideChapterBuXingItem" gap={2}>
    <Row name="openBtn" on="row" height={84} gap={12} padding={[0, 22, 6, 22]} with={{ XButton: {} }}>
      <Label name="labName" look="strong" grow />
      <Image image="skin#star" size={32} />
      <Label name="labStars" look="strong" size={24} width={90} />
      <Image name="imgArrow" image="climb1#img_up" size={36} />
    </Row>
    {strongholds.map(missingLine)}
  </Column>
)

/**
 * The list, the sweep panel and `imgNothing` lie in one layer of fixed height, so the window keeps
 * its size whichever is shown. The list is `uneven` because its cells grow with the number of
 * shown lines.
 */
const sweeps = prefab('gui/trials/NineSouDanOrStarView', () => (
  <Window title="nineBattle.saodan" gap={14}>
    <Tabs name="tab" tabWidth={250} />
    <Label name="labHead" look="small" align="centre" lines={2} />
    <Layer height={560}>
      <List name="listView" cell={missing} uneven gap={8} pin={FILLED} />
      <Column
        name="sweep"
        is="NideChapterSaoDangItem"
        on="panel"
        gap={14}
        pin={{ left: 0, right: 0, centreY: 0 }}
        hidden
      >
        <Label name="labAward" look="strong" align="centre" />
        <Rewards name="listAward" step={3} />
        <Label name="labLeft" look="small" align="centre" />
        <Row justify="centre">
          <Button name="btnSweep" text="nineBattle.saodan" means="forward" size="large" />
        </Row>
      </Column>
      <Column name="imgNothing" gap={20} align="centre" pin={{ left: 30, right: 30, top: 110 }} hidden>
        <Image image="skin#sleeper" size={190} />
        <Label name="labNothing" tone="inkQuiet" align="centre" lines={3} />
      </Column>
    </Layer>
  </Window>
))

// ---------------------------------------------------------------- a victory

const taskOfResult = (
  <Row name="task" is="StarTaskItem" height={56} width={204} gap={4}>
    <Image name="imgStar" image="skin#starEmpty" size={34} />
    <Label name="labTask" look="lightSmall" size={20} lines={2} grow />
  </Row>
)

/**
 * `fightStronghold` names this window in `winUIID`, so the end of the path has to stay the same as
 * the name there. Three cells of 204 with two gaps of 4 take 620, which leaves room in a width of
 * 720 for the label before them.
 */
const won = prefab('gui/trials/NineBattleSunWin', () => (
  <Result
    isWon
    measures={
      <Row on="glass" height={64} gap={6} padding={[2, 6, 2, 12]}>
        <Label name="labTaskIf" look="golden" size={20} lines={2} width={44} />
        <List
          name="listTasks"
          horizontal
          cell={taskOfResult}
          gap={4}
          padding={[0, 0, 0, 0]}
          height={58}
          virtual={false}
          grow
        />
      </Row>
    }
  />
))

/**
 * The prefabs leave this module only through this list, so a new one has to be added here.
 */
export default [win, chapter, chapters, awards, sweeps, won]
