// What all events look like: a banner with the time that is left, and a sheet for their contents.
import type { Child } from '../engine/jsx/jsx-runtime'
import { Column, Icon, Image, Knob, Layer, Panel, RichText, Row } from '../ui/blocks'

const BANNER = 300

interface EventProps {
  /** name of the label with the time that is left */
  time?: string
  /** more on the banner */
  scene?: Child
  height?: number
  children?: Child
}

/** Contents of an event's view. What grows among the children takes the room of taller phones. */
export function EventView({ time = 'labTime', scene, height = BANNER, children }: EventProps) {
  return (
    <Panel gap={0}>
      <Layer height={height}>
        <Image name="bg" width={720} height={BANNER} pin={{ top: 0 }} />
        <Row on="pill" height={46} gap={6} padding={[0, 20, 0, 6]} pin={{ left: 28, bottom: 24 }}>
          <Icon icon="limited" size={40} />
          <RichText name={time} look="light" size={23} tone="lightGood" width={250} />
        </Row>
        <Row gap={14} justify="end" pin={{ right: 18, top: 12 }}>
          <Knob name="btnHelp" sign="help" size={60} hidden />
          <Knob name="btnClose" sign="close" size={68} hidden />
        </Row>
        {scene}
      </Layer>
      <Column grow gap={12} padding={[18, 24, 16, 24]}>
        <Image image="skin#sheet" sliced pin={{ left: -5, right: -5, top: -14, bottom: -10 }} />
        {children}
      </Column>
    </Panel>
  )
}
