import { type AudioClip, AudioSource } from '../../engine'
import { AudioLoader } from '../loaders/AudioLoader'
import { releaseSound } from './releaseSound'

/** Plays the background music, one track at a time. */
export class SoundMusic extends AudioSource {
  /** name of the track */
  url = ''
  /** was silenced, maybe before the track had arrived */
  private isHeld = false

  /** share of the track that has been played */
  get progress(): number {
    return this.duration > 0 ? this.currentTime / this.duration : 0
  }

  set progress(share: number) {
    this.currentTime = share * this.duration
  }

  override play(): void {
    this.isHeld = false
    super.play()
  }

  override pause(): void {
    this.isHeld = true
    super.pause()
  }

  /** A track that is playing already goes on. */
  load(name: string, loop = true, onLoaded?: () => void): void {
    this.isHeld = false
    if (this.playing && this.url === name) {
      onLoaded?.()
      return
    }
    if (this.playing) {
      this.stop()
      this.release()
    }
    AudioLoader.setLoad(this, name, true)?.setLoadedHandler(this, (_clip: AudioClip) => {
      this.loop = loop
      this.enabled = true
      onLoaded?.()
      this.stop()
      this.url = name
      if (!this.isHeld) {
        this.play()
      }
    })
  }

  release(): void {
    if (this.url) {
      this.clip = null
      releaseSound(this.url, true)
      this.url = ''
    }
  }
}
