// Short messages above all views.
import { prefab } from '../../engine/jsx/prefab'
import { FILLED, Icon, Image, Label, placed, RichText, Row, skin } from '../blocks'

/**
 * `ToastComp` finds `img_icon` and `lab_content` by these names, so rename them on both sides. It
 * shows the icon in any case, so the scroll stays when a toast brings no icon of its own.
 */
const toast = prefab('gui/common/Toast', () => (
  <Row name="Toast" is="ToastComp" on="toast" minHeight={56} minWidth={450} padding={[8, 64, 8, 64]} justify="centre">
    <Row name="boxNode" gap={8}>
      <Icon name="img_icon" icon="scroll" size={38} />
      <RichText name="lab_content" look="light" />
    </Row>
  </Row>
))

/**
 * The name serves as node name and as component name, so it must be one that RollTips.ts
 * registers. Both components write to `img_Cost` and `lab_content`, which is why they can share
 * this layout.
 */
const rollTip = (name: string) => (
  <Row name={name} is={name} gap={6} height={36} padding={[0, 30, 0, 30]}>
    <Row name="boxNode" gap={6}>
      <Image name="img_Cost" size={36} />
      <Label name="lab_content" look="lightStrong" tone="golden" />
    </Row>
  </Row>
)

const cost = prefab('gui/common/CostRollTip', () => rollTip('CostRollTip'))
const attribute = prefab('gui/common/AttrRollTip', () => rollTip('AttrRollTip'))

const power = prefab('gui/common/CombatUpToast', () =>
  placed({ name: 'CombatUpToast', width: 520, height: 92 }, 'power', { Layout: {}, Sprite: skin('toast') }, [
    // the effect on the root must not take a place in the line
    <Row justify="centre" gap={12} pin={FILLED}>
      <Label text="common.power" look="golden" size={34} />
      <Label name="lab1" digits="power" size={34} />
      <Label name="lab2" digits="powerRise" size={30} />
    </Row>,
  ]),
)

export default [toast, cost, attribute, power]
