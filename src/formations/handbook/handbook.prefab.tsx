/*
 * Lays out the handbook page and its four windows. The cells and the header are built once as
 * constants and placed into the prefabs, which are passed on as functions. Behaviour is attached
 * by name: the value of "is" picks the class of a node, and that class finds its children by their
 * "name". Renaming either one here therefore needs the same change in the class that uses it.
 */
import { prefab } from '../../engine/jsx/prefab'
import { RaceSelector } from '../../items/widgets/RaceSelector'
import {
  Button,
  Column,
  Entrance,
  FILLED,
  Holder,
  Image,
  ImageButton,
  Label,
  Layer,
  List,
  Page,
  Progress,
  Rewards,
  RichText,
  Row,
  SkillIcon,
  Stars,
  Tabs,
  Window,
} from '../../ui/blocks'
import { AdapterList } from '../../ui/lists/AdapterList'

/**
 * Cell of one entry. The name strip covers 10 to 42 from the bottom and the star strip starts at
 * 41, so the stars sit right on top of the name. The grey cover is inset by 6 and starts hidden
 * like the stars, so a cell shows neither until its class turns them on.
 */
const entry = (
  <Layer is="PartnerTuJianItem" width={156} height={222}>
    <Layer name="boxNode" pin={FILLED}>
      <Image name="imgBg" pin={FILLED} />
      <Image name="imgIcon" width={140} height={170} pin={{ centreX: 0, bottom: 40 }} />
      <Image name="imgBg2" pin={FILLED} />
      <Image name="imgCamp" size={36} pin={{ left: 6, top: 6 }} />
      <Image
        name="imgGray"
        image="skin#glass"
        sliced
        opacity={150}
        pin={{ left: 6, right: 6, top: 6, bottom: 6 }}
        hidden
      />
      <Layer name="boxStars" height={26} pin={{ left: 12, right: 12, bottom: 41 }} hidden>
        <Image name="imgBgStar" pin={FILLED} />
        <Stars name="compStars" size={22} pin={{ centreX: 0, centreY: 0 }} />
      </Layer>
      <Image name="imgName" height={32} pin={{ left: 8, right: 8, bottom: 10 }} />
      <Label name="lbName" look="lightSmall" size={22} align="centre" pin={{ left: 12, right: 12, bottom: 12 }} />
      <Holder name="boxSke" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
      <Holder name="boxAcSke" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
    </Layer>
  </Layer>
)

/** tabs for all, active and passive divine powers */
const powerKinds = (
  <Row name="godtonTypeSelector" is="PartnerRaceSelector" justify="centre" height={68} hidden>
    <Row name="nodeRaces" gap={20}>
      {(['cards.allRaces', 'handbook.active', 'handbook.passive'] as const).map((text, at) => (
        <Layer name={`kind${at}`} width={56} height={56}>
          {at === 0 && (
            <Image
              name="imgSelect"
              image="skin#select"
              sliced
              pin={{ left: -5, right: -5, top: -5, bottom: -5 }}
              hidden
            />
          )}
          <Image image="skin#medal" size={56} />
          <Label text={text} look="golden" align="centre" pin={{ centreX: 0, centreY: 1 }} />
        </Layer>
      ))}
    </Row>
  </Row>
)

/**
 * The middle column grows between parts of fixed width, so a long count or a wide bar takes its
 * room from there and not from the buttons. The award button takes the next level when it can be
 * had.
 */
const header = (
  <Row on="panel" height={128} gap={16} padding={[6, 16, 8, 12]}>
    <ImageButton name="boxClick" width={104} height={104}>
      <Image name="imgBigStar" image="common1#star_ys1" size={76} pin={{ centreX: 0, top: 0 }} />
      <Label name="lbStarCnt" look="count" align="centre" pin={{ left: -8, right: -8, bottom: 2 }} />
    </ImageButton>
    <Column grow gap={6}>
      <Row gap={6}>
        <Label name="lbCollectNum" look="strong" grow />
        <Image name="imgUp" image="common1#img_shengjiang1" size={30} />
      </Row>
      <Progress name="imgBar" value="" height={24} />
      <Label name="lbNeedStarCnt" look="small" />
    </Column>
    <ImageButton name="btnReaward" image="partner4#btn_bx1" size={88}>
      <Holder name="nodePrize" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
    </ImageButton>
    <Entrance name="btnTrain" icon="skillBook" text="handbook.train" size={72} />
  </Row>
)

/**
 * The race selector and the tabs of the divine powers share one row, and the latter start hidden.
 * The list grows into the height that the fixed rows leave over. The star at the end names no edge
 * to hold to and starts hidden, so its place has to come from code.
 */
const page = prefab('gui/partner/PartnerTuJianPage', () => (
  <Page place="library" title="cards.tujian">
    {header}
    <Tabs name="tabPages" tabWidth={104} />
    <Row name="boxKinds" justify="centre" height={68}>
      <RaceSelector name="compSelector" />
      {powerKinds}
    </Row>
    <AdapterList name="listView" gap={[10, 12]} cells={[entry]} grow />
    <Row justify="centre">
      <Button name="btnOneKey" text="handbook.raiseAll" means="forward" size="large" />
    </Row>
    <Image name="imgTweenStar" image="common1#star_ys1" size={52} pin={{ loose: true }} hidden />
  </Page>
))

/**
 * Row of one level. Its inner list has the same name as the list of the window around it: the
 * row's class fills the inner one with things, the window's class fills the outer one with levels.
 */
