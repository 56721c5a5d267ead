import { prefab } from '../../engine/jsx/prefab'
import { Column, Label, Row, Window } from '../../ui/blocks'
import { qualityOf } from '../../ui/theme'
import { QUALITIES } from './qualities'

export default prefab('gui/companions/QualityTipsWin', () => (
  <Window title="tips.pinzhi">
    <Row on="panel" justify="center" gap={22} height={72}>
      {QUALITIES.map((level) => (
        <Label name={`labQua${level}`} sign={qualityOf(level + 1).name} look="strong" />
      ))}
    </Row>
    <Column gap={8}>
      <Label name="labPrompt" text="beauty.qualityPrompt" lines={5} />
    </Column>
  </Window>
))
