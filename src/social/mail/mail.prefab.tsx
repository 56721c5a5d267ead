import { prefab } from '../../engine/jsx/prefab'
import { RankHeads, RankRow } from '../../ranks/blocks'
import {
  Button,
  Buttons,
  Column,
  FILLED,
  Image,
  ImageButton,
  Label,
  Layer,
  List,
  Rewards,
  RichText,
  Row,
  Scroll,
  TabCell,
  TabList,
  Window,
} from '../../ui/blocks'

const cell = (
  <Layer name="mail" is="MailItem" on="row" height={136}>
    <Row pin={FILLED} gap={14} padding={[6, 18, 8, 16]}>
      <Image name="imgState" size={66} />
      <Column grow gap={4}>
        <Label name="labTitle" look="strong" size={26} />
        <Layer height={72}>
          <Rewards name="listItem" step={7} gap={6} centre={false} pin={FILLED} />
          <Label name="richContent" look="small" lines={2} pin={{ left: 0, right: 0, top: 4 }} />
        </Layer>
      </Column>
      <Column width={120} gap={4} align="centre">
        <Label name="labState" look="small" align="centre" />
        <Label name="labTime" look="small" align="centre" />
      </Column>
    </Row>
    <Layer name="imgRank" width={86} height={86} pin={{ right: 136, centreY: 0 }} with={{ Sprite: {} }} hidden>
      <Label name="labRank" look="count" size={20} align="centre" pin={{ left: -10, right: -10, bottom: -2 }} />
    </Layer>
    <Layer name="btnNode" pin={FILLED} with={{ BaseButton: {} }} />
  </Layer>
)

const box = prefab('gui/mail/MailPage', () => (
  <Window title="mail.title" width={680} gap={12}>
    <TabList name="listTab" cell={<TabCell is="MailTabItem" words="labText" width={184} />} />
    <List name="listMail" cell={cell} height={760} empty="mail.empty" />
    <Buttons>
      <Button name="btnDelete" text="mail.deleteAll" means="neutral" />
      <Button name="btnGet" text="mail.getAll" means="forward" taps="give" />
    </Buttons>
  </Window>
))

const contact = (
  <Row name="contact" is="MailQQItem" height={58} gap={10} width={540}>
    <Label name="labelName" look="strong" size={23} grow />
    <Label name="labelNum" look="small" tone="good" width={190} />
    <ImageButton name="btnAdd" image="mail1_zh#btn_fz" width={104} height={46} />
  </Row>
)

const mail = prefab('gui/mail/MailWin', () => (
  <Window title="mail.title" width={680} gap={10}>
    <Row gap={12}>
      <Label name="labName" look="heading" grow />
      <Label name="labTime" look="small" align="right" width={150} />
    </Row>
    <Image image="skin#divider" sliced height={6} />
    <Scroll name="scroll" height={580} grow={false} gap={14}>
      <RichText name="labTxt" />
      <Column name="qqNode" is="MailQQCom" on="panel" gap={4} padding={[10, 16, 12, 16]} hidden>
        <Label text="mail.contacts" look="small" align="centre" />
        <List name="listQQ" cell={contact} gap={0} padding={[0, 0, 0, 0]} virtual={false} height={116} />
      </Column>
      <Column name="rankNode" gap={6} hidden>
        <RankHeads />
        <List
          name="listRank"
          cell={<RankRow name="place" value={170} />}
          gap={6}
          padding={[0, 0, 0, 0]}
          virtual={false}
          height={360}
        />
        <RankRow name="myRank" own value={170} />
      </Column>
    </Scroll>
    <Column name="fileNode" on="panel" gap={6} padding={[10, 12, 12, 12]}>
      <Rewards name="listItem" step={4} />
    </Column>
    <Label name="labOverTime" look="small" align="centre" />
    <Layer name="boxClaim" height={80}>
      <Button name="btnDelete" text="mail.get" means="forward" size="large" pin={{ centreX: 0, centreY: 0 }} />
      <Image
        name="imgGet"
        image="common1_zh#img_yilingqu"
        width={130}
        height={84}
        pin={{ centreX: 0, centreY: 0 }}
        hidden
      />
    </Layer>
  </Window>
))

export default [box, mail]
