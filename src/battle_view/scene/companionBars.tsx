/*
 * Builds the bars with the skills of companions: one of powers for either side, and one of fairies
 * each for the own side and the rival. The bars are assembled from the same small pieces, skill
 * places and faces, whose names end in their index so that they stay distinct within a bar. Every
 * bar starts hidden and ends with a layer that holds the ring, drawn over the skills. RING and
 * SKILLS are made once and used in several bars, so a change to them shows in each.
 */
import { Column, FILLED, Holder, Image, Label, Layer, placed, Row } from '../../ui/blocks'

// ---------------------------------------------------------------- skills of companions

const ICON = 46

/**
 * `at` goes into each name: place 2 holds ist2, mask2 and maskLabe2, and with a cost also nl2 and
 * inlLabel2. The mask and its label start hidden.
 */
function SkillPlace({ at, cost }: { at: number; cost: boolean }) {
  return (
    <Layer width={ICON} height={ICON}>
      <Image image="skin#medal" pin={FILLED} />
      <Image name={`ist${at}`} size={42} />
      <Image name={`mask${at}`} image="common1#skill_andi" size={ICON} hidden />
      <Label name={`maskLabe${at}`} look="count" align="centre" pin={{ left: 0, right: 0 }} hidden />
      {cost && <Image name={`nl${at}`} image="gui/fight/img/battle#energy" size={22} pin={{ right: -6, bottom: -6 }} />}
      {cost && (
        <Label
          name={`inlLabel${at}`}
          look="count"
          size={20}
          width={22}
          align="centre"
          pin={{ right: -6, bottom: -9 }}
        />
      )}
    </Layer>
  )
}

/** the bar moves it to the skill that is cast */
const RING = <Holder name="img_sel" width={2} height={2} hidden pin={{ loose: true }} />

export function powers(name: string, side: 0 | 1) {
  const pin = side === 0 ? { left: 12, loose: true } : { right: 12, loose: true }
  // Five places, of which only 0 to 2 have a cost; nl3 and nl4 do not exist, so code that looks
  // for them must allow for that.
  return placed({ name, is: 'BattleShenTongComp', height: 56, pin, hidden: true }, 'powers', { Layout: {} }, [
    <Row gap={8} on="pill" height={56} padding={[0, 12, 0, 8]}>
      <Layer width={40} height={40}>
        <Image image="gui/fight/img/battle#energy" pin={FILLED} />
        <Label name="nlLabel" look="count" align="centre" pin={{ left: 0, right: 0 }} />
      </Layer>
      {[0, 1, 2, 3, 4].map((at) => (
        <SkillPlace at={at} cost={at < 3} />
      ))}
    </Row>,
    <Layer pin={FILLED}>{RING}</Layer>,
  ])
}

const SKILLS = [0, 1, 2, 3].map((at) => <SkillPlace at={at} cost={false} />)

/** A fairy's face; without `framed` it is small and stands beside the skills. */
function Face({ at, size, framed }: { at: number; size: number; framed?: boolean }) {
  // A framed face is set in a little, so that the frame drawn over it covers its edge: at size 92
  // the inset is 7, which leaves 78 for the picture.
  const inset = framed ? Math.round(size * 0.08) : 0
  return (
    <Layer width={size} height={size}>
      <Image name={`head${at}`} pin={{ left: inset, right: inset, top: inset, bottom: inset }} />
      {framed && <Image image="common1#player1_kuang" pin={FILLED} />}
      <Image name={`hLock${at}`} image="common1#head_lock" size={Math.round(size * 0.6)} hidden />
    </Layer>
  )
}

/** The own fairies are among the lower controls. */
export function ownFairies(name: string) {
  // Three faces of 92 with gaps of 14 take 304 of the width; faces, gap and skills take 92 + 6 +
  // 46 = 144 of the height. Larger pieces need a larger box.
  const size = { width: 320, height: 148 }
  return placed(
    { name, is: 'BattleXianLvComp', ...size, pin: { loose: true }, hidden: true },
    'fairies',
    { Layout: {} },
    [
      <Column gap={6} align="centre" pin={FILLED}>
        <Row gap={14}>
          {[0, 1, 2].map((at) => (
            <Face at={at} size={92} framed />
          ))}
        </Row>
        <Row gap={18}>{SKILLS}</Row>
      </Column>,
      <Layer pin={FILLED}>{RING}</Layer>,
    ],
  )
}

export function rivalFairies(name: string) {
  const pin = { right: 12, top: 262 }
  return placed({ name, is: 'BattleXianLvComp', height: 56, pin, hidden: true }, 'fairies', { Layout: {} }, [
    <Row gap={5} on="pill" height={56} padding={[0, 10, 0, 8]}>
      {[...SKILLS, ...[0, 1, 2].map((at) => <Face at={at} size={38} />)]}
    </Row>,
    <Layer pin={FILLED}>{RING}</Layer>,
  ])
}
