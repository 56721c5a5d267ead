/*
 * Describes the page and the windows of the ruins as trees of named nodes. The view classes find
 * their controls by these names, and `is` names the class that drives a node, so a changed name
 * has to be changed there as well. Cards, member cells and rosters are defined once and put into
 * several prefabs. The lattices are placed with the same map functions that define the ways, which
 * keeps picture and rules together.
 */
import { prefab } from '../../engine/jsx/prefab'
import { WOUNDED } from '../../formations/cells/wounded'
import { FormatCell } from '../../partners/cells/FormatCell'
import {
  BlankHint,
  Button,
  Buttons,
  Column,
  CostButton,
  Entrance,
  FILLED,
  Holder,
  Image,
  Item,
  Label,
  Layer,
  List,
  Page,
  type Placed,
  RichText,
  Row,
  Scroll,
  TimeLeft,
  Toggle,
  Window,
} from '../../ui/blocks'
import { FoesWindow } from '../blocks'
import { LAND, LATTICES, placeOf } from './map'

/**
 * A pin without sides or centre, for nodes that are not tied to an edge of their parent.
 */
const LOOSE = { loose: true }
const [WIDTH, HEIGHT] = [164, 176] as const

/**
 * placeOf gives the middle of a lattice, while the pin needs the lower left corner, so half the
 * size is taken off. Lattice 101 has its middle at 360 and 130, and is pinned at left 278 and
 * bottom 42; lattice 201 has 174 and 306, which gives 92 and 218. Images that depend on the state
 * start hidden.
 */
function Lattice({ id }: { id: number }) {
  const [x, y] = placeOf(id)
  return (
    <Layer
      name={`lattice${id}`}
      is="RuinsLevelItem"
      width={WIDTH}
      height={HEIGHT}
      pin={{ left: x - WIDTH / 2, bottom: y - HEIGHT / 2 }}
      with={{ BaseButton: {} }}
    >
      <Layer name="body" width={WIDTH} height={HEIGHT} pin={LOOSE}>
        <Image name="imgBg" image="ruins#img_island" width={150} height={112} pin={{ centreX: 0, bottom: 12 }} />
        <Image name="imgNext" image="ruins#img_ring" width={150} height={64} pin={{ centreX: 0, bottom: 56 }} hidden />
        <Image name="imgVeil" image="ruins#img_veil" width={132} height={84} pin={{ centreX: 0, bottom: 66 }} hidden />
        <Holder name="nodeEvent" width={2} height={2} pin={{ centreX: 0, bottom: 112 }} />
        <Holder name="nodeRole" width={2} height={2} pin={{ centreX: 0, bottom: 84 }} />
        <Image name="imgAward" image="icon#chestGold" size={44} pin={{ right: 6, bottom: 56 }} hidden />
        <Image
          name="imgArrow"
          image="fairyland#img_arrow"
          width={40}
          height={46}
          pin={{ centreX: 0, top: -30 }}
          hidden
        />
        <Layer name="nodePower" on="pill" width={142} height={34} pin={{ centreX: 0, bottom: 28 }} hidden>
          <Label name="labPower" look="lightSmall" size={20} align="centre" pin={{ left: 4, right: 4 }} />
        </Layer>
      </Layer>
    </Layer>
  )
}

const CARD = { width: 186, height: 280 } as const
/** cards to choose from are shown at 3/4 of their size, and a little larger when chosen */
const CHOICE = { width: 194, height: 290 } as const
/**
 * Cards to choose from are laid out larger than they appear, so that they can be scaled down: 186
 * by 280 becomes 236 by 356, which at 3/4 is 177 by 267 and leaves room to grow within the 194 by
 * 290 of CHOICE.
 */
const LARGE = 1.27

function BuffCard({ is, large, ...props }: Placed & { is: string; large?: boolean }) {
  // Rounds each measure to whole units. The inset of 21 becomes 27 on a large card, and the icon
  // of 76 becomes 97.
  const size = (one: number) => Math.round(one * (large ? LARGE : 1))
  const body = { width: size(CARD.width), height: size(CARD.height) }
  const sides = { left: size(12), right: size(12) }
  const within = { left: size(21), right: size(21) }
  return (
    <Layer is={is} {...(large ? CHOICE : CARD)} {...props}>
      <Layer name="body" {...body} pin={{ centreX: 0, centreY: 0 }}>
        <Image name="imgBg" {...body} pin={FILLED} />
        <Image name="imgRace" size={size(40)} pin={{ left: 10, top: 10 }} />
        <Image name="imgIcon" size={size(76)} pin={{ centreX: 0, top: size(22) }} />
        <Label name="labName" look="lightStrong" size={size(24)} align="centre" pin={{ ...sides, top: size(108) }} />
        <RichText name="labDesc" look="lightSmall" size={size(20)} align="centre" pin={{ ...within, top: size(146) }} />
      </Layer>
    </Layer>
  )
}

