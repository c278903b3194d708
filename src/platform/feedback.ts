import { reactive, shallowReactive } from 'vue'
import { closeOnBack, frontScope, type PageScope } from './lifecycle'

export interface Question {
  title?: string
  content?: string
  confirmText?: string
  cancelText?: string
  confirmColor?: string
  cancelColor?: string
  /** The answer that the back key gives, false by default. */
  dismissed?: boolean
  /** Closes the question like the back key, when nobody needs its answer any more. */
  signal?: AbortSignal
}

interface OpenToast {
  text: string
  mask?: boolean
}
/** Shows only while its page is in front. Without a page it shows above all of them. */
export interface Layer {
  page: PageScope | null
}
export interface OpenQuestion extends Question, Layer {
  id: number
  answer(confirmed: boolean): void
}
export interface OpenChoice extends Layer {
  id: number
  actions: string[]
  cancelText: string
  choose(place: number): void
}

interface OpenLoading extends Layer {
  text: string
  mask: boolean
}

/** The feedback layer draws these over all pages. A toast does not end a loading, nor a loading a toast. */
export const feedback = reactive({ toast: null as OpenToast | null })
export const loadings = shallowReactive<OpenLoading[]>([])
export const questions = shallowReactive<OpenQuestion[]>([])
export const choices = shallowReactive<OpenChoice[]>([])
export const isSpeaking = (): boolean =>
  Boolean(feedback.toast || loadings.length || questions.length || choices.length)

let toastTimer: ReturnType<typeof setTimeout> | undefined
let endToast: (() => void) | undefined

/** Resolves when the toast has gone. */
export function toast(text: string, options: { ms?: number; mask?: boolean } = {}): Promise<void> {
  clearTimeout(toastTimer)
  endToast?.()
  feedback.toast = { text, mask: options.mask }
  return new Promise((resolve) => {
    endToast = resolve
    toastTimer = setTimeout(() => {
      feedback.toast = null
      resolve()
    }, options.ms ?? 1500)
  })
}

/** Covers the page that is in front now until the task ends or that page closes. Of several, the newest shows. */
export async function showLoading<T>(task: Promise<T>, text = '加载中...', mask = false): Promise<T> {
  const page = frontScope() ?? null
  const loading: OpenLoading = { text, mask, page }
  loadings.push(loading)
  const end = () => void (loadings.includes(loading) && loadings.splice(loadings.indexOf(loading), 1))
  const forget = page?.on('unload', end)
  try {
    return await task
  } finally {
    forget?.()
    end()
  }
}

/** In ms. */
const A_MOMENT = 400

/** Like `showLoading`, for what mostly comes at once: only a task that takes longer than a moment shows. */
export async function showLoadingIfSlow<T>(task: Promise<T>): Promise<T> {
  const page = frontScope()
  const notice = setTimeout(() => {
    if (frontScope() === page) void showLoading(task).catch(() => {})
  }, A_MOMENT)
  try {
    return await task
  } finally {
    clearTimeout(notice)
  }
}

let lastId = 0

/** Opens a layer that gives one answer. It is `none` when the back key closes the layer, or when its page closes. */
function askOnce<T, L extends Layer & { id: number }>(
  layers: L[],
  none: T,
  page: PageScope | null,
  make: (id: number, answer: (value: T) => void) => L,
) {
  return new Promise<T>((resolve) => {
    const id = ++lastId
    const answer = (value: T) => {
      const at = layers.findIndex((layer) => layer.id === id)
      if (at < 0) return
      layers.splice(at, 1)
      forgetKey()
      forgetPage?.()
      resolve(value)
    }
    const close = () => answer(none)
    const forgetKey = closeOnBack(close, page)
    const forgetPage = page?.on('unload', close)
    layers.push(make(id, answer))
  })
}

function askOn(page: PageScope | null, question: Question): Promise<boolean> {
  const { dismissed = false, signal } = question
  return askOnce(questions, dismissed, page, (id, answer) => {
    signal?.addEventListener('abort', () => answer(dismissed))
    return { ...question, page, id, answer }
  })
}

/** A question of the page that is in front now. Answers whether the user has confirmed. */
export const askUser = (question: Question): Promise<boolean> => askOn(frontScope() ?? null, question)

/** A question that concerns the whole app, like a login that has run out. It stays above whatever page opens. */
export const askAboveAll = (question: Question): Promise<boolean> => askOn(null, question)

/** Like `askUser`. Answers the place of the chosen action, counted from 1, or 0 when the user cancels. */
export function chooseAction(actions: string[], cancelText = '取消'): Promise<number> {
  const page = frontScope() ?? null
  return askOnce(choices, 0, page, (id, choose) => ({ id, page, actions, cancelText, choose }))
}
