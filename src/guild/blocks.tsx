import { Knob, Label, Layer, type Placed, Row } from '../ui/blocks'

/** `GuildFlagIcon`: `setData({ flag, flag_sign })` draws it */
export function FlagIcon({ name = 'flagIcon', size = 96, ...props }: Placed & { size?: number }) {
  return <Layer name={name} is="GuildFlagIcon" width={size} height={size} {...props} />
}

/** `GuildSettleComp`: one of several values, `setData` gives them */
export function Chooser({ name, ...props }: Placed & { name: string }) {
  return (
    <Row name={name} is="GuildSettleComp" gap={8} {...props}>
      <Knob name="btnReduce" sign="minus" size={60} />
      <Layer on="hollow" width={190} height={56} padding={[0, 8, 0, 8]}>
        <Label name="labTip" align="center" pin={{ left: 8, right: 8 }} />
      </Layer>
      <Knob name="btnAdd" sign="plus" size={60} />
    </Row>
  )
}
