/*
 * Lays out the first charge window, the panel of packs inside it and the preview fight.
 * FirstChargeWin finds its nodes by the names given here and sets their texts, images and
 * visibility, so a renamed node is no longer reached. Nodes that wait for such a decision start
 * hidden.
 */
import { PreviewFight } from '../../battle_view/preview/blocks'
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  FILLED,
  Holder,
  Image,
  Knob,
  Label,
  Layer,
  List,
  Panel,
  PanelHolder,
  Rewards,
  TitlePlaque,
  Window,
} from '../../ui/blocks'
import { ChargeButton, GoldenPrice, PackRow } from '../blocks'

/**
 * A function, since two lists share this look with different classes and widths. The class shows
 * imgOn over the plain background when the tab is selected. The text keeps 8 free on both sides,
 * so 154 of 170 remain for it.
 */
const tab = (is: string, width: number) => (
  <Layer name="tab" is={is} width={width} height={62} with={{ XButton: {} }}>
    <Image image="skin#tabOff" sliced pin={FILLED} />
    <Image name="imgOn" image="skin#tabOn" sliced pin={FILLED} hidden />
    <Label name="lbTxt" size={24} align="centre" pin={{ left: 8, right: 8, centreY: 2 }} />
  </Layer>
)
/**
 * Has no label, because the class picks both pictures by the place in the list. imgOff covers
 * imgTab while the tab is not selected.
 */
const picture = (
  <Layer name="page" is="ChargePageTabItem" width={220} height={70} with={{ XButton: {} }}>
    <Image name="imgTab" pin={FILLED} />
    <Image name="imgOff" pin={FILLED} hidden />
  </Layer>
)

/**
 * tabPage stands outside rootNode and chaozhiBox because it switches between them and must stay
 * visible with either. openBoxes fades boxEff, boxLi and boxwai and plays its effect in
 * boxOpenEff. Price, state picture and countdown share buyBtn, where drawButton empties the parts
 * it isn't given.
 */
const first = prefab('gui/firstcharge/FirstChargeWin', () => (
  <Window title="charge.firstCharge" width={680} gap={14}>
    <Holder name="boxEff" width={2} height={2} pin={{ centreX: 0, centreY: 120 }} />
    <List name="tabPage" horizontal centre cell={picture} gap={12} height={78} padding={[2, 2, 2, 2]} hidden />
    <Column name="rootNode" gap={14}>
      <Layer name="boxwai" height={270}>
        <Image name="imgTitle" pin={FILLED} />
        <Button name="btnss" text="charge.watch" means="danger" size="small" pin={{ left: 18, bottom: 18 }} />
        <Image name="imgGift" image="icon#gift" size={84} pin={{ left: 22, bottom: 14 }} hidden />
      </Layer>
      <List
        name="tab"
        horizontal
        centre
        cell={tab('ChargeTabPageItem', 170)}
        gap={12}
        height={70}
        padding={[2, 2, 2, 2]}
      />
      <Column name="boxLi" on="panel" gap={12} align="centre">
        <List
          name="tabDay"
          horizontal
          centre
          cell={tab('ChargeTabItem', 150)}
          gap={10}
          height={70}
          width={500}
          padding={[2, 2, 2, 2]}
        />
        <Rewards name="itemList" step={3} width={560} />
        <GoldenPrice name="buyBtn">
          <Image name="imgCost" size={52} pin={{ left: 26, centreY: 3 }} />
          <Image name="imgState" width={150} height={54} pin={{ centreY: 3 }} />
          <Label name="lbDjs" look="onGold" size={26} align="centre" pin={{ left: 14, right: 14, centreY: 3 }} />
        </GoldenPrice>
      </Column>
    </Column>
    <Layer name="chaozhiBox" height={720} hidden>
      <PanelHolder name="panelValue" is="ChaoZhiPanel" prefab="gui/firstcharge/ChaoZhiPanel" pin={FILLED} />
    </Layer>
    <Holder name="boxOpenEff" width={2} height={2} pin={{ centreX: 0, centreY: 60 }} />
    <Knob name="btnClose2" sign="close" size={68} pin={{ right: -14, top: -16 }} hidden />
  </Window>
))

const pack = (
  <PackRow name="value" is="ChaoZhiItem" height={160} buy={<ChargeButton name="btnBuy" pin={{ centreY: 0 }} />} />
)
/**
 * The path is the one that panelValue names in the window above, so both must change together.
 */
const values = prefab('gui/firstcharge/ChaoZhiPanel', () => (
  <Panel>
    <List name="listPack" cell={pack} gap={8} grow />
  </Panel>
))

const preview = prefab('gui/firstcharge/FirstPriviewWin', () => (
  <PreviewFight head={<Layer on="headBar" height={62} />}>
    <TitlePlaque text="charge.preview" />
  </PreviewFight>
))

export default [first, values, preview]
