/*
 * Builds the windows for choosing a partner from one shared layout, so that they differ only in
 * texts and list cell. `PickPartnerWin` reaches the nodes by name, for example `listView`,
 * `btnCarry` and `imgNothing`, so a renamed node must be renamed there too.
 */
import { prefab } from '../../engine/jsx/prefab'
import { RaceSelector } from '../../items/widgets/RaceSelector'
import { FormatCell } from '../../partners/cells/FormatCell'
import { Button, Buttons, EmptyMark, FILLED, Image, Item, Label, Layer, List, Row, Window } from '../../ui/blocks'
import type { Word } from '../../ui/blocks/texts'

interface PickProps {
  title: Word
  /** text until a partner is chosen */
  prompt: Word
  /**
   * Text of `btnDump`, the button by which the member leaves.
   */
  dump: Word
  carry: Word
  /**
   * Class name of the list cells, `PartnerFormatItem` if absent. The window for growth passes
   * `PartnerVibeItem`, the name under which that class is registered, so both strings must agree.
   */
  cell?: string
}

/** Layout of a window with a member, the chosen partner, and the list to choose from. */
const pickWindow = (path: string, { title, prompt, dump, carry, cell = 'PartnerFormatItem' }: PickProps) =>
  prefab(path, () => (
    <Window title={title} width={668} gap={12}>
      <Row on="panel" justify="centre" gap={28} padding={[14, 20, 16, 20]}>
        <Item name="itemPrev" step={1} />
        <Image image="skin#arrowNext" width={60} height={40} />
        <Item name="itemNext" step={1} />
      </Row>
      <Label name="labTips" text={prompt} tone="inkQuiet" align="centre" lines={2} />
      <RaceSelector name="compSelector" />
      <Layer height={420}>
        <List
          name="listView"
          columns={4}
          gap={[4, 10]}
          cell={<FormatCell name="partner" is={cell} picked />}
          pin={FILLED}
        />
        <EmptyMark name="imgNothing" text="cards.noPartner" pin={{ top: 40 }} />
      </Layer>
      <Buttons>
        <Button name="btnDump" text={dump} means="neutral" />
        <Button name="btnCarry" text={carry} means="forward" />
      </Buttons>
    </Window>
  ))

/**
 * The prompts given here are the first texts of `labTips`, and window code can replace them.
 */
export default [
  pickWindow('gui/partner/PartnerExchangeWin', {
    title: 'cards.exchange',
    prompt: 'cards.exchange_prompt1',
    dump: 'cards.leave',
    carry: 'cards.exchangeNow',
  }),
  pickWindow('gui/partner/PartnerVibesWin', {
    title: 'cards.vibe',
    prompt: 'cards.vibePrompt',
    dump: 'cards.leave',
    carry: 'cards.vibeNow',
    cell: 'PartnerVibeItem',
  }),
]
