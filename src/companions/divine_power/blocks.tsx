// Blocks of the divine powers' screens.
import { Column, Icon, Label, Layer, RichText, Row, SkillIcon } from '../../ui/blocks'

/** Energy that a skill takes. */
export function Energy({ name = 'nodeEnergy', label = 'lbCnt' }: { name?: string; label?: string }) {
  return (
    <Row name={name} height={34} gap={0}>
      <Row on="pill" height={34} gap={4} padding={[0, 14, 2, 4]}>
        <Icon icon="yinYang" size={28} />
        <Label name={label} look="lightSmall" />
      </Row>
    </Row>
  )
}

/** The skill with its description, filled by `drawSkill`. */
export function SkillWords({ dark, energy, boxed }: { dark?: boolean; energy?: boolean; boxed?: boolean }) {
  const box = boxed ? ({ on: 'panelLight', padding: [12, 16, 14, 14] } as const) : {}
  return (
    <Row align="start" gap={16} {...box}>
      <Layer width={84} height={84}>
        <SkillIcon size={84} />
      </Layer>
      <Column grow gap={2}>
        <Row gap={10} height={36}>
          <Label name="labSkillName" look={dark ? 'golden' : 'strong'} size={24} />
          {energy === true && <Energy />}
        </Row>
        <RichText name="labSkillDec" look={dark ? 'light' : 'small'} size={20} />
      </Column>
    </Row>
  )
}

/** Shows the law level of a divine power, with a button to the preview of its next levels. */
export function LawBox() {
  return (
    <Row name="boxLaw" on="glass" height={60} gap={10} padding={[4, 20, 6, 20]} hidden>
      <Label text="beauty.fz" look="light" />
      <Label name="labLawLv" look="golden" grow />
      <Layer name="labLabSkill" width={150} height={48} with={{ XButton: {} }}>
        <Label name="xtxt" text="beauty.preview" look="link" tone="lightGood" align="centre" />
      </Layer>
    </Row>
  )
}
