import { features } from '../app/registry'
import { DateUtils } from '../app/utils/DateUtils'
import { zq } from '../app/zq'

/** A button of the developers' window. */
export interface Preset {
  readonly id: string
  readonly text: string
  /** a command that the button writes into the text box; the developer can change the command before sending it */
  readonly fill?: string | (() => string)
  /** Runs at once, with the number in the text box. `close` closes the window, for actions on the screen behind it. */
  readonly run?: (number: number, close: () => void) => void
}

export const STAGE = 'setmodule 1 data 1 30'

/** Returns a command for the server's present time, such as "setwztime 2026 01 02 03 04 05". */
export function timeCommand(): string {
  return `setwztime ${DateUtils.getFormatBySecond16(zq.timer.getServerTime()).replace(/[.:]/g, ' ')}`
}

function beginGuide(step: number, close: () => void): void {
  if (step) {
    close()
    zq.guide.delRelateGuide(step)
    zq.guide.triggerGuide(step)
  }
}

/** Ends the guide. No step of it begins until the client restarts. */
function stopGuide(): void {
  const { guide } = zq
  guide.clearFlag = true
  guide.logic.inGuajiIds = []
  guide.clearGuide()
}

function logRed(id: number): void {
  if (id) {
    zq.rd.logRed(id)
  }
}

const common: readonly Preset[] = [
  { id: 'guide', text: '检测引导', run: beginGuide },
  { id: 'time', text: '时间', fill: timeCommand },
  { id: 'guanka', text: '关卡数', fill: STAGE },
  { id: 'clearGuide', text: '清引导', run: stopGuide },
  { id: 'red', text: '打印红点', run: logRed },
  { id: 'xiulian', text: '主角修炼', fill: 'userlead level 1' },
  { id: 'richang', text: '日常进度', fill: 'adddaily 803001 1' },
  { id: 'juling', text: '聚灵次数', fill: 'setmodule 21 data 2 0' },
  { id: 'chengjiu', text: '成就进度', fill: 'addachieve 803001 1' },
  { id: 'partner_lv', text: '异兽升级', fill: 'partner_develop 12010100 level 10000' },
  { id: 'partner_star', text: '异兽升星', fill: 'partner_develop 12010100 star 40' },
  { id: 'pata', text: '爬塔', fill: 'tower 10' },
  { id: 'eggExp', text: '孵化次数', fill: 'setmodule 2 data 2 10' },
  { id: 'eggLv', text: '孵化等级', fill: 'setmodule 2 data 1 10' },
  { id: 'kunlun', text: '昆仑关卡', fill: '设置昆仑禁地关卡 100' },
  { id: 'jiuchong', text: '九重劫关卡', fill: '设置九重天劫总星数 100' },
  { id: 'updateServer', text: '服务器更新', fill: 'upcfg' },
]

/** the common presets, then those of features */
export const presets: readonly Preset[] = [
  ...common,
  ...features.flatMap(({ commands = {} }) =>
    Object.entries(commands).map(([text, fill]): Preset => ({ id: text, text, fill })),
  ),
]
