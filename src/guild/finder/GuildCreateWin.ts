/*
 * Runs in one of two modes, set by the view data: founding a guild, or editing the one the player
 * is in. The view's setup fills the texts, the flag, the conditions and the cost for that mode,
 * and they stay in the controls and in one flag field until the main button is pressed. Then the
 * texts are checked for form, the cost is checked, both texts go through the wording check, and
 * only after that is a request sent. Closing waits for a successful answer, not for the sending.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { EditBox } from '../../engine'
import { listenToHost, whenClean } from '../../net/host/hostText'
import { BaseWinComp, ComBuyButton } from '../../ui'
import { GuildFlagIcon } from '../GuildFlagIcon'
import { GuildModel } from '../GuildModel'
import { GuildSettleComp } from './GuildSettleComp'
import { Banner, NAME } from './rules'

const EDIT = 1
const BOXES = ['editName', 'editBulletin'] as const

/** Founds a guild, or changes the name, the bulletin and the flag of the player's guild. */
export class GuildCreateWin extends BaseWinComp<{ readonly mark?: number } | undefined> {
  /**
   * The chosen pair of ids, sent along with either request. showFlag replaces the whole object
   * with a copy, so the object handed in by the event or by initView is never shared.
   */
  private flag = { flag: 0, flag_sign: 0 }

  /**
   * Opened without view data, `mark` is undefined and the window founds a guild.
   */
  private get isEdit(): boolean {
    return this._vdata?.mark === EDIT
  }

  private get config() {
    return zq.cfg.get('Guild').get('Config')
  }

  private get canWrite(): boolean {
    return this.isEdit && models.RoleModel.vip >= this.config.restrict_vip
  }

  override initEvents(): void {
    this.setOnClickButton('btnRand', this.drawName)
    this.setOnClickButton('btnFlag', this.chooseFlag)
    this.setOnClickButton('btnCreate', this.act)
    for (const box of BOXES) {
      this.setOnClickButton(
        `${box}Shut`,
        () => this.isEdit && zq.module.toast(Tip.vipIsLowToEdit, false, [this.config.restrict_vip]),
      )
    }
    // GuildFlagWin hands its choice back through this event. It is only kept and drawn here;
    // nothing reaches the server before btnCreate is pressed.
    this.addEvent('GuildFlagSelect', (_, flag) => this.showFlag(flag))
    this.onResActionSuc(Ask.foundGuild, this.goIn)
    this.onResActionSuc(Ask.changeGuild, this.tellAndClose)
    listenToHost(this, BOXES, () => this.countLetters())
  }

  override initView(): void {
    const { isEdit, config } = this
    const { guild_name = '', guild_bulletin = '', flag, flag_sign } = isEdit ? GuildModel.ins.myGuildDt : {}
    this.updateLabel('labTitle', this.localized(isEdit ? 'guild.xiugaixinxi' : 'guild.chujian'))
    this.get('editBulletin', EditBox, {
      maxLength: config.announce_text_limit,
      text: isEdit ? guild_bulletin : (config.announcement ?? ''),
    })
    this.get('editName', EditBox, { maxLength: NAME.longest, text: guild_name })
    for (const box of BOXES) {
      this.setShown(`${box}Shut`, !this.canWrite)
    }
    this.setShown('btnRand', !isEdit)
    this.setShown('nodeSettle', !isEdit)
    // Must follow the setting of editName above, which puts in an empty text when founding and
    // would wipe the drawn name.
    if (!isEdit) {
      this.drawName()
    }
    // With `||` an id of 0 counts as missing, just like undefined. Founding therefore starts with
    // a random pair, and a guild with flag 7 and sign 0 keeps the 7 and gets a random sign.
    this.showFlag({ flag: flag || randomFlag(Banner.flag), flag_sign: flag_sign || randomFlag(Banner.sign) })
    this.get('settleSign', GuildSettleComp)?.setData([
      this.localized('guild.noyanzhen'),
      this.localized('guild.yanzhen'),
    ])
    // Index 0 is the text for no demand, so the configured values begin at index 1. act relies on
    // this shift.
    this.get('settlePower', GuildSettleComp)?.setData([this.localized('guild.nozhanli'), ...config.power_require])
    this.get('btnCreate', ComBuyButton)
      ?.setCost(isEdit ? config.rename_cost : config.creat_item_cost)
      .setActionText(this.localized(isEdit ? 'guild.xiugai' : 'guild.chujian2'))
    this.countLetters()
  }

  private drawName(): void {
    const names = zq.cfg.get('Guild').get('AllianceName').values
    this.get('editName', EditBox, { text: MathUtls.randomArray(names)?.name ?? '' })
  }

