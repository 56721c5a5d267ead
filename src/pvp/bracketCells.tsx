// The places of a bracket: half of them on each side, the winner in the middle, and lines between them.
import type { SavedNode } from '../engine/jsx/jsx-runtime'
import { Column, FILLED, Head, Image, Knob, Label, Layer } from '../ui/blocks'

const [WIDTH, HEIGHT] = [98, 156] as const
const ROW = 162
/** between columns, by the number of rounds */
const COLUMNS = { 2: 140, 3: 100 } as const
const HEAD = 62
/** start of a place's line, from the place's upper left corner */
const [EDGE, MIDDLE] = [80, 55] as const
const LINE = 4

/** number of rounds until the view's winner */
type Rounds = keyof typeof COLUMNS

interface Spot {
  readonly bit: number
  readonly x: number
  readonly y: number
  readonly isRight: boolean
  /** distance to the next place: up (below 0) or down */
  readonly climb: number
  /** from column to column */
  readonly column: number
}

/** The places of one round, the left half first. */
function spotsOf(bit: number, rounds: Rounds): Spot[] {
  const column = COLUMNS[rounds]
  const half = 2 ** (bit - 1)
  const step = 2 ** (rounds - 1) / half
  // the winner's place is above the last two
  const top = rounds === 2 ? ROW : 0
  return Array.from({ length: 2 * half }, (_, at) => {
    const isRight = at >= half
    const inHalf = at % half
    const x = (isRight ? rounds + bit : rounds - bit) * column
    const climb = bit === 1 ? -72 : ((inHalf % 2 === 0 ? 1 : -1) * ROW * step) / 2
    return { bit, isRight, climb, column, x, y: top + (inHalf * step + (step - 1) / 2) * ROW }
  })
}

/** in the order that the view uses */
function allSpots(rounds: Rounds): Spot[] {
  const column = COLUMNS[rounds]
  const winner: Spot = { bit: 0, x: rounds * column, y: 34, isRight: false, climb: 0, column }
  return [winner, ...Array.from({ length: rounds }, (_, at) => spotsOf(at + 1, rounds)).flat()]
}

/** The line from a place to the next one: across, up or down, and across again. */
function Way({ spot, colour, name, hidden }: { spot: Spot; colour: string; name?: string; hidden?: boolean }) {
  const { bit, isRight, climb, column } = spot
  const turn = bit === 1 ? column + WIDTH / 2 : EDGE + 18
  const end = bit === 1 ? turn + LINE : column + (WIDTH - HEAD) / 2
  const top = MIDDLE + Math.min(0, climb)
  const bar = (from: number, to: number, y: number, height: number) => (
    <Layer
      fill={colour}
      width={to - from}
      height={height}
      pin={{ top: y, ...(isRight ? { right: from - EDGE } : { left: from - EDGE }) }}
    />
  )
  const pin = isRight ? { right: EDGE, top } : { left: EDGE, top }
  return (
    <Layer name={name} hidden={hidden} width={end - EDGE} height={Math.abs(climb) + LINE} pin={pin}>
      {bar(EDGE, turn, MIDDLE - top, LINE)}
      {bar(turn, turn + LINE, 0, Math.abs(climb) + LINE)}
      {bit > 1 && bar(turn, end, MIDDLE + climb - top, LINE)}
    </Layer>
  )
}

interface BracketProps {
  /** component of the places: a `BracketItem` */
  is: string
  name?: string
  rounds?: Rounds
  /** name of the rounds' pictures, without the round's size; and the scale of the winner's place */
  plate: string
  factor?: number
  /** empty places show the name of their round */
  numbered?: boolean
}

function Place({ spot, is, numbered, plate, factor = 1 }: BracketProps & { spot: Spot }): SavedNode {
  const { bit, x, y } = spot
  const center = bit === 0
  const image = `${plate}${factor * 2 ** bit}${center ? '_b' : ''}`
  const own = { [is]: { bit, ...(center && { center }) } }
  return (
    <Layer name={`place${bit}`} width={WIDTH} height={HEIGHT} pin={{ left: x, top: y }} with={own}>
      {!center && <Way spot={spot} colour="#ffd25a" name="line" hidden />}
      {center && <Image name="img_shengzhe" image="peakDuel1#img_shengzhe" size={52} pin={{ top: -50, centreX: 0 }} />}
      <Head name="iconRole" size={HEAD} pin={{ top: 24, centreX: 0 }} />
      {numbered && <Label name="labGroup" look="count" size={24} align="centre" pin={{ left: 0, right: 0, top: 42 }} />}
      <Image name="imgPlate" image={image} width={92} height={28} pin={{ top: 0, centreX: 0 }} />
      <Column gap={-4} align="centre" width={WIDTH} pin={{ left: 0, top: 84 }}>
        <Label name="labName" look="lightSmall" size={20} align="centre" lines={2} width={WIDTH} />
        <Label name="labServer" look="lightSmall" size={20} tone="lightQuiet" align="centre" width={WIDTH} />
      </Column>
      <Knob name="btnPlay" sign="next" size={34} pin={{ right: 4, top: 56 }} hidden />
    </Layer>
  )
}

/** Children of the named node are the places, the winner first. */
export function BracketCells({ name = 'raceItem', rounds = 3, ...props }: BracketProps) {
  const spots = allSpots(rounds)
  const height = Math.max(...spots.map(({ y }) => y)) + HEIGHT
  return (
    <Layer width={(2 * rounds + 1) * COLUMNS[rounds]} height={height}>
      {spots
        .filter(({ bit }) => bit > 0)
        .map((spot) => (
          <Layer width={WIDTH} height={HEIGHT} pin={{ left: spot.x, top: spot.y }}>
            <Way spot={spot} colour="#5d8486" />
          </Layer>
        ))}
      <Layer name={name} pin={FILLED}>
        {spots.map((spot) => (
          <Place spot={spot} {...props} />
        ))}
      </Layer>
    </Layer>
  )
}
