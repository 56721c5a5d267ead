import { Holder, Image, Label, Layer, nodeRef, type Placed, placed, skin } from '../../ui/blocks'

/** The place of a boss: dark in front of a fire. The node with this name gets the figure. */
export function BossPlace({ name }: { name: string }) {
  return (
    <Layer width={560} height={460} pin={{ centreX: 0, bottom: 0 }}>
      <Image image="skin#glow" colour="#ff5a2a" size={620} pin={{ centreX: 0, bottom: -60 }} />
      <Image image="skin#shadow" width={460} height={96} pin={{ centreX: 0, bottom: 8 }} />
      <Holder name={name} width={2} height={2} pin={{ centreX: 0, bottom: 58 }} />
    </Layer>
  )
}

/** `GuildBloodPro`: `setData({ value, max })` draws the HP */
export function BloodBar({ name = 'nodePro', height = 36, ...props }: Placed) {
  const ProgressBar = { bar: nodeRef('imgPro') }
  return placed(
    { name, is: 'GuildBloodPro', height, ...props },
    'health',
    { Layout: {}, Sprite: skin('track'), ProgressBar },
    [
      <Image name="imgPro" image="guild1#img_jdanbg3" sliced pin={{ left: 2, right: 2, top: 2, bottom: 2 }} />,
      <Label name="labPro" look="count" align="centre" pin={{ left: 10, right: 10 }} />,
    ],
  )
}
