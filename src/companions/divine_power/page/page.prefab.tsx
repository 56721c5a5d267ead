import { Currency } from '../../../app/items/GlobalConst'
import { SAND } from '../../../app/items/things'
import { prefab } from '../../../engine/jsx/prefab'
import { Entrance } from '../../../ui/blocks'
import { CompanionPageFrame, CompanionPanelFrame } from '../../page/frames'
import { SkillWords } from '../blocks'

export default [
  prefab('gui/godton/GodtonInfoPage', () => (
    <CompanionPageFrame
      title="cards.beauty"
      costs={[Currency.LingQi, SAND]}
      image="godton01_bg#bg"
      panel="GodtonInfoPanel"
      prefab="gui/godton/GodtonInfoPanel"
    />
  )),
  prefab('gui/godton/GodtonInfoPanel', () => (
    <CompanionPanelFrame
      cell="GodtonBaseItem"
      hasLevels
      canReset
      height={614}
      entrances={[
        <Entrance name="btnFetter" icon="knot" text="beauty.fetter" size={66} />,
        <Entrance name="btnLh" icon="brush" text="beauty.portrait" size={66} />,
      ]}
      skills={<SkillWords energy boxed />}
      second={{ levels: 'beauty.dj', text: 'beauty.fz', panel: 'RulePanel', prefab: 'gui/faze/RulePanel' }}
    />
  )),
]
