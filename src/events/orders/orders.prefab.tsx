/*
 * Builds four layouts for each event from one function: the page, the target view inside it, the
 * pass window and the window that sells the pass. The names given here are a contract with the
 * code: views find nodes by `name`, and `is` must match the name under which a component class is
 * registered. The target view starts hidden, and the page shows it when its tab is selected.
 */
import { prefab } from '../../engine/jsx/prefab'
import { FILLED, Image, Label, Layer, List, Page, PanelHolder, PictureTabs, Window, type Word } from '../../ui/blocks'
import { GoalRow, OfferPanel, passLists } from '../../welfare/blocks'
import { PassWindow, passButton, timeBelowName } from '../../welfare/goals/blocks'
import { OrderEvent } from '../../welfare/goals/passTypes'

/**
 * The selection frame, lock and check mark start hidden, and OrderDayItem shows them from its
 * data. The height of 88 plus 3 of padding above and below gives the 94 of listBottom, and seven
 * cells with gaps of 3 take 7 × 92 + 6 × 3 = 662 in width, so a change of size has to be made in
 * both places.
 */
const day = (
  <Layer name="orderDay" is="OrderDayItem" width={92} height={88} with={{ XButton: {} }}>
    <Image name="imgBg" image="skin#panel" sliced pin={FILLED} />
    <Image name="imgOn" image="skin#rowOwn" sliced pin={FILLED} hidden />
    <Label name="labName" look="strong" size={22} align="centre" pin={{ left: 4, right: 4 }} />
    <Image name="imgLock" image="common1#lock" size={24} pin={{ right: 4, top: 4 }} hidden />
    <Image name="imgAll" image="skin#checkOn" size={26} pin={{ right: 4, bottom: 4 }} hidden />
  </Layer>
)

/**
 * The same sum holds for listTop: 70 + 3 + 3 = 76 in height, and three tabs with gaps of 8 take 3
 * × 214 + 2 × 8 = 658 in width.
 */
const tab = (
  <Layer name="orderTab" is="OrderTabItem" width={214} height={70} with={{ XButton: {} }}>
    <Image name="imgBg" image="common1#btn_label1_g3" sliced pin={FILLED} />
    <Label name="labName" tone="tab" size={26} align="centre" pin={{ left: 30, right: 30 }} />
    <Image name="imgAll" image="skin#checkOn" size={28} pin={{ right: 8, centreY: 0 }} hidden />
  </Layer>
)

/** the two events have the same layouts, with different texts and pictures */
const screens = (event: 'NvWaBuTian' | 'PanGuChuangShi', type: number, pass: Word) => [
  prefab(`gui/sevengoal/${event}Page`, () => (
    <Page
      place={event === 'NvWaBuTian' ? 'isles' : 'cave'}
      bare
      back="btnClose"
      foot={<PictureTabs name="iconList" is="SevenGoalTab" />}
    >
      <Layer grow>
        <PanelHolder
          name="targetView"
          is={`${event}TargetView`}
          prefab={`gui/sevengoal/${event}TargetView`}
          grow={false}
          pin={FILLED}
          hidden
        />
        {timeBelowName}
      </Layer>
    </Page>
  )),
  prefab(`gui/sevengoal/${event}TargetView`, () => (
    <OfferPanel banner={event.toLowerCase()} help scene={passButton(pass)}>
      <List name="listTop" horizontal centre cell={tab} gap={8} height={76} padding={[3, 3, 3, 3]} />
      <List name="listView" cell={<GoalRow name="goal" is="OrderGoalItem" />} grow />
      <List name="listBottom" horizontal centre cell={day} gap={3} height={94} padding={[3, 3, 3, 3]} />
    </OfferPanel>
  )),
  prefab(`gui/sevengoal/${event}OrderWin`, () => <PassWindow title={pass} type={type} />),
  prefab(`gui/sevengoal/${event}OrderBuyWin`, () => (
    <Window title={pass} gap={14}>
      <Layer height={180}>
        <Image name="bg" pin={FILLED} />
        <Image name="imgIcon" size={130} pin={{ right: 30, centreY: 0 }} />
        <Image name="imgTitle" width={300} height={84} pin={{ left: 24, top: 46 }} />
        <Layer name="nodeChat" width={10} height={10} pin={{ left: 0, top: 0 }} hidden />
      </Layer>
      {passLists}
    </Window>
  )),
]

/**
 * The event's name becomes part of the prefab paths and of the target view's `is`, so its spelling
 * has to agree with the registered classes.
 */
export default [
  ...screens('NvWaBuTian', OrderEvent.nvWa, 'orders.nvwaPass'),
  ...screens('PanGuChuangShi', OrderEvent.panGu, 'orders.panguPass'),
]
