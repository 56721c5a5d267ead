import { prefab } from '../../engine/jsx/prefab'
import { Button, Column, CostButton, Image, ImageButton, Knob, Label, Rewards, Row, Window } from '../../ui/blocks'

export default prefab('gui/explore/TimeTracWin', () => (
  <Window title="timetrac.title" gap={14}>
    <Column gap={0}>
      <Label text="timetrac.lab1" look="body" align="centre" />
      <Label text="timetrac.lab2" look="small" align="centre" />
    </Column>
    <Row justify="between">
      <Label name="labHours" look="strong" tone="good" />
      <Label name="labTime" look="small" />
    </Row>
    <Column on="panel" gap={10} padding={[14, 20, 18, 20]}>
      <Row justify="centre" gap={24} height={64}>
        <Label name="labNow" digits="idle" size={50} />
        <Image image="skin#arrowNext" width={56} height={36} />
        <Label name="labThen" digits="idle" size={50} />
      </Row>
      <Row justify="centre" gap={14}>
        <Knob name="btnSub" sign="minus" />
        <Label name="labCount" look="heading" size={36} align="centre" width={60} />
        <Label text="timetrac.hours" />
        <Knob name="btnAdd" sign="plus" />
      </Row>
      <Label name="labTips" look="body" align="centre" />
      <Rewards name="listAward" step={4} named />
    </Column>
    <Row justify="centre">
      <CostButton name="btnBuy" text="timetrac.trade" />
    </Row>
    <Row name="pack" on="row" height={92} padding={[0, 16, 4, 16]}>
      <ImageButton name="btnGift" size={70} />
      <Label name="labPack" look="strong" grow />
      <Label name="labLimit" look="small" align="right" width={104} />
      <Button name="btnPay" size="row" />
    </Row>
  </Window>
))
