/*
 * Lays out the guild task window: the activity bar with its milestones, the task list, the time
 * left and the hidden badge that flies. The `name` of a node is what the window and item classes
 * look it up by, so a renamed node is no longer found by them.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Button, Column, Icon, Image, Item, Label, Layer, List, Progress, Rewards, Row, Window } from '../../ui/blocks'

/**
 * `BAR` is shared by the progress bar and the row of milestones, which keeps their ends in line. A
 * mark is shifted right by half of `MARK`, 35, so its centre stands on the end of its share, where
 * `fillOf` puts the bar at that milestone.
 */
const [BAR, MARK] = [466, 70]

/** each milestone takes an equal share of the bar, and stands at its end */
const milestone = (
  <Layer name="milestone" is="GuildTaskDayActiveItem" grow height={126}>
    <Column width={MARK} gap={2} align="centre" pin={{ right: -MARK / 2, top: 0 }}>
      <Image name="dotImg" size={24} />
      <Item name="itemIcon" step={7} />
      <Label name="numTxt" look="strong" size={21} align="centre" width={MARK} />
    </Column>
  </Layer>
)

/**
 * The template of a list row; `btnAd` and `getSign` start hidden.
 */
const task = (
  <Row name="task" is="GuildTaskItem" on="row" height={146} gap={12} padding={[8, 14, 10, 14]}>
    <Column name="activeNumTxtBg" gap={0} width={70} align="centre">
      <Image image="guild_task#ing_qzls_01" size={54} />
      <Label name="activeNumTxt" look="strong" size={24} align="centre" width={66} />
    </Column>
    <Column grow gap={4}>
      <Label name="lbDec" look="strong" size={25} />
      <Rewards name="listAward" step={7} gap={8} centre={false} self="start" width={300} />
    </Column>
    <Column width={148} gap={2} align="centre">
      <Label name="lbProgress" look="small" align="centre" width={140} />
      <Button name="btnTask" size="row" with={{ ClaimButton: { done: 'getSign' } }} />
      <Button name="btnAd" size="row" text="guild.watch" icon="advert" means="forward" hidden />
      <Image name="getSign" image="common1_zh#img_yilingqu" width={110} height={74} hidden />
    </Column>
  </Row>
)

/**
 * `skeBox` is a child of the window and not of a row, so it can travel from a row to the points
 * label.
 */
export default prefab('gui/guild/GuildTaskWin', () => (
  <Window title="guild.tasks" width={712} gap={12}>
    <Layer on="panel" height={164} padding={[0, 0, 0, 0]}>
      <Label text="guild.active" look="small" size={20} align="centre" width={90} pin={{ left: 6, top: 12 }} />
      <Image image="guild_task#ing_qzls_01" size={54} pin={{ left: 20, top: 40 }} />
      <Label name="dayActiveNumTxt" look="golden" size={30} align="centre" width={84} pin={{ left: 5, top: 102 }} />
      <Progress name="bar" value="" height={14} width={BAR} pin={{ left: 100, top: 21 }} />
      <Row name="dayActiveSpr" gap={0} width={BAR} height={126} pin={{ left: 100, top: 16 }}>
        {milestone}
      </Row>
    </Layer>
    <List name="taskList" cell={task} height={690} empty="common.empty" />
    <Row gap={4} justify="centre" height={40}>
      <Icon icon="limited" size={36} />
      <Label name="lbRefersh" look="small" tone="good" />
    </Row>
    <Layer name="skeBox" width={62} height={62} pin={{ centreX: 0, centreY: 0 }} hidden>
      <Image name="imgQz" size={62} pin={{ left: 0, top: 0 }} />
    </Layer>
  </Window>
))
