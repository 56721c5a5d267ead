import { Layer, type Placed, RichText, Row } from '../../../ui/blocks'

const ROW = 45

/** Layout of a `SpringRecordPanel`, the last records of an event. The view sets its data with `setData`. */
export function RecordTicker({ name = 'recordPanel', rowHeight = ROW, ...props }: Placed & { rowHeight?: number }) {
  return (
    <Layer
      name={name}
      is="SpringRecordPanel"
      on="glass"
      height={3 * rowHeight + 16}
      padding={[8, 16, 8, 16]}
      {...props}
    >
      <Layer name="nodeContent" height={3 * rowHeight} pin={{ left: 16, right: 16, top: 8 }} with={{ Mask: {} }}>
        <Row name="itemCopy" height={rowHeight} width={600}>
          <RichText name="labDec" look="light" size={20} grow />
        </Row>
      </Layer>
    </Layer>
  )
}
