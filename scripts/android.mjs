// Makes the installable Android app. Further arguments go to Gradle, for example
// `npm run android -- -PreactNativeArchitectures=arm64-v8a` for a single kind of phone.
import { execFileSync, spawnSync } from 'node:child_process'
import { cpSync, existsSync } from 'node:fs'
import { homedir } from 'node:os'
import { join } from 'node:path'

const isWindows = process.platform === 'win32'
const JAVA_NEEDED = 17
const SDK_PLACES = [
  process.env.ANDROID_HOME,
  process.env.ANDROID_SDK_ROOT,
  join(homedir(), 'Android/Sdk'),
  join(homedir(), 'Library/Android/sdk'),
  join(process.env.LOCALAPPDATA ?? homedir(), 'Android/Sdk'),
]

function javaVersion() {
  const java = process.env.JAVA_HOME ? join(process.env.JAVA_HOME, 'bin/java') : 'java'
  const { stderr } = spawnSync(java, ['-version'], { encoding: 'utf8' })
  return Number(/version "(\d+)/.exec(stderr ?? '')?.[1] ?? 0)
}

const sdk = SDK_PLACES.find(place => place && existsSync(place))
const needs = [
  [javaVersion() >= JAVA_NEEDED, `Java ${JAVA_NEEDED} or later: https://adoptium.net`],
  [sdk, "Android's SDK, which comes with Android Studio; ANDROID_HOME names another folder"],
  [
    sdk && existsSync(join(sdk, 'licenses/android-sdk-license')),
    "your consent to the SDK's licences: run its `sdkmanager --licenses`, and Gradle fetches the rest",
  ],
]
const missing = needs.filter(([isThere]) => !isThere)
if (missing.length > 0) {
  console.error('The Android app cannot be made here. This is missing:')
  for (const [, need] of missing) console.error(`  - ${need}`)
  process.exit(1)
}

// Only this build needs them, and they are large: installing the packages leaves them where they are.
const libraries = 'node_modules/@shopify/react-native-skia/libs/android'
if (!existsSync(libraries))
  cpSync('node_modules/react-native-skia-android/libs', libraries, { recursive: true })

execFileSync('npx', ['expo', 'prebuild', '--platform', 'android', '--no-install'], {
  stdio: 'inherit',
  shell: isWindows,
})
execFileSync(isWindows ? 'gradlew.bat' : './gradlew', ['assembleRelease', ...process.argv.slice(2)], {
  cwd: 'android',
  stdio: 'inherit',
  shell: isWindows,
  env: { ...process.env, ANDROID_HOME: sdk, NODE_ENV: 'production' },
})
const app = 'android/app/build/outputs/apk/release/app-release.apk'
console.log(`\nThe app is in ${app}. With a phone on the cable: adb install -r ${app}`)
