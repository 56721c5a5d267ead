import type { Player } from '../Player'

/** accounts of the cast; nobody can log in with them */
const ACCOUNT = 'cast:'

export const castAccount = (number: number): string => `${ACCOUNT}${number}`
export const isCastAccount = (uid: string): boolean => uid.startsWith(ACCOUNT)
export const isOfCast = ({ state }: Player): boolean => isCastAccount(state.uid)
