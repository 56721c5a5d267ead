/*
 * Lays out the older page of the divine powers, its panel, the portrait page and the question
 * before a new realm. The page is little more than a frame with a return button: it holds the
 * panel by its prefab path, and the page's code starts it with `setData`. The panel fills the
 * shared companion frame with entrances, figures and skill rows.
 */
import { Currency } from '../../../app/items/GlobalConst'
import { SAND } from '../../../app/items/things'
import { prefab } from '../../../engine/jsx/prefab'
import { BreakQuestion } from '../../../partners/growth/breaks/BreakFrames'
import {
  Entrance,
  FILLED,
  Holder,
  Image,
  Knob,
  Label,
  Layer,
  Page,
  PanelHolder,
  Progress,
  Row,
} from '../../../ui/blocks'
import { CompanionPanelFrame, figurePlace } from '../../page/frames'
import { SkillWords } from '../blocks'

/**
 * Code looks up the named parts, so names and code must change together. The two holders of 2 by 2
 * only mark a spot: `boxGlow` carries the effect behind the figure, and the gains rise from
 * `lbAllAttr`, beside the level. `boxHeld` starts hidden and is shown for a divine power that the
 * player owns.
 */
export default [
  prefab('gui/godton/BeautyInfoPage', () => (
    <Page title="beauty.about" costs={[Currency.LingQi, SAND]} back="btnReturn" bare image="godton01_bg#bg">
      <Layer grow>
        <PanelHolder name="BeautyInfoPanel" is="BeautyInfoPanel" prefab="gui/godton/BeautyInfoPanel" pin={FILLED} />
      </Layer>
    </Page>
  )),
  prefab('gui/godton/BeautyInfoPanel', () => (
    <CompanionPanelFrame
      cell="BeautyBaseItem"
      hasLevels
      canReset
      height={648}
      entrances={[
        <Entrance name="btnFetter" icon="knot" text="beauty.fetter" size={66} />,
        <Entrance name="btnLh" icon="brush" text="beauty.portrait" size={66} />,
      ]}
      figures={[
        <Holder name="boxGlow" width={2} height={2} pin={{ centreX: 0, bottom: 140 }} />,
        figurePlace('skeModel'),
      ]}
      skills={[
        <Row justify="centre" height={34}>
          <Label name="lbLevel" look="strong" size={23} align="centre" />
          <Holder name="lbAllAttr" width={2} height={2} />
        </Row>,
        <SkillWords energy boxed />,
        <Row name="boxHeld" gap={10} height={36} padding={[0, 60, 0, 60]} hidden>
          <Label text="bag.suipian" look="small" />
          <Progress name="proHeld" value="lbHeld" grow />
        </Row>,
      ]}
    />
  )),
  prefab('gui/godton/BeautyLiHuiPage', () => (
    <Page place="lotus" title="beauty.portrait" bare>
      <Layer grow>
        <Image name="imgMan" width={680} height={900} pin={{ centreX: 0, bottom: 90 }} />
        <Image name="imgName" width={260} height={84} pin={{ left: 24, top: 30 }} />
        <Knob name="btnLeft" sign="back" pin={{ left: 22, bottom: 40 }} />
        <Knob name="btnRight" sign="next" pin={{ right: 22, bottom: 40 }} />
      </Layer>
    </Page>
  )),
  prefab('gui/godton/BeautyBreakUpLvWin', () => <BreakQuestion />),
]
