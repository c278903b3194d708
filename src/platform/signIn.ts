import { definePort } from './port'

const signIn = definePort<{ carrierCheck(): Promise<void> }>('signIn')

/** Whether this phone and network allow a login by one tap. */
export const carrierCheck = (): Promise<void> => signIn.call.carrierCheck()
