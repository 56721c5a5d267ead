/*
 * Lays out the matrix windows by filling the shared companion frames with matrix texts, cells and
 * skill boxes. Names tie the layouts to the classes: `MatrixBaseItem` and `MatrixBattleItem` are
 * registered cells, `skeModel` is the place the panel gives its figure, and the unlock window
 * fills `imgFull`. Where a path does not end in the view's name, feature.ts names the path itself.
 */
import { prefab } from '../../engine/jsx/prefab'
import { SkillTipsFrame } from '../../partners/skills/SkillTipsFrame'
import { Image, Label } from '../../ui/blocks'
import { StarNewsFrame, UnlockNewsFrame, UpStarFrame } from '../growth/frames'
import { ShowcaseFrame } from '../growth/ShowcaseFrame'
import { LineUpFrame } from '../lineUp/frames'
import { CompanionPageFrame, CompanionPanelFrame, figurePlace } from '../page/frames'
import { SupportSkills } from '../skillFrames'
import { AttributesFrame, TipsFrame } from '../tips/frames'

/**
 * The line-up has three slots, 213 apart from left to right: 8, 221 and 434. The first in the list
 * is the middle one, 34 higher than its neighbours, so the order here is that of the slots and not
 * of the screen.
 */
export default [
  prefab('gui/matrix/MatrixInfoPage', () => (
    <CompanionPageFrame
      title="matrix.title"
      costs={[]}
      image="matrix1_bg#bg"
      panel="MatrixInfoPanel"
      prefab="gui/matrix/MatrixInfoPanel"
    />
  )),
  prefab('gui/matrix/MatrixInfoPanel', () => (
    <CompanionPanelFrame
      cell="MatrixBaseItem"
      figures={figurePlace('skeModel', 2, { pin: { centreX: 0, bottom: 112 } })}
      skills={<SupportSkills size={92} named />}
    />
  )),
  prefab('gui/matrix/MatrixBattleWin', () => (
    <LineUpFrame
      title="matrix.lineUp"
      slots={[
        { left: 221, top: 0 },
        { left: 8, top: 34 },
        { left: 434, top: 34 },
      ]}
      marksNext
      height={224}
      cell="MatrixBattleItem"
    >
      <Label text="matrix.help" look="small" align="centre" lines={2} />
    </LineUpFrame>
  )),
  prefab('gui/matrix/MatrixUpStarWin', () => <UpStarFrame title="matrix.starup_title" />),
  prefab('gui/matrix/MatrixUpStarSucWin', () => <StarNewsFrame />),
  prefab('gui/matrix/MatrixUnLockSucWin', () => (
    <UnlockNewsFrame
      skills={<SupportSkills />}
      above={<Image name="imgFull" size={250} pin={{ centreX: 0, bottom: 120 }} />}
    />
  )),
  prefab('gui/matrix/MatrixUnLockNewWin', () => <ShowcaseFrame solid />),
  prefab('gui/matrix/MatrixAttrWin', () => <AttributesFrame title="role.totalAttributes" none="matrix.weijiesuo" />),
  prefab('gui/matrix/MatrixTipsWin', () => <TipsFrame skills={<SupportSkills />} />),
  prefab('gui/matrix/MatrixSkillInfoWin', () => <SkillTipsFrame />),
]
