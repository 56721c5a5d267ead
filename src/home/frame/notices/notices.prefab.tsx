import { prefab } from '../../../engine/jsx/prefab'
import { Button, Column, FILLED, Icon, Image, Knob, Label, Layer, placed, RichText } from '../../../ui/blocks'

const WIDTH = 640

/** right of the way back of the page below, which a notice that stays would cover for long */
const FREE = { left: 64, right: -28, top: 0, bottom: 0 }

const start = prefab('gui/common/SysStartTips', () => (
  <Layer name="SysStartTips" is="SysStartTips" width={WIDTH} height={132}>
    <Layer name="box" pin={FREE} with={{ BlockInput: {} }}>
      <Image name="imgBg" pin={FILLED} />
      <Image name="imgIcon" size={96} pin={{ left: 22, centreY: 2 }} />
      <Column gap={4} pin={{ left: 132, right: 186, centreY: 0 }}>
        <Label name="labTitle" look="golden" />
        <Label name="labTime" look="lightSmall" />
      </Column>
      <Button name="btnGo" text="yunying.qianwangcanyu" size="row" pin={{ right: 24, centreY: 0 }} />
      <Knob name="btnClose" sign="close" size={48} pin={{ right: -8, top: -12 }} />
    </Layer>
  </Layer>
))

/** in the head bar, beside the player's own head, name and power */
const BESIDE = { left: 262, right: -32, top: -26, bottom: 0 }

const proceed = prefab('gui/common/SysProceedTips', () => (
  <Layer name="SysProceedTips" is="SysProceedTips" width={WIDTH} height={64}>
    {placed({ name: 'box', pin: BESIDE }, 'box', { Layout: {}, BaseButton: {} }, [
      <Image image="skin#lacquer" sliced pin={FILLED} />,
      <Icon icon="bell" size={44} pin={{ left: 20, centreY: 0 }} />,
      <RichText name="labContent" tone="light" pin={{ left: 74, right: 16, centreY: 0 }} />,
    ])}
  </Layer>
))

export default [start, proceed]
