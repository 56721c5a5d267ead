/*
 * Lays out the realm page and the separate tribulation page from shared pieces. Both contain the
 * hero with his effect nodes, the clouds and the storm under the same names, so code that looks
 * nodes up by name finds them on either page. The realm page moves the hero aside by ASIDE to make
 * room for the side column and starts with the storm hidden. The tribulation page has him in the
 * middle and shows the storm at once. Later children lie over earlier ones, so the order inside a
 * layer matters.
 */
import type { Child } from '../../engine/jsx/jsx-runtime'
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  CostButton,
  Entrance,
  FILLED,
  Holder,
  Image,
  ImageButton,
  Label,
  Layer,
  List,
  NameRibbon,
  Page,
  Progress,
  paper,
  Row,
  Scroll,
  SkillIcon,
} from '../../ui/blocks'
import { ASIDE, ROW_HEIGHT } from './cells'

/** figures are drawn for fights */
const FIGURE = 1.9
/** the circle of signs around the hero leaves room for the entrances beside him */
const PALM = 0.81
/**
 * Each id becomes part of a label's name, from labAttr1001 to labAttr2002, which is how a value
 * finds its label.
 */
const ATTRIBUTES = [1001, 1002, 2001, 2002] as const

/**
 * The arrow reaches 16 past the right edge: over the list's gap of 12 and the next title's inset
 * of 4, so it ends where the next box begins. imgMask follows the texts and petals in order to
 * cover them. boxTips is 236 wide in a cell of 132 and therefore spills 52 over each side.
 */
const title = (
  <Layer name="realm" is="RoleRealmTitleItem" width={132} height={126}>
    <Image name="imgLine" image="skin#arrowNext" width={28} height={20} pin={{ right: -16, top: 64 }} />
    <Layer name="box" pin={{ left: 4, right: 8, top: 36, bottom: 4 }}>
      <Image image="skin#pill" sliced pin={FILLED} />
      <Image name="imgSelect" image="skin#select" sliced pin={{ left: -6, right: -6, top: -6, bottom: -6 }} hidden />
      <Label name="labName" look="golden" align="centre" pin={{ left: 8, right: 8, top: 12 }} />
      <Row gap={6} justify="centre" pin={{ left: 0, right: 0, bottom: 12 }}>
        {[0, 1, 2].map((dot) => (
          <Image name={`imgDot${dot}`} image="skin#petal" size={18} />
        ))}
      </Row>
      <Image name="imgMask" image="skin#glass" sliced pin={FILLED} opacity={120} />
      <Layer width={40} height={30} pin={{ centreX: 0, top: -32 }}>
        <Image name="imgArrow" image="skin#arrowDown" width={36} height={24} pin={{ centreX: 0, centreY: 0 }} hidden />
      </Layer>
    </Layer>
    <Row name="boxTips" on="toast" width={236} height={38} pin={{ centreX: 0, top: 0 }} padding={[0, 14, 2, 14]} hidden>
      <Label name="labTips" look="lightSmall" align="centre" grow />
    </Row>
  </Layer>
)

/** how far a point lies from the hero, and at which angles */
const ARC = { radius: 172, from: 102, to: -40 } as const
/**
 * Spreads eight points, 0 to 7, evenly over the arc, about 20.3 degrees apart. Point 0 at 102
 * degrees lies at (-36, 168) from the hero and point 7 at -40 degrees at (132, -111), so they run
 * clockwise from the top. The divisor 7 is the last index; another number of points needs another
 * divisor. Subtracting ASIDE keeps the arc around the hero, who is moved by the same amount.
 */
const place = (at: number): { centreX: number; centreY: number } => {
  const angle = ((ARC.from + ((ARC.to - ARC.from) * at) / 7) * Math.PI) / 180
  return {
    centreX: -ASIDE + Math.round(ARC.radius * Math.cos(angle)),
    centreY: Math.round(ARC.radius * Math.sin(angle)),
  }
}

/**
 * The outer layer holds the place on the arc and the image is centred in it, so the image can
 * change size without leaving its place. Numbers start at 0 here, while the stars of the refining
 * panel start at 1.
 */
