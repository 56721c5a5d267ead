import { GlobalVar } from '../../app/GlobalVar'
import { Handler } from '../../app/Handler'
import { LoginLoadMgr } from '../../app/LoginLoadMgr'
import { zq } from '../../app/zq'
import { instantiate, Prefab, Sprite } from '../../engine'
import { log, resources } from '../../framework'
import { BaseWinComp } from '../../ui'
import { tellMissing } from '../../ui/prefabs'
import { UIConfigData } from './MiniUIConfig'
import { MiniEvent } from './MiniView'

const BUNDLE = 'minigame'
const PICTURES = ['thumb', 'progress', 'bar'] as const
/** seconds that the clouds stay closed while the login page comes */
const CLOUDED = 0.5

/** Loads a mini-game and shows it on the whole screen, before the login or on top of the game. */
export class MiniGamePage extends BaseWinComp<{ uiid?: number } | undefined> {
  private isLeaving = false

  override initView(): void {
    this.setShown('btnClose', false)
    this.load(this._vdata?.uiid ?? 0).catch((error) => {
      if (this.isValid) {
        log.business.error('the mini-game cannot be played', error)
        tellMissing(error)
        this.onClickClose()
      }
    })
  }

  private async load(uiid: number): Promise<void> {
    const game = UIConfigData[uiid]
    if (!game) {
      throw new Error(`no mini-game has the id ${uiid}`)
    }
    const images = `common/image/${game.resources}`
    const pictures = await resources.loadFolder(images, undefined, BUNDLE)
    this.addAutoReleaseAssets(pictures)
    if (!this.isValid) {
      return
    }
    for (const name of PICTURES) {
      this.updateImg(name, `${BUNDLE}@${images}/${name}`)
    }
    const showProgress = (finished: number, total: number) => this.get('bar', Sprite, { fill: finished / total })
    const loaded = await resources.loadFolder(game.resources, showProgress, BUNDLE)
    this.addAutoReleaseAssets(loaded)
    if (this.isValid) {
      this.begin(game.resources, game.cls)
    }
  }

  private begin(folder: string, cls: NonNullable<(typeof UIConfigData)[number]>['cls']): void {
    const prefab = resources.get(`${folder}/prefabs/View`, Prefab, BUNDLE)
    if (!prefab) {
      throw new Error(`the mini-game "${folder}" has no view`)
    }
    const node = instantiate(prefab)
    const view = node.addComponent(cls)
    this.setShown('transition', false)
    this.get('contentNode')?.addChild(node)
    view.addMiniEvent(this, this.onMiniEvent)
    // the rest of the game loads during the mini-game
    LoginLoadMgr.ins.loadGame().catch((error) => log.business.warn('the login page will try again', error))
  }

  onMiniEvent(event: MiniEvent): void {
    if (event === MiniEvent.Show_Close_Btn) {
      this.setShown('btnClose', true)
    } else if (event === MiniEvent.Force_Close_Game) {
      this.onClickClose()
    }
  }

  /** Closes the page. Before the login, clouds hide the change to the login page. */
  override onClickClose(): void {
    if (GlobalVar.isEnterGame) {
      this.close()
    } else if (!this.isLeaving) {
      this.isLeaving = true
      // the listener to the clouds' event comes with the login, so this calls the clouds directly
      zq.gameMgr.onLoadingCloud('', {
        startHandler: Handler.create(this, this.goToLogin, null, true),
        midWaitTime: CLOUDED,
      })
    }
  }

  private goToLogin(): void {
    this.dispatchEvent('CloseMiniGameThenGoLogin')
    this.close()
  }
}
