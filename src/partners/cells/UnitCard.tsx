import type { Child } from '../../engine/jsx/jsx-runtime'
import { FILLED, Image, Label, Layer, type Placed, Stars } from '../../ui/blocks'

/** The small card of a unit; `is` names the cell's class. */
export function UnitCard({ name, is, children, ...props }: Placed & { is: string; children?: Child }) {
  return (
    <Layer {...props} name={name ?? is} is={is} width={128} height={172}>
      <Layer name="body" pin={FILLED}>
        <Image name="imgBg" sliced pin={FILLED} />
        <Image name="imgIcon" pin={{ left: 0, right: 0, top: 0, bottom: 30 }} />
        <Image name="imgJob" size={36} pin={{ left: 4, top: 4 }} />
        <Label name="labDesc" look="count" align="right" pin={{ left: 42, right: 8, top: 6 }} />
        <Image name="imgStars" width={112} height={24} pin={{ bottom: 32 }} />
        <Stars name="stars" size={24} pin={{ bottom: 32 }} />
        <Label name="labName" look="small" size={20} align="centre" pin={{ left: 0, right: 0, bottom: 0 }} />
        <Image name="imgDead" image="common1_zh#img_zhenwang" width={96} height={44} pin={{ top: 60 }} hidden />
        <Image
          name="imgCheer"
          image="common1_zh#img_zhuzhen"
          width={60}
          height={28}
          pin={{ right: 0, top: 34 }}
          hidden
        />
        <Image name="imgInTeam" image="common1_zh#img_zhen" size={34} pin={{ right: 0, top: 34 }} hidden />
        <Image name="imgCompose" image="common1_zh#img_hecheng" width={76} height={34} pin={{ top: 66 }} hidden />
        {children}
      </Layer>
    </Layer>
  )
}
