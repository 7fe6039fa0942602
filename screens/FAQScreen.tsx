import { useState } from 'react'
import { usePlayerSize } from '@/components/player'
import {
  ExpandableCard,
  FAQ_ENTRIES,
  FEEDBACK_BULLETS,
  InfoText,
  LinkCard,
  Section,
  SettingRow,
  SettingsPage,
} from '@/components/settings'
import type { ScreenProps } from '@/design'
import { OnboardingManager } from '@/game'
import { SETTINGS } from '@/platform/build'
import { dialogs } from '@/platform/dialogs'
import { openAddress } from '@/platform/links'

async function giveFeedback() {
  const answer = await dialogs.ask({
    title: 'Open external link?',
    message: 'This will take you to an external page to give us feedback. Do you want to continue?',
    buttons: [{ text: 'Cancel', style: 'cancel' }, { text: 'Continue' }],
  })
  if (answer === 'Continue') await openAddress(SETTINGS.links.feedback)
}

export function FAQScreen({ navigation }: ScreenProps<'FAQ'>) {
  usePlayerSize('none')
  const [openQuestion, setOpenQuestion] = useState<string | null>(null)

  async function replayTutorial() {
    const answer = await dialogs.ask({
      title: 'Replay Tutorial',
      message: 'Do you want to replay the tutorial?',
      buttons: [{ text: 'No', style: 'cancel' }, { text: 'Yes' }],
    })
    if (answer !== 'Yes') return
    await OnboardingManager.resetForReplay()
    navigation.push('Onboarding', { replay: true })
  }

  return (
    <SettingsPage title="Help & FAQ">
      {SETTINGS.links.feedback ? (
        <LinkCard title="Give us Feedback" onPress={() => void giveFeedback()}>
          {FEEDBACK_BULLETS.map(line => (
            <InfoText key={line} look="quiet">
              • {line}
            </InfoText>
          ))}
        </LinkCard>
      ) : null}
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

function Answer({ parts }: { parts: (typeof FAQ_ENTRIES)[number]['answer'] }) {
  return (
    <InfoText look="quiet" style={{ lineHeight: 20 }}>
      {parts.map(part => {
        const { link } = part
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
