import { game } from './director'

/** bytes of textures; phones end games for more */
const FULL = 130e6

export const isChipFull = (): boolean => (game.renderer?.cost?.bytes ?? 0) > FULL
