import { zq } from '../../app/zq'
import { type BaseViewComp, XToggle } from '../../ui'
import { AreanType } from './AreanType'
import { ArenaModel } from './ArenaModel'

const isOn = (): boolean => ArenaModel.ins.getIgnoreFight(AreanType.arena) === 1

/** The toggle to skip fights of the local arena, which is on the page and in the window of opponents. */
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
