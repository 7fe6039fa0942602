/*
 * Shows the mascot in a chosen pose, as a picture within a square box. The table of pictures also
 * defines which poses exist, and the table of sizes which names the size prop accepts besides
 * "full", so both types follow their tables.
 */
import { type ImageSourcePropType, type StyleProp, View, type ViewStyle } from 'react-native'
import { Ornament, useMs } from '@/design'

/**
 * Each path is written out because the bundler resolves require from a literal, not from a name
 * put together at run time. With satisfies the values are checked while the keys stay exact; a
 * Record annotation would widen them to any string.
 */
const PICTURES = {
  waving: require('../../../../assets/images/characters/vocco/Vocco_01Wave.png'),
  pointing: require('../../../../assets/images/characters/vocco/Vocco_02Point.png'),
  thumbsUp: require('../../../../assets/images/characters/vocco/Vocco_03ThumbsUp.png'),
  armsOut: require('../../../../assets/images/characters/vocco/Vocco_04ArmsOut.png'),
  micHold: require('../../../../assets/images/characters/vocco/Vocco_05MicHold.png'),
  trophyHold: require('../../../../assets/images/characters/vocco/Vocco_06TrophyHold.png'),
  coolShades: require('../../../../assets/images/characters/vocco/Vocco_07CoolShades.png'),
  micFront: require('../../../../assets/images/characters/vocco/Vocco_08MicFrontFacing.png'),
  clap: require('../../../../assets/images/characters/vocco/Vocco_09Clap.png'),
  jumpFist: require('../../../../assets/images/characters/vocco/Vocco_10JumpFist.png'),
  jumpYay: require('../../../../assets/images/characters/vocco/Vocco_11JumpYay.png'),
  thinkUp: require('../../../../assets/images/characters/vocco/Vocco_13ThinkUp.png'),
  thinkSide: require('../../../../assets/images/characters/vocco/Vocco_14ThinkSide.png'),
  armsCrossed: require('../../../../assets/images/characters/vocco/Vocco_17ArmsCrossed.png'),
  sad: require('../../../../assets/images/characters/vocco/Vocco_18Sad.png'),
  singleTear: require('../../../../assets/images/characters/vocco/Vocco_19SingleTear.png'),
} satisfies Record<string, ImageSourcePropType>

/**
 * A pose removed from the table turns its remaining uses into type errors.
 */
export type VoccoPose = keyof typeof PICTURES

/**
 * Widths before they are scaled by ms.
 */
const SIZES = { medium: 200, small: 80 }

interface Props {
  pose?: VoccoPose
  size?: 'full' | keyof typeof SIZES
  style?: StyleProp<ViewStyle>
}

/** The mascot. */
export function VoccoCharacter({ pose = 'waving', size = 'full', style }: Props) {
  const ms = useMs()
  // "full" has no entry in the table: it is a share of the parent, so it follows the parent's
  // width and is not scaled.
  const width = size === 'full' ? '60%' : ms(SIZES[size])
  // The height follows from the width: in a parent 300 wide, "full" gives 180 by 180. The caller's
  // style comes last and may limit this, and "contain" then still shows the whole picture.
  return (
    <View style={[{ alignSelf: 'center', width, aspectRatio: 1 }, style]}>
      <Ornament source={PICTURES[pose]} resizeMode="contain" style={{ width: '100%', height: '100%' }} />
    </View>
  )
}
