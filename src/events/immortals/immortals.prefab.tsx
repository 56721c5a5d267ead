/*
 * Builds the layouts of the feast's page and of its three parts. The page has a holder for each
 * part, and each part puts its lists into the banner frame made by view. Names such as listLun,
 * listView and boxNull are what the components use to find their nodes, so a name must change in
 * both places.
 */
import { PackRow } from '../../commerce/blocks'
import type { Child } from '../../engine/jsx/jsx-runtime'
import { prefab } from '../../engine/jsx/prefab'
import {
  BannerPanel,
  Column,
  EmptyMark,
  FILLED,
  Icon,
  Image,
  Label,
  Layer,
  List,
  Page,
  PanelHolder,
  PictureTabs,
  Row,
} from '../../ui/blocks'
import { AwardRow, Milestones } from '../../welfare/blocks'

/**
 * Hidden at first, because the page shows the holder of the chosen tab and hides the others. The
 * path must equal that of one of the layouts below.
 */
const panel = (name: string, is: string, view: string) => (
  <PanelHolder name={name} is={is} prefab={`gui/immortals/${view}`} grow={false} pin={FILLED} hidden />
)

/**
 * The holders' names are those that the page's TABS give as panel; a tab finds its part by them.
 */
const page = prefab('gui/immortals/lmmortalsPage', () => (
  <Page place="isles" bare back="btnClose" foot={<PictureTabs name="iconList" is="ImmortalsTab" />}>
    <Layer grow>
      {panel('targetView', 'ImmortalsTargetView', 'lmmortalsTargetView')}
      {panel('rechargeView', 'ImmortalsRechargeView', 'lmmortalsRechargeView')}
      {panel('giftView', 'ImmortalsGiftView', 'ImmortalsGiftView')}
    </Layer>
  </Page>
))

/** Layout with a banner and the remaining time. */
const view = (path: string, banner: string, contents: Child) =>
  prefab(path, () => (
    <BannerPanel
      head={[
        <Image name="bgWheel" image={banner} width={720} height={300} pin={{ top: 0 }} />,
        <Row on="pill" height={46} gap={6} padding={[0, 20, 0, 6]} pin={{ left: 28, bottom: 24 }}>
          <Icon icon="limited" size={40} />
          <Label name="lbTime" look="light" size={23} tone="lightGood" />
        </Row>,
      ]}
    >
      {contents}
    </BannerPanel>
  ))

/**
 * No picture is given for imgLun, since ImmortalsLunItem sets it by group and selection.
 */
const wheel = (
  <Layer name="wheel" is="ImmortalsLunItem" width={104} height={58} with={{ XButton: {} }}>
    <Image name="imgLun" width={104} height={58} />
  </Layer>
)

/**
 * This banner is the one of group 1; the view sets bgWheel anew for the group that it draws.
 */
const target = view('gui/immortals/lmmortalsTargetView', 'lmmortals4#bg_01', [
  <Column on="panel" gap={0} padding={[4, 12, 4, 14]}>
    <List name="listLun" horizontal centre virtual={false} cell={wheel} gap={10} height={64} padding={[3, 4, 3, 4]} />
    <Row height={142} gap={6}>
      <Milestones is="ImmortalsAwardItem" width={92} gap={8} length={446} />
    </Row>
  </Column>,
  <List name="listView" cell={<AwardRow name="quest" is="ImmortalsQuestItem" />} grow />,
])

/**
 * The three hidden images are shown by ImmortalsRoundItem: imgOn by selection, imgLock and imgNow
 * by comparing its round with the running one.
 */
const round = (
  <Column name="round" is="ImmortalsRoundItem" width={144} height={148} gap={0} align="centre" with={{ XButton: {} }}>
    <Image image="skin#panel" sliced pin={FILLED} />
    <Image name="imgOn" image="skin#rowOwn" sliced pin={FILLED} hidden />
    <Label name="labName" look="strong" size={22} align="centre" width={130} />
    <Image name="imgCore" size={70} />
    <Label name="lbName" look="small" size={20} align="centre" width={136} />
    <Image name="imgLock" image="common1#lock" size={28} pin={{ right: 6, top: 6 }} hidden />
    <Image name="imgNow" image="common1#img_now" width={52} height={28} pin={{ right: 4, top: 32 }} hidden />
  </Column>
)

/**
 * The list and boxNull share one layer, since just one of them is shown at a time: the mark stands
 * in for the tiers of a locked round.
 */
const recharge = view('gui/immortals/lmmortalsRechargeView', 'lmmortals4#bg_recharge', [
  <Row grow gap={12} align="stretch">
    <List name="listLeft" cell={round} width={152} gap={8} />
    <Layer grow>
      <List name="listView" cell={<AwardRow name="tier" is="ImmortalsTierItem" step={7} room={270} />} pin={FILLED} />
      <EmptyMark name="boxNull" text="xianzun.locked" pin={{ top: 60 }} />
    </Layer>
  </Row>,
])

/**
 * This banner stays as given, as the gift view does not change bgWheel.
 */
const gift = view('gui/immortals/ImmortalsGiftView', 'lmmortals4#bg_gift', [
  <List name="listView" cell={<PackRow name="pack" is="ImmortalsGiftItem" />} grow />,
])

export default [page, target, recharge, gift]