const point = (at: number) => (
  <Layer name={`pointNode${at}`} width={52} height={52} pin={place(at)}>
    <Image name={`imgPoint${at}`} size={38} pin={{ centreX: 0, centreY: 0 }} />
  </Layer>
)

/**
 * Inside place, point and the stage tabs a number called `at` hides this helper, so it can't be
 * called there.
 */
const at = (x: number, y: number) => ({ centreX: x, centreY: y })
/**
 * Spreads the element that Holder returns and adds a scale to the copy. This works only while
 * elements are plain objects whose fields can be copied.
 */
const large = (name: string, scale: number, pin: object) => ({
  ...(<Holder name={name} width={2} height={2} pin={pin} />),
  scale: [scale, scale] as const,
})

/** the hero in the tribulation, with all its effects */
const hero = (x: number, children?: Child) => (
  <Layer name="contentNode" pin={FILLED}>
    {large('nodePalm', PALM, at(x, 0))}
    {large('nodeBody', FIGURE, at(x, -118))}
    <Holder name="nodeHit" width={2} height={2} pin={at(x, -30)} />
    <Holder name="nodeStrike" width={2} height={2} pin={at(x, -110)} />
    <Holder name="nodeFlash" width={2} height={2} pin={at(x, 0)} />
    {children}
  </Layer>
)

const attributes = (
  <Column on="glass" gap={2} width={296} padding={[12, 16, 14, 18]}>
    {ATTRIBUTES.map((id) => (
      <Label name={`labAttr${id}`} look="lightSmall" />
    ))}
    <Row gap={8}>
      <Label name="labGift" look="lightSmall" tone="golden" width={100} />
      <Label name="labOcc" look="lightSmall" tone="golden" grow />
    </Row>
  </Column>
)

/**
 * Each kind of gain has a named box of its own, because a break need not bring all of them: one
 * may teach a skill and leave the aptitude as it is. The whole column starts hidden.
 */
const bigBreak = (
  <Column name="breakInfoNode" on="glass" gap={4} width={296} padding={[10, 14, 12, 16]} hidden>
    <Label text="role.bigBreak" look="golden" size={23} />
    <Row name="boxBreakSkill" gap={6}>
      <Label name="labBreakSkill" look="lightSmall" />
      <Image image="skin#arrowNext" width={30} height={20} />
      <Label name="labBreakSkillNext" look="lightSmall" tone="lightGood" grow />
    </Row>
    <Row name="boxBreakGift" gap={8}>
      <Label text="role.zizhi" look="lightSmall" />
      <Image name="imgBreakGift" width={68} height={30} />
    </Row>
    <Layer name="boxBreakRealm" width={170} height={38}>
      <Image name="imgBreakRealm" pin={FILLED} />
      <Label name="labBreakRealm" look="golden" size={22} align="centre" pin={{ left: 8, right: 8 }} />
    </Layer>
  </Column>
)

const ways = (
  <Column gap={0} pin={{ left: 14, top: 6 }}>
    <Entrance name="btnAward" icon="gift" text="role.realmAwards" size={68} />
    <Entrance name="btnXZ" icon="tabPartner" text="role.toLevel" size={68} />
  </Column>
)

/**
 * imgUp and imgDown are pieces of one vertical line through the points. The line's centre is 20 +
 * 3 = 23 and the point's is 11 + 12 = 23, so a change to one offset or width has to be matched in
 * the other. The list has no gap, so imgDown of a row meets imgUp of the next.
 */
const step = (
  <Layer name="step" is="RoleRealmInfoItem" width={408} height={ROW_HEIGHT}>
    <Image name="imgUp" width={6} height={14} pin={{ left: 20, top: 0 }} />
    <Image name="imgDown" width={6} height={14} pin={{ left: 20, bottom: 0 }} />
    <Image name="imgPoint" size={24} pin={{ left: 11, centreY: 0 }} />
    <Label name="labStep" size={21} width={68} pin={{ left: 42, centreY: 0 }} />
    <Label name="labGains" size={20} lines={2} pin={{ left: 110, right: 4, centreY: 0 }} />
  </Layer>
)

