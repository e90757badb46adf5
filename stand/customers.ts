/*
 * Serves a short user profile with fixed session limits of 15 and 12, for the customer that an
 * earlier handler must have put into the context.
 */
import { Hono } from 'hono'
import type { StandEnv } from './sessions'

export function customerRoutes() {
  const routes = new Hono<StandEnv>()
  routes.get('/v1/users', context => {
    const { id, login, firstName, middleName, lastName } = context.get('customer')
    return context.json({
      id,
      login,
      firstName,
      middleName,
      lastName,
      userProfileInfo: { sessionExpirationTime: 15, sessionExpirationTimeBeforeTimer: 12 },
    })
  })
  return routes
}
