/*
 * Builds the layouts for presenting a new look from one function that varies the view name, the
 * title and the height of the figure. `contentNode` fills the window and `panelNode` lies inside
 * it, which lets the window's code tell a tap on the panel from one beside it. The attribute rows
 * are numbered from 0 and start hidden; the window shows as many as the look gives. Node names
 * have to match the ones the window's code looks up.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Button, Column, FILLED, Grid, Holder, Image, Label, Layer, Rays, Row, type Word } from '../../../ui/blocks'

/** places for the attributes that a look gives */
const PLACES = [0, 1, 2, 3] as const
/** figures are drawn for fights */
const SCALE = 2.1

/** `height`: of the figure's feet, or of the middle of a picture without feet */
const newLook = (view: string, title: Word, height = 92) =>
  prefab(`gui/role/${view}`, () => (
    <Layer pin={FILLED}>
      <Layer name="contentNode" pin={FILLED}>
        <Column name="panelNode" width={620} gap={14} with={{ BlockInput: {} }}>
          <Rays pin={{ centreX: 0, top: -160 }} size={760} />
          <Label text={title} look="banner" align="centre" />
          <Layer height={420}>
            <Image image="skin#stage" width={400} height={160} pin={{ centreX: 0, bottom: 10 }} />
            {{
              ...(<Holder name="skeNode" width={2} height={2} pin={{ centreX: 0, bottom: height }} />),
              scale: [SCALE, SCALE] as const,
            }}
          </Layer>
          <Column on="window" gap={14} padding={[30, 40, 34, 40]}>
            <Label name="labName" look="heading" align="centre" />
            <Grid columns={2} gap={8} align="stretch">
              {PLACES.map((place) => (
                <Row name={`boxAttr${place}`} gap={4} hidden>
                  <Label name={`labAttrName${place}`} size={22} />
                  <Label name={`labAttr${place}`} look="good" size={24} grow />
                </Row>
              ))}
            </Grid>
            <Row justify="centre">
              <Button name="btnGo" means="forward" />
            </Row>
          </Column>
        </Column>
      </Layer>
    </Layer>
  ))

/**
 * Wings pass 230 for their middle, which is 20 above the middle of the 420 high stage layer; the
 * others keep 92 and stand near its lower edge.
 */
export default [
  newLook('RoleNewSkinWin', 'role.newSkin'),
  newLook('RoleNewRiderWin', 'role.newRider'),
  newLook('RoleNewBackDecWin', 'role.newWings', 230),
]
