import { HOUR } from '../src/app/spans'
import type { Player } from './Player'

/** Packs wait until a new player knows what things are for. */
export const isInFirstHour = ({ world, state }: Player): boolean => world.now() - state.created < HOUR
