/*
 * Describes the board of the dice event and three windows that belong to it: the text of an
 * incident, the choice of a face, and the shop. The board stacks its layers in a fixed order: the
 * inner area, the ring of 20 cells with the token over them, and last a hidden layer that can
 * cover them all. Nothing here holds state or handles a tap. The `name` values are what other code
 * uses to find and fill the nodes, so a changed name breaks that link without a type error.
 */
import { Goods } from '../../../commerce/blocks'
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  Entrance,
  FILLED,
  Head,
  Holder,
  Icon,
  Image,
  Label,
  Layer,
  List,
  RichText,
  Row,
  Toggle,
  Window,
} from '../../../ui/blocks'
import { DrawView } from '../../draws/blocks'

/** number of cells on each side of the ring */
const SIDE = 6
/**
 * Highest index on a side, and also the number of cells that each side adds to the ring. Each side
 * leaves its final corner to the next one, so no corner comes twice and the ring has 4 * 5 = 20
 * cells.
 */
const last = SIDE - 1
/**
 * Insets are parts of the parent's size, so the ring keeps its proportions when the parent grows.
 * A cell at x = 2 gets left 2/6 and right 3/6, which leaves one sixth as its width.
 */
const share = (cells: number) => `${(100 * cells) / SIDE}%` as const

/** cells clockwise from the upper left corner */
const ring = [
  ...Array.from({ length: last }, (_, at) => [at, 0] as const),
  ...Array.from({ length: last }, (_, at) => [last, at] as const),
  ...Array.from({ length: last }, (_, at) => [last - at, last] as const),
  ...Array.from({ length: last }, (_, at) => [0, last - at] as const),
]

/** a cell, whose size depends on the size of the phone */
const cell = ([x, y]: readonly [number, number], at: number) => (
  <Layer
    name={`lat${at + 1}`}
    is="LabaDiceLat"
    pin={{ left: share(x), right: share(last - x), top: share(y), bottom: share(last - y) }}
  >
    <Image name="imgGround" sliced pin={{ left: 3, right: 3, top: 3, bottom: 3 }} />
    <Image name="imgIcon" size={88} pin={{ centreY: 3 }} />
    <Holder name="nodeEff" width={2} height={2} pin={{ centreY: 2 }} />
    <Label name="labLat" look="small" size={20} pin={{ left: 12, top: 7 }} />
    <Label name="labCount" look="count" align="right" pin={{ left: 12, right: 13, bottom: 9 }} />
  </Layer>
)

/**
 * Shares the parent `nodeLats` with the cells, so the position of a cell can serve as the position
 * of the token. It must come after the cells there to be drawn over them.
 */
const token = (
  <Layer name="roleNode" width={2} height={2} pin={{ loose: true }}>
    <Holder name="latEff" width={2} height={2} pin={{ centreY: 14 }} />
    <Head name="roleIcon" size={110} pin={{ centreY: 36 }} />
    <Image name="imgArrow2" image="yunying16_1#img_arrow" width={34} height={30} pin={{ centreY: 86 }} />
  </Layer>
)

/**
 * Ten dice stand in rows of 4, 4 and 2, spaced by 92. The last row is moved one column to the
 * right to be centred: index 8 gives 92 * -1.5 + 92 = -46, and index 9 gives 46.
 */
const TEN = Array.from({ length: 10 }, (_, at) => at)
const dice = [
  <Holder name="diceEff" width={2} height={2} hidden />,
  <Layer name="diceEff10" width={400} height={300} hidden>
    {TEN.map((at) => (
      <Holder
        name={`diceEff_${at + 1}`}
        width={2}
        height={2}
        pin={{ centreX: 92 * ((at % 4) - 1.5) + (at > 7 ? 92 : 0), centreY: 92 * (1 - Math.floor(at / 4)) }}
      />
    ))}
  </Layer>,
]

/**
 * Inset by one cell on each side, so it fills just the 4 by 4 cells that the ring leaves free. The
 * dice come last and are therefore thrown over the picture and the two buttons.
 */
