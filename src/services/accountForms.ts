import { goBack, pageStack } from '@/platform/navigation'

const FORMS =
  /\/(accountAndSecurity\/(editPhoneNumb|forgetPhoneNumb|addNewPhoneNumb|changeBind|setPassword\/\w+)|BindingPhone\/index)$/

/** Nobody comes back to a form that is done: what lies below shows again, as a rule the account menu. */
export function closeForms(): Promise<void> {
  const pages = pageStack()
  return goBack(pages.length - 1 - pages.findLastIndex(({ route }) => !FORMS.test(route)))
}
