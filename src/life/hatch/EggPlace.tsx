/*
 * Lays out one row of the home page: two egg spots of equal size, followed by two columns of small
 * medals that way() builds from the WAYS table. The counts and effects are left to named nodes, so
 * this function holds no state and a new medal needs just a new entry in the table.
 */
import { Column, Holder, Icon, Image, Label, Layer, Row } from '../../ui/blocks'

/**
 * The order matters, because way() takes the entry apart by position. The exact strings let the
 * type check catch a wrong icon or text key.
 */
type Way = readonly [
  name: string,
  icon: 'summon' | 'starMedal' | 'wheel' | 'bag',
  text: 'hatch.level' | 'hatch.score' | 'hatch.auto' | 'hatch.bagShort',
]
/**
 * The inner arrays are columns, not rows: btnTotal stands below btnLevel. Two medals of 52 with a
 * gap of 2 need 106 of the row's 108, so a third would not fit.
 */
const WAYS: readonly (readonly Way[])[] = [
  [
    ['btnLevel', 'summon', 'hatch.level'],
    ['btnTotal', 'starMedal', 'hatch.score'],
  ],
  [
    ['btnAuto', 'wheel', 'hatch.auto'],
    ['btnBag', 'bag', 'hatch.bagShort'],
  ],
]

/** a small medal whose name lies on its lower rim */
const way = ([name, icon, text]: Way) => (
  <Layer name={name} width={64} height={52} with={{ XButton: {} }}>
    <Image name="xbg" image="skin#medal" size={46} pin={{ top: 0, centerX: 0 }} />
    <Icon icon={icon} size={30} pin={{ top: 6, centerX: 0 }} />
    <Label text={text} look="count" size={20} align="center" pin={{ left: 0, right: 0, bottom: 0 }} />
  </Layer>
)

/** What lies in the egg place of the home page: blood eggs, a spirit egg to hatch, and the ways around them. */
export function EggPlace() {
  // In both spots the egg is 92 high and the pill starts at 78, so the pill covers the lowest 14
  // of the egg.
  return (
    <Row gap={6} align="end" justify="center" pin={{ left: 0, right: 0, bottom: 22 }} height={108}>
      <Layer name="eggNode" width={92} height={108}>
        <Layer name="eggEffNode" width={92} height={92} pin={{ top: 0 }} with={{ XButton: {} }}>
          <Holder name="eggShine" width={2} height={2} pin={{ centerX: 0, centerY: 0 }} />
          <Layer name="btnEgg" width={2} height={2} hidden />
        </Layer>
        <Layer name="imgXueDanBg" on="pill" width={72} height={30} pin={{ bottom: 0, centerX: 0 }}>
          <Label name="labelEggNum" look="count" size={20} align="center" pin={{ left: 4, right: 4 }} />
        </Layer>
      </Layer>
      <Layer width={92} height={108}>
        <Holder name="eggDropNode" width={2} height={2} pin={{ centerX: 0, top: 20 }} />
        <Holder name="cloudNode2" width={2} height={2} pin={{ centerX: 0, top: 40 }} />
        <Layer name="btnHatch" width={92} height={92} pin={{ top: 0 }} with={{ XButton: {} }}>
          <Image name="xbg" image="icon#eggSky" size={84} pin={{ centerX: 0, centerY: 0 }} />
        </Layer>
        <Layer on="pill" width={72} height={30} pin={{ bottom: 0, centerX: 0 }}>
          <Label name="labHatch" look="count" size={20} align="center" pin={{ left: 4, right: 4 }} />
        </Layer>
      </Layer>
      {WAYS.map((column) => (
        <Column gap={2}>{column.map(way)}</Column>
      ))}
    </Row>
  )
}
