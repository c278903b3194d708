import { installPackages, need } from './install.mjs'

installPackages()
if (!process.argv.includes('--dev')) need('npx', 'vite', 'build', '--logLevel', 'warn')

const { register } = await import('tsx/esm/api')
register()
await import('../sandbox/main.ts')