const level = (
  <Row name="level" is="PartnerTJAwardItem" height={124} gap={12} padding={[0, 16, 6, 16]}>
    <Image name="imgAwardBg" image="skin#row" sliced pin={FILLED} />
    <Column width={200} gap={4}>
      <Row gap={4}>
        <Label name="labLevel" look="strong" grow />
        <Image image="common1#star_ys1" size={30} />
        <Label name="lbBarCnt" look="body" width={64} />
      </Row>
      <Progress name="barBox" value="" height={18} />
    </Column>
    <Rewards name="listAward" step={5} grow />
  </Row>
)

/**
 * At 124 a row, the height of 740 holds just under six levels, gaps not counted, so the window
 * scrolls to the present one when it opens.
 */
const awards = prefab('gui/partner/PartnerTJAwardPage', () => (
  <Window title="handbook.awards" width={640}>
    <List name="listAward" cell={level} height={740} />
  </Window>
))

const preview = prefab('gui/partner/PartnerTjPreviewWin', () => (
  <Window title="handbook.nextAward">
    <Row on="panelLight">
      <Rewards name="listAward" step={2} grow />
    </Row>
  </Window>
))

/**
 * Cell of one level on the road. The line is 118 wide in a cell of 104, so it reaches 14 beyond
 * the cell's width and can bridge the way to a neighbour. The selection frame adds 7 on each side
 * of the 84 wide point, which makes 98 and still fits the cell.
 */
const point = (
  <Layer name="point" is="TujianTrainItem" width={104} height={176}>
    <Image name="imgLine" width={118} height={14} pin={{ loose: true }} />
    <Layer name="boxPoint" width={84} height={84} pin={{ centreX: 0, loose: true }}>
      <Image name="imgQuan" pin={FILLED} />
      <Image name="imgIcon1" size={52} pin={{ centreX: 0, centreY: 0 }} />
      <Image name="imgSelect" pin={{ left: -7, right: -7, top: -7, bottom: -7 }} hidden />
      <Layer name="icon_dengjidi" on="pill" width={38} height={28} pin={{ right: -4, bottom: -6 }} hidden>
        <Label name="labLevel" look="count" size={20} align="centre" pin={{ left: 2, right: 2 }} />
      </Layer>
    </Layer>
  </Layer>
)

/**
 * Makes the row of an attribute for two windows. Their classes look for different child names, so
 * the names are passed in, in the order icon, title, value; a swapped order would put the text
 * into the wrong label.
 */
const gain = (name: string, is: string, names: readonly [icon: string, title: string, value: string]) => (
  <Row name={name} is={is} on="panelLight" height={48} gap={8} padding={[0, 14, 2, 10]}>
    <Image name={names[0]} size={34} />
    <Label name={names[1]} grow />
    <Label name={names[2]} look="strong" tone="good" align="right" width={130} />
  </Row>
)

/**
 * The road has no gap between its cells, because a gap would pull the connecting lines apart. The
 * layer of 130 stacks the gains, the skill and the full-level picture in one place, and the
 * window's class shows one of them at a time. Two rows of gains fit into it, which makes four
 * attributes in two columns. The cost is wrapped in one box so that text, star and number vanish
 * together at the highest level.
 */
const train = prefab('gui/partner/TujianTrainWin', () => (
  <Window title="handbook.train" width={668} gap={14}>
    <Row>
      <RichText name="labDec" size={22} grow />
      <Button name="btnDetailt" text="handbook.details" means="neutral" size="small" />
    </Row>
    <Column on="panel" gap={4} padding={[8, 12, 8, 12]}>
      <List name="listPoint" horizontal virtual={false} gap={0} cell={point} height={188} />
      <Row justify="centre" gap={6}>
        <Image image="icon#power" size={32} />
        <Label name="lbPower" look="strong" tone="power" />
      </Row>
    </Column>
    <Label name="img_biaoti_b3" text="handbook.next" look="heading" align="centre" />
    <Layer height={130}>
      <List
        name="listAttr"
        columns={2}
        gap={[10, 8]}
        cell={gain('gain', 'TujianTrainAttrItem', ['imgIcon', 'labName', 'labVal'])}
        pin={FILLED}
      />
      <Row name="skillBox" gap={18} on="panelLight" pin={FILLED} hidden>
        <SkillIcon size={92} />
        <Column grow gap={2}>
          <Label name="labSkillName" look="strong" />
          <RichText name="labSkillDec" size={21} />
        </Column>
      </Row>
      <Image name="imgFullLevel" image="common1_zh#img_yimanji" width={180} height={86} hidden />
    </Layer>
    <Row name="boxCost" justify="centre" gap={4}>
      <Label name="lbact" text="handbook.needs" look="small" />
      <Image name="icon_star" image="common1#star_ys1" size={34} />
      <Label name="lbAdd" look="strong" />
    </Row>
    <Row justify="centre">
      <Button name="btnAct" text="handbook.activate" means="forward" size="large" />
    </Row>
  </Window>
))

/**
 * The icon is told not to take clicks.
 */
const skill = (
  <Column name="skill" is="TujianSkillItem" gap={4} align="centre">
    <SkillIcon size={88} with={{ SkillIcon: { canClick: false } }} />
    <Label name="lbName" size={21} align="centre" width={160} />
  </Column>
)

/**
 * The attribute list has a text for the case that it is empty; the skill list has none.
 */
const details = prefab('gui/partner/TujianDetailtWin', () => (
  <Window title="handbook.details" gap={14}>
    <List
      name="listAttr"
      columns={2}
      gap={[10, 8]}
      cell={gain('gain', 'TujianDetailtAttrItem', ['imgAttr', 'labAttrName', 'labAttrVal'])}
      height={270}
      empty="handbook.nothing"
    />
    <List name="listSkill" columns={3} gap={[4, 12]} cell={skill} height={270} />
  </Window>
))

/**
 * A prefab has to be in this array to leave the module; the cells and the header travel inside the
 * prefabs that use them.
 */
export default [page, awards, preview, train, details]
