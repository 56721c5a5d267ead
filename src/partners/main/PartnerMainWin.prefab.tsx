/*
 * Lays out the main partner page, with a list of tabs at its foot, and the handbook page, with two
 * buttons there instead. Both use the same panel and the same pair of arrows, so a change to
 * either shows in both prefabs.
 */
import { Currency, PropItem } from '../../app/items/GlobalConst'
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  FILLED,
  Image,
  Knob,
  Label,
  Layer,
  List,
  Page,
  PanelHolder,
  RichText,
  Row,
} from '../../ui/blocks'

/**
 * The `is` name must equal the one under which the tab's class is registered. The picture begins
 * 16 below the top and the cost pill is 28 high from the top, so the pill stands 16 above the
 * picture and covers 12 of it.
 */
const tab = (
  <Layer name="tab" is="PartnerInfoTabItem" with={{ XButton: {} }} width={130} height={88}>
    <Image name="imgItemBg" image="common1#btn_label1_g3" sliced pin={{ left: 0, right: 0, top: 16, bottom: 0 }} />
    <Label name="labelTxt" size={26} align="centre" pin={{ left: 8, right: 8, centreY: -8 }} />
    <Image name="imgLock" image="common1#lock" size={30} pin={{ right: 4, top: 18 }} hidden />
    <Row name="boxCost" on="pill" height={28} pin={{ left: 2, top: 0 }} padding={[0, 12, 0, 12]} hidden>
      <RichText name="richCost" size={20} />
    </Row>
  </Layer>
)

const panel = <PanelHolder name="panelInfo" is="PartnerSXWin" prefab="gui/partner/PartnerSXWin" pin={FILLED} />
/**
 * Hidden at first, since only the window knows whether there is a neighbour on that side.
 */
const arrows = [
  <Knob name="btnLeft" sign="back" size={66} pin={{ left: 12, bottom: 720 }} hidden />,
  <Knob name="btnRight" sign="next" size={66} pin={{ right: 96, bottom: 720 }} hidden />,
]

/**
 * boxInfo and boxSage lie over each other, and the window shows one of them. Both must begin
 * hidden: PartnerMainWin takes a visible box as the sign that its first page has been drawn.
 */
const main = prefab('gui/partner/PartnerMainWin', () => (
  <Page
    title="cards.title"
    costs={[Currency.LingQi, PropItem.Pill]}
    bare
    imageName="imgPage"
    image="partner2#card1_sx_4"
    foot={<List name="listTab" horizontal centre cell={tab} padding={[2, 2, 2, 2]} height={94} />}
  >
    <Layer grow>
      <Layer name="boxInfo" pin={FILLED} hidden>
        {panel}
      </Layer>
      <Layer name="boxSage" pin={FILLED} hidden>
        <PanelHolder
          name="panelSage"
          is="PartnerHuaShengPanel"
          prefab="gui/partner/PartnerHuaShengPanel"
          pin={FILLED}
        />
      </Layer>
      {arrows}
    </Layer>
  </Page>
))

/** the same partner as it begins, and fully grown */
const handbook = prefab('gui/partner/PartnerTuJianWin', () => (
  <Page
    title="cards.title"
    bare
    imageName="imgPage"
    image="partner2#card1_sx_4"
    foot={
      <Buttons>
        <Button name="nodeTab1" text="tujian.cs" means="neutral" />
        <Button name="nodeTab2" text="tujian.mj" means="neutral" />
      </Buttons>
    }
  >
    <Layer grow>
      {panel}
      {arrows}
    </Layer>
  </Page>
))

export default [main, handbook]
