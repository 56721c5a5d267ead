/*
 * Lays out the window of records as one scrolling list, with a mark for when it is empty.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Column, EmptyMark, Label, Layer, List, RichText, Row, Window } from '../../../ui/blocks'

/**
 * One cell serves both kinds of row: `PrayTreeRecordItem` shows either `imgTime` or `labContent`.
 * Their heights differ, hence `uneven` on the list.
 */
const line = (
  <Column name="record" is="PrayTreeRecordItem" gap={0} padding={[5, 12, 5, 12]}>
    <Row name="imgTime" on="panel" height={42} justify="centre" padding={[0, 20, 4, 20]}>
      <Label name="labTime" look="strong" size={22} align="centre" />
    </Row>
    <RichText name="labContent" size={21} />
  </Column>
)

const records = prefab('gui/yunying/PrayTreeRecordWin', () => (
  <Window title="draws.records" blank>
    <Layer height={620}>
      <List name="listView" cell={line} uneven gap={0} pin={{ left: 0, right: 0, top: 0, bottom: 0 }} />
      <EmptyMark name="imgNull" text="draws.noRecords" />
    </Layer>
  </Window>
))

export default records
