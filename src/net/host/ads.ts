import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { models } from '../../app/registry'
import { Request } from '../../app/requests'
import { Tap } from '../../app/Tap'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { host } from '../../framework'
import { ServerModel } from '../server/ServerModel'
import { tellFailure } from './failures'

/** milliseconds until an ad that was tapped for lies over the game */
const LOADING = 10_000

/** the ad that a tap has asked for */
let asked: Request | null = null

export function adEnable(): boolean {
  const sdk = host()
  return sdk?.adEnable?.() ?? (!!sdk?.watchVideoAd || GlobalVar.pkgType === GamePkgType.DevLocal)
}

/** The player is back in the game: he can ask for another ad, also if he has left this one early. */
export function endAd(): void {
  if (asked?.isOwed) {
    asked.settle('refused')
  }
  asked = null
}

/** Runs the handler when the ad was watched to its end, or at once for players who are spared ads. */
export function watchAd(handler: () => void): void {
  const sdk = host()
  if (models.AdModel.canSkipAdWatch()) {
    zq.module.toast(Tip.adIsSkipped)
    handler()
  } else if (sdk?.watchVideoAd) {
    // a browser has none to show, it only waits as long
    if (GlobalVar.pkgType === GamePkgType.DevLocal) {
      zq.module.toast('login.adPlays', true)
    }
    const ad = new Request(0, LOADING)
    asked = ad
    Tap.now?.add(ad)
    const answer = sdk.watchVideoAd(() => {
      ad.settle('done')
      handler()
    })
    tellFailure(answer, 'login.noAd', ad)
    if (answer instanceof Promise) {
      answer.then(() => asked === ad && endAd()).catch(() => {})
    }
  } else {
    handler()
  }
}

/** `source`: 1 shown, 2 tapped, 3 watched. */
export function uploadAdAction(type: number, source: number): void {
  if (adEnable()) {
    const body = { nid: ServerModel.ins.server.id, player_id: models.RoleModel.role_id, type, source }
    zq.http.service2.post('sta/ad/upload', body)
  }
}
