/*
 * Decides whether a picture code is needed, hands out pictures and judges the answers. A request
 * without a captchaId asks for a picture; one with it brings an answer, and a wrong or late answer
 * gets a new picture in the same reply.
 */
import * as v from 'valibot'
import { captchaPlacements, captchaResults } from '@/core/serverValues'
import type { Bank } from '../bank'
import { optionalText, readBody } from '../body'
import type { Routes } from '../subject'
import { loginOf } from './signInGuard'

const captchaRequest = v.object({
  placement: v.enum(captchaPlacements),
  login: optionalText,
  captchaId: optionalText,
  captchaCode: optionalText,
})

export function captchaRoutes(routes: Routes, bank: Bank) {
  routes.post('/v1/auth/captcha', async context => {
    const request = await readBody(context, captchaRequest)
    const session = context.get('session')
    const login = loginOf(request.login)
    const isSignIn = request.placement === captchaPlacements.AUTHENTICATION
    if (isSignIn && !bank.signInGuard.needsCaptcha(login)) {
      return context.json({ resultCode: 'NOT_NEEDED', showCaptcha: false })
    }
    if (!request.captchaId) return context.json({ resultCode: captchaResults.NEW, ...bank.captchas.draw() })
    const resultCode = bank.captchas.judge(request.captchaId, request.captchaCode ?? '')
    if (resultCode !== 'passed') return context.json({ resultCode, ...bank.captchas.draw() })
    // The session remembers the login for a sign-in, but the id of the picture for other
    // placements, where the request may have no login.
    if (isSignIn) session.captchaPassedFor = login
    else session.passedCaptchaId = request.captchaId
    return context.json({ resultCode, showCaptcha: false })
  })
}
