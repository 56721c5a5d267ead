/*
 * Leads the player from the entrance through the team formation to the board, and keeps the board,
 * the team's slots and the counters in step with WonderLandModel. Messages of the server change
 * the model first; its events then redraw the whole board or turn single cells. The HP in the
 * slots may lag behind the model, because the difference between the two is the damage shown for a
 * bomb. While the team fights a lord, the page doesn't listen for new maps; it takes this up again
 * when the battle's result window closes.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { ACT_TYPE, BattleType } from '../../battle/FightConst'
import { type Node, tween } from '../../engine'
import { storage } from '../../framework'
import { RankEnum } from '../../ranks/RankEnum'
import { BaseWinComp, SkeletonComponet } from '../../ui'
import { AfterFight } from './AfterFight'
import { BoomFlights } from './BoomFlights'
import { WonderLandBoxstate as State } from './board'
import { titled } from './titled'
import { WonderLandChess } from './WonderLandChess'
import { type CellResult, WonderLandModel } from './WonderLandModel'
import { WonderPartnerCom } from './WonderPartnerCom'

const [EXIT, PORTAL, CHOSEN] = [51007101, 51007106, 51007109]
const SLOTS = [1, 2, 3, 4, 5] as const
const BACKGROUND = 'gui/wonderland/img/wonderland_bg'
const HELP = { source_tag: 'devas', max_index: 6 }
const HERO = 1.6
const BOB = { height: 14, seconds: 0.5 }

/** The page of the wonderland: its entrance, then one covered board after the other. */
export class WonderLandPage extends BaseWinComp {
  private readonly model = WonderLandModel.ins
  private flights!: BoomFlights
  private after!: AfterFight
  /** the player skips floors, and their awards are shown first */
  private isJumping = false
  /** cell of the lord whom the team is fighting */
  private boss = 0
  /**
   * The arrow's tween repeats forever, while `pointAtExit` runs many times. A second tween would
   * start from wherever the arrow is at that moment and take this for its resting height.
   */
  private isBobbing = false

  private get chess(): WonderLandChess {
    return this.get('nodeChess', WonderLandChess) as WonderLandChess
  }

  override initEvents(): void {
    this.flights = new BoomFlights(this.get('nodeFlights') as Node)
    // The last callback redraws everything once the final lord has fallen and no box is waiting,
    // so that the end picture replaces the board. In other cases the counters are enough.
    this.after = new AfterFight(
      this.chess,
      (key) => this.get(`eff${key}`),
      () => (this.model.isPassMax ? this.layOut() : this.updateProp()),
    )
    this.listenToModel()
    this.onResActionSuc(Ask.endWonderFight, this.catchUp)
    this.onResActionSuc(Ask.jumpInWonderland, this.awaitAward)
    this.onResActionSuc(Ask.openWonderBox, this.pointAtExit)
    this.addEvent('RemoveUpdateWonderLandMap', this.onFight)
    // The event also reports fights of other types, which must not touch this board.
    this.addEvent(
      'BattleResultWinClose',
      (_, fight) => fight?.fightType === BattleType.WONDERLAND && this.onFought(fight.result),
    )
    // Other award windows send this event too. The flag limits the reaction to the one that
    // follows a successful jump, so the formation opens after the player has seen the skipped
    // floors' awards.
    this.addEvent('CommonGainWinClose', () => this.isJumping && this.lineUp())
    this.setOnClickButton('btnEnter', this.enter)
    this.setOnClickButton('nodePortal', this.enter)
    this.setOnClickButton('tagSelectedNode', () => this.onClickTag(1))
    this.setOnClickButton('tagUnSelectedNode', () => this.onClickTag(2))
    this.setOnClickButton('btnRank', () => zq.module.open(UIID.RankPage, { ranks: [RankEnum.Type.WonderLand] }))
    this.setOnClickButton('btnRules', () => zq.module.open(UIID.WonderLandHelpWin, HELP))
    this.setSchedule(this.updateTime, 1)
  }

  private listenToModel(): void {
    this.addEvent('UpdateWonderLandPass', this.layOut)
    this.addEvent('UpdateWonderLandMap', this.layOut)
    this.addEvent('UpdateCell', (_, result) => this.onCell(result))
    this.addEvent('PlayBoomEff', (_, boom) => this.playBoom(boom))
    this.addEvent('PartnerRevive', (_, place) => this.slotAt(place)?.playReviveEff())
    this.addEvent('WonderLandExit', this.close)
  }

  override initView(): void {
    this.updateTime()
    // Taps open cells at first; marking has to be chosen.
    this.onClickTag(2)
    // A map in the model means that a tour is running, so the entrance is skipped.
    if (this.model.getData('map')) {
      this.layOut()
    } else {
      this.showEntry()
    }
    if (storage.getNumber(StorageKey.FirstInWonderLand) !== 1) {
      storage.set(StorageKey.FirstInWonderLand, 1)
      zq.module.open(UIID.WonderLandHelpWin, HELP)
    }
  }

