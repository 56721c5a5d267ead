/*
 * Lays out the window that `QualityTipsWin` fills. Both build the `labQua` names from `QUALITIES`,
 * so the labels match. The prompt given here stays for kinds that bring none.
 */
import { getQualityName } from '../../app/cfg/basics'
import { prefab } from '../../engine/jsx/prefab'
import { Column, Label, Row, Window } from '../../ui/blocks'
import { QUALITIES } from './qualities'

export default prefab('gui/companions/QualityTipsWin', () => (
  <Window title="tips.pinzhi">
    <Row on="panel" justify="centre" gap={22} height={72}>
      {QUALITIES.map((level) => (
        <Label name={`labQua${level}`} sign={getQualityName(level)} look="strong" />
      ))}
    </Row>
    <Column gap={8}>
      <Label name="labPrompt" text="beauty.qualityPrompt" lines={5} />
    </Column>
  </Window>
))
