import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  CostButton,
  Image,
  Item,
  Label,
  List,
  Row,
  Tip,
  Toggle,
  Window,
} from '../../ui/blocks'
import { attribute } from '../souls/SoulRow'
import { GearHead, TipBlock } from '../tips/blocks'

const QUIET = { BaseItem: { itemScale: 1, canClick: false } }

const core = prefab('gui/equip/LifeCaseWin', () => (
  <Window title="equip.coreTitle">
    <Row gap={20} align="start">
      <Item with={QUIET} />
      <Column grow gap={6}>
        <Label name="labName" look="heading" />
        <List name="listAttr" columns={2} gap={[4, 0]} padding={[0, 0, 0, 0]} cell={attribute} height={34} />
        <Label name="labRule" look="small" lines={2} />
      </Column>
    </Row>
    <Toggle name="toggle" text="equip.coreRemind" />
    <Buttons>
      <CostButton name="btnUp" text="equip.coreUp" size="large" />
      <Label name="labTop" text="equip.coreTop" look="heading" tone="power" hidden />
    </Buttons>
  </Window>
))

const step = (item: string, words: string) => (
  <Column width={200} gap={6} align="centre">
    <Item name={item} />
    <Label name={words} look="strong" align="centre" width={200} />
  </Column>
)

const alert = prefab('gui/equip/LifeCaseAlertWin', () => (
  <Window title="common.hint" open>
    <Label text="equip.coreAsk" look="strong" align="centre" />
    <Row justify="centre" gap={16} height={160}>
      {step('item1', 'labNow')}
      <Image image="skin#arrowNext" width={64} height={44} />
      {step('item2', 'labNext')}
    </Row>
    <Buttons>
      <Button name="btnCancel" text="common.cancel" means="neutral" />
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

const tips = prefab('gui/equip/LifeCaseTipsWin', () => (
  <Tip>
    <GearHead />
    <TipBlock>
      <Row gap={24} align="start">
        <Label name="labNames" look="light" lines={6} width={150} />
        <Label name="labValues" look="light" lines={6} grow />
      </Row>
    </TipBlock>
  </Tip>
))

export default [core, alert, tips]
