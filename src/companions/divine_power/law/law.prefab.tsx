/*
 * Lays out the law panel, the preview of all levels and the news of a learnt skill. The panel's
 * row is a `RuleItem` whose children are `RuleNode`s, so their order decides which step each one
 * shows. `RuleNode` finds its parts by the names given in `step` and `gain`.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Column,
  CostButton,
  FILLED,
  Holder,
  Image,
  Label,
  Layer,
  List,
  Panel,
  RichText,
  Row,
  SkillIcon,
  Tip,
  Toggle,
} from '../../../ui/blocks'
import { UnlockNewsFrame } from '../../growth/frames'
import { SkillWords } from '../blocks'

const NODE = 118
const ICON = 76

/**
 * One attribute line, hidden until `drawGains` has something for its place, which is 1 or 2.
 */
const gain = (place: number) => (
  <Layer name={`boxAttr${place}`} height={28} hidden>
    <RichText name={`lbAttr${place}`} size={20} align="centre" />
  </Layer>
)

/**
 * The line to the next node starts at 94 and is 48 wide, so it ends at 142. A centred icon covers
 * 21 to 97 and the next one begins at 139, so the line reaches 3 under both.
 */
const step = (place: number) => (
  <Layer name={`item${place}`} is="RuleNode" width={NODE} height={156}>
    <Image name="img_xian" width={NODE - ICON + 6} height={14} pin={{ left: (NODE + ICON) / 2 - 3, top: 40 }} />
    <Layer name="btnNode" width={ICON} height={ICON} pin={{ top: 8 }} with={{ XButton: {} }}>
      <Image name="imgIcon" size={ICON} />
      <SkillIcon size={ICON} hidden />
      <Image name="imgSelect" size={ICON + 14} hidden />
      <Holder name="effNode" width={2} height={2} />
    </Layer>
    <Column gap={0} pin={{ left: -4, right: -4, top: 96 }}>
      {gain(1)}
      {gain(2)}
    </Column>
  </Layer>
)

/**
 * The row has five nodes, and a stage with more steps would lose the rest. `btnUp` and `imgFull`
 * share the middle of the lower part, where `drawLaw` shows one of them.
 */
const panel = prefab('gui/faze/RulePanel', () => (
  <Panel gap={6}>
    <Row justify="centre" gap={18} height={40}>
      <Label name="lbNow" look="strong" align="centre" />
      <Row name="nextNode" gap={18}>
        <Image image="skin#arrowNext" width={40} height={26} />
        <Label name="lbNext" look="strong" tone="good" />
      </Row>
    </Row>
    <Row name="listRule" is="RuleItem" justify="centre" gap={0} height={158}>
      {[1, 2, 3, 4, 5].map(step)}
    </Row>
    <Layer height={130}>
      <Column gap={10} pin={{ left: 0, bottom: 12 }} align="start">
        <Toggle name="checkRed" text="beauty.noDot" />
      </Column>
      <CostButton name="btnUp" text="cards.up" pin={{ centreX: 0, bottom: 0 }} />
      <Image name="imgFull" image="common1_zh#img_yimanji" width={168} height={80} hidden />
      <Button name="btnPreview" text="beauty.preview" means="neutral" size="small" pin={{ right: 0, bottom: 12 }} />
    </Layer>
  </Panel>
))

/**
 * The number of text lines differs from level to level, so the cell adapts its size and the list
 * is `uneven`.
 */
const previewed = (
  <Column name="rule" is="RuleAttrItem" gap={2} with={{ RuleAttrItem: { adaptiveSize: true } }} padding={[6, 4, 8, 4]}>
    <Label name="lbDec" look="light" size={23} />
    <RichText name="lbDecAttr" look="light" size={21} />
  </Column>
)

export default [
  panel,
  prefab('gui/godton/RuleTipsWin', () => (
    <Tip>
      <Label name="labelName" look="lightStrong" size={30} align="centre" />
      <Label name="lbTip" text="beauty.ruleTip" look="lightSmall" tone="lightQuiet" align="centre" lines={2} />
      <Layer height={560}>
        <List name="list" uneven cell={previewed} pin={FILLED} />
      </Layer>
    </Tip>
  )),
  prefab('gui/godton/RuleUnLockSucWin', () => <UnlockNewsFrame skills={<SkillWords dark />} learnt />),
]
