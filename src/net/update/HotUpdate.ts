/*
 * Takes a native package through its update before the login and shows the steps on a view;
 * elsewhere, or when isReview is set, it dispatches GameOnHotUpdateSuc at once. The callbacks
 * given to Hot choose what follows: the download, another check after a failure, the same event
 * when nothing is newer, or a restart. All but the event wait for a timer, so that their text can
 * be read.
 */
import { GmsMgr } from '../../app/GmsMgr'
import { zq } from '../../app/zq'
import { host, language, log } from '../../framework'
import { restartGame } from '../host/launch'
import { PlatformJudge } from '../host/PlatformJudge'
import { Hot, type HotOptions } from './Hot'
import { sizeText } from './versions'

/** Shows the progress of the update. */
export interface UpdateView {
  setVisible(visible: boolean): void
  /** 0 to 1 */
  showProgress(progress: number): void
  showText(text: string): void
}

const FIRST_RETRY = 1
const LAST_RETRY = 30

/** Lets a native package update itself before the login. */
export class HotUpdate {
  private retrySeconds = FIRST_RETRY

  constructor(private readonly _hot = new Hot()) {}

  startHotUpdate(view: UpdateView): void {
    if (!PlatformJudge.isNative() || host()?.pkgInfo?.isReview) {
      GmsMgr.dispatchEvent('GameOnHotUpdateSuc')
      return
    }
    view.setVisible(true)
    view.showText(language.t('common.check_hotupdate'))
    zq.timer.scheduleOnce(() => this._hot.init(this.optionsFor(view)), 0.1)
  }

  private optionsFor(view: UpdateView): HotOptions {
    const tell = (key: string, ...values: unknown[]) => view.showText(language.t(key, ...values))
    return {
      onVersionInfo: () => {},
      onUpdateProgress: ({ percent, totalBytes, downloadedBytes }) => {
        if (totalBytes > 0) {
          const done = Math.trunc(percent * 100)
          tell('common.hotupdate_download', sizeText(downloadedBytes), sizeText(totalBytes), done)
        }
        // Files that are all empty give 0 / 0, which is NaN and no position for a bar.
        if (!Number.isNaN(percent)) {
          view.showProgress(percent)
        }
      },
      onNeedToUpdate: (totalBytes) => {
        tell('common.hotupdate_size', sizeText(totalBytes, 'B'))
        zq.timer.scheduleOnce(() => this._hot.hotUpdate(), 1)
      },
      onNoNeedToUpdate: () => {
        view.setVisible(false)
        GmsMgr.dispatchEvent('GameOnHotUpdateSuc')
      },
      onUpdateFailed: () => {
        log.business.warn('更新失败...')
        tell('common.hotupdate_fail')
        // The retry can't go through init, which returns at once when the manager exists.
        zq.timer.scheduleOnce(() => this._hot.checkUpdate(), this.retrySeconds)
        // The waits are 1, 2, 4, 8, 16 and then 30 seconds; no success sets them back.
        this.retrySeconds = Math.min(this.retrySeconds * 2, LAST_RETRY)
      },
      onUpdateSucceed: () => {
        tell('common.hotupdate_success')
        view.showProgress(1)
        zq.timer.scheduleOnce(() => restartGame(), 1)
      },
    }
  }
}
