/*
 * Builds one hidden row for each attribute key, named after it so that drawBasics can find it.
 */
import { Grid, Image, Label, type Placed, Row } from '../../ui/blocks'

/** Base values of the whole team, in two columns; `drawBasics` fills them. */
export function BasicRows({ shown, ...props }: Placed & { shown: readonly number[] }) {
  // Key 1001 gives "boxAttr1001", "labAttrName1001" and "labAttr1001". A row stays hidden until
  // drawBasics finds a value for its key.
  return (
    <Grid columns={2} gap={8} align="stretch" {...props}>
      {shown.map((key) => (
        <Row name={`boxAttr${key}`} on="panelLight" height={52} gap={6} padding={[0, 14, 4, 10]} hidden>
          <Image image={`common1_attr#stat_${key}`} size={34} />
          <Label name={`labAttrName${key}`} size={22} grow />
          <Label name={`labAttr${key}`} look="strong" size={24} align="right" width={118} />
        </Row>
      ))}
    </Grid>
  )
}
