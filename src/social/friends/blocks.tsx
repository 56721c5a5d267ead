/*
 * Lays out one player's row, shared by the lists of friends, applicants, strangers and banned
 * players. `is` names the class that runs the row, and the children are the buttons at its end, so
 * lists differ in these two only.
 */
import type { Child } from '../../engine/jsx/jsx-runtime'
import { Column, Head, Label, Row } from '../../ui/blocks'

/** `drawPlayer` fills it with the player's name, power and last login; buttons stand beside it */
export function PlayerBox({ is, children }: { is: string; children?: Child }) {
  return (
    <Row name="player" is={is} on="row" height={122} gap={12} padding={[4, 16, 8, 14]}>
      <Head size={88} />
      <Column grow gap={0}>
        <Row gap={10}>
          <Label name="labName" look="strong" size={24} grow />
          <Label name="labLogin" look="small" size={20} align="right" width={140} />
        </Row>
        <Row gap={10}>
          <Label name="labPower" tone="power" size={22} width={150} />
          <Label name="labStage" look="small" grow />
        </Row>
      </Column>
      {children}
    </Row>
  )
}
