/*
 * Draws the token viewer's sections, each with a heading, a caption where there is one, and its
 * samples. Ramps become rows of tiles, rhyme colours a grid, other colours plain swatches and
 * gradients wide rows. The data comes ready from tokenGroups, and onCopy is handed down to every
 * sample.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { GradientSwatch, RhymeGrid, Swatches, Tile } from './Swatches'
import { CAPTIONS, type rampsOf, type Token, type TokenGroup } from './tokenGroups'

type Copy = { onCopy: (value: string) => void }

/**
 * The name is both the heading and the key into CAPTIONS; a group without an entry there simply
 * has no caption.
 */
function Group({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.group}>
      <Text role="heading" aria-level={3} style={styles.label}>
        {name}
      </Text>
      {CAPTIONS[name] && <Text style={styles.caption}>{CAPTIONS[name]}</Text>}
      {children}
    </View>
  )
}

export const RampGroup = ({ ramps, onCopy }: Copy & { ramps: ReturnType<typeof rampsOf> }) => (
  <Group name="hueRamps">
    {ramps.map(({ name, steps }) => (
      <View key={name} style={styles.ramp}>
        <Text style={styles.caption}>{name}</Text>
        <View style={styles.steps}>
          {steps.map(([step, value]) => (
            <Tile key={step} title={step} value={value} onCopy={onCopy} style={styles.step} />
          ))}
        </View>
      </View>
    ))}
  </Group>
)

/**
 * The grid needs the tree itself and not the flat list. The cast holds for groups with at least
 * one colour, since flatten finds none in a node that is no object.
 */
const Colors = ({ group, node, colors, onCopy }: Copy & TokenGroup) =>
  group === 'rhyme' ? (
    <RhymeGrid rhyme={node as object} onCopy={onCopy} />
  ) : (
    <Swatches colors={colors} onCopy={onCopy} />
  )

export const RawGroup = (props: Copy & TokenGroup) => (
  <Group name={props.group}>
    <Colors {...props} />
  </Group>
)

/**
 * Gradients come first. A group that has nothing but gradients skips the colours, so no empty row
 * is left under them.
 */
export const ResolvedGroup = ({
  gradients,
  ...rest
}: Copy & TokenGroup & { gradients: readonly Token[] }) => (
  <Group name={rest.group}>
    {gradients.map(({ path, value }) => (
      <GradientSwatch key={path} path={path} value={value} onCopy={rest.onCopy} />
    ))}
    {rest.colors.length > 0 && <Colors {...rest} />}
  </Group>
)

const styles = StyleSheet.create({
  group: { gap: 8 },
  label: {
    color: '#FFFFFF',
    fontFamily: 'Nunito-Bold',
    fontSize: 13,
    letterSpacing: 1,
    textTransform: 'uppercase',
  },
  caption: { color: '#A3A3A3', fontFamily: 'Nunito-Regular', fontSize: 12 },
  ramp: { gap: 4 },
  steps: { flexDirection: 'row' },
  step: { flex: 1, minHeight: 54 },
})
