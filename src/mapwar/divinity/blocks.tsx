// Blocks that several screens of the war use.

import { TeamCells } from '../../formations/panels/blocks'
import type { Word } from '../../ui/blocks'
import {
  Button,
  Column,
  CostButton,
  FILLED,
  Head,
  Icon,
  Image,
  Knob,
  Label,
  Layer,
  List,
  type Placed,
  Progress,
  Row,
} from '../../ui/blocks'

/** `DivinityGauge`: HP or energy, with a button to recover more */
export function Gauge({ kind, name, ...props }: Placed & { kind: 'hp' | 'energy'; name: string }) {
  // `props` come after the defaults, so a caller can change the width or the position, but `with`
  // comes last, so the `DivinityGauge` and its kind always stay.
  return (
    <Row
      name={name}
      on="pill"
      height={56}
      gap={4}
      padding={[0, 4, 2, 6]}
      width={268}
      {...props}
      with={{ DivinityGauge: { kind } }}
    >
      <Icon icon={kind === 'hp' ? 'health' : 'lightning'} size={40} />
      <Layer grow height={44}>
        <Progress
          name="bar"
          value=""
          colour={kind === 'hp' ? 'green' : 'blue'}
          height={26}
          pin={{ left: 0, right: 0, centreY: 0 }}
        />
        <Label name="labProgress" look="count" size={20} align="centre" pin={{ left: 6, right: 6, centreY: 1 }} />
      </Layer>
      <Knob name="btnAdd" sign="plus" size={44} />
      <Layer name="nodeTime" on="pill" width={104} height={30} pin={{ right: 46, top: -16 }} hidden>
        <Label name="labTime" look="count" size={20} align="centre" pin={{ left: 4, right: 4, centreY: 1 }} />
      </Layer>
    </Row>
  )
}

/**
 * One cell serves every strip, as it depends on no props. The frame of the chosen zone reaches 3
 * beyond the cell on each side, which the list's padding of at least 4 leaves room for.
 */
const zone = (
  <Layer name="zone" is="ZoneItem" width={170} height={72} with={{ XButton: {} }}>
    <Image name="imgZone" pin={FILLED} />
    <Label name="labZone" look="lightStrong" align="centre" pin={{ left: 10, right: 10, centreY: 2 }} />
    <Image name="imgChosen" image="skin#select" sliced pin={{ left: -3, right: -3, top: -3, bottom: -3 }} hidden />
  </Layer>
)

/** `ZoneStrip`: the zones of the war */
export function Zones({ name = 'zones', ...props }: Placed) {
  // The list keeps 44 free at both ends, exactly the size of the knobs, so they never cover a
  // zone. The strip and its knobs start hidden and have to be shown by code.
  return (
    <Layer name={name} is="ZoneStrip" height={84} hidden {...props}>
      <List
        name="listView"
        horizontal
        centre
        cell={zone}
        gap={14}
        padding={[4, 6, 4, 6]}
        pin={{ left: 44, right: 44, top: 0, bottom: 0 }}
      />
      <Knob name="btnPrev" sign="back" size={44} pin={{ left: 0, centreY: 0 }} hidden />
      <Knob name="btnNext" sign="next" size={44} pin={{ right: 0, centreY: 0 }} hidden />
    </Layer>
  )
}

/** `YieldItem`s: up to three items with their icons, and their amounts or their `rates`, which need two rows */
export function Yields({ rates, ...props }: Placed & { rates?: boolean }) {
  // A rate needs the wider cell because its text holds the period besides the amount.
  const cell = (
    <Row name="yield" is="YieldItem" width={rates ? 170 : 116} height={40} gap={4}>
      <Image name="imgIcon" size={36} />
      <Label name="labCount" look="small" grow />
    </Row>
  )
  // Heights follow from the cell's 40. Two rows take 2 * 40, a gap of 2 and a padding of 2 + 2,
  // which makes 86; a single row takes 40 + 4 = 44. Three rates in two columns fill both rows.
  const shape = rates ? { columns: 2, hug: true, height: 86 } : { horizontal: true, height: 44 }
  // The caller's props come last and can replace the shape.
  return <List cell={cell} gap={[6, 2]} padding={[2, 2, 2, 2]} {...shape} {...props} />
}

/** another player with the line-up; the view draws them with `draw` */
export function Opponent({ title }: { title: Word }) {
  // The names are what the windows look up, so renaming one here breaks them. The node of
  // `TeamCells` is copied to give it the name `team`. `btnFormat` does nothing by itself: each
  // window sets its own handler, since each finds its opponent differently.
  return (
    <Column on="panel" gap={8}>
      <Row gap={14}>
        <Head name="RoleIcon" size={92} />
        <Column grow gap={0}>
          <Label text={title} look="small" />
          <Label name="labName" look="strong" />
          <Row gap={6} height={34}>
            <Icon icon="power" size={30} />
            <Label name="labPower" look="strong" tone="power" grow />
          </Row>
        </Column>
        <Button name="btnFormat" text="divinity.lineUp" means="neutral" size="row" />
      </Row>
      {{ ...(<TeamCells is="TeamInfoPanel2" step={6} />), name: 'team' }}
    </Column>
  )
}

/** costs energy */
export function GoButton() {
  // The tests press this button by its name to begin a fight.
  return (
    <Row justify="centre">
      <CostButton name="btnGo" means="danger" stored={false} />
    </Row>
  )
}
