import { prefab } from '../../../engine/jsx/prefab'
import { Label, RichText, Tip } from '../../../ui/blocks'
import { Energy } from '../blocks'
import { LineUpOfPowers } from './frame'

const ACTIVE = 3

export default [
  prefab('gui/godton/BeautyBattleWin', () => (
    <LineUpOfPowers
      cell="GodtonBattleItem"
      marks={(slot) => slot <= ACTIVE && <Energy name={`nodeEnergy${slot}`} label={`labEnergy${slot}`} />}
    />
  )),
  prefab('gui/godton/GodtonInfoTipsWin', () => (
    <Tip>
      <Label text="beauty.lineUp" look="lightStrong" size={30} align="centre" />
      <RichText name="labInfo" look="light" />
    </Tip>
  )),
]
