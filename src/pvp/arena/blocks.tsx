// Blocks for screens of fights between players.

import { hints, MOVED, Result, Versus } from '../../battle_view/result/result.prefab'
import type { Child } from '../../engine/jsx/jsx-runtime'
import { PlaceMark } from '../../ranks/blocks'
import {
  Column,
  FILLED,
  Head,
  Holder,
  Icon,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  type Placed,
  Rewards,
  Row,
} from '../../ui/blocks'

/** `ArenaAwardItem`: a range of places with its awards */
export function BandRow({ name, own }: { name: string; own?: boolean }) {
  return (
    <Row name={name} is="ArenaAwardItem" on={own ? 'rowOwn' : 'row'} height={112} gap={10} padding={[0, 12, 6, 10]}>
      <Layer width={112} height={72}>
        <Image name="rank_icon" size={66} pin={{ centreX: 0, centreY: 0 }} />
        <Layer name="img_zsdi" pin={FILLED}>
          <Label name="lab_rankl" look="heading" size={27} align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
        </Layer>
      </Layer>
      <Row name="awardNode" gap={6} grow>
        {[0, 1, 2, 3].map((at) => (
          <Item name={`item${at}`} step={5} />
        ))}
      </Row>
      <Label name="labNull" text="common.wsb" tone="inkQuiet" grow hidden />
    </Row>
  )
}

/** `ArenaTaskRing`: the present task, with its award inside a ring that closes with the progress */
export function TaskRingButton({ name = 'btnTask' }: { name?: string }) {
  const ring = <Image name="imgPro" image="arena1#img_ring" size={96} />
  const Sprite = { ...ring.components.Sprite, mode: 'filled', fillFrom: 'counterclockwise' }
  return (
    <Layer name={name} is="ArenaTaskRing" width={104} height={128} with={{ XButton: {} }}>
      <Image image="skin#medal" size={96} pin={{ top: 0 }} />
      <Layer width={96} height={96} pin={{ top: 0, centreX: 0 }}>
        {{ ...ring, components: { ...ring.components, Sprite } }}
      </Layer>
      <Holder name="nodeEffYuan" width={2} height={2} pin={{ top: 47, centreX: 0 }} />
      <Image name="imgItem" size={56} pin={{ top: 19, centreX: 0 }} />
      <Image name="imgGot" image="skin#checkOn" size={44} pin={{ top: 46, right: 4 }} hidden />
      <Layer on="pill" height={32} pin={{ left: 4, right: 4, bottom: 0 }}>
        <Label name="labTask" look="lightSmall" size={20} align="centre" pin={{ left: 6, right: 6, centreY: 1 }} />
      </Layer>
    </Layer>
  )
}

/** yesterday's place, with its award */
export function YesterdayButton(props: Placed) {
  return (
    <Column name="nodeYesterday" width={116} gap={0} align="centre" {...props}>
      <Layer name="btnRankAward" width={92} height={84} with={{ XButton: {} }}>
        <Image name="xbg" image="icon#chestGold" size={80} pin={{ centreX: 0, top: 2 }} />
        <Image
          name="imgBulebu"
          image="arena1#img_ready"
          width={84}
          height={32}
          pin={{ centreX: 0, bottom: 0 }}
          hidden
        />
      </Layer>
      <Label name="lbLastRank" look="lightSmall" size={20} align="centre" width={116} />
    </Column>
  )
}

/** the item for a challenge, its number, and a button to buy more */
export function Challenges({ on = 'pill', ...props }: Placed & { on?: 'pill' | 'hollow' }) {
  return (
    <Row on={on} height={50} gap={4} padding={[0, 4, 0, 6]} width={168} {...props}>
      <Image name="imgDJ" size={42} />
      <Label name="labPower" look={on === 'pill' ? 'light' : 'strong'} size={24} align="centre" grow />
      <Knob name="btnAdd" sign="plus" size={42} />
    </Row>
  )
}

/** The player's head and name, with the place in this ranking. */
export function OwnStanding({
  children,
  on = 'panel',
}: {
  children?: ReturnType<typeof Row>
  on?: 'panel' | 'rowOwn'
}) {
  return (
    <Row on={on} height={132} gap={12} padding={[0, 14, 0, 12]}>
      <Head name="iconRole" size={92} />
      <Column grow gap={0}>
        <Label name="labName" look="strong" />
        <Label name="labInfo" look="small" tone="power" />
        <Row gap={6} height={34}>
          <Icon icon="arenaCoin" size={30} />
          <Label name="labScore" look="strong" size={24} grow />
        </Row>
      </Column>
      <PlaceMark width={110} height={84} />
      {children}
    </Row>
  )
}

// ---------------------------------------------------------------- after the fight

type Side = 'L' | 'R'

const scores = (side: Side) => (
  <Row name={`boxScoll${side}`} gap={6} justify="centre" height={36}>
    <Icon icon="arenaCoin" size={30} />
    <Label name={`labScore${side}`} look="light" />
    <Label name={`labScoreAdd${side}`} look="light" size={22} tone={side === 'L' ? 'golden' : 'lightQuiet'} />
  </Row>
)

const rank = (
  <Row justify="centre" gap={10} height={MOVED}>
    <Label text="arena.nowRank" look="light" />
    <Label name="lbNowRank" look="golden" size={30} />
    <Image name="imgChange" image="common1#img_shengjiang01" size={30} />
    <Label name="lbRankChange" look="lightStrong" />
  </Row>
)

const lost = (
  <Column gap={0}>
    <Column name="bAwardGroup" gap={4} hidden>
      <Label text="common.getawardtxt" look="lightStrong" align="centre" />
      <Rewards name="aBox" />
    </Column>
    <Column name="bGroup" gap={0}>
      {hints}
    </Column>
  </Column>
)

interface DuelResultProps {
  isWon: boolean
  /** fights change ranks */
  ranked?: boolean
  /** content for each side; without it, the side's score */
  about?: (side: Side) => Child
}

/** The end of a fight between two players, for windows on `ComSucWin` and `ComLoseWin`. */
export function DuelResult({ isWon, ranked = true, about = scores }: DuelResultProps) {
  const side = (letter: Side) => ({ head: `iconRole${letter}`, name: `labName${letter}`, about: about(letter) })
  const versus = <Versus left={side('L')} right={side('R')} />
  return <Result isWon={isWon} versus={versus} moved={ranked ? rank : undefined} lost={lost} />
}
