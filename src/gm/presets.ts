import { features } from '../app/registry'
import { DateUtils } from '../app/utils/DateUtils'
import { zq } from '../app/zq'

/** A button of the developers' window. */
export interface Preset {
  readonly id: string
  readonly text: string
  /** a command that it writes into the box, to be changed and sent */
  readonly fill?: string | (() => string)
  /** what it does at once with the number in the box; `close` is for what goes on behind the window */
  readonly run?: (number: number, close: () => void) => void
}

export const STAGE = 'setmodule 1 data 1 30'

/** "setwztime 2026 01 02 03 04 05" */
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

/** No step begins any more until the client starts again. */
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

/** Those that every developer knows, then what features bring. */
export const presets: readonly Preset[] = [
  ...common,
  ...features.flatMap(({ commands = {} }) =>
    Object.entries(commands).map(([text, fill]): Preset => ({ id: text, text, fill })),
  ),
]