/**
 * Lies beside the entrance in the same layer, not inside it, so the view can set the number as a
 * label of its own.
 */
const count = <Label name="labRevive" look="count" size={22} align="right" pin={{ right: 2, top: 46 }} width={60} />

/**
 * The land scrolls as one piece: picture, ways, lattices and door share its height of 2360. The
 * ways' layer has its anchor at the upper left, the corner from which footOf measures; with
 * another anchor they would miss the stones. The lattices are added from the last to the first.
 * The last one has its middle 342 below the top, so its layer begins at 254, just beneath the
 * door, which ends at 246.
 */
const page = prefab('gui/ruins/RuinsLevelPage', () => (
  <Page
    place="ruins"
    title="ruins.title"
    help
    bare
    foot={
      <Row gap={10} justify="between">
        <Layer width={110}>
          <Entrance name="btnRevive" icon="pillJade" text="ruins.revive" size={72} />
          {count}
        </Layer>
        <Entrance name="btnPartners" icon="lineUp" text="ruins.partners" size={72} />
        <Entrance name="btnBuffs" icon="talisman" text="ruins.buffs" size={72} />
        <Entrance name="btnShop" icon="shop" text="ruins.shop" size={72} />
      </Row>
    }
  >
    <Layer grow>
      <Scroll name="scrollView" pin={FILLED}>
        <Layer height={LAND.height}>
          <Image image="ruins#land" pin={FILLED} />
          {{ ...(<Layer name="nodeWays" pin={FILLED} />), anchor: [0, 1] as const }}
          <Layer name="nodeItems" pin={FILLED}>
            {[...LATTICES].reverse().map((id) => (
              <Lattice id={id} />
            ))}
          </Layer>
          <Layer name="btnDoor" width={220} height={230} pin={{ centreX: 0, top: 16 }} with={{ BaseButton: {} }}>
            <Holder name="nodeDoor" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
          </Layer>
        </Layer>
      </Scroll>
      <TimeLeft width={276} pin={{ left: 18, top: 14 }} />
      <Layer name="spinePass" pin={FILLED} hidden with={{ BaseButton: {} }}>
        <Holder name="nodePass" width={2} height={2} pin={{ centreX: 0, centreY: 60 }} />
      </Layer>
      <BuffCard name="compBuff" is="RuinsBuffItem" pin={LOOSE} hidden />
    </Layer>
  </Page>
))

/**
 * The panel named here has to be the class that RuinsLevelWin asks for when it fills in the
 * enemies. The title is a general one, which that window replaces with the title of the lattice's
 * event.
 */
const fight = prefab('gui/ruins/RuinsLevelWin', () => (
  <FoesWindow title="ruins.title" teams="TeamInfoPanel7" award="ruins.award" skip="ruins.skip" />
))

/**
 * The cell that all rosters share; its class shows the remaining life for members that are still
 * valid.
 */
const member = (
  <FormatCell name="member" is="RuinsPartnerItem">
    {WOUNDED.cell}
  </FormatCell>
)
/**
 * The name listCards is fixed because showRoster and showFitting fill the list under it. The
 * height is the one thing that differs between the windows.
 */
const roster = (height: number) => <List name="listCards" columns={4} cell={member} gap={[0, 10]} height={height} />
/**
 * Takes the words that showFitting writes when no list of partners is shown, and is empty
 * otherwise.
 */
const fitting = <Label name="labPartners" look="small" align="centre" />

/**
 * The row is as high as a CHOICE slot. Three slots of 194 with two gaps of 8 take 598, which fits
 * into the window's 680.
 */
const choice = prefab('gui/ruins/RuinsBuffsWin', () => (
  <Window title="ruins.buffs_title" width={680} gap={14}>
    <Label text="ruins.buffs_hint" look="small" align="centre" />
    <Layer height={290}>
      <Holder name="nodeLight" width={2} height={2} pin={LOOSE} />
      <Row name="listBuffs" gap={8} justify="centre" height={290} pin={{ left: 0, right: 0, top: 0 }}>
        <BuffCard name="buff" is="RuinsBuffTabItem" large />
      </Row>
    </Layer>
    <Column name="nodeCards" on="panel" gap={4} hidden>
      {fitting}
      {roster(300)}
    </Column>
    <Row justify="centre">
      <Button name="btnConfirm" text="ruins.take" means="forward" size="large" />
    </Row>
  </Window>
))

