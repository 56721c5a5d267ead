import { Holder, Image } from '../../ui/blocks'

/** figures are drawn for fights */
const SCALE = 1.7

/** The disc, and the place of whom the page is about. */
export const onStage = [
  <Image image="skin#stage" width={400} height={160} pin={{ centerX: 0, bottom: 30 }} />,
  {
    ...(<Holder name="nodeModel" width={2} height={2} pin={{ centerX: 0, bottom: 218 }} />),
    scale: [SCALE, SCALE] as const,
  },
]
