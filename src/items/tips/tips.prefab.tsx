/*
 * Lays out the two tips windows and the three previews as prefabs and exports them as a list. The
 * windows share their head and texts and leave an empty column for further content, while the
 * previews give their view classes the nodes to draw on. Those classes find the nodes by name, so
 * a name changed here has to change there too.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  Holder,
  Icon,
  Image,
  Label,
  Layer,
  Progress,
  RichText,
  Row,
  SkillIcon,
  Tip,
  TipHead,
} from '../../ui/blocks'

/**
 * Both windows place this same pair, so a change shows in each of them.
 */
const words = [<RichText name="richDesc" look="light" />, <RichText name="richDesc2" look="lightSmall" />]
const MIDDLE = { left: 0, right: 0, top: 0, bottom: 0 }

/**
 * chipNode and previewNode begin hidden and have to be shown by code for the items that need them.
 */
const itemTips = prefab('gui/bag/ItemTipsWin', () => (
  <Tip>
    <TipHead>
      <Row name="chipNode" gap={10} hidden>
        <Icon name="imgChip" size={40} />
        <Column grow gap={2}>
          <Progress name="barChip" value="labChip" />
          <Label name="labState" look="lightSmall" tone="lightQuiet" />
        </Column>
      </Row>
    </TipHead>
    {words}
    <Column name="previewNode" align="centre" hidden />
    <Buttons name="btnNode" gap={16}>
      <Button name="btnSell" text="bag.chushou" means="forward" width={164} />
      <Button name="btnGetWay" text="bag.huoqutujing" means="agree" width={164} />
      <Button name="btnUse" text="common.use" means="forward" width={164} />
    </Buttons>
  </Tip>
))

const dropTips = prefab('gui/bag/ItemTipsDropWin', () => (
  <Tip>
    <TipHead />
    {words}
    <Column name="layoutNode" />
  </Tip>
))

/** the middle of the ground, from which figures and icons count their places */
const spot = (name: string, centreX = 0) => <Holder name={name} width={2} height={2} pin={{ centreX, centreY: 0 }} />
/** one figure stands here, beside its skills or beside a second one */
const LEFT = -110

/**
 * The figures stand at -110 and 110, and the skill area takes the right 240 of 540, which puts its
 * middle at 150. Its icons sit in a tiny layer there, so the places that the view gives them count
 * from that point.
 */
const figure = prefab('gui/bag/ItemTipsSkeCom', () => (
  <Layer name="ItemTipsSkeCom" is="ItemTipsSkeCom" on="glass" width={540} height={300}>
    <Image name="imgStage" image="skin#stage" width={210} height={84} pin={{ centreX: LEFT, centreY: -100 }} />
    <Image name="imgStage2" image="skin#stage" width={210} height={84} pin={{ centreX: -LEFT, centreY: -100 }} />
    {spot('nodeSke', LEFT)}
    {spot('nodeSke2', -LEFT)}
    <Layer name="skillNode" width={240} height={300} pin={{ right: 0, top: 0 }}>
      <Layer width={2} height={2} pin={{ centreX: 0, centreY: 0 }}>
        {[1, 2, 3, 4, 5].map((at) => (
          <SkillIcon name={`skill${at}`} />
        ))}
      </Layer>
      <Label name="imgBan" text="bag.wujineng" look="light" align="centre" pin={{ centreX: 0, centreY: 0 }} hidden />
    </Layer>
  </Layer>
))

/**
 * bbEffect1 to bbEffect4 run row by row from top left to bottom right, and the effect numbers in
 * config follow this order.
 */
const bubble = prefab('gui/bag/ItemTipsBubbleCom', () => (
  <Layer name="ItemTipsBubbleCom" is="ItemTipsBubbleCom" width={440} height={150}>
    <Image name="imgBubble" image="skin#bubble" sliced pin={MIDDLE} />
    <Label text="bag.qipao" align="centre" pin={{ centreX: 0, centreY: 0 }} />
    <Holder name="bbEffect1" width={2} height={2} pin={{ left: 20, top: 20 }} />
    <Holder name="bbEffect2" width={2} height={2} pin={{ right: 20, top: 20 }} />
    <Holder name="bbEffect3" width={2} height={2} pin={{ left: 20, bottom: 20 }} />
    <Holder name="bbEffect4" width={2} height={2} pin={{ right: 20, bottom: 20 }} />
  </Layer>
))

/**
 * Both spots lie in the middle, since the view itself moves a pair of figures apart.
 */
const suit = prefab('gui/bag/ItemSuitSkeCom', () => (
  <Layer name="ItemSuitSkeCom" is="ItemSuitSkeCom" width={440} height={320}>
    {spot('nodeSke')}
    {spot('nodeSke2')}
  </Layer>
))

export default [itemTips, dropTips, figure, bubble, suit]
