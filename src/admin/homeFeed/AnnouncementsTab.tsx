import { useCallback, useState } from 'react'
import { Pane } from '@/admin/kit'
import { AutomatedMessages } from '@/admin/messages'
import { Posts } from './Posts'
import { type SubTab, SubTabToggle } from './SubTabToggle'

export function AnnouncementsTab() {
  const [subTab, setSubTab] = useState<SubTab>('manual')
  const showPosts = useCallback(() => setSubTab('manual'), [])
  const showAutomated = useCallback(() => setSubTab('automated'), [])
  const isAutomated = subTab === 'automated'
  const [isAutomatedOpened, setAutomatedOpened] = useState(false)
  if (isAutomated && !isAutomatedOpened) setAutomatedOpened(true)

  const toggle = <SubTabToggle value={subTab} onChange={setSubTab} />
  return (
    <>
      <Pane isShown={!isAutomated} onShow={showPosts}>
        <Posts toggle={toggle} />
      </Pane>
      {isAutomatedOpened && (
        <Pane isShown={isAutomated} onShow={showAutomated}>
          <AutomatedMessages toggle={toggle} />
        </Pane>
      )}
    </>
  )
}
