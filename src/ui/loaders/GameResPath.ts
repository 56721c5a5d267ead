import { getCodeType } from '../../app/cfg/kinds'
import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { SystemType } from '../../app/items/GameEnum'
import { zq } from '../../app/zq'
import { framework, host, log, safePathPart } from '../../framework'
import { type ImagePath, imagePath } from '../imagePath'
import { VOICE } from '../rules'

export interface ResourcesAudioRow {
  readonly id: string
  readonly type?: number
}
declare module '../../app/cfg/rows' {
  interface ResourcesTables {
    ResourcesAudio: ResourcesAudioRow
  }
}

/** Folders of figures and effects, by the first digit or by the kind of their code. */
const FOLDERS: { readonly [digits: number]: string | undefined } = {
  5: 'effect',
  4: 'skill_effect',
  [SystemType.DevelopmentPartner]: 'partner',
  [SystemType.CardSkin]: 'partner',
  [SystemType.Image]: 'role',
  [SystemType.Rider]: 'ride',
  [SystemType.Beauty]: 'beauty_model',
  [SystemType.Fairy]: 'fairy_model',
  [SystemType.Matrix]: 'matrix_model',
  [SystemType.Title]: 'image_effect',
  [SystemType.Head]: 'image_effect',
  [SystemType.HeadFrame]: 'image_effect',
  [SystemType.ChatFrame]: 'image_effect',
  [SystemType.CallingCard]: 'image_effect',
  [SystemType.BackDecoration]: 'backdecoration',
}

/** An address below the page that runs the game. */
function absolute(address: string): string {
  return new URL(address, (globalThis as { location?: { href: string } }).location?.href ?? 'http://localhost/').href
}

const isNumeric = (name: string | number): boolean => /^\d+$/.test(String(name))

export function isVoice(sound: string): boolean {
  return zq.cfg?.get('Resources')?.get('ResourcesAudio')?.get(sound)?.type === VOICE
}

/** Where every asset of the client lies. */
export const GameResPath = {
  /** Address of the game tables of the server's version. */
  getConfigPath(): string {
    const { pkgType } = GlobalVar
    const cfgVersion = safePathPart(GlobalVar.cfgVersion)
    const { cfgTag, testMode } = framework.query
    if (pkgType === GamePkgType.DevLocal && !testMode) {
      return absolute(cfgTag ? `zqcfg/${cfgTag}/config.bin` : 'zqcfg/config.bin')
    }
    const root = host()?.cdnRoot
    if (root && cfgVersion) {
      return absolute(`${root}zqcfg/${cfgVersion}/config.bin`)
    }
    log.config.error(`config path error:${GlobalVar.cfgVersion}`)
    return absolute('zqcfg/config.bin')
  },

  /** Folder of a figure's or effect's skeleton; empty for codes that have none. */
  getSpineFolder(id: number | string): string {
    const folder = FOLDERS[Number(String(id).charAt(0))] ?? FOLDERS[getCodeType(id, false)]
    if (!folder) {
      log.engine.error(`骨骼动画id ${id} 不符合规则`)
    }
    return folder ?? ''
  },

  /** Partners, and the items that grant their skins, are shown with the skeleton of a skin. */
  skeIdExchange(id: number | string): number | string {
    const text = String(id)
    const kind = Number(text.slice(0, 3))
    const hasSkin = text.length > 7 && (kind === SystemType.DevelopmentPartner || kind === SystemType.PartnerSkin)
    return hasSkin ? `${SystemType.CardSkin}${text.slice(3, 8)}` : id
  },

  getImgPath(name: unknown): [bundle: string, path: string] {
    const { bundle, path }: ImagePath = imagePath(typeof name === 'string' ? name : '')
    return [path === '' ? '' : bundle, path]
  },

  getSpinePath(name: number | string, suffix?: string): [bundle: string, path: string] {
    const path = isNumeric(name) ? `${GameResPath.getSpineFolder(name)}/${name}/${name}` : String(name)
    return ['spine', suffix ? `${path}_${suffix}` : path]
  },

  getAudioPath(name: string, isMusic = false): [bundle: string, path: string] {
    const at = name.indexOf('@')
    const bundle = at < 0 ? 'audio' : name.slice(0, at)
    const rest = name.slice(at + 1)
    if (rest === '' || rest.includes('http')) {
      return ['', rest]
    }
    const [folder = '', clip] = rest.split('#')
    if (clip !== undefined && folder.includes('/')) {
      return [bundle, `${folder}/${clip}`]
    }
    const kind = isMusic ? 'music' : isVoice(name) ? 'voice' : 'ui'
    return [bundle, `${kind}/${clip ?? rest}`]
  },

  /** A file that only developers' packages load. */
  getHttpresPath: (name: string): string => absolute(`httpres/${name}`),

  /** A sheet of drawn frames. */
  getMcEffectPath: (name: string): string => `${GameResPath.getHttpresPath('action2')}/12062105/${name}`,
} as const
