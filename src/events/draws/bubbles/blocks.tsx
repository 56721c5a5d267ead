import { Column, Holder, Image, Label, Layer, Progress } from '../../../ui/blocks'

/** position of a bubble, from the middle */
export type Afloat = readonly [x: number, y: number]

interface BubbleProps {
  name: string
  is: string
  at?: Afloat
}

/** The event's name. Other draws have it in their background. */
export function EventTitle() {
  return <Image name="img_rxfn" width={340} height={84} pin={{ left: 26, top: 12 }} />
}

/** A prize in a bubble. */
export function Bubble({ name, is, at }: BubbleProps) {
  const pin = at && { centreX: at[0], centreY: at[1] }
  return (
    <Layer name={name} is={is} width={124} height={124} {...(pin && { pin })}>
      {/* the lights of a big prize have their middle beside their origin */}
      <Holder name="Node" width={2} height={2} pin={{ centreX: 50, centreY: -25 }} />
      <Image name="imgBubble" size={124} />
      <Image name="imgIcon" size={72} />
      <Image name="imgAdd" image="skin#plus" size={56} hidden />
      <Label name="lbCnt" look="count" size={22} align="centre" pin={{ left: 10, right: 10, bottom: 14 }} />
      <Image name="img_dj" image="yunying23_1#img_dj1" width={62} height={30} pin={{ top: -8 }} hidden />
      <Column width={112} gap={2} pin={{ top: 112 }}>
        <Layer name="boxLimit" height={28} hidden>
          <Image image="skin#pill" sliced width={112} height={28} />
          <Label name="lbCntLimit" look="count" size={20} align="centre" pin={{ left: 4, right: 4 }} />
        </Layer>
        <Layer name="img_jindutiao" height={26} hidden>
          <Progress name="imgPro" value="labelPro" height={26} pin={{ left: 0, right: 0 }} />
        </Layer>
      </Column>
    </Layer>
  )
}
