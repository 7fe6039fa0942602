/*
 * Switches the console between hand-written posts and automated messages, and keeps both panes
 * mounted so that each retains its state while hidden. The same toggle element is handed to both
 * panes, and a pane's `onShow` runs the same callback as the toggle.
 */
import { useCallback, useState } from 'react'
import { Pane } from '@/admin/kit'
import { AutomatedMessages } from '@/admin/messages'
import { STREAK_REMINDER_TYPE } from '@/components/feed'
import { Posts } from './Posts'
import { type SubTab, SubTabToggle } from './SubTabToggle'

export function AnnouncementsTab() {
  const [subTab, setSubTab] = useState<SubTab>('manual')
  const [messageId, setMessageId] = useState<string | null>(null)
  const showPosts = useCallback(() => setSubTab('manual'), [])
  const showAutomated = useCallback(() => {
    setSubTab('automated')
    // An earlier choice is kept; the streak reminder is selected just when nothing has been chosen
    // yet.
    setMessageId(id => id ?? STREAK_REMINDER_TYPE)
  }, [])
  const isAutomated = subTab === 'automated'
  const [isAutomatedOpened, setAutomatedOpened] = useState(false)
  // Set during render, so React renders again at once. The second condition stops this from
  // looping, and the flag never goes back to false.
  if (isAutomated && !isAutomatedOpened) setAutomatedOpened(true)

  const toggle = (
    <SubTabToggle value={subTab} onChange={key => (key === 'manual' ? showPosts() : showAutomated())} />
  )
  return (
    <>
      <Pane isShown={!isAutomated} onShow={showPosts}>
        <Posts toggle={toggle} />
      </Pane>
      {isAutomatedOpened && (
        <Pane isShown={isAutomated} onShow={showAutomated}>
          <AutomatedMessages toggle={toggle} selectedId={messageId} onSelect={setMessageId} />
        </Pane>
      )}
    </>
  )
}
