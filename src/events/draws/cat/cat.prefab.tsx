/*
 * Lays out three prefabs for the cat draw: the main view, the window of step awards and the list
 * of rates. Nothing here holds state or reacts to a press; scripts find the nodes by `name`, and
 * `is` binds a cell to a script class. A name or prefab path changed here must therefore be
 * changed in the scripts too.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  FILLED,
  Holder,
  Icon,
  Image,
  Item,
  Label,
  Layer,
  List,
  RichText,
  Row,
  Toggle,
  Window,
} from '../../../ui/blocks'
import { DrawView } from '../blocks'
import { RecordTicker } from '../records/blocks'
import { TargetsWindow } from '../targets/blocks'

/**
 * The ring sits in `awardNode`, a square of HEIGHT, so half of it is 268. A slot's centre is at
 * most 189 from the middle along either axis, and half of the light (142 / 2 = 71) brings that to
 * 260. A larger REACH or SLOT soon leaves the square.
 */
const [WIDTH, HEIGHT, REACH, SLOT] = [688, 536, 204, 122] as const
const SLOTS = [0, 1, 2, 3, 4, 5, 6, 7] as const

/** places of the ring, clockwise from a little right of the top */
function slot(number: number) {
  // Slot 0 gets 427°, the same direction as 67°, which gives `centreX` 80 and `centreY` 188. Slot
  // 1 is 45° less, at 189 and 76.
  const angle = ((427 - 45 * number) * Math.PI) / 180
  const [centreX, centreY] = [Math.round(REACH * Math.cos(angle)), Math.round(REACH * Math.sin(angle))]
  return (
    <Layer name={`slot${number}`} width={SLOT} height={SLOT} pin={{ centreX, centreY }}>
      <Image image={`yunying55_1#img_award_${number}`} size={SLOT} />
      <Label name={`labTimes${number}`} digits="cat" size={44} align="centre" pin={{ left: 4, right: 4 }} />
    </Layer>
  )
}

const way = (name: string, icon: 'ranking' | 'starMedal', text: 'draws.catRank' | 'draws.catRate', pin: object) => (
  <Column name={name} width={96} gap={0} align="centre" pin={pin} with={{ BaseButton: {} }}>
    <Layer width={76} height={76}>
      <Image image="skin#medal" size={76} />
      <Icon icon={icon} size={50} />
    </Layer>
    <Label text={text} look="lightStrong" size={22} align="centre" />
  </Column>
)

const target = (
  <Column name="btnTarget" width={110} gap={2} align="centre" pin={{ right: 0, bottom: 0 }} with={{ BaseButton: {} }}>
    <Layer width={92} height={92}>
      <Item name="baseItem" step={5} />
      <Holder name="getEff" width={2} height={2} />
      <Image name="imgGot" image="common1_zh#img_yilingqu" width={88} height={58} hidden />
    </Layer>
    <Label name="labTarget" look="lightStrong" size={22} align="centre" />
  </Column>
)

/**
 * `imgLight` is a sibling of the slots, so its position can be compared with theirs directly, and
 * it comes after them to be drawn on top. `unClickNode` is last in the stage for the same reason:
 * once shown, it catches taps on the ring and the side buttons, but not on `btnDraw`, which lies
 * outside the stage.
 */
const view = prefab('gui/yunying/Yunying55_1', () => (
  <DrawView
    stage={
      <Layer width={WIDTH} height={HEIGHT}>
        <Layer name="awardNode" width={HEIGHT} height={HEIGHT}>
          <Image image="skin#rays" size={420} opacity={150} />
          <Image image="yunying55_1#img_cat" width={220} height={240} pin={{ centreY: 24 }} />
          <Row on="pill" height={42} padding={[0, 12, 2, 12]} pin={{ centreY: -112 }}>
            <RichText name="richNum" look="light" size={21} width={176} align="centre" />
          </Row>
          {SLOTS.map(slot)}
          <Image name="imgLight" image="yunying55_1#img_xuanzhong" size={SLOT + 20} hidden />
        </Layer>
        {way('tubiao1', 'ranking', 'draws.catRank', { left: 0, top: 0 })}
        {way('btnRate', 'starMedal', 'draws.catRate', { right: 0, top: 0 })}
        {target}
        <Layer name="unClickNode" pin={FILLED} with={{ BlockInput: {} }} hidden />
      </Layer>
    }
  >
    <RecordTicker />
    <Column on="glass" gap={4} padding={[8, 20, 16, 20]}>
      <Row height={50} justify="end">
        <Toggle name="checkBox" text="draws.skip" light />
      </Row>
      <Buttons>
        <Button name="btnDraw" text="draws.catDraw" means="forward" size="large">
          <Label name="labPrice" digits="cat" size={34} />
        </Button>
      </Buttons>
    </Column>
  </DrawView>
))

/**
 * The percentage has a fixed width and the number takes the rest, so the percentages line up from
 * row to row.
 */
const rate = (
  <Row name="rate" is="Yunying55RateItem" on="row" height={104} gap={8} padding={[6, 16, 8, 12]}>
    <Item name="BaseItem" step={6} />
    <Label name="labelNum" look="strong" size={26} grow />
    <Label name="labelPercent" look="strong" tone="power" align="right" width={92} />
  </Row>
)

const rates = prefab('gui/yunying/Yunying55RateWin', () => (
  <Window title="yunying.choujianggailv" width={680}>
    <Label name="labTips" look="strong" size={23} align="centre" />
    <List name="listView" columns={2} gap={[10, 8]} cell={rate} height={500} />
    <Label name="labTips1" look="small" align="centre" lines={2} />
  </Window>
))

export default [view, prefab('gui/yunying/Yunying55_1_1', () => <TargetsWindow further />), rates]
