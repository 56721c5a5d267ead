/*
 * Lays out the talent panel: the tree above, and below it the gains of the chosen talent with the
 * buttons. Points and lines are made in fixed numbers and without a position, because the view
 * places them for each tree. What does not apply to every talent starts hidden, and the view has
 * to show it.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Button, Column, CostButton, FILLED, Image, Label, Layer, List, Panel, Row, SkillIcon } from '../../ui/blocks'

/** largest number of talents in a tree, and of lines between them */
const [POINTS, LINES] = [12, 16]
/** the view decides where */
const FREE = { loose: true } as const
/**
 * Calls make with 0 up to count - 1, so many(3, (at) => at * 2) gives [0, 2, 4].
 */
const many = <Made,>(count: number, make: (at: number) => Made): Made[] =>
  Array.from({ length: count }, (_, at) => make(at))

/**
 * Gives point0 to point11. A point starts hidden, and so do its arrow and level, so places that a
 * smaller tree does not need stay out of sight.
 */
const point = (at: number) => (
  <Layer name={`point${at}`} is="FairyTalentPoint" pin={FREE} width={70} height={70} hidden>
    <Layer name="imgBg" with={{ XButton: {} }} width={64} height={64}>
      <Image name="imgFrame" pin={FILLED} />
      <Image name="imgIcon" size={46} />
      <Image name="imgUp" image="skin#arrowUp" size={24} pin={{ right: -6, top: -6 }} hidden />
    </Layer>
    <Layer name="boxLv" on="pill" width={52} height={26} pin={{ bottom: -10 }} hidden>
      <Label name="lbLv" look="count" size={20} align="centre" width={46} />
    </Layer>
  </Layer>
)

/**
 * The cell of listAttr, repeated for each gained attribute with its value now and next.
 */
const gain = (
  <Row name="gain" is="FairyTalentAttrItem" height={34} gap={8}>
    <Label name="lbNow" look="small" />
    <Image name="imgArrow" image="skin#arrowNext" width={28} height={18} />
    <Label name="lbNext" look="good" size={22} grow />
  </Row>
)

/**
 * boxAttr and boxSkill fill the same area, so only one of them should be visible at a time; the
 * skill is the one that starts hidden. A tree with more than 12 talents or 16 lines would find no
 * nodes for the rest, so POINTS and LINES must grow with the tables.
 */
export default prefab('gui/fairy/FairyTalentPanel', () => (
  <Panel gap={4}>
    <Layer height={244}>
      <Layer name="boxLines">
        {many(LINES, (at) => (
          <Image name={`line${at}`} sliced pin={FREE} height={8} width={10} />
        ))}
      </Layer>
      <Image name="imgChosen" pin={FREE} size={78} />
      <Layer name="boxPoints">{many(POINTS, point)}</Layer>
      <Label text="fairy.placed" look="small" pin={{ left: 12, top: 4 }} />
    </Layer>
    <Row on="panelLight" grow gap={12} padding={[4, 12, 4, 16]}>
      <Layer grow self="stretch">
        <Layer name="boxAttr" pin={FILLED}>
          <List name="listAttr" gap={2} padding={[2, 2, 2, 2]} cell={gain} pin={FILLED} />
        </Layer>
        <Row name="boxSkill" gap={14} pin={FILLED} hidden>
          <SkillIcon size={80} />
          <Column grow gap={2}>
            <Label name="lbSkillName" look="strong" size={24} />
            <Label name="lbSkillDec" look="small" lines={2} />
          </Column>
        </Row>
      </Layer>
      <CostButton name="btnUp" self="end" text="fairy.jihuo" size="row" />
      <Button name="btnOneKey" self="end" text="fairy.yijian" means="agree" size="row" />
    </Row>
  </Panel>
))
