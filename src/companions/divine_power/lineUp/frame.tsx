import type { Child } from '../../../engine/jsx/jsx-runtime'
import { Knob, Label, Row, TabList } from '../../../ui/blocks'
import { LineUpFrame } from '../../lineUp/frames'
import { Energy } from '../blocks'

/** slots of active divine powers in front, of passive ones below */
const PLACES = [
  [30, 6],
  [221, 6],
  [412, 6],
  [126, 206],
  [316, 206],
] as const

interface Props {
  /** component of the list's cells */
  cell: string
  /** marks of the divine power in a slot */
  marks: (slot: number) => Child
  /** further text below a divine power in the list */
  about?: Child
}

/** Layout of the five slots for divine powers, with the list of all that can join. */
export function LineUpOfPowers({ cell, marks, about }: Props) {
  return (
    <LineUpFrame
      title="beauty.lineUp"
      slots={PLACES.map(([left, top], at) => ({ left, top, marks: marks(at + 1) }))}
      height={400}
      cell={cell}
      about={[
        <Row gap={4} height={34} justify="centre">
          <Label name="labKind" look="small" size={20} />
          <Energy />
        </Row>,
        about,
      ]}
    >
      <TabList name="listTop" tabWidth={200} self="centre" width={424} />
      <Knob name="btnInfo" sign="help" size={60} pin={{ left: -10, top: -12 }} />
    </LineUpFrame>
  )
}
