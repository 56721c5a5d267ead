import { prefab } from '../../engine/jsx/prefab'
import {
  Column,
  FILLED,
  Grid,
  Holder,
  Image,
  Label,
  Layer,
  List,
  Page,
  RichText,
  Row,
  Scroll,
  Window,
} from '../../ui/blocks'

/** rows of the table, in the order in which they open */
const MODES = [
  1001, 1003, 1007, 1011, 1002, 1015, 1012, 1008, 1004, 1016, 1019, 1013, 1010, 1006, 1009, 1014, 1005, 1017, 1018,
] as const
/** so high that the next row looks out from under the last one that fits a short phone */
const CARD = { width: 332, height: 186 } as const

function ModeCard({ id }: { id: number }) {
  return (
    <Layer name={`N${id}`} is="CopyPageItem" {...CARD} with={{ BaseButton: {} }}>
      <Image name="imgInfo" image={`copy1#mode_${id}`} {...CARD} pin={FILLED} />
      <Holder name="compRole" is="RoleImage" width={2} height={2} pin={{ right: 84, bottom: 34 }} hidden />
      <Image name="imgPress" image="copy1#mode_press" {...CARD} pin={FILLED} hidden />
      <Label name="labName" look="lightStrong" size={32} pin={{ left: 20, top: 12 }} />
      <Layer name="infoBox" on="glass" height={42} padding={[0, 14, 0, 14]} pin={{ left: 12, bottom: 14 }}>
        <RichText name="labInfo" look="light" size={21} />
      </Layer>
      <Image name="imgLock" image="common1#head_lock" size={52} pin={{ right: 14, top: 12 }} hidden />
      <Layer name="imgTag" width={96} height={40} pin={{ right: 10, top: 10 }} hidden>
        <Image image="skin#flag" sliced pin={FILLED} />
        <Label name="labTag" look="light" size={21} align="center" pin={{ left: 4, right: 4, centerY: 0 }} />
      </Layer>
      <Holder name="infoNode" width={40} height={40} pin={{ right: 6, top: 6 }} />
    </Layer>
  )
}

const hub = prefab('gui/copy/CopyPage', () => (
  <Page place="cave" bare>
    <Scroll>
      <Grid columns={2} gap={12} padding={[16, 22, 24, 22]}>
        {MODES.map((id) => (
          <ModeCard id={id} />
        ))}
      </Grid>
    </Scroll>
  </Page>
))

const entry = (
  <Layer name="mode" is="CopyListItem" height={150}>
    <Layer name="btn" on="row" pin={FILLED} with={{ BaseButton: {} }}>
      <Image name="imgInfo" width={212} height={119} pin={{ right: 12, centerY: 2 }} />
      <Image name="imgPress" size={60} pin={{ loose: true }} hidden />
    </Layer>
    <Column name="lockNode" gap={4} pin={{ left: 24, top: 30 }} width={270}>
      <Label name="labNameLock" look="strong" tone="inkQuiet" />
      <Label name="labTips" look="small" />
      <Image name="imgLock" size={60} pin={{ loose: true }} />
    </Column>
    <Layer name="infoNode" pin={FILLED}>
      <Label name="labName" look="strong" pin={{ left: 24, top: 30 }} />
      <Row name="levelNode" on="pill" height={44} padding={[0, 16, 0, 16]} pin={{ left: 24, top: 74 }}>
        <RichText name="labLevel" look="light" size={21} />
      </Row>
      <RichText name="labInfo" look="small" pin={{ left: 24, top: 80 }} />
    </Layer>
  </Layer>
)

const list = prefab('gui/copy/CopyListWin', () => (
  <Window title="home.copy">
    <List name="listView" cell={entry} height={760} />
  </Window>
))

export default [hub, list]
