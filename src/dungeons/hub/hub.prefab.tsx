/*
 * Lays out the dungeons' page and list as two prefabs. The page gets one `ModeCard` for each id in
 * `MODES`, and the list uses `entry` as its cell. The cells' code finds the parts by the names
 * given here, so a renamed part must be renamed there too. Parts marked `hidden` wait until that
 * code shows them.
 */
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

/** rows of the table; closed ones are placed behind the others */
const MODES = [
  1001, 1003, 1007, 1011, 1002, 1015, 1012, 1008, 1004, 1016, 1019, 1013, 1010, 1006, 1009, 1014, 1005, 1017, 1018,
] as const
/** size of cells with nothing to do today; the others have the full width */
const CARD = { width: 333, height: 122 } as const

/**
 * The page looks for `N` plus the row's id, such as `N1003`. A row without a card is passed over,
 * and a card without a row is never configured.
 */
function ModeCard({ id }: { id: number }) {
  return (
    <Layer name={`N${id}`} is="CopyPageItem" on="lacquer" padding={[0, 0, 0, 0]} {...CARD} with={{ BaseButton: {} }}>
      <Image name="imgInfo" image={`copy1#mode_${id}`} width={311} height={112} pin={{ right: 5, centreY: 0 }} />
      <Holder name="compRole" is="RoleImage" width={2} height={2} pin={{ right: 76, bottom: 12 }} hidden />
      <Image name="imgPress" image="copy1#mode_press" pin={FILLED} hidden />
      <Column gap={4} align="start" pin={{ left: 22, centreY: 0 }}>
        <Label name="labName" look="lightStrong" size={34} />
        <Layer name="infoBox">
          <RichText name="labInfo" look="light" size={21} />
        </Layer>
      </Column>
      <Image name="imgLock" image="common1#head_lock" size={44} pin={{ right: 12, top: 10 }} hidden />
      <Layer name="imgTag" width={96} height={40} pin={{ right: 10, top: 10 }} hidden>
        <Image image="skin#flag" sliced pin={FILLED} />
        <Label name="labTag" look="light" size={21} align="centre" pin={{ left: 4, right: 4, centreY: 0 }} />
      </Layer>
      <Holder name="infoNode" width={40} height={40} pin={{ right: 6, top: 6 }} />
    </Layer>
  )
}

/**
 * All cards start in `restBox`, and the page moves those with something to do to `todayBox`. It
 * reads the cards once in this order, which decides between cards with an equal `place`, as the
 * sort is stable.
 */
const hub = prefab('gui/copy/CopyPage', () => (
  <Page place="cave" bare>
    <Scroll>
      <Column gap={10} padding={[16, 22, 24, 22]}>
        <Column name="todayBox" gap={10} />
        <Grid name="restBox" columns={2} gap={10}>
          {MODES.map((id) => (
            <ModeCard id={id} />
          ))}
        </Grid>
      </Column>
    </Scroll>
  </Page>
))

/**
 * `lockNode` and `infoNode` are two faces of the cell, shown one at a time, so both need a label
 * for the name. `levelNode` and the lower `labInfo` share a place, which is why the code fills
 * just one of them.
 */
const entry = (
  <Layer name="mode" is="CopyListItem" height={150}>
    <Layer name="btn" on="row" pin={FILLED} with={{ BaseButton: {} }}>
      <Image name="imgInfo" width={212} height={119} pin={{ right: 12, centreY: 2 }} />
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
    <List name="listView" cell={entry} height={730} />
  </Window>
))

export default [hub, list]
