import { BaseModel, knownModels } from '../app/BaseModel'
import { Reader } from '../app/reads'
import { models, wakeOtherModels } from '../app/registry'
import { StorageKey } from '../app/StorageKey'
import { zq } from '../app/zq'
import { game } from '../engine'
import { log, storage } from '../framework'

/** changes within this time are looked at together */
const BURST_SECONDS = 0.1
/** milliseconds after which badges are worked out again, however often things change */
const PAUSE = 1000
/** a few at a time, so that none costs a frame */
const [STEP_SECONDS, AT_A_TIME] = [0.02, 3]

type Check = () => void

/** Works out the badges of all models, and each again whenever something changes that it has looked at. */
export class RedModel extends BaseModel {
  declare static readonly ins: RedModel

  private readonly checks = new Map<BaseModel, readonly Check[]>()
  private readonly waiting = new Set<Check>()
  /** check -> when it ran last */
  private readonly ran = new Map<Check, number>()
  private isWaiting = false
  /** hears of models that come with an event */
  private readonly comers = new Reader(() => this.checkLater(this.checkNew))

  /** Counts all badges at the login, since earlier messages haven't. */
  checkAllRed(): void {
    wakeOtherModels()
    this.checkNew()
    for (const check of [...this.checks.values()].flat()) {
      check()
    }
  }

  private readonly checkNew = (): void => {
    const isFirst = this.checks.size === 0
    this.comers.run(() => {
      const all = knownModels()
      models.YunModel.forEach((_, event) => void all.push(event))
      for (const model of all.filter((one) => !this.checks.has(one))) {
        const checks = model.badgeChecks.map((work) => this.follow(model, work))
        this.checks.set(model, checks)
        for (const check of isFirst ? [] : checks) {
          this.checkLater(check)
        }
      }
    })
  }

  private follow(model: BaseModel, work: () => void): Check {
    const reader = new Reader(() => this.checkLater(check))
    const check = () =>
      reader.run(() => {
        try {
          work.call(model)
        } catch (error) {
          // the player enters all the same
          log.model.error(`${model.constructor.name} can't work out its badges`, error)
        }
      })
    return check
  }

  private checkLater(check: Check): void {
    this.waiting.add(check)
    this.wait(BURST_SECONDS)
  }

  private wait(seconds: number): void {
    if (!this.isWaiting) {
      this.isWaiting = true
      zq.timer.scheduleOnce(() => this.checkSome(), seconds)
    }
  }

  private checkSome(): void {
    const now = game.clock.now()
    const due = [...this.waiting].filter((check) => now - (this.ran.get(check) ?? Number.NEGATIVE_INFINITY) >= PAUSE)
    for (const check of due.slice(0, AT_A_TIME)) {
      this.waiting.delete(check)
      this.ran.set(check, now)
      check()
    }
    this.isWaiting = false
    if (this.waiting.size > 0) {
      this.wait(due.length > AT_A_TIME ? STEP_SECONDS : BURST_SECONDS)
    }
  }

  /** Once a day of the server and role: badges that show once a day are armed again. */
  updateDayRed(): void {
    const day = models.ServerModel.open_days
    if (storage.getNumber(StorageKey.DayRedCurDay, -1) === day) {
      return
    }
    models.FusangTreeModel.setFisrtRedState(0)
    models.TrialTowerModel.setFisrtRedState(0)
    models.SVIPShopModel.checkRedDayChange()
    storage.set(StorageKey.DayRedCurDay, day)
    storage.set(StorageKey.SevenGoalBuyShow, 0)
    storage.set(StorageKey.NvWaBuTianBuyShow, 0)
    storage.set(StorageKey.PanGuChuangShiBuyShow, 0)
  }
}
