import { AudioClip, AudioSource, stopTweens, tween } from '../../engine'
import { resources } from '../../framework/resources'
import { AudioLoader } from '../loaders/AudioLoader'
import { GameResPath } from '../loaders/GameResPath'
import { releaseSound } from './releaseSound'

/** a track fades so long before another one begins */
const FADE_SECONDS = 0.8

/** Plays the background music, one track at a time. A track that comes back goes on where it was left. */
export class SoundMusic extends AudioSource {
  /** name of the track */
  url = ''
  /** was silenced, maybe before the track had arrived */
  private isHeld = false
  /** loads the track that was requested while the music was muted */
  private fetchAwaited: (() => void) | undefined

  /** as loud as the player wants it */
  private wanted = 1
  /** share of that which is heard while the track fades */
  private share = 1
  /** brings the track that follows the fading one */
  private next: (() => void) | undefined
  /** name of the track that was requested last */
  private requested = ''
  /** track -> the second at which it was left; a track that isn't repeated begins anew */
  private readonly left = new Map<string, number>()

  /** share of the track that has been played */
  get progress(): number {
    return this.duration > 0 ? this.currentTime / this.duration : 0
  }

  set progress(share: number) {
    this.currentTime = share * this.duration
  }

  override get volume(): number {
    return this.wanted
  }

  override set volume(volume: number) {
    this.wanted = Math.min(1, Math.max(0, volume))
    this.heard = this.share
    if (volume > 0) {
      this.fetchAwaited?.()
    }
  }

  get heard(): number {
    return this.share
  }

  set heard(share: number) {
    this.share = share
    super.volume = this.wanted * share
  }

  override play(): void {
    this.isHeld = false
    super.play()
  }

  override pause(): void {
    this.isHeld = true
    super.pause()
  }

  /** Stops the music, also a track that is being loaded or waits for the volume. */
  override stop(): void {
    AudioLoader.removeOne(this)
    this.fetchAwaited = undefined
    super.stop()
    this.endFading()
  }

  private endFading(): void {
    this.next = undefined
    stopTweens(this)
    this.heard = 1
  }

  /** Plays a track. A track that is playing already goes on; with the volume at 0 the track is loaded later. */
  load(name: string, loop = true, onLoaded?: () => void): void {
    this.isHeld = false
    const former = this.requested
    this.requested = name
    this.letGo(former)
    if (this.playing && this.url === name) {
      this.endFading()
      onLoaded?.()
      return
    }
    const change = () => this.change(name, loop, onLoaded)
    if (this.playing && this.volume > 0) {
      this.fetchAhead(name)
      this.fadeThen(change)
    } else {
      change()
    }
  }

  /** Fetches the next track while the present one fades. */
  private fetchAhead(name: string): void {
    const [bundle, path] = GameResPath.getAudioPath(name, true)
    // a track that can't be loaded is reported when it is to be played
    resources.load(path, AudioClip, bundle).then(
      () => this.letGo(name),
      () => {},
    )
  }

  /** Frees a track that was fetched ahead, unless it is played or will be. */
  private letGo(name: string): void {
    const isAwaited = name === this.requested && this.volume > 0
    if (name && name !== this.url && !isAwaited) {
      releaseSound(name, true)
    }
  }

  private fadeThen(next: () => void): void {
    const isFading = this.next !== undefined
    this.next = next
    if (!isFading) {
      tween<SoundMusic>(this)
        .to(FADE_SECONDS, { heard: 0 })
        .call(() => {
          this.next?.()
          this.endFading()
        })
        .start()
    }
  }

  private change(name: string, loop: boolean, onLoaded?: () => void): void {
    const isMute = this.volume === 0
    this.left.set(this.url, this.loop ? this.currentTime : 0)
    if (isMute || this.url !== name) {
      this.stop()
      this.release()
    }
    if (isMute) {
      this.letGo(name)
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
      this.currentTime = this.left.get(name) ?? 0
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
