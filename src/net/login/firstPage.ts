import { UIConfigData, UIID } from '../../app/registry'
import { Prefab, SpriteFrame } from '../../engine'
import { host, resources } from '../../framework'
import { GameResPath } from '../../ui/loaders/GameResPath'
import { fetchView } from '../../ui/prefabs'
import { ZqNative } from '../host/ZqNative'

export const LOGIN_VIEW = 'gui/login/LoginView'
export const BACKGROUND = 'login1_bg#login_bg'
export const LOGO = 'login1_bg#logo'

/** the host brings a picture of its own, which has the game's name in it */
export const hasOwnBackground = (): boolean => !!host()?.customLoginBg || ZqNative.customLoginBg

/** Everything that the login page shows, at once and not one after the other. */
export async function fetchFirstPage(): Promise<void> {
  const page = UIConfigData[UIID.LoginPage]
  const pictures = hasOwnBackground() ? [] : [BACKGROUND, LOGO]
  // the page tries again and tells the player if a file can't be loaded
  await Promise.allSettled([
    page && fetchView(page),
    resources.load(LOGIN_VIEW, Prefab),
    ...pictures.map((name) => {
      const [bundle, path] = GameResPath.getImgPath(name)
      return resources.load(path, SpriteFrame, bundle)
    }),
  ])
}