  private countLetters(): void {
    // Spreading counts code points, so a character made of two UTF-16 units counts as one letter.
    // faultOf measures names in the same way.
    this.updateLabel('labWordNum', `${[...this.textOf('editBulletin')].length}/${this.config.announce_text_limit}`)
  }

  private textOf(box: string): string {
    return this.get(box, EditBox)?.text ?? ''
  }

  private chooseFlag(): void {
    zq.module.open(UIID.GuildFlagWin, { mark: this._vdata?.mark ?? 0, ...this.flag })
  }

  private showFlag(flag: { readonly flag: number; readonly flag_sign: number }): void {
    this.flag = { ...flag }
    this.get('flagIcon', GuildFlagIcon)?.setData(flag)
  }

  // ---------------------------------------------------------------- requests

  private act(): void {
    // Read once, so the texts that are checked are the ones that get sent, even if the boxes
    // change while the wording check runs. The flag is different: it is read when the request goes
    // out.
    const [name, bulletin] = [this.textOf('editName'), this.textOf('editBulletin')]
    const fault = faultOf(name, bulletin)
    if (fault) {
      zq.module.toast(fault, true)
    } else if (this.isEdit) {
      this.edit(name, bulletin)
    } else if (GameUtils.isEnoughItem(this.config.creat_item_cost, true)) {
      const check = Number((this.get('settleSign', GuildSettleComp)?.getIdx() ?? 0) > 0)
      const power = this.get('settlePower', GuildSettleComp)
      // Index 0 or an absent chooser gives '0'; index 2 gives the second entry of power_require as
      // a string.
      const need = power?.getIdx() ? String(power.getCurIdxData()) : '0'
      this.whenBothClean(name, bulletin, (...words) =>
        zq.proxy.guild.reqGuildCreate(...words, check, need, this.flag.flag, this.flag.flag_sign),
      )
    }
  }

  /** The conditions for joining stay as they are. */
  private edit(name: string, bulletin: string): void {
    const { guild_name, guild_bulletin, check = 0, need_power = '0', flag, flag_sign } = GuildModel.ins.myGuildDt
    // An empty word stands for "unchanged": a new name 'CD' with the old bulletin becomes ['CD',
    // '']. This is unambiguous because act has already refused an empty name and a blank bulletin.
    const words = [name === guild_name ? '' : name, bulletin === guild_bulletin ? '' : bulletin] as const
    const isSameFlag = this.flag.flag === flag && this.flag.flag_sign === flag_sign
    if (!words[0] && !words[1] && isSameFlag) {
      zq.module.toast(Tip.nothingChanged)
    } else if (GameUtils.isEnoughItem(this.config.rename_cost, true)) {
      this.whenBothClean(...words, (...clean) =>
        zq.proxy.guild.reqGuildReInfo(...clean, check, need_power, this.flag.flag, this.flag.flag_sign),
      )
    }
  }

  private whenBothClean(name: string, bulletin: string, action: (name: string, bulletin: string) => void): void {
    const refuse = () => zq.module.toast('common.msg_risky', true)
    // The bulletin is checked only after the name has passed, and either refusal ends in the same
    // toast. isValid is asked last because the window may be gone by the time both checks are
    // through.
    whenClean(name, () => whenClean(bulletin, () => this.isValid && action(name, bulletin), refuse), refuse)
  }

  private goIn(): void {
    zq.module.open(UIID.GuildMainPage)
    zq.module.remove(UIID.GuildEnterPage)
    this.close()
  }

  private tellAndClose(): void {
    zq.module.toast('guild.success2', true)
    this.close()
  }
}

/** The reason why a name or a bulletin is refused; empty for valid ones. */
export function faultOf(name: string, bulletin: string): string {
  const { length } = [...name]
  if (length > NAME.longest) {
    return 'guild.name1'
  }
  // With limits of 2 and 6, no letters give name2, one letter gives name3, and seven have already
  // given name1 above.
  if (length < NAME.shortest) {
    return length === 0 ? 'guild.name2' : 'guild.name3'
  }
  if (!GameUtils.isOnlyUseChinese(name)) {
    return 'common.onlyuse_chinese'
  }
  return bulletin.trim() ? '' : 'guild.bulltin'
}

/**
 * Flags and signs share one table and differ by `type`. Without a row of that type the result is
 * 0.
 */
const randomFlag = (type: number): number =>
  MathUtls.randomArray(
    zq.cfg
      .get('Guild')
      .get('Flag')
      .values.filter((row) => row.type === type),
  )?.id ?? 0
