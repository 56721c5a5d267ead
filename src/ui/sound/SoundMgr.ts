/*
 * Routes requests for music and sounds to the players beneath one persistent node, and keeps the
 * player's volumes and switches in storage. A request passes the switch of its kind first; music
 * then goes to SoundMusic, and an effect goes to the channel for voices or to the sounds that may
 * overlap. Changes to a setting go into local_data, then to the player, then to the store.
 */
import { GlobalVar } from '../../app/GlobalVar'
import { zq } from '../../app/zq'
import { Component, game, Node } from '../../engine'
import { ofClient } from '../../framework/client'
import { log } from '../../framework/log'
import { storage } from '../../framework/storage'
import { isVoice } from '../loaders/GameResPath'
import { PlaceMusic } from './PlaceMusic'
import { SoundEffectList } from './SoundEffect'
import { SoundMusic } from './SoundMusic'

const STORE_KEY = 'game_sound'
const MUSIC = 0

/** The player's settings; only those that were ever changed. */
interface SoundSettings {
  volume_music?: number
  volume_effect?: number
  switch_music?: boolean
  switch_effect?: boolean
}

const isMusic = (kind: number): boolean => kind === MUSIC

/** Music and sounds by name, as loud as the player wants them. */
export class SoundManager extends Component {
  /** Made on first use; stays when the scene changes. */
  private static readonly own = ofClient(() => {
    const node = new Node('UISoundManager')
    node.persistent = true
    const manager = node.addComponent(SoundManager)
    manager.music = node.addChild(new Node('UIMusic')).addComponent(SoundMusic)
    manager.places = node.addComponent(PlaceMusic)
    manager.effectList = node.addChild(new SoundEffectList('UIEffectList'))
    game.root.addChild(node)
    manager.loadAudiostorage()
    return manager
  })

  music!: SoundMusic
  places!: PlaceMusic
  effectList!: SoundEffectList
  local_data: SoundSettings = {}
  private readonly ignored = new Set<string>()

  static get instance(): SoundManager {
    return SoundManager.own()
  }

  // ---------------------------------------------------------------- playing

  playMusic(name: string, loop = true, onLoaded?: () => void): void {
    // A request made while the music is off is dropped, not queued, and its onLoaded isn't called.
    if (this.getSwitch(MUSIC)) {
      this.music.load(name, loop, onLoaded)
    }
  }

  /** The name when the sound is played. */
  playEffect(name: string): string | undefined {
    // Nothing is loaded in these cases. Without a speaker the last check passes, since only an
    // explicit false blocks.
    if (!name || this.ignored.has(name) || !this.getSwitch(1) || game.speaker?.isHeard === false) {
      return undefined
    }
    // Until GlobalVar.isLoadCfg is set, isVoice isn't asked and every name goes to the overlapping
    // sounds.
    if (GlobalVar.isLoadCfg && isVoice(name)) {
      this.effectList.playEffectOnChannel(name)
    } else {
      this.effectList.playEffect(name)
    }
    return name
  }

  /** Ends the voice that speaks, whichever it is. */
  stopEffect(_name?: string): void {
    // The name isn't needed, as voices share one channel. Short sounds that have begun play on.
    this.effectList.pauseAll()
  }

  /** @public */
  stopAllEffect(): void {
    this.effectList.pauseAll()
  }

  ignoreEffectForOneFrame(name: string): void {
    // A repeated call in the same frame adds no second timer.
    if (!this.ignored.has(name)) {
      this.ignored.add(name)
      zq.timer.scheduleOnce(() => this.ignored.delete(name))
    }
  }

  pauseAll(): void {
    this.music.pause()
    this.effectList.pauseAll()
  }

  resumeAll(): void {
    // Without this check, music that the player switched off would start when the game resumes.
    if (this.getSwitch(MUSIC)) {
      this.music.play()
    }
    this.effectList.resumeAll()
  }

  stopAll(): void {
    this.music.stop()
    this.effectList.pauseAll()
  }

  // ---------------------------------------------------------------- settings: kind 0 is music, any other effects

  getVolume(kind = MUSIC): number {
    // A volume of 0 is a real setting and is kept; only a missing one becomes 1.
    return (isMusic(kind) ? this.local_data.volume_music : this.local_data.volume_effect) ?? 1
  }

  setVolume(volume: number, kind = MUSIC): void {
    // Must come before applyVolume, which reads the volume back from local_data.
    this.local_data[isMusic(kind) ? 'volume_music' : 'volume_effect'] = volume
    this.applyVolume(kind)
    this.saveAudiostorage()
  }

  private applyVolume(kind: number): void {
    const player = isMusic(kind) ? this.music : this.effectList
    // For music this setter also clamps to 0..1 and, above 0, loads a track that was requested
    // while muted.
    player.volume = this.getVolume(kind)
  }

  getSwitch(kind = MUSIC): boolean {
    return (isMusic(kind) ? this.local_data.switch_music : this.local_data.switch_effect) ?? true
  }

  /** @public */
  setSwitch(isOn: boolean | number, kind = MUSIC): void {
    this.local_data[isMusic(kind) ? 'switch_music' : 'switch_effect'] = !!isOn
    if (isMusic(kind)) {
      this.music[isOn ? 'play' : 'pause']()
    } else if (!isOn) {
      this.effectList.pauseAll()
    }
    this.saveAudiostorage()
  }

  /** The store now belongs to the role. */
  initAudiostorage(): void {
    this.loadAudiostorage()
    this.applyVolume(0)
    this.applyVolume(1)
  }

  loadAudiostorage(): void {
    // Emptied first, so that text that can't be parsed leaves the defaults and not the settings
    // held before.
    this.local_data = {}
    const text = storage.get(STORE_KEY)
    try {
      this.local_data = text ? readSettings(JSON.parse(text)) : {}
    } catch (error) {
      log.engine.error(`the sound settings can't be read: ${text}`, error)
    }
  }

  saveAudiostorage(): void {
    storage.set(STORE_KEY, JSON.stringify(this.local_data))
  }
}

/** The fields that have the right type. */
function readSettings(stored: unknown): SoundSettings {
  // Stored text may be `null`, hence the fallback. A volume of "0.5" is left out because it is a
  // string, while a switch stored as 0 is turned into false.
  const { volume_music, volume_effect, switch_music, switch_effect } = (stored ?? {}) as SoundSettings
  return {
    ...(typeof volume_music === 'number' && { volume_music }),
    ...(typeof volume_effect === 'number' && { volume_effect }),
    ...(switch_music !== undefined && { switch_music: !!switch_music }),
    ...(switch_effect !== undefined && { switch_effect: !!switch_effect }),
  }
}
