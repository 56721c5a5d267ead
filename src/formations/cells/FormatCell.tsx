/*
 * Builds the static node tree of a unit cell: a square with the item and its badges, and the name
 * below. Race, qualification and format badges start hidden, and `dark` changes only the look of
 * the name.
 */
import { Column, Image, Item, Label, Layer, type Placed } from '../../ui/blocks'

/** One unit with name and class; its component is `PartnerFormatItem`. `dark`: it lies on glass or lacquer. */
export function FormatCell({ name = 'PartnerFormatItem', dark, ...props }: Placed & { dark?: boolean }) {
  // Negative offsets let badges overhang the square: 114 plus 6 on both sides is 126, within the
  // width of 132.
  return (
    <Column name={name} is="PartnerFormatItem" width={132} gap={2} align="center" {...props}>
      <Layer width={114} height={114}>
        <Item />
        <Image name="imgJob" size={34} pin={{ left: -6, bottom: 18 }} />
        <Image name="imgRace" size={34} pin={{ left: -6, top: -6 }} hidden />
        <Image name="imgQualification" width={58} height={28} pin={{ right: -6, top: -6 }} hidden />
        <Image
          name="imgFormat"
          image="common1_zh#img_shangzhen"
          width={66}
          height={30}
          pin={{ right: -6, top: -4 }}
          hidden
        />
      </Layer>
      <Label name="labName" look={dark ? 'lightSmall' : 'small'} align="center" width={132} />
    </Column>
  )
}
