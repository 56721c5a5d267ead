import type { Child, SavedNode } from '../../engine/jsx/jsx-runtime'
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  FILLED,
  Grid,
  Head,
  Holder,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  List,
  placed,
  RichText,
  Row,
} from '../../ui/blocks'
import { BlankHint } from '../../ui/blocks/frames'
import { nodeRef, skin } from '../../ui/blocks/refs'
import type { Word } from '../../ui/blocks/texts'

const WIDTH = 700
/** the replay's buttons hang 250 below the window, and still have to be on the phone */
const HEIGHT = 760
const HEADLINE = 190
const ROW = 71
/** height of the `measures` */
const STRIP = 64
/** height of the row with changes of rank or score */
export const MOVED = 44
/** the team stands on its lower end */
const TERRACE = { width: 720, height: 600 } as const

const COLUMNS: readonly { icon: string; bar: string }[] = [
  { icon: 'icon_atk', bar: 'state_dps' },
  { icon: 'icon_tk', bar: 'state_tx' },
  { icon: 'icon_abs', bar: 'state_abs' },
]
const picture = (name: string): string => `gui/fight/img/winlose#${name}`

/** a bar for a unit's amount, with the number over it; only the first row names the column */
function Deed({ at }: { at: number }) {
  const { icon, bar } = COLUMNS[at] as (typeof COLUMNS)[number]
  const filled = <Image name={`spMask${at}`} image={picture(bar)} pin={FILLED} />
  const Sprite = { ...filled.components.Sprite, mode: 'filled', fillFrom: 'left' }
  return (
    <Layer width={160} height={ROW - 8}>
      <Image name={`icon_atk${at}`} image={picture(icon)} size={36} pin={{ top: -37 }} />
      <Label name={`hurtNum${at}`} look="light" size={22} align="centre" pin={{ left: 0, right: 0, top: 8 }} />
      <Layer name={`barBg${at}`} width={146} height={14} pin={{ bottom: 8 }}>
        <Image image="skin#track" sliced pin={FILLED} />
        <Layer pin={{ left: 2, right: 2, top: 2, bottom: 2 }}>
          {{ ...filled, components: { ...filled.components, Sprite } }}
        </Layer>
      </Layer>
    </Layer>
  )
}

function UnitRow() {
  return (
    <Row name="PartnerSucLoseItem" is="PartnerSucLoseItem" width={WIDTH - 48} height={ROW} gap={14}>
      <Layer width={72} height={ROW}>
        <Item name="partnerFormatItem" step={7} />
        <Image name="win_mvp" image={picture('mvp')} size={34} pin={{ left: -12, top: -4 }} />
      </Layer>
      {COLUMNS.map((_, at) => (
        <Deed at={at} />
      ))}
    </Row>
  )
}

function KindTab() {
  return (
    <Layer name="itemType" width={98} height={48}>
      <Image name="bgSprite" image="common1#btn_label2_g3" sliced pin={FILLED} />
      <Label name="typeLabel" look="strong" align="centre" pin={{ left: 4, right: 4, top: 8 }} />
    </Layer>
  )
}

/** The statistics, one side at a time. */
function Statistics({ rows, total }: { rows: string; total: 'rich' | 'plain' }) {
  const Total = total === 'rich' ? RichText : Label
  return (
    <Column gap={40} grow>
      <Row gap={10} height={56}>
        <Row name="typeBox" gap={6} grow>
          <KindTab />
        </Row>
        <Total name="hurtLabel" size={22} align="right" width={196} />
        <Button name="spitBtn" text="fight.other" means="neutral" size="small" />
      </Row>
      <Column name={rows} gap={0} height={6 * ROW}>
        <UnitRow />
      </Column>
    </Column>
  )
}

interface Fighter {
  /** names of the player's portrait and of his label */
  readonly head: string
  readonly name: string
  readonly about: Child
}

