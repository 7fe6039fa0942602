import { allows, everywhere, normalizePermissions, PERMISSION_KEYS, type PermissionKey } from './permissions'

test('a record allows only what it says clearly', () => {
  const map = normalizePermissions({
    beats: 'edit',
    artists: 'EDIT',
    genres: true,
    homeFeed: 'view',
    other: 'edit',
  })
  expect(Object.keys(map)).toEqual([...PERMISSION_KEYS])
  expect(map).toMatchObject({ beats: 'edit', artists: 'none', genres: 'none', homeFeed: 'view' })
  expect(normalizePermissions('edit')).toEqual(everywhere('none'))
})

test.each([
  ['homeFeed', 'view', true],
  ['homeFeed', 'edit', false],
  ['beats', 'edit', true],
  ['artists', 'view', false],
  ['artists', 'none', true],
  ['elsewhere', 'view', false],
] as const)('the right to %s for %s: %s', (key, level, isAllowed) => {
  const map = normalizePermissions({ beats: 'edit', homeFeed: 'view' })
  expect(allows(map, key as PermissionKey, level)).toBe(isAllowed)
})
