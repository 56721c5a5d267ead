import { prefab } from '../../engine/jsx/prefab'
import { RankLine } from '../../ranks/blocks'
import {
  Button,
  Column,
  CostButton,
  Entrance,
  FILLED,
  Holder,
  Image,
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
import { BloodBar, BossPlace } from './blocks'

const award = (name: string, text: Word) => (
  <Column grow gap={2}>
    <Label text={text} look="small" align="centre" />
    <Rewards name={name} step={6} gap={6} />
  </Column>
)

const page = prefab('gui/guild_boss/GuildBossPage', () => (
  <Page place="lava" grounded bare back="btnClose">
    <Row on="glass" height={100} gap={14} padding={[6, 20, 8, 14]}>
      <Image name="iconHead" size={80} />
      <Column grow gap={4}>
        <Row gap={12}>
          <Label name="labBossName" look="golden" size={30} />
          <Label name="labSkill" look="lightSmall" align="right" grow />
        </Row>
        <BloodBar />
      </Column>
    </Row>
    <Layer grow>
      <BossPlace name="skeNode" />
      <Image name="img_js" image="guild_zh#img_js" width={170} height={114} pin={{ centreX: 0, bottom: 180 }} hidden />
      <Entrance name="btnAward" icon="chestGold" text="guild.bossAwards" size={84} pin={{ left: 16, top: 4 }} />
      <Entrance name="btnBuzhen" icon="lineUp" text="guild.bossLineUp" size={84} pin={{ right: 16, top: 4 }} />
      <Button name="btnLeft" text="guild.bossPrevious" means="neutral" size="small" pin={{ left: 14, bottom: 14 }} />
      <Button name="btnRight" text="guild.bossFollowing" means="neutral" size="small" pin={{ right: 14, bottom: 14 }} />
    </Layer>
    <Column gap={8} padding={[0, 10, 10, 10]}>
      <RankLine />
      <Column on="panel" gap={4} padding={[12, 18, 14, 18]}>
        <Row gap={10}>
          {award('listAward1', 'guild.bossChallenge')}
          {award('listAward2', 'guild.bossKill')}
        </Row>
        <Layer height={122}>
          <CostButton name="btnFight" means="danger" stored={false} width={304} pin={{ centreX: 0, bottom: 0 }} />
          <Button name="btnBack" text="guild.bossNow" means="neutral" width={280} pin={{ centreX: 0 }} hidden />
          <RichText name="labFightCount" look="small" align="right" width={176} pin={{ right: 0, bottom: 24 }} />
        </Layer>
      </Column>
    </Column>
  </Page>
))

const tier = (
  <Layer name="tier" is="GuildBossAwardItem" height={112}>
    <Image name="imgBg" image="rank1#img_liebiao_g9" sliced pin={FILLED} />
    <Row gap={12} padding={[8, 18, 10, 18]} pin={FILLED}>
      <Layer width={130} height={80}>
        <Image name="imgRank" size={70} pin={{ centreX: 0, centreY: 0 }} />
        <Label name="labRank" look="strong" align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
      </Layer>
      <Rewards name="listAward" step={6} centre={false} grow />
    </Row>
  </Layer>
)

const awards = prefab('gui/guild_boss/GuildBossAwardWin', () => (
  <Window title="guild.bossAwards" gap={12}>
    <Column on="panel" gap={4}>
      <Label text="guild.bossChallenge" look="small" align="centre" />
      <Rewards name="listAward" step={6} />
    </Column>
    <List name="list" cell={tier} height={602} />
    <Label name="labOnce" look="small" align="centre" />
    <Row on="panel" height={108} gap={12} padding={[8, 18, 10, 18]}>
      <Label name="labRankMy" look="strong" size={24} align="centre" width={200} />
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
      <Label name="labRankNull" text="guild.bossNoRank" look="small" align="centre" pin={{ left: 0, right: 0 }} />
    </Layer>
  </Panel>
))

const striker = (
  <Layer name="player_1" is="GuildChuyaoPlayer" width={2} height={2}>
    <Holder name="playerNode" width={2} height={2} />
    <Layer name="skillsNode" width={2} height={2}>
      <Holder name="skill_1" width={2} height={2} pin={{ centreX: 0, centreY: 60 }} />
    </Layer>
  </Layer>
)

const scene = prefab('gui/guild_boss/GuildChuyaoPage', () => (
  <Page place="lava" title="guild.chuyao" bare>
    <Layer grow>
      <Stage name="skeNode" size={460} height={460} rays pin={{ centreX: 0, top: 20 }} />
      <Layer name="players" width={2} height={2} pin={{ centreX: -100, bottom: 60 }}>
        {striker}
      </Layer>
    </Layer>
  </Page>
))

export default [page, awards, ranking, scene]
