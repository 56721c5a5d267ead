// Blocks that the windows of several dungeons share.
import { FacingTeams } from '../formations/panels/blocks'
import { Button, Buttons, Column, Label, Rewards, Toggle, Window } from '../ui/blocks'
import type { Word } from '../ui/blocks/texts'

interface FoesProps {
  title: Word
  /** class of the panel that shows the team's wounds */
  teams: Parameters<typeof FacingTeams>[0]['is']
  award: Word
  skip: Word
}

/** The enemies, the awards, and the button for the fight. */
export function FoesWindow({ title, teams, award, skip }: FoesProps) {
  return (
    <Window title={title} gap={14}>
      <FacingTeams is={teams} name="formatPanel" />
      <Column on="panel" gap={6}>
        <Label text={award} look="small" align="centre" />
        <Rewards name="listAward" step={4} />
      </Column>
      <Toggle name="tgSkip" text={skip} />
      <Buttons>
        <Button name="btnFormat" text="climb.lineUp" means="neutral" />
        <Button name="btnGo" text="copy.tz" means="danger" />
      </Buttons>
    </Window>
  )
}
