/*
 * Builds the layout of a window in which the player picks a wish. A maker function is exported
 * with it, so that other paths can have the same window with another hint, an extra block above
 * the list or another list height. The entries of the list share one cell, and the default export
 * is the plain variant.
 */
import type { Child } from '../../../engine/jsx/jsx-runtime'
import { prefab } from '../../../engine/jsx/prefab'
import { Button, Buttons, ChosenRing, Image, Item, itemSize, Label, Layer, List, Window } from '../../../ui/blocks'
import type { Word } from '../../../ui/blocks/texts'

/**
 * The item itself takes no clicks; the layer around it carries the BaseButton.
 */
const choice = (
  <Layer name="wish" is="WishItem" width={itemSize()} height={itemSize()} with={{ BaseButton: {} }}>
    <Item with={{ BaseItem: { itemScale: 1, canClick: false } }} />
    <ChosenRing />
  </Layer>
)

/** Layout with a place for the wish above the list of all possible wishes. */
export const wishWindow = (path: string, hint: Word = 'draws.wishHint', more?: Child, height = 280) =>
  prefab(path, () => (
    <Window title="draws.wish">
      <Layer height={itemSize() + 40}>
        <Item name="baseitem" named />
        <Image name="imgAdd" image="skin#plus" size={48} pin={{ centreX: 0, centreY: 16 }} />
      </Layer>
      <Label name="labHint" text={hint} look="small" align="centre" lines={2} />
      {more}
      <List name="listNode" columns={4} gap={[18, 16]} padding={[10, 8, 10, 8]} cell={choice} height={height} />
      <Buttons>
        <Button name="btnCancel" text="common.cancel" means="neutral" />
        <Button name="btnSure" text="common.sure" means="forward" />
      </Buttons>
    </Window>
  ))

export default wishWindow('gui/yunying/WishSelectedWin')
