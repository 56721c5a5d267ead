// Places for figures on a scene: partners on their stage, the first three of a ranking.
import type { Child } from '../../engine/jsx/jsx-runtime'
import { Column, Holder, Image, Layer, type Placed, Row } from './basic'
import { Label } from './texts'

interface StageProps extends Placed {
  /** width of the disc */
  size?: number
  rays?: boolean
  children?: Child
}

/** A disc to stand on. The named node in its middle takes the figure, with its feet at the node's position. */
export function Stage({ name, size = 480, rays, children, ...props }: StageProps) {
  const disc = Math.round(size * 0.4)
  return (
    <Layer width={size} {...props}>
      {rays === true && (
        <Image image="skin#rays" size={Math.round(size * 1.3)} opacity={140} pin={{ bottom: -size * 0.2 }} />
      )}
      <Image image="skin#stage" width={size} height={disc} pin={{ bottom: 0 }} />
      <Holder name={name} width={2} height={2} pin={{ bottom: disc * 0.54 }} />
      {children}
    </Layer>
  )
}

/** hangs over the upper edge of the sheet: a child of the page */
export function NameRibbon({ name = 'labName', ...props }: Placed) {
  return (
    <Layer on="nameRibbon" pin={{ top: -40 }} minWidth={280} height={64} padding={[0, 64, 6, 64]} {...props}>
      <Label name={name} look="golden" size={30} align="centre" />
    </Layer>
  )
}

/** Below a small figure beside a large one of the same: this one is seen in fights. */
export function InFights(props: Placed) {
  return (
    <Row on="pill" height={32} padding={[0, 14, 2, 14]} {...props}>
      <Label text="common.inFights" look="light" size={20} />
    </Row>
  )
}

const MEDALS = ['goldMedal', 'silverMedal', 'bronzeMedal'] as const

interface PodiumProps extends Placed {
  /** control names; the place is added: "role" gives role1, role2, role3 */
  figure?: string
  title?: string
  value?: string
}

function PodiumPlace({
  rank,
  figure,
  title,
  value,
}: {
  rank: 1 | 2 | 3
  figure: string
  title: string
  value: string
}) {
  const first = rank === 1
  return (
    <Column name={`rank${rank}`} gap={0} width={222} padding={[0, 0, first ? 20 : 0, 0]}>
      <Stage name={`${figure}${rank}`} size={first ? 210 : 200} height={first ? 300 : 266} />
      <Column on="glass" gap={-4} padding={[3, 8, 6, 8]}>
        <Label name={`${title}${rank}`} look="light" size={23} align="centre" />
        <Label name={`${value}${rank}`} look="golden" size={23} align="centre" />
      </Column>
      <Layer width={60} height={60} pin={{ left: 16, top: 14 }}>
        <Image image={`skin#${MEDALS[rank - 1]}`} size={60} />
        <Label text={`common.rank${rank}`} look="lightStrong" pin={{ top: 8 }} />
      </Layer>
    </Column>
  )
}

/** the first three of a ranking */
export function Podium({ figure = 'role', title = 'labName', value = 'labValue', ...props }: PodiumProps) {
  const names = { figure, title, value }
  return (
    <Row gap={12} align="end" justify="centre" {...props}>
      <Image image="skin#rays" size={420} opacity={180} pin={{ bottom: 0 }} />
      <PodiumPlace rank={2} {...names} />
      <PodiumPlace rank={1} {...names} />
      <PodiumPlace rank={3} {...names} />
    </Row>
  )
}

/** sun rays behind a special thing */
export function Rays({ size = 600, ...props }: Placed & { size?: number }) {
  return <Image image="skin#rays" size={size} {...props} />
}
