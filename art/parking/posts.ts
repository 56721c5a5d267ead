// Posts that rise out of the ground to block the way, and sink again.
import { stroke } from '../kit/svg'
import { round, type Solid, solid } from './solids'

const post: Solid = solid([56, 56], {
  ring: { path: round(25), from: 0, to: 2, side: '#8a7252', colour: '#b89f78' },
  pillar: {
    path: round(18),
    from: 2,
    to: 24,
    side: '#a82a20',
    colour: '#e8604a',
    top: `<circle r="12" fill="#ffd45e" stroke="#7a1c18" stroke-width="2"/>${stroke('M-6-4H6M0-4V7M-5 7H5', '#7a1c18', 3)}`,
  },
})

export const posts = { post }
