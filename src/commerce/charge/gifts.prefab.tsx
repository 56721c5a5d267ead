/*
 * Lays out the gift shop and the window that asks how many to buy. The shop has two bodies under
 * one row of tabs: a plain list of gifts, and the days of a round with their packs. Both lists of
 * packs show the same text when they are empty.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Column,
  CostButton,
  FILLED,
  Icon,
  Image,
  Label,
  Layer,
  List,
  Rewards,
  RichText,
  Row,
  Stepper,
  TabCell,
  TabList,
  Window,
} from '../../ui/blocks'
import { OfferPanel } from '../../welfare/blocks'
import { GiftPack, PackRow } from '../blocks'

/**
 * The lock and the two check marks lie over the chest in one small layer and start hidden, so a
 * state is shown without moving the layout. imgAllOff is the same check mark at opacity 170 of
 * 255, about two thirds. imgNew and imgRed are pinned to the same corner and overlap if both are
 * shown.
 */
const day = (
  <Column
    name="day"
    is="ActChaoZhiDay"
    width={112}
    gap={2}
    align="centre"
    padding={[8, 4, 4, 4]}
    with={{ XButton: {} }}
  >
    <Image image="skin#panelLight" sliced pin={FILLED} />
    <Image name="imgOn" image="skin#rowFirst" sliced pin={FILLED} hidden />
    <Layer width={64} height={60}>
      <Icon name="imgDay" icon="chestJade" size={60} />
      <Image name="imgLock" image="common1#lock" size={34} pin={{ right: -4, bottom: 0 }} hidden />
      <Image name="imgAllOn" image="skin#checkOn" size={44} hidden />
      <Image name="imgAllOff" image="skin#checkOn" size={44} opacity={170} hidden />
    </Layer>
    <Label name="labDay" look="small" align="centre" width={100} />
    <Image name="imgNew" image="common1_zh#img_new" width={46} height={28} pin={{ right: 0, top: 0 }} hidden />
    <Image name="imgRed" image="common1#red_01" size={26} pin={{ right: 0, top: 0 }} hidden />
  </Column>
)

/** days of a round with their packs; part of the tab below */
const mustBuy = (
  <Column name="mustBuy" is="ActChaoZhiView" gap={12} grow hidden>
    <List name="listDay" horizontal cell={day} gap={8} height={124} padding={[4, 4, 4, 4]} />
    <Row on="pill" height={44} width={330} self="centre" padding={[0, 20, 2, 20]}>
      <RichText name="labTime" size={22} align="centre" grow />
    </Row>
    <List name="listPack" cell={<PackRow name="must" is="ActChaoZhiItem" />} gap={8} grow empty="events.soldOut" />
  </Column>
)

/**
 * mustBuy starts hidden, so listGift is the body shown at first, until code shows the other.
 */
const gifts = prefab('gui/welfare/BuyShopView', () => (
  <OfferPanel banner="cailiaohaoli">
    <TabList name="listTab" cell={<TabCell is="BuyShopTab" words="labText" width={160} />} />
    <List name="listGift" cell={<GiftPack name="gift" />} gap={8} grow empty="events.soldOut" />
    {mustBuy}
  </OfferPanel>
))

/**
 * The stepper takes three node names, for the count and for its two limits, in place of one name.
 */
const count = prefab('gui/recharge/BuyShopWin', () => (
  <Window title="common.buy" blank>
    <Column on="panel" gap={10}>
      <Rewards name="listAward" step={2} />
    </Column>
    <Stepper count="edbCount" least="btnMin" most="btnMax" />
    <Row justify="centre">
      <CostButton name="btnBuy" means="agree" text="common.buy" />
    </Row>
  </Window>
))

export default [gifts, count]
