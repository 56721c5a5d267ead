/*
 * Builds small layout pieces for battles: a pair of result marks that start hidden, and a centred
 * title row.
 */
import { Image, Label, type Placed, Row } from '../../ui/blocks'
import type { Word } from '../../ui/blocks/texts'

/** Marks for the winner and the loser of a battle. */
export function endMarks(at: 1 | 2) {
  // Side 1 has its marks in the left corner and side 2 in the right; the side also ends their
  // names, as in imgWin2.
  const pin = at === 1 ? { left: 0, top: 0 } : { right: 0, top: 0 }
  return [
    <Image name={`imgWin${at}`} image="topDuel#won" width={58} height={40} pin={pin} hidden />,
    <Image name={`imgLose${at}`} image="topDuel#lost" width={58} height={40} pin={pin} hidden />,
  ]
}

export function Titled({ text, ...props }: Placed & { text: Word }) {
  return (
    <Row justify="centre" height={34} {...props}>
      <Label text={text} look="strong" align="centre" />
    </Row>
  )
}
