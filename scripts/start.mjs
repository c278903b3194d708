import { installPackages, run } from './install.mjs'

installPackages()
if (!process.argv.includes('--dev')) run('npx', 'vite', 'build', '--logLevel', 'warn')

const { register } = await import('tsx/esm/api')
register()
await import('../sandbox/main.ts')
