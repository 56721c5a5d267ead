import { BlankHint, Column, FILLED, Holder, Image, InFights, Label, Layer, Rays } from '../../ui/blocks'
import { SupportSkills } from '../skillFrames'

/**
 * Shows a new fairy or matrix as a large card: its portrait, its figure in fights, and its skills. `solid`: a tap on the card
 * doesn't close the window. `floor`: draws a ground below the figure.
 */
export function ShowcaseFrame({ solid, floor }: { solid?: boolean; floor?: boolean }) {
  return (
    <Layer pin={FILLED}>
      <Holder name="boxMask" pin={FILLED} />
      <Column pin={{ centreX: 0, centreY: 0 }} width={720} gap={14} align="centre">
        <Rays pin={{ centreX: 0, top: -130 }} size={840} />
        <Layer width={520} height={640} with={solid ? { BlockInput: {} } : undefined}>
          <Image name="imgBg" pin={FILLED} />
          <Image name="imgFull" width={440} height={440} pin={{ centreX: 0, top: 40 }} />
          <Image name="imgQuality" width={110} height={88} pin={{ left: 18, top: 16 }} />
          <Layer width={520} height={180} pin={{ bottom: 0 }}>
            <Image name="imgCard" pin={FILLED} />
            {floor && <Image image="skin#stage" width={150} height={60} pin={{ left: 18, bottom: 18 }} />}
            <Holder name="skeModel" width={2} height={2} pin={{ left: 92, bottom: 104 }} />
            {floor && <InFights pin={{ centreX: -167, bottom: 2 }} />}
            <Label name="labName" look="lightStrong" size={40} pin={{ left: 196, right: 20, centreY: 0 }} />
          </Layer>
        </Layer>
        <Layer on="glass" width={600} height={124} with={{ BlockInput: {} }}>
          <SupportSkills pin={{ centreX: 0, centreY: 0 }} />
        </Layer>
        <BlankHint pin={undefined} />
      </Column>
    </Layer>
  )
}
