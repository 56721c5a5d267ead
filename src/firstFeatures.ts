// What the login page needs, or a mini-game before it. Everything else comes while the player reads, or plays.
import './app/feature'
import './ui/feature'
import './net/feature'
import './minigames/feature'
