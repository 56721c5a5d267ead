import { type AudioClip, AudioSource } from '../../engine'
import { AudioLoader } from '../loaders/AudioLoader'
import { releaseSound } from './releaseSound'

/** Plays the background music, one track at a time. */
export class SoundMusic extends AudioSource {
  /** name of the track */
  url = ''
  /** was silenced, maybe before the track had arrived */
  private isHeld = false
  /** brings the track that was asked for while nobody could hear it */
  private fetchAwaited: (() => void) | undefined

  /** share of the track that has been played */
  get progress(): number {
    return this.duration > 0 ? this.currentTime / this.duration : 0
  }

  set progress(share: number) {
    this.currentTime = share * this.duration
  }

  override get volume(): number {
    return super.volume
  }

  override set volume(volume: number) {
    super.volume = volume
    if (volume > 0) {
      this.fetchAwaited?.()
    }
  }

  override play(): void {
    this.isHeld = false
    super.play()
  }

  override pause(): void {
    this.isHeld = true
    super.pause()
  }

  /** Nothing comes any more, neither what is under way nor what waits for the volume. */
  override stop(): void {
    AudioLoader.removeOne(this)
    this.fetchAwaited = undefined
    super.stop()
  }

  /** A track that is playing already goes on; one that nobody would hear is fetched when the volume rises. */
  load(name: string, loop = true, onLoaded?: () => void): void {
    this.isHeld = false
    if (this.playing && this.url === name) {
      onLoaded?.()
      return
    }
    const isMute = this.volume === 0
    if (this.playing || isMute) {
      this.stop()
      this.release()
    }
    if (isMute) {
      this.fetchAwaited = () => this.fetch(name, loop, onLoaded)
    } else {
      this.fetch(name, loop, onLoaded)
    }
  }

  private fetch(name: string, loop: boolean, onLoaded?: () => void): void {
    this.fetchAwaited = undefined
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
