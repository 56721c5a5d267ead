/*
 * Lays out nine places in three groups: five cells named "bi1" to "bi5", three named "by1" to
 * "by3", and one called "artifact". RoleEquipPanel finds every cell, lock and plus by these built
 * names, so a changed prefix breaks the drawing without a type error.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Column, Entrance, Image, Item, itemSize, Label, Layer, Panel, Row } from '../../../ui/blocks'

const SIZE = itemSize()

/**
 * Lock and plus both start hidden; drawCell shows at most one of them: the lock on a shut place,
 * the plus on an open, empty one.
 */
const slot = (name: string) => (
  <Layer width={SIZE} height={SIZE}>
    <Item name={name} />
    <Image name={`${name}Lock`} image="common1#lock" size={46} pin={{ centreX: 0, centreY: 0 }} hidden />
    <Image name={`${name}Add`} image="skin#plus" size={46} pin={{ centreX: 0, centreY: 0 }} hidden />
  </Layer>
)
/**
 * Names count from 1, as slotStates does: at 0 gives "bi1".
 */
const slots = (prefix: string, count: number) => Array.from({ length: count }, (_, at) => slot(`${prefix}${at + 1}`))

export default prefab('gui/role/RoleEquipPanel', () => (
  <Panel gap={8}>
    <Label text="role.powerPlaces" look="strong" tone="power" />
    <Row justify="centre" gap={16}>
      {slots('bi', 5)}
    </Row>
    <Row gap={24} align="end">
      <Column gap={8}>
        <Label text="role.fairyPlaces" look="strong" tone="power" />
        <Row gap={16}>{slots('by', 3)}</Row>
      </Column>
      <Column gap={8}>
        <Label text="role.artifactPlace" look="strong" tone="power" />
        {slot('artifact')}
      </Column>
      <Column grow align="centre" justify="centre" height={SIZE}>
        <Entrance name="btnGo" icon="tabHome" text="role.toMansion" size={70} onPaper />
      </Column>
    </Row>
  </Panel>
))