const middle = (
  <Layer pin={{ left: share(1), right: share(1), top: share(1), bottom: share(1) }}>
    <Image image="yunying16_1#img_qiankun" width={340} height={340} />
    <Column
      name="btnShop"
      width={110}
      gap={0}
      align="centre"
      pin={{ left: 4, bottom: 6 }}
      hidden
      with={{ BaseButton: {} }}
    >
      <Layer width={84} height={84} image="skin#medal">
        <Icon icon="shop" size={60} />
      </Layer>
      <Label text="dice.shop" look="lightSmall" align="centre" />
      <RichText name="labShopTime" size={21} align="centre" />
    </Column>
    <Entrance name="btnDabiao" icon="gift" text="dice.targets" size={84} pin={{ right: 4, bottom: 6 }} />
    {dice}
  </Layer>
)

/**
 * `blockNode` follows the ring and the middle, so while it is active it takes the taps meant for
 * the shop and the targets. The toggle and the dice buttons are outside the stage and stay within
 * reach, which lets the player skip a throw that is already under way.
 */
const view = prefab('gui/yunying/Yunying16_1', () => (
  <DrawView
    stage={
      <Layer pin={{ left: 10, right: 10, top: 0, bottom: 0 }}>
        {middle}
        <Layer name="nodeLats" pin={FILLED}>
          {ring.map(cell)}
          {token}
        </Layer>
        <Layer name="blockNode" pin={FILLED} hidden with={{ BaseButton: {} }} />
      </Layer>
    }
  >
    <Column on="glass" gap={6} padding={[8, 20, 14, 20]}>
      <Row height={50} justify="end">
        <Toggle name="checkBox" text="draws.skip" light />
      </Row>
      <Buttons gap={48}>
        <Column gap={4} align="centre">
          <Row height={38}>
            <RichText name="labDiceNum" size={22} />
          </Row>
          <Button name="btnHighDice" text="dice.high" means="agree" />
        </Column>
        <Column gap={4} align="centre">
          <Row height={38} gap={6}>
            <Icon name="imgItemIcon" size={36} />
            <Label name="labItemCount" look="light" />
          </Row>
          <Button name="btnDice" means="forward">
            <Label name="labNowNum" look="onGold" size={30} pin={{ left: 16, right: 16, centreY: 3 }} align="centre" />
          </Button>
        </Column>
      </Buttons>
    </Column>
  </DrawView>
))

const event = prefab('gui/yunying/LabaDiceEventWin', () => (
  <Window title="dice.event">
    <Image image="yunying16_1#img_shijian" width={520} height={210} />
    <Column on="panelLight" padding={[18, 22, 18, 22]}>
      <RichText name="labContent" size={26} most={470} />
    </Column>
    <Buttons>
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

const face = (
  <Layer name="face" is="LabaDiceFace" width={150} height={150} on="panelLight">
    <Image name="imgFace" size={112} />
  </Layer>
)

/**
 * Six faces in three columns make two rows: 2 * 150 + 18 + 8 of padding = 326, which just fits
 * into the height of 330.
 */
const high = prefab('gui/yunying/LabaDiceHighWin', () => (
  <Window title="dice.high">
    <Label text="dice.highHint" look="small" align="centre" />
    <List name="listFaces" columns={3} gap={[18, 18]} padding={[4, 18, 4, 18]} cell={face} height={330} />
  </Window>
))

const shop = prefab('gui/yunying/LabaDiceShopWin', () => (
  <Window title="dice.shop" width={672}>
    <Row on="pill" height={46} gap={6} self="centre" padding={[0, 20, 0, 6]}>
      <Icon icon="limited" size={40} />
      <RichText name="labTime" size={23} width={250} />
    </Row>
    <List
      name="listShop"
      columns={3}
      gap={[8, 10]}
      cell={<Goods name="goods" is="LabaDiceShopItem" />}
      empty="dice.noGoods"
      height={820}
    />
  </Window>
))

export default [view, event, high, shop]
