/*
 * Builds the node tree of the war's main window from constants, which the prefab at the end puts
 * together. The land with its plate, march line and mark comes first, and winLayer with the
 * controls, banners, building panel and guide follows. Components are attached through "is" and
 * "with", and nodes that depend on the state of the war start hidden. The layout holds fixed texts
 * and places, while labels without a text get theirs at runtime.
 */
import type { SavedNode } from '../../../engine/jsx/jsx-runtime'
import { prefab } from '../../../engine/jsx/prefab'
import { ChatLine } from '../../../social/chat/blocks'
import { Button, Column, Entrance, FILLED, Image, Knob, Label, Layer, Page, placed, Row } from '../../../ui/blocks'
import { ChosenMark, MarchLine, Moved, WarLand } from '../map/blocks'
import { Bubble, CellScroll, Face, fromAbove, fromLeft, WarBar } from './blocks'
import { buildingPanel } from './panel/layout'

/**
 * The part after # picks one picture of the sheet: image('icon_vit') gives
 * gui/ziroduvmeet/img/ziroduvmain#icon_vit.
 */
const image = (name: string): string => `gui/ziroduvmeet/img/ziroduvmain#${name}`
/**
 * Shared by the title bar, the mask and the picture, so that their widths stay equal.
 */
const SMALL_LAND = { width: 360, height: 240 } as const

// ---------------------------------------------------------------- over a building

const defender = (at: number) => (
  <Moved name={`role${at}`} width={44} height={44} hidden>
    <Image name="imgHead" size={36} pin={{ centreX: 0, centreY: 0 }} />
    <Image name="imgFrame" size={44} pin={{ centreX: 0, centreY: 0 }} />
  </Moved>
)

/** the plate's lower left corner is at the middle of the cell, so its root has no width */
const plate: SavedNode = {
  ...(
    <Layer name="mapItemPrefab" is="ZiroDuvBuildInfoView" width={0} height={150} pin={{ loose: true }} hidden>
      <Layer name="headBox" width={0} height={44} pin={{ centreX: 0, top: -2 }}>
        {[0, 1, 2].map(defender)}
      </Layer>
      <Column gap={0} align="centre" width={200} pin={{ centreX: 0, bottom: 0 }}>
        <Layer name="imgNameBg" width={120} height={30} on="pill" padding={[0, 8, 0, 8]} hidden>
          <Label name="daLandName" look="light" size={20} align="centre" />
        </Layer>
        <Row on="glass" width={200} height={36} gap={4} justify="centre" padding={[0, 8, 0, 8]}>
          <Image name="roomIcon" size={30} hidden />
          <Label name="landName" look="golden" size={22} align="centre" />
        </Row>
        <Label name="zLandName" look="light" size={20} align="centre" width={200} />
        <WarBar name="hProgress" bar="Bar" value="hpLabel" width={150} />
        <Image name="lineIcon" width={150} height={6} hidden />
      </Column>
    </Layer>
  ),
  anchor: [0, 0],
}

// ---------------------------------------------------------------- the left edge

const clock = (
  <Row
    name="timeBox"
    on="pill"
    width={290}
    height={64}
    gap={6}
    padding={[0, 4, 0, 18]}
    pin={{ left: 12, top: 104 }}
    hidden
  >
    <Column gap={-4} grow>
      <Label name="mTimeTxt" look="light" size={21} />
      <Label name="mTime" look="lightStrong" size={26} />
    </Column>
    <Knob name="btnCheck" sign="help" size={52} />
  </Row>
)

/**
 * A title bar that is a button over its whole width. The label grows, which keeps the arrow at the
 * right edge. The arrow has its own name, so that it can be reached apart from the bar.
 */
const folder = (name: string, arrow: string, text: 'ziroduvmeet.land' | 'ziroduvmeet.affairs', width: number) => (
  <Row name={name} on="glass" width={width} height={52} gap={6} padding={[0, 14, 0, 16]} with={{ XButton: {} }}>
    <Label text={text} look="light" size={22} grow />
    <Image name={arrow} image="skin#arrowUp" width={26} height={20} />
  </Row>
)

/**
 * The clock ends at 104 + 64 = 168, so this box starts 14 below it. rectNode lies in a layer
 * without size at the picture's upper left corner, and its position counts from there. The mask
 * cuts off what reaches beyond the picture.
 */
