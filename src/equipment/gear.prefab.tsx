/*
 * Builds six confirmation windows from one layout, in which the current and the next item stand on
 * either side of an arrow, above a cancel and a confirm button.
 */
import { prefab } from '../engine/jsx/prefab'
import { Button, Buttons, Image, Item, RichText, Row, Window } from '../ui/blocks'

/**
 * Both items get these options, which keep their scale at 1 and turn their taps off.
 */
const QUIET = { BaseItem: { itemScale: 1, canClick: false } }

/** window that asks before a piece moves from one wearer to another */
const replace = (path: string) =>
  prefab(path, () => (
    <Window title="equip.replaceTitle" open>
      <RichText name="labContent" look="strong" align="centre" />
      <Row justify="centre" gap={36} height={140}>
        <Item name="itemNow" with={QUIET} />
        <Image image="skin#arrowNext" width={64} height={44} />
        <Item name="itemNext" with={QUIET} />
      </Row>
      <Buttons>
        <Button name="btnCancel" text="common.cancel" means="neutral" />
        <Button name="btnSure" text="common.sure" means="forward" />
      </Buttons>
    </Window>
  ))

/**
 * A name added here becomes one more window under gui/equip, with the same control names as the
 * others.
 */
export default [
  'SoulReplaceWin',
  'FlameReplaceWin',
  'PlaidReplaceWin',
  'ArtifaceReplaceWin',
  'SpiritReplaceWin',
  'BeastSoulReplaceWin',
].map((view) => replace(`gui/equip/${view}`))
