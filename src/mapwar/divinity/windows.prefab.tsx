import { prefab } from '../../engine/jsx/prefab'
import { BandRow } from '../../pvp/arena/blocks'
import { OrderLevels } from '../../pvp/orderBlocks'
import { RankFigures } from '../../ranks/blocks'
import type { Word } from '../../ui/blocks'
import {
  Button,
  Column,
  EmptyMark,
  FILLED,
  Head,
  Icon,
  Image,
  Knob,
  Label,
  Layer,
  List,
  MainButton,
  Page,
  Rewards,
  RichText,
  Row,
  Tabs,
  TaskRow,
  Toggle,
  Window,
} from '../../ui/blocks'
import { Gauge, GoButton, Opponent, Yields, Zones } from './blocks'

// ---------------------------------------------------------------- fights

const fight = prefab('gui/divinity/DivinityFightWin', () => (
  <Window title="divinity.occupy" width={660} gap={14}>
    <Row name="nodeGuard" on="panel" height={96} gap={12} padding={[0, 16, 4, 12]} hidden>
      <Head name="iconGuard" size={76} />
      <Column grow gap={0}>
        <Label text="divinity.holder" look="small" />
        <Label name="labGuardName" look="strong" />
      </Column>
      <Label name="labGuardPower" look="small" tone="power" align="right" width={170} />
    </Row>
    <Opponent title="divinity.defender" />
    <RichText name="labTips" align="centre" width={560} />
    <Toggle name="tgNotice" text="divinity.notice" />
    <GoButton />
  </Window>
))

const resist = prefab('gui/divinity/DivinityResistWin', () => (
  <Window title="divinity.resist" width={660} gap={18}>
    <Opponent title="divinity.myMaster" />
    <GoButton />
  </Window>
))

const rescue = prefab('gui/divinity/DivinityRescueWin', () => (
  <Window title="divinity.rescue" width={660} gap={18}>
    <Opponent title="divinity.defender" />
    <RichText name="labTips" align="centre" width={560} />
    <GoButton />
  </Window>
))

const prey = (
  <Row name="prey" is="DivinityRobItem" on="row" height={150} gap={10} padding={[4, 12, 10, 10]}>
    <Head name="RoleIcon" size={84} />
    <Column grow gap={0}>
      <Row gap={8} height={34}>
        <Label name="labName" look="strong" size={24} width={178} />
        <Icon icon="power" size={28} />
        <RichText name="labPower" size={22} />
      </Row>
      <Row name="nodeMaster" gap={8} height={30} hidden>
        <Label name="labMaster" look="small" width={178} />
        <Icon icon="power" size={28} />
        <RichText name="labMasterPower" size={20} />
      </Row>
      <Yields name="listAwards" width={370} />
      <Label name="labTime" look="small" tone="bad" hidden />
    </Column>
    <Button name="btnGo" text="divinity.rob" means="danger" size="small" width={100} height={64} />
  </Row>
)

const rob = prefab('gui/divinity/DivinityRobWin', () => (
  <Window title="divinity.rob_title" width={690} gap={12}>
    <Row gap={16} justify="centre" height={70}>
      <Gauge name="btnHp" kind="hp" />
      <Gauge name="btnEnergy" kind="energy" />
    </Row>
    <List name="listView" cell={prey} height={728} empty="divinity.rob_empty" />
    <Row gap={10}>
      <RichText name="labTips" size={21} grow />
      <Toggle name="tgJump" text="divinity.rob_jump" />
    </Row>
  </Window>
))

// ---------------------------------------------------------------- the own place

