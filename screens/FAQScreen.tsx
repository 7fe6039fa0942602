/*
 * Shows the questions and answers, with ways to give feedback and to replay the tutorial. Both of
 * those ask first and do nothing unless the answer is yes. Which answer is open is kept here and
 * not in the cards, so that one at most is open.
 */
import { useState } from 'react'
import { confirmDialog } from '@/components/editor'
import {
  ExpandableCard,
  FAQ_ENTRIES,
  FeedbackCard,
  InfoText,
  Section,
  SettingRow,
  SettingsPage,
} from '@/components/settings'
import { type ScreenProps, usePlayerSize } from '@/design'
import { OnboardingManager } from '@/game'
import { SETTINGS } from '@/platform/build'
import { openAddress } from '@/platform/links'

/**
 * The feedback card is rendered only when this address is set, so the function is not reached
 * without one.
 */
async function giveFeedback() {
  const mayLeave = await confirmDialog({
    title: 'Open external link?',
    message: 'This will take you to an external page to give us feedback. Do you want to continue?',
    confirmText: 'Continue',
  })
  if (mayLeave) await openAddress(SETTINGS.links.feedback)
}

export function FAQScreen({ navigation }: ScreenProps<'FAQ'>) {
  usePlayerSize('none')
  // Holds the question's own text, or null when all are closed. Pressing the open one gives null,
  // pressing another replaces it. The text is the key as well, so no two questions may be alike.
  const [openQuestion, setOpenQuestion] = useState<string | null>(null)

  async function replayTutorial() {
    const isWanted = await confirmDialog({
      title: 'Replay Tutorial',
      message: 'Do you want to replay the tutorial?',
      confirmText: 'Yes',
      cancelText: 'No',
    })
    if (!isWanted) return
    // Awaited before the tutorial opens, so that it starts from the reset state.
    await OnboardingManager.resetForReplay()
    // The reset takes time, and whoever has left the page meanwhile should not have the tutorial
    // pushed over another screen.
    if (navigation.isFocused()) navigation.push('Onboarding', { replay: true })
  }

  return (
    <SettingsPage title="Help & FAQ">
      {SETTINGS.links.feedback ? <FeedbackCard onPress={() => void giveFeedback()} /> : null}
      <SettingRow
        label="Replay Tutorial"
        description="Walk through the 5 tutorial slides again"
        onPress={() => void replayTutorial()}
      />
      <Section title="Frequently Asked Questions">
        {FAQ_ENTRIES.map(({ question, answer }) => (
          <ExpandableCard
            key={question}
            title={question}
            isOpen={question === openQuestion}
            onPress={() => setOpenQuestion(question === openQuestion ? null : question)}
          >
            <Answer parts={answer} />
          </ExpandableCard>
        ))}
      </Section>
    </SettingsPage>
  )
}

/**
 * The parts sit inside one text element, so links flow along with the words around them instead of
 * starting new lines.
 */
function Answer({ parts }: { parts: (typeof FAQ_ENTRIES)[number]['answer'] }) {
  return (
    <InfoText look="quiet" style={{ lineHeight: 20 }}>
      {parts.map(part => {
        const { link } = part
        // Plain parts are returned as bare strings, which need no key. Links use their address as
        // key, so one answer should not hold the same address twice.
        if (!link) return part.text
        return (
          <InfoText
            key={link}
            look="link"
            role="link"
            onPress={() => void openAddress(link)}
            style={{ textDecorationLine: 'underline' }}
          >
            {part.text}
          </InfoText>
        )
      })}
    </InfoText>
  )
}
