/*
 * Lays out the one window in which CreateRolePage both creates a role and changes its sex. That
 * class finds the nodes by their names and hides the rows that a mode doesn't need, while hiding
 * "Node" takes away all inputs and buttons at once and leaves the picture and the welcome.
 */
import { LONGEST_NAME } from '../../app/items/GlobalConst'
import { prefab } from '../../engine/jsx/prefab'
import { Button, Column, CostButton, Image, ImageButton, Input, Label, Row, Window } from '../../ui/blocks'

/**
 * The invitation's length of 10 matches the upper end of INVITATION in CreateRolePage.ts.
 */
export default prefab('gui/login/CreateRolePage', () => (
  <Window title="create.title">
    <Image name="imgTitle" width={528} height={210} />
    <Label name="labWelcome" text="create.welcome" align="centre" lines={3} />
    <Column name="Node" gap={24}>
      <Row name="sexNode" gap={60} justify="centre">
        <ImageButton name="btnSex1" size={150} />
        <ImageButton name="btnSex2" size={150} />
      </Row>
      <Row name="createNode" gap={12}>
        <Label text="create.name" look="strong" />
        <Input name="edbName" length={LONGEST_NAME} grow />
        <Button name="btnRandom" text="login.random" means="neutral" size="small" />
      </Row>
      <Row name="inviteNode" gap={12}>
        <Label text="create.invite" look="strong" />
        <Input name="edbInvite" text="create.inviteHint" length={10} grow />
      </Row>
      <Row justify="centre">
        <CostButton name="btnSure" text="common.sure" />
      </Row>
    </Column>
  </Window>
))
