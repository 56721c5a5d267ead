// The game's own tables, a bag to fill and a line-up to stand in, for tests of partners.
import { cfg } from '../../world/config'
import { newPartner } from '../../world/handlers/partnerRecords'
import { AttributesVO } from '../app/attributes/AttributesVO'
import { GlobalVar } from '../app/GlobalVar'
import { models } from '../app/registry'
import { testFacade } from '../app/testing'
import { testGame } from '../engine/testing'
import { log } from '../framework/log'
import { BagModel } from '../items/BagModel'
import { CardModel } from './CardModel'
import '../features'

export const CODE = { qilin: 12000100, turtle: 12000300, fox: 12000500, luan: 12000700, baize: 12000800 } as const

/** far enough for everything that partners wear */
const STAGE = 30

/** Starts a new game; the result has its toasts, opened views, badges and log. */
export function partnerGame() {
  testGame()
  const toasts: unknown[] = []
  // biome-ignore lint/suspicious/noExplicitAny: each view has data of its own
  const opened: any[] = []
  const faults: string[] = []
  const lit = new Map<number, number>()
  log.sink = (level, _, parts) => {
    if (level === 'error') {
      faults.push(parts.join(' '))
    }
  }
  const net = testFacade({
    cfg,
    module: {
      toast: (...what: unknown[]) => toasts.push(what),
      open: (_: number, data: unknown) => opened.push(data),
      has: () => false,
    },
    rd: {
      setRdTimes: (id: number, times = 1) => lit.set(id, times),
      checkRedTimes: (id: number) => lit.get(id) ?? 0,
    },
  })
  GlobalVar.isEnterGame = true
  Object.defineProperty(models.ExploreModel, 'guanka', { value: STAGE, configurable: true })
  return { net, toasts, opened, faults, lit }
}

export const own = (code: number, growth: object = {}): void =>
  CardModel.ins.setOneCard({ action: 1, partner: { ...newPartner(code), ...growth } as never })

export const hold = (code: number, count: number): void => BagModel.ins.updateItem({ code, count: String(count) })

/** The main line-up, with these partners from position 1 on. */
export function lineUp(...codes: readonly number[]): void {
  const team = {
    code: 1,
    getMembers: () => codes.map((code) => CardModel.ins.getCard(code)),
    getMemberIndex: (code: number) => codes.indexOf(code) + 1 || -1,
    getRole: () => null,
    getAttributes: () => AttributesVO.create(),
    getMagicArtsAttributes: () => AttributesVO.create(),
    getBeautySkills: () => [],
  }
  Object.assign(models.FormModel, { getMain: () => team, getOne: () => team })
}
