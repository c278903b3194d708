import type { Reply } from '../http'
import { spoil, type Spoil } from './spoil'

/** The answer of all paths that begin with `path`, from now on or for the next `times` times. */
export interface AnswerRule {
  path: string
  method?: string
  status?: number
  /** The whole body. */
  body?: unknown
  spoil?: Spoil
  /** In ms. */
  delay?: number
  drop?: boolean
  times?: number
}

/** The steered answers. The rule with the longest path wins, then the latest. */
export class Answers {
  private rules: AnswerRule[] = []

  add(rule: AnswerRule): void {
    // The new rule would hide these older ones for good.
    if (!rule.times) this.rules = this.rules.filter((old) => old.path !== rule.path || !covers(rule, old.method))
    this.rules.unshift(rule)
  }

  /** Finds the rule for one request, which uses up one of the rule's `times`. */
  take(method: string, path: string): AnswerRule | undefined {
    const fitting = this.rules.filter((rule) => path.startsWith(rule.path) && covers(rule, method))
    const longest = Math.max(...fitting.map((rule) => rule.path.length))
    const rule = fitting.find((candidate) => candidate.path.length === longest)
    if (rule?.times && --rule.times === 0) this.rules = this.rules.filter((other) => other !== rule)
    return rule
  }
}

const covers = (rule: AnswerRule, method?: string) =>
  !rule.method || rule.method.toUpperCase() === method?.toUpperCase()

/** The usual answer is asked for only when it is needed, since a failing server must not do its work. */
export async function steered(rule: AnswerRule, usual: () => Promise<Reply>): Promise<Reply> {
  const { status, body } = rule
  const failing = status !== undefined && status >= 400
  let reply: Reply
  if (body !== undefined) reply = replyWith(body)
  else if (failing) reply = replyWith({ status, msg: '服务暂时不可用', data: null })
  else reply = await usual()
  return { ...reply, status: status ?? reply.status, body: rule.spoil ? spoil(reply.body, rule.spoil) : reply.body }
}

const replyWith = (body: unknown): Reply => ({
  status: 200,
  type: typeof body === 'string' ? 'text/plain; charset=utf-8' : 'application/json; charset=utf-8',
  body: typeof body === 'string' ? body : JSON.stringify(body),
})
