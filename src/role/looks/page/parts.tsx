import { Column, FILLED, Icon, Image, Label, Layer, Row } from '../../../ui/blocks'

/** how long the chosen look still lasts */
export const timeLeft = (
  <Row name="timeNode" on="pill" height={46} gap={6} padding={[0, 20, 0, 6]} pin={{ left: 18, top: 16 }} hidden>
    <Icon icon="limited" size={40} />
    <Label name="labTime" look="light" size={23} tone="lightGood" />
  </Row>
)

/** the attributes of all looks of a kind; any touch closes it */
export const totalBox = (
  <Layer name="attNode" pin={FILLED} hidden>
    <Image image="skin#white" colour="#0a1a22" opacity={150} pin={FILLED} />
    <Column on="window" width={580} gap={16} padding={[34, 40, 36, 40]}>
      <Label text="role.totalAttributes" look="heading" align="centre" />
      <Label name="labAttInfo0" lines={20} align="centre" />
      <Label text="role.tapToClose" look="small" align="centre" />
    </Column>
  </Layer>
)
