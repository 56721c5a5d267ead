/*
 * Lays out the panel of a partner's skins and the window in which a skin's skill is chosen. Small
 * pieces are built first as constants and then placed in the two prefabs, the list cells among
 * them. The names are a contract with the scripts, which find nodes by them, and the "is" of a
 * cell names the registered class that fills it. Nodes marked hidden stay so until a script shows
 * them.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  ChosenRing,
  Column,
  FILLED,
  Image,
  Knob,
  Label,
  Layer,
  Link,
  List,
  Panel,
  RichText,
  Row,
  SkillIcon,
  Stars,
  Window,
} from '../../../ui/blocks'
import { WornSkinSkill } from '../../skills/SkillSlot'

/**
 * The picture keeps 112 by 134 of the card, with 26 left beneath it for the stars. The worn mark
 * ends at 82 from the left and the lock begins at 84, so both can show without touching.
 */
const card = (
  <Layer name="skin" is="PartnerSkinItem" on="panelLight" width={128} height={168}>
    <Image name="imgSkin" pin={{ left: 8, right: 8, top: 8, bottom: 26 }} />
    <Stars name="ComStars" size={24} pin={{ bottom: 6 }} />
    <Image name="imgLock" image="common1#lock" size={40} pin={{ right: 4, top: 4 }} hidden />
    <Image name="imgWorn" image="common1_zh#img_yichuandai" width={76} height={34} pin={{ left: 6, top: 6 }} hidden />
    <ChosenRing />
  </Layer>
)

/**
 * The line number becomes part of each name: '1' gives boxAttrs1, lbName1 and lbAttrs1.
 */
const attributes = (line: string, text: 'cards.skinForAll' | 'cards.skinForOne') => (
  <Row name={`boxAttrs${line}`} gap={8} height={30}>
    <Label name={`lbName${line}`} text={text} look="small" width={96} />
    <Label name={`lbAttrs${line}`} size={22} tone="good" grow />
  </Row>
)

/**
 * The list is 190 high with 10 of padding all round, which leaves 170 for cards of 168; a taller
 * card needs a taller list.
 */
const panel = prefab('gui/partner/PartnerSkinPanel', () => (
  <Panel gap={10}>
    <List name="listSkin" horizontal gap={14} padding={[10, 10, 10, 10]} cell={card} height={190} />
    <Column on="panel" height={128} gap={4} padding={[12, 20, 12, 20]}>
      <Row gap={14} align="start">
        <Column grow gap={4}>
          <Row gap={10}>
            <Label name="lbTitle" look="strong" />
            <Knob name="btnAdd" sign="help" size={38} />
          </Row>
          {attributes('1', 'cards.skinForAll')}
          {attributes('2', 'cards.skinForOne')}
          <Label name="lbNoAttr" text="cards.skinNoAttr" look="small" hidden />
        </Column>
        <Column name="boxSkill" gap={0} align="centre" width={110}>
          <SkillIcon size={74} />
          <Label name="lbSkillName" look="small" size={20} align="centre" width={110} />
        </Column>
      </Row>
    </Column>
    <Row justify="centre" gap={36} height={84}>
      <Row name="boxWay" gap={12}>
        <Label name="lbWay" />
        <Link name="lbGo" text="cards.skinGo" />
      </Row>
      <Button name="btnStar" text="cards.sx" means="agree" />
      <Button name="btnWear" text="role.chaundai" means="forward" />
    </Row>
    <Column name="boxAdd" on="window" pin={FILLED} padding={[30, 36, 30, 36]} hidden>
      <Label text="cards.skinHelp" lines={6} />
    </Column>
  </Panel>
))

/**
 * The button has no text here because PartnerSkinSkillItem sets its label and colour with each new
 * record.
 */
const skill = (
  <Row name="skill" is="PartnerSkinSkillItem" on="row" height={136} padding={[10, 16, 12, 16]}>
    <Layer width={92} height={92}>
      <SkillIcon size={92} />
      <Image name="imgLock" image="common1#lock" size={36} pin={{ right: -4, top: -4 }} hidden />
    </Layer>
    <Column grow gap={2}>
      <Label name="lbName" look="strong" />
      <RichText name="lbDec" size={21} />
    </Column>
    <Button name="btnWear" size="row" />
  </Row>
)

/**
 * In the skill window, imgNothing takes over when listSkill gets no records.
 */
export default [
  panel,
  prefab('gui/partner/PartnerSkinSkillWin', () => (
    <Window title="cards.skinSkills" width={660}>
      <WornSkinSkill />
      <List name="listSkill" gap={8} cell={skill} height={440} hug />
      <Column name="imgNothing" align="centre" gap={12} padding={[20, 0, 30, 0]} hidden>
        <Image image="skin#sleeper" size={170} />
        <Label text="cards.noSkinSkills" tone="inkQuiet" align="centre" />
      </Column>
    </Window>
  )),
]
