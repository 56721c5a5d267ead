/*
 * Lays out the ranking page: a list that fills the space with a mark for an empty one, and the
 * player's own row fixed below it. Both use the same row, so a change to RankRow shows in both
 * places. PartnerRankPage finds the nodes by these names.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Column, EmptyMark, FILLED, Head, Image, Item, Label, Layer, List, Page, Row } from '../../ui/blocks'

function RankRow({ name, own }: { name: string; own?: boolean }) {
  // The value of is has to match the name under which PartnerRankItem is registered, as that class
  // fills the labels.
  return (
    <Row name={name} is="PartnerRankItem" on={own ? 'rowOwn' : 'row'} height={112} gap={12} padding={[0, 18, 6, 10]}>
      <Layer width={74} height={70}>
        <Image name="imgRank" size={64} pin={{ centreX: 0, centreY: 0 }} />
        <Label name="labRank" look="heading" align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
      </Layer>
      <Head size={82} />
      <Column grow gap={2}>
        <Label name="labName" look="strong" />
        <Label name="labPower" look="small" tone="power" />
        <Label name="labNoGain" text="cards.noGain" tone="inkQuiet" hidden />
      </Column>
      <Item step={5} />
    </Row>
  )
}

export default prefab('gui/partner/PartnerRankPage', () => (
  <Page place="maples" title="common.ranking">
    <Layer grow>
      <List name="listRank" cell={<RankRow name="rank" />} pin={FILLED} />
      <EmptyMark name="imgNone" text="cards.noRank" pin={{ top: 220 }} />
    </Layer>
    <RankRow name="myRank" own />
  </Page>
))
