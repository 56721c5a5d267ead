// Layout of events: a banner with the remaining time, and a sheet for the contents.
import type { Child } from '../engine/jsx/jsx-runtime'
import { BannerPanel, Icon, Image, Knob, RichText, Row } from '../ui/blocks'

interface EventProps {
  /** name of the label with the remaining time; null for events without one */
  time?: string | null
  /** further nodes on the banner */
  scene?: Child
  height?: number
  children?: Child
}

/** Layout of an event's view. Growing children use the additional height of tall phones. */
export function EventView({ time = 'labTime', scene, height = 300, children }: EventProps) {
  const head = [
    <Image name="bg" width={720} height={height} pin={{ top: 0 }} />,
    scene,
    time !== null && (
      <Row on="pill" height={46} gap={6} padding={[0, 20, 0, 6]} pin={{ left: 28, bottom: 24 }}>
        <Icon icon="limited" size={40} />
        <RichText name={time} look="light" size={23} tone="lightGood" />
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
