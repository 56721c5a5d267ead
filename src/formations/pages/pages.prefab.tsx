/*
 * Defines the layouts of the line-up pages, each under its own path. They all build on
 * `LineUpPage` and differ only in the props they pass, such as extra rows above, a pair of buttons
 * or a list of teams. The fragments at the top are plugged into those props, and page code finds
 * nodes by name, as with `labTips` and `tgAuto`.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Button, Buttons, Column, FILLED, Image, Label, Layer, List, Row, Toggle } from '../../ui/blocks'
import type { Word } from '../../ui/blocks/texts'
import { LineUpPage } from './LineUpPage'
import { TeamRow } from './TeamRow'

/** the button that confirms, and one with a further action */
const helped = (name: string, text: Word) => (
  <Buttons>
    <Button name={name} text={text} means="neutral" />
    <Button name="btnSave" text="common.sure" means="forward" taps="once" />
  </Buttons>
)

/**
 * The label grows, which pushes the check mark to the right edge. The mark starts hidden.
 */
const condition = (
  <Row gap={8} height={34}>
    <Label look="small" size={22} grow />
    <Image image="skin#checkOn" size={30} hidden />
  </Row>
)

/**
 * Starts hidden and fills its parent, with the list inset by 12 at the sides and 8 above and
 * below.
 */
const teams = (
  <Layer name="boxTeams" pin={FILLED} hidden>
    <List name="listFormat" cell={<TeamRow />} gap={8} pin={{ left: 12, right: 12, top: 8, bottom: 8 }} />
  </Layer>
)

/**
 * Both labels occupy the same area, 120 - 6 - 6 = 108 wide, so only one should be visible at a
 * time.
 */
const tab = (
  <Layer name="tab" is="XListItem" with={{ XButton: {} }} width={120} height={60}>
    <Image image="skin#select" sliced pin={FILLED} hidden />
    <Label text="cards.allTeams" look="strong" align="centre" pin={{ left: 6, right: 6 }} hidden />
    <Label look="strong" align="centre" pin={{ left: 6, right: 6 }} />
  </Layer>
)

/**
 * The pages with `helped` bring their own `btnSave` beside the extra button.
 */
export default [
  prefab('gui/partner/PartnerFormatPage', () => <LineUpPage />),
  prefab('gui/partner/PartnerFormatWonderPage', () => <LineUpPage />),
  prefab('gui/partner/PartnerFormatCopyPage', () => <LineUpPage wounded />),
  prefab('gui/partner/PartnerFormatFairyPage', () => <LineUpPage wounded />),
  prefab('gui/partner/PartnerFormatMutexPage', () => <LineUpPage button={helped('btnMutex', 'cards.fillUp')} />),
  prefab('gui/partner/PartnerFormatDoomPage', () => (
    <LineUpPage
      above={
        <Column name="listDoom" on="panel" gap={0} padding={[6, 18, 8, 18]}>
          {condition}
        </Column>
      }
      button={helped('btnDoom', 'cards.plan')}
    />
  )),
  prefab('gui/partner/PartnerFormatVibesPage', () => (
    <LineUpPage
      above={
        <Row justify="between" height={30}>
          <Label name="labTips" tone="inkQuiet" />
          <Toggle name="tgAuto" text="cards.autoFight" />
        </Row>
      }
    />
  )),
  prefab('gui/partner/PartnerFormat46Page', () => (
    <LineUpPage tagged teams={teams} above={<List name="listSelections" horizontal centre cell={tab} height={66} />} />
  )),
]
