// Layouts of tiers of big awards, which open one after the other. The player chooses the award that the draws will hide.
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  Grid,
  Holder,
  Image,
  Item,
  Label,
  Layer,
  List,
  Window,
  type Word,
} from '../../../ui/blocks'

interface TiersProps {
  title: Word
  /** components of the cells for a tier, and for an award in it */
  tier: string
  award: string
  /** text of the stamp on awards that are used up */
  gone: string
}

const awardCell = ({ award, gone }: TiersProps) => (
  <Layer name="choice" is={award} width={104} height={136}>
    <Layer name="btnNode" width={104} height={104} pin={{ top: 0 }} with={{ BaseButton: {} }}>
      <Item name="BaseItem" step={3} />
      <Image name="imgGot" image={gone} width={96} height={64} hidden />
      <Image name="imgLock" image="common1#lock" size={36} pin={{ right: 4, top: 4 }} hidden />
      <ChosenRing name="imgSelected" />
      <Holder name="nodeEff" width={2} height={2} />
    </Layer>
    <Label name="labNum" look="small" size={20} align="centre" pin={{ left: 0, right: 0, bottom: 2 }} />
  </Layer>
)

export const tiersWindow = (path: string, props: TiersProps) =>
  prefab(path, () => (
    <Window title={props.title} width={660}>
      <List
        name="listView"
        cell={
          <Column name="tier" is={props.tier} on="panelLight" gap={8} padding={[12, 14, 14, 14]}>
            <Label name="labTitle" look="strong" size={23} lines={2} />
            <Grid name="listAward" columns={5} gap={4}>
              {awardCell(props)}
            </Grid>
          </Column>
        }
        uneven
        height={640}
      />
      <Buttons>
        <Button name="btnCancel" text="common.cancel" means="neutral" />
        <Button name="btnSure" text="common.sure" means="forward" />
      </Buttons>
    </Window>
  ))
