import { zq } from '../../app/zq'
import { type BaseViewComp, XToggle } from '../../ui'
import { AreanType } from './AreanType'
import { ArenaModel } from './ArenaModel'

const isOn = (): boolean => ArenaModel.ins.getIgnoreFight(AreanType.arena) === 1

/** Fights of the local arena may end at once: a box for it, here and in the window of the opponents. */
export function listenToSkip(view: BaseViewComp): void {
  view.get('tgAuto', XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) => {
    if (isChecked !== isOn()) {
      zq.proxy.arena.reqArenaIgnoreFight()
      ArenaModel.ins.setIgnoreFight(isChecked, AreanType.arena)
    }
  })
}

export function showSkip(view: BaseViewComp): void {
  view.get('tgAuto', XToggle, { isChecked: isOn() })
}
