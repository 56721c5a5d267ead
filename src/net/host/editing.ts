import { Request } from '../../app/requests'
import { onBehalf, Tap } from '../../app/Tap'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { host } from '../../framework'
import type { SensitiveRequest } from '../../framework/host'

/** nobody waits longer to hear whether his words may be shown */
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

/** Lets the host look for words that mustn't be shown to others. One that fails or stays silent holds nobody up. */
export function checkSensitive({ content, callback }: SensitiveRequest, onSilence = sayUnchecked): void {
  const sdk = host()
  if (!sdk?.checkSensitive || !content) {
    callback({ content, risky: false })
    return
  }
  // what he has written is on its way: its button takes no other tap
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
