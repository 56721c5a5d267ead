/*
 * Lays out a row of two boxes, hidden at first, whose parts are numbered alike: `boxSkill2` holds
 * `imgSkill2` and `lbSkill2`.
 */
import { FILLED, Image, Label, Layer, Row } from '../../ui/blocks'

/** Two skills by name; `drawSkillBoxes` fills them. */
export function SkillBoxes() {
  return (
    <Row name="skillsNode" gap={8} height={32}>
      {[1, 2].map((box) => (
        <Layer name={`boxSkill${box}`} width={118} height={32} hidden>
          <Image name={`imgSkill${box}`} pin={FILLED} />
          <Label name={`lbSkill${box}`} look="lightSmall" size={20} align="centre" pin={{ left: 10, right: 10 }} />
        </Layer>
      ))}
    </Row>
  )
}
