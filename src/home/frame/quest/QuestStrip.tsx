/*
 * Lays out the strip that `MainTaskPanel` fills and moves, finding its nodes by name. `body`
 * starts hidden, until the panel has a quest to show.
 */
import { Column, FILLED, Holder, Icon, Image, Label, Layer, placed } from '../../../ui/blocks'

/** The running quest: its text, its progress and its award. */
export function QuestStrip() {
  // The button belongs to `body` itself, because the panel binds the tap and the `taps` state to
  // that node.
  const parts = { Layout: { flow: 'row', gap: 10, padding: [0, 12, 0, 12] }, BaseButton: {} } as const
  return (
    <Layer name="MainTaskPanel" is="MainTaskPanel" pin={FILLED}>
      {placed({ name: 'body', pin: FILLED, hidden: true }, 'strip', parts, [
        <Image image="skin#glass" sliced pin={FILLED} />,
        <Icon icon="quest" size={48} />,
        <Column gap={0} grow>
          <Label name="labDes" look="light" size={22} lines={2} />
          <Label name="labDegree" look="lightSmall" />
        </Column>,
        <Layer width={64} height={76}>
          <Holder name="award" width={2} height={2} pin={{ top: 30 }} />
          <Image name="imgAward" size={56} pin={{ top: 2 }} />
          <Label name="labAward" look="count" size={20} align="centre" pin={{ left: -6, right: -6, bottom: 0 }} />
        </Layer>,
      ])}
    </Layer>
  )
}
