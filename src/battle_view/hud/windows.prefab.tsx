import { prefab } from '../../engine/jsx/prefab'
import { Column, Holder, Image, Label, placed, Row, Window } from '../../ui/blocks'

const matrices = prefab('gui/fight/BattleMatrixWin', () => (
  <Window title="fight.matrices" width={500}>
    <Column name="NodeCon" gap={10}>
      <Row name="itemNode" on="row" height={92} gap={16}>
        <Image name="iconSprite" size={72} />
        <Label name="labIcon" look="strong" grow />
      </Row>
    </Column>
  </Window>
))

/** dark silk across the screen, the boss before it */
const intro = prefab('gui/fight/BossIntroWin', () =>
  placed({ width: 720, height: 760 }, 'boss', { Layout: {}, BlockInput: {} }, [
    <Image image="gui/fight/img/battle#banner" width={720} height={300} pin={{ centreY: -30 }} />,
    // as large as they are drawn: some are wide, some have short names
    <Holder name="imgBoss" with={{ Sprite: { size: 'trimmed' } }} pin={{ centreY: 40 }} />,
    <Holder name="imgName" with={{ Sprite: { size: 'trimmed' } }} pin={{ bottom: 50 }} />,
  ]),
)

export default [matrices, intro]
