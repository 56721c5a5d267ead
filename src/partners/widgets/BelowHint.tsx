import { Holder, Image, Label, Row } from '../../ui/blocks'

const MIDDLE = {
  on: 'nameRibbon',
  height: 56,
  pin: { centerX: 0, bottom: -8 },
  padding: [0, 62, 6, 62],
} as const
/** over the icons of a list's entries */
const ASIDE = { on: 'pill', height: 46, pin: { left: 0, bottom: 2 }, padding: [0, 12, 0, 14] } as const

/** Lies over the lower edge of a list; `drawBelowHint` fills it. `aside`: at its left end, where it hides no words. */
export function BelowHint({ aside }: { aside?: boolean }) {
  return (
    <Row name="nodeHint" gap={4} {...(aside ? ASIDE : MIDDLE)} hidden>
      <Holder name="nodeHintGlow" width={2} height={2} pin={{ centerX: 0, centerY: 0 }} />
      <Label name="labHint" look="golden" size={24} />
      <Image image="skin#arrowDown" width={36} height={28} />
    </Row>
  )
}
