// The bars and names over a unit. They have no layout, since ten of them change in every frame.
import type { SavedComponents } from '../../engine/jsx/components'
import type { Child, SavedNode } from '../../engine/jsx/jsx-runtime'
import { prefab } from '../../engine/jsx/prefab'
import { imageRef } from '../../ui/blocks/refs'
import { type LabelProps, labelOf } from '../../ui/blocks/texts'

const LENGTH = 86
/** the bars make room for the sign of the unit's race */
const ASIDE = 8

interface PutProps extends SavedComponents {
  name: string
  x?: number
  y?: number
  size?: readonly [width: number, height: number]
  hidden?: boolean
  components?: SavedNode['components']
  children?: Child
}

function Put({ x = 0, y = 0, size = [0, 0], ...props }: PutProps): SavedNode {
  return { ...(<node size={size} {...props} />), position: [x, y] }
}

interface BarProps {
  name: string
  image: string
  y?: number
  width?: number
  height?: number
  hidden?: boolean
}

function Bar({ image, width = LENGTH, height = 10, y = 0, ...props }: BarProps) {
  const Sprite = {
    frame: imageRef(`gui/fight/img/battle#${image}`),
    mode: 'filled',
    fillFrom: 'left',
    size: 'custom',
  } as const
  return <Put x={ASIDE} y={y} size={[width, height]} Sprite={Sprite} {...props} />
}

function Words({ name, y, ...look }: { name: string; y: number } & LabelProps) {
  return <Put name={name} y={y} size={[150, 24]} Label={labelOf({ align: 'centre', ...look })} />
}

const unitBar = prefab('gui/fight/UnitTopUIView', () => (
  <node name="UnitTopUIView" size={[110, 44]} components={{ UnitTopUIView: {} }}>
    {/* only what lies deeper keeps its place */}
    <Put name="the bar">
      <Words name="nameLab" y={19} look="lightSmall" size={20} />
      <Put name="hpNode">
        <Bar name="hpMask0" image="prog_bg" width={LENGTH + 6} height={15} />
        <Bar name="hpMask3" image="prog_shadow_xl2_g3" />
        {/* pale until it is known whose it is */}
        <Bar name="hpMask1" image="prog_shadow_xl2_g3" />
        <Bar name="spMask" image="prog_shield" y={3} height={7} hidden />
        <Put name="hpBackupNode" y={-10} hidden>
          <Bar name="the ground" image="prog_bg" height={9} />
          <Bar name="hpBackup" image="prog_backup" height={5} />
        </Put>
        <Put name="the race" x={-82} y={-3}>
          <Put name="ImgZhiYe" x={36} y={4} size={[26, 26]} Sprite={{ size: 'custom' }} />
        </Put>
      </Put>
    </Put>
  </node>
))

const torchTip = prefab('gui/fight/BattleTips', () => (
  <node name="BattleTips" size={[110, 110]} components={{ BattleTips: {} }}>
    <Put name="the signs">
      {/* side by side: above them lies the bar of divine powers */}
      <Put name="SpriteItem" x={-54} y={165} size={[114, 114]} Sprite={{ size: 'custom' }} />
      <Put
        name="Label"
        x={18}
        y={165}
        size={[104, 34]}
        Sprite={{ size: 'custom' }}
        components={{ RdComp: { isSmall: true } }}
      />
    </Put>
  </node>
))

export default [unitBar, torchTip]
