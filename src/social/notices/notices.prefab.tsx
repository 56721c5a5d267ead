/*
 * Lays out the marquee and the five windows of the notices. The node names are the contract with
 * the window classes, which look nodes up by name to fill them, show them or attach clicks, so a
 * rename has to be made on both sides.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Button, Buttons, FILLED, Image, Knob, Label, Layer, List, Row, Scroll, Window } from '../../ui/blocks'

const WIDTH = 680

const marquee = prefab('gui/main/Broadcast', () => (
  <Layer name="Broadcast" is="Broadcast" height={28} pin={{ left: 0, right: 0, top: 0 }}>
    <Image name="imgBg" image="main1#main_broadcastbg" sliced pin={FILLED} />
    <Image name="imgMark" width={73} height={28} pin={{ left: 30, centreY: 0 }} hidden />
    <Layer name="maskNode" pin={{ left: 40, right: 40, top: 0, bottom: 0 }} with={{ Mask: {} }} />
    <Knob name="btnClose" sign="close" size={28} pin={{ right: 10, centreY: 0 }} />
  </Layer>
))

/**
 * The "is" value has to match the name under which the cell's class is registered. The button
 * covers the whole picture, so a click anywhere on it opens the details.
 */
const entry = (
  <Layer name="entry" is="MwlItem" height={262}>
    <Image name="imgItem" pin={FILLED} />
    <Layer name="btnItem" pin={FILLED} with={{ BaseButton: {} }} />
  </Layer>
)

const feed = prefab('gui/notices/MwlPage', () => (
  <Window title="notices.feed" width={WIDTH}>
    <List name="listView" cell={entry} gap={14} height={820} empty="notices.empty" />
  </Window>
))

/**
 * The scroll area starts empty because the window creates one node for each picture of the entry.
 */
const detail = prefab('gui/notices/MwlDetailWin', () => (
  <Window title="notices.detail" width={WIDTH}>
    <Scroll name="scroll" height={820} grow={false} gap={0} />
    <Buttons>
      <Button name="btnTop" text="notices.top" means="neutral" />
    </Buttons>
  </Window>
))

/**
 * The height of 218 is only a start: once the picture has loaded, the height is set from its
 * proportions at a width of 520.
 */
const club = prefab('gui/notices/WxClubPopWin', () => (
  <Window title="notices.club" width={600}>
    <Image name="imgBg" width={520} height={218} />
    <Buttons>
      <Button name="btnGo" text="notices.goClub" means="forward" size="large" />
    </Buttons>
  </Window>
))

/**
 * The row with the number stays hidden until a contact arrives, and the placeholder text remains
 * if none does.
 */
const group = prefab('gui/notices/QQQunWin', () => (
  <Window title="notices.group">
    <Label name="labContent" text="notices.groupSoon" align="centre" lines={4} />
    <Row name="boxQQ" on="panelLight" height={84} justify="centre" hidden>
      <Label name="labQQ" look="heading" align="centre" />
    </Row>
    <Buttons>
      <Button name="btnAdd" text="notices.join" means="forward" size="large" />
    </Buttons>
  </Window>
))

const account = prefab('gui/notices/GzhImgWin', () => (
  <Window title="notices.account" width={600}>
    <Image image="picture@feed/account" width={520} height={420} />
  </Window>
))

export default [marquee, feed, detail, club, group, account]
