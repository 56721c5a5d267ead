// The features that the login page needs, or a mini-game before the login. All other features load while the player
// reads or plays.
import './app/feature'
import './ui/feature'
import './net/feature'
import './minigames/feature'
