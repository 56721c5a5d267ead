// What the windows of several expeditions share.
import { FacingTeams } from '../formations/panels/blocks'
import { Button, Buttons, Column, Label, Rewards, Toggle, Window } from '../ui/blocks'
import type { Word } from '../ui/blocks/texts'

interface FoesProps {
  title: Word
  /** the panel that knows who is wounded there */
  teams: Parameters<typeof FacingTeams>[0]['is']
  award: Word
  skip: Word
}

/** Who stands in the way, what he brings, and the fight against him. */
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
