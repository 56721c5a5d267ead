/*
 * Builds the nodes of the egg place, without any behaviour of its own. EggPlace sets two eggs of
 * equal size side by side, and Held puts a pill with an empty label under both. Two columns of
 * buttons follow, which way makes from the entries of WAYS.
 */
import { Column, FILLED, Holder, Image, Label, Layer, Row } from '../../ui/blocks'

type Way = readonly [name: string, text: 'hatch.level' | 'hatch.score' | 'hatch.auto' | 'hatch.bagShort']
/**
 * The outer array holds the columns from left to right, the inner ones their buttons from top to
 * bottom.
 */
const WAYS: readonly (readonly Way[])[] = [
  [
    ['btnLevel', 'hatch.level'],
    ['btnTotal', 'hatch.score'],
  ],
  [
    ['btnAuto', 'hatch.auto'],
    ['btnBag', 'hatch.bagShort'],
  ],
]

/**
 * Two buttons of 50 with a gap of 4 make 104, which fits beside an egg of 106.
 */
const way = ([name, text]: Way) => (
  <Layer name={name} width={76} height={50} with={{ XButton: {} }}>
    <Image name="xbg" image="skin#glass" sliced pin={FILLED} />
    <Label text={text} look="lightSmall" align="centre" pin={{ left: 0, right: 0 }} />
  </Layer>
)

/**
 * The button takes the upper 80 and the pill the lower 28, so the pill covers the last 2 of the
 * button.
 */
const EGG = { width: 80, height: 106 } as const

/** the number that the player holds */
const Held = ({ name, label }: { name?: string; label: string }) => (
  <Layer name={name} on="pill" width={76} height={28} pin={{ bottom: 0, centreX: 0 }}>
    <Label name={label} look="count" size={20} align="centre" pin={{ left: 4, right: 4 }} />
  </Layer>
)

/** The egg place of the home page: blood eggs, a spirit egg to hatch, and the buttons around them. */
export function EggPlace() {
  // Only btnHatch has repeating taps; the other buttons keep the default of XButton.
  return (
    <Row gap={10} align="start" justify="centre" pin={FILLED}>
      <Layer name="eggNode" {...EGG}>
        <Layer name="eggEffNode" width={80} height={80} pin={{ top: 0 }} with={{ XButton: {} }}>
          <Holder name="eggShine" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
          <Layer name="btnEgg" width={2} height={2} hidden />
        </Layer>
        <Held name="imgXueDanBg" label="labelEggNum" />
      </Layer>
      <Layer {...EGG}>
        <Holder name="eggDropNode" width={2} height={2} pin={{ centreX: 0, top: 20 }} />
        <Holder name="cloudNode2" width={2} height={2} pin={{ centreX: 0, top: 40 }} />
        <Layer name="btnHatch" width={80} height={80} pin={{ top: 0 }} with={{ XButton: { taps: 'repeat' } }}>
          <Image name="xbg" size={82} pin={{ centreX: 0, centreY: 0 }} />
        </Layer>
        <Held label="labHatch" />
      </Layer>
      {WAYS.map((column) => (
        <Column gap={4}>{column.map(way)}</Column>
      ))}
    </Row>
  )
}
