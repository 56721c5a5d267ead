import { Ask } from '../../../../proto'
import { UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { noResWin } from '../../../battle/FightConst'
import { BattleCmdType } from '../../../battle/fightCommands'
import { register } from '../../../engine'
import { BaseWinComp, TabBarCom, XList, XListItem } from '../../../ui'
import { type DivinityLog, DivinityModel, logParam } from '../DivinityModel'
import { logText } from './logText'

const OWN = 0

/** Shows the log of the war: entries about the player, and about all. */
export class DivinityLogsWin extends BaseWinComp<{ readonly tabIdx?: number } | undefined> {
  private tab = OWN

  override initEvents(): void {
    this.onResActionSuc(Ask.divinityLog, () => DivinityModel.ins.noteSeenLogs())
  }

  override initView(): void {
    this.tab = this._vdata?.tabIdx ?? OWN
    const tabs = [1, 2].map((tab) => ({ text: this.localized(`divinity.log_tab_${tab}`) }))
    const bar = this.get('tabBarCom', TabBarCom)
    bar?.setClick(({ index }: { index: number }) => {
      this.tab = index
      this.keepDrawn(this.drawLogs)
      this.get('listView', XList)?.scrollTo(0)
    })
    if (bar) {
      bar.setTabData(tabs)
      bar.tab.selectedId = this.tab
    }
    this.keepAsked(this.ask)
  }

  private ask(): void {
    this.reqModuleAction(Ask.divinityLog, {})
  }

  private drawLogs(): void {
    const logs = DivinityModel.ins.getLogs(this.tab === OWN)
    this.updateXList('listView', logs)
    this.setShown('imgNothing', logs.length === 0)
  }
}

export class DivinityLogItem extends XListItem<DivinityLog> {
  override initEvents(): void {
    this.setOnClickButton('btnLog', this.watch)
    this.setOnClickButton('btnGo', () => {
      this.dispatchEvent('DivinityRelocation', { pos_id: Number(logParam(this.data, 'Position')) })
      zq.module.remove(UIID.DivinityLogsWin)
    })
  }

  override dataChanged(): void {
    const { type, time } = this.data
    this.updateImg('imgType', `divinity1_zh#img_${type}`, false)
    this.updateRichText(
      'labLog',
      logText(this.data, (roleId) => this.getServerNameById(roleId, () => this.dataChanged())),
    )
    this.updateLabel('labTime', DateUtils.formatTime(Number(time) * 1000))
    this.setShown('btnGo', Number(logParam(this.data, 'Position')) > 0)
  }

  /** Plays the fight; afterwards the log is open again. */
  private watch(): void {
    zq.battleMgr.checkVideo(logParam(this.data, 'Uid'), {
      [BattleCmdType.SettPage]: { res: { winUIID: noResWin, loseUIID: noResWin } },
      [BattleCmdType.PerSetPage]: { res: { backUIID: [[UIID.DivinityPage], [UIID.DivinityLogsWin]] } },
    })
  }
}

register('DivinityLogItem', DivinityLogItem)
