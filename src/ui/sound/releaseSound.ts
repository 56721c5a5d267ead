import { AudioClip } from '../../engine'
import { resources } from '../../framework/resources'
import { GameResPath } from '../loaders/GameResPath'

/** Lets a sound go that is not played any more. */
export function releaseSound(name: string, isMusic = false): void {
  const [bundle, path] = GameResPath.getAudioPath(name, isMusic)
  resources.release(path, AudioClip, bundle)
}
