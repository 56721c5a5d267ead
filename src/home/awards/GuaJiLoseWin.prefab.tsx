/*
 * Lays out the panel for a lost wave: a dark layer over the whole page that is itself a button,
 * and above it a column with title, advice, hints and the way back. `labAnswer` and `btnAdvice`
 * start hidden, and GuaJiLoseWin shows them when it has advice to give.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Button, Column, FILLED, Holder, Label, Layer, List, placed, Toggle } from '../../ui/blocks'

/**
 * Cell of `upList`, one for each hint; the custom sprite size keeps it at 104 by 92 whatever image
 * it gets.
 */
const hint = <Holder name="hint" is="LoseUpCombatItem" width={104} height={92} with={{ Sprite: { size: 'custom' } }} />

/** Lies over the home page; the battle behind stays visible. */
export default prefab('gui/fight/GuaJiLoseWin', () =>
  placed({ pin: FILLED }, 'defeat', { Layout: {}, BlockInput: {} }, [
    <Layer name="SpriteSplash" fill="#04080cb0" pin={FILLED} with={{ BaseButton: {} }} />,
    <Column width={620} gap={20} align="centre" pin={{ centreY: 60 }}>
      <Holder name="titleNode" width={600} height={200} />
      <Label name="labAnswer" look="golden" align="centre" hidden />
      <Button name="btnAdvice" means="agree" hidden />
      <Column name="hintNode" on="glass" width={600} gap={10} align="centre">
        <Label text="home.stronger" look="golden" align="centre" />
        <List name="upList" horizontal centre gap={14} cell={hint} width={560} height={100} />
      </Column>
      <Toggle name="tgAuto" text="home.muteDefeat" light />
      <Button name="btnBack" text="home.again" means="forward" />
      <Label name="bactTime" look="lightSmall" align="centre" />
    </Column>,
  ]),
)
