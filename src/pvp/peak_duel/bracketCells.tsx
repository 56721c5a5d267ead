// The fifteen places of a bracket: four and four at the sides, the winner in the middle, and lines between them.
import type { SavedNode } from '../../engine/jsx/jsx-runtime'
import { FILLED, Head, Image, Knob, Label, Layer } from '../../ui/blocks'

const [WIDTH, HEIGHT] = [98, 134] as const
const [COLUMN, ROW] = [100, 146] as const
const HEAD = 62
/** where lines leave a place, from its upper left corner */
const [EDGE, MIDDLE] = [80, 55] as const
const LINE = 4
export const BRACKET_HEIGHT = 3 * ROW + HEIGHT

interface Spot {
  readonly bit: number
  readonly x: number
  readonly y: number
  readonly isRight: boolean
  /** how far up (less than 0) or down the next place lies */
  readonly climb: number
}

/** Places of one round, the left half first. */
function spotsOf(bit: number): Spot[] {
  const count = 2 ** bit
  const half = count / 2
  return Array.from({ length: count }, (_, at) => {
    const isRight = at >= half
    const inHalf = at % half
    const step = 4 / half
    const column = isRight ? 3 + bit : 3 - bit
    const climb = bit === 1 ? -72 : ((inHalf % 2 === 0 ? 1 : -1) * ROW * step) / 2
    return { bit, isRight, climb, x: column * COLUMN, y: (inHalf * step + (step - 1) / 2) * ROW }
  })
}

const CHAMPION: Spot = { bit: 0, x: 3 * COLUMN, y: 34, isRight: false, climb: 0 }
/** in the order in which the view fills them */
const SPOTS: readonly Spot[] = [CHAMPION, ...[1, 2, 3].flatMap(spotsOf)]

/** From a place to the next one: across, up or down, and across again. */
function Way({ spot, colour, name, hidden }: { spot: Spot; colour: string; name?: string; hidden?: boolean }) {
  const { bit, isRight, climb } = spot
  const turn = bit === 1 ? COLUMN + WIDTH / 2 : EDGE + 18
  const end = bit === 1 ? turn + LINE : COLUMN + (WIDTH - HEAD) / 2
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

function Place({ spot }: { spot: Spot }): SavedNode {
  const { bit, x, y } = spot
  const center = bit === 0
  const own = { PeakDuelRaceItem: { bit, ...(center && { center }) } }
  return (
    <Layer name={`place${bit}`} width={WIDTH} height={HEIGHT} pin={{ left: x, top: y }} with={own}>
      {!center && <Way spot={spot} colour="#ffd25a" name="line" hidden />}
      {center && <Image name="img_shengzhe" image="peakDuel1#img_shengzhe" size={52} pin={{ top: -50, centerX: 0 }} />}
      <Head name="iconRole" size={HEAD} pin={{ top: 24, centerX: 0 }} />
      <Image name="imgPlate" width={92} height={28} pin={{ top: 0, centerX: 0 }} />
      <Label name="labName" look="lightSmall" size={20} align="center" pin={{ left: -2, right: -2, top: 86 }} />
      <Label
        name="labServer"
        look="lightSmall"
        size={20}
        tone="lightQuiet"
        align="center"
        pin={{ left: 0, right: 0, top: 108 }}
      />
      <Knob name="btnPlay" sign="next" size={34} pin={{ right: 4, top: 56 }} hidden />
    </Layer>
  )
}

/** `raceItem`: its children are the places */
export function BracketCells() {
  return (
    <Layer width={7 * COLUMN} height={BRACKET_HEIGHT}>
      {SPOTS.filter(({ bit }) => bit > 0).map((spot) => (
        <Layer width={WIDTH} height={HEIGHT} pin={{ left: spot.x, top: spot.y }}>
          <Way spot={spot} colour="#5d8486" />
        </Layer>
      ))}
      <Layer name="raceItem" pin={FILLED}>
        {SPOTS.map((spot) => (
          <Place spot={spot} />
        ))}
      </Layer>
    </Layer>
  )
}
