import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  Holder,
  Icon,
  Image,
  Label,
  Layer,
  Link,
  List,
  Rewards,
  RichText,
  Row,
  Stage,
  Window,
} from '../../ui/blocks'

const pool = (
  <Column
    name="pool"
    is="ExpLotteryPool"
    on="panelLight"
    width={196}
    height={420}
    gap={4}
    align="centre"
    padding={[12, 8, 14, 8]}
  >
    <Row gap={4} height={34} justify="centre">
      <Image name="imgCamp" size={32} hidden />
      <Label name="labName" look="strong" size={24} />
    </Row>
    <Stage name="figure" size={170} height={206}>
      <Icon name="imgEgg" icon="eggSky" size={120} pin={{ bottom: 34 }} />
    </Stage>
    <Layer grow />
    <Link name="btnPreview" text="explore.preview" hidden />
    <Button name="btnGet" size="row" />
    <Image name="imgNew" image="common1_zh#img_new" width={46} height={32} hidden pin={{ left: 8, top: 48 }} />
  </Column>
)

const lottery = prefab('gui/explore/ExpLotteryWin', () => (
  <Window gap={14} width={688} title="explore.lottery">
    <Label name="labTips" look="body" align="centre" />
    <List name="listView" horizontal virtual={false} centre gap={6} cell={pool} height={430} padding={[4, 0, 4, 0]} />
    <Label text="explore.lotteryRule" look="small" align="centre" />
    <Holder name="title" width={2} height={2} pin={{ top: 0 }} />
  </Window>
))

const passed = (
  <Row name="award" is="ExplorePassAwardItem" on="row" height={140} padding={[0, 16, 4, 20]}>
    <Column grow gap={2}>
      <RichText name="labDesc" size={24} />
      <Rewards name="listAward" step={7} centre={false} />
    </Column>
    <Button name="btnGet" size="row" with={{ ClaimButton: { done: 'imgGet' } }} />
    <Image name="imgGet" image="common1_zh#img_yilingqu" width={120} height={76} hidden />
  </Row>
)

const awards = prefab('gui/explore/ExplorePassAwardWin', () => (
  <Window title="explore.passAwards" blank>
    <List name="listView" cell={passed} height={700} />
  </Window>
))

export default [lottery, awards]
