/*
 * Lays out the window for choosing heads, frames and titles, and the small one with the details of
 * a piece. In the first, `pageHead` and `pageTitle` fill the same layer, so the window's code has
 * to show one and hide the other as tabs change. The cells are written once as values, handed to
 * the lists through `cell` and tied to their classes by `is`.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  FILLED,
  Head,
  Holder,
  Image,
  Label,
  Layer,
  List,
  Row,
  TabList,
  Window,
} from '../../../ui/blocks'

/**
 * Used in both cells; it stays hidden until a cell finds that its piece is the worn one.
 */
const worn = (
  <Image name="imgCD" image="common1_zh#img_yichuandai" width={64} height={30} pin={{ left: -4, top: -4 }} hidden />
)

/**
 * Five of these cells take 540 of the window's 680, which leaves the rest for gaps and padding; a
 * wider cell needs fewer `columns` in `listHead`.
 */
const head = (
  <Layer name="head" is="ModHeadItem" width={108} height={108}>
    <Head size={104} />
    <Image name="imgLock" image="common1#lock" size={36} pin={{ right: 0, top: 0 }} hidden />
    {worn}
    <ChosenRing />
  </Layer>
)

/**
 * The background comes first so that it lies behind the texts. `imgTitle` has no picture here,
 * since the cell sets it from its data.
 */
const title = (
  <Row name="title" is="ModTitleItem" height={152} gap={14} padding={[10, 18, 12, 14]}>
    <Image name="imgBg" image="common1#img_liebiao_g9" sliced pin={FILLED} />
    <Layer width={170} height={100}>
      <Image name="imgTitle" width={166} height={46} />
      {worn}
    </Layer>
    <Column grow gap={2}>
      <Label name="labTime" look="strong" size={23} />
      <Label name="labDec" look="small" />
      <Label name="labAttr" look="small" lines={2} />
    </Column>
  </Row>
)

/**
 * `titleNode` is a mere point, 2 by 2, to which the animated title is attached; the 90 high layer
 * around it keeps the room, so the name below does not move when a title has no animation.
 */
export default [
  prefab('gui/role/ModifyHeadWin', () => (
    <Window title="role.looks" width={680}>
      <Row justify="centre">
        <TabList name="listTab" width={420} />
      </Row>
      <Layer height={600}>
        <Column name="pageHead" gap={14} pin={FILLED}>
          <Column on="panel" align="centre" gap={6} padding={[34, 20, 14, 20]}>
            <Head size={120} />
            <Label name="labName" look="strong" align="centre" />
          </Column>
          <List name="listHead" columns={5} gap={[8, 12]} padding={[10, 8, 10, 8]} cell={head} grow />
        </Column>
        <Column name="pageTitle" gap={14} pin={FILLED} hidden>
          <Column on="panel" align="centre" gap={2} height={150}>
            <Layer height={90}>
              <Holder name="titleNode" width={2} height={2} />
            </Layer>
            <Label name="labTitleName" look="strong" align="centre" />
          </Column>
          <List name="listTitle" gap={8} cell={title} grow />
        </Column>
      </Layer>
      <Buttons>
        <Button name="btnDetails" text="common.details" means="neutral" />
        <Button name="btnWear" text="role.cd" means="forward" />
      </Buttons>
    </Window>
  )),
  prefab('gui/role/ModHeadDetailsWin', () => (
    <Window title="common.details">
      <Row gap={24}>
        <Head size={130} />
        <Column grow gap={8}>
          <Label name="labName" look="heading" />
          <Label name="labDec" lines={3} />
          <Label name="labTime" tone="good" />
        </Column>
      </Row>
    </Window>
  )),
]
