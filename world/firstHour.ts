import { HOUR } from '../src/app/spans'
import type { Player } from './Player'

/** Packs are offered after a player's first hour, when he knows the use of their contents. */
export const isInFirstHour = ({ world, state }: Player): boolean => world.now() - state.created < HOUR
