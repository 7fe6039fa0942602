// Makes the installable Android app. Further arguments go to Gradle, for example
// `npm run android -- -PreactNativeArchitectures=arm64-v8a` for a single kind of phone.
import { execFileSync, spawnSync } from 'node:child_process'
import { cpSync, existsSync, readdirSync } from 'node:fs'
import { homedir } from 'node:os'
import { isAbsolute, join, relative } from 'node:path'
import { readSettings } from './readSettings.mjs'

const isWindows = process.platform === 'win32'
const JAVA_FROM = 17
/** Gradle's Android plugin fails on later ones. */
const JAVA_TO = 21
/** When one of them is missing, Gradle signs with the key that everybody has, and does not say so. */
const SIGNING = ['store.file', 'store.password', 'key.alias', 'key.password'].map(
  name => `-Pandroid.injected.signing.${name}=`,
)
/**
 * The first one that exists is used, so the two variables go before the usual folders. The
 * fallback to the home folder is there because join throws on undefined, and LOCALAPPDATA is unset
 * outside Windows.
 */
const SDK_PLACES = [
  process.env.ANDROID_HOME,
  process.env.ANDROID_SDK_ROOT,
  join(homedir(), 'Android/Sdk'),
  join(homedir(), 'Library/Android/sdk'),
  join(process.env.LOCALAPPDATA ?? homedir(), 'Android/Sdk'),
]

/** By their usual names. Everybody has the one for trying out. */
const isKey = name => /\.(jks|keystore)$/.test(name) && name !== 'debug.keystore'
/**
 * Before the first build there is no android/ folder, and that counts as no keys.
 */
const keysIn = folder => (existsSync(folder) ? readdirSync(folder).filter(isKey) : [])

/**
 * Java writes its version to stderr. `version "17.0.9"` gives 17 and the old style `version
 * "1.8.0"` gives 1. Without any Java, stderr is null and the result 0, which is below JAVA_FROM
 * like the 1.
 */
function javaVersion() {
  const java = process.env.JAVA_HOME ? join(process.env.JAVA_HOME, 'bin/java') : 'java'
  const { stderr } = spawnSync(java, ['-version'], { encoding: 'utf8' })
  return Number(/version "(\d+)/.exec(stderr ?? '')?.[1] ?? 0)
}

readSettings()
const sdk = SDK_PLACES.find(place => place && existsSync(place))
const java = javaVersion()
const wishes = process.argv.slice(2)
/**
 * The text after the option's equals sign, or undefined without the option. Nothing after the sign
 * gives an empty string, which the checks below also take as not given.
 */
const given = option => wishes.find(wish => wish.startsWith(option))?.slice(option.length)
const key = given(SIGNING[0])
const isSigned = wishes.some(wish => wish.includes('.signing.'))
/**
 * One signing option makes all four necessary: with the key's file alone, this holds the other
 * three.
 */
const unsaid = isSigned ? SIGNING.filter(option => !given(option)) : []
const unsafe = Object.keys(process.env).filter(
  name => name.startsWith('EXPO_PUBLIC_') && process.env[name].startsWith('http:'),
)
/**
 * Seen from android/, a key in android/app is `app/my.jks` and so inside, while one beside the
 * folder is `../my.jks`. On Windows a key on another drive keeps its absolute path, hence the
 * second test.
 */
const wayToKey = key && relative('android', key)
const isInside = key && !wayToKey.startsWith('..') && !isAbsolute(wayToKey)
/**
 * Also looks for keys that no option names, since emptying the folder would take them too.
 */
const inDanger = [
  ...(isInside ? [key] : []),
  ...['android', 'android/app'].flatMap(folder => keysIn(folder).map(name => join(folder, name))),
]
/**
 * Pairs of a condition and what to tell when it fails. They are all checked before anything is
 * built, so one run names everything that is missing. The key needs a full path because Gradle
 * runs in android/, where a relative one would lead elsewhere.
 */
const needs = [
  [
    inDanger.length === 0,
    `a safe place for the key ${inDanger[0]}: the folder android/ is emptied each time. Move the key out of this project`,
  ],
  [java >= JAVA_FROM && java <= JAVA_TO, `Java ${JAVA_FROM} to ${JAVA_TO}: https://adoptium.net`],
  [sdk, "Android's SDK, which comes with Android Studio; ANDROID_HOME names another folder"],
  [
    sdk && existsSync(join(sdk, 'licenses/android-sdk-license')),
    "your consent to the SDK's licences: run its `sdkmanager --licenses`, and Gradle fetches the rest",
  ],
  [unsaid.length === 0, `what else it takes to sign the app: ${unsaid.join(' ')}`],
  [
    !key || (isAbsolute(key) && existsSync(key)),
    `the key that signs the app: no file has the full path ${key}`,
  ],
  [
    !process.env.EXPO_PUBLIC_ANDROID_ANALYTICS || existsSync('google-services.json'),
    "google-services.json, for Google Analytics. The Firebase project's settings have it under your Android app",
  ],
]
const missing = needs.filter(([isThere]) => !isThere)
if (missing.length > 0) {
  console.error('The Android app cannot be made here. This is missing:')
  for (const [, need] of missing) console.error(`  - ${need}`)
  process.exit(1)
}

const { EXPO_PUBLIC_BEATS_URL, EXPO_PUBLIC_FIREBASE_PROJECT_ID } = process.env
if (!EXPO_PUBLIC_BEATS_URL && !EXPO_PUBLIC_FIREBASE_PROJECT_ID) {
  console.warn('This app will have one beat only. EXPO_PUBLIC_BEATS_URL names the host of the others.')
}
for (const name of unsafe) console.warn(`Phones refuse the address in ${name}, because it begins with http:`)

// Only this build needs them, and they are large: installing the packages leaves them where they are.
const libraries = 'node_modules/@shopify/react-native-skia/libs/android'
// A folder that is already there counts as copied.
if (!existsSync(libraries))
  cpSync('node_modules/react-native-skia-android/libs', libraries, { recursive: true })

// On Windows npx is a command script, which needs a shell to start. A failure throws here, so
// Gradle does not run on a project that was only half made.
execFileSync('npx', ['expo', 'prebuild', '--platform', 'android', '--no-install'], {
  stdio: 'inherit',
  shell: isWindows,
})
// More than the project's own settings give: compiling all packages needs it.
const memory = '-Dorg.gradle.jvmargs=-Xmx4g -XX:MaxMetaspaceSize=1g'
/**
 * The bundle is for stores, so it is made only with a key of one's own.
 */
const tasks = key ? ['assembleRelease', 'bundleRelease'] : ['assembleRelease']
// The Windows shell gets the arguments as one line, where the quotes hold a path with spaces
// together. Elsewhere there is no shell, and quotes would become part of the option. ANDROID_HOME
// passes on the very folder that was checked above.
execFileSync(
  isWindows ? 'gradlew.bat' : './gradlew',
  [...tasks, ...[memory, ...wishes].map(option => (isWindows ? `"${option}"` : option))],
  {
    cwd: 'android',
    stdio: 'inherit',
    shell: isWindows,
    env: { ...process.env, ANDROID_HOME: sdk, NODE_ENV: 'production' },
  },
)
const outputs = 'android/app/build/outputs'
const app = `${outputs}/apk/release/app-release.apk`
console.log(`\nThe app is in ${app}. With a phone on the cable: adb install -r ${app}`)
if (key) console.log(`Stores take ${outputs}/bundle/release/app-release.aab`)
else
  console.log(
    'It is signed with a key that everybody has: only for trying it out. The README tells how to make one.',
  )
