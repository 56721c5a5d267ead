// What all events look like: a banner with the time that is left, and a sheet for their contents.
import type { Child } from '../engine/jsx/jsx-runtime'
import { BannerPanel, Icon, Image, Knob, RichText, Row } from '../ui/blocks'

interface EventProps {
  /** name of the label with the time that is left; null for events that don't say it */
  time?: string | null
  /** of that label */
  timeWidth?: number
  /** more on the banner */
  scene?: Child
  height?: number
  children?: Child
}

/** Contents of an event's view. What grows among the children takes the room of taller phones. */
export function EventView({ time = 'labTime', timeWidth = 250, scene, height = 300, children }: EventProps) {
  const head = [
    <Image name="bg" width={720} height={height} pin={{ top: 0 }} />,
    scene,
    time !== null && (
      <Row on="pill" height={46} gap={6} padding={[0, 20, 0, 6]} pin={{ left: 28, bottom: 24 }}>
        <Icon icon="limited" size={40} />
        <RichText name={time} look="light" size={23} tone="lightGood" width={timeWidth} />
      </Row>
    ),
    <Row gap={14} justify="end" pin={{ right: 18, top: 12 }}>
      <Knob name="btnHelp" sign="help" size={60} hidden />
      <Knob name="btnClose" sign="close" size={68} hidden />
    </Row>,
  ]
  return (
    <BannerPanel head={head} height={height}>
      {children}
    </BannerPanel>
  )
}
