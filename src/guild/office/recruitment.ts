// Calls for members, for the windows that write them.
import { HOUR } from '../../app/spans'
import { zq } from '../../app/zq'
import { EditBox } from '../../engine'
import { listenToHost } from '../../net/host/hostText'
import type { BaseViewComp, BaseWinComp } from '../../ui'
import { GuildModel } from '../GuildModel'
import { GuildVal } from '../GuildVal'

export function prepareText(view: BaseViewComp): void {
  const { recruit_text_limit, recruit } = zq.cfg.get('Guild').get('Config')
  view.get('edit', EditBox, { maxLength: recruit_text_limit, text: recruit })
  listenToHost(view, ['edit'], () => countLetters(view))
  countLetters(view)
}

export function countLetters(view: BaseViewComp): void {
  const { text = '', maxLength = 0 } = view.get('edit', EditBox) ?? {}
  view.updateLabel('labWordNum', `${[...text].length}/${maxLength}`)
}

export const textOf = (view: BaseViewComp): string => (view.get('edit', EditBox)?.text ?? '').trim()

/**
 * Closes the window once the server has accepted the text, which the counter shows after a lost connection. Until then the
 * text stays, and the player can send it again.
 */
export function closeOnceTaken(win: BaseWinComp, counter: number, send: () => void): void {
  const count = (): number => GuildModel.ins.get(counter) ?? 0
  const before = count()
  win.whenAnswered(send, (state) => {
    if (state === 'done') {
      win.close()
    } else if (state === 'lost') {
      win.onceToldAnew(() => count() > before && win.close())
    }
  })
}

/** Seconds until the guild can send its next call. */
export function coolDown(): number {
  const last = GuildModel.ins.get(GuildVal.Keys.zhaomu_time) ?? 0
  const { recruit_limit } = zq.cfg.get('Guild').get('Config')
  return last ? Math.max(0, HOUR * recruit_limit - (zq.timer.getServerTime() - last)) : 0
}
