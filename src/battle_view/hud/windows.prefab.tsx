import { prefab } from '../../engine/jsx/prefab'
import { Column, Image, Label, placed, Row, Window } from '../../ui/blocks'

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
    <Image image="gui/fight/img/battle#banner" width={720} height={300} pin={{ centerY: -30 }} />,
    <Image name="imgBoss" width={620} height={560} pin={{ centerY: 40 }} />,
    <Image name="imgName" width={420} height={110} pin={{ bottom: 60 }} />,
  ]),
)

export default [matrices, intro]
