/*
 * Declares two windows for packs of materials: the list of packs with the time left, and the
 * choice of an item for a slot. A pack's row holds its rewards, a plus sign and two slots, all
 * sized by the same `STEP`.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Image, Item, itemSize, Label, Layer, List, RichText, Row, Window } from '../../ui/blocks'
import { PackRow } from '../blocks'
import { Choice } from './choice'

/** four items and the price share a row */
const STEP = 6
/**
 * Slot, button and background share this size, so that an empty slot looks as large as a filled
 * one.
 */
const SIZE = itemSize(STEP)
const still = { BaseItem: { itemScale: STEP, canClick: false } }

/** place for an item; a tap opens the choice */
const slot = (place: number) => (
  <Layer name={`slot${place}`} is="CailiaoSlot" width={SIZE} height={SIZE} hidden>
    <Layer name="btnSlot" width={SIZE} height={SIZE} with={{ BaseButton: {} }}>
      <Image image="common1#itembox_grey" size={SIZE} />
      <Image name="imgAdd" image="skin#plus" size={44} />
      <Item name="BaseItem" step={STEP} with={still} />
      <Image name="imgChange" image="common1#btn_change" size={34} pin={{ right: -6, top: -6 }} hidden />
    </Layer>
  </Layer>
)

/**
 * The slots count from 0, as `placeKey` does, and start hidden.
 */
const pack = (
  <PackRow
    name="material"
    is="ActCailiaoItem"
    rewards={90}
    step={STEP}
    more={[<Label name="imgPlus" sign="+" look="heading" width={20} />, slot(0), slot(1)]}
  />
)

const packs = prefab('gui/recharge/ActCailiaoWin', () => (
  <Window title="shop.materials" width={700} gap={12}>
    <Row on="pill" height={46} width={380} self="centre" padding={[0, 20, 2, 20]}>
      <RichText name="labTime" size={23} align="centre" grow />
    </Row>
    <List name="listPack" cell={pack} gap={8} height={800} />
  </Window>
))

const choice = prefab('gui/recharge/ActCaiLiaoChooseWin', () => <Choice />)

export default [packs, choice]
