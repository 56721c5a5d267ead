import { Column, Row } from './basic'
import { Window } from './frames'
import { CostButton, Stepper } from './taps'
import { Label, type Word } from './texts'
import { Item } from './things'

/** As many of a thing as the player writes, and their price; `note`: name of a line above it. */
export function BuyWindow({ title, note }: { title: Word; note?: string }) {
  return (
    <Window title={title}>
      {note !== undefined && <Label name={note} look="strong" align="centre" />}
      <Column align="centre">
        <Item name="item" />
      </Column>
      <Stepper count="ebPower" />
      <Row justify="centre">
        <CostButton name="btnBuy" means="agree" />
      </Row>
    </Window>
  )
}
