import type { Child } from '../../engine/jsx/jsx-runtime'
import { Column, Image, Item, Label, Layer, type Placed } from '../../ui/blocks'

const UNTOUCHED = { BaseItem: { itemScale: 1, canClick: false } }

interface FormatCellProps extends Placed {
  dark?: boolean
  picked?: boolean
  /** side of the mark of its class; the level of a divine power stands on the left */
  classAt?: 'left' | 'right'
  children?: Child
}

/**
 * One unit with name and class; its component is `PartnerFormatItem`. `dark`: it lies on glass or lacquer;
 * `picked`: a tap is for the list, and tells nothing about the unit.
 */
export function FormatCell({
  name = 'PartnerFormatItem',
  is = 'PartnerFormatItem',
  dark,
  picked,
  classAt = 'left',
  children,
  ...props
}: FormatCellProps) {
  return (
    <Column name={name} is={is} width={132} gap={2} align="centre" {...props}>
      <Layer width={114} height={114}>
        <Item with={picked ? UNTOUCHED : undefined} />
        <Image name="imgJob" size={34} pin={{ [classAt]: -6, bottom: 18 }} />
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
        {children}
      </Layer>
      <Label name="labName" look={dark ? 'lightSmall' : 'small'} align="centre" width={132} />
    </Column>
  )
}
