import { prefab } from '../../engine/jsx/prefab'
import { RankBox } from '../../ranks/blocks'
import {
  Button,
  Column,
  CostButton,
  Entrance,
  FILLED,
  Holder,
  Image,
  ImageButton,
  Knob,
  Label,
  Layer,
  List,
  Page,
  Panel,
  Rewards,
  RichText,
  Row,
  Stage,
  Window,
} from '../../ui/blocks'
import type { Word } from '../../ui/blocks/texts'
import { BloodBar } from './blocks'

const award = (name: string, text: Word) => (
  <Column grow gap={2}>
    <Label text={text} look="small" align="center" />
    <Rewards name={name} step={6} gap={6} />
  </Column>
)

const page = prefab('gui/guild_boss/GuildBossPage', () => (
  <Page place="lava" bare>
    <Row gap={10} padding={[8, 12, 0, 12]}>
      <Layer width={64} height={64}>
        <ImageButton name="btnLeft" image="skin#arrowNext" flip width={64} height={44} pin={{ centerY: 0 }} />
      </Layer>
      <Row on="glass" grow height={104} gap={14} padding={[8, 20, 10, 14]}>
        <Image name="iconHead" size={84} />
        <Column grow gap={4}>
          <Label name="labBossName" look="golden" size={28} />
          <BloodBar />
        </Column>
      </Row>
      <Layer width={64} height={64}>
        <ImageButton name="btnRight" image="skin#arrowNext" width={64} height={44} pin={{ centerY: 0 }} />
      </Layer>
    </Row>
    <Layer grow>
      <Stage name="skeNode" size={380} height={420} rays pin={{ left: 4, bottom: 6 }} />
      <Image name="img_js" image="guild_zh#img_js" width={170} height={114} pin={{ left: 110, bottom: 240 }} hidden />
      <Column gap={10} pin={{ right: 10, top: 0 }}>
        <RankBox width={320} />
        <Row gap={24} justify="center">
          <Entrance name="btnAward" icon="chestGold" text="guild.bossAwards" size={84} />
          <Entrance name="btnBuzhen" icon="lineUp" text="guild.bossLineUp" size={84} />
        </Row>
      </Column>
    </Layer>
    <Column padding={[0, 10, 10, 10]}>
      <Column on="panel" gap={4} padding={[12, 18, 16, 18]}>
        <Row gap={10}>
          {award('listAward1', 'guild.bossChallenge')}
          {award('listAward2', 'guild.bossKill')}
        </Row>
        <Row gap={16} height={130}>
          <Knob name="btnClose" sign="back" size={76} />
          <Layer grow height={120}>
            <CostButton name="btnFight" stored={false} width={260} pin={{ centerX: 0, bottom: 0 }} />
            <Button name="btnBack" text="guild.bossNow" means="neutral" width={280} pin={{ centerX: 0 }} hidden />
          </Layer>
          <RichText name="labFightCount" look="small" align="right" width={230} />
        </Row>
      </Column>
    </Column>
  </Page>
))

const tier = (
  <Layer name="tier" is="GuildBossAwardItem" height={112}>
    <Image name="imgBg" image="rank1#img_liebiao_g9" sliced pin={FILLED} />
    <Row gap={12} padding={[8, 18, 10, 18]} pin={FILLED}>
      <Layer width={130} height={80}>
        <Image name="imgRank" size={70} pin={{ centerX: 0, centerY: 0 }} />
        <Label name="labRank" look="strong" align="center" pin={{ left: 0, right: 0, centerY: 0 }} />
      </Layer>
      <Rewards name="listAward" step={6} centre={false} grow />
    </Row>
  </Layer>
)

const awards = prefab('gui/guild_boss/GuildBossAwardWin', () => (
  <Window title="guild.bossAwards" gap={12}>
    <Column on="panel" gap={4}>
      <Label text="guild.bossChallenge" look="small" align="center" />
      <Rewards name="listAward" step={6} />
    </Column>
    <List name="list" cell={tier} height={602} />
    <Label name="labOnce" look="small" align="center" />
    <Row on="panel" height={108} gap={12} padding={[8, 18, 10, 18]}>
      <Label name="labRankMy" look="strong" size={24} align="center" width={200} />
      <Rewards name="listAwardMy" step={6} centre={false} grow />
    </Row>
  </Window>
))

const line = (
  <Row name="line" is="GuildBossRankItem" height={48} gap={8}>
    <Image name="imgRank" size={42} />
    <Label name="labName" look="small" tone="ink" grow />
    <Label name="labHurt" look="small" tone="power" align="right" width={120} />
  </Row>
)

const ranking = prefab('gui/guild_boss/GuildBossRankView', () => (
  <Panel is="GuildBossRankView">
    <Row height={48} gap={8}>
      <Label text="guild.bossTop" look="strong" grow />
      <Button name="btnMore" size="small" width={84} text="rank.all" means="neutral" />
    </Row>
    <List name="list" cell={line} gap={0} height={150} padding={[0, 0, 0, 0]} virtual={false} />
    <Row gap={8}>
      <Label name="labRank" look="small" grow />
      <Label name="labHurt" look="small" tone="power" align="right" width={190} />
    </Row>
    <Layer height={86}>
      <Rewards name="listAward" step={7} pin={FILLED} />
      <Label name="labRankNull" text="guild.bossNoRank" look="small" align="center" pin={{ left: 0, right: 0 }} />
    </Layer>
  </Panel>
))

const striker = (
  <Layer name="player_1" is="GuildChuyaoPlayer" width={2} height={2}>
    <Holder name="playerNode" width={2} height={2} />
    <Layer name="skillsNode" width={2} height={2}>
      <Holder name="skill_1" width={2} height={2} pin={{ centerX: 0, centerY: 60 }} />
    </Layer>
  </Layer>
)

const scene = prefab('gui/guild_boss/GuildChuyaoPage', () => (
  <Page place="lava" title="guild.chuyao" bare>
    <Layer grow>
      <Stage name="skeNode" size={460} height={460} rays pin={{ centerX: 0, top: 20 }} />
      <Layer name="players" width={2} height={2} pin={{ centerX: -100, bottom: 60 }}>
        {striker}
      </Layer>
    </Layer>
  </Page>
))

export default [page, awards, ranking, scene]
