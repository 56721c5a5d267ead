// Layouts of the windows around the growth of a companion.
import type { Child } from '../../engine/jsx/jsx-runtime'
import { FormatCell } from '../../partners/cells/FormatCell'
import { ChangeRow, Changes, Success } from '../../partners/growth/blocks'
import {
  BlankHint,
  Button,
  Buttons,
  Column,
  CostButton,
  FILLED,
  Holder,
  Image,
  Item,
  Label,
  List,
  Rays,
  Row,
  SkillIcon,
  Stage,
  Stars,
  Window,
  type Word,
} from '../../ui/blocks'

const STILL = { BaseItem: { itemScale: 1, canClick: false } }

const changes = (dark: boolean) => (
  <Changes
    cell={
      <ChangeRow
        name="attribute"
        is="CompanionGrowthItem"
        icon="imgAttr"
        before="lbNowVal"
        after="lbNextVal"
        dark={dark}
      />
    }
  />
)

const stars = (now: string, next: string) => (
  <Row justify="centre" height={46} gap={14}>
    <Stars name={now} size={34} />
    <Image image="skin#arrowNext" width={44} height={28} />
    <Stars name={next} size={34} />
  </Row>
)

/** skills that rise, each before and after */
const skillChanges = (dark: boolean) => (
  <Column name="skillNode" on={dark ? undefined : 'panel'} gap={4} hidden>
    <Label text="common.jinengshengji" look={dark ? 'golden' : 'strong'} align="centre" />
    <List
      name="listSkill"
      gap={8}
      height={dark ? 412 : 344}
      hug
      cell={
        <Row name="skill" is="CompanionSkillChange" justify="centre" gap={44} height={128} align="start">
          <SkillIcon name="curSkill" size={84} paper={!dark} />
          <Column height={84} padding={[28, 0, 0, 0]}>
            <Image image="skin#arrowNext" width={44} height={28} />
          </Column>
          <SkillIcon name="nextSkill" size={84} paper={!dark} />
        </Row>
      }
    />
  </Column>
)

export function UpStarFrame({ title = 'beauty.star' }: { title?: Word }) {
  return (
    <Window title={title}>
      <Column align="centre" gap={6}>
        <Item name="baseItem" with={STILL} />
        <Label name="labName" look="heading" align="centre" />
      </Column>
      {stars('curStars', 'nextStars')}
      {changes(false)}
      {skillChanges(false)}
      <Row justify="centre">
        <CostButton name="btnBreak" text="beauty.star" size="large" />
      </Row>
    </Window>
  )
}

export function StarNewsFrame() {
  return (
    <Success>
      <Row justify="centre">
        <FormatCell dark picked classAt="right" />
      </Row>
      {stars('ComStars1', 'ComStars2')}
      {changes(true)}
      {skillChanges(true)}
    </Success>
  )
}

interface UnlockNews {
  /** skills of the new companion */
  skills: Child
  /** over the disc */
  above?: Child
  /** the companion isn't new but has learnt a skill: no attributes are shown */
  learnt?: boolean
}

/** Presents a new companion, larger than all text. */
export function UnlockNewsFrame({ skills, above, learnt = false }: UnlockNews) {
  return (
    <Column width={640} gap={0}>
      <Rays size={1000} pin={{ centreX: 0, top: -130 }} />
      <Holder name="effNode" height={170} />
      <Row justify="centre">
        <Stage name="skeModel" size={420} height={440}>
          {above}
        </Stage>
      </Row>
      <Column on="glass" gap={12} padding={[16, 36, 20, 36]}>
        <Image image="skin#glass" sliced pin={FILLED} />
        <Row gap={16} justify="centre">
          <Item step={7} with={{ BaseItem: { itemScale: 7, canClick: false } }} />
          <Label name="labName" look="golden" size={38} />
        </Row>
        {!learnt && changes(true)}
        {skills}
      </Column>
      <Row justify="centre" padding={[16, 0, 0, 0]}>
        <BlankHint pin={undefined} />
      </Row>
    </Column>
  )
}

export function ResetFrame() {
  return (
    <Window title="beauty.chongzhi">
      <Label name="lbDec" align="centre" lines={4} />
      <Column on="panel" gap={6}>
        <Label text="cards.comesBack" look="strong" align="centre" />
        <List
          name="listAward"
          columns={4}
          gap={[12, 10]}
          cell={<Item name="item" step={3} />}
          height={224}
          empty="common.empty"
        />
      </Column>
      <Buttons>
        <Button name="btnCancal" text="common.cancel" means="neutral" />
        <Button name="btnSure" text="beauty.chongzhi" means="danger" />
      </Buttons>
    </Window>
  )
}