  private updateTime(): void {
    // The time left is 0 as long as the model has no pass, so the page closes in that case as well
    // as at the end of the season. The schedule set in `initEvents` repeats this check.
    const left = this.model.getResidueeTime()
    const words = left > 0 ? this.localized('copy.julibenqijieshu', [DateUtils.getFormatBySecond3_2(left)]) : ''
    this.updateLabel('labelTime', words)
    if (left <= 0) {
      this.close()
    }
  }

  // ---------------------------------------------------------------- the entrance

  private showEntry(): void {
    this.updateImg('imgScene', `${BACKGROUND}/bg3`, false)
    this.showBoard(false)
    const { vo } = models.RoleModel
    zq.display.addSkeleton(vo.getSkinSpineId(), this.get('nodeRole'), {
      actName: ACT_TYPE.STAND,
      isAutoPlay: true,
      loop: true,
      flip: true,
      scale: HERO,
      suffix: vo.getSkinSuffix('ui'),
      tag: this._uiid,
    })
    this.updateLabel('labSpeech', zq.cfg.get('Demon').get('Config').prompt_role)
    zq.display.addSkeleton(PORTAL, this.get('nodeGate'), { isAutoPlay: true, loop: true })
  }

  private showBoard(isOnTheWay: boolean): void {
    this.setShown('nodeEntry', !isOnTheWay)
    for (const part of ['nodeBoard', 'tagSelectedNode', 'tagUnSelectedNode']) {
      this.setShown(part, isOnTheWay)
    }
  }

  private enter(): void {
    const { jump2 } = zq.cfg.get('Demon').get('Config')
    // The offer to jump needs a best floor above the configured `jump`, and a present floor more
    // than `jump2` below that best. With a best of 20 and a `jump2` of 5, a player on floor 14 is
    // asked, as 14 < 15, but one on floor 15 goes straight to the formation.
    const { level = 0, history_pass = 0 } = this.model.getData('pass') ?? {}
    if (this.model.getResidueeTime() <= 0) {
      zq.module.toast('common.no_open', true)
    } else if (this.model.checkJump() && level < history_pass - jump2) {
      GameUtils.openAlertWin({
        content: this.localized('wonderland.tiaoguantishi', [history_pass, history_pass - jump2]),
        sureObj: { func: () => zq.proxy.wonderLand.reqJump(), funcTxt: this.localized('wonderland.jump') },
        cancelObj: { func: () => this.isValid && this.lineUp(), funcTxt: this.localized('wonderland.walk') },
      })
    } else {
      this.lineUp()
    }
  }

  private awaitAward(): void {
    this.isJumping = true
  }

  private lineUp(): void {
    // Cleared here, so that award windows closed later don't open the formation again.
    this.isJumping = false
    models.FormModel.startFormat(FormConst.WonderLand, {
      templet: models.FormModel.getMain().toJSON(),
      confirmText: titled(zq.cfg.get('Demon').get('Config').prompt_fight),
      sureText: this.localized('wonderland.jinruchuangguan'),
    })
  }

  // ---------------------------------------------------------------- the board

  /**
   * Draws the whole board after the server has sent it. Single cells turn over by themselves, and are not drawn before their
   * animation.
   */
  private layOut(): void {
    // A change of the pass also leads here, and can come while there is no map. The entrance then
    // stays as it is.
    if (!this.model.getData('map')) {
      return
    }
    this.updateImg('imgScene', `${BACKGROUND}/bg2`, false)
    this.showBoard(true)
    const { isPassMax, level, lastLevel } = this.model
    this.setShown('nodeChess', !isPassMax)
    this.setShown('imgEnd', isPassMax)
    this.chess.showAll()
    this.updateLabel('labTitle', this.localized('copy.ceng', [`${level}/${lastLevel}`]))
    this.catchUp()
    this.updateProp()
    this.scheduleOnce(() => this.pointAtExit())
  }

  private slotAt(place: number): WonderPartnerCom | null {
    return this.get(`partnerItemNode${place}`, WonderPartnerCom)
  }

  /** Updates the team's slots, which have waited for the flying fire to arrive. */
  private catchUp(): void {
    // Runs after a full draw, after the request that ends a fight, and after a lost fight. It
    // isn't called when a cell uncovers, since refreshed slots would lose the old HP that `hurtBy`
    // compares with.
    for (const place of SLOTS) {
      this.slotAt(place)?.refresh()
    }
  }

  /** Shows the number of things that are still hidden. */
  private updateProp(): void {
    const hidden = Object.values(this.model.getPassCfg() ?? {})
    const map = this.model.getData('map') ?? []
    // Takes the floor's total from its hidden layout and subtracts the cells already in the found
    // state: with 3 bombs, one of them set off, the text is "2/3". Without a layout it is "0/0".
    const left = (thing: number, found: number) => {
      const all = hidden.filter((one) => one === thing).length
      return `${all - map.filter(({ value }) => value === found).length}/${all}`
    }
    this.updateLabel('labelBox', left(State.Box, State.BoxOpen))
    this.updateLabel('labelBoom', left(State.Boom, State.BoomOpen))
    // The lord isn't counted by cells; the model decides whether he has fallen.
    this.updateLabel('labelBoss', this.model.isFinish() ? '0/1' : '1/1')
    this.updateLabel('labelTag', `${this.chess.tagCell}/${zq.cfg.get('Demon').get('Config').mark}`)
  }

