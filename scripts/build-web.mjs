// Makes the production web build in dist/.
import { execFileSync } from 'node:child_process'

execFileSync('npx', ['expo', 'export', '--platform', 'web'], { stdio: 'inherit' })
