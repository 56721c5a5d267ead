import { Column, Entrance, Holder, Image, Label, Layer, Row } from '../../ui/blocks'

const small = (
  name: string,
  icon: 'summon' | 'starMedal' | 'wheel' | 'bag',
  text: Parameters<typeof Entrance>[0]['text'],
) => <Entrance name={name} icon={icon} text={text} size={44} />

/** What lies in the egg place of the home page: blood eggs, a spirit egg to hatch, and the ways around them. */
export function EggPlace() {
  return (
    <Row gap={6} align="end" justify="center" pin={{ left: 0, right: 0, bottom: 0 }} height={124}>
      <Layer name="eggNode" width={92} height={120}>
        <Layer name="eggEffNode" width={92} height={92} pin={{ top: 0 }} with={{ XButton: {} }}>
          <Holder name="eggShine" width={2} height={2} pin={{ centerX: 0, centerY: 0 }} />
          <Layer name="btnEgg" width={2} height={2} hidden />
        </Layer>
        <Layer name="imgXueDanBg" on="pill" width={72} height={30} pin={{ bottom: 0 }}>
          <Label name="labelEggNum" look="count" size={20} align="center" pin={{ left: 4, right: 4 }} />
        </Layer>
      </Layer>
      <Layer width={92} height={120}>
        <Holder name="eggDropNode" width={2} height={2} pin={{ centerX: 0, top: 20 }} />
        <Holder name="cloudNode2" width={2} height={2} pin={{ centerX: 0, top: 40 }} />
        <Layer name="btnHatch" width={92} height={92} pin={{ top: 0 }} with={{ XButton: {} }}>
          <Image name="xbg" image="icon#eggSky" size={84} pin={{ centerX: 0, centerY: 0 }} />
        </Layer>
        <Layer on="pill" width={72} height={30} pin={{ bottom: 0 }}>
          <Label name="labHatch" look="count" size={20} align="center" pin={{ left: 4, right: 4 }} />
        </Layer>
      </Layer>
      <Column gap={0}>
        <Row gap={0}>
          {small('btnLevel', 'summon', 'hatch.level')}
          {small('btnTotal', 'starMedal', 'hatch.score')}
        </Row>
        <Row gap={0}>
          {small('btnAuto', 'wheel', 'hatch.auto')}
          {small('btnBag', 'bag', 'hatch.bagShort')}
        </Row>
      </Column>
    </Row>
  )
}