/** Both sides of a fight between players: a strip over the terrace. */
export function Versus({ left, right }: { left: Fighter; right: Fighter }) {
  const words = ({ name, about }: Fighter) => (
    <Column gap={2} align="centre" width={216}>
      <Label name={name} look="lightStrong" align="centre" width={210} />
      {about}
    </Column>
  )
  return (
    <Row
      on="band"
      width={TERRACE.width}
      height={116}
      gap={8}
      justify="centre"
      padding={[0, 10, 0, 10]}
      pin={{ centreX: 0, top: 50 }}
    >
      <Head name={left.head} size={88} />
      {words(left)}
      <Label sign="VS" look="windowTitle" size={38} align="centre" width={60} />
      {words(right)}
      <Head name={right.head} size={88} />
    </Row>
  )
}

/** the team before its land, with the best unit in front */
export function Terrace({ isWon }: { isWon: boolean }) {
  return (
    <Layer {...TERRACE} pin={{ centreX: 0, top: -60 }}>
      <Image image={picture(isWon ? 'terrace_won' : 'terrace_lost')} pin={FILLED} />
      <Holder name="team" width={2} height={2} pin={{ centreX: 0, bottom: 62 }} />
    </Layer>
  )
}

/** A dark strip over the bright land, below the statistics when they are opened. */
function Outcome({ name }: { name: string }) {
  return (
    <Column on="band" width={TERRACE.width} padding={[10, 26, 10, 26]} pin={{ centreX: 0, top: 62 }}>
      <RichText name={name} look="light" size={22} align="centre" />
    </Column>
  )
}

export function BelowTerrace({ children }: { children: Child }) {
  return (
    <Column on="band" width={TERRACE.width} pin={{ centreX: 0, top: TERRACE.height - 62 }} padding={[12, 6, 14, 6]}>
      {children}
    </Column>
  )
}

/** The statistics on a sheet over everything but the title, whose arrows turn to other batches. */
function Data({ isWon }: { isWon: boolean }) {
  return (
    <Column
      name="dataBox"
      on="lacquer"
      height={570}
      pin={{ left: 0, right: 0, top: 52 }}
      padding={[18, 24, 14, 24]}
      hidden
    >
      <Statistics rows={isWon ? 'uBox' : 'pBox'} total={isWon ? 'rich' : 'plain'} />
    </Column>
  )
}

/** the fight's name, and the way to its other batches */
function Title() {
  return (
    <Row justify="centre" gap={12} height={52} pin={{ left: 0, right: 0, top: -4 }}>
      <Knob name="btnLeft" sign="back" size={52} hidden />
      <Column align="centre" gap={0} width={520}>
        <Label name="aName" look="golden" size={30} align="centre" />
        <Label name="extLabel" look="lightSmall" align="centre" hidden />
      </Column>
      <Knob name="btnRigth" sign="next" size={52} hidden />
    </Row>
  )
}

function Choices({ lower }: { lower: number }) {
  const choice = (name: string, words: string, means: 'neutral' | 'forward', text: Word) => {
    const button = <Button name={name} text={text} means={means} />
    // views name the words of these two apart
    return {
      ...button,
      children: button.children?.map((child) => (child.name === 'xtxt' ? { ...child, name: words } : child)),
    }
  }
  return (
    <Row name="btnGroup" gap={40} justify="centre" hidden pin={{ left: 0, right: 0, bottom: -104 - lower }}>
      {choice('backBtn', 'xtxt0', 'neutral', 'common.back')}
      {choice('againBtn', 'xtxt1', 'forward', 'common.againbattle')}
    </Row>
  )
}

const award = (
  <Column gap={4}>
    <Label name="awardName" look="lightStrong" align="centre" />
    {placed(
      { name: 'aList', height: 120 },
      'list',
      { Layout: {}, ScrollView: { content: nodeRef('view/aBox'), view: nodeRef('view'), vertical: true } },
      [
        placed({ name: 'view', pin: FILLED }, 'view', { Layout: {}, Mask: {} }, [
          <Grid name="aBox" columns={6} gap={4} justify="centre" pin={{ left: 4, right: 4, top: 2 }}>
            <Item name="refNode" />
          </Grid>,
        ]),
        <Label name="labNull" text="common.noaward" look="light" align="centre" pin={{ left: 0, right: 0 }} hidden />,
      ],
    )}
  </Column>
)

