/*
 * Lays out the partner page: one list that fills the space above a row of leads, and the five
 * kinds of cell that the list can show. The `is` of a cell names the class that runs it, and the
 * `name` of a node is how that class or the page finds it again, so both have to change together
 * with the code. The two kinds of card share the helpers for plates, stars and tags and pass them
 * their own measures.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  CostButton,
  Entrance,
  FILLED,
  Holder,
  Image,
  Label,
  Layer,
  Page,
  Progress,
  Row,
  Stars,
} from '../../ui/blocks'
import { AdapterList } from '../../ui/lists/AdapterList'
import { BelowHint } from '../widgets/BelowHint'

/**
 * Matches the steps that `PageCell.dataChanged` tells apart: frame at 1, effects at 2, the rest at
 * 3. At stage 0 it draws nothing.
 */
const STAGES = { extraFrames: 3 }

/** a shining label such as "a star can be gained", above the head and between the signs in the corners */
const tag = (name: string, right: number) => (
  <Layer name={name} height={30} pin={{ left: 44, right, top: 8 }} hidden>
    <Holder name="nodeGlow" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
    <Label name="labTag" look="golden" size={20} align="centre" pin={{ left: 0, right: 0 }} />
  </Layer>
)

/** the signs of a partner; `width` is that of the plate with the level */
const plates = (width: number) => (
  <Layer name="boxPlates" pin={FILLED}>
    <Image name="imgTips" width={36} height={118} pin={{ left: 8, top: 44 }} />
    <Label name="labName" look="lightSmall" size={20} align="centre" lines={8} width={36} pin={{ left: 8, top: 50 }} />
    <Image name="imgRace" size={38} pin={{ left: 6, top: 6 }} />
    <Image name="imgRect" width={width} height={30} pin={{ right: 8, top: 8 }} />
    <Label name="labLevel" look="count" size={20} align="centre" width={width} pin={{ right: 8, top: 10 }} />
  </Layer>
)

/**
 * Stays hidden until `PageCell.drawPlates` finds a star count above 0. The box is 2 higher than a
 * star: stars of 26 stand in a box of 28.
 */
const stars = (bottom: number, size: number, width: number) => (
  <Layer name="boxStars" width={width} height={size + 2} pin={{ centreX: 0, bottom }} hidden>
    <Image name="imgStard" pin={FILLED} />
    <Stars name="stars" size={size} pin={{ centreX: 0, centreY: 0 }} />
  </Layer>
)

/**
 * `imgCard` has a size of its own instead of `FILLED`, because `PartnerPageRoleItem` moves it out
 * of the cell to lie among the list's cells. `btnArea` ends 112 above the lower edge, so that a
 * tap on `btnUp` or the price doesn't open the partner. The tag keeps 66 free at the right: the
 * plate's 58 and its distance of 8.
 */
const lineUpCard = (
  <Layer is="PartnerPageRoleItem" with={{ PartnerPageRoleItem: STAGES }} width={212} height={340}>
    <Image name="imgCard" width={212} height={340} pin={{ centreX: 0, centreY: 0 }} />
    <Image name="imgCard2" pin={FILLED} />
    <Holder name="nodeCreation" width={2} height={2} pin={{ centreX: 0, centreY: 40 }} />
    <Holder name="nodeModel" width={2} height={2} pin={{ centreX: 12, bottom: 184 }} />
    {plates(58)}
    <Image name="imgHS" size={48} pin={{ right: 10, top: 44 }} />
    {stars(148, 26, 140)}
    <Label name="labPower" look="lightSmall" size={20} align="centre" pin={{ left: 8, right: 8, bottom: 122 }} />
    <Progress name="barLevel" value="" height={14} pin={{ left: 14, right: 14, bottom: 108 }} />
    <Holder name="nodeBar" width={2} height={2} pin={{ centreX: 0, bottom: 114 }} />
    <Layer name="btnArea" pin={{ left: 0, right: 0, top: 0, bottom: 112 }} />
    {tag('effect1', 66)}
    <Image name="imgCost" image="skin#pill" sliced width={206} height={36} pin={{ centreX: 0, bottom: 70 }} />
    <CostButton name="btnUp" size="small" stored={false} narrow width={200} pin={{ centreX: 0, bottom: 10 }} />
    <Image
      name="imgMax"
      image="common1_zh#img_yimanji"
      width={130}
      height={62}
      pin={{ centreX: 0, bottom: 24 }}
      hidden
    />
    <Holder name="nodeLevelUp" width={2} height={2} pin={{ centreX: 0, centreY: 40 }} />
  </Layer>
)

