// Parts of the tempering windows.
import type { Child, SavedNode } from '../../engine/jsx/jsx-runtime'
import { Currency, FILLED, Holder, Image, ImageButton, Label, Layer, type Placed, Progress, Row } from '../../ui/blocks'

const MIDDLE = { centreX: 0, centreY: 0 }

/** number of each material in the bag */
export function Holdings() {
  // The cells are named costNode1 to costNode3, counting from 1.
  return (
    <Row gap={10} justify="centre" height={50}>
      {[1, 2, 3].map((at) => (
        <Currency name={`costNode${at}`} width={166} />
      ))}
    </Row>
  )
}

/** progress of the lasting bonus */
export function BonusBar(props: Placed) {
  // EquipCuiLianWin finds boxBar, barx and lbBarTxt by these names and hangs the tip with the gain
  // on boxBar. props come last, so a caller can override the height.
  return (
    <Layer name="boxBar" height={32} {...props}>
      <Progress name="barx" value="lbBarTxt" height={32} pin={FILLED} />
    </Layer>
  )
}

/** a line, or the condition that opens its place */
export function LineSlot({ is, rate, children }: { is: string; rate: string; children?: SavedNode }) {
  // is names the cell class, and rate must equal the rateLabel of that class, such as 'lbRate', or
  // the rate is written to no label here. boxAttr and boxLock fill the same space; TemperSlot
  // shows one and hides the other. children sit in boxLock, so they are seen only while the place
  // is closed.
  return (
    <Layer name="slot" is={is} on="panelLight" height={58} padding={[0, 0, 0, 0]}>
      <Image name="img_lb" width={2} height={2} pin={{ centreX: 145, centreY: 0 }} />
      <Holder name="nodeEff" width={2} height={2} pin={MIDDLE} />
      <Row name="boxAttr" gap={8} pin={FILLED} padding={[0, 10, 2, 14]}>
        <Image name="imgStone" size={30} />
        <Label name="lbAttrName" width={108} />
        <Label name="lbAttrVal" look="strong" size={24} width={104} />
        <Label name={rate} size={22} grow />
        <Layer width={50} height={50}>
          <ImageButton name="btnLock" image="equip4#btn_sd" pin={FILLED} />
          <Holder name="nodeGuide" width={2} height={2} pin={MIDDLE} />
        </Layer>
      </Row>
      <Row name="boxLock" gap={10} justify="centre" pin={FILLED} padding={[0, 10, 2, 14]} hidden>
        <Image name="imgLock" image="common1#lock" size={34} />
        <Label name="lbLock" tone="inkQuiet" />
        {children}
      </Row>
    </Layer>
  )
}

/** the finger of the tutorial over a control */
export function Finger({ children, ...props }: Placed & { children: Child }) {
  // The other props place the outer layer. The holder must keep the name nodeGuide, by which
  // windows point at it.
  return (
    <Layer {...props}>
      {children}
      <Holder name="nodeGuide" width={2} height={2} pin={{ centreX: 0, bottom: 36 }} />
    </Layer>
  )
}
