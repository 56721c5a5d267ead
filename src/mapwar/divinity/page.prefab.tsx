/*
 * Describes the node tree of the war's page: the map with a template for its cards, the controls
 * of a chosen place, the entrances at the side, the ranking and the foot. The names are the link
 * to the code: `DivinityCard` finds its nodes by them and skips a node that it can't find, so a
 * renamed node stays undrawn without an error. Nodes marked `hidden` wait until code shows them.
 * `loose` nodes get their position from code, as `DivinityCard` does with `top` and `floating`.
 * Later siblings lie above earlier ones, so the order of the parts matters.
 */
import { prefab } from '../../engine/jsx/prefab'
import { RankBox } from '../../ranks/blocks'
import type { Word } from '../../ui/blocks'
import {
  Button,
  Column,
  Entrance,
  FILLED,
  Head,
  Holder,
  Image,
  ImageButton,
  Item,
  Label,
  Layer,
  List,
  Page,
  RichText,
  Row,
  TimeLeft,
} from '../../ui/blocks'
import { MapGround } from '../map/blocks'
import { Gauge, Zones } from './blocks'

/**
 * The height also places the name plates: they begin at 200 - 14 = 186, just 14 above the lower
 * edge, and continue below the card. With the anchor at the middle of the lower edge, the card's
 * origin is the foot of the building, and the heights that `DivinityCard` sets count upwards from
 * there.
 */
const CARD = { width: 240, height: 200 } as const

/** stands at the foot of its building */
const card = {
  ...(
    <Layer name="card" is="DivinityCard" width={CARD.width} height={CARD.height} pin={{ loose: true }}>
      <Holder name="effect" width={2} height={2} pin={{ centreX: 0, bottom: 70 }} />
      <Holder name="RoleImage" is="RoleImage" width={2} height={2} pin={{ centreX: -62, bottom: -6 }} />
      <Column name="plates" width={220} gap={0} align="centre" pin={{ centreX: 0, top: CARD.height - 14 }}>
        <Layer width={170} height={40}>
          <Image name="imgName" pin={FILLED} />
          <Label name="labName" look="lightStrong" size={22} align="centre" pin={{ left: 14, right: 14, centreY: 1 }} />
        </Layer>
        <Layer name="nodeOwner" on="glass" width={220} height={32} padding={[0, 8, 0, 8]} hidden>
          <Label name="labOwner" look="light" size={20} align="centre" />
        </Layer>
        <Layer name="nodePower" on="glass" width={180} height={30} padding={[0, 8, 0, 8]} hidden>
          <Label name="labPower" look="golden" size={20} align="centre" />
        </Layer>
        <Layer name="nodeMaster" on="glass" width={200} height={30} padding={[0, 8, 0, 8]} hidden>
          <Label name="labMaster" look="light" tone="lightBad" size={20} align="centre" />
        </Layer>
      </Column>
      <Layer name="top" width={2} height={2} pin={{ loose: true }}>
        <Layer name="nodeTime" on="pill" width={176} height={34} pin={{ centreX: 0, centreY: 16 }} hidden>
          <Label name="labTime" look="light" size={20} align="centre" pin={{ left: 8, right: 8, centreY: 1 }} />
        </Layer>
        <Layer name="nodeMine" width={80} height={80} pin={{ centreX: 0, centreY: 72 }} hidden>
          <Head name="RoleIcon" size={66} pin={{ centreX: 0, centreY: 0 }} />
        </Layer>
      </Layer>
      <Row name="floating" width={130} height={44} gap={4} pin={{ loose: true }}>
        <Image name="imgFloating" size={40} />
        <Label name="labFloating" look="lightStrong" tone="lightGood" grow />
      </Row>
    </Layer>
  ),
  anchor: [0.5, 0] as const,
}

/**
 * One button for a deed on a place. All of them start hidden and loose, so a button needs both a
 * position and a call to show it. Six buttons of height 68 would take 408, more than the 310 of
 * `nodeBtns`, so they aren't meant as one plain column.
 */
const action = (name: string, text: Word, means: 'danger' | 'neutral' | 'agree') => (
  <Button name={name} text={text} means={means} size="row" height={68} width={140} pin={{ loose: true }} hidden />
)

/** the controls on the card of a place */
const ctrls = (
  <Layer name="ctrls" is="DivinityCtrls" width={2} height={2} pin={{ loose: true }} hidden>
    <Column name="nodeAwards" on="glass" width={196} gap={4} padding={[10, 10, 10, 10]} pin={{ loose: true }}>
      <Label name="labBase" look="lightSmall" align="centre" />
      <List name="listAwards" horizontal centre cell={<Item name="item" step={9} />} gap={4} height={64} />
      <Label name="labExtra" look="lightSmall" align="centre" />
      <List name="listExtra" horizontal centre cell={<Item name="item" step={9} />} gap={4} height={64} />
    </Column>
    <Layer name="nodeBtns" width={170} height={310} pin={{ loose: true }}>
      {action('btnOccupy', 'divinity.occupy', 'danger')}
      {action('btnRob', 'divinity.rob', 'danger')}
      {action('btnExpel', 'divinity.expel', 'danger')}
      {action('btnDominate', 'divinity.dominate', 'danger')}
      {action('btnFree', 'divinity.free', 'agree')}
      {action('btnResist', 'divinity.resist', 'danger')}
    </Layer>
  </Layer>
)

