// Badges of a team on line-up pages: its halo, and the stars of its aureole.
import { FILLED, Image, Label, type Placed, placed, Rays } from '../../ui/blocks'

/** The badge of a halo, drawn by `PartnerHalo`. The view handles taps. */
export function HaloBadge({ name = 'compHalo', size = 64, ...props }: Placed & { size?: number }) {
  return placed(
    { name, width: size, height: size, is: 'PartnerHalo', ...props },
    'halo',
    { Layout: {}, BaseButton: {} },
    [
      <Rays name="imgRays" size={size * 1.5} pin={{ centreX: 0, centreY: 0 }} hidden />,
      <Image name="imgRace" pin={FILLED} />,
      <Label name="labCount" look="count" align="right" pin={{ left: 0, right: 0, bottom: -6 }} />,
    ],
  )
}

/** A star with a number, grey while the aureole is inactive. */
export function AureoleButton({ name = 'btnAureole', size = 64, ...props }: Placed & { size?: number }) {
  return placed({ name, width: size, height: size, ...props }, 'aureole', { Layout: {}, XButton: {} }, [
    <Image image="skin#medal" pin={FILLED} />,
    <Image name="xbg" image="common1#star_ys1" size={Math.round(size * 0.72)} pin={{ centreX: 0, centreY: 2 }} />,
    <Label name="xtxt" look="count" align="right" pin={{ left: 0, right: 0, bottom: -6 }} />,
  ])
}
