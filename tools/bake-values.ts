// What stands in names of pictures that code puts together, where the code beside them doesn't tell it: the values that
// the game tables have.
import { WRITTEN } from '../art/words'
import { landFile } from '../art/ziroduv/file'
import { readTmx } from '../src/engine/tiled/tmx'
import { BAG_TYPE } from '../src/items/BagEnum'
import { allTables, eventTables } from '../world/tables'
import { EGGS } from '../world/tables/life/eggs'

type Texts = readonly string[]

function* textsIn(value: unknown): Generator<string> {
  if (typeof value === 'object' && value !== null) {
    for (const inner of Object.values(value)) {
      yield* textsIn(inner)
    }
  } else if (value !== undefined && value !== null) {
    yield String(value)
  }
}

const columns = new Map<string, Set<string>>()
for (const { subTable, rows } of [...allTables, ...eventTables]) {
  for (const row of Array.isArray(rows) ? rows : [rows]) {
    for (const [field, value] of Object.entries(row as object)) {
      for (const name of [field, `${subTable}.${field}`]) {
        const known = columns.get(name) ?? new Set()
        columns.set(name, known)
        for (const text of textsIn(value)) {
          known.add(text)
        }
      }
    }
  }
}

/** "Tier.tier_img": one column; "quality": all of that name */
function column(name: string): Texts {
  const found = columns.get(name)
  if (!found) {
    throw new Error(`no game table has a column "${name}"`)
  }
  return [...found]
}
const ids = (...tables: readonly string[]): Texts => tables.flatMap((table) => column(`${table}.id`))
const upTo = (last: number, first = 1): Texts => Array.from({ length: last - first + 1 }, (_, at) => String(first + at))

/** fields that code calls as the tables do */
const FIELDS = [
  ...['quality', 'camp', 'orienta', 'qualification', 'aptitude', 'rare', 'radio', 'incident', 'wheel', 'skin'],
  ...['tier_img', 'icon_id', 'scene_map'],
]
const OTHER_NAMES: { readonly [name: string]: string } = { newQuality: 'quality', job: 'orienta', race: 'camp' }

export function fieldValues(name: string): Texts | undefined {
  const field = OTHER_NAMES[name] ?? name
  return FIELDS.includes(field) ? column(field) : undefined
}

const MEDALS = upTo(3)
const SEXES = upTo(2)
/** pictures of which the war's land is made */
const GROUNDS = [...readTmx(landFile()).tiles.values()].map(({ image }) => image.replace(/\.\w+$/, ''))
const ATTRIBUTES = ids('Attribute')
const VIPS = ['0', ...ids('Vip')]
const REALMS = column('RefiningBreak.asstes_id')
const BREAKS = ids('PartnerBreak')
const POWERS = ids('Beauty')
const QUALITIES = column('quality')
const LADDERS = column('SoulArea.type')
const BOXES = upTo(4)
const ESSENCES = ids('EquipEssence')
/** places of a knock-out: the last four, eight, … */
const GROUPS = ['1', '2', '4', '8', '16', '32', '64', '128']
/** blessed lands and other events that come round by round */
const LANDS = ['4', '5', '8', '13', '14', '16', '18']
/** partners that ascend in the halls, by the items that bring them */
const ASCENDING = ids('Ascend').map((item) => `1${item.slice(1)}`)
/** what the home page's tabs say can be done there */
const TAGS = WRITTEN.flatMap((part) => /^tsjb_(\d+)$/.exec(part)?.[1] ?? [])
/** what views ask for tells their folders and kinds: see bake-names.ts */
const SEEN: Texts = []

