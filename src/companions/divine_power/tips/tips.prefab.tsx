/*
 * Lays out three tip windows from shared frames. Each frame gets just what is special to divine
 * powers: skill and law blocks, the energy block, or the keys of a title and an empty text.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { SkillTipsFrame } from '../../../partners/skills/SkillTipsFrame'
import { AttributesFrame, TipsFrame } from '../../tips/frames'
import { Energy, LawBox, SkillWords } from '../blocks'

export default [
  prefab('gui/godton/BeautyTipsWin', () => <TipsFrame skills={[<SkillWords dark />, <LawBox />]} />),
  prefab('gui/godton/BeautySkillTipsWin', () => <SkillTipsFrame about={<Energy />} />),
  prefab('gui/godton/BeautyAttrWin', () => <AttributesFrame title="role.totalAttributes" none="beauty.noneFights" />),
]
