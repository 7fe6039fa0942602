/*
 * Checks the template wrapper against built-in templates: length, order of slots, rhyme groups,
 * and the independence of a clone. The helper builds a new wrapper on each call.
 */
import { PatternTemplate } from './PatternTemplate'
import { getTemplate, type PatternTemplateConfig } from './templates'

const template = (id: string) => new PatternTemplate(getTemplate(id) as PatternTemplateConfig)

test.each([
  ['2bar-AA', 8, 'A:keyword A:rhyme'],
  ['4bar-ABBA', 16, 'A:keyword B:keyword B:rhyme A:rhyme'],
  ['4bar-FREE', 16, 'null:keyword null:keyword null:keyword null:keyword'],
])('%s lasts %i beats and has the words %s', (id, beats, words) => {
  expect(template(id).getTotalBeats()).toBe(beats)
  expect(
    template(id)
      .slots.map(slot => `${slot.rhymeGroup}:${slot.wordType}`)
      .join(' '),
  ).toBe(words)
})

test('groups come in order of first appearance; free positions belong to none', () => {
  expect(template('4bar-ABBA').getRhymeGroups()).toEqual(['A', 'B'])
  expect(template('4bar-FREE').getRhymeGroups()).toEqual([])
  expect(template('4bar-FREE').getSlotsForGroup(null)).toHaveLength(4)
  // Plain objects inherit this name, so a bare property lookup would find something here.
  expect(getTemplate('constructor')).toBeNull()
})

test('a changed copy leaves the original as it was', () => {
  const copy = template('4bar-AABB').clone('mine')
  expect(copy).toMatchObject({ id: 'mine', name: '4-Bar AABB (Copy)', isUserCreated: true })
  // Moves the clone's first slot to beat 0. If the slot objects were shared, the template read
  // next would have a slot there.
  Object.assign(copy.slots[0] ?? {}, { beatIndex: 0 })
  expect(template('4bar-AABB').getSlotAt(0, 0)).toBeNull()
})
