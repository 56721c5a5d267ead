// In place of world/testing.ts and world/config.ts for who plays: the world that answers him has a game of its own, as on a server. In one
// with his client it would work out line-ups in the client's own models, and the two could never disagree.
type Parts = {
  'world/testing.ts': typeof import('../../world/testing')
  'world/config.ts': typeof import('../../world/config')
}

const WORLD: unique symbol = Symbol.for('game of the world')
const thread = globalThis as unknown as { readonly [WORLD]: <Part extends keyof Parts>(part: Part) => Parts[Part] }

export const { collector } = thread[WORLD]('world/testing.ts')
// whoever changes a table for a test changes it for both
export const { cfg } = thread[WORLD]('world/config.ts')
