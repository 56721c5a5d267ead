// Layout of an event's packs in a list.
import { Column, CostButton, Image, Label, Layer, Rewards, Row } from '../../ui/blocks'

interface SaleRowProps {
  /** component of the cell */
  is: string
  /** names of its nodes */
  title: string
  /** label for the number that is left */
  limit?: string
  button: string
  /** node that replaces the button once the pack is sold out */
  done: string
  /** node of the mark "good value" */
  mark?: string
}

/** A pack with its items and its price. A lock marks packs that can't be bought yet. */
export function SaleRow({ is, title, limit, button, done, mark }: SaleRowProps) {
  return (
    <Row name="pack" is={is} on="row" height={168} padding={[10, 16, 12, 20]}>
      <Column grow gap={6}>
        <Row gap={12}>
          <Label name={title} look="strong" size={25} grow={limit === undefined} />
          {limit !== undefined && <Label name={limit} look="small" grow />}
        </Row>
        <Row>
          <Rewards name="listAward" step={6} gap={8} centre={false} grow />
        </Row>
      </Column>
      <Layer width={164} height={146}>
        <CostButton name={button} size="row" stored={false} pin={{ centreY: 0 }} />
        <Image name={done} image="common1_zh#img_yilingqu" width={110} height={74} hidden />
        <Image name="icon_unlock" image="common1#lock" size={34} pin={{ right: 6, top: 4 }} hidden />
      </Layer>
      {mark !== undefined && <Image name={mark} width={64} height={34} pin={{ right: 10, top: 4 }} hidden />}
    </Row>
  )
}
