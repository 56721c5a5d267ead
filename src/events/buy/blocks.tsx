/*
 * Lays out one pack as a row: name, limit and awards on the left, the buy button and the sold-out
 * stamp on the right, with a tag and a discount bubble pinned above. Names that differ between
 * kinds of events come from parts; btnBuy and imgTag are fixed, since the item addresses them
 * directly.
 */
import { Column, CostButton, FILLED, Image, Label, Layer, Rewards, Row } from '../../ui/blocks'
import type { PackParts } from './parts'

interface MallPackProps {
  is: string
  /**
   * Has to be the same set as the item's own parts field, or the item would address controls by
   * names this layout lacks.
   */
  parts: PackParts
  /** name of a background picture, for events that have one of their own */
  ground?: string
}

/** Layout of an event's pack, for a `LimitedBuyItem`. */
export function MallPack({ is, parts, ground }: MallPackProps) {
  return (
    <Row
      name="pack"
      is={is}
      {...(ground === undefined && { on: 'row' as const })}
      height={168}
      padding={[10, 16, 12, 20]}
    >
      {ground !== undefined && <Image name={ground} pin={FILLED} />}
      <Column grow gap={6}>
        <Row gap={12}>
          <Label name={parts.name} look="strong" size={25} />
          <Label name={parts.limit} look="small" grow />
        </Row>
        <Rewards name={parts.awards} width={400} step={5} centre={false} />
      </Column>
      <Layer width={196} height={146}>
        <CostButton name="btnBuy" size="row" stored={false} pin={{ centreY: 0 }} />
        <Image name={parts.soldOut} image="common1_zh#img_yilingqu" width={110} height={74} hidden />
      </Layer>
      <Image name="imgTag" width={64} height={34} pin={{ right: 10, top: 4 }} hidden />
      <Layer name={parts.bubble} width={90} height={34} pin={{ right: 200, top: 8 }} hidden>
        <Image image="skin#flag" sliced pin={FILLED} />
        <Label name={parts.percent} look="onGold" size={21} align="centre" pin={{ left: 6, right: 6 }} />
      </Layer>
    </Row>
  )
}
