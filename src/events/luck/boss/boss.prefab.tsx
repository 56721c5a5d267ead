/*
 * Lays out the page where three teams fight bosses: a column of team tabs on the left, the boss
 * with the damage dealt in the middle, and the ranks on the right. The names of the tab parts end
 * in the team number, 1 to 3, so code can find them by team.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { TeamRow } from '../../../formations/pages/TeamRow'
import { RankBox } from '../../../ranks/blocks'
import { Button, Buttons, Image, Label, Layer } from '../../../ui/blocks'
import { DrawView } from '../../draws/blocks'

const TEAMS = [1, 2, 3] as const

/**
 * The frame reaches 4 beyond each edge of the 110 tab and so is 118 high. The stage places the
 * tabs 118 apart, so neighbouring frames touch without overlapping.
 */
const tab = (team: number) => (
  <Layer name={`btnTab${team}`} width={110} height={110} with={{ BaseButton: {} }}>
    <Image name={`imgChosen${team}`} image="skin#select" sliced pin={{ left: -4, right: -4, top: -4, bottom: -4 }} />
    <Image name={`imgTab${team}`} size={104} />
  </Layer>
)

export default prefab('gui/yunying/Yunying46_1', () => (
  <DrawView
    stage={
      <Layer width={720} height={500}>
        <Image name="imgBoss" width={400} height={400} pin={{ left: 84, bottom: 10 }} />
        <Layer width={120} height={350} pin={{ left: 14, top: 0 }}>
          {TEAMS.map((team) => (
            <Layer width={110} height={110} pin={{ top: 118 * (team - 1) }}>
              {tab(team)}
            </Layer>
          ))}
        </Layer>
        <RankBox width={292} pin={{ right: 8, top: 0 }} />
        <Image name="imgName" width={230} height={60} pin={{ left: 160, top: 0 }} />
        <Label
          name="labDamage"
          digits="bossDamage"
          size={38}
          align="centre"
          pin={{ left: 118, bottom: 4 }}
          width={330}
        />
      </Layer>
    }
  >
    <TeamRow />
    <Buttons>
      <Button name="btnGo" text="luck.fightBosses" means="danger" size="large" />
    </Buttons>
  </DrawView>
))
