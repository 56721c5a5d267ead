import { prefab } from '../../../engine/jsx/prefab'
import { Knob, Label, RichText, Row, TabList, Tip } from '../../../ui/blocks'
import { LineUpFrame, type SlotPlace } from '../../lineUp/frames'
import { Energy } from '../blocks'

const PLACES = [
  [30, 6],
  [221, 6],
  [412, 6],
  [126, 206],
  [316, 206],
] as const
const ACTIVE = 3

const slots = PLACES.map(
  ([left, top], at): SlotPlace => ({
    left,
    top,
    marks: at < ACTIVE && <Energy name={`nodeEnergy${at + 1}`} label={`labEnergy${at + 1}`} />,
  }),
)

export default [
  prefab('gui/godton/BeautyBattleWin', () => (
    <LineUpFrame
      title="beauty.lineUp"
      slots={slots}
      height={400}
      cell="GodtonBattleItem"
      about={[
        <Label name="labName" look="small" align="center" width={124} />,
        <Row gap={4} height={34} justify="center">
          <Label name="labKind" look="small" size={20} />
          <Energy />
        </Row>,
      ]}
    >
      <TabList name="listTop" tabWidth={200} self="center" width={424} />
      <Knob name="btnInfo" sign="help" size={60} pin={{ left: -10, top: -12 }} />
    </LineUpFrame>
  )),
  prefab('gui/godton/GodtonInfoTipsWin', () => (
    <Tip>
      <Label text="beauty.lineUp" look="lightStrong" size={30} align="center" />
      <RichText name="labInfo" look="light" />
    </Tip>
  )),
]
