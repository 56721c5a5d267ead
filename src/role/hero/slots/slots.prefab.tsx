import { prefab } from '../../../engine/jsx/prefab'
import { Button, Column, Image, Item, itemSize, Label, Layer, Panel, Row } from '../../../ui/blocks'

const SIZE = itemSize()

const slot = (name: string) => (
  <Layer width={SIZE} height={SIZE}>
    <Item name={name} />
    <Image name={`${name}Lock`} image="common1#lock" size={46} pin={{ centreX: 0, centreY: 0 }} hidden />
    <Image name={`${name}Add`} image="skin#plus" size={46} pin={{ centreX: 0, centreY: 0 }} hidden />
  </Layer>
)
const slots = (prefix: string, count: number) => Array.from({ length: count }, (_, at) => slot(`${prefix}${at + 1}`))

export default prefab('gui/role/RoleEquipPanel', () => (
  <Panel gap={8}>
    <Label text="role.powerPlaces" look="strong" tone="power" />
    <Row justify="centre" gap={16}>
      {slots('bi', 5)}
    </Row>
    <Label text="role.fairyPlaces" look="strong" tone="power" />
    <Row gap={16} padding={[0, 0, 0, 10]}>
      {slots('by', 3)}
      <Column grow align="centre">
        <Button name="btnGo" text="role.toMansion" means="agree" size="row" width={200} />
      </Column>
    </Row>
  </Panel>
))
