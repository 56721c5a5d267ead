/*
 * Lays out the panel of targets: time left on the banner, a head with item and rounds, and the
 * list. `ActDaBiaoView` finds the nodes by name, so renaming one here breaks its drawing there.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Icon, Item, Label, List, RichText, Row } from '../../ui/blocks'
import { AwardRow, OfferPanel } from '../../welfare/blocks'

const timeLeft = (
  <Row on="pill" height={46} gap={6} padding={[0, 20, 0, 6]} pin={{ left: 28, bottom: 26 }}>
    <Icon icon="limited" size={40} />
    <RichText name="labTime" look="light" size={23} width={230} />
  </Row>
)

/**
 * `labRounds` stays outside `head`, because the variant for spirits hides that row.
 */
export default prefab('gui/welfare/ActDaBiaoView', () => (
  <OfferPanel banner="guangqiadabiao" scene={timeLeft}>
    <Row on="glass" height={96} gap={14} padding={[6, 20, 8, 14]}>
      <Row name="head" gap={12}>
        <Item name="headItem" step={7} />
        <Label name="labItem" look="lightStrong" width={220} />
      </Row>
      <Label name="labRounds" look="lightStrong" align="right" grow />
    </Row>
    <List name="listView" cell={<AwardRow name="target" is="TargetActItem" />} grow />
  </OfferPanel>
))
