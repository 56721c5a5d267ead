import { prefab } from '../../engine/jsx/prefab'
import { Button, Column, FILLED, Holder, Image, Label, Layer, placed, RichText } from '../../ui/blocks'
import { chat, chatList, npcLine } from './chat/chats'

const LOOSE = { loose: true }

/** Everything of the screen. */
function tapArea(name: string) {
  return placed({ name, pin: FILLED }, 'area', { Layout: {}, BaseButton: {} })
}

function finger() {
  return (
    <Layer name="nodeFinger" is="GuideFinger" pin={FILLED} hidden>
      <Layer name="all" pin={FILLED} hidden>
        <Layer name="cover" pin={FILLED} with={{ HoleCover: {} }} />
        <Image name="frame" image="skin#select" sliced width={100} height={100} pin={LOOSE} />
        <Holder name="ring" width={2} height={2} pin={LOOSE} />
        <Holder name="finger" width={2} height={2} pin={LOOSE} />
      </Layer>
    </Layer>
  )
}

/**
 * below the currencies, beside the close button of a high window: this place is always free, and a player who taps through a
 * conversation doesn't hit the button
 */
const SKIP = { right: 112, top: 74 } as const
const SKIP_WORDS = { right: 288, top: 74 } as const

const view = prefab('gui/guide/GuideView', () => (
  <Layer name="GuideView" is="GuideView" pin={FILLED}>
    <Layer name="body" pin={FILLED} hidden>
      {tapArea('imgBlackBg')}
      {finger()}
      {chat('GuideChat')}
      {npcLine()}
      {chatList()}
      {chat('GuideChat4')}
      <Layer name="nodeBtns" pin={FILLED} with={{ SafeArea: {} }} hidden>
        <Button name="btnJump" text="guide.skip" means="neutral" size="small" height={48} hidden pin={SKIP} />
        <Button name="btnJump2" text="guide.skip" means="danger" size="small" height={48} hidden pin={SKIP} />
        <Button
          name="btnJumpChat"
          text="guide.skipWords"
          means="neutral"
          size="small"
          height={48}
          hidden
          pin={SKIP_WORDS}
        />
      </Layer>
    </Layer>
  </Layer>
))

/** A finger at a control, with a text about it. */
const hint = prefab('gui/guide/GuideWeak', () => (
  <Layer name="GuideWeak" is="GuideWeak" width={2} height={2} pin={LOOSE}>
    <Holder name="finger" width={2} height={2} />
    <Column name="box" on="panelLight" width={360} padding={[14, 18, 16, 18]} hidden pin={LOOSE}>
      <RichText name="boxWords" />
    </Column>
    <Column name="bubble" on="bubble" padding={[12, 15, 14, 15]} hidden pin={LOOSE}>
      <RichText name="bubbleWords" />
    </Column>
  </Layer>
))

const banner = prefab('gui/guide/GuideNewOpenWin', () => (
  <Layer name="GuideNewOpenWin" is="GuideNewOpenWin" pin={FILLED} with={{ BlockInput: {} }}>
    <Layer fill="#04080cb0" pin={FILLED} />
    <Holder name="effect" width={2} height={2} pin={{ centreY: 150 }} />
    <Column name="icon" align="centre" gap={6} hidden pin={LOOSE}>
      <Layer width={132} height={132}>
        <Image image="skin#medal" pin={FILLED} />
        <Image name="imgIcon" size={96} />
      </Layer>
      <Label name="labTip" look="golden" align="centre" />
    </Column>
  </Layer>
))

const egg = prefab('gui/guide/GuideChatEgg', () => (
  <Layer name="GuideChatEgg" is="GuideChatEgg" pin={FILLED}>
    <Layer name="nodeEgg" width={150} height={180} pin={LOOSE} with={{ BaseButton: {} }}>
      <Holder name="effect" width={2} height={2} />
    </Layer>
    <Holder name="fire" width={2} height={2} pin={LOOSE} />
  </Layer>
))

export default [view, hint, banner, egg]