/** ways to get stronger */
export const hints = (
  <Column gap={4}>
    <Row justify="centre" gap={16}>
      <Label name="tName" look="lightStrong" />
      <Button name="btnAdvice" means="forward" size="row" hidden />
    </Row>
    <List
      name="upList"
      horizontal
      centre
      gap={14}
      height={100}
      cell={<Holder name="hint" is="LoseUpCombatItem" width={104} height={92} with={{ Sprite: { size: 'custom' } }} />}
    />
    <Row justify="centre" gap={20}>
      <RichText name="labNextAward" look="lightSmall" align="centre" width={330} hidden />
      <RichText name="labPower" look="lightSmall" align="centre" width={240} hidden />
    </Row>
    <Label name="win_title" look="light" hidden />
    <Holder name="aList" hidden />
    <Layer name="LoseTiShengItem" is="LoseTiShengItem" width={92} height={92} hidden>
      <Image name="lose_equip" size={72} pin={{ top: 0 }} />
      <Label name="Label" look="lightSmall" align="centre" pin={{ left: 0, right: 0, bottom: 0 }} />
    </Layer>
  </Column>
)

interface ResultProps {
  isWon: boolean
  /** both players, over the terrace; the statistics then have a window of their own */
  versus?: SavedNode
  /** name of the text that tells what the victory has brought */
  outcome?: string
  /** changes of rank or score, above the awards */
  moved?: SavedNode
  /** a block in place of the awards */
  lost?: SavedNode
  /** the measure of the victory: a strip between the statistics and the buttons */
  measures?: SavedNode
  /** a block of the mode below it */
  below?: Child
}

/** The fight in numbers: below this window, or in one of its own. */
function DataButton({ opens }: { opens: 'sheet' | 'window' }) {
  const [shown, other] = opens === 'sheet' ? ['btnData', 'playBtn'] : ['playBtn', 'btnData']
  return [
    <Button name={shown} text="fight.data" means="neutral" size="small" pin={{ right: 10, bottom: -250 }} />,
    <Holder name={other} hidden />,
  ]
}

export function Result({ isWon, versus, outcome, moved, lost = hints, measures, below }: ResultProps) {
  const lower = (measures ? STRIP + 10 : 0) + (moved ? MOVED : 0)
  return placed({ width: WIDTH, height: HEIGHT }, 'result', { Layout: {}, BlockInput: {} }, [
    isWon && <Image image="skin#rays" size={720} pin={{ top: -460 }} />,
    <Terrace isWon={isWon} />,
    versus,
    outcome !== undefined && <Outcome name={outcome} />,
    <Title />,
    <BelowTerrace>
      {moved}
      {isWon ? award : lost}
    </BelowTerrace>,
    <Data isWon={isWon} />,
    ...DataButton({ opens: versus ? 'window' : 'sheet' }),
    <Holder name="anim" width={600} height={HEADLINE} pin={{ top: -HEADLINE }} />,
    <Label name="TipLabel" look="light" align="centre" pin={{ left: 0, right: 0, bottom: -44 }} hidden />,
    measures !== undefined && (
      <Column height={STRIP} pin={{ left: 0, right: 0, bottom: -STRIP - 8 }}>
        {measures}
      </Column>
    ),
    <Choices lower={lower} />,
    <BlankHint pin={{ bottom: -74 - lower }} />,
    below,
  ])
}

/** Beside a result: watch the fight again, or show it to others. */
const replay = prefab('gui/fight/ComVideoPanel', () =>
  placed({ is: 'ComVideoPanel' }, 'replay', { Layout: { flow: 'row', gap: 14 } }, [
    <Button name="btnVideo" text="fight.replay" means="neutral" size="small" />,
    <Button name="btnShare" text="fight.share" means="neutral" size="small" />,
    placed(
      { name: 'nodeShare', hidden: true, pin: { left: 130, bottom: 66 } },
      'choice',
      { Layout: { flow: 'column', gap: 10, padding: [14, 14, 14, 14] }, Sprite: skin('glass') },
      [
        <Button name="btnKF" text="fight.toServers" means="neutral" size="row" />,
        <Button name="btnGuild" text="fight.toGuild" means="agree" size="row" />,
      ],
    ),
  ]),
)

export default [
  prefab('gui/fight/ComSucWin', () => <Result isWon />),
  prefab('gui/fight/ChapterFightSucWin', () => <Result isWon />),
  prefab('gui/fight/ComLoseWin', () => <Result isWon={false} />),
  replay,
]
