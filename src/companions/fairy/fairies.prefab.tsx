/*
 * Lays out the windows of fairies by filling the frames shared by all companions with fairy
 * titles, figures and skill rows. The pieces used here are built once, when the module loads, and
 * handed to the prefabs, each of which is registered under its path and built by its own function.
 * Node names matter: the code of the windows and the tests look nodes up by them.
 */
import { LING_QI, SAND } from '../../app/items/things'
import { prefab } from '../../engine/jsx/prefab'
import { BreakNews, BreakQuestion } from '../../partners/growth/breaks/BreakFrames'
import { SkillTipsFrame } from '../../partners/skills/SkillTipsFrame'
import { Column, Image, InFights, Label, Layer, Row, SkillIcon } from '../../ui/blocks'
import { ResetFrame, StarNewsFrame, UnlockNewsFrame, UpStarFrame } from '../growth/frames'
import { ShowcaseFrame } from '../growth/ShowcaseFrame'
import { LineUpFrame } from '../lineUp/frames'
import { CompanionPageFrame, CompanionPanelFrame, figurePlace } from '../page/frames'
import { SupportSkills } from '../skillFrames'
import { AttributesFrame, TipsFrame } from '../tips/frames'

/** the large figure, and the small one of fights */
const figures = [
  figurePlace('skeModel', 2, { pin: { centreX: 0, bottom: 104 } }),
  <Image image="skin#stage" width={130} height={52} pin={{ centreX: 268, bottom: 66 }} />,
  figurePlace('skeSmall', 1, { pin: { centreX: 268, bottom: 152 } }),
  <InFights pin={{ centreX: 268, bottom: 42 }} />,
]

/**
 * The number becomes part of both node names, so helper(1) makes skillAss1 and labSkillAssDec1.
 * The description starts hidden.
 */
const helper = (number: number) => (
  <Row gap={10} width={270}>
    <SkillIcon name={`skillAss${number}`} size={64} />
    <Label name={`labSkillAssDec${number}`} look="small" lines={2} grow hidden />
  </Row>
)

/** main skills of the main fairy in their order, and the support skills of the others below */
const skills = (
  <Column on="panelLight" gap={8} padding={[12, 16, 12, 16]}>
    <Layer name="boxSkill" height={92}>
      <Label name="labNoMain" text="fairy.noMain" look="small" align="centre" hidden />
      {[0, 1, 2, 3].map((place) => (
        <SkillIcon
          name={`skill${place}`}
          size={84}
          with={{ SkillIcon: { canClick: false } }}
          pin={{ centreX: (place - 1.5) * 116, centreY: 0 }}
        />
      ))}
    </Layer>
    <Row gap={14} height={68}>
      {helper(1)}
      {helper(2)}
    </Row>
  </Column>
)

/**
 * Two paths differ from the names of their views: FairyUpStarSucWin serves the view
 * FairyStarBreakWin, and FairySkillInfoWin serves FairySkillTipsWin. Both are given by hand in the
 * feature, so a renamed path must be changed there too. In the line-up the first slot stands 30
 * higher than the others and midway between them: (30 + 412) / 2 = 221. The four main skills below
 * it are spread evenly about the centre by (place - 1.5) * 116, that is at -174, -58, 58 and 174.
 */
export default [
  prefab('gui/fairy/FairyInfoPage', () => (
    <CompanionPageFrame
      title="fairy.title"
      costs={[LING_QI, SAND]}
      image="fairy1_bg#beauty_bg"
      panel="FairyInfoPanel"
      prefab="gui/fairy/FairyInfoPanel"
    />
  )),
  prefab('gui/fairy/FairyInfoPanel', () => (
    <CompanionPanelFrame
      cell="FairyBaseItem"
      figures={figures}
      skills={<SupportSkills size={92} named />}
      hasLevels
      canReset
      height={626}
      second={{
        levels: 'fairy.dj',
        text: 'fairy.tf',
        panel: 'FairyTalentPanel',
        prefab: 'gui/fairy/FairyTalentPanel',
      }}
    />
  )),
  prefab('gui/fairy/FairyBattleWin', () => (
    <LineUpFrame
      title="fairy.lineUp"
      slots={[
        { left: 221, top: 0 },
        { left: 30, top: 30 },
        { left: 412, top: 30 },
      ]}
      marksNext
      height={224}
      cell="FairyBattleItem"
    >
      {skills}
    </LineUpFrame>
  )),
  prefab('gui/fairy/FairyUpStarWin', () => <UpStarFrame />),
  prefab('gui/fairy/FairyUpStarSucWin', () => <StarNewsFrame />),
  prefab('gui/fairy/FairyUnLockSucWin', () => <UnlockNewsFrame skills={<SupportSkills />} />),
  prefab('gui/fairy/FairyUnLockNewWin', () => <ShowcaseFrame floor />),
  prefab('gui/fairy/FairyResetWin', () => <ResetFrame />),
  prefab('gui/fairy/FairyBreakUpLvWin', () => <BreakQuestion />),
  prefab('gui/fairy/FairyBreakLvWin', () => <BreakNews />),
  prefab('gui/fairy/FairyAttrWin', () => <AttributesFrame title="role.totalAttributes" none="fairy.weijiesuo" />),
  prefab('gui/fairy/FairyTipsWin', () => <TipsFrame skills={<SupportSkills />} />),
  prefab('gui/fairy/FairySkillInfoWin', () => <SkillTipsFrame />),
]
