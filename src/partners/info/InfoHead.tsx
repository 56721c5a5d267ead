/*
 * Lays out the icons, the power, the ranking button and two boxes of text that start hidden until
 * `CommonInfoBtnPanel` shows them by name.
 */
import { Column, Entrance, Image, Label, Layer, type Placed, Row } from '../../ui/blocks'

/** Race, class, power and the way to the ranking; its component is `CommonInfoBtnPanel`. */
export function InfoHead({ name = 'CommonInfoBtnPanel', ...props }: Placed) {
  // The caller's props are spread last, so they can replace the height of 110. Both boxes hold a
  // `labTitle`, which is why the component addresses it through the name of its box.
  return (
    <Layer name={name} is="CommonInfoBtnPanel" height={110} {...props}>
      <Row gap={10} pin={{ left: 0, top: 0 }}>
        <Image name="imgRace" size={58} />
        <Image name="imgJob" size={58} />
        <Label name="labPower" look="golden" />
      </Row>
      <Entrance name="bthRank" icon="ranking" text="common.ranking" size={72} pin={{ right: 0, top: 0 }} />
      <Column name="imgTip" on="glass" gap={4} pin={{ left: 88, top: 66 }} padding={[12, 20, 14, 20]} hidden>
        <Label name="labTitle" look="golden" />
        <Label name="labTipText" look="lightSmall" lines={12} width={270} />
      </Column>
      <Column name="imgTipCamp" on="glass" pin={{ left: 0, top: 66 }} padding={[10, 20, 12, 20]} hidden>
        <Label name="labTitle" look="golden" />
      </Column>
    </Layer>
  )
}
