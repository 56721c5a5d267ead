/*
 * Lays out the window of tasks. The cells are constants made when the module loads, and the lists
 * take them as patterns for their rows; the window itself is built inside the function given to
 * prefab. Tests find nodes by the `name` given here, such as listTask or BaseItem, so a name can't
 * be changed in this place alone.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  ClaimButton,
  Column,
  FILLED,
  Icon,
  Image,
  Item,
  Label,
  Layer,
  List,
  Progress,
  Rewards,
  Row,
  TabCell,
  TabList,
  Window,
} from '../../ui/blocks'

/**
 * The width is tied to the bar in boxActive. Chests stand side by side from 153 without a gap, so
 * the middle of the first is at 153 + 41 = 194, and that of a fifth at 194 + 4 * 82 = 522, where
 * the bar ends (112 + 410). One chest therefore covers a fifth of the bar.
 */
const chest = (
  <Column name="chest" is="TaskAwardItem" width={82} gap={4} align="centre">
    <Image name="imgDot" size={24} />
    <Item name="BaseItem" step={6} />
    <Label name="labActive" look="strong" size={21} align="centre" width={70} />
  </Column>
)

/** the bar ends above the middle of the last chest, and each mark lies above its chest */
const chests = (
  <Layer name="boxActive" is="TaskActiveItem" on="panel" height={158}>
    <Label name="labTrack" look="small" size={20} width={108} align="centre" pin={{ left: 0, top: 8 }} />
    <Image name="imgTrack" size={62} pin={{ left: 23, top: 38 }} />
    <Label name="labScore" look="golden" size={30} align="centre" width={90} pin={{ left: 9, top: 100 }} />
    <Progress name="barScore" value="" height={14} width={410} pin={{ left: 112, top: 13 }} />
    <List
      name="listChest"
      horizontal
      virtual={false}
      cell={chest}
      gap={0}
      height={144}
      padding={[0, 0, 0, 0]}
      pin={{ left: 153, right: 2, top: 8 }}
    />
  </Layer>
)

/**
 * Points and item share one layer of fixed size, so the texts beside it begin at the same place
 * whichever of the two is visible. The item starts hidden.
 */
const task = (
  <Row name="task" is="TaskItem" on="row" height={128} gap={14} padding={[6, 14, 10, 14]}>
    <Layer width={80} height={96}>
      <Column name="boxPoints" gap={0} width={80} align="centre">
        <Image name="imgPoints" size={58} />
        <Label name="labPoints" look="strong" size={24} align="centre" width={76} />
      </Column>
      <Item name="BaseItem" step={6} hidden />
    </Layer>
    <Column grow gap={10}>
      <Label name="labDec" look="strong" size={25} lines={2} />
      <Progress name="barTask" value="labBar" />
    </Column>
    <ClaimButton />
  </Row>
)

/** a task in the host's club */
const clubTask = (
  <Layer name="clubTask" is="ClubTaskItem" height={132}>
    <Row name="Node" on="row" pin={FILLED} gap={12} padding={[6, 16, 10, 18]}>
      <Column grow gap={4}>
        <Label name="labTitle" look="strong" size={25} />
        <Label name="labState" look="small" />
      </Column>
      <Rewards name="listItem" width={140} step={6} gap={6} />
      <Layer width={148} height={74}>
        <Button name="btnGet" size="row" text="task.club_2" pin={{ centreX: 0, centreY: 0 }} />
        <Image name="imgDone" image="common1_zh#img_yilingqu" width={110} height={74} pin={{ centreX: 0 }} hidden />
      </Layer>
    </Row>
  </Layer>
)

/**
 * listTask and boxClub both grow within the fixed height of 862; boxClub starts hidden. imgFly is
 * a child of the window and not of the column, so it has no place in the column's layout.
 */
export default prefab('gui/welfare/TaskWin', () => (
  <Window title="welfare.tasks" width={660} gap={12}>
    <TabList name="listTab" cell={<TabCell is="TaskTabItem" words="labText" width={136} />} />
    <Column gap={12} height={862}>
      {chests}
      <List name="listTask" cell={task} grow empty="common.empty" />
      <Column name="boxClub" grow gap={12} hidden>
        <List name="listClub" cell={clubTask} grow empty="common.empty" />
        <Buttons>
          <Button name="btnDayGift" text="task.dayGift" means="neutral" />
          <Button name="btnClub" text="task.game_club" means="forward" />
        </Buttons>
      </Column>
      <Row name="boxTime" gap={4} justify="centre" height={40}>
        <Icon icon="limited" size={36} />
        <Label name="labTime" look="small" tone="good" />
      </Row>
    </Column>
    <Image name="imgFly" size={62} pin={{ centreX: 0, centreY: 0 }} hidden />
  </Window>
))