/** For each part that code doesn't tell, in their order, what may stand there. */
export const VALUES: { readonly [form: string]: readonly Texts[] } = {
  // attributes, ranks and qualities
  'common1_attr#attr_*': [ATTRIBUTES],
  'common1_attr#stat_*': [ATTRIBUTES],
  'common1_attr#tf*_*': [ATTRIBUTES],
  'common1#itembox_zz*': [upTo(10)],
  'common1#buzhend_*': [[...QUALITIES, 'g']],
  'common1#zhongzu*': [column('camp')],
  'rank1#rank_*': [MEDALS],
  'rank1#img_liebiao*_g9': [['', ...MEDALS]],
  'recharge1_zh#img_viph_*': [VIPS],
  'common1_zh#*times': [['1x5', '2', '3']],

  // the hero
  'picture@realm/img_jinjie_*': [REALMS],
  'picture@realm/dec_jinjie_l*': [REALMS],
  'picture@realm/dec_jinjie_r*': [REALMS],
  // before and after
  'common1_zh#icon_lv*': [['0', ...ids('PracticeBreak').map((level) => String(Number(level) + 1))]],
  'picture@role/job/job_*_*': [['l', 'c', 'y', 'l2', 'c2', 'y2']],
  'picture@role/card/*': [SEEN],
  'picture@role/clothes/*': [SEEN],
  'picture@skinbook/*': [ids('MountSkin', 'BackDecoration')],
  'picture@title/*': [column('SystemCurrency.title')],
  'picture@headframe/*': [ids('HeadFrame', 'Bubble')],
  'picture@headframe/*_s': [ids('Bubble')],
  'picture@callingcard/*_s': [ids('CallingCard')],
  'picture@callingcard/*/*': [ids('CallingCard'), upTo(5)],

  // partners
  'partner6_zh#img_jinjname*_*': [BREAKS],
  'partner6_zh#img_jinjname1_*': [BREAKS],
  'partner1#card_ysx_*': [QUALITIES],
  'partner7#btn_*': [SEEN],
  'partner11#img_*dui': [upTo(3)],
  'partner3#prog_xuel*': [upTo(3)],
  'common1_zh#tsjb_*': [TAGS],
  'picture@card/*_c': [SEEN],
  'picture@fullbodyicon/*': [SEEN],
  'picture@fullbodyicon/*_f': [SEEN],
  'picture@head/*': [[...ids('Fairy', 'Head'), ...column('head_id')]],
  'picture@skillword/*': [SEEN],
  'picture@boss/*': [SEEN],
  'picture@boss/*_n': [SEEN],

  // companions, treasures and gear
  'picture@*/*_l': [SEEN, SEEN],
  'picture@beauty/*_c': [POWERS],
  'picture@beauty/bz_*': [POWERS],
  'picture@beauty/img_*': [POWERS],
  'picture@beauty/name_*': [POWERS],
  'picture@beauty/jb_**': [POWERS],
  'picture@fairy/*_c': [ids('Fairy')],
  'picture@matrix/*_c': [ids('Matrix')],
  'picture@precious/*_c': [ids('Precious')],
  'picture@treasure/*': [[...ids('EquipTreasure', 'EquipRelic'), ...EGGS.map(String)]],
  'equip1#icon_essence_*_b': [ESSENCES],
  'equip1#img_qilin0*': [ESSENCES],
  'equip1_tz#img_lv*': [upTo(9, 0)],
  'equip1_zh#icon_pz_*': [ids('EquipBreak')],
  'equip4#icon_*': [['g', ...upTo(6, 0)]],
  'picture@*/*': [SEEN, SEEN],
  'picture@equipicon/*_e': [SEEN],
  'picture@itemicon/*': [SEEN],

  // the bag, letters and the chat
  'bag1#btn_*': [['csx', 'chongzhushengpin', 'yijianshenjie', 'yijianshenxing', 'yijianshiyong', 'yijianzhuanhua']],
  'bag1_zh#icon_*': [Object.values(BAG_TYPE).map(String)],
  'mail1#youjian_img_*': [upTo(4)],
  'chat1#imgRankBg*': [MEDALS],
  'chat2#*': [ids('Emoji')],
  'chat2#emoji_*': [upTo(48, 0)],
  'picture@chat/gb_*': [SEEN],
  'picture@chat/yugao_*': [column('MergeForetell.cid')],
  'login1#*': [['server_state2', 'server_state3', 'server_state5', 'server_new']],
  'login2#*': [['server_state2', 'server_state3', 'server_state5', 'server_new']],

  // home
  'explore1_zh#beisu_*': [column('Torch.speed').map((speed) => String(Math.round(10 * Number(speed))))],
  'explore1_zh#icon_xianfu0*': [upTo(8)],
  'explore3#**': [ids('Torch')],
  'common2#img_yxts*': [column('WeeklyCalendar.type')],
  'picture@week/tag_*': [ids('WeeklyCalendar')],
  'picture@week/img_diban_*': [ids('WeeklyCalendar')],
  'gui/heavenscene/img/bg_*': [column('WeeklyCalendar.type')],
  'picture@functionicon/*': [ids('Icon', 'WeeklyCalendar')],
  'picture@functionicon/way*': [ids('GetWay')],
  'picture@functionicon/rili_*': [upTo(7)],
  'picture@foretell/*': [column('Foretell.system')],
  'picture@foretell/*_zh': [column('Foretell.system')],
  'picture@*': [SEEN],
  'picture@guide/guide_*': [SEEN],
  'picture@guide/icon_*': [SEEN],
  'picture@guide/head_*': [SEEN],
  'picture@map/farm_map/*/*': [SEEN, SEEN],
  'picture@map/farm_map/*/*_bg_0': [SEEN, SEEN],
  'picture@map/farm_map/*/*_img_*': [SEEN, SEEN, SEEN],
  'hatch1#*': [['img_tequan1', 'img_tequan2', 'img_tequan3', 'img_tequan4', 'img_tequan5', 'img_tequan6']],
  'hatch1#img_fhdb_0*': [upTo(4, 2)],
  'hatch4#img_fhdb_0*': [upTo(8, 6)],

  // ways into fights
  'copy1#img_*_*': [upTo(2)],
  'copy1#mode_*': [ids('Copysummary')],
  'fairyland#**': [['img_guai0', 'img_guanqia0', 'img_shenmisd0', 'road']],
  'ancientgod4#line_**': [upTo(2)],
  'gui/ancientgod/img/ancientgod4#img_boss_*': [column('boss_id')],
  'gui/against/img/imgIcon*': [upTo(3)],
  'gui/fight/img/winlose#*': [['icon_abs', 'icon_atk', 'icon_tk', 'mvp', 'state_abs', 'state_dps', 'state_tx']],
  'clear2_zh#*': [['btn_schl', 'btn_yishou', 'btn_zhuangbei']],
  'picture@soularea/bg_*': [LADDERS],
  'picture@soularea/bg_xinxi_di*': [LADDERS],
  'picture@soularea/img_liebiao*': [LADDERS],
  'picture@systab/*_*': [SEEN],
  'picture@treasury/bg*': [column('Barrier.type')],
  'picture@tier/*': [column('Tier.tier_img')],
  'wonderland#brick_*': [upTo(6)],
  'peakDuel1#img_mingci_*': [GROUPS],
  'peakDuel4#img_ph0*': [['1', '2', '4', '8']],
  'topDuel2#img_mingci_*': [GROUPS],
  'topDuel4#img_race_*': [upTo(7)],
  'rank1_zh#*': [['clph', 'grph', 'ph5', 'ph6']],

  // the guild
  'guild1#img_jdanbg*': [MEDALS],
  'guild_skill#skill_*': [upTo(9)],
  'guild_trans#box_*': [BOXES],
  'guild_trans#box_1_*': [MEDALS],
  'guild_trans#box_2_*': [MEDALS],
  'guild_trans#box_3_*': [MEDALS],
  'guild_trans#box_4_*': [MEDALS],
  'guild_trans#icon_1_*': [upTo(4)],
  'guild_trans#icon_2_*': [upTo(4)],
  'guild_trans#icon_lv*': [BOXES],
  'guild_trans_zh#icon_chenyuan*': [upTo(5)],
  'guild_trans_zh#icon_jiaob*': [column('CarryLog.title')],
  'guild_trans_zh#icon_mine*': [SEXES],
  'guild_treasure#box_*': [BOXES],
  'guild_treasure#card_box_*': [BOXES],
  'gui/guildfreepk/img/gfreepkbug#img_xzlieb_0*': [MEDALS],

  // maps and wars
  'picture@*/t': [SEEN],
  'picture@battlefield/building_*': [column('Building.level')],
  'picture@battlefield/sj_building_*': [[...column('Position.war_lv_1'), ...column('Position.war_lv_2')]],
  'picture@map/*/ziroduvminmap': [['vazoziz_map']],
  'picture@map/*/*': [['vazoziz_map'], GROUNDS],
  'picture@heaven/*': [['plate']],
  'divinity1#btn_chongtian_*': [column('WarZone.war_zone_lv')],
  'divinity1#img_mingc0*': [column('Build.type')],
  'divinity1_zh#img_*': [upTo(6)],
  'divinity3#img_*0*': [MEDALS],
  'realms2#*': [SEEN],
  'gui/ziroduvmeet/img/ziroduvbigmap#*': [SEEN],
  'gui/ziroduvmeet/img/ziroduvmain#*': [SEEN],
  'gui/ziroduvmeet/img/ziroduvmeetmain2#*': [SEEN],
  'gui/mining/img/mining#*': [SEEN],
  'picture@explainImage/**': [SEEN, SEEN],
  'picture@explainImage/*_1': [SEEN],
  'picture@explainImage/*_2': [SEEN],
  'picture@explainImage/carry*_1': [MEDALS],
  'picture@explainImage/carry*_2': [MEDALS],
  'picture@explainImage/vazoziz*_*': [upTo(7), upTo(2)],

  // shops and gifts
  'shop#btn_yq_**': [SEEN],
  'shop1#*': [SEEN],
  'shop1_bg#img_*': [ids('Shop')],
  'shop1_zh#*z': [upTo(9)],
  'sixGift#title_*jq': [['1', '6']],
  'firstcharge#*': [['img_lq', 'img_ylq']],
  'privilege_tag#*': [SEEN],
  'privilege12#bt_*': [ids('lifelong').map((id) => String(Number(id) % 100))],
  'recharge1_img#*gear': [upTo(7)],
  'picture@welfare/*_*': [ids('LimitedPack')],
  'picture@welfare/img_lihui_0*': [upTo(5)],
  'welfare8_bg#bg_tuisong*': [upTo(4)],
  'sevengoal5#**': [SEEN],
  'welfare_zh#**': [SEEN],
  'welfare_zh#icon_paihang*_*': [column('RankingConfig.id')],

  // events: what names them by their ids is in bake-events.ts
  'gui/timelimit/img/bg*': [LANDS],
  'timelimit#img_*': [LANDS],
  'timelimit#img_jlyl*': [LANDS],
  'timelimit#img_banner*': [upTo(2, 0)],
  'picture@functionicon/hint_*': [upTo(2)],
  'picture@shrine/bg/*': [ASCENDING],
  'picture@shrine/img/*': [ASCENDING],
  'picture@shrine/tag/di_*': [ASCENDING],
  'picture@shrine/bg/25017_*': [ids('Periods')],
  'xianzun#btn_**': [column('ImmortalsGoal.wheel')],
  'recharge1_zh#icon_*': [MEDALS],
  'yunying16_1#icon_touzi0*': [upTo(6)],
  'yunying26_1#img_title_*': [MEDALS],
  'yunying33_0#bg_*': [SEEN],
  'yunying33_0#title_*': [SEEN],
  'yunying40_1#img_pt_*': [upTo(25)],
  'yunying40_1_zh#*': [column('Achieve1.schedule')],
  'yunying45_1#img_pack_*': [upTo(5)],
  'yunying4_1#btn_yeq_*0*': [SEEN],
  'yunying7_1#img_shengf_0*': [MEDALS],
  'gui/yunying/img/*/*_bg/bg_pfyl': [SEEN, SEEN],
  'picture@yunying/bgs/*': [SEEN],
  'picture@yunying/draws/*': [SEEN],
  'picture@yunying/lands/*': [SEEN],
  'picture@yunying/shows/*': [SEEN],
  'picture@yunying/title/*': [SEEN],
  'picture@yunying/tabs/**': [SEEN],
  'picture@yunying/tag/*': [SEEN],
  'picture@yunying/tag/*_order_*': [SEEN, SEEN],
  'picture@yunying/tag/bg_*': [SEEN],
  'picture@yunying/tag/bg_**': [SEEN, SEEN],
  'picture@yunying/tag/bg_*_*': [SEEN, SEEN],
  'picture@yunying/tag/bgs_*': [SEEN],
  'picture@yunying/tag/img_*': [SEEN],
  'picture@yunying/tag/boss_*_*': [SEEN, SEEN],
  'picture@yunying/tag/boss_name*_*': [SEEN, SEEN],
  'picture@yunying/tag/boss_tab*_*': [SEEN, SEEN],
  'picture@yunying/tag/tab_*_*_*': [SEEN, SEEN],
  'picture@yunying/tag/tab_h_*': [SEEN],
  'picture@yunying/tag/tab_l_*': [SEEN],
  'skin#*': [SEEN],
}
