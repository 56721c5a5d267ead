import { prefab } from '../../../engine/jsx/prefab'
import { Button, Buttons, Column, FILLED, Image, Label, Layer, List, Row, Window } from '../../../ui/blocks'
import { attributeRow, TipsFrame } from '../../tips/frames'
import { Energy, LawBox, SkillWords } from '../blocks'
import { LineUpOfPowers } from '../lineUp/frame'

const group = (name: string, title: 'role.totalAttributes' | 'beauty.allFetters') => (
  <Column>
    <Label text={title} look="strong" />
    <Layer height={200}>
      <List name={`list${name}`} gap={6} cell={attributeRow} pin={FILLED} />
      <Label name={`lbNo${name}`} text="common.empty" tone="inkQuiet" align="centre" hidden />
    </Layer>
  </Column>
)

const buttons = (
  <Buttons name="btnNode">
    <Button name="btnPY" text="beauty.raise" />
    <Button name="btnChange" text="beauty.change" means="forward" />
  </Buttons>
)

/** Layouts of the windows that have an id. Further windows of the same classes use them, too. */
export default [
  prefab('gui/godton/second/PowerLineUp', () => (
    <LineUpOfPowers
      cell="BeautyBattleItem"
      about={<Label name="labLevel" look="small" size={20} align="centre" width={124} />}
      marks={(slot) => (
        <Column name={`item${slot}`} is="BeautyModelItem" gap={0} align="centre">
          <Energy />
          <Label name="labRound" look="small" size={20} />
        </Column>
      )}
    />
  )),
  prefab('gui/godton/second/PowerStrip', () => (
    <Row name="BeautyBattleComp" is="BeautyBattleComp" gap={8} with={{ XButton: {} }}>
      {[1, 2, 3, 4, 5].map((slot) => (
        <Image name={`imgPower${slot}`} size={64} />
      ))}
    </Row>
  )),
  prefab('gui/godton/second/PowerTips', () => <TipsFrame skills={[<SkillWords dark />, <LawBox />, buttons]} />),
  prefab('gui/godton/second/PowerGains', () => (
    <Window title="role.totalAttributes">
      {group('Attr', 'role.totalAttributes')}
      {group('Fetter', 'beauty.allFetters')}
    </Window>
  )),
]
