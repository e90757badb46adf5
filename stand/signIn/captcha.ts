/*
 * Tells whether a picture code is needed, draws pictures and judges what was typed. A request
 * without `captchaId` gets a new picture, and one with it gets a verdict, which comes with the
 * next picture unless the code passed.
 */
import { Hono } from 'hono'
import { captchaPlacements, captchaResults } from '@/core/serverValues'
import type { Bank } from '../bank'
import type { StandEnv } from './sessions'
import { loginOf } from './signInGuard'

interface CaptchaRequest {
  readonly captchaId?: string
  readonly captchaCode?: string
  readonly login?: string
  readonly placement?: string
}

export function captchaRoutes(bank: Bank) {
  const routes = new Hono<StandEnv>()
  routes.post('/v1/auth/captcha', async context => {
    const request = await context.req.json<CaptchaRequest>()
    const session = context.get('session')
    const login = loginOf(request.login)
    const isSignIn = request.placement === captchaPlacements.AUTHENTICATION
    // The guard is asked only at sign-in; other placements go straight on to a picture or a
    // verdict.
    if (isSignIn && !bank.signInGuard.needsCaptcha(login)) {
      return context.json({ resultCode: 'NOT_NEEDED', showCaptcha: false })
    }
    if (!request.captchaId) return context.json({ resultCode: captchaResults.NEW, ...bank.captchas.draw() })
    const resultCode = bank.captchas.judge(request.captchaId, request.captchaCode ?? '')
    if (resultCode !== 'passed') return context.json({ resultCode, ...bank.captchas.draw() })
    // The session keeps the login and not a mere flag, so the pass is tied to the login it was
    // earned for.
    if (isSignIn) session.captchaPassedFor = login
    return context.json({ resultCode, showCaptcha: false })
  })
  return routes
}
