/*
 * Builds the four window layouts for breaks: the question, the results, a single skill and the
 * ladder of levels. Each is paired with a path and a function that returns its tree. The question
 * and the results come from the shared frames, the other two are laid out here. Window classes
 * fill the trees by node name, so the names are a contract with them.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Column, Holder, Image, Label, Layer, List, Page, Progress, RichText, SkillIcon } from '../../../ui/blocks'
import { Success } from '../blocks'
import { BreakNews, BreakQuestion } from './BreakFrames'

const confirm = prefab('gui/partner/PartnerBreakUpLvWin', () => <BreakQuestion />)
const success = prefab('gui/partner/PartnerBreakLvWin', () => <BreakNews />)

/**
 * The description stands outside the centred column, since its window chooses the alignment by the
 * height of the text.
 */
const skill = prefab('gui/partner/PartnerBreakSkillWin', () => (
  <Success>
    <Column align="centre" gap={8}>
      <SkillIcon />
      <Label name="lbSkillName" look="golden" align="centre" />
    </Column>
    <RichText name="lbSkillDec" look="light" />
  </Success>
))

/**
 * The cell of `listLevel`, filled by the class registered under its `is`. The bar's width of 105
 * is that of an ordinary rung; the class sets it again and gives the last one 90.
 */
const rung = (
  <Layer name="level" is="PartnerJJPriviewItem" width={118} height={170}>
    <Image name="imgBg" image="skin#select" sliced pin={{ left: 4, right: 4, top: 4, bottom: 4 }} hidden />
    <Image name="imgJJ" width={96} height={50} pin={{ top: 20 }} />
    <Progress name="proJJ" value="" width={105} height={14} pin={{ left: 6, top: 98 }} />
    <Image name="imgPoint" size={40} pin={{ top: 84 }} />
    <Holder name="Node" width={2} height={2} pin={{ top: 130 }} />
  </Layer>
)

/**
 * `skeNode` and `boxSkeDuJie` share the point at 320, the middle of the large picture (60 + 520 /
 * 2), so both effects are centred on it. The name `PageBaseBg` is needed by the way up, which
 * fades that node in. The marks and `imgJJY` start hidden and are shown by the window.
 */
const ladder = prefab('gui/partner/PartnerJJPreviewWin', () => (
  <Page place="garden" title="cards.realms" imageName="PageBaseBg" bare>
    <Column grow justify="centre">
      <Layer height={740}>
        <Image name="imgBg3" width={520} height={520} pin={{ top: 60 }} />
        <Image name="imgLeft" width={220} height={118} pin={{ left: -20, top: 460 }} />
        <Image name="imgRight" width={220} height={118} pin={{ right: -20, top: 420 }} />
        <Holder name="skeNode" width={2} height={2} pin={{ centreX: 0, top: 320 }} />
        <Holder name="imgMan" width={2} height={2} pin={{ centreX: 0, top: 500 }} />
        <Holder name="boxSkeDuJie" width={2} height={2} pin={{ centreX: 0, top: 320 }} />
        <Image name="imgJJY" width={230} height={120} pin={{ top: 590 }} hidden />
      </Layer>
    </Column>
    <Layer on="glass" height={200} padding={[10, 14, 10, 14]}>
      <List name="listLevel" horizontal gap={0} cell={rung} pin={{ left: 14, right: 14, top: 10, bottom: 10 }} />
      <Image name="pjAnim" image="skin#arrowUp" size={40} pin={{ top: -30 }} hidden />
      <Image name="pjAnimDown" image="skin#arrowUp" size={40} pin={{ bottom: -10 }} hidden />
    </Layer>
  </Page>
))

export default [confirm, success, skill, ladder]