/**
 * The entrances run from top to bottom in the order written here. `btnOrder` alone starts hidden;
 * as the last one it leaves no gap in the column. Its name and the others have to match the
 * handlers of the page.
 */
const ways = (
  <Column on="glass" gap={4} padding={[8, 4, 8, 4]} pin={{ right: 4, top: 10 }}>
    <Entrance name="btnAwards" icon="gift" text="divinity.awards" size={66} />
    <Entrance name="btnMap" icon="map" text="divinity.map" size={66} />
    <Entrance name="btnLogs" icon="scroll" text="divinity.logs" size={66} />
    <Entrance name="btnRob" icon="bag" text="divinity.rob" size={66} />
    <Entrance name="btnDeity" icon="crown" text="divinity.hall" size={66} />
    <Entrance name="btnShop" icon="shop" text="divinity.shop" size={66} />
    <Entrance name="btnOrder" icon="secretBook" text="divinity.order" size={66} hidden />
  </Column>
)

/**
 * The box starts hidden while the arrow button beside it stays visible, so there is something to
 * tap before the ranking is shown. The arrow is a node of its own inside the button, so it can be
 * changed without touching the button.
 */
const ranking = (
  <Row gap={0} align="start" pin={{ left: 8, top: 70 }}>
    <RankBox name="RankComp" width={330} hidden />
    <ImageButton name="btnRank" size={60}>
      <Image name="imgArrow" image="divinity1#btn_jiantou02" size={52} pin={{ centreX: 0, centreY: 0 }} />
    </ImageButton>
  </Row>
)

/**
 * The `XButton` component turns this plain layer into a button, so a tap on the icon or the pill
 * counts alike. The icon covers 0 to 108 and the pill 98 to 132, so they overlap by 10, and the
 * pill lies above because it comes later. The effect sits at 54, the middle of the icon.
 */
const hook = (
  <Layer name="btnHook" width={132} height={132} with={{ XButton: {} }} hidden>
    <Image name="imgHook" size={108} pin={{ centreX: 0, top: 0 }} />
    <Holder name="hookEffect" width={2} height={2} pin={{ centreX: 0, top: 54 }} />
    <Layer on="pill" height={34} pin={{ left: 0, right: 0, bottom: 0 }}>
      <Label name="labHook" look="light" size={20} align="centre" pin={{ left: 8, right: 8, centreY: 1 }} />
    </Layer>
  </Layer>
)

/**
 * The background comes first, so that it lies behind the zones and the buttons. The row's height
 * of 136 leaves room for the hook button with its 132, the tallest part with a size given here.
 */
const foot = (
  <Column gap={2} pin={{ left: 0, right: 0, bottom: 0 }} padding={[6, 10, 10, 10]}>
    {/* the background continues below the safe area of every phone */}
    <Image name="imgBottom" pin={{ left: 0, right: 0, top: 0, bottom: -120 }} />
    <Zones />
    <Row gap={16} height={136} justify="centre">
      <Column gap={10}>
        <Gauge name="btnHp" kind="hp" />
        <Gauge name="btnEnergy" kind="energy" />
      </Column>
      {hook}
      <Entrance name="btnLocate" icon="compass" text="divinity.locate" size={78} />
      <Entrance name="btnVibes" icon="yinYang" text="divinity.vibes" size={78} />
    </Row>
  </Column>
)

/**
 * The controls follow the map and therefore cover its cards. `BlockInputEvents` has to stay last:
 * it fills the whole layer, and while it is shown it keeps touches from everything before it. It
 * starts hidden, since the page couldn't be used otherwise.
 */
const page = prefab('gui/divinity/DivinityPage', () => (
  <Page place="gate" title="divinity.title" help bare>
    <Layer grow>
      <MapGround card={card} />
      {ctrls}
      <TimeLeft name="labTime" width={330} pin={{ left: 10, top: 12 }} />
      {ranking}
      {ways}
      <Column
        name="compDesc"
        on="bubble"
        width={430}
        gap={6}
        padding={[20, 24, 22, 24]}
        pin={{ left: 16, bottom: 250 }}
        hidden
      >
        <Label name="labTitleDesc" look="heading" />
        <RichText name="labDesc" width={380} />
      </Column>
      {foot}
      <Layer name="BlockInputEvents" pin={FILLED} with={{ BlockInput: {} }} hidden />
    </Layer>
  </Page>
))

/**
 * Exported as a list, so a further prefab of this file has to be added here too.
 */
export default [page]
