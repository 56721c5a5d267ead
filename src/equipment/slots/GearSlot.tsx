import { Column, Holder, Image, Item, itemSize, Label, Layer, type Placed } from '../../ui/blocks'

interface GearSlotProps extends Placed {
  /** size of the icon, as in `Item` */
  step?: number
  /** without a name below the icon */
  bare?: boolean
  /** as wide as the icon, for slots in a row */
  narrow?: boolean
}

/** A slot for gear; its component is `PartnerEquipItem`. */
export function GearSlot({ step = 5, bare, narrow, ...props }: GearSlotProps) {
  const size = itemSize(step)
  const mark = Math.round(size * 0.55)
  const width = bare ? size : size + (narrow ? 4 : 20)
  return (
    <Column with={{ PartnerEquipItem: { isNamed: !bare } }} width={width} gap={0} align="centre" {...props}>
      <Layer width={size} height={size}>
        <Item step={step} with={{ BaseItem: { itemScale: step, canClick: false } }} />
        <Image name="imgLock" size={mark} pin={{ centreX: 0, centreY: 0 }} hidden />
        <Holder name="nodeShine" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} hidden />
      </Layer>
      {bare !== true && <Label name="labName" size={20} align="centre" width={width} />}
    </Column>
  )
}
