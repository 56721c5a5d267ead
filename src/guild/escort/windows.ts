/*
 * Fills the escort's windows: the player's own box, the log between guilds, the rules, and the
 * tasks with their awards. The windows read the state from `GuildTransNewModel` and send requests
 * through the guild's proxy; they keep no copy of boxes or tasks. List rows get a `close` function
 * beside their data, because a row can't close the window it stands in by itself. A row uses it
 * when its button leads the player elsewhere.
 */
import { type Message, Tell } from '../../../proto'
import { Claim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { asWords, BaseWinComp, ClaimButton, claimOf, rich, showGoal, XListItem } from '../../ui'
import { CustomHelpWin } from '../../ui/windows/CustomHelpWin'
import { GuildFlagIcon } from '../GuildFlagIcon'
import { GuildTransNewModel } from './GuildTransNewModel'
import { latestFirst } from './GuildTransTip'
import { askToGiveUp, carryLine, goToTerritory, wayImage, wayWords } from './looks'
import { GuildTransVal } from './rules'
import type { CarryTaskRow } from './tables'

type Entry = Message<'Escort_Record'>

/**
 * Each number is used three ways: in the button's name, for its picture, and less one as the index
 * of its text.
 */
const WAYS = [1, 2, 3, 4] as const
const PAGES = [1, 2, 3] as const

// ---------------------------------------------------------------- the player's box

export class GuildTransMyWin extends BaseWinComp<undefined> {
  private readonly model = GuildTransNewModel.ins

  override initEvents(): void {
    for (const way of WAYS) {
      this.setOnClickButton(`btnSion${way}`, () => this.updateRichText('nodeDec', wayWords()[way - 1]))
    }
    this.setOnClickButton('btnGiveUp', () => askToGiveUp(this))
    this.setOnClickButton('btnGo', () => {
      // The window closes only if the change of place succeeds; otherwise it stays open.
      if (this.model.myBox && goToTerritory(this.model.myBox.guild_id)) {
        this.close()
      }
    })
  }

  override initView(): void {
    for (const way of WAYS) {
      this.updateImg(`btnSion${way}.xbg`, wayImage(way))
    }
    // Shows the first way's text until a button is tapped.
    this.updateRichText('nodeDec', wayWords()[0])
    this.keepDrawn(this.drawWay)
  }

  /**
   * Draws both states, with and without a box. Everything that depends on the box is switched each
   * time, since it may appear or vanish while the window is open.
   */
  private drawWay(): void {
    const { trans_count, carry_num } = this.model.getTransCount()
    this.updateLabel('labCount', `${trans_count}/${carry_num}`)
    // Capped so that the bar can't overflow: 5 of 4 would give 1.25 and is drawn as 1.
    this.get('barCount', ProgressBar, { progress: Math.min(1, trans_count / carry_num) })
    const { myBox } = this.model
    this.setShown('nodeBox', !!myBox)
    this.setShown('nodeNull', !myBox)
    for (const button of ['btnGiveUp', 'btnGo']) {
      this.setShown(button, !!myBox)
    }
    if (myBox) {
      this.updateLabel('labName', this.localized('guild.name12', [myBox.guild_name]))
      this.updateImg('imgBox', `guild_trans#box_${myBox.type}`)
      this.updateLabel('labLevel', `Lv.${myBox.level}`)
    }
    // Asks the model again at each call and doesn't hold on to the box drawn above, so a box given
    // up in the meantime counts as 0 seconds left.
    const left = () => (this.model.myBox ? this.model.getParam(this.model.myBox).leftTime : 0)
    this.tellTimeLeft('labTime', left, { spell: DateUtils.getFormatBySecond1, over: '' })
  }
}

// ---------------------------------------------------------------- the log

export class GuildTransRecordWin extends BaseWinComp<undefined> {
  /**
   * The list is redrawn only by the event, whether the request came from opening the window or
   * from news. The badge goes out when the log arrives, not when it is requested, so news that
   * comes in while the window is open is cleared as well.
   */
  override initEvents(): void {
    const close = () => this.close()
    this.addEvent('GuildTransRecord', (_, list) => {
      GuildTransNewModel.ins.recordRed = false
      this.updateXList(
        'listView',
        latestFirst(list).map((entry) => ({ entry, close })),
      )
    })
    // requests the log again for events that happen while the window is open
    this.onProxyMsg(
      Tell.escortNews,
      (_, { type }) => type === GuildTransVal.Alert.record && zq.proxy.guild.reqTransRecord(0),
    )
  }

  override initView(): void {
    zq.proxy.guild.reqTransRecord(0)
  }
}

/** An event between the player's guild and another one, with a button to its territory. */
export class GuildTransRecordItem extends XListItem<{ readonly entry: Entry; readonly close: () => void }> {
  override initEvents(): void {
    this.setOnClickButton('btnGo', () => {
      const { entry, close } = this.data
      // The button leads to the territory of the source guild, and the window stays open if the
      // player can't go there.
      if (goToTerritory(entry.source_guild_id)) {
        close()
      }
    })
  }

  override dataChanged(): void {
    const { entry } = this.data
    this.updateLabel('labGuild', this.localized('guild.landOf', [entry.guild_name]))
    this.updateLabel('labLevel', this.localized('common.Lv', [entry.level]))
    this.get('flagIcon', GuildFlagIcon)?.setData(entry)
    this.updateRichText(
      'labContent',
      carryLine(entry.string_id, entry.params, (name) => rich(`【${asWords(name)}】`)),
    )
    this.updateLabel('labTime', DateUtils.getOffTimeDownStr(entry.time))
    // No button for events of the player's own guild, as there is no foreign territory to visit.
    this.setShown('btnGo', !GuildTransNewModel.ins.isOwnGuild(entry.source_guild_id))
  }
}

// ---------------------------------------------------------------- rules of the escort

export class GuildTransHelpWin extends CustomHelpWin {
  override onAdded(): void {
    super.onAdded(
      PAGES.map((page) => ({
        url: `picture@explainImage/carry${page}_1`,
        subUrl: `picture@explainImage/carry${page}_2`,
      })),
    )
  }
}

// ---------------------------------------------------------------- awards for the day's escorts

export class GuildTargetTaskWin extends BaseWinComp<undefined> {
  override initView(): void {
    this.keepDrawn(this.drawTasks)
  }

  private drawTasks(): void {
    const close = () => this.close()
    const isClaimed = ({ id }: CarryTaskRow) => GuildTransNewModel.ins.getTargetState(id) === Claim.claimed
    const tasks = [...zq.cfg.get('GuildCarry').get('Task').values]
    // Claimed tasks go to the end, and both groups keep the table's order: with tasks 1, 2, 3 and
    // the first one claimed, the list reads 2, 3, 1.
    const sorted = [...tasks.filter((task) => !isClaimed(task)), ...tasks.filter(isClaimed)]
    this.updateXList(
      'listTask',
      sorted.map((task) => ({ task, close })),
    )
  }
}

export class GuildTargetTaskItem extends XListItem<{ readonly task: CarryTaskRow; readonly close: () => void }> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.act)
  }

  /**
   * The state is read at the tap, not taken from the last drawing. An unfinished task only closes
   * the window; otherwise the award is requested from the server.
   */
  private act(): void {
    const { task, close } = this.data
    if (GuildTransNewModel.ins.getTargetState(task.id) === Claim.pending) {
      close()
    } else {
      zq.proxy.guild.reqTransTarget(task.id)
    }
  }

  override dataChanged(): void {
    const { id, number, dec, award } = this.data.task
    const { ins } = GuildTransNewModel
    const state = ins.getTargetState(id)
    // One counter serves all tasks, so it can exceed a small goal: 7 boxes for a goal of 5 are
    // shown as 5/5 with a full bar.
    const done = Math.min(ins.targetPro, number)
    this.updateXList('listAward', GameUtils.createProps(award))
    this.updateLabel('labDec', GameUtils.replaceText(dec, [number]))
    this.updateLabel('labBar', `${done}/${number}`)
    showGoal(this, 'barTask', done / number)
    this.get('btnGet', ClaimButton, { state: claimOf(state === Claim.ready, state === Claim.claimed) })
  }
}

// Names are matched by their exact spelling, and the second one begins with a small letter.
register('GuildTransRecordItem', GuildTransRecordItem)
register('guildTargetTaskItem', GuildTargetTaskItem)
