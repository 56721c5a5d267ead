/*
 * Builds the picture list for the help window and holds the actions that open help, shop and chat.
 */
import { ShopEnum } from '../../../../app/items/ShopEnum'
import { models, UIID } from '../../../../app/registry'
import { zq } from '../../../../app/zq'
import { ChatChannelEnum } from '../../../../social/chat/channels'
import { isSilenced } from '../../../../social/chat/openChat'

const picture = (page: number, half: number) => `picture@explainImage/vazoziz${page}_${half}`

/**
 * Each page consists of two pictures: page 3 gives vazoziz3_1 as url and vazoziz3_2 as subUrl.
 */
export const HELP_PAGES = [1, 2, 3, 4, 5, 6, 7].map((page) => ({ url: picture(page, 1), subUrl: picture(page, 2) }))

export const openHelp = (): void => void zq.module.open(UIID.CustomHelpWin, HELP_PAGES)

export const openShop = (): void => void zq.module.showShop(ShopEnum.ID.ZiroDuv)

/** Opens the chat; false when it can't open. */
export const openWarChat = (): boolean =>
  !isSilenced() &&
  models.ChatModel.showChatLimit(true) &&
  zq.module.open(UIID.ChatWin, { type: ChatChannelEnum.ziroduv })
