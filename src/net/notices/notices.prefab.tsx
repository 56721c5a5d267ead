/*
 * Lays out the windows for a lost connection, a ban, an update, maintenance and the operators'
 * notices. The texts and visibility that depend on data are set by the window classes, which find
 * the nodes by name.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  Entrance,
  FILLED,
  Image,
  Label,
  Layer,
  List,
  RichText,
  Row,
  Window,
  type Word,
} from '../../ui/blocks'

/** A reason, and the ways that are left. */
function Reason({ title }: { title: Word }) {
  // Both windows built from this need the same three names, because the ban window inherits the
  // code that fills them. labelButtons replaces the button texts given here; for a ban, btnSure
  // then leads to customer service.
  return (
    <Window title={title} open>
      <Label name="labTips" align="centre" lines={5} />
      <Buttons>
        <Button name="btnLogin" text="common.fhdl" means="neutral" />
        <Button name="btnSure" text="common.cxlj" means="forward" />
      </Buttons>
    </Window>
  )
}

/**
 * bgNode fills the layer and comes before the window, so it lies behind it and catches the taps
 * that miss it.
 */
const update = prefab('gui/login/ForceUpdateWin', () => (
  <Layer pin={FILLED}>
    <Layer name="bgNode" is="BaseButton" pin={FILLED} />
    <Window title="common.updateTitle" pin={{ centreX: 0, centreY: 0 }}>
      <RichText name="labContent" size={26} align="centre" />
      <Buttons>
        <Button name="btnKefu" text="common.lianxikefu" means="neutral" />
        <Button name="btnSure" text="common.updateNow" means="forward" />
      </Buttons>
    </Window>
  </Layer>
))

/**
 * WeiHuWin shows or hides each of the two entrances by what the host offers.
 */
const maintenance = prefab('gui/login/WeiHuWin', () => (
  <Window title="login.weihuTitle">
    <Label name="labContent" align="centre" lines={6} />
    <Row justify="centre" gap={60}>
      <Entrance name="btnGzh" icon="bell" text="login.gzh" onPaper />
      <Entrance name="btnClub" icon="lotus" text="login.club" onPaper />
    </Row>
  </Window>
))

/**
 * The text starts hidden, and fold switches it on by a tap or auto_open.
 */
const notice = (
  <Column name="notice" is="LoginNoticeItem" gap={14} align="stretch">
    <Row name="btnTitle" is="BaseButton" on="row" height={60} padding={[0, 16, 0, 20]}>
      <Label name="labTitle" look="strong" grow />
      <Image name="imgArrow" image="skin#arrowDown" width={28} height={20} />
    </Row>
    <RichText name="labContent" hidden />
  </Column>
)

/**
 * The fold state lives in the cell, not in the notice, so a cell reused for another notice would
 * carry it along.
 */
const notices = prefab('gui/login/LoginNoticeWin', () => (
  <Window title="login.notices" width={660}>
    <List name="listView" cell={notice} uneven virtual={false} height={560} empty="login.noNotices" />
  </Window>
))

export default [
  prefab('gui/login/NetErrorWin', () => <Reason title="common.netError" />),
  prefab('gui/login/FengjinAlertWin', () => <Reason title="common.banned" />),
  update,
  maintenance,
  notices,
]
