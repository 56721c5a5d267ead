// Layouts of the windows that tell about companions.
import type { Child } from '../../engine/jsx/jsx-runtime'
import {
  Column,
  EmptyMark,
  FILLED,
  Image,
  Item,
  Label,
  Layer,
  List,
  Row,
  Tip,
  Window,
  type Word,
} from '../../ui/blocks'

/**
 * `CompanionTips` reaches the parts by path, such as `nodeTab1.xbg` and `nodeTab1.xtxt`, so the
 * names must stay the same in both tabs. Each tab starts with the unchosen picture until a stage
 * is chosen.
 */
const stage = (name: string, text: Word) => (
  <Layer name={name} width={170} height={56} with={{ XButton: {} }}>
    <Image name="xbg" image="skin#tabOff" sliced pin={FILLED} />
    <Label name="xtxt" text={text} tone="tab" size={25} align="centre" pin={{ left: 8, right: 8 }} />
  </Layer>
)

/** `skills`: cells of the skills */
export function TipsFrame({ skills }: { skills: Child }) {
  // The tabs start hidden and appear only if the opener or the VO asks for stages. The labels have
  // no text of their own, as `setView` writes them by name. The cells in `skills` are filled by
  // the `drawSkills` of the concrete window.
  return (
    <Tip>
      <Row name="tabLevel" justify="centre" gap={14} hidden>
        {stage('nodeTab1', 'tujian.cs')}
        {stage('nodeTab2', 'tujian.mj')}
      </Row>
      <Row align="start" gap={20}>
        <Item with={{ BaseItem: { itemScale: 1, canClick: false } }} />
        <Column grow gap={2}>
          <Label name="labelName" look="lightStrong" size={30} />
          <Label name="labelType" look="lightSmall" tone="lightQuiet" />
          <Label name="labelQua" look="lightSmall" tone="lightQuiet" />
          <Label name="labelExt" look="lightSmall" tone="lightQuiet" />
        </Column>
      </Row>
      <Label name="lbDec" look="light" size={22} lines={4} />
      <Label name="labelAttrKey" look="light" lines={6} />
      {skills}
    </Tip>
  )
}

/** an attribute with its name */
export const attributeRow = (
  <Row name="attribute" is="CompanionAttrItem" on="panelLight" height={52} gap={10} padding={[0, 18, 2, 14]}>
    <Image name="imgAttr" size={38} />
    <Label name="labName" grow />
    <Label name="labValue" look="strong" tone="good" align="right" width={170} />
  </Row>
)

/** `none`: text for an empty list */
export function AttributesFrame({ title, none, children }: { title: Word; none: Word; children?: Child }) {
  // The list and the empty mark are both laid out here; `CompanionAttributes` then shows just one
  // of them. Its rows name `CompanionAttrItem`, a class that the window imports only for its side
  // effect.
  return (
    <Window title={title}>
      <List name="listAttr" gap={6} cell={attributeRow} height={420} hug />
      <EmptyMark name="lbNoAttr" text={none} />
      {children}
    </Window>
  )
}
