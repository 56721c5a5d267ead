/*
 * Lays out the window in which a player picks an item: the chosen one on top, a grid of four
 * columns below, then the buttons to cancel or confirm. Nodes get names and component settings
 * here, but no behaviour.
 */
import { Button, Buttons, ChosenRing, Column, Image, Item, Label, Layer, List, Window } from '../../ui/blocks'

/**
 * The whole cell takes the tap through `BaseButton`, so the item inside has `canClick: false`.
 */
const thing = (
  <Column name="thing" is="ActCaiLiaoChooseItem" width={122} gap={4} align="centre" with={{ BaseButton: {} }}>
    <Layer width={102} height={102}>
      <Item name="BaseItem" step={3} with={{ BaseItem: { itemScale: 3, canClick: false } }} />
      <Image name="imgCamp" size={34} pin={{ left: -4, top: -4 }} hidden />
      <ChosenRing />
    </Layer>
    <Label name="labName" look="small" align="centre" width={120} />
  </Column>
)

/** `ChooseThingWin`: the items, and the chosen one above them */
export const Choice = () => (
  <Window title="shop.choose">
    <Layer name="btnSlot" width={114} height={114} self="centre" with={{ BaseButton: {} }}>
      <Image image="common1#itembox_grey" size={114} />
      <Image name="imgAdd" image="skin#plus" size={54} />
      <Item name="BaseItem" with={{ BaseItem: { itemScale: 1, canClick: false } }} />
    </Layer>
    <Column on="panel">
      <List name="listThing" columns={4} cell={thing} gap={6} height={156} />
    </Column>
    <Buttons>
      <Button name="btnCancel" text="common.cancel" means="neutral" />
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Window>
)