/**
 * As large as a card of the line-up, so that a free place keeps the grid even. Its content is
 * fixed, and therefore nothing in it has a name.
 */
const freePlace = (
  <Layer is="PartnerPageEmptyItem" width={212} height={340}>
    <Image image="skin#panel" sliced pin={FILLED} />
    <Column gap={12} align="centre" pin={{ left: 10, right: 10, centreY: 0 }}>
      <Image image="skin#plus" size={84} />
      <Label text="cards.freePlace" tone="inkQuiet" align="centre" />
    </Column>
  </Layer>
)

/**
 * The text never changes, so the plain holder class will do.
 */
const header = (
  <Row is="ComHolderItem" height={54} justify="centre">
    <Label text="cards.others" look="heading" spread />
  </Row>
)

/**
 * The page, not the cell's class, binds the tap on `btnOneKey`; the class just draws the badge on
 * it.
 */
const oneKey = (
  <Row is="PartnerPageOneKeyItem" height={84} justify="between" padding={[0, 10, 0, 10]}>
    <Label text="cards.oneKeyHint" look="small" width={165} lines={2} />
    <Button name="btnOneKey" text="cards.oneKeyStar" means="forward" size="row" width={190} />
  </Row>
)

/**
 * One card with two faces: `boxPlates` for a partner, `boxChip` for chips. `PartnerPageItem`
 * switches between them and also lays `imgIcon` out anew. Here the first tag keeps 50 free at the
 * right, which is the plate's 42 and its distance of 8.
 */
const bagCard = (
  <Layer is="PartnerPageItem" with={{ PartnerPageItem: STAGES }} width={156} height={222}>
    <Image name="imgCard" pin={FILLED} />
    <Image name="imgIcon" width={144} height={180} pin={{ centreX: 0, bottom: 8 }} />
    <Image name="imgCard2" pin={FILLED} />
    <Holder name="nodeCreation" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
    {plates(42)}
    <Image name="imgHS" size={40} pin={{ right: 8, top: 42 }} />
    {stars(34, 22, 118)}
    <Label name="labPower" look="lightSmall" size={20} align="centre" pin={{ left: 6, right: 6, bottom: 8 }} />
    <Column name="boxChip" on="glass" gap={4} pin={{ left: 8, right: 8, bottom: 10 }} padding={[4, 8, 8, 8]} hidden>
      <Label name="labChipName" look="lightSmall" size={20} align="centre" />
      <Progress name="barChip" value="labChip" colour="blue" height={24} />
    </Column>
    {tag('effect1', 50)}
    {/* chips have no signs in their corners */}
    {tag('effect2', 44)}
  </Layer>
)

/**
 * The order of `cells` is the numbering of `Template` in PartnerPage.ts; a cell put in between
 * shifts the numbers behind it. The buttons in `boxLeads` bear the names that are the keys of
 * `LEADS` there.
 */
export default prefab('gui/partner/PartnerPage', () => (
  <Page place="garden">
    <Layer grow>
      <AdapterList
        name="listView"
        pin={FILLED}
        gap={[10, 12]}
        stages={4}
        cells={[lineUpCard, header, bagCard, freePlace, oneKey]}
      />
      <BelowHint />
    </Layer>
    <Row name="boxLeads" on="glass" gap={14} justify="centre" height={116} padding={[6, 12, 4, 12]}>
      <Entrance name="btnTuJian" icon="skillBook" text="cards.tujian" size={72} />
      <Entrance name="btnFetter" icon="knot" text="cards.fetter" size={72} />
      <Entrance name="btnYoke" icon="yinYang" text="cards.yoke" size={72} />
      <Entrance name="btnBeauty" icon="lotus" text="cards.beauty" size={72} />
      <Button name="btnFormat" text="cards.format" means="agree" size="row" width={170} />
    </Row>
  </Page>
))