const smallLand = (
  <Column name="minMapBox" gap={4} align="start" pin={{ left: 12, top: 182 }}>
    {folder('minLable', 'minjianIcon', 'ziroduvmeet.land', SMALL_LAND.width)}
    <Layer name="minMap" {...SMALL_LAND} with={{ Mask: {} }}>
      {fromAbove(<Image name="ziroduvminmap" {...SMALL_LAND} pin={{ left: 0, top: 0 }} />)}
      <Layer width={0} height={0} pin={{ left: 0, top: 0 }}>
        {fromAbove(<Moved name="rectNode" image={image('img_view_g9')} sliced width={50} height={60} />)}
      </Layer>
    </Layer>
  </Column>
)

/**
 * One size for the row and the scroll area around it; the title bar and the whole box take the
 * width from here too.
 */
const ROW = { width: 290, height: 66 } as const

/**
 * The bar and extLabel lie on the same stretch, from 64 to 240, and would overlap if both were
 * shown. The button starts at 290 - 8 - 36 = 246, so 6 remain between them. A longer bar would run
 * under the button.
 */
const affair = fromLeft(
  <Layer
    name="xingJunItem"
    is="ZiroDuvConntItemView"
    {...ROW}
    pin={{ loose: true }}
    with={{ BaseButton: { blockAfterMove: true } }}
    hidden
  >
    <Image name="xjBg" image={image('img_andi_g9')} sliced pin={FILLED} />
    <Image name="licon" size={46} pin={{ left: 10, centreY: 0 }} />
    <Label name="xJTXT" look="light" size={21} width={130} pin={{ left: 64, top: 6 }} />
    <Label name="xjTime" look="light" size={20} align="right" width={104} pin={{ right: 48, top: 7 }} />
    <WarBar name="xProgress" bar="xBar" height={16} width={176} pin={{ left: 64, bottom: 10 }} />
    <Label name="extLabel" look="lightSmall" size={20} tone="lightQuiet" width={176} pin={{ left: 64, bottom: 4 }} />
    <Image name="rBtn" size={36} pin={{ right: 8, centreY: 0 }} />
  </Layer>,
)

/**
 * The small land above ends at 182 + 52 + 4 + 240 = 478, which leaves 10 before this box. A higher
 * picture there needs a new top here, since both boxes are pinned to the page and not to each
 * other. The scroll area is one row high in this layout.
 */
const affairs = (
  <Column name="xjunBox" gap={4} align="start" width={ROW.width} pin={{ left: 12, top: 488 }} hidden>
    {folder('xjunBtn', 'xjjiaoIcon', 'ziroduvmeet.affairs', ROW.width)}
    <CellScroll name="xjunMesScr" is="ZiroDuvOwnConntListView" content="content" width={ROW.width} height={ROW.height}>
      {affair}
    </CellScroll>
  </Column>
)

// ---------------------------------------------------------------- the right and the lower edge

const ways = (
  <Column name="rigthBtnBox" on="glass" gap={2} padding={[8, 2, 8, 2]} pin={{ right: 25, top: 20 }}>
    <Entrance name="zbBtn" icon="scroll" text="ziroduvmeet.reports" size={66} />
    <Entrance name="phBtn" icon="ranking" text="ziroduvmeet.ranks" size={66} />
    <Entrance name="awardBtn" icon="gift" text="ziroduvmeet.awards" size={66} />
    <Entrance name="btn_bmap" icon="map" text="ziroduvmeet.whole" size={66} />
    <Entrance name="mapBtn" icon="shop" text="ziroduvmeet.shop" size={66} />
    <Entrance name="smBtn" icon="secretBook" text="ziroduvmeet.help" size={66} />
  </Column>
)

/**
 * The margin of 25 matches that of the column with the other entrances at the right edge.
 */
const home = (
  <Row name="leftBtnBox" gap={8} pin={{ left: 25, bottom: 186 }}>
    <Entrance name="ownBtn" icon="compass" text="ziroduvmeet.locate" size={66} />
    <Entrance name="csBtn" icon="lotus" text="ziroduvmeet.reborn" size={66} />
  </Row>
)

/**
 * The bar is pinned on both sides, so its width follows from the box: 196 - 62 - 18 = 116. The
 * icon ends at 8 + 48 = 56, which leaves 6 before the bar.
 */
const vitality = (
  <Layer name="actBox" width={196} height={60} with={{ XButton: {} }} hidden>
    <Image image="skin#pill" sliced pin={FILLED} />
    <Image image={image('icon_vit')} size={48} pin={{ left: 8, centreY: 0 }} />
    <WarBar name="actProgress" bar="actBar" value="actLabel" height={26} pin={{ left: 62, right: 18, centreY: 0 }} />
  </Layer>
)

/**
 * Pinned by its lower edge with the button last, so the cost above doesn't push the button away.
 * The chat below is 72 high, and 84 leaves a gap of 12.
 */
