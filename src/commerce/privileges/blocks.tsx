// Parts from which the views of cards and passes are built.
import { BannerPanel, Button, Column, Grid, Image, ImageButton, Label, Layer, Rewards, Row } from '../../ui/blocks'
import type { Word } from '../../ui/blocks/texts'

const good = (at: number) => (
  <Column name={`imgItem${at}`} width={190} gap={4} align="centre">
    <Layer width={148} height={148}>
      <ImageButton name={`btnItem${at}`} size={144} />
      <Label name={`labItem${at}`} look="count" align="right" pin={{ right: 6, bottom: 4 }} />
    </Layer>
    <Label name={`labName${at}`} look="strong" size={23} align="centre" width={190} />
  </Column>
)

/** For a `GoodsCardPanel`: goods at once, and something every day. */
export function GoodsCard({ title }: { title: Word }) {
  return (
    <BannerPanel head={[]}>
      <Column on="panel" gap={16} grow justify="centre">
        <Row height={56}>
          <Label text={title} look="heading" grow />
          <Image name="img_vip4mai" image="climb1#img_unsold" width={76} height={34} />
          <Label name="labTime" look="strong" tone="good" align="right" width={180} />
        </Row>
        <Label name="labPrivilege" look="strong" tone="good" hidden />
        <Label text="climb.cardAtOnce" look="small" />
        <Grid columns={3} justify="centre">
          {[0, 1, 2].map(good)}
        </Grid>
      </Column>
      <Column on="panel" gap={10} grow justify="centre">
        <Label text="climb.cardDaily" look="small" />
        <Rewards name="listAward" step={1} gap={24} named />
      </Column>
      <Row justify="centre">
        <Button name="btnBuy" means="forward" size="large" />
      </Row>
    </BannerPanel>
  )
}
