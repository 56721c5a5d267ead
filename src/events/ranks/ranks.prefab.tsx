/*
 * Builds the prefabs of the ranking windows, mainly from the layouts in blocks.tsx. Three share
 * `race`, which uses one item component for the list and for the player's own row. The tower
 * differs: its own row is a `RankRow` with an image and a number for the move laid over it, and
 * its tools hold a description and a banner that starts hidden. Each prefab is stored under a
 * path, which a view names as TowerLogsView does in its `_prefabURL`.
 */
import { prefab } from '../../engine/jsx/prefab'
import { PlaceChange, RankRow } from '../../ranks/blocks'
import { awardsWindow } from '../../ranks/ranks.prefab'
import {
  FILLED,
  Image,
  ImageButton,
  Knob,
  Label,
  Layer,
  Page,
  PanelHolder,
  PictureTabs,
  RichText,
  Row,
} from '../../ui/blocks'
import { RaceRow, RaceView } from './blocks'

/**
 * Shared by three prefabs and left without an image here.
 */
const scene = <Image name="bg" width={720} height={366} pin={{ top: 0 }} />
const tools = (
  <Layer height={72} pin={{ left: 0, right: 0, top: 0 }}>
    <ImageButton name="imgTitle" fitted width={300} height={64} pin={{ centreX: 0, top: 4 }} />
    <Knob name="btnHelp" sign="help" size={60} pin={{ right: 14, top: 8 }} />
  </Layer>
)

const race = (path: string, item: string, figure: string) =>
  prefab(path, () => (
    <RaceView
      row={<RaceRow name="rank" is={item} />}
      own={<RaceRow name="myRank" is={item} own />}
      figure={figure}
      height={350}
      scene={scene}
      tools={tools}
    />
  ))

/**
 * The numbers are types of rankings, as in the keys 'rank.tab34' to 'rank.tab61' of words.ts. Each
 * type has its own panel, hidden at first, and a type missing from this list has no panel to show.
 */
const page = prefab('gui/yunying/RakingActPage', () => (
  <Page place="maples" bare back="btnClose" foot={<PictureTabs name="listTab" is="RakingActTab" />}>
    <Layer grow>
      {[34, 35, 36, 53, 56, 61].map((type) => (
        <PanelHolder name={`panel${type}`} is="SawingLogsView" pin={FILLED} hidden />
      ))}
    </Layer>
  </Page>
))

// ---------------------------------------------------------------- the tower's

const tower = prefab('gui/welfare/TowerLogsView', () => (
  <RaceView
    row={<RaceRow name="rank" is="TowerLogsItem" />}
    own={
      <Layer height={116}>
        <RankRow name="ownRow" own pin={{ left: 0, right: 0 }} />
        <Row gap={2} pin={{ right: 20, top: 4 }}>
          <Image name="imgMove" size={30} />
          <RichText name="labMove" look="small" />
        </Row>
      </Layer>
    }
    figure="SawingModelItem"
    height={350}
    scene={<Image image="yunying33_0#bg_21" width={720} height={366} pin={{ top: 0 }} />}
    tools={[
      <Label name="labDec" look="light" size={21} align="centre" pin={{ left: 200, right: 20, top: 12 }} />,
      <Row name="boxBanner" on="toast" gap={10} padding={[10, 30, 12, 30]} pin={{ centreX: 0, top: 120 }} hidden>
        <Image name="imgBanner" size={44} />
        <Label name="labBanner" look="golden" size={30} />
      </Row>,
    ]}
  />
))

export default [
  race('gui/yunying/Yunying27_1', 'ChongBanItem', 'ChongBanModelItem'),
  race('gui/yunying/Yunying33_1', 'ChongBanItem', 'ChongBanModelItem'),
  race('gui/welfare/SawingLogsView', 'SawingLogsItem', 'SawingModelItem'),
  tower,
  page,
  prefab('gui/yunying/SawingLogsTip', () => <PlaceChange />),
  awardsWindow('gui/yunying/RankAwardsWin'),
]
