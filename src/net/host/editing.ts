import { Request } from '../../app/requests'
import { onBehalf, Tap } from '../../app/Tap'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { host } from '../../framework'
import type { SensitiveRequest } from '../../framework/host'

/** seconds after which a text is sent although the host hasn't checked it */
const CHECK_SECONDS = 4

let editTag = ''

/** An edit box takes this when its editing begins: text that the host's own editor returns is for the latest one. */
export function listenTTEditComp(): string {
  editTag = StringUtils.getRandomStr(5)
  return editTag
}

export function getTTEditTag(): string {
  return editTag
}

const sayUnchecked = (): void => zq.module.toast('login.unchecked', true)

/**
 * Lets the host check a text for words that other players mustn't see. If the host fails or doesn't answer, the text is sent.
 */
export function checkSensitive({ content, callback }: SensitiveRequest, onSilence = sayUnchecked): void {
  const sdk = host()
  if (!sdk?.checkSensitive || !content) {
    callback({ content, risky: false })
    return
  }
  // the text is being sent: its button takes no other tap
  const check = new Request(0, 1000 * CHECK_SECONDS)
  Tap.now?.add(check)
  const settle = onBehalf((goOn: () => void): void => {
    if (check.state === 'owed') {
      check.settle('done')
      goOn()
    }
  })
  zq.timer.scheduleOnce(() => settle(onSilence), CHECK_SECONDS)
  sdk.checkSensitive({
    content,
    callback: (answer) => settle(() => callback({ ...answer, content: answer.content ?? content })),
  })
}
