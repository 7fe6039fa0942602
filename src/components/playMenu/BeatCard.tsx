import { useRef, useState } from 'react'
import { View } from 'react-native'
import { BpmTapperRectangle, ManualBpmDialog } from '@/components/tapTempo'
import { AppIcon, Control, SettlingShield, ThemedTextV2, useCloseOnBack, useDesignTokens } from '@/design'
import type { GameMode } from '@/game'
import { BeatSettings } from './BeatSettings'
import { ExpandableCardFooter } from './ExpandableCardFooter'
import { CardTitle } from './firstDesign/CardTitle'
import { ModePicker } from './ModePicker'
import { PlayMenuInlinePlayer } from './PlayMenuInlinePlayer'
import { StepCard } from './StepCard'
import { TapSettings } from './TapSettings'
import type { PlayMenu } from './usePlayMenu'

const TITLES: Record<GameMode, string> = {
  classic: 'Beat',
  tap: 'Beat (OFF: Manual BPM)',
  endless: 'Endless Playlist',
}

interface Props {
  menu: PlayMenu
  /** The modes have opened, perhaps below the window's edge. */
  onModes: () => void
}

/** Step 3: what the game is played over. */
export function BeatCard({ menu, onModes }: Props) {
  const { choose, gameMode, setGameMode, settings } = menu
  const { name, text } = useDesignTokens()
  const [isPicking, setPicking] = useState(false)
  const isExpanded = settings.beatAdvancedExpanded
  const isTapMode = gameMode === 'tap'
  const opener = useRef<View>(null)
  const closePicker = () => {
    setPicking(false)
    opener.current?.focus() // the keyboard goes on where it was
  }
  useCloseOnBack(isPicking, closePicker)

  const togglePicker = () => {
    if (!isPicking && isExpanded) choose({ beatAdvancedExpanded: false })
    setPicking(!isPicking)
  }
  const select = (mode: GameMode) => {
    if (mode !== gameMode) setGameMode(mode)
    closePicker()
  }
  return (
    <StepCard
      step={3}
      title={
        <View>
          {name === 'v2' ? (
            <ThemedTextV2 role="heading" aria-level={2} font="display" weight="semibold" size="md">
              {TITLES[gameMode]}
            </ThemedTextV2>
          ) : (
            <CardTitle>{TITLES[gameMode]}</CardTitle>
          )}
          {gameMode === 'endless' && (
            <ThemedTextV2 variant="secondary" size="caption">
              starting with...
            </ThemedTextV2>
          )}
        </View>
      }
      trailing={
        <Control ref={opener} label="Game mode" aria-expanded={isPicking} onPress={togglePicker}>
          <AppIcon name={isPicking ? 'close' : 'settings'} size={22} color={text.primary} />
        </Control>
      }
    >
      {isPicking ? (
        <View key="modes" onLayout={onModes}>
          <ModePicker current={gameMode} onSelect={select} />
        </View>
      ) : (
        <View>
          {isTapMode ? (
            <Tapper menu={menu} />
          ) : (
            <PlayMenuInlinePlayer bare onOpenBeatLibrary={menu.openLibrary} />
          )}
          <ExpandableCardFooter
            expanded={isExpanded}
            onToggle={() => choose({ beatAdvancedExpanded: !isExpanded })}
          />
          {isExpanded && (isTapMode ? <TapSettings menu={menu} /> : <BeatSettings menu={menu} />)}
        </View>
      )}
      <SettlingShield shown={isPicking} />
    </StepCard>
  )
}

function Tapper({ menu: { tempo } }: { menu: PlayMenu }) {
  const [isTyping, setTyping] = useState(false)
  return (
    <>
      <BpmTapperRectangle
        bpm={tempo.bpm}
        onTap={tempo.tap}
        onStep={tempo.step}
        onLongPress={() => setTyping(true)}
      />
      <ManualBpmDialog
        visible={isTyping}
        bpm={tempo.bpm}
        onSet={text => {
          tempo.enter(text)
          setTyping(false)
        }}
        onClose={() => setTyping(false)}
      />
    </>
  )
}
