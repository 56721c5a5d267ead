import { type Placed, Row, SkillIcon } from '../ui/blocks'

const PLACES = [0, 1, 2, 3, 4] as const

/** The skills of a fairy or matrix in a row, filled by `drawSupportSkills`. `named`: with their names. */
export function SupportSkills({ size = 84, named, ...props }: Placed & { size?: number; named?: boolean }) {
  return (
    <Row justify="centre" align="start" gap={named ? 30 : 16} height={size + (named ? 38 : 8)} {...props}>
      {PLACES.map((place) => (
        <SkillIcon name={`sk${place}`} size={size} paper={named} />
      ))}
    </Row>
  )
}
