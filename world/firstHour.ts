import type { Player } from './Player'

const HOUR = 3600

/** Packs wait until a new player knows what things are for. */
export const isInFirstHour = ({ world, state }: Player): boolean => world.now() - state.created < HOUR
