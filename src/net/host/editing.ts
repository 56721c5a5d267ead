import { StringUtils } from '../../app/utils/StringUtils'
import { host } from '../../framework'
import type { SensitiveRequest } from '../../framework/host'

let editTag = ''

/** An edit box takes this when its editing begins: text that the host's own editor returns is for the latest one. */
export function listenTTEditComp(): string {
  editTag = StringUtils.getRandomStr(5)
  return editTag
}

export function getTTEditTag(): string {
  return editTag
}

/** Lets the host look for words that mustn't be shown to others. */
export function checkSensitive(request: SensitiveRequest): void {
  const sdk = host()
  if (sdk?.checkSensitive && request.content) {
    sdk.checkSensitive(request)
  } else {
    request.callback({ content: request.content, risky: false })
  }
}
