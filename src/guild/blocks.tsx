/*
 * Building blocks that guild prefabs share: a flag, a value chooser, a pair of tabs and a list
 * with a text for emptiness. They only lay out nodes; the behaviour comes from the components
 * named in `is` and from `TwoTabs`, which find the parts by node name.
 */
import { EmptyMark, FILLED, Image, Knob, Label, Layer, List, type ListProps, type Placed, Row } from '../ui/blocks'
import type { Word } from '../ui/blocks/texts'

/** `GuildFlagIcon`: `setData({ flag, flag_sign })` draws the flag */
export function FlagIcon({ name = 'flagIcon', size = 96, ...props }: Placed & { size?: number }) {
  // The other props come last, so a caller's own `width` or `height` wins over `size`.
  return <Layer name={name} is="GuildFlagIcon" width={size} height={size} {...props} />
}

/** `GuildSettleComp`: lets the player choose one of the values that `setData` gives */
export function Chooser({ name, ...props }: Placed & { name: string }) {
  return (
    <Row name={name} is="GuildSettleComp" gap={8} {...props}>
      <Knob name="btnReduce" sign="minus" size={60} />
      <Layer on="hollow" width={190} height={56} padding={[0, 8, 0, 8]}>
        <Label name="labTip" align="centre" pin={{ left: 8, right: 8 }} />
      </Layer>
      <Knob name="btnAdd" sign="plus" size={60} />
    </Row>
  )
}

/** Two tabs, for `TwoTabs`. */
export function TabPair() {
  // Gives `nodeItem0` and `nodeItem1`, the names that `TwoTabs` builds from its indexes. Both
  // start with `imgSelect` hidden, so neither looks chosen until `select` is called.
  return (
    <Row gap={12} justify="centre" height={76}>
      {[0, 1].map((at) => (
        <Layer name={`nodeItem${at}`} width={210} height={72} with={{ XButton: {} }}>
          <Image image="skin#tabOff" sliced pin={FILLED} />
          <Image name="imgSelect" image="skin#tabOn" sliced pin={FILLED} hidden />
          <Label name="lbTxt" look="onGold" align="centre" pin={{ left: 10, right: 10, centreY: 2 }} />
        </Layer>
      ))}
    </Row>
  )
}

/** A list, with a text for the empty list. */
export function ListOrMark({ text, height, ...list }: Omit<ListProps, 'empty'> & { text: Word; height: number }) {
  // The remaining props go to the list, not to the outer layer, and its `pin` is set last so that
  // it fills the layer. The mark hangs a fifth of the height from the top: 100 for a height of
  // 500.
  return (
    <Layer height={height}>
      <List {...list} pin={FILLED} />
      <EmptyMark name="imgNothing" text={text} pin={{ top: height / 5, centreX: 0 }} />
    </Layer>
  )
}
