import { Holder, Image, Item, Label, Layer } from '../../ui/blocks'

/** A thing that the player has got, with the marks that it may carry. */
export const gainCell = (
  <Layer name="thing" is="CommonGainItem" width={103} height={130}>
    <Item step={3} pin={{ top: 0 }} />
    <Label name="labName" look="lightSmall" size={20} align="centre" pin={{ left: -8, right: -8, bottom: 0 }} />
    <Image name="imgJob" size={32} pin={{ left: -4, top: -4 }} />
    <Image name="imgTimes" width={58} height={28} pin={{ right: -8, top: -6 }} />
    <Image name="imgFragment" image="common1_zh#img_suipian" width={60} height={28} pin={{ left: -6, top: 36 }} />
    <Image name="imgWish" image="common1_zh#img_xinyuan" width={60} height={28} pin={{ left: -6, top: -6 }} />
    <Image name="imgNew" image="common1_zh#img_new" width={40} height={28} pin={{ right: -6, top: -6 }} />
    <Holder name="nodeBig" width={2} height={2} pin={{ top: 50 }} />
  </Layer>
)