const act = (
  <Column gap={2} align="centre" pin={{ centreX: 0, bottom: 84 }}>
    <Row name="costItem" on="pill" gap={6} height={40} padding={[0, 16, 0, 10]} hidden>
      <Image name="costIcon" size={34} />
      <Label name="costNum" look="light" size={22} />
    </Row>
    <Button name="buzBtn" means="forward" size="large" width={272} height={82} hidden />
  </Column>
)

/**
 * The padding leaves 72 - 5 - 5 = 62, just the height of chatKong. The two lines share the same
 * room with a gap of 2, so 30 remain for each. Notice and lines all start hidden, because they
 * would not fit in together.
 */
const chat = (
  <Column
    name="mesBox"
    on="lacquer"
    gap={2}
    height={72}
    padding={[5, 20, 5, 16]}
    with={{ XButton: {} }}
    pin={{ left: 16, right: 16, bottom: 0 }}
    hidden
  >
    <Label name="chatKong" text="ziroduvmeet.noChat" look="light" size={20} align="centre" height={62} hidden />
    <ChatLine name="chatItem0" hidden />
    <ChatLine name="chatItem1" hidden />
  </Column>
)

/**
 * Children are placed from the foot's own lower edge, 15 above the page's. The vitality reaches
 * from 92 to 152, which leaves 20 above the chat, and the bubble hangs at 200. The bubble's layer
 * has no size, so its point doesn't depend on the length of the tip.
 */
const foot = (
  <Layer name="bMesBuZBox" height={220} pin={{ left: 0, right: 0, bottom: 15 }}>
    <Layer width={196} height={60} pin={{ right: 14, bottom: 92 }}>
      {vitality}
    </Layer>
    <Layer width={0} height={0} pin={{ right: 132, bottom: 200 }}>
      <Bubble name="actTipBox" label="actTxtLabel" />
    </Layer>
    {act}
    {chat}
  </Layer>
)

// ---------------------------------------------------------------- banners

/**
 * Banners about kills may appear together with the banner of a phase, and rise before they disappear: they stay below its
 * text.
 */
const [PHASE_AT, KILLS_AT] = [310, 600]

/**
 * Hangs a banner on a point without size, centred across the page and the given distance below its
 * top. A banner that moves does so relative to this point, so its place on the page is set here
 * alone.
 */
const inTheMiddle = (top: number, child: SavedNode) => (
  <Layer width={0} height={0} pin={{ centreX: 0, top }}>
    {child}
  </Layer>
)

/**
 * The scene hangs this box on a point 290 above the lower edge. The foot ends at 15 + 220 = 235,
 * so a box of 96 centred on that point reaches down to 242 and stays clear of it.
 */
const reviving = (
  <Moved name="fhBox" image="skin#pill" sliced width={330} height={96} hidden with={{ ZiroDuvFuHuoTimeView: {} }}>
    <Label text="ziroduvmeet.downFor" look="light" size={22} align="centre" pin={{ left: 20, right: 20, top: 10 }} />
    <Label name="fhStxt" look="lightStrong" size={32} align="centre" pin={{ left: 20, right: 20, bottom: 10 }} />
  </Moved>
)

/**
 * daojTimeName has its fixed text here, while daojTimetxt is empty until the component on this
 * node fills it. The row is pinned on all sides and centres the two, so the pair stays in the
 * middle when the time gets longer or shorter.
 */
const countdown = (
  <Moved
    name="daoJsTimeBox"
    image="skin#pill"
    sliced
    width={420}
    height={72}
    hidden
    with={{ ZiroDuvOpenBattleShowTime: {} }}
  >
    <Row gap={8} justify="centre" pin={{ left: 20, right: 20, top: 6, bottom: 6 }}>
      <Label name="daojTimeName" text="ziroduvmeet.opensIn" look="light" />
      <Label name="daojTimetxt" look="lightStrong" size={26} />
    </Row>
  </Moved>
)

/**
 * The picture and the gap take 96 + 8 = 104 of the 190, which leaves 86 for the text: two lines of
 * 34 fit, a third doesn't. With this banner and the duel centred on their points, 290 - 95 - 105 =
 * 90 remain between them for the rise.
 */
const phase = (
  <Moved
    name="tuwenBox"
    image="skin#glass"
    sliced
    width={640}
    height={190}
    hidden
    with={{ ZiroDuvSafeOrHunBattle: {} }}
  >
    <Column gap={8} align="centre" justify="centre" pin={FILLED}>
      <Image name="tuwenIcon" image={image('img_ziroduv_aq')} width={330} height={96} />
      {placed({ name: 'tuWenText' }, 'text', { RichText: { size: 24, lineHeight: 34, colour: '#fff8e4' } })}
    </Column>
  </Moved>
)