/**
 * The same width as the step row above, which has the number written out; keep the two equal.
 */
const STEPS_WIDTH = 408
/**
 * imgMark precedes listInfo so that it lies behind the rows, and scrolls along with them inside
 * boxSteps. It starts at the top with the height of an ordinary row, but the row of the lightning
 * can be higher, so the mark has to take over the height of the row it stands behind. btnYMJ is
 * outside the scroll area and stays in the middle of it.
 */
const steps = (
  <Layer width={STEPS_WIDTH} height={356}>
    <Scroll name="scrollSteps" pin={FILLED}>
      <Layer name="boxSteps" width={STEPS_WIDTH}>
        <Layer name="imgMark" height={ROW_HEIGHT} pin={{ left: 0, right: 0, top: 0 }}>
          <Image image="skin#rowOwn" sliced pin={FILLED} />
          <Holder name="nodeLight" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
        </Layer>
        <Column name="listInfo" gap={0} width={STEPS_WIDTH}>
          {step}
        </Column>
      </Layer>
    </Scroll>
    <ImageButton name="btnYMJ" image="role5#img_max" pin={{ centreX: 0, centreY: 0 }} width={220} height={104} />
  </Layer>
)

/**
 * Once shown, the caption begins 56 from the top and covers the lowest 20 of the icon, which is 76
 * high.
 */
const skill = (
  <Layer name="skill" is="RoleSkillIcon" width={100} height={84}>
    <SkillIcon size={76} pin={{ centreX: 0, top: 0 }} />
    <Layer name="img_wenzidi" on="pill" height={30} pin={{ left: 0, right: 0, bottom: -2 }} hidden>
      <Label name="labNext" look="count" size={20} align="centre" pin={{ left: 6, right: 6 }} />
    </Layer>
  </Layer>
)

/**
 * The text keeps 44 free on the right, since imgChange takes up 8 + 34 = 42 there.
 */
const way = (
  <Row gap={4} height={64}>
    <ImageButton name="btnChangeOcc" width={232} height={60}>
      <Image image="skin#panelLight" sliced pin={FILLED} />
      {large('nodeOcc', 0.62, { left: 38, centreY: 0 })}
      <Label text="role.changeWay" size={23} pin={{ left: 76, right: 44 }} />
      <Image name="imgChange" image="common1#btn_change" size={34} pin={{ right: 8, centreY: 0 }} />
    </ImageButton>
  </Row>
)

/**
 * btnUpdate and btnFanHui share one place at the bottom. The first belongs to the player's own
 * stage, the second leads back from another stage, so only one of them should be visible.
 */
const next = (
  <Column width={248} gap={6} align="centre" grow>
    {way}
    <List name="listSkill" columns={2} gap={[16, 4]} virtual={false} width={232} height={180} cell={skill} />
    <Layer height={118} width={236}>
      <CostButton name="btnUpdate" text="role.strengthTxt" pin={{ left: 0, right: 0, bottom: 0 }} />
      <Button name="btnFanHui" means="neutral" pin={{ centreX: 0, bottom: 0 }} hidden />
    </Layer>
  </Column>
)

/**
 * Three tabs, btn0 to btn2, choose a stage within the realm; xbg2 is the look of the chosen one,
 * laid under its text. labRealm takes the same space and starts hidden, so it is a substitute for
 * the tabs and not an addition.
 */
const stages = (
  <Layer height={62}>
    <Row name="boxStages" gap={8} pin={FILLED}>
      {[0, 1, 2].map((at) => (
        <ImageButton name={`btn${at}`} grow height={60} image="skin#tabOff" sliced>
          <Image name="xbg2" image="skin#tabOn" sliced pin={FILLED} hidden />
          <Label name="xtxt" look="light" align="centre" pin={{ left: 10, right: 10 }} />
        </ImageButton>
      ))}
    </Row>
    <Label name="labRealm" look="heading" tone="power" align="centre" hidden />
  </Layer>
)