  private onClickTag(which: 1 | 2): void {
    // 1 stands for marking and 2 for opening. The numbers also match the suffixes of the nodes,
    // hence `at + 1` below.
    this.chess.isTag = which === 1
    for (const [at, name] of ['tagSelectedNode', 'tagUnSelectedNode'].entries()) {
      const isOn = which === at + 1
      this.setShown(`imgSelect${at + 1}`, isOn)
      const place = this.get(`nodeTag${at + 1}`)
      if (isOn && this.get(name)) {
        zq.display.addSkeleton(CHOSEN, place, { isAutoPlay: true, loop: true })
      } else {
        place?.getComponent(SkeletonComponet)?.dispose(true)
      }
    }
  }

  /** Puts a mark on the exit; its arrow appears once all boxes are opened. */
  private pointAtExit(): void {
    // Called after each full draw, after a box was opened and after a won fight, so it must bear
    // repetition. Until the exit is uncovered the marker stays hidden, and nothing else happens.
    const exit = this.model.getCellByValue(State.Enter)
    const marker = this.setShown('nodeEnter', !!exit && !this.model.isPassMax)
    const cell = exit && this.chess.cellAt(exit.key)?.node
    if (!marker?.active || !cell?.parent || !marker.parent) {
      return
    }
    // The cell and the marker may have different parents, so the position goes through world
    // coordinates into the space of the marker's parent.
    const { x, y } = cell.worldPosition
    const place = marker.parent.toLocal(x, y)
    marker.setPosition(place.x, place.y)
    zq.display.addSkeleton(EXIT, this.get('nodeExit'), { isAutoPlay: true, loop: true })
    const arrow = this.setShown('img_jt', !this.model.checkGain())
    if (arrow && !this.isBobbing) {
      this.isBobbing = true
      const top = arrow.y
      tween(arrow)
        .to(BOB.seconds, { y: top + BOB.height })
        .to(BOB.seconds, { y: top })
        .repeatForever()
        .start()
    }
  }

  // ---------------------------------------------------------------- a cell uncovers

  private onCell(result: CellResult): void {
    const { key, value } = result.cell
    // By now the model holds the new state, so just the drawn cell can tell whether it was still
    // covered. This has to be read before `uncover` starts to turn it; otherwise the lord's
    // introduction could be missed.
    const isNews = this.chess.cellAt(key)?.value === State.UnOpen
    this.chess.uncover(result, this.hurtBy(result))
    const boss = zq.cfg.get('Demon').get('Maze').get(this.model.level)?.boss_id
    if (isNews && value === State.Boss && boss) {
      zq.module.open(UIID.BossIntroWin, boss)
    }
    this.chess.updateNumbers()
    this.updateProp()
  }

  /** The HP that a bomb has cost, compared with the value that the unit's slot still shows. */
  private hurtBy({ code = 0 }: CellResult) {
    // A code of 0 or missing means that no unit was hit, and a unit without a slot gives undefined
    // too. The model must already have the new HP while the slot still shows the old: 700 against
    // 1000 gives a `hurt` of -300, so damage is negative.
    const slot = code ? SLOTS.map((place) => this.slotAt(place)).find((one) => one?.code === code) : null
    return slot ? { code, hurt: Number(this.model.getHpByCode(code) ?? 0) - Number(slot.hp) } : undefined
  }

  private playBoom({ key, code, hurt }: { readonly key: number; readonly code: number; readonly hurt: number }): void {
    const slot = SLOTS.map((place) => this.slotAt(place)).find((one) => one?.code === code)
    const cell = this.chess.cellAt(key)
    if (slot && cell) {
      // The slot changes when the fire lands, not when it starts. Refreshing it earlier would
      // lower the HP before the player sees the hit.
      this.flights.fly(cell.node, slot.node, () => {
        slot.playHurt(hurt)
        slot.refresh()
        this.updateProp()
      })
    }
  }

  // ---------------------------------------------------------------- the fight with the lord

  private onFight(): void {
    // A map that arrives during the fight is still stored in the model, but this event no longer
    // draws it. `onFought` adds the listener again.
    this.removeEvent('UpdateWonderLandMap')
    this.chess.unClick = true
    // Noted before the battle, because the lord's cell may have another state in the model by the
    // time the result is known.
    this.boss = this.model.getCellByValue(State.Boss)?.key ?? 0
  }

  private onFought(isWon: unknown): void {
    this.addEvent('UpdateWonderLandMap', this.layOut)
    // A loss frees the taps at once and brings the slots up to date. After a win `after` takes
    // over with the lord's cell; it was given the chess in `initEvents`.
    if (isWon) {
      this.after.begin(this.boss)
      this.pointAtExit()
      for (const place of SLOTS) {
        this.slotAt(place)?.recoverHp()
      }
    } else {
      this.chess.unClick = false
      this.catchUp()
    }
  }

  override onDispose(): void {
    // The field is first set in `initEvents`, so it may be missing if the page is disposed of
    // before that.
    this.flights?.dispose()
  }
}
