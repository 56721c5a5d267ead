import { Icon, Image, Knob, Label, type Placed, Row } from '../../ui/blocks'

/** `StaminaLine`: the stamina, the time until it grows, and a button to buy more; without `plus` there is no button */
export function StaminaBar({ plus = true, ...props }: Placed & { plus?: boolean }) {
  return (
    <Row name="stamina" is="StaminaLine" height={64} gap={8} {...props}>
      <Image name="imgStamina" size={44} />
      <Label name="labStamina" look="strong" width={74} />
      <Knob name="btnPlus" sign="plus" size={60} hidden={!plus} />
      <Row name="boxTime" gap={4}>
        <Icon icon="limited" size={32} />
        <Label name="labTime" look="small" tone="good" width={104} />
      </Row>
    </Row>
  )
}

/** an icon with an amount */
export function Amount({ icon, label, name }: { icon: string; label: string; name?: string }) {
  return (
    <Row name={name} gap={4}>
      <Image name={icon} size={30} />
      <Label name={label} size={22} />
    </Row>
  )
}
