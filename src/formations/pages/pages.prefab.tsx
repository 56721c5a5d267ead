import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  FILLED,
  Image,
  ImageButton,
  Item,
  Label,
  Layer,
  List,
  Row,
  Toggle,
} from '../../ui/blocks'
import type { Word } from '../../ui/blocks/texts'
import { AureoleButton, HaloBadge } from '../bonuses/badges'
import { LineUpPage } from './LineUpPage'

/** the button that confirms, and one that helps */
const helped = (name: string, text: Word) => (
  <Buttons>
    <Button name={name} text={text} means="neutral" />
    <Button name="btnSave" text="common.sure" means="forward" />
  </Buttons>
)

const condition = (
  <Row gap={8} height={34}>
    <Label look="small" size={22} grow />
    <Image image="skin#checkOn" size={30} hidden />
  </Row>
)

const member = (at: number) => (
  <Layer name={`member${at}`} width={82} height={82}>
    <Item step={6} />
    <Image image="skin#plus" size={40} />
  </Layer>
)

/** one of several line-ups; its companions as pictures, with a plus where there is none */
const team = (
  <Column name="team" is="LineUpCell" on="row" gap={6} padding={[8, 18, 12, 18]}>
    <Row gap={12} height={58}>
      <Label name="labName" look="strong" />
      <Label name="labPower" look="small" tone="power" grow />
      <Toggle name="hideNode" hidden />
      <Button name="btnChange" text="cards.swapTeams" means="neutral" size="small" hidden />
      <HaloBadge size={50} />
      <AureoleButton size={50} />
    </Row>
    <Row gap={10}>
      <Row name="listMembers" gap={6}>
        {[1, 2, 3, 4, 5].map(member)}
      </Row>
      <ImageButton name="btnGodton" image="skin#plus" size={56} />
      <ImageButton name="btnFairy" image="skin#plus" size={56} />
      <ImageButton name="btnMatrix" image="skin#plus" size={56} />
    </Row>
  </Column>
)

const teams = (
  <Layer name="boxTeams" pin={FILLED} hidden>
    <List name="listFormat" cell={team} gap={8} pin={{ left: 12, right: 12, top: 8, bottom: 8 }} />
  </Layer>
)

const tab = (
  <Layer name="tab" is="XListItem" with={{ XButton: {} }} width={120} height={60}>
    <Image image="skin#select" sliced pin={FILLED} hidden />
    <Label text="cards.allTeams" look="strong" align="center" pin={{ left: 6, right: 6 }} hidden />
    <Label look="strong" align="center" pin={{ left: 6, right: 6 }} />
  </Layer>
)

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
        <Row justify="between" height={48}>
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