const relation = (who: 'Master' | 'Guard', title: Word, none: Word, paid: Word, buttons: ReturnType<typeof Row>) => (
  <Column on="panel" gap={6} padding={[10, 16, 14, 16]} height={216}>
    <Label text={title} look="strong" />
    <Label
      name={`labNo${who}`}
      text={none}
      tone="inkQuiet"
      align="centre"
      pin={{ left: 20, right: 20, centreY: 0 }}
      hidden
    />
    <Column name={`node${who}`} gap={6}>
      <Row gap={12} height={84}>
        <Head name={`icon${who}`} size={76} />
        <Column grow gap={0}>
          <Label name={`lab${who}Name`} look="strong" size={24} lines={2} />
          <RichText name={`lab${who}Info`} size={21} with={{ RichEventComp: {} }} />
        </Column>
        {buttons}
      </Row>
      <Row gap={6}>
        <Label text={paid} look="small" width={50} />
        <Yields name={`list${who}`} width={480} />
      </Row>
    </Column>
  </Column>
)

const hook = prefab('gui/divinity/DivinityHookWin', () => (
  <Window title="divinity.hook" width={690} gap={12}>
    <Row name="nodePlace" on="panelLight" gap={12} padding={[8, 14, 10, 8]}>
      <Layer width={220} height={196}>
        <Image name="imgBuilding" width={200} height={164} pin={{ centreX: 0, top: 0 }} />
        <Layer width={170} height={40} pin={{ centreX: 0, bottom: 0 }}>
          <Image name="imgName" pin={FILLED} />
          <Label name="labName" look="lightStrong" size={22} align="centre" pin={{ left: 12, right: 12, centreY: 1 }} />
        </Layer>
      </Layer>
      <Column grow gap={4}>
        <Label text="divinity.harvest" look="small" />
        <Yields name="listHarvest" rates width={362} />
        <Label text="divinity.extra" look="small" />
        <Rewards name="listExtra" step={7} gap={6} width={362} centre={false} />
      </Column>
    </Row>
    <Layer name="nodeNoPlace" on="panelLight" height={110} hidden>
      <Label text="divinity.goOccupy" tone="inkQuiet" align="centre" />
    </Layer>
    <Column on="panel" gap={6} padding={[10, 16, 12, 16]}>
      <Row height={44} gap={10}>
        <Label text="divinity.stored" look="strong" width={112} />
        <Label name="labHook" look="small" tone="good" grow />
        <Row
          name="btnResonance"
          on="pill"
          width={170}
          height={44}
          gap={4}
          padding={[0, 14, 0, 6]}
          with={{ BaseButton: {} }}
        >
          <Label text="divinity.vibes" look="lightSmall" width={60} align="centre" />
          <Label name="labResonance" look="golden" size={22} align="centre" grow />
        </Row>
      </Row>
      <Row height={100} gap={10}>
        <Layer grow height={96}>
          <Rewards name="listAwards" step={5} centre={false} pin={FILLED} />
          <Label
            name="labTribute"
            text="divinity.tributeWaits"
            tone="inkQuiet"
            align="centre"
            pin={{ left: 0, right: 0, centreY: 0 }}
            hidden
          />
          <Label
            name="labNothing"
            text="divinity.nothing"
            tone="inkQuiet"
            align="centre"
            pin={{ left: 0, right: 0, centreY: 0 }}
            hidden
          />
        </Layer>
        <Button name="btnGet" text="common.claim" means="forward" size="row" taps="give" />
      </Row>
    </Column>
    {relation(
      'Master',
      'divinity.myMaster',
      'divinity.noMaster',
      'divinity.paid',
      <Row gap={8}>
        <Button name="btnResist" text="divinity.resist" means="danger" size="small" width={104} />
        <Layer width={104} height={84}>
          <Button
            name="btnBeg"
            text="divinity.beg"
            means="agree"
            size="small"
            width={104}
            pin={{ centreX: 0, centreY: 0 }}
          />
          <Label name="labBegTime" look="small" size={20} align="centre" pin={{ left: -10, right: -10, bottom: -14 }} />
        </Layer>
      </Row>,
    )}
    {relation(
      'Guard',
      'divinity.myGuard',
      'divinity.noGuard',
      'divinity.got',
      <Button name="btnFree" text="divinity.free" means="neutral" size="small" width={104} />,
    )}
    <Layer name="nodeBubble" on="toast" width={480} padding={[16, 22, 16, 22]} pin={{ right: 40, top: 380 }} hidden>
      <RichText name="labBubble" look="light" width={430} />
    </Layer>
  </Window>
))

