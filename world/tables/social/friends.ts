/*
 * Holds the data for friends and servants: limits and waiting times, training, battle log texts,
 * messages, red dots and the help text. Everything ends up in friendTables, which index.ts puts
 * into the social tables. FriendTip and HELP are exported so that other code can name a message
 * instead of repeating its id, and the texts here are keyed by the same constants.
 */
import { JADE, LING_QI } from '../../../src/app/items/things'
import { HOUR } from '../../../src/app/spans'
import { Duel } from '../../../src/battle/duels'
import { LOST, WON } from '../../../src/battle/rules'
import { FriendVal } from '../../../src/social/friends/FriendVal'
import { table, tablesOf } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { hours } from '../items/hours'
import { TREASURE_BOX } from './treasures'

/**
 * One id for two places: the Friend row names it as ability_name, and the Prop row gives it its
 * name and description.
 */
const STAMINA = 20001100
/**
 * Links reward_train to the Drop row below; both have to keep the same id.
 */
const TRAINING = 21200001

/**
 * The text of ownOverlord is not in TIPS below but in world/tables/role/tips.ts, under the same
 * id.
 */
export const FriendTip = {
  full: 901010,
  othersFull: 901011,
  notFriends: 901012,
  isBlack: 901013,
  isShutOut: 901002,
  gone: 901014,
  ownName: 901015,
  nobody: 901016,
  tired: 901017,
  tooSoon: 901031,
  rested: 901032,
  noTribute: 901033,
  noMate: 901034,
  free: 901025,
  noOverlord: 901028,
  ownOverlord: 901022,
  noSlot: 901009,
  isServant: 901029,
  tooYoung: 901030,
  changed: 901037,
  noGuild: 900529,
} as const

/** a servant's call to his guild, with the link for helpers */
export const HELP = 901035

/**
 * Integer keys are listed in ascending order whatever the order here, so entries can be grouped by
 * subject. In the call for help, {0} is the servant and {1} his overlord.
 */
const TIPS: { readonly [id: number]: string } = {
  [FriendTip.full]: '好友已满',
  [FriendTip.othersFull]: '对方好友已满',
  [FriendTip.notFriends]: '对方不在好友之列',
  [FriendTip.isBlack]: '对方不愿往来',
  [FriendTip.isShutOut]: '请先将对方移出黑名单',
  [FriendTip.gone]: '申请已不在',
  [FriendTip.ownName]: '这是你自己',
  [FriendTip.nobody]: '查无此人',
  [FriendTip.tired]: '体力不足',
  [FriendTip.tooSoon]: '少安毋躁，稍后再试',
  [FriendTip.noTribute]: '暂无供奉可收',
  [FriendTip.noMate]: '只能解救同门',
  [FriendTip.rested]: '体力充沛，无需购买',
  [FriendTip.free]: '对方已恢复自由之身',
  [FriendTip.noOverlord]: '你已是自由之身',
  [FriendTip.isServant]: '对方已是你的仙仆',
  [FriendTip.tooYoung]: '对方修为尚浅，放他一马吧',
  [FriendTip.changed]: '对方已另有归属，请重新挑战',
  [FriendTip.noGuild]: '尚未加入宗门',
  [HELP]: '{0}沦为{1}的仙仆，恳请同门出手相助！###前去解救',
  901023: '此处尚空，去收服一位仙仆吧',
}

const { Red } = FriendVal
/**
 * Hangs several red dots below one parent: two ids give two rows, each with `parent: [parent]`.
 */
const below = (parent: number, ids: readonly number[]) => ids.map((id) => ({ id, parent: [parent] }))

/** The text of a log entry; `{0}` is the acting player, `{1}` the other one. */
const line = (type: number, status: number, result: number, dec: string) => ({
  id: type,
  cid: 10 * status + result,
  status,
  result,
  dec,
})

/**
 * Written by hand, not derived from the Friend row: when a rule changes there, such as the stages
 * that open servant slots, check these lines as well.
 */
const RULES = [
  '通关指定关卡后开启仙仆席位，击败其他玩家即可将其收为仙仆。',
  '若对方已有尊主，则须先胜过其尊主。',
  '仙仆时时为尊主积攒供奉，至多积存一日，记得每日收取。',
  '仙仆可加以训练，每次训练皆有所得，训练后须休息。',
  '身为仙仆者历练所得减少，可反叛尊主，或向宗门求援。',
  '收服、复仇、反叛、解救皆耗体力，体力随时间恢复，亦可购买。',
] as const

