/*
 * Lays out the survey window as a title page and a question page, of which ResearchWin shows one
 * at a time. The parts for the different question types share one layer of fixed height, so the
 * buttons below stay in place from question to question. ResearchWin and the item classes find the
 * nodes by name, so a renamed node has to be renamed there too.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  FILLED,
  Icon,
  Image,
  Input,
  Label,
  Layer,
  Link,
  List,
  Rewards,
  RichText,
  Row,
  Toggle,
  Window,
} from '../../ui/blocks'

/**
 * Cell for an option with a toggle; ResearchItem fills labText and sets the toggle from the model.
 */
const option = (
  <Row name="option" is="ResearchItem" on="row" height={76} gap={10} padding={[0, 18, 4, 18]}>
    <Toggle name="toggle" />
    <Label name="labText" grow />
  </Row>
)

/**
 * Cell of the list that opens. The button fills the whole cell, so a click anywhere on it picks
 * the option.
 */
const choice = (
  <Layer name="choice" is="ResearchSelectItem" on="glass" height={62} padding={[0, 0, 0, 0]}>
    <Layer name="btnPick" pin={FILLED} with={{ BaseButton: {} }} />
    <Label name="labText" align="centre" pin={{ left: 12, right: 12 }} />
  </Layer>
)

/**
 * listMask comes after the boxes and before listSelect. A click beside the open list therefore
 * hits the mask and closes it, while the list above the mask can still be used.
 */
export default prefab('gui/welfare/ResearchWin', () => (
  <Window title="welfare.survey" gap={16}>
    <Column name="boxTitle" gap={22} align="centre">
      <Icon icon="brush" size={120} />
      <Label name="labWelcome" align="centre" lines={3} width={480} />
      <Rewards name="listAward" width={500} step={2} />
      <Button name="btnTitle" means="forward" size="large" />
    </Column>
    <Column name="boxQuestion" gap={16} hidden>
      <Row align="start" gap={8}>
        <Label name="labTitleText" look="strong" lines={4} grow />
        <Link name="btnReset" text="common.reset" />
      </Row>
      <Layer height={440}>
        <List name="listOption" cell={option} pin={FILLED} />
        <Column name="boxText" gap={8} pin={{ left: 0, right: 0, top: 0 }} hidden>
          <Input name="edbText" text="operate.write" lines height={300} />
          <Row justify="end">
            <RichText name="labCount" size={22} width={120} align="right" />
          </Row>
        </Column>
        <Column name="boxSelect" gap={6} pin={{ left: 0, right: 0, top: 0 }} hidden>
          <Layer name="btnSelect" on="hollow" height={72} with={{ BaseButton: {} }}>
            <Label name="labSelect" align="centre" pin={{ left: 20, right: 70 }} />
            <Image name="imgArrow" image="skin#arrowNext" width={36} height={24} pin={{ right: 20 }} />
          </Layer>
        </Column>
        <Layer name="listMask" pin={FILLED} hidden with={{ BaseButton: {} }} />
        <List name="listSelect" cell={choice} gap={4} height={280} pin={{ left: 20, right: 20, top: 80 }} hidden />
      </Layer>
      <Buttons>
        <Button name="btnPrevious" text="operate.previous" means="neutral" />
        <Button name="btnNext" text="operate.next" means="forward" />
      </Buttons>
    </Column>
  </Window>
))
