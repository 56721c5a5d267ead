import type { SavedNode } from '../../engine/jsx/jsx-runtime'
import { Column, FILLED, Holder, Image, Label, Layer, type Placed, Row, Stars } from '../../ui/blocks'

const WIDTH = 140
const HEIGHT = 176
/** height of the feet above the lower edge of the node */
const FEET = 40

/** A figure on the battlefield; its component is `PartnerFormatImage`. The view sets the position. */
export function Figure({ name = 'figure', is = 'PartnerFormatImage', children, ...props }: FigureProps): SavedNode {
  const figure = (
    <Layer name={name} is={is} width={WIDTH} height={HEIGHT} pin={{ loose: true }} {...props}>
      <Image name="imgShadow" width={132} height={62} pin={{ centreX: 0, bottom: FEET - 30 }} />
      <Holder name="nodeSpine" width={2} height={2} pin={{ centreX: 0, bottom: FEET }} />
      {children}
      <Column name="nodeInfo" gap={-2} pin={{ left: 0, right: 0, bottom: -16 }} align="centre" hidden>
        <Row gap={0}>
          <Image name="imgRace" size={24} />
          <Image name="imgJob" size={24} />
          <Label name="labLevel" look="lightSmall" size={20} />
        </Row>
        <Stars name="compStars" size={22} height={22} />
      </Column>
      <Label name="labDesc" look="lightSmall" align="centre" pin={{ left: 0, right: 0, bottom: 0 }} />
    </Layer>
  )
  return { ...figure, anchor: [0.5, FEET / HEIGHT] }
}

/** The HP of a unit as a bar; the view sets the fill. */
export function LifeBar(props: Placed) {
  const fill = <Image name="imgProgress" image="partner3#prog_xuel2" pin={{ left: 2, right: 2, top: 2, bottom: 2 }} />
  const Sprite = { ...fill.components.Sprite, mode: 'filled', fillFrom: 'left' }
  return (
    <Layer name="nodeLife" height={14} {...props}>
      <Image image="skin#track" sliced pin={FILLED} />
      {{ ...fill, components: { ...fill.components, Sprite } }}
    </Layer>
  )
}

interface FigureProps extends Placed {
  children?: SavedNode
}
