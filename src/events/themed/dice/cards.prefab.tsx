import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  FILLED,
  Grid,
  Holder,
  Image,
  Item,
  Label,
  Layer,
  List,
  Row,
  Toggle,
  Window,
} from '../../../ui/blocks'

/** as the cards that turn are drawn */
const [WIDE, HIGH] = [112, 148] as const

const card = (
  <Layer name="card" is="LabaDiceCardItem" width={WIDE} height={HIGH}>
    <Layer name="nodePrize" pin={FILLED} with={{ BaseButton: {} }}>
      <Image image="yunying16_1#img_card" width={WIDE} height={HIGH} />
      <Item name="baseItem" step={5} />
      <Image name="btnAdd" image="skin#plus" size={44} hidden />
      <Holder name="fingerEff" width={2} height={2} />
    </Layer>
    <Image
      name="imgCard"
      image="yunying16_1#img_cardBack"
      width={WIDE}
      height={HIGH}
      hidden
      with={{ BaseButton: {} }}
    />
    <Holder name="cardEff" width={2} height={2} />
  </Layer>
)

const big = (
  <Row on="panelLight" height={150} gap={18} padding={[10, 18, 12, 18]}>
    <Layer name="btnBig" width={116} height={116} with={{ BaseButton: {} }}>
      <Item name="baseItem" />
      <Image name="btnAdd" image="skin#plus" size={48} />
    </Layer>
    <Column grow gap={6}>
      <Label text="dice.big" look="small" />
      <Layer height={44}>
        <Layer name="img_di" on="hollow" pin={FILLED} />
        <Label name="labItemName" look="strong" pin={{ left: 14, right: 14 }} />
      </Layer>
      <Label text="dice.cardsHint" look="small" />
    </Column>
  </Row>
)

const cards = prefab('gui/yunying/LabaDiceCardWin', () => (
  <Window title="dice.cards" width={690}>
    {big}
    <List name="listCards" columns={5} gap={[6, 10]} cell={card} height={330} virtual={false} />
    <Row justify="between">
      <Label name="labCount" look="strong" />
      <Toggle name="checkBox" text="draws.skip" />
    </Row>
    <Buttons>
      <Button name="btnOneKey" text="dice.turnAll" means="forward" size="large" />
    </Buttons>
    <Holder name="cloudEff" width={2} height={2} pin={{ centerY: -20 }} />
  </Window>
))

const choice = (
  <Layer name="choice" is="LabaDiceChoice" width={104} height={136}>
    <Layer name="btnNode" width={104} height={104} pin={{ top: 0 }} with={{ BaseButton: {} }}>
      <Item name="BaseItem" step={3} />
      <Image name="imgGot" image="common1_zh#img_yilingqu" width={96} height={64} hidden />
      <Image name="imgLock" image="common1#lock" size={36} pin={{ left: 4, top: 4 }} hidden />
      <ChosenRing name="imgSelected" />
    </Layer>
    <Label name="labNum" look="small" size={20} align="center" pin={{ left: 0, right: 0, bottom: 2 }} />
  </Layer>
)

const tier = (
  <Column name="tier" is="LabaDiceChooseItem" on="panelLight" gap={8} padding={[12, 14, 14, 14]}>
    <Label name="labTitle" look="strong" size={23} lines={2} />
    <Grid name="listAward" columns={5} gap={4}>
      {choice}
    </Grid>
  </Column>
)

const choose = prefab('gui/yunying/LabaDiceChooseWin', () => (
  <Window title="dice.choose" width={660}>
    <List name="listView" cell={tier} uneven height={640} />
    <Buttons>
      <Button name="btnCancel" text="common.cancel" means="neutral" />
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

export default [cards, choose]
