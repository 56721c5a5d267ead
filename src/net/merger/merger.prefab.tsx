/*
 * Lays out the merge's main window, its letter window and the list cell. The window classes find
 * the nodes by name, so a node renamed here must be renamed there too.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Column,
  FILLED,
  Icon,
  Image,
  ImageButton,
  Label,
  Layer,
  List,
  Rewards,
  RichText,
  Window,
} from '../../ui/blocks'

/**
 * The "is" name must match the one under which the cell's class is registered. dataChanged then
 * fills picture, tag and time.
 */
const news = (
  <Layer name="news" is="ServerMergerItem" width={560} height={220}>
    <Image name="imgPicture" pin={FILLED} />
    <Image name="imgTag" width={120} height={44} pin={{ left: 0, top: 0 }} />
    <Label name="labTime" look="light" size={22} pin={{ left: 22, bottom: 14 }} />
  </Layer>
)

/**
 * imgBox and nodeGlow share the centre of btnBox, and showBox displays one or the other. nodeGlow
 * starts hidden, so nothing glows before the first drawing.
 */
export default [
  prefab('gui/serverMerger/ServerMergerMainWin', () => (
    <Window title="merger.title" width={660}>
      <List name="listView" cell={news} height={700} empty="common.empty" />
      <Layer width={160} height={146} self="centre">
        <Label text="merger.letter" look="strong" align="centre" pin={{ left: 0, right: 0, bottom: 0 }} />
        <ImageButton name="btnBox" size={120} pin={{ centreX: 0, top: 0 }}>
          <Icon name="imgBox" icon="mail" size={110} pin={{ centreX: 0, centreY: 0 }} />
          <Layer name="nodeGlow" width={110} height={110} pin={{ centreX: 0, centreY: 0 }} hidden>
            <Icon icon="mail" size={104} />
          </Layer>
        </ImageButton>
      </Layer>
    </Window>
  )),
  prefab('gui/serverMerger/ServerMergerMailWin', () => (
    <Window title="merger.letter">
      <Column on="panelLight" gap={14}>
        <RichText name="labContent" />
        <Label name="labSender" align="right" />
        <Label name="labTime" look="small" align="right" />
      </Column>
      <Rewards name="listAward" />
    </Window>
  )),
]
