/*
 * Lays out the attribute window: a list with two kinds of cells, and a hidden panel over it for
 * the sources of one attribute. PartnerAllAttrWin finds the nodes by name and fills them, so a
 * renamed node is no longer filled.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Column, Image, Label, Layer, List, Row, Window } from '../../ui/blocks'
import { AdapterList } from '../../ui/lists/AdapterList'

/**
 * First in the cells of listView, which makes it template 0 in the window's selector; the
 * attribute cell is 1.
 */
const title = (
  <Row is="ComHolderItem" height={48} justify="centre">
    <Label name="labTitle" look="strong" align="centre" spread />
  </Row>
)

const attribute = (
  <Row is="ComHolderItem" on="panelLight" width={252} height={48} gap={6} padding={[0, 10, 2, 8]}>
    <Image name="imgAttr" size={32} />
    <Label name="labName" size={21} grow />
    <Label name="labValue" look="strong" size={21} align="right" width={92} />
  </Row>
)

const source = (
  <Row name="source" is="PartnerAttrSourceItem" height={36} gap={8}>
    <Label name="labName" look="lightSmall" width={124} />
    <Label name="labValue" look="lightSmall" tone="lightGood" align="right" grow />
  </Row>
)

/**
 * The pin of nodeSource is only a starting place, as placeBeside sets a new one at each opening.
 */
export default prefab('gui/partner/PartnerAllAttrWin', () => (
  <Window title="common.attributes">
    <AdapterList name="listView" height={860} gap={[10, 8]} cells={[title, attribute]} />
    <Layer name="nodeSource" width={390} pin={{ left: 44, top: 100 }} hidden>
      <Column on="glass" gap={8} padding={[14, 18, 16, 18]} width={390}>
        <Label name="labDesc" look="lightSmall" lines={4} />
        <List name="listSource" cell={source} height={210} />
        <Label
          name="labEmpty"
          text="cards.noSource"
          look="lightSmall"
          tone="lightQuiet"
          align="centre"
          pin={{ left: 20, right: 20, bottom: 90 }}
        />
      </Column>
    </Layer>
  </Window>
))
