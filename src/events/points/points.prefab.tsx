/*
 * Builds the layout for awards earned with points: a panel with the current points and the prize
 * box, above a list of targets that takes the remaining height. Path and cell component are
 * parameters, so one layout can serve several events.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Column, Label, List, Rewards, Row, TaskRow } from '../../ui/blocks'
import { EventView } from '../blocks'

/**
 * Layout of awards for points. `is` names the component of the cells, which use `labDesc`, `listAward`, `btnGet` and `imgGot`.
 */
export const pointsView = (path: string, is: string) =>
  prefab(path, () => (
    <EventView>
      <Row on="panel" gap={14} padding={[8, 18, 6, 18]}>
        <Column width={150} gap={2}>
          <Label text="events.points" look="small" align="centre" />
          <Label name="labPoints" look="heading" size={34} tone="power" align="centre" />
        </Column>
        <Column name="boxPrizes" gap={0} grow>
          <Label text="events.mayWin" look="small" align="centre" />
          <Rewards name="listPrizes" step={5} />
        </Column>
      </Row>
      <List name="listView" cell={<TaskRow name="target" is={is} value="" lines={1} />} grow />
    </EventView>
  ))

/**
 * The cell is given by name, so it has to match the name registered in PointsView.ts.
 */
export default [pointsView('gui/yunying/Yunying34_1', 'WeekPrayTargetItem')]