// ---------------------------------------------------------------- the overview

const MAP = { width: 600, height: 640 } as const
/** the land is wider than the shown part: there are no places at its edges */
const LAND = { left: -59, top: -50 } as const
const building = (
  <Layer name="building" width={60} height={60} pin={{ loose: true }} with={{ BaseButton: {} }} hidden>
    <Image name="mark" width={72} height={68} pin={{ centreX: 0, bottom: 18 }} />
    <Layer name="own" width={64} height={64} pin={{ centreX: 0, bottom: 16 }} hidden>
      <Image name="imgHead" size={44} pin={{ centreX: 0, centreY: 0 }} />
      <Image image="divinity3#img_own" size={64} />
    </Layer>
    <Label name="labId" look="count" size={20} align="centre" pin={{ left: -6, right: -6, bottom: -6 }} />
  </Layer>
)
const sign = (image: string, text: Word) => (
  <Row gap={6} height={36}>
    <Image image={image} width={42} height={40} />
    <Label text={text} look="small" />
  </Row>
)
const atCorner = (node: ReturnType<typeof Layer>) => ({ ...node, anchor: [0, 1] as const })

const map = prefab('gui/divinity/DivinityMapWin', () => (
  <Window title="divinity.map_title" width={700} gap={12}>
    <Layer height={MAP.height + 12} width={MAP.width + 12} on="hollow" self="centre">
      <Layer {...MAP} pin={{ left: 6, top: 6 }} with={{ Mask: {} }}>
        <Image name="imgMap" size={720} pin={LAND} />
        {atCorner(<Layer name="connections" width={2} height={2} pin={LAND} />)}
        {atCorner(
          <Layer name="buildings" width={2} height={2} pin={LAND}>
            {building}
          </Layer>,
        )}
      </Layer>
    </Layer>
    <Zones />
    <Row gap={34} justify="centre">
      {sign('divinity3#img_lvse02', 'divinity.ours')}
      {sign('divinity3#img_honh02', 'divinity.theirs')}
      {sign('divinity3#img_hui02', 'divinity.nobody')}
    </Row>
  </Window>
))

const log = (
  <Row name="log" is="DivinityLogItem" on="row" height={136} gap={10} padding={[6, 12, 10, 12]}>
    <Image name="imgType" width={70} height={70} />
    <Column grow gap={2}>
      <RichText name="labLog" size={22} />
      <Label name="labTime" look="small" size={20} />
    </Column>
    <Column gap={6} width={96}>
      <Button name="btnLog" text="divinity.watch" means="neutral" size="small" width={96} height={52} />
      <Button name="btnGo" text="divinity.go" means="agree" size="small" width={96} height={52} />
    </Column>
  </Row>
)

const logs = prefab('gui/divinity/DivinityLogsWin', () => (
  <Window title="divinity.logs" width={690} gap={12}>
    <Tabs name="tabBarCom" tabWidth={190} />
    <Layer height={800}>
      <List name="listView" cell={log} pin={FILLED} />
      <EmptyMark name="imgNothing" text="divinity.noLogs" pin={{ top: 180 }} />
    </Layer>
  </Window>
))

const awards = prefab('gui/divinity/DivinityAwardsPreviewWin', () => (
  <Window title="divinity.awards" gap={14}>
    <List name="rankList" cell={<BandRow name="band" />} height={672} />
    <BandRow name="ArenaAwardItem" own />
    <Label name="labEndTime" look="small" align="centre" />
  </Window>
))

// ---------------------------------------------------------------- seasons

