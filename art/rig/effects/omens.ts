// Effects with the medal of a skill: it falls on a unit, rises over it, or flies to it.
import { ICONS, type IconName } from '../../kit/icons'
import { meteor } from './fights'
import { type Effect, FALL, fade, GLOW, type Piece, SPARK } from './kind'
import { missile } from './strikes'
import { thing } from './worn'

const STANDS = 520

/** falls from above, and lies there for a moment */
const falls = (icon: IconName): Effect => ({
  length: 760,
  pieces: [...meteor.pieces.filter(({ name }) => name !== 'ball'), thing(icon, 300)],
  bones: {
    ...Object.fromEntries(Object.entries(meteor.bones).filter(([bone]) => bone !== 'ball')),
    thing: {
      piece: 'thing',
      turn: `0 -70 line, ${FALL} 0 hold, 760 0`,
      move: `0 -190 560 in, ${FALL} 0 0 hold, 760 0 0`,
      size: `0 0.7 0.7 line, ${FALL} 1 1 over, ${FALL + 60} 1.2 0.9, ${FALL + 140} 1 1, 760 0.9 0.9`,
      colour: fade(STANDS, 740),
    },
  },
})

const CIRCLE: Piece = {
  name: 'circle',
  size: [300, 110],
  draw: ([light, middle]) =>
    `<ellipse rx="136" ry="42" fill="none" stroke="${middle}" stroke-width="12" opacity=".8"/><ellipse rx="136" ry="42" fill="none" stroke="${light}" stroke-width="4"/>`,
}

/** rises out of a circle on the ground, and dissolves over the head */
const rises = (icon: IconName): Effect => ({
  length: 900,
  pieces: [GLOW, CIRCLE, thing(icon, 200), SPARK],
  bones: {
    light: {
      piece: 'glow',
      size: '0 0.3 0.3 out, 260 1.5 1.9, 900 1 2',
      colour: '0 ffffff00 line, 160 ffffff88 line, 500 ffffff88 line, 880 ffffff00',
    },
    circle: { piece: 'circle', at: [0, 130], size: '0 0.2 0.2 over, 220 1.1 1.1, 900 1.2 1.2', colour: fade(440, 860) },
    thing: {
      piece: 'thing',
      move: '0 0 -110 out, 340 0 40, 620 0 56 in, 900 0 130',
      size: '0 0.2 0.2 over, 260 1.1 1.1, 620 1 1, 900 0.5 0.5',
      colour: fade(600, 880),
    },
    ...Object.fromEntries(
      [-104, 82, -46, 112].map((x, i) => [
        `spark${i}`,
        {
          piece: 'spark',
          at: [x, 120] as const,
          move: `0 0 0 hold, ${i * 70} 0 0 out, ${i * 70 + 560} ${x > 0 ? -24 : 24} 240`,
          size: `0 0 0 hold, ${i * 70} 0.6 0.6, ${i * 70 + 180} 1.2 1.2, ${i * 70 + 560} 0 0`,
        },
      ]),
    ),
  },
})

/** turns over while it flies */
const flies = (icon: IconName): Effect => ({
  loop: true,
  length: 300,
  pieces: [...missile.pieces.filter(({ name }) => name !== 'head'), thing(icon, 190)],
  bones: {
    ...missile.bones,
    head: { piece: 'thing', turn: '0 0 line, 150 -180 line, 300 -360 line' },
  },
})

const WAYS = { falls, rises, flies } as const
const NAME = /^(falls|rises|flies)([A-Z]\w*)$/

/** "fallsBell": the movement and the icon */
export function omen(name: string): Effect | undefined {
  const [, way, thing = ''] = NAME.exec(name) ?? []
  const icon = `${thing.charAt(0).toLowerCase()}${thing.slice(1)}`
  return way && icon in ICONS ? WAYS[way as keyof typeof WAYS](icon as IconName) : undefined
}
