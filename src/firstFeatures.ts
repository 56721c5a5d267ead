// What the login page needs. Everything else comes while the player reads that page.
import './app/feature'
import './ui/feature'
import './net/feature'
