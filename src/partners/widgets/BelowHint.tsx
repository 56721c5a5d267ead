import { Holder, Image, Label, Row } from '../../ui/blocks'

const MIDDLE = {
  on: 'nameRibbon',
  height: 56,
  pin: { centreX: 0, bottom: -8 },
  padding: [0, 62, 6, 62],
} as const
/** half in the gap below the list, so that no icon is covered that can be seen */
const ASIDE = { on: 'pill', height: 38, pin: { left: 0, bottom: -13 }, padding: [0, 12, 0, 14] } as const

/** Lies over the lower edge of a list; `drawBelowHint` fills it, a tap leads there. `aside`: at its left end, where it hides no words. */
export function BelowHint({ aside }: { aside?: boolean }) {
  return (
    <Row name="nodeHint" gap={4} {...(aside ? ASIDE : MIDDLE)} hidden with={{ BaseButton: {} }}>
      <Holder name="nodeHintGlow" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
      <Label name="labHint" look="golden" size={aside ? 22 : 24} />
      <Image image="skin#arrowDown" width={aside ? 30 : 36} height={aside ? 23 : 28} />
    </Row>
  )
}
