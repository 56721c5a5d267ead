import { prefab } from '../../../engine/jsx/prefab'
import { SkillTipsFrame } from '../../../partners/skills/SkillTipsFrame'
import { Label, Layer, Row } from '../../../ui/blocks'
import { AttributesFrame, TipsFrame } from '../../tips/frames'
import { Energy, SkillWords } from '../blocks'

const law = (
  <Row name="boxLaw" on="glass" height={60} gap={10} padding={[4, 20, 6, 20]} hidden>
    <Label text="beauty.fz" look="light" />
    <Label name="labLawLv" look="golden" grow />
    <Layer name="labLabSkill" width={150} height={48} with={{ XButton: {} }}>
      <Label name="xtxt" text="beauty.preview" look="link" tone="lightGood" align="center" />
    </Layer>
  </Row>
)

export default [
  prefab('gui/godton/BeautyTipsWin', () => <TipsFrame skills={[<SkillWords dark />, law]} />),
  prefab('gui/godton/BeautySkillTipsWin', () => <SkillTipsFrame about={<Energy />} />),
  prefab('gui/godton/BeautyAttrWin', () => <AttributesFrame title="role.totalAttributes" none="beauty.noneFights" />),
]
