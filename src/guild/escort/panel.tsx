// The panel that unfolds on the escort's page: the members' boxes and the log.
import {
  Button,
  Column,
  Entrance,
  FILLED,
  Head,
  Image,
  Label,
  Layer,
  List,
  type Placed,
  Progress,
  RichText,
  Row,
  Tabs,
} from '../../ui/blocks'

/**
 * Builds one carrier's row, used both for the player's own row and as the cell of `listMember`, so
 * a change here alters both. `nodeMove` and `labNull` share one `Layer` and overlap, and neither
 * starts hidden here.
 */
function MemberRow({ name, ...props }: Placed & { name: string }) {
  // The caller's placement is spread last, so that it wins over the height, gap and padding set
  // here.
  return (
    <Row name={name} is="GuildTransTipItem" on="row" height={112} gap={6} padding={[4, 10, 6, 8]} {...props}>
      <Head name="iconHead" size={62} />
      <Column grow gap={0}>
        <Row gap={4} height={28}>
          <Image name="imgPost" width={54} height={26} />
          <Label name="labName" look="strong" size={22} grow />
        </Row>
        <Label name="labCount" look="small" size={20} />
        <Layer height={34}>
          <Row name="nodeMove" gap={4} pin={FILLED}>
            <Image name="imgBox" size={32} />
            <Progress name="bar" value="labTime" colour="green" height={24} width={84} />
            <Label name="labGuild" look="small" size={20} grow />
          </Row>
          <Label name="labNull" text="guild.idle" look="small" size={20} pin={{ left: 0, right: 0 }} />
        </Layer>
      </Column>
    </Row>
  )
}

/**
 * The text column grows while the button keeps its 76 units, so a long `labContent` gets its room
 * from the column and not from `btnGo`.
 */
const event = (
  <Row name="event" is="GuildTransRecordItem2" on="row" height={120} gap={8} padding={[6, 10, 8, 10]}>
    <Column grow gap={2}>
      <Row gap={6} height={30}>
        <Image name="imgMark" width={56} height={28} />
        <Label name="labLevel" look="small" size={20} width={50} />
        <Label name="labTime" look="small" size={20} align="right" grow />
      </Row>
      <RichText name="labContent" look="small" size={20} />
    </Column>
    <Button name="btnGo" size="small" width={76} height={60} text="guild.go" means="neutral" />
  </Row>
)

/** `GuildTransTip`: unfolds from a small sign */
export function PanelTip() {
  // Just the sign shows at first, because `nodeBody` starts hidden. Inside it both lists grow into
  // the same space, and `listLog` starts hidden so that the members get all of it; showing one
  // list means hiding the other. `node001` also starts hidden, which keeps the two buttons away
  // until there is something to give up or go to.
  return (
    <Layer name="GuildTransTip" is="GuildTransTip" width={372} height={630} pin={{ right: 0, top: 0 }}>
      <Entrance name="btnIcon" icon="friends" text="guild.members" size={80} pin={{ right: 4, top: 4 }} />
      <Column name="nodeBody" on="panel" gap={8} padding={[12, 12, 14, 12]} pin={FILLED} hidden>
        <Tabs name="tabs" tabWidth={160} />
        <Column name="nodeOwn" gap={6}>
          <MemberRow name="ownRow" />
          <Row name="node001" gap={10} justify="centre" hidden>
            <Button name="btnGiveUp" size="small" height={60} text="guild.fangqi" means="danger" />
            <Button name="btnGo" size="small" height={60} text="guild.go" means="neutral" />
          </Row>
        </Column>
        <List name="listMember" cell={<MemberRow name="member" />} grow empty="guild.noMembers" />
        <List name="listLog" cell={event} grow empty="guild.noRecords" hidden />
      </Column>
    </Layer>
  )
}
