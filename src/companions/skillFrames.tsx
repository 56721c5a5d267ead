import { type Placed, Row, SkillIcon } from '../ui/blocks'

const PLACES = [0, 1, 2, 3, 4] as const

/** Skills of a fairy or matrix in a row; `drawSupportSkills` fills it. */
export function SupportSkills({ size = 84, ...props }: Placed & { size?: number }) {
  return (
    <Row justify="center" gap={16} height={size + 8} {...props}>
      {PLACES.map((place) => (
        <SkillIcon name={`sk${place}`} size={size} />
      ))}
    </Row>
  )
}
