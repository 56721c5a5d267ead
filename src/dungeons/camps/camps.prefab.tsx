/*
 * Lays out the camps' page, result window and award list. Names such as `labTime`, `listView` and
 * `rlist` are those by which the classes find their nodes, and `floor` and `is` name registered
 * cell classes, so a rename has to be made on both sides.
 */
import { prefab } from '../../engine/jsx/prefab'
import { RankBox } from '../../ranks/blocks'
import { Label, Layer, List, Rewards, Row, Window } from '../../ui/blocks'
import { LadderScreen, NextFight } from '../ladder/blocks'

const page = prefab('gui/camps/TowerCampPage', () => (
  <LadderScreen
    floor="TowerCampItem"
    place="camp"
    pay="copy.paySweeps"
    head={
      <Layer height={280}>
        <Layer name="btnDays" on="pill" width={352} height={54} pin={{ left: 14, bottom: 22 }} with={{ XButton: {} }}>
          <Label name="labTime" look="light" size={21} align="centre" pin={{ left: 12, right: 12, centreY: 1 }} />
        </Layer>
        <RankBox pin={{ right: 14, top: 8 }} />
      </Layer>
    }
  />
))

const won = prefab('gui/camps/TowerCampSuccWin', () => <NextFight />)

/**
 * Serves as the cell of the list below; `TowerCampAwardItem` fills it for each barrier.
 */
const award = (
  <Row name="award" is="TowerCampAwardItem" on="row" height={116} gap={14} padding={[0, 14, 6, 18]}>
    <Label name="labIndex" look="heading" size={27} width={100} />
    <Rewards name="rlist" width={370} step={6} centre={false} grow />
  </Row>
)

const awards = prefab('gui/camps/TowerCampWin', () => (
  <Window title="copy.sweepAwards">
    <List name="listView" cell={award} height={700} />
  </Window>
))

export default [page, won, awards]