const champion = (place: 1 | 2 | 3) => {
  const height = place === 1 ? 400 : 350
  return (
    <Layer name={`rankNode${place}`} width={196} height={height}>
      <Image
        name="imgPortrait"
        width={place === 1 ? 196 : 176}
        height={height - 110}
        pin={{ centreX: 0, bottom: 86 }}
      />
      <Layer on="glass" height={86} pin={{ left: 0, right: 0, bottom: 0 }} />
      <Label name="labelName" look="golden" size={24} align="centre" pin={{ left: 8, right: 8, bottom: 44 }} />
      <Label name="labelServer" look="lightSmall" align="centre" pin={{ left: 8, right: 8, bottom: 12 }} />
      <Image image={`rank1#rank_${place}`} size={58} pin={{ left: 0, top: 0 }} />
    </Layer>
  )
}

const top = prefab('gui/divinity/DivinityTopWin', () => (
  <Window title="divinity.top_title" width={700} gap={16}>
    <Row justify="centre">
      <Image name="imgTitle" width={360} height={90} />
    </Row>
    <Row gap={8} align="end" justify="centre">
      {([2, 1, 3] as const).map(champion)}
    </Row>
    <Label name="labTime" look="small" align="centre" />
  </Window>
))

const deity = prefab('gui/divinity/DivinityDeityWin', () => (
  <Window title="divinity.deity_title" width={710} gap={12}>
    <Row gap={10} justify="centre" height={72}>
      <Layer width={72} height={72}>
        <Knob name="btnPrev" sign="back" />
      </Layer>
      <Column width={380} gap={0}>
        <Label name="labSeason" look="heading" align="centre" />
        <Label name="labTime" look="small" align="centre" />
      </Column>
      <Layer width={72} height={72}>
        <Knob name="btnNext" sign="next" />
      </Layer>
    </Row>
    <Layer height={400}>
      <Image image="skin#panel" sliced pin={FILLED} />
      <RankFigures width={196} height={360} pin={{ left: 0, right: 0, bottom: 10 }} />
    </Layer>
  </Window>
))

const open = prefab('gui/divinity/DivinityOpenPage', () => (
  <Page place="gate" title="divinity.open_title" help bare>
    <Layer grow>
      <Column
        on="glass"
        width={600}
        gap={16}
        align="centre"
        padding={[34, 30, 38, 30]}
        pin={{ centreX: 0, centreY: 30 }}
      >
        <Image image="picture@battlefield/sj_building_12_l" width={350} height={300} />
        <Label text="divinity.open_words" look="light" align="centre" width={540} />
        <Label name="labTime" look="golden" size={32} align="centre" width={540} />
        <MainButton name="btnRank" text="rank.title" />
      </Column>
    </Layer>
  </Page>
))

// ---------------------------------------------------------------- the pass

const order = prefab('gui/divinity/DivinityOrderWin', () => (
  <Window title="divinity.order_title" width={680} gap={12}>
    <Column on="panel" gap={4}>
      <Label text="divinity.order_about" look="body" lines={2} />
      <Row>
        <Label name="labCount" look="strong" grow />
        <Label name="labTime" look="small" tone="good" align="right" width={300} />
      </Row>
    </Column>
    <Tabs name="tabBarCom" tabWidth={190} />
    <Layer height={580}>
      <Layer name="nodeLevels" pin={FILLED}>
        <OrderLevels pin={FILLED} />
      </Layer>
      <List
        name="listQuests"
        cell={<TaskRow name="quest" is="DivinityQuestItem" value="labValue" />}
        pin={FILLED}
        hidden
      />
    </Layer>
    <Row justify="centre" height={92}>
      <Button name="btnBuy" means="forward" size="large" />
      <Image name="imgBought" image="tierMatch#bought" width={152} height={56} hidden />
    </Row>
  </Window>
))

export default [fight, resist, rescue, rob, hook, map, logs, awards, top, deity, open, order]
