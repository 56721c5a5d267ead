/*
 * Lays out the help window and the rebate window. The names labHow, imgBg and labMoney are the
 * ones the window classes look up, so a rename here needs the same rename there.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Column, Image, Label, Window, type Word } from '../../ui/blocks'

/**
 * A block without a name keeps the text given here; labHow is named because VipHelpWin rewrites
 * it.
 */
const line = (title: Word, text: Word, name?: string) => (
  <Column on="panelLight" gap={4} padding={[12, 18, 14, 18]}>
    <Label text={title} look="strong" />
    <Label name={name} text={text} look="body" size={23} lines={4} />
  </Column>
)

export default [
  prefab('gui/recharge/VipHelpWin', () => (
    <Window title="vip.help" gap={12}>
      {line('vip.howTitle', 'vip.how', 'labHow')}
      {line('vip.whatTitle', 'vip.what')}
      {line('vip.keepTitle', 'vip.keep')}
    </Window>
  )),
  prefab('gui/recharge/VipFlPopWin', () => (
    <Window title="vip.rebate" width={640}>
      <Image name="imgBg" width={552} height={640} />
      <Label name="labMoney" look="strong" align="centre" />
    </Window>
  )),
]
