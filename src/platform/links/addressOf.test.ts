/*
 * Pairs what somebody may write with the address it opens as, or null: a port after a host makes
 * no scheme, and inner whitespace refuses the text.
 */
import { addressOf } from './addressOf'

test.each([
  ['example.org/a', 'https://example.org/a'],
  ['example.org:8080', 'https://example.org:8080'],
  ['  http://example.org ', 'http://example.org'],
  ['MAILTO:a@example.org', 'MAILTO:a@example.org'],
  ['tel:+431234', 'tel:+431234'],
  ['javascript:alert(1)', null],
  ['java\tscript:alert(1)', null],
  ['file:///etc/hosts', null],
  ['intent://scan', null],
  ['https://', null],
  ['two words', null],
  ['', null],
])('%s opens as %s', (written, address) => expect(addressOf(written)).toBe(address))
