import { versionStep } from './versionStep'

test.each([
  ['nothing stored', '3.52', undefined, true, 'first'],
  ['the same version', '3.52', '3.52', true, 'same'],
  ['an old version of a signed-in teacher', '3.52', '3.40', true, 'download'],
  ['an old version, nobody signed in', '3.52', '3.40', false, 'newer'],
  ['newer as text, though smaller as a list of numbers', '3.9', '3.60', true, 'newer'],
  ['3.10 after 3.9', '3.10', '3.9', true, 'same'],
  ['a name that is no number', '4.00', '3.5.1', true, 'newer'],
] as const)('%s', (_, installed, stored, isSignedIn, step) => {
  expect(versionStep(installed, stored, isSignedIn)).toBe(step)
})
