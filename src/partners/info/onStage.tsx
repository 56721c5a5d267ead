import { Holder, Image, Layer } from '../../ui/blocks'

/** figures are drawn for fights */
const SCALE = 1.7

/** The disc, and the place of the figure. */
export const onStage = [
  <Image image="skin#stage" width={400} height={160} pin={{ centreX: 0, bottom: 30 }} />,
  {
    ...(<Holder name="nodeModel" width={2} height={2} pin={{ centreX: 0, bottom: 218 }} />),
    scale: [SCALE, SCALE] as const,
  },
]

/** The land of a race: its ground ends at the sheet, and tall phones see more of its sky. */
export const landOf = (land: { name: string; image?: string; hidden?: boolean }) => (
  <Layer pin={{ left: 0, right: 0, top: 0, bottom: -40 }} with={{ Mask: {} }}>
    <Image {...land} width={720} height={1440} pin={{ centreX: 0, bottom: 0 }} />
  </Layer>
)