/**
 * The column has a fixed width, so a long name on one side doesn't push the middle of the duel
 * aside.
 */
const fighter = (face: string, name: string) => (
  <Column gap={0} align="centre" width={190}>
    <Face name={face} size={92} />
    <Label name={name} look="lightStrong" size={23} align="centre" width={190} />
  </Column>
)

/**
 * The row has 680 - 120 = 560 of width and needs 190 + 10 + 110 + 10 + 190 = 510. imgJbai and
 * imgDuijue share one centre and neither is hidden here, so they overlap unless one is switched
 * off. txtBown has its text in the layout, while txtTop gets one at runtime.
 */
const duel = (
  <Moved name="jSha2Box" image={image('img_band')} width={680} height={210} hidden with={{ ZiroDuvJISha1View: {} }}>
    <Label name="txtTop" look="lightStrong" size={26} align="centre" pin={{ left: 60, right: 60, top: 14 }} />
    <Row gap={10} justify="centre" pin={{ left: 60, right: 60, top: 46, bottom: 46 }}>
      {fighter('lRole', 'lName')}
      <Layer width={110} height={96}>
        <Image name="imgJbai" image={image('img_jibai')} width={110} height={80} pin={{ centreX: 0, centreY: 0 }} />
        <Image name="imgDuijue" image={image('img_duijue')} width={96} height={90} pin={{ centreX: 0, centreY: 0 }} />
      </Layer>
      {fighter('rRole', 'rName')}
    </Row>
    <Label
      name="txtBown"
      text="ziroduvmeet.comesFor"
      look="light"
      align="centre"
      pin={{ left: 60, right: 60, bottom: 12 }}
    />
  </Moved>
)

/**
 * Hangs at the same height as the duel, so the two would cover each other if shown at once. The
 * row needs 104 + 20 + 170 + 20 + 190 = 504 of the 580 between its pins. The number is set in
 * digits of its own, not in a text look.
 */
const manyKills = (
  <Moved name="jShaBox" image={image('img_band')} width={680} height={190} hidden with={{ ZiroDuvJiSha5View: {} }}>
    <Row gap={20} justify="centre" align="centre" pin={{ left: 50, right: 50, top: 20, bottom: 30 }}>
      <Face name="sha5Role" size={104} />
      <Label name="sha5Name" look="golden" size={30} width={170} />
      <Label name="jsNum" digits="ziroduv_kills" size={64} align="centre" width={190} />
    </Row>
  </Moved>
)

// ---------------------------------------------------------------- the first line-up

const guide = (
  <Layer name="guildNode" pin={FILLED} hidden>
    <Layer name="guildBgMask" pin={FILLED} with={{ BaseButton: {}, HoleCover: { radius: 28 } }} />
    {fromAbove(
      <Moved name="guildBox" image="skin#select" sliced width={272} height={82}>
        <Layer name="finger" width={272} height={82} pin={{ centreX: 0, centreY: 0 }} with={{ BaseButton: {} }} />
      </Moved>,
    )}
  </Layer>
)

/**
 * The order of the children matters: the land comes first, then what lies on it, then the
 * controls. The guide is last, so that its full-size mask lies over the buttons and the building
 * panel. The box for reviving is pinned from below and the other banners from above, so on a
 * higher page the distance between them grows.
 */
const scene = prefab('gui/ziroduvmeet/ZiroDuvMeetWin', () => (
  <Page place="camp" title="ziroduvmeet.war" back="fhBtn" bare>
    <Layer name="scene" grow>
      <Layer name="tdhwbgSprite" fill="#2b4a46" pin={FILLED} hidden />
      <WarLand with={{ Mask: {} }} />
      {plate}
      <MarchLine />
      <ChosenMark />
      <Layer name="winLayer" pin={FILLED} hidden>
        <Layer name="effectNode" width={0} height={0} pin={{ centreX: 0, centreY: 0 }} hidden />
        {clock}
        {smallLand}
        {affairs}
        {ways}
        {home}
        {foot}
        {inTheMiddle(60, countdown)}
        <Layer width={0} height={0} pin={{ centreX: 0, bottom: 290 }}>
          {reviving}
        </Layer>
        {inTheMiddle(PHASE_AT, phase)}
        {inTheMiddle(KILLS_AT, duel)}
        {inTheMiddle(KILLS_AT, manyKills)}
        {buildingPanel}
        {guide}
      </Layer>
    </Layer>
  </Page>
))

export default scene