/** strokes and losses, over everything */
const storm = (isHidden: boolean) => (
  <Layer name="powerNode" pin={FILLED} hidden={isHidden}>
    <Column on="glass" gap={8} width={520} padding={[14, 24, 18, 24]} pin={{ centreX: 0, bottom: 150 }}>
      <Label name="labPower" look="golden" align="centre" />
      <Progress name="barPower" colour="red" value="" />
    </Column>
    <Label
      name="labStrike"
      digits="realm_strike"
      look="banner"
      size={76}
      align="centre"
      pin={{ centreX: 0, top: 330 }}
      hidden
    />
    <Label
      name="labLoss"
      digits="realm_loss"
      look="damage"
      size={60}
      align="centre"
      pin={{ centreX: 0, bottom: 600 }}
      hidden
    />
  </Layer>
)

/**
 * Placed before the storm on both pages, so the strokes and losses stay visible over the clouds.
 */
const clouds = <Holder name="nodeCover" width={2} height={2} pin={{ centreX: 0, top: 190 }} hidden />

/** moves with the hero when he steps into the middle */
const realmPlate = (
  <Row on="pill" width={260} height={44} pin={{ centreX: -ASIDE, centreY: -156 }} padding={[0, 18, 2, 18]}>
    <Label name="labName" look="golden" size={24} align="centre" grow />
  </Row>
)

/**
 * infoNode and boxSide are named as wholes so that the page can be cleared for the tribulation and
 * only the hero and the storm remain. barsAway shows nothing itself: it carries the OwnBars
 * settings for the top and bottom bars, and it starts hidden because the bars belong to the page
 * until the lightning begins.
 */
const page = prefab('gui/role/RoleRealmPage', () => (
  <Page place="isles" back="btnClose" bare>
    <Layer height={130}>
      <Layer name="boxTitles" pin={FILLED}>
        <Image image="skin#band" sliced pin={{ left: -20, right: -20, top: 34, bottom: 0 }} />
        <List name="listTitle" horizontal gap={12} padding={[0, 10, 0, 10]} cell={title} pin={FILLED} />
      </Layer>
    </Layer>
    <Layer grow minHeight={330}>
      {hero(-ASIDE, [...[0, 1, 2, 3, 4, 5, 6, 7].map(point), realmPlate])}
      <Layer name="boxSide" pin={FILLED}>
        {ways}
        <Column gap={8} pin={{ right: 12, top: 8 }}>
          {attributes}
          {bigBreak}
        </Column>
      </Layer>
      <Column name="boxTip" on="toast" padding={[10, 18, 12, 18]} pin={{ centreX: 0, centreY: 0 }} hidden>
        <Label name="labPointTip" look="lightSmall" align="centre" lines={4} width={200} />
      </Column>
    </Layer>
    <Layer height={506}>
      <Column name="infoNode" gap={8} pin={FILLED} padding={[34, 28, 40, 28]}>
        {paper}
        <NameRibbon name="labStage" />
        {stages}
        <Row gap={8} grow align="start">
          {steps}
          {next}
        </Row>
      </Column>
    </Layer>
    {clouds}
    {storm(true)}
    <Holder
      name="barsAway"
      width={2}
      height={2}
      with={{ OwnBars: { top: true, bottom: true } }}
      pin={{ top: 0 }}
      hidden
    />
  </Page>
))

/**
 * Here the hero comes without points and name plate. He follows the realm's picture and ribbon, so
 * his effects are drawn over them.
 */
const trial = prefab('gui/role/RoleRealmBreakPage', () => (
  <Page place="isles" title="role.tribulation" bare>
    <Layer grow>
      <Image name="imgRealm" size={560} pin={{ centreX: 0, top: 200 }} />
      <Image name="imgLeft" width={220} height={118} pin={{ left: -20, top: 620 }} />
      <Image name="imgRight" width={220} height={118} pin={{ right: -20, top: 580 }} />
      <NameRibbon name="labRealm" pin={{ centreX: 0, bottom: 290 }} />
      {hero(0)}
    </Layer>
    {clouds}
    {storm(false)}
  </Page>
))

export default [page, trial]
