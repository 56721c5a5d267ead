/*
 * Describes the window in which cards are turned and the one in which the big award is chosen. The
 * card window puts the chosen award above a grid of cards, with the toggle and the button for
 * turning all of them below. The choice window comes from a shared builder and supplies only its
 * own names and texts.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  FILLED,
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
import { tiersWindow } from '../../draws/tiers/blocks'

/** size of the cards, the same as in the effects */
const [WIDE, HIGH] = [112, 148] as const

/**
 * The order of the children decides what is seen: the back `imgCard` covers the prize, its add
 * sign and the finger effect, and `cardEff` plays over both sides. Showing or hiding the back is
 * enough to turn the card.
 */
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
        <Layer name="img_di" on="panel" pin={FILLED} />
        <Label name="labItemName" look="strong" pin={{ left: 14, right: 14 }} />
      </Layer>
      <Label text="dice.cardsHint" look="small" />
    </Column>
  </Row>
)

/**
 * Ten cards in five columns need two rows, at most 2 * 148 + 10 = 306 high, so they fit without
 * scrolling and the list needs no virtual cells.
 */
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
    <Holder name="cloudEff" width={2} height={2} pin={{ centreY: -20 }} />
  </Window>
))

const choose = tiersWindow('gui/yunying/LabaDiceChooseWin', {
  title: 'dice.choose',
  tier: 'LabaDiceChooseItem',
  award: 'LabaDiceChoice',
  gone: 'common1_zh#img_yilingqu',
})

export default [cards, choose]
