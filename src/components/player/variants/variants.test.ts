import { getVariantForSize, PLAYER_VARIANTS, registerVariant } from '.'

const variant = (description: string) => ({ component: () => null, sizes: ['mini'] as const, description })

test('a new player draws what no other does, or what the one draws whose key it takes', () => {
  const mini = getVariantForSize('mini')
  registerVariant('another', variant('new'))
  expect(getVariantForSize('mini')).toBe(mini)
  registerVariant('mini', variant('in its place'))
  expect(getVariantForSize('mini')).toBe(PLAYER_VARIANTS.mini?.component)
  expect(getVariantForSize('mini')).not.toBe(mini)
})
