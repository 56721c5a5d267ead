import { codeIn, textOf } from './sources.mjs'

const SIDE = /\b(?:idx|[sS]lot)\)? [<>]=? 10[01]\b/

/** Finds code that tells the sides of a fight by a bare number. */
export const bareSlots = () =>
  codeIn(['src', 'world'])
    .filter((file) => !/\.test\.ts$/.test(file) && SIDE.test(textOf(file)))
    .map((file) => `${file} compares a slot with 100: use isRivalSlot (src/battle/slots.ts)`)
