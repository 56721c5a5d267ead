import { GlobalVar } from '../../app/GlobalVar'
import { JsonAsset } from '../../engine'
import { framework, log, resources } from '../../framework'

interface VersionAsset {
  /** app version, "_" and build */
  version: string
  pkgType: number
  /** the number that the update service compares; a release that all players must load has a higher one */
  forceVersion?: number
}

/** Learns which client this is, and gives the words that say so. */
export async function readVersion(): Promise<string> {
  const asset = await resources.load('config/version', JsonAsset)
  const { version, pkgType, forceVersion } = asset.json as VersionAsset
  const [app = '', build = ''] = version.split('_')
  GlobalVar.pkgType = framework.query.pkgType || pkgType
  GlobalVar.forceVersion = forceVersion ?? GlobalVar.forceVersion
  GlobalVar.appVersion = app
  GlobalVar.clientVersion = version
  log.business.info('version', version, GlobalVar.pkgType)
  return `app:${app} build ${build}`
}
