import { closePages, pageStack, type OpenPage } from '@/platform/navigation'

const FORMS =
  /\/(accountAndSecurity\/(editPhoneNumb|forgetPhoneNumb|addNewPhoneNumb|changeBind|setPassword\/\w+)|BindingPhone\/index|unsubscribe\/canceApplication\/\w+)$/

/** Closes a form that is done and the forms that have led to it, but no other page. */
export function closeForms(last: OpenPage | undefined): Promise<void> {
  const pages = pageStack()
  const end = pages.findIndex((page) => page === last) + 1
  const start = pages.slice(0, end).findLastIndex(({ route }) => !FORMS.test(route)) + 1
  return closePages(pages.slice(start, end))
}
