// The kinds of dialogues in the tutorial's view.
import { Column, FILLED, Head, Image, Label, Layer, List, placed, RichText, Row } from '../../../ui/blocks'

const LOOSE = { loose: true }
const WIDTH = 700
const LINE = 168
/** height for the present line and the line before it */
const WINDOW = 364
const PORTRAIT = { width: 340, height: 420 } as const

function dark() {
  return <Layer name="dark" fill="#000000" pin={FILLED} />
}

function tapArea() {
  return placed({ name: 'area', pin: FILLED }, 'area', { Layout: {}, BaseButton: {} })
}

function line(is: string) {
  return (
    <Layer name="line" is={is} width={WIDTH} height={LINE} pin={LOOSE}>
      <Image image="skin#panelLight" sliced pin={{ left: 0, right: 0, top: 4, bottom: 4 }} />
      <Column gap={6} padding={[16, 30, 12, 30]} pin={{ left: 0, right: 0, top: 0 }}>
        <Row justify="between">
          <Label name="labName" look="heading" />
          <Label name="labTime" look="small" align="right" />
        </Row>
        <RichText name="labWords" size={26} />
      </Column>
      <Image name="imgArrow" image="skin#arrowNext" width={40} height={26} pin={{ right: 22, bottom: 18 }} />
      <Layer name="imgShade" fill="#0a161d80" pin={{ left: 4, right: 4, top: 8, bottom: 8 }} />
    </Layer>
  )
}

/** Two speakers with their lines. */
export function chat(is: 'GuideChat' | 'GuideChat4') {
  const name = is === 'GuideChat' ? 'nodeChat' : 'nodeChat4'
  return (
    <Layer name={name} is={is} pin={FILLED} hidden>
      {dark()}
      {tapArea()}
      <Layer pin={{ left: 0, right: 0, bottom: 60 + WINDOW - 40 }} height={PORTRAIT.height}>
        <Image name="imgLeft" {...PORTRAIT} pin={{ left: 14, bottom: 0 }} hidden />
        <Image name="imgRight" {...PORTRAIT} pin={{ right: 14, bottom: 0 }} hidden />
      </Layer>
      <Layer width={WIDTH} height={WINDOW} pin={{ bottom: 60 }} with={{ Mask: {} }}>
        <Layer width={WIDTH} height={186} pin={{ top: 0 }}>
          <Layer name="content" width={WIDTH} height={186} pin={LOOSE}>
            {line(`${is}Item`)}
          </Layer>
        </Layer>
      </Layer>
    </Layer>
  )
}

/** A helper who speaks about the control that the step points at. */
export function npcLine() {
  return (
    <Layer name="nodeChat2" is="GuideChat2" pin={FILLED} hidden>
      {dark()}
      {tapArea()}
      <Layer name="box" width={WIDTH} height={150} pin={LOOSE}>
        <Image image="skin#panelLight" sliced pin={{ left: 120, right: 0, top: 20, bottom: 0 }} />
        <Image name="imgNpc" width={200} height={240} pin={{ left: 0, bottom: 0 }} />
        <RichText name="labWords" size={26} pin={{ left: 216, right: 30, centreY: 8 }} />
      </Layer>
    </Layer>
  )
}

function chatLine() {
  return (
    <Column name="line" is="GuideChat3Item" width={WIDTH - 60} gap={0}>
      <Row name="left" align="start" hidden>
        <Head name="leftHead" size={84} />
        <Column on="bubble" padding={[14, 20, 14, 25]}>
          <RichText name="leftWords" />
        </Column>
      </Row>
      <Row name="right" align="start" justify="end" hidden>
        <Column on="bubbleOwn" padding={[14, 25, 14, 20]}>
          <RichText name="rightWords" />
        </Column>
        <Head name="rightHead" size={84} />
      </Row>
      <Row name="between" justify="centre" hidden>
        <RichText name="betweenWords" tone="lightQuiet" size={22} />
      </Row>
    </Column>
  )
}

/** A conversation that grows with each tap, like a chat. */
export function chatList() {
  return (
    <Layer name="nodeChat3" is="GuideChat3" pin={FILLED} hidden>
      <Layer fill="#04080cc0" pin={FILLED} />
      <List name="listView" cell={chatLine()} uneven gap={18} pin={{ left: 30, right: 30, top: 350, bottom: 450 }} />
      {tapArea()}
      <Label text="guide.tapOn" look="light" align="centre" pin={{ left: 0, right: 0, bottom: 400 }} />
    </Layer>
  )
}