/**
 * staff_open has one entry for each of the five slots in staff_quantity, so the two change
 * together. In WarMessage, rows of one type share their id and differ by cid, which holds status
 * and result: type 3 needs four rows, for two statuses with a win and a loss each. The training
 * drop takes only the first element of the pair from hours(), since drop_num gives the amount. Red
 * dots form a tree: 7000, then 7013, then friends and servants, then their single causes.
 */
export const friendTables = [
  table('Friend', 'common', { player_fight: Duel.friend }),
  table('Friend', 'Friend', {
    friend_limit: 50,
    apply_free_cd: 30,
    // in minutes, because some players have fifty friends, and come back after a month
    gift: [LING_QI, 4],
    staff_quantity: 5,
    staff_open: { 1: 8, 2: 12, 3: 18, 4: 26, 5: 40 },
    catch_cd: 30,
    work_award: 0.1,
    work_award_id: LING_QI,
    num_train: 5,
    time_train: 4 * HOUR,
    reward_train: TRAINING,
    help_cd: HOUR,
    fight_id: Duel.servant,
    fight_id2: Duel.master,
    ability_cost: 1,
    ability_limit: 10,
    ability_cd: HOUR,
    ability_consume: [JADE, 20],
    ability_name: STAMINA,
    gift_award_id: TREASURE_BOX,
  }),
  table('Friend', 'Train', [
    { id: 1, train_name: '劈柴挑水', train_desc: '{0}劈柴挑水，累得满头大汗，臂力却见长。' },
    { id: 2, train_name: '看守药园', train_desc: '{0}看守药园，顺手采回几株灵草。' },
    { id: 3, train_name: '抄写经文', train_desc: '{0}抄写经文，字字工整，心境澄明。' },
    { id: 4, train_name: '陪练过招', train_desc: '{0}陪练过招，虽屡战屡败，仍越挫越勇。' },
  ]),
  table('Friend', 'WarMessage', [
    line(1, 1, WON, '{0}战胜{1}，将其收为仙仆。'),
    line(1, 1, LOST, '{0}欲收服{1}，不敌而返。'),
    line(2, 1, WON, '{0}战胜{1}，成为其尊主。'),
    line(2, 1, LOST, '{0}来袭，被{1}击退。'),
    line(3, 1, WON, '{0}反叛尊主{1}，重获自由。'),
    line(3, 1, LOST, '{0}反叛尊主{1}，功败垂成。'),
    line(3, 2, WON, '{0}反叛，{1}失去一位仙仆。'),
    line(3, 2, LOST, '{0}反叛，被{1}镇压。'),
    line(4, 1, WON, '{0}解救了{1}。'),
    line(4, 1, LOST, '{0}解救{1}未果。'),
    line(4, 2, WON, '{0}前来救人，{1}失去一位仙仆。'),
    line(4, 2, LOST, '{0}前来救人，被{1}击退。'),
    line(5, 1, WON, '{0}夺走了仙仆{1}。'),
    line(5, 2, WON, '{0}解救了{1}，{1}重获自由。'),
    line(6, 1, WON, '{0}释放了{1}。'),
  ]),
  ...tablesOf({
    Prop: {
      Prop: [{ id: STAMINA, name: '仙仆体力', quality: 3, dec: '收服仙仆、争夺灵宝时消耗，随时间恢复。', mark: 1001 }],
      Drop: [{ id: TRAINING, drop_rule: 1, drop_list_c: [hours(LING_QI, 1)[0]], drop_num: [1] }],
    },
    Tips: { Tips: Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })) },
    RedDot: {
      RedDot: [
        { id: 7013, parent: [7000] },
        ...below(7013, [Red.friends, Red.servants, Red.spiritTreasureGain]),
        ...below(Red.friends, [Red.giftRecive, Red.apply]),
        ...below(Red.servants, [Red.interact, Red.gainAwards, Red.unRead, Red.freeSlot]),
      ],
    },
  }),
  table('Systemopen', 'SystemOpen', [opensAfter('FriendMainWin', 2)]),
  table('Systemopen', 'SystemExplain', [{ id: uiidOf('FriendRevengeListWin'), name: '仙仆', dec: RULES.join('\\n') }]),
]
