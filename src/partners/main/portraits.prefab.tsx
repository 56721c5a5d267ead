/*
 * Declares the trees for a small model panel, a page with one full portrait, and a window with two
 * groups of attributes. The pictures and most texts are left empty for the classes to fill by node
 * name.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Column, Holder, Image, Label, Layer, List, Page, Row, Window } from '../../ui/blocks'
import { AttributeCell } from '../attributes/AttributeCell'

/**
 * Builds its node names from the group: 'Basic' gives listBasic and labNoneBasic. PartnerMingGeWin
 * builds the same names, so both must change together. The label for an empty group begins hidden.
 */
const group = (name: 'Basic' | 'Special', title: 'common.attrs_basic' | 'common.attrs_special') => (
  <Column>
    <Label text={title} look="strong" />
    <List name={`list${name}`} columns={2} gap={[10, 6]} cell={<AttributeCell valueWidth={110} />} height={320} hug />
    <Label name={`labNone${name}`} text="common.empty" tone="inkQuiet" align="centre" hidden />
  </Column>
)

export default [
  prefab('gui/partner/PartnerModelPanel', () => (
    <Layer name="PartnerModelPanel" is="PartnerModelPanel" width={320} height={380}>
      <Image image="skin#stage" width={300} height={120} pin={{ bottom: 40 }} />
      <Holder name="nodeModel" width={2} height={2} pin={{ bottom: 160 }} />
      <Row gap={6} justify="centre" pin={{ left: 0, right: 0, bottom: 0 }}>
        <Image name="imgJob" size={40} />
        <Label name="labJob" look="light" />
      </Row>
    </Layer>
  )),
  prefab('gui/partner/PartnerLiHuiPage', () => (
    <Page place="garden" title="cards.title" bare>
      <Layer grow>
        <Image name="imgFull" width={700} height={782} pin={{ bottom: 120 }} />
      </Layer>
    </Page>
  )),
  prefab('gui/partner/PartnerMingGeWin', () => (
    <Window title="common.attributes">
      {group('Basic', 'common.attrs_basic')}
      {group('Special', 'common.attrs_special')}
    </Window>
  )),
]
