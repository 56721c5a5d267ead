import { prefab } from '../../engine/jsx/prefab'
import { Button, FILLED, Holder, Image, Knob, Label, Layer } from '../../ui/blocks'

const BAR = 244

export default [
  prefab('gui/explore/AwakenTip', () => (
    <Layer width={688} height={116}>
      <Layer name="boxOffer" width={400} height={116} pin={{ left: 96 }}>
        <Holder name="nodeEffect" width={2} height={2} pin={{ left: 135, top: 58 }} />
        <Layer name="img_tishidi" on="lacquer" pin={{ left: 40, right: 0, top: 12, bottom: 12 }}>
          <Label name="labName" look="golden" pin={{ left: 76, top: 12, right: 130 }} />
          <Label name="labCount" look="lightSmall" pin={{ left: 76, bottom: 12 }} />
          <Label
            name="lbGoCompose"
            text="cards.goCompose"
            look="light"
            tone="lightGood"
            align="right"
            pin={{ right: 20, centreY: 0 }}
          />
        </Layer>
        <Holder name="nodeTurn" width={2} height={2} pin={{ left: 135, top: 58 }} />
        <Image name="imgHead" size={84} pin={{ left: 18, centreY: 0 }} />
        <Button name="btnAwaken" text="cards.goAwaken" size="small" pin={{ right: 14, centreY: 0 }} hidden />
        <Knob name="btnClose" sign="close" size={44} pin={{ right: 0, top: -8 }} />
      </Layer>
      {/* at the edge of the screen, where nobody fights */}
      <Layer name="btnHead" is="BaseButton" width={84} height={84} pin={{ right: 0, centreY: 0 }} hidden>
        <Image name="imgFace" size={84} />
        <Label name="labOffer" look="lightSmall" align="centre" pin={{ left: 0, right: 0, bottom: 0 }} />
      </Layer>
    </Layer>
  )),
  prefab('gui/common/BloodRollTip', () => (
    <Layer name="BloodRollTip" is="BloodRollTip" on="lacquer" width={380} height={108}>
      <Image name="imgHead" size={80} pin={{ left: 12, top: 14 }} />
      <Label name="labName" look="golden" pin={{ left: 102, top: 10, right: 12 }} />
      <Layer name="barNode" width={BAR} height={26} pin={{ left: 100, top: 65 }}>
        <Image image="skin#track" sliced pin={FILLED} />
        <Image name="imgBar" image="skin#fillBlue" sliced width={BAR} pin={{ left: 0, top: 2, bottom: 2 }} />
        <Image name="imgBarFront" image="skin#fillGold" sliced width={BAR} pin={{ left: 0, top: 2, bottom: 2 }} />
        <Label name="labCount" look="count" size={20} align="centre" pin={{ left: 6, right: 6, centreY: 0 }} />
      </Layer>
    </Layer>
  )),
]
