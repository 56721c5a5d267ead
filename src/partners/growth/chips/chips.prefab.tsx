/*
 * Lays out the window that turns one item into another: an explanation, the two items with an
 * arrow between them, a stepper for the amount and a confirming button.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Button, Buttons, Column, Image, Item, Label, RichText, Row, Stepper, Window } from '../../../ui/blocks'

/**
 * The label's name is derived from the item's: itemNode gets lb_itemNode. Renaming one slot
 * therefore renames two nodes.
 */
const thing = (name: string) => (
  <Column align="centre" gap={2} width={170}>
    <Item name={name} />
    <Label name={`lb_${name}`} look="small" align="centre" width={170} />
  </Column>
)

export default prefab('gui/partner/PartnerChipExchangeWin', () => (
  <Window title="cards.exchang">
    <Column on="panel">
      <RichText name="lbDec" look="body" align="centre" />
    </Column>
    <Row justify="centre" gap={20}>
      {thing('itemNode')}
      <Image image="skin#arrowNext" width={60} height={40} />
      {thing('itemExchange')}
    </Row>
    <Stepper minus="btnJian" plus="btnJia" count="editBoxNum" least="btnMin" most="btnMax" />
    <Buttons>
      <Button name="btnSure" text="cards.exchang" means="forward" />
    </Buttons>
  </Window>
))
