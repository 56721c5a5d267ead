/*
 * Lays out the tips block for a treasure's spirits: a row with a small item and its level, above
 * separate columns for normal and special attributes. It holds layout only and leaves the values
 * to its component.
 */
import { TipBlock } from '../../equipment/tips/blocks'
import { Column, Item, itemSize, Label, Layer, type Placed, Row } from '../../ui/blocks'

/**
 * Sets both the box and the scale of the item inside, so the two can't drift apart.
 */
const STEP = 6

/** The spirits of a treasure, for its tips; its component is `EquipArtifaceSpiritAttr`. */
export function SpiritSummary(props: Placed) {
  return (
    <Column name="EquipArtifaceSpiritAttr" is="EquipArtifaceSpiritAttr" {...props}>
      <TipBlock name="spiritsNode" title="equip.qiling">
        <Row name="listSpirits" gap={14}>
          <Layer width={itemSize(STEP)} height={itemSize(STEP)}>
            <Item step={STEP} with={{ BaseItem: { itemScale: STEP, canClick: false } }} />
            <Label name="labelLv" digits="bag_shuzi" size={22} align="right" pin={{ right: 4, bottom: 2 }} />
          </Layer>
        </Row>
        <Column name="normalAttrNode" gap={2}>
          <Label name="line" look="light" />
        </Column>
        <Column name="specialAttrNode" gap={2}>
          <Label name="line" look="light" tone="lightGood" />
        </Column>
      </TipBlock>
    </Column>
  )
}