/**
 * Uses cards of normal size: three of 186 with two gaps of 10 take 578.
 */
const bag = prefab('gui/ruins/RuinsBuffsBagWin', () => (
  <Window title="ruins.buffs" width={680}>
    <List name="listBuffs" columns={3} cell={<BuffCard name="buff" is="RuinsBuffItem" />} gap={10} hug height={590} />
  </Window>
))

/**
 * A click on nodeBlank closes the window, so there is no separate button for it.
 */
const buff = prefab('gui/ruins/RuinsBuffWin', () => (
  <Window title="ruins.buffs" gap={16}>
    <Row justify="centre">
      <BuffCard name="compBuff" is="RuinsBuffItem" />
    </Row>
    <Column on="panel" gap={4}>
      {fitting}
      {roster(330)}
    </Column>
    <BlankHint name="nodeBlank" />
  </Window>
))

/**
 * One helper to choose from, with item, job, name, power, description and a toggle that marks the
 * choice.
 */
const helper = (
  <Row name="helper" is="RuinsAssistItem" on="row" height={150} gap={14} padding={[10, 16, 12, 16]}>
    <Item step={3} />
    <Column grow gap={2}>
      <Row gap={6}>
        <Image name="imgJob" size={32} />
        <Label name="labName" look="strong" />
        <Label name="labPower" tone="power" size={22} align="right" grow />
      </Row>
      <Label name="labDesc" look="small" lines={3} />
    </Column>
    <Toggle name="toggle" />
  </Row>
)

/**
 * The title is a fixed key, since this window serves a single type of event; so does the trader's.
 */
const assist = prefab('gui/ruins/RuinsAssistWin', () => (
  <Window title="ruins.event_4_title" width={660}>
    <Label text="ruins.assist_hint" look="small" align="centre" lines={2} />
    <List name="listView" cell={helper} height={490} hug />
    <Row justify="centre">
      <Button name="btnGo" text="ruins.go" means="forward" size="large" />
    </Row>
  </Window>
))

/**
 * The item itself takes no clicks, so that touches are left to the cell, whose class tells
 * choosing from showing details. The selection frame reaches 4 beyond the cell on each side and
 * stays hidden until the cell is chosen.
 */
const goods = (
  <Layer name="goods" is="RuinsTraderItem" width={166} height={196}>
    <Image image="skin#panelLight" sliced pin={FILLED} />
    <Image name="imgSelected" image="skin#select" sliced pin={{ left: -4, right: -4, top: -4, bottom: -4 }} hidden />
    <Item pin={{ centreX: 0, top: 14 }} with={{ BaseItem: { itemScale: 1, canClick: false } }} />
    <Row gap={4} height={40} justify="centre" pin={{ left: 0, right: 0, bottom: 12 }}>
      <Image name="imgMoney" size={32} />
      <Label name="labCost" look="strong" />
    </Row>
  </Layer>
)

/**
 * btnReturn starts hidden because it stands in for the other two buttons: RuinsTraderWin shows
 * either that pair, at an open lattice, or the way back. The list's height of 216 has room for one
 * row of cells, which are 196 high.
 */
const trader = prefab('gui/ruins/RuinsTraderWin', () => (
  <Window title="ruins.event_7_title">
    <Label text="ruins.trader_hint" look="small" align="centre" lines={2} />
    <List name="listGoods" kind="XList" columns={3} cell={goods} gap={12} height={216} />
    <Buttons>
      <Button name="btnGo" text="ruins.pass_by" means="neutral" />
      <Button name="btnBuy" text="common.buy" means="agree" />
      <Button name="btnReturn" text="common.back" means="neutral" hidden />
    </Buttons>
  </Window>
))

/**
 * Shows the whole roster above the price, so the player can see who is hurt before paying.
 */
const revive = prefab('gui/ruins/RuinsReviveWin', () => (
  <Window title="ruins.revive_title">
    <RichText text="ruins.revive_prompt" align="centre" />
    {roster(410)}
    <Row justify="centre">
      <CostButton name="btnBuy" means="forward" />
    </Row>
  </Window>
))

const partners = prefab('gui/ruins/RuinsPartnersWin', () => <Window title="ruins.partners">{roster(720)}</Window>)

/**
 * The prefabs leave this module through this array alone, so a new one has to be added here.
 */
export default [page, fight, choice, bag, buff, assist, trader, revive, partners]
