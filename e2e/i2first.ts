/*
 * Importing i2play plays the whole opening; then the game is closed.
 */
import { game } from './i2play'
await game.close()
