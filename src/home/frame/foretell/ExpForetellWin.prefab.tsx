/*
 * Lays out the window as one list whose cells are ExpForetellItem components. The component fills
 * the cells by the names of their nodes, so a name changed here must be changed there too. The
 * claimed mark and the mask start hidden and are shown from the row's data.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Column, FILLED, Image, Item, Label, Layer, List, Row, Window } from '../../../ui/blocks'

/**
 * Also sets the list's height: 5.5 × 136 + 5 × 8 + 6 = 794.
 */
const ROW = 136
/** with the gaps between the rows */
const FIVE_ROWS_AND_A_HALF = 5.5 * ROW + 5 * 8 + 6

const row = (
  <Row name="row" is="ExpForetellItem" on="row" height={ROW} gap={18} padding={[0, 22, 4, 18]}>
    <Layer width={92} height={92}>
      <Image image="skin#medal" pin={FILLED} />
      <Image name="imgIcon" size={66} />
    </Layer>
    <Column grow gap={6}>
      <Label name="labName" look="heading" />
      <Label name="labDesc" look="small" lines={2} />
    </Column>
    <Item name="item" step={4} />
    <Image name="imgMask" image="skin#row" sliced colour="#1b2b33" opacity={90} hidden pin={FILLED} />
    <Image
      name="imgGet"
      image="common1_zh#img_yilingqu"
      width={110}
      height={74}
      hidden
      pin={{ right: 14, centreY: 0 }}
    />
  </Row>
)

export default prefab('gui/explore/ExpForetellWin', () => (
  <Window title="foretell.title">
    <List name="listView" cell={row} height={FIVE_ROWS_AND_A_HALF} />
  </Window>
))
