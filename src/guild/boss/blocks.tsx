import { Image, Label, nodeRef, type Placed, placed, skin } from '../../ui/blocks'

/** `GuildBloodPro`: `setData({ value, max })` draws what is left */
export function BloodBar({ name = 'nodePro', height = 36, ...props }: Placed) {
  const ProgressBar = { bar: nodeRef('imgPro') }
  return placed(
    { name, is: 'GuildBloodPro', height, ...props },
    'health',
    { Layout: {}, Sprite: skin('track'), ProgressBar },
    [
      <Image name="imgPro" image="guild1#img_jdanbg3" sliced pin={{ left: 2, right: 2, top: 2, bottom: 2 }} />,
      <Label name="labPro" look="count" align="center" pin={{ left: 10, right: 10 }} />,
    ],
  )
}
